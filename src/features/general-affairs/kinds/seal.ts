import { attachments, custom } from '@/engines/record/sections'
import {
  typeFilter,
  commonRequest,
  signatureOptions,
  pageImages,
  approveSelected,
  formPreview,
  storedFiles,
} from '../commonRequest'
import FinalApprover from '../FinalApprover.vue'
import { sealApplicant, sealLines, type SealForm } from './sealUse'

export default commonRequest<SealForm>('seal', {
  lists: ['getSealPrimaryAllApprovalList', 'getAllSealPrimaryApprovalListHis'],
  stepTitle: 'approveName',
  noun: '印章使用申请',
  filter: typeFilter(),
  approveBatch: approveSelected('seal'),
  detail: ({ type, row, form, history, load }) => [
    ...sealApplicant(row),
    custom(FinalApprover, history),
    sealLines(form, true),
    attachments(storedFiles(row, load), formPreview(row, type), pageImages(row, load)),
  ],
  sign: signatureOptions,
  initialValues: () => ({ radio: '' }),
})
