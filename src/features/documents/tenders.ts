import { isCode, textOf, type ApiRecord } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type Load,
  type KindOverrides,
} from '@/engines/approval/kind'
import { dateRange, text } from '@/engines/list/filter'
import { afterLastAgreed } from '@/engines/record/history'
import type { BidFileDecision } from './api'
import type { StoredFile } from './files'

/** A row in the approvals of tender documents and bills of quantities. */
export interface TenderRow {
  id: number
  procInstId: string
  taskName: string
  deptName: string
  nickName: string
  companyName: string
  createTime: string
  /** 0: the user has to decide. */
  currentAssigneeIsApproval: number
  actTaskCommentDTOList: object[]
  purchaseApplyFileList: StoredFile[]
  reason: string
  bidName: string
}
export const mayDecide = (row: { currentAssigneeIsApproval?: unknown }) =>
  isCode(row.currentAssigneeIsApproval, 0)

interface TenderKind {
  lists: readonly [waiting: Load, decided: Load]
  /** The type of application, shown on the cards. */
  subject: string
  /** False for applications without a 招标名称. */
  isNamed?: boolean
  /** The query parameters for the dates of the filter. */
  days?: readonly [first: string, last: string]
  deal: (decision: BidFileDecision) => ReturnType<Load>
}
export function defineTenderApproval<
  Row extends TenderRow,
  Form extends object = Row,
  Entered extends object = ApiRecord,
>(
  {
    lists,
    subject,
    isNamed = true,
    days: [first, last] = ['startDate', 'endDate'],
    deal,
  }: TenderKind,
  options: KindOverrides<Row, Form, Entered>,
) {
  return defineApproval<Row, Form, Entered>({
    tabs: pendingAndDone(...lists),
    filter: [
      ...(isNamed ? [text('bidName', '请输入招标名称')] : []),
      ...dateRange(first, last, { emptyValue: '' }),
    ],
    title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
    card: row => [
      ['申请类型', subject],
      isNamed && ['招标名称', row.bidName],
      ['创建时间', row.createTime],
      ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
    ],
    history: ({ row }) => row.actTaskCommentDTOList,
    // After a return to a step, the pending step follows the rejected one.
    currentStep(steps) {
      const waiting = steps.findIndex(({ time, agreed }) => !time && !agreed)
      return waiting < 0 ? afterLastAgreed(steps) : waiting
    },
    canDecide: ({ row }) => mayDecide(row),
    checks: decision => [requireComment(decision)],
    decide: ({ agree, comment }, { row: { procInstId, taskName } }) =>
      deal({ procInstId, taskName, isPass: agree, comment }),
    closeDelay: accepted => (accepted ? 1500 : undefined),
    ...options,
  })
}
