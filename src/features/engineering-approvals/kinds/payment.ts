import { isCode, listOf, parseJson, type Unchecked } from '@/backend/response'
import { attachments, file, collapsedSection, rows, section } from '@/engines/record/sections'
import { toFinancialNumerals } from '../amounts'
import { decidePayment, getPayment, historyList, payments } from '../api'
import { completeFormLink } from '../parts'
import { paymentKind, projectOf, withSignature, parseSteps, type PaymentRow } from '../payments'
import { accountLines, contractLines, type PaymentSheet } from '../paymentSheet'
import { firstStepsOf142, laterStepsOf142, paymentSteps, stepsOf132 } from '../signatureSteps'

interface ConfirmedRow extends PaymentRow {
  constructionPayConfirmId: number
  confirmPayAmount: number
}
interface Payment extends PaymentSheet {
  id: number
  instanceId: string
  deptId: number
  constructionName: string
  /** The attachments as JSON, each with the response of its upload. */
  finaceUrl: string
}
interface Uploaded {
  name: string
  response: { data: { url: string } }
}

/** Returns the signature fields. Two departments have additional steps. */
function stepsFor({ deptId }: Unchecked<Payment>) {
  if (isCode(deptId, 142)) return [paymentSteps, firstStepsOf142, laterStepsOf142]
  return isCode(deptId, 132) ? [paymentSteps, stepsOf132] : [paymentSteps]
}

/** The confirmation of a payment, with accounts and invoices. */
export default paymentKind<ConfirmedRow, Payment>({
  lists: payments,
  card: row => [
    ['项目名称', projectOf(row)],
    ['金额', row.confirmPayAmount, 'main'],
    ['金额', toFinancialNumerals(row.confirmPayAmount)],
    ['申请时间', row.applyTime],
    ['流程名称', row.taskName],
  ],
  form: ({ row, load }) => load(getPayment<Payment>, row.constructionPayConfirmId)?.data,
  detail: ({ form }) => [
    section('概况', rows(...contractLines(form, form.constructionName))),
    collapsedSection('其他信息', rows(...accountLines(form))),
    attachments(
      listOf<Unchecked<Uploaded>>(parseJson(form.finaceUrl)).flatMap(({ name, response }) =>
        file(name, response?.data?.url),
      ),
    ),
    completeFormLink('constructionPayConfirmView', form.id),
  ],
  // Latest step first.
  history: ({ form, load }) =>
    parseSteps(
      load(historyList, { procInstId: form.instanceId, pageNum: 1, pageSize: 10 }),
    ).reverse(),
  ...withSignature<ConfirmedRow, Payment>({
    send: decidePayment,
    steps: stepsFor,
    audited: false,
    adds: ({ form }) => ({ confirmPayAmountCN: toFinancialNumerals(form.confirmPayAmount) }),
  }),
})
