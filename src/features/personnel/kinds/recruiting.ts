import { path } from '@/backend/request'
import { isCode, textOf, labelAt } from '@/backend/response'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { dateRange } from '@/engines/list/filter'
import { approvalStep } from '@/engines/record/history'
import { attachments, rows } from '@/engines/record/sections'
import { openWithToken, previewFile, previewForm } from '@/widgets/preview'
import { recruitCheckAgree, recruitCheckReject, recruitDoneList, recruitTodoList } from '../api'

interface RecruitingRow {
  id: number
  uuid: string
  deptName: string
  params: { deptName: string }
  createBy: string
  createTime: string
  /** 0 while it is pending for the user, then the user's decision. */
  currentAssigneeIsApproval: number
  attachmentUrl: string
  actTaskCommentDTOList: object[]
}

export default defineApproval<RecruitingRow>({
  tabs: pendingAndDone(recruitTodoList, recruitDoneList),
  noun: '人员招聘申请',
  filter: dateRange('startDate', 'endDate', { openStart: true }),
  title: row => `${textOf(row.deptName)} 的申请`,
  card: row => [
    ['申请类型', '人员招聘申请'],
    ['申请人', row.createBy],
    ['创建时间', row.createTime],
    [
      '审批状态',
      labelAt(row.currentAssigneeIsApproval, '待审批', '已审批-通过', '已审批-拒绝', '撤销'),
    ],
  ],
  selectableTab: true,
  detail: ({ row: { attachmentUrl, createBy, createTime, params, uuid } }) => [
    rows(
      ['申请类型', '人员招聘申请'],
      ['申请部门', params?.deptName],
      ['申请人', createBy],
      ['申请时间', createTime],
    ),
    attachments([
      {
        text: '查看详情',
        open: () => openWithToken('/hr/webView/hrFormRecruitApplyView', { uuid }),
      },
      ...(attachmentUrl
        ? [{ text: '查看附件', open: () => previewFile(textOf(attachmentUrl)) }]
        : []),
      {
        text: '查看表单',
        open: () => previewForm(path`/hr/api/hrFormRecruitApply/downloadPDF/${uuid}`),
      },
    ]),
  ],
  history: ({ row }) => row.actTaskCommentDTOList,
  toStep: approvalStep('taskName'),
  canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
  checks: decision => [requireComment(decision)],
  decide: ({ agree, comment }, { row }) =>
    (agree ? recruitCheckAgree : recruitCheckReject)({
      isPass: agree,
      businessId: row.uuid,
      approvalOpinion: comment,
    }),
})
