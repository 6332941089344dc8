import { isCode, textOf, labelAt, type UncheckedList } from '@/backend/response'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { dateRange } from '@/engines/list/filter'
import { assignedStep } from '@/engines/record/history'
import {
  attachmentsIfAny,
  file,
  textSection,
  rows,
  section,
  table,
} from '@/engines/record/sections'
import { toneOf } from '@/widgets/tone'
import {
  decideDutyAdjustment,
  dutyDoneList,
  dutyHistory,
  dutyTodoList,
  getDutyAdjustment,
} from '../api'
import { afterLastDecided } from '../steps'

interface DutyAdjustmentRow {
  id: number
  companyName: string
  applyUserName: string
  applyDate: string
  adjustReason: string
  remark: string
  createTime: string
  /** 0 pending for others, 1 pending for the user, 2 approved, 3 rejected, 4 revoked. */
  status: number
}
interface Duty {
  userName: string
  dutyTypeName: string
  dutyName: string
}
export interface DutyAdjustment {
  id: number
  createBy: string
  addItemList: Duty[]
  deleteItemList: Duty[]
  fileUrl: string
}

const businessType = 'permissionAdjust'
const duties = (title: string, items: UncheckedList<Duty> | null | undefined) =>
  section(
    title,
    table(items, duty => [
      ['姓名', duty.userName],
      ['职责类型', duty.dutyTypeName],
      ['职责属性', duty.dutyName],
    ]),
  )

export default defineApproval<DutyAdjustmentRow, DutyAdjustment>({
  tabs: pendingAndDone(dutyTodoList, dutyDoneList),
  extraParams: { type: 'authAdj' },
  noun: 'OA系统职责权限调整申请',
  filter: dateRange(),
  title: row => `${textOf(row.companyName)} ${textOf(row.applyUserName)}的申请`,
  card: row => [
    ['调整原因', row.adjustReason],
    ['创建时间', row.createTime],
    ['审批状态', labelAt(row.status, '待审批', '审批中', '已审批-通过', '已审批-拒绝', '撤销')],
  ],
  form: ({ row, load }) => load(getDutyAdjustment<DutyAdjustment>, { id: row.id })?.data,
  detail: ({ row, form }) => [
    rows(
      ['申请人', row.applyUserName],
      ['申请公司/部门', row.companyName],
      ['申请日期', row.applyDate],
    ),
    duties('新增职责', form.addItemList),
    duties('删除职责', form.deleteItemList),
    attachmentsIfAny(textOf(form.fileUrl) ? file('查看表单记录', form.fileUrl) : []),
    textOf(row.adjustReason) && textSection('调整原因', row.adjustReason),
    textOf(row.remark) && textSection('备注', row.remark),
  ],
  history: ({ row, load }) =>
    load(dutyHistory, { businessId: Number(textOf(row.id)), businessType })?.data,
  // The back-end doesn't document the status codes of steps, so use the status name.
  toStep: row => {
    const state = textOf(row.approvalStatusName)
    return { ...assignedStep(row), state, agreed: toneOf(state) === 'agreed' }
  },
  currentStep: afterLastDecided('approvalStatus'),
  canDecide: ({ row }) => isCode(row.status, 1),
  requiredData: ({ form }) => form,
  checks: (decision, { form }) => [
    requireComment(decision),
    [!textOf(form.id), '申请内容没有加载成功，请稍后重试'],
  ],
  decide: ({ agree, comment }, { form }) =>
    decideDutyAdjustment({
      approveDesc: comment,
      businessType,
      businessId: form.id,
      createBy: form.createBy ?? '',
      ApprovalStatus: agree ? 1 : 2,
    }),
  successText: '操作成功',
  closeDelay: accepted => (accepted ? 0 : undefined),
})
