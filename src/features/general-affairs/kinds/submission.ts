import { attachments, textSection, rows } from '@/engines/record/sections'
import { applicant, commonRequest, signatureOptions, formPreview } from '../commonRequest'

export interface SubmissionForm {
  companyname: string
  projectname: string
  applydate: string
  suggestion: string
  applysuggestion: string
}

export default commonRequest<SubmissionForm>('submission-and-signing', {
  lists: ['getSubmissionAndSigningAllApprovalList', 'getAllSubmissionAndSigningApprovalListHis'],
  noun: '督察意见函申请',
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(
      ['公司名称', form.companyname],
      ['项目名称', form.projectname],
      ['申请时间', form.applydate],
    ),
    attachments(formPreview(row, type)),
    textSection('督办意见简述', form.suggestion),
    textSection('经办人建议', form.applysuggestion),
  ],
  sign: signatureOptions,
})
