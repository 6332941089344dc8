import { attachments, rows } from '@/engines/record/sections'
import {
  applicant,
  commonRequest,
  signatureOptions,
  formPreview,
  storedFiles,
} from '../commonRequest'

export interface NonStandardForm {
  companyName: string
  programName: string
  description: string
  applysuggestion: string
}

export default commonRequest<NonStandardForm>('non-standard', {
  lists: ['getNonStandardAllApprovalList', 'getNonStandardAllApprovalListHis'],
  noun: '不规范管理行为审批申请',
  extraParams: { type: '' },
  detail: ({ type, row, form, load }) => [
    applicant(row),
    rows(
      ['公司名称', form.companyName],
      ['项目名称', form.programName],
      ['描述', form.description],
      ['意见', form.applysuggestion],
    ),
    attachments(storedFiles(row, load), formPreview(row, type)),
  ],
  sign: signatureOptions,
})
