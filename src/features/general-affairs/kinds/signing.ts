import { attachments, passage, rows } from '@/engines/record/sections'
import { applicant, commonRequest, pad, printed } from '../commonRequest'

export interface SigningForm {
  date: string
  content: string
}

export default commonRequest<SigningForm>('system-signing', {
  lists: ['getSystemSigningAllApprovalList', 'getAllSystemSigningApprovalListHis'],
  noun: '督察制度申请',
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['申请时间', form.date]),
    attachments(printed(row, type)),
    passage('督察制度内容', form.content),
  ],
  sign: pad,
})
