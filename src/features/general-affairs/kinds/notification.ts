import { attachments, textSection, rows } from '@/engines/record/sections'
import { applicant, commonRequest, signatureOptions, formPreview } from '../commonRequest'

export interface NotificationForm {
  companyname: string
  projectname: string
  applydate: string
  briefing: string
  applysuggestion: string
}

export default commonRequest<NotificationForm>('notification-and-signature', {
  lists: [
    'getNotificationAndSignatureAllApprovalList',
    'getAllNotificationAndSignatureApprovalListHis',
  ],
  noun: '督察通报审批申请',
  extraParams: { type: '' },
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(
      ['公司名称', form.companyname],
      ['项目名称', form.projectname],
      ['申请时间', form.applydate],
    ),
    textSection('督办通报描述', form.briefing),
    textSection('经办人建议', form.applysuggestion),
    attachments(formPreview(row, type)),
  ],
  sign: signatureOptions,
})
