import { isCode, textOf, wordAt } from '@/backend/wire'
import { approvalStep } from '@/engines/record/history'
import { defineApproval, lacksWords, waitingAndDone } from '@/engines/approval/kind'
import { attachments, rows } from '@/engines/record/sections'
import { days } from '@/engines/list/filter'
import { openSignedIn, previewFile, previewForm } from '@/widgets/viewing'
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
  tabs: waitingAndDone(recruitTodoList, recruitDoneList),
  noun: '人员招聘申请',
  filter: days('startDate', 'endDate', { openStart: true }),
  title: row => `${textOf(row.deptName)} 的申请`,
  card: row => [
    ['申请类型', '人员招聘申请'],
    ['申请人', row.createBy],
    ['创建时间', row.createTime],
    [
      '审批状态',
      wordAt(row.currentAssigneeIsApproval, '待审批', '已审批-通过', '已审批-拒绝', '撤销'),
    ],
  ],
  ticks: true,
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
        open: () => openSignedIn('/hr/webView/hrFormRecruitApplyView', { uuid }),
      },
      ...(attachmentUrl
        ? [{ text: '查看附件', open: () => previewFile(textOf(attachmentUrl)) }]
        : []),
      {
        text: '查看表单',
        open: () => previewForm(`/hr/api/hrFormRecruitApply/downloadPDF/${textOf(uuid)}`),
      },
    ]),
  ],
  history: ({ row }) => row.actTaskCommentDTOList,
  step: approvalStep('taskName'),
  canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
  checks: decision => [lacksWords(decision)],
  decide: ({ agree, comment }, { row }) =>
    (agree ? recruitCheckAgree : recruitCheckReject)({
      isPass: agree,
      businessId: row.uuid,
      approvalOpinion: comment,
    }),
})
