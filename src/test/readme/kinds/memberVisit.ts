import { attachments, passage, rows } from '@/engines/record/sections'
import {
  applicant,
  byKind,
  commonRequest,
  pad,
  printed,
} from '@/features/general-affairs/commonRequest'

interface VisitForm {
  name: string
  address: string
  event: string
}

export default commonRequest<VisitForm>('member-visit', {
  lists: ['getMemberVisitAllApprovalList', 'getMemberVisitAllApprovalListHis'],
  noun: '工会会员探望审批申请',
  filter: byKind(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['姓名', form.name], form.address && ['家庭住址', form.address]),
    passage('慰问事由', form.event),
    attachments(printed(row, type)),
  ],
  sign: pad,
})
