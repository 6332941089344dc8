import { textOf, wordAt, type Arrived, type Wire } from '@/backend/wire'
import { taskComment, type Step } from '@/engines/record/history'
import {
  defineApproval,
  waitingAndDone,
  type ApprovalKind,
  type Own,
} from '@/engines/approval/kind'
import { file, files, type Line } from '@/engines/record/sections'
import { days } from '@/engines/list/filter'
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
  actTaskCommentDTOList: Wire[]
}
export interface Attachment {
  name: string
  url: string
}

/** Shows the comment next to the name of the approver. */
function stepWithComment(row: Wire): Step {
  const { person, remark, ...step } = taskComment(row)
  return { ...step, person: person && `${person}：${remark}`, remark: '' }
}

/** The newest step comes first, so that is the current one. */
export const spokenSteps = { step: stepWithComment, current: () => 0 }
export const stateOf = (procStatus: unknown) =>
  wordAt(procStatus, '', '待审批', '已通过', '已拒绝', '已撤销')

export const procurement = <Row extends ProcurementRow>(
  kind: ProcurementKind,
  { card, ...own }: Own<Row> & Pick<ApprovalKind<Row>, 'card'>,
) =>
  defineApproval<Row>({
    noun: '申请',
    filter: days(),
    fixed: { name: '', module: '' },
    title: row => `${textOf(row.nickName)}的申请`,
    card: (row, ask, tab) => [
      ...card(row, ask, tab),
      ['创建时间', row.createTime],
      ['审批状态', stateOf(row.procStatus)],
    ],
    history: ({ row }) => row.actTaskCommentDTOList,
    ...spokenSteps,
    type: kind,
    tabs: waitingAndDone(
      query => procurementTodoList(kind, query),
      query => procurementDoneList(kind, query),
    ),
    tabAs: 'isView',
    ticks: true,
    canDecide: ({ query }) => query.isView === '1',
    placeholder: '请输入审批意见',
    phrases: 'purchase_approval_shortcut',
    checks: () => [],
    decide: ({ agree, comment }, { row }) =>
      decideProcurement(kind, {
        procInstId: row.procInstId,
        isPass: agree,
        comment,
        taskName: row.taskName,
      }),
    ...own,
  })

export const applicant = (
  row: Arrived<{ nickName: string; companyName: string; deptName: string }>,
): Line[] => [
  ['申请人', row.nickName],
  ['申请公司', row.companyName],
  ['申请部门', row.deptName],
]
export const attached = (items: Parameters<typeof files<Attachment>>[0]) =>
  files<Attachment>(items, each => file(each.name, each.url))
