import { attachments, textSection, rows } from '@/engines/record/sections'
import {
  applicant,
  typeFilter,
  commonRequest,
  signatureOptions,
  formPreview,
} from '../commonRequest'

export interface EquipmentRepairForm {
  documentNumber: string
  date: string
  depatment: string
  userResponsible: string
  equipmentName: string
  assetNumber: string
  businessType: string
  completionTime: string
  applicant: string
  problemDescription: string
  suggestionsAndSolutions: string
}

export default commonRequest<EquipmentRepairForm>('equipment-repair', {
  lists: ['getEquipmentRepairAllApprovalList', 'getAllEquipmentRepairApprovalListHis'],
  stepTitle: 'approveName',
  noun: '机械设备维修审批申请',
  filter: typeFilter(),
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(
      ['单据号', form.documentNumber],
      ['日期', form.date],
      ['使用部门', form.depatment],
      ['使用人', form.userResponsible],
      ['设备名称', form.equipmentName],
      ['资产编号', form.assetNumber],
      ['业务类型', form.businessType],
      ['设备预计完修时间', form.completionTime],
      ['申请人', form.applicant],
    ),
    textSection('问题简述', form.problemDescription),
    textSection('维修建议或方案', form.suggestionsAndSolutions),
    attachments(formPreview(row, type)),
  ],
  sign: signatureOptions,
  agreeText: '确定',
})
