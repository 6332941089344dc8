import { isCode, listOf, parsed, type Arrived } from '@/backend/wire'
import { attachments, file, foldedSection, rows, section } from '@/engines/approval/sections'
import { inCapitals, withCapitals } from '../amounts'
import { decidePayment, getPayment, historyList, payments } from '../api'
import { wholeForm } from '../parts'
import { paymentKind, projectOf, signed, stepsIn, type PaymentRow } from '../payments'
import { firstStepsOf142, laterStepsOf142, paymentSteps, stepsOf132 } from '../signatureSteps'

interface ConfirmedRow extends PaymentRow {
  constructionPayConfirmId: number
  confirmPayAmount: number
}
interface Payment {
  id: number
  instanceId: string
  deptId: number
  contractNo: string
  constructionName: string
  contractor: string
  confirmPayAmount: number
  requestAmountDept: string
  applyDate: string
  contractAmount: number
  settlementAmount: number
  confirmSumAmount: number
  confirmSumAmountRate: number
  paidSumAmount: number
  paidSumAmountRate: number
  bankName: string
  bankNo: string
  bankAmount: number
  preBankName: string
  preBankNo: string
  preBankAmount: number
  sumInvoiceAmount: number
  invoiceAmount: number
  confirmPayAmountRate: number
  payCondition: string
  cutAmount: number
  /** The attachments as JSON: each with the reply to its upload. */
  finaceUrl: string
}
interface Uploaded {
  name: string
  response: { data: { url: string } }
}

/** Two departments have steps of their own, in tables of their own. */
function stepsFor({ deptId }: Arrived<Payment>) {
  if (isCode(deptId, 142)) return [paymentSteps, firstStepsOf142, laterStepsOf142]
  return isCode(deptId, 132) ? [paymentSteps, stepsOf132] : [paymentSteps]
}

/** The payment itself, with accounts and invoices. */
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
    section(
      '概况',
      rows(
        ['工程合同编号', form.contractNo],
        ['工程名', form.constructionName],
        ['承包单位名称', form.contractor],
        ['申请付款金额', withCapitals(form.confirmPayAmount), 'main'],
        ['请款部门', form.requestAmountDept],
        ['申请日期', form.applyDate],
        ['合同金额', form.contractAmount],
        ['结算金额', form.settlementAmount],
        ['累计已审批金额', form.confirmSumAmount],
        ['累计已审金额占比', form.confirmSumAmountRate],
        ['累计已付金额', form.paidSumAmount],
        ['累计已付金额占比', form.paidSumAmountRate],
      ),
    ),
    foldedSection(
      '其他信息',
      rows(
        ['开户银行', form.bankName],
        ['开户账号', form.bankNo],
        ['一般账户金额', form.bankAmount],
        ['预存金开户行', form.preBankName],
        ['预存金账号', form.preBankNo],
        ['预存金账户金额', form.preBankAmount],
        ['累计已开发票金额', form.sumInvoiceAmount],
        ['本次开票金额', form.invoiceAmount],
        ['本次申请付款金额', form.confirmPayAmount],
        ['本次申请金额占比', form.confirmPayAmountRate],
        ['付款条件', form.payCondition],
        ['扣款金额', form.cutAmount],
      ),
    ),
    attachments(
      listOf<Arrived<Uploaded>>(parsed(form.finaceUrl)).flatMap(({ name, response }) =>
        file(name, response?.data?.url),
      ),
    ),
    wholeForm('constructionPayConfirmView', form.id),
  ],
  // The newest step comes first.
  history: ({ form, ask }) =>
    stepsIn(ask(historyList, { procInstId: form.instanceId, pageNum: 1, pageSize: 10 })).reverse(),
  ...signed<ConfirmedRow, Payment>({
    send: decidePayment,
    steps: stepsFor,
    audited: false,
    adds: ({ form }) => ({ confirmPayAmountCN: inCapitals(form.confirmPayAmount) }),
  }),
})
