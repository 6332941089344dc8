import { isCode, textOf, type ApiRecord } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type ApprovalKind,
  type KindOverrides,
} from '@/engines/approval/kind'
import { dateRange, text } from '@/engines/list/filter'
import { ppDoneList, ppTodoList } from './api'

/** An application about posts or wages in a list. The row contains its form and history. */
export interface PostRow {
  procInstId: string
  applyType: string
  nickName: string
  deptName: string
  createTime: string
  /** 0 while it is pending for the user. */
  currentAssigneeIsApproval: number
  actTaskCommentDTOList: ApiRecord[]
}

export const postApproval = <Row extends PostRow>(
  options: KindOverrides<Row> & Pick<ApprovalKind<Row>, 'tabs' | 'title' | 'decide'>,
) =>
  defineApproval<Row>({
    filter: [text('nickName', '请输入用户名'), ...dateRange()],
    card: row => [
      ['申请类型', row.applyType],
      ['创建时间', row.createTime],
      ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
    ],
    selectableTab: true,
    history: ({ row }) => row.actTaskCommentDTOList,
    canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
    checks: decision => [requireComment(decision)],
    ...options,
  })

/** Defines an approval for a post within the group. Adverts and applications for them share their endpoints. */
export const internalPostApproval = <Row extends PostRow>(
  module: 'insidePostPublish' | 'insideDelivery',
  noun: string,
  options: KindOverrides<Row> & Pick<ApprovalKind<Row>, 'decide'>,
) =>
  postApproval<Row>({
    tabs: pendingAndDone(ppTodoList, ppDoneList),
    noun,
    extraParams: { module },
    title: row => `${textOf(row.deptName)} ${noun}`,
    ...options,
  })
