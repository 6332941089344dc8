import { rows, section } from '@/engines/record/sections'
import { toFinancialNumerals } from '../amounts'
import { constructionConfirmApproval, getConstructionConfirm } from '../api'
import {
  constructionPayment,
  paymentLines,
  type ConstructionPayment,
  type ConstructionRow,
} from '../constructionPayments'
import { completeFormLink } from '../parts'
import { reductionFields, withSignature } from '../payments'
import { constructionSteps } from '../signatureSteps'

interface ConfirmedPayment extends ConstructionPayment {
  id: number
  contractNo: string
  psdSubAmount: number
  asdSubAmount: number
}

/** The later steps of a payment, which departments and leaders of the group sign. */
export default constructionPayment<ConfirmedPayment>({
  form: ({ row, load }) => load(getConstructionConfirm<ConfirmedPayment>, row.constructionId)?.data,
  detail: ({ row, form, query }) => [
    section(
      '概况',
      rows(...paymentLines(row, form, form.applyAmount, ['工程合同编号', form.contractNo])),
    ),
    completeFormLink('constructionConfirmView', form.id),
    reductionFields({ row, query }, form),
  ],
  ...withSignature<ConstructionRow, ConfirmedPayment>({
    send: constructionConfirmApproval,
    steps: () => [constructionSteps],
    adds: ({ form }) => ({ applyAmountCN: toFinancialNumerals(form.applyAmount) }),
  }),
})
