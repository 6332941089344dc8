import { attachments, textSection, rows } from '@/engines/record/sections'
import { applicant, commonRequest, signatureOptions, formPreview } from '../commonRequest'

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
    attachments(formPreview(row, type)),
    textSection('督察制度内容', form.content),
  ],
  sign: signatureOptions,
})
