import type { Unchecked } from '@/backend/response'
import type { Line } from '@/engines/record/sections'
import { withFinancialNumerals } from './amounts'

/** The contract, amounts and accounts of a payment. Both payment services use these fields. */
export interface PaymentSheet {
  contractNo: string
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
}

/** `percent` is appended to the labels of percentages. */
export const contractLines = (
  form: Unchecked<PaymentSheet>,
  name: unknown,
  percent = '',
): Line[] => [
  ['工程合同编号', form.contractNo],
  ['工程名', name],
  ['承包单位名称', form.contractor],
  ['申请付款金额', withFinancialNumerals(form.confirmPayAmount), 'main'],
  ['请款部门', form.requestAmountDept],
  ['申请日期', form.applyDate],
  ['合同金额', form.contractAmount],
  ['结算金额', form.settlementAmount],
  ['累计已审批金额', form.confirmSumAmount],
  [`累计已审金额占比${percent}`, form.confirmSumAmountRate],
  ['累计已付金额', form.paidSumAmount],
  [`累计已付金额占比${percent}`, form.paidSumAmountRate],
]
export const accountLines = (form: Unchecked<PaymentSheet>, percent = ''): Line[] => [
  ['开户银行', form.bankName],
  ['开户账号', form.bankNo],
  ['一般账户金额', form.bankAmount],
  ['预存金开户行', form.preBankName],
  ['预存金账号', form.preBankNo],
  ['预存金账户金额', form.preBankAmount],
  ['累计已开发票金额', form.sumInvoiceAmount],
  ['本次开票金额', form.invoiceAmount],
  ['本次申请付款金额', form.confirmPayAmount],
  [`本次申请金额占比${percent}`, form.confirmPayAmountRate],
  ['付款条件', form.payCondition],
  ['扣款金额', form.cutAmount],
]
