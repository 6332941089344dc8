import { isCode, textOf, type Wire } from '@/backend/wire'
import {
  defineApproval,
  lacksWords,
  waitingAndDone,
  type ApprovalKind,
  type Own,
} from '@/engines/approval/kind'
import { days, text } from '@/engines/list/filter'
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
  actTaskCommentDTOList: Wire[]
}

export const aboutPosts = <Row extends PostRow>(
  own: Own<Row> & Pick<ApprovalKind<Row>, 'tabs' | 'title' | 'decide'>,
) =>
  defineApproval<Row>({
    filter: [text('nickName', '请输入用户名'), ...days()],
    card: row => [
      ['申请类型', row.applyType],
      ['创建时间', row.createTime],
      ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
    ],
    ticks: true,
    history: ({ row }) => row.actTaskCommentDTOList,
    canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
    checks: decision => [lacksWords(decision)],
    ...own,
  })

/** Defines an approval for a post within the group. Adverts and applications for them share their endpoints. */
export const insidePosts = <Row extends PostRow>(
  module: 'insidePostPublish' | 'insideDelivery',
  noun: string,
  own: Own<Row> & Pick<ApprovalKind<Row>, 'decide'>,
) =>
  aboutPosts<Row>({
    tabs: waitingAndDone(ppTodoList, ppDoneList),
    noun,
    fixed: { module },
    title: row => `${textOf(row.deptName)} ${noun}`,
    ...own,
  })
