/** The to-do and the done list of each kind, by the name that the back-end has for it. */
export const lists = {
  accept: ['getAcceptAllApprovalList', 'getAllAcceptApprovalListHis'],
  'account-bank': ['getAccountBankAllApprovalList', 'getAccountBankAllApprovalListHis'],
  'card-printing': ['getCardPrintingAllApprovalList', 'getAllCardPrintingApprovalListHis'],
  'change-program': ['getChangeProgramAllApprovalList', 'getChangeProgramAllApprovalListHis'],
  email_send: ['getEmailSendAllApprovalList', 'getEmailSendAllApprovalListHis'],
  'equipment-repair': ['getEquipmentRepairAllApprovalList', 'getAllEquipmentRepairApprovalListHis'],
  'item-program': ['getItemProgramAllApprovalList', 'getItemProgramAllApprovalListHis'],
  'member-visit': ['getMemberVisitAllApprovalList', 'getMemberVisitAllApprovalListHis'],
  'non-standard': ['getNonStandardAllApprovalList', 'getNonStandardAllApprovalListHis'],
  'notification-and-signature': [
    'getNotificationAndSignatureAllApprovalList',
    'getAllNotificationAndSignatureApprovalListHis',
  ],
  'pre-approval': ['getPreApprovalAllApprovalList', 'getPreApprovalAllApprovalListHis'],
  'reception-car': ['getReceptionCarAllApprovalList', 'getAllReceptionCarApprovalListHis'],
  'reception-wine': ['getReceptionWineAllApprovalList', 'getAllReceptionWineApprovalListHis'],
  seal: ['getSealPrimaryAllApprovalList', 'getAllSealPrimaryApprovalListHis'],
  'sub-seal': ['getSubSealPrimaryAllApprovalList', 'getAllSubSealPrimaryApprovalListHis'],
  'start-program': ['getStartProgramAllApprovalList', 'getStartProgramAllApprovalListHis'],
  'submission-and-signing': ['getSubmissionAndSigningAllApprovalList', 'getAllSubmissionAndSigningApprovalListHis'],
  'system-signing': ['getSystemSigningAllApprovalList', 'getAllSystemSigningApprovalListHis'],
  'work-suggestion': ['getWorkSuggestionAllApprovalList', 'getWorkSuggestionAllApprovalListHis'],
} as const
export type CommonKind = keyof typeof lists
