import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { toFinancialNumerals } from '../amounts'
import { fundsPayments } from '../api'
import { flowApproval, signatureOptions, type FlowForm, type FlowRow } from '../flows'
import { fileLinkSection } from '../parts'
import { accountLines, contractLines, type PaymentSheet } from '../paymentSheet'

interface FundsPaymentRow extends FlowRow {
  contractName: string
  confirmPayAmount: number
}
interface FundsPayment extends FlowForm, PaymentSheet {
  contractName: string
  finaceUrl: string
}

export default flowApproval<FundsPaymentRow, FundsPayment>('gc_project_funds_pay', fundsPayments, {
  ...signatureOptions,
  pageSize: 10,
  extraParams: { approveType: 'gc_project_funds_pay' },
  filter: [text('contractName', '请输入工程名', { emptyValue: undefined })],
  card: row => [
    ['工程名称', row.contractName],
    ['金额', row.confirmPayAmount, 'main'],
    ['金额', toFinancialNumerals(row.confirmPayAmount)],
    ['申请部门/公司', row.deptName],
    ['申请人', row.userName],
    ['申请时间', row.createTime],
  ],
  form: ({ row, load }) => load(fundsPayments.get<FundsPayment>, row.id)?.data,
  detail: ({ form }) => [
    rows(...contractLines(form, form.contractName, '(%)'), ...accountLines(form, '(%)')),
    fileLinkSection('财政审批附件', form.finaceUrl),
  ],
})
