import { attachments, passage, rows } from '@/engines/record/sections'
import { applicant, byKind, commonRequest, pad, printed } from '../commonRequest'

export interface WorkSuggestionForm {
  applyTime: string
  event: string
}

export default commonRequest<WorkSuggestionForm>('work-suggestion', {
  lists: ['getWorkSuggestionAllApprovalList', 'getWorkSuggestionAllApprovalListHis'],
  noun: '工作建议呈签单审批申请',
  filter: byKind(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['申请时间', form.applyTime]),
    passage('工作建议内容简述', form.event),
    attachments(printed(row, type)),
  ],
  sign: pad,
})
