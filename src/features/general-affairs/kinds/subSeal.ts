import { attachments } from '@/engines/record/sections'
import { byKind, commonRequest, passAll, printed, storedFiles } from '../commonRequest'
import { sealApplicant, sealLines, type SealForm } from './sealUse'

export default commonRequest<SealForm>('sub-seal', {
  lists: ['getSubSealPrimaryAllApprovalList', 'getAllSubSealPrimaryApprovalListHis'],
  stepTitle: 'approveName',
  noun: '子公司印章使用申请',
  filter: byKind(),
  batch: passAll('sub-seal'),
  detail: ({ type, row, form, ask }) => [
    ...sealApplicant(row),
    sealLines(form, false),
    attachments(storedFiles(row, ask), printed(row, type)),
  ],
  sign: { uploadUrl: '/dev-api/colligate/colligate/api/commonRequest/upload' },
})
