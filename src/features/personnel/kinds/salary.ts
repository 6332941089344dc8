import { textOf } from '@/backend/response'
import { pendingAndDone } from '@/engines/approval/kind'
import { approvalStep } from '@/engines/record/history'
import { attachments, rows } from '@/engines/record/sections'
import { previewForm } from '@/widgets/preview'
import { batchPass, salaryCheck, salaryDoneList, salaryTodoList } from '../api'
import { postApproval, type PostRow } from '../posts'

interface Salary extends PostRow {
  uuid: string
  module: string
  title: string
  params: { approveTypeName: string; deptName: string }
  createBy: string
  url: string
}

export default postApproval<Salary>({
  tabs: pendingAndDone(salaryTodoList, salaryDoneList),
  noun: '薪资申请',
  // The back-end lists wages under this module, though it is that of another application.
  extraParams: { module: 'writeoff' },
  title: row => textOf(row.title),
  card: row => [
    ['申请类型', row.params?.approveTypeName],
    ['创建时间', row.createTime],
    ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
  ],
  approveBatch: selected =>
    batchPass(
      selected.map(({ procInstId, module: applyType }) => ({
        isPass: true,
        procInstId,
        applyType,
      })),
    ),
  detail: ({ row }) => [
    rows(
      ['标题', row.title],
      ['申请类型', row.params?.approveTypeName],
      ['申请部门', row.params?.deptName],
      ['申请人', row.createBy],
      ['申请时间', row.createTime],
    ),
    attachments([{ text: '查看文件', open: () => previewForm(textOf(row.url)) }]),
  ],
  toStep: approvalStep('taskName'),
  decide: ({ agree, comment }, { row }) =>
    salaryCheck({ businessId: row.uuid, isPass: agree, approvalOpinion: comment }),
})
