import { rows } from '@/engines/record/sections'
import { text } from '@/engines/list/filter'
import { fundsPayments } from '../api'
import { inCapitals } from '../amounts'
import { inFlow, signedOnce, type FlowForm, type FlowRow } from '../flows'
import { titledFile } from '../parts'
import { accountLines, contractLines, type PaymentSheet } from '../paymentSheet'

interface FundsPaymentRow extends FlowRow {
  contractName: string
  confirmPayAmount: number
}
interface FundsPayment extends FlowForm, PaymentSheet {
  contractName: string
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
    rows(...contractLines(form, form.contractName, '(%)'), ...accountLines(form, '(%)')),
    titledFile('财政审批附件', form.finaceUrl),
  ],
})
