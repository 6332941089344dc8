import { isCode, textOf, type Unchecked } from '@/backend/response'
import {
  defineApproval,
  requireComment,
  pendingAndDone,
  type KindOverrides,
} from '@/engines/approval/kind'
import { dateRange, text } from '@/engines/list/filter'
import { attachmentsIfAny, file, files } from '@/engines/record/sections'
import { batchPass, leaveCheck, leaveCheckList, leaveCheckedList, type KqModule } from './api'

/** An attendance application in a list. The row contains its form and history. */
export interface AttendanceRow {
  procInstId: string
  module: KqModule
  userId: number
  applyType: string
  nickName: string
  deptName: string
  createTime: string
  /** 0 while it is pending for the user. */
  currentAssigneeIsApproval: number | string
  actTaskCommentDTOList: object[]
  files?: { fileName?: string; url?: string }[]
}
export const attachedTo = (row: Unchecked<AttendanceRow>) =>
  attachmentsIfAny(files(row.files, each => file(each.fileName || '附件', each.url)))

/** Defines an approval on the attendance back-end. */
export const attendance = <Row extends AttendanceRow>(
  module: KqModule,
  options: KindOverrides<Row>,
) =>
  defineApproval<Row>({
    type: module,
    tabs: pendingAndDone(
      query => leaveCheckList({ module, ...query }),
      query => leaveCheckedList({ module, ...query }),
    ),
    pageSize: 30,
    filter: [text('nickName', '请输入用户名'), ...dateRange()],
    title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
    card: row => [
      ['申请类型', row.applyType],
      ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批', 'beside'],
      ['创建时间', row.createTime],
    ],
    approveBatch: selected =>
      batchPass(
        selected.map(({ procInstId, module: applyType }) => ({
          isPass: true,
          procInstId,
          applyType,
        })),
      ),

    canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
    checks: decision => [requireComment(decision)],
    history: ({ row }) => row.actTaskCommentDTOList,
    currentStep: () => 0,
    decide: ({ agree, comment }, { row }) =>
      leaveCheck({ procInstId: row.procInstId, isPass: agree, comment, applyType: row.module }),
    ...options,
  })
