import { rows } from '@/engines/approval/sections'
import { text } from '@/engines/list/filter'
import { fundsPayments } from '../api'
import { inCapitals, withCapitals } from '../amounts'
import { inFlow, isBlank, isUnsigned, signedOnce, type FlowForm, type FlowRow } from '../flows'
import { titledFile } from '../parts'

interface FundsPaymentRow extends FlowRow {
  contractName: string
  confirmPayAmount: number
}
interface FundsPayment extends FlowForm {
  contractNo: string
  contractName: string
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
  finaceUrl: string
}

export default inFlow<FundsPaymentRow, FundsPayment>('gc_project_funds_pay', fundsPayments, {
  ...signedOnce,
  pageSize: 10,
  fixed: { approveType: 'gc_project_funds_pay' },
  filter: [text('contractName', '请输入工程名', { unset: undefined })],
  card: row => [
    ['工程名称', row.contractName],
    ['金额', row.confirmPayAmount, 'main'],
    ['金额', inCapitals(row.confirmPayAmount)],
    ['申请部门/公司', row.deptName],
    ['申请人', row.userName],
    ['申请时间', row.createTime],
  ],
  form: ({ row, ask }) => ask(fundsPayments.get<FundsPayment>, row.id)?.data,
  detail: ({ form }) => [
    rows(
      ['工程合同编号', form.contractNo],
      ['工程名', form.contractName],
      ['承包单位名称', form.contractor],
      ['申请付款金额', withCapitals(form.confirmPayAmount), 'main'],
      ['请款部门', form.requestAmountDept],
      ['申请日期', form.applyDate],
      ['合同金额', form.contractAmount],
      ['结算金额', form.settlementAmount],
      ['累计已审批金额', form.confirmSumAmount],
      ['累计已审金额占比(%)', form.confirmSumAmountRate],
      ['累计已付金额', form.paidSumAmount],
      ['累计已付金额占比(%)', form.paidSumAmountRate],
      ['开户银行', form.bankName],
      ['开户账号', form.bankNo],
      ['一般账户金额', form.bankAmount],
      ['预存金开户行', form.preBankName],
      ['预存金账号', form.preBankNo],
      ['预存金账户金额', form.preBankAmount],
      ['累计已开发票金额', form.sumInvoiceAmount],
      ['本次开票金额', form.invoiceAmount],
      ['本次申请付款金额', form.confirmPayAmount],
      ['本次申请金额占比(%)', form.confirmPayAmountRate],
      ['付款条件', form.payCondition],
      ['扣款金额', form.cutAmount],
    ),
    titledFile('财政审批附件', form.finaceUrl),
  ],
  checks: decision => [isUnsigned(decision), isBlank(decision)],
})
