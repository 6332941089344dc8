import { isCode, textOf } from '@/backend/wire'
import { waitingAndDone, type Backend } from '@/engines/approval/kind'
import { dates, text } from '@/engines/list/filter'
import { batchPass, leaveCheck, leaveCheckList, leaveCheckedList, type KqModule } from './api'

export const applicantAndDates = [text('nickName', '请输入用户名'), ...dates()]

/** The attendance back-end. A row brings its form and its history along. */
export const attendance = (module: KqModule): Backend => ({
  type: module,
  tabs: waitingAndDone(
    query => leaveCheckList({ module, ...query }),
    query => leaveCheckedList({ module, ...query }),
  ),
  pageSize: 30,
  title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
  card: [
    ['申请类型', 'applyType'],
    ['审批状态', row => (Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'), 'beside'],
    ['创建时间', 'createTime'],
  ],
  batch: ticked => batchPass(ticked.map(({ procInstId, module }) => ({ isPass: true, procInstId, applyType: module }))),

  canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
  history: ({ row }) => row.actTaskCommentDTOList,
  current: () => 0,
  decide: ({ agree, comment }, { row }) =>
    leaveCheck({ procInstId: row.procInstId, isPass: agree, comment, applyType: row.module }),
})
