import { attachments, passage, rows } from '@/engines/record/sections'
import {
  applicant,
  byKind,
  commonRequest,
  formFile,
  type FormFile,
  printed,
} from '../commonRequest'

export interface PreApprovalForm extends FormFile {
  cause: string
  applysuggestion: string
}

export default commonRequest<PreApprovalForm>('pre-approval', {
  lists: ['getPreApprovalAllApprovalList', 'getPreApprovalAllApprovalListHis'],
  stepTitle: 'approveName',
  noun: '事前审批申请',
  filter: byKind(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['事由', form.cause]),
    attachments(formFile(form), printed(row, type)),
    passage('经办人意见', form.applysuggestion),
  ],
})
