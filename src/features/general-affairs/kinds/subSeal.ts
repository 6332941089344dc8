import { attachments } from '@/engines/record/sections'
import {
  typeFilter,
  commonRequest,
  approveSelected,
  formPreview,
  storedFiles,
} from '../commonRequest'
import { sealApplicant, sealLines, type SealForm } from './sealUse'

export default commonRequest<SealForm>('sub-seal', {
  lists: ['getSubSealPrimaryAllApprovalList', 'getAllSubSealPrimaryApprovalListHis'],
  stepTitle: 'approveName',
  noun: '子公司印章使用申请',
  filter: typeFilter(),
  approveBatch: approveSelected('sub-seal'),
  detail: ({ type, row, form, load }) => [
    ...sealApplicant(row),
    sealLines(form, false),
    attachments(storedFiles(row, load), formPreview(row, type)),
  ],
  sign: { uploadUrl: '/dev-api/colligate/colligate/api/commonRequest/upload' },
})
