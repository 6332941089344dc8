import { isCode, listOf, parsed, type Arrived } from '@/backend/wire'
import { attachments, file, foldedSection, rows, section } from '@/engines/record/sections'
import { inCapitals } from '../amounts'
import { decidePayment, getPayment, historyList, payments } from '../api'
import { wholeForm } from '../parts'
import { accountLines, contractLines, type PaymentSheet } from '../paymentSheet'
import { paymentKind, projectOf, signed, stepsIn, type PaymentRow } from '../payments'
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
function stepsFor({ deptId }: Arrived<Payment>) {
  if (isCode(deptId, 142)) return [paymentSteps, firstStepsOf142, laterStepsOf142]
  return isCode(deptId, 132) ? [paymentSteps, stepsOf132] : [paymentSteps]
}

/** The confirmation of a payment, with accounts and invoices. */
export default paymentKind<ConfirmedRow, Payment>({
  lists: payments,
  card: row => [
    ['项目名称', projectOf(row)],
    ['金额', row.confirmPayAmount, 'main'],
    ['金额', inCapitals(row.confirmPayAmount)],
    ['申请时间', row.applyTime],
    ['流程名称', row.taskName],
  ],
  form: ({ row, ask }) => ask(getPayment<Payment>, row.constructionPayConfirmId)?.data,
  detail: ({ form }) => [
    section('概况', rows(...contractLines(form, form.constructionName))),
    foldedSection('其他信息', rows(...accountLines(form))),
    attachments(
      listOf<Arrived<Uploaded>>(parsed(form.finaceUrl)).flatMap(({ name, response }) =>
        file(name, response?.data?.url),
      ),
    ),
    wholeForm('constructionPayConfirmView', form.id),
  ],
  // Latest step first.
  history: ({ form, ask }) =>
    stepsIn(ask(historyList, { procInstId: form.instanceId, pageNum: 1, pageSize: 10 })).reverse(),
  ...signed<ConfirmedRow, Payment>({
    send: decidePayment,
    steps: stepsFor,
    audited: false,
    adds: ({ form }) => ({ confirmPayAmountCN: inCapitals(form.confirmPayAmount) }),
  }),
})
