/*
 * Holds what the procurement approvals have in common. A kind passes its card lines, its detail
 * and any overrides to procurement(), which adds titles, tabs, history and the decision request.
 * The read-only enquiry view reuses the status labels and the step layout from here.
 */
import { textOf, labelAt, type Unchecked, type ApiRecord } from '@/backend/response'
import {
  defineApproval,
  pendingAndDone,
  type ApprovalKind,
  type KindOverrides,
} from '@/engines/approval/kind'
import { dateRange } from '@/engines/list/filter'
import { taskComment, type Step } from '@/engines/record/history'
import { file, files, type Line } from '@/engines/record/sections'
import {
  decideProcurement,
  procurementDoneList,
  procurementTodoList,
  type ProcurementKind,
} from './api'

/** An application in a list. The row contains its form and history. */
export interface ProcurementRow {
  id: number
  procInstId: string
  taskName: string
  /** 1 pending, 2 approved, 3 rejected, 4 revoked. */
  procStatus: number | string
  nickName: string
  createTime: string
  companyName: string
  /**
   * The history, newest step first, which the choice of the current step relies on.
   */
  actTaskCommentDTOList: ApiRecord[]
}
export interface Attachment {
  name: string
  url: string
}

/** Shows the comment next to the name of the approver. */
function stepWithComment(row: ApiRecord): Step {
  // Moves the remark behind the name: 叶知远 with the remark 太贵 becomes "叶知远：太贵". Without a person,
  // the remark is dropped.
  const { person, remark, ...step } = taskComment(row)
  return { ...step, person: person && `${person}：${remark}`, remark: '' }
}

/** The newest step comes first, so that is the current one. */
export const stepsWithComments = { toStep: stepWithComment, currentStep: () => 0 }
/**
 * The status is the position in the labels, so 0 gives an empty text and 4, or '4', gives 已撤销.
 * Keep the order.
 */
export const stateOf = (procStatus: unknown) =>
  labelAt(procStatus, '', '待审批', '已通过', '已拒绝', '已撤销')

/**
 * The options are spread last, so a kind can replace any default, but each value is replaced whole
 * and not merged. The card is taken out first, because its lines are extended and not replaced.
 */
export const procurement = <Row extends ProcurementRow>(
  kind: ProcurementKind,
  { card, ...options }: KindOverrides<Row> & Pick<ApprovalKind<Row>, 'card'>,
) =>
  defineApproval<Row>({
    noun: '申请',
    filter: dateRange(),
    extraParams: { name: '', module: '' },
    title: row => `${textOf(row.nickName)}的申请`,
    card: (row, load, tab) => [
      ...card(row, load, tab),
      ['创建时间', row.createTime],
      ['审批状态', stateOf(row.procStatus)],
    ],
    history: ({ row }) => row.actTaskCommentDTOList,
    ...stepsWithComments,
    type: kind,
    tabs: pendingAndDone(
      query => procurementTodoList(kind, query),
      query => procurementDoneList(kind, query),
    ),
    tabParam: 'isView',
    selectableTab: true,
    // The query value is text, so it is compared with the string '1'.
    canDecide: ({ query }) => query.isView === '1',
    placeholder: '请输入审批意见',
    phrases: 'purchase_approval_shortcut',
    // Without checks, a rejection with an empty comment goes through.
    checks: () => [],
    // The step name goes back to the server exactly as the row delivered it.
    decide: ({ agree, comment }, { row }) =>
      decideProcurement(kind, {
        procInstId: row.procInstId,
        isPass: agree,
        comment,
        taskName: row.taskName,
      }),
    ...options,
  })

export const applicant = (
  row: Unchecked<{ nickName: string; companyName: string; deptName: string }>,
): Line[] => [
  ['申请人', row.nickName],
  ['申请公司', row.companyName],
  ['申请部门', row.deptName],
]
export const attachmentLinks = (items: Parameters<typeof files<Attachment>>[0]) =>
  files<Attachment>(items, each => file(each.name, each.url))
