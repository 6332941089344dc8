import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  typeFilter,
  commonRequest,
  formFile,
  type FormFile,
  formPreview,
} from '../commonRequest'

export interface PreApprovalForm extends FormFile {
  cause: string
  applysuggestion: string
}

export default commonRequest<PreApprovalForm>('pre-approval', {
  lists: ['getPreApprovalAllApprovalList', 'getPreApprovalAllApprovalListHis'],
  stepTitle: 'approveName',
  noun: '事前审批申请',
  filter: typeFilter(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['事由', form.cause]),
    attachments(formFile(form), formPreview(row, type)),
    textSection('经办人意见', form.applysuggestion),
  ],
})
