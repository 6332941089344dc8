import { attachments, own } from '@/engines/record/sections'
import HandOver from '../HandOver.vue'
import {
  byKind,
  commonRequest,
  pad,
  pageImages,
  passAll,
  printed,
  storedFiles,
} from '../commonRequest'
import { sealApplicant, sealLines, type SealForm } from './sealUse'

export default commonRequest<SealForm>('seal', {
  lists: ['getSealPrimaryAllApprovalList', 'getAllSealPrimaryApprovalListHis'],
  stepTitle: 'approveName',
  noun: '印章使用申请',
  filter: byKind(),
  batch: passAll('seal'),
  detail: ({ type, row, form, history, ask }) => [
    ...sealApplicant(row),
    own(HandOver, history),
    sealLines(form, true),
    attachments(storedFiles(row, ask), printed(row, type), pageImages(row, ask)),
  ],
  sign: pad,
  blank: () => ({ radio: '' }),
})
