import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  typeFilter,
  commonRequest,
  formFile,
  type FormFile,
  signatureOptions,
  formPreview,
} from '../commonRequest'

export interface MemberVisitForm extends FormFile {
  documentNumber: string
  name: string
  sex: string
  job: string
  deptment: string
  address: string
  event: string
}

export default commonRequest<MemberVisitForm>('member-visit', {
  lists: ['getMemberVisitAllApprovalList', 'getMemberVisitAllApprovalListHis'],
  noun: '工会会员探望审批申请',
  filter: typeFilter(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(
      ['单据编号', form.documentNumber],
      ['姓名', form.name],
      ['性别', form.sex],
      ['职务', form.job],
      ['工作部门', form.deptment],
      ['家庭住址', form.address],
    ),
    textSection('慰问事由', form.event),
    attachments(formFile(form), formPreview(row, type)),
  ],
  sign: signatureOptions,
})
