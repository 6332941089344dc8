import { path } from '@/backend/request'
import { isCode, textOf } from '@/backend/response'
import { inputs } from '@/engines/approval/inputs'
import { defineApproval, pendingAndDone } from '@/engines/approval/kind'
import { date, locked, select, text as input } from '@/engines/form/fields'
import { dateRange, text } from '@/engines/list/filter'
import { attachments, rows, type Link } from '@/engines/record/sections'
import { numberedFrom1 } from '@/widgets/choices'
import { openWithToken, previewForm, previewOffice } from '@/widgets/preview'
import { dealDimission, getDimissionDoneList, getDimissionTodoList } from '../api'

interface DimissionRow {
  uuid: string
  procInstId: string
  deptName: string
  nickName: string
  applyType: string
  createTime: string
  /** 0 while it is pending for the user. */
  currentAssigneeIsApproval: number
  /** The current step. */
  taskName: string
  workTableAttachment: string
  actTaskCommentDTOList: object[]
}

/** The input that some steps require before the employee may leave. */
interface StepInput {
  deptConfirmDimissionDate: string | null
  financialDeptConfirm: number | string
  financialDeptConfirmDeduct: number | string
}

const requiresDate = (step: unknown) => step === '部门负责人' || step === '教务处审批'
const requiresDebts = (step: unknown) => step === '财务部负责人'

export default defineApproval<DimissionRow, DimissionRow, StepInput>({
  tabs: pendingAndDone(getDimissionTodoList, getDimissionDoneList),
  noun: '离职申请',
  filter: [text('nickName', '请输入用户名'), ...dateRange('searchStartDate', 'searchEndDate')],
  title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
  card: row => [
    ['申请类型', row.applyType],
    ['申请人', row.nickName],
    ['创建时间', row.createTime],
    ['审批状态', Number(row.currentAssigneeIsApproval) ? '已审批' : '待审批'],
  ],
  selectableTab: true,

  detail: ({ row }) => [
    rows(
      ['申请类型', '员工离职申请'],
      ['申请部门', row.deptName],
      ['申请人', row.nickName],
      ['申请时间', row.createTime],
    ),
    attachments(documents(row.uuid, textOf(row.workTableAttachment))),
    inputs<StepInput>(
      locked(!isCode(row.currentAssigneeIsApproval, 0), [
        requiresDate(row.taskName) &&
          date('deptConfirmDimissionDate', '同意正式离职日期', { required: true }),
        requiresDebts(row.taskName) && [
          select(
            'financialDeptConfirm',
            '是否财务借款',
            numberedFrom1('无借款', '已归还', '未归还'),
            {
              required: true,
            },
          ),
          input('financialDeptConfirmDeduct', '应扣款', { placeholder: '请输入', required: true }),
        ],
      ]),
    ),
  ],
  history: ({ row }) => row.actTaskCommentDTOList,
  currentStep: steps => steps.filter(({ agreed }) => agreed).length,

  canDecide: ({ row }) => isCode(row.currentAssigneeIsApproval, 0),
  alwaysShowComment: true,
  skipConfirmation: true,
  initialValues: () => ({
    deptConfirmDimissionDate: null,
    financialDeptConfirm: '',
    financialDeptConfirmDeduct: 0,
  }),
  checks: ({ agree, comment, entered }, { row }) =>
    agree
      ? [
          [!comment, '请填写批示！', 'comment'],
          [
            requiresDate(row.taskName) && !entered.deptConfirmDimissionDate,
            '请填写离职日期！',
            'deptConfirmDimissionDate',
          ],
          [
            requiresDebts(row.taskName) && !entered.financialDeptConfirm,
            '请选择是否财务欠款！',
            'financialDeptConfirm',
          ],
          [
            requiresDebts(row.taskName) && entered.financialDeptConfirmDeduct === '',
            '请选择是否有财务欠款！',
            'financialDeptConfirmDeduct',
          ],
        ]
      : [],
  decide: ({ agree, comment, entered }, { row: { procInstId, uuid } }) =>
    dealDimission({
      isPass: agree,
      procInstId,
      ...(agree ? { comment, ...entered } : { approvalOpinion: comment, businessId: uuid }),
    }),
  closeDelay: accepted => (accepted ? 1000 : undefined),
})

const documents = (uuid: unknown, handOver: string): Link[] => [
  ...(handOver ? [{ text: '工作交接表', open: () => previewOffice(handOver) }] : []),
  { text: '查看详情', open: () => openWithToken('/hr/webView/hrFormDimissionApplyView', { uuid }) },
  {
    text: '查看表单',
    open: () => previewForm(path`/hr/api/hrFormDimissionApply/downloadPDF/${uuid}`),
  },
]
