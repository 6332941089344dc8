import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  typeFilter,
  commonRequest,
  signatureOptions,
  formPreview,
} from '../commonRequest'

export interface WorkSuggestionForm {
  applyTime: string
  event: string
}

export default commonRequest<WorkSuggestionForm>('work-suggestion', {
  lists: ['getWorkSuggestionAllApprovalList', 'getWorkSuggestionAllApprovalListHis'],
  noun: '工作建议呈签单审批申请',
  filter: typeFilter(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['申请时间', form.applyTime]),
    textSection('工作建议内容简述', form.event),
    attachments(formPreview(row, type)),
  ],
  sign: signatureOptions,
})
