import { textOf } from '@/backend/response'
import { inputs } from '@/engines/approval/inputs'
import { locked, number } from '@/engines/form/fields'
import { taskComment } from '@/engines/record/history'
import { rows, section } from '@/engines/record/sections'
import { toFinancialNumerals } from '../amounts'
import { constructionApprove, constructionConfirmApproval, getConstructionInfo } from '../api'
import {
  constructionPayment,
  paymentLines,
  type ConstructionPayment,
} from '../constructionPayments'
import { decisionBody, requireLoaded } from '../payments'

interface Audit {
  supervisorAmount: string
  costMonitorAmount: string
}
interface AuditedPayment extends ConstructionPayment, Audit {
  shouldAmount: number
}

/** The first steps of a payment, in which the supervising and the cost-monitoring company enter their amounts. */
export default constructionPayment<AuditedPayment, Audit>({
  form: ({ row, load }) => load(getConstructionInfo<AuditedPayment>, row.constructionId)?.data,
  detail: ({ row, form, query }) => [
    section('概况', rows(...paymentLines(row, form, form.shouldAmount))),
    inputs(
      locked(query.isView !== '1', [
        row.taskKey === 'supervisorApproved' &&
          number('supervisorAmount', '监理部门审核款', {
            placeholder: '请输入金额',
            required: true,
          }),
        row.taskKey === 'costMonitorAgency' &&
          number('costMonitorAmount', '造价监控单位审核款', {
            placeholder: '请输入金额',
            required: true,
          }),
      ]),
      { supervisorAmount: form.supervisorAmount, costMonitorAmount: form.costMonitorAmount },
    ),
  ],
  toStep(row) {
    const step = taskComment(row)
    return { ...step, state: step.agreed ? '已审批' : step.state }
  },
  checks: ({ agree, entered }, { row, form }) =>
    agree
      ? [
          requireLoaded(form),
          [
            textOf(row.taskKey).includes('supervisorApproved') &&
              !textOf(entered.supervisorAmount ?? form.supervisorAmount),
            '请填写审核金额',
            'supervisorAmount',
          ],
          [
            textOf(row.taskKey).includes('costMonitorAgency') &&
              !textOf(entered.costMonitorAmount ?? form.costMonitorAmount),
            '请填写审核金额',
            'costMonitorAmount',
          ],
        ]
      : [requireLoaded(form)],
  decide(decision, application) {
    const { row, form } = application
    const body = {
      ...decisionBody(decision, application),
      shouldAmountCN: toFinancialNumerals(form.shouldAmount),
      taskId: row.taskId,
      taskName: row.taskName,
    }
    return decision.agree
      ? constructionApprove({ ...body, ...decision.entered })
      : constructionConfirmApproval(body)
  },
})
