import { attachments, file, files, rows } from '@/engines/record/sections'
import { applicant, typeFilter, commonRequest } from '../commonRequest'

export interface EmailSendForm {
  topic: string
  content: string
  rmarks: string
  fileList: { filename?: string; fileUrl?: string }[]
}

export default commonRequest<EmailSendForm>('email_send', {
  lists: ['getEmailSendAllApprovalList', 'getEmailSendAllApprovalListHis'],
  stepTitle: 'approveName',
  noun: '邮件发送申请',
  filter: typeFilter({ withEmails: true }),
  detail: ({ row, form }) => [
    applicant(row),
    rows(['主题', form.topic], ['邮件内容', form.content], ['备注', form.rmarks]),
    attachments(files(form.fileList, each => file(each.filename, each.fileUrl))),
  ],
  agreeText: '确定',
})
