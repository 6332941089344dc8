import { inputs } from '@/engines/approval/inputs'
import { requireComment } from '@/engines/approval/kind'
import { number } from '@/engines/form/fields'
import { attachments, textSection, rows } from '@/engines/record/sections'
import { applicant, commonRequest, signatureOptions, formPreview } from '../commonRequest'

interface AidForm {
  amount: string
  reason: string
}
interface Granted {
  grantedAmount: string
}

export default commonRequest<AidForm, Granted>('member-aid', {
  lists: ['getMemberAidAllApprovalList', 'getMemberAidAllApprovalListHis'],
  noun: '困难补助申请',
  detail: ({ type, row, form }) => [
    applicant(row),
    rows(['申请金额', form.amount, 'main']), // large: the amount to decide on
    form.reason && textSection('申请原因', form.reason),
    attachments(formPreview(row, type)),
    inputs<Granted>([number('grantedAmount', '核定金额', { required: true })]),
  ],
  checks: decision => [
    [decision.agree && !decision.entered.grantedAmount, '请填写核定金额', 'grantedAmount'],
    requireComment(decision),
  ],
  sign: signatureOptions,
})
