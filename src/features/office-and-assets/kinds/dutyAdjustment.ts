import { isCode, textOf, wordAt, type Sent } from '@/backend/wire'
import { assignedStep } from '@/engines/record/history'
import { defineApproval, lacksWords, waitingAndDone } from '@/engines/approval/kind'
import { anyAttachments, file, passage, rows, section, table } from '@/engines/record/sections'
import { days } from '@/engines/list/filter'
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
const duties = (title: string, items: Sent<Duty> | null | undefined) =>
  section(
    title,
    table(items, duty => [
      ['姓名', duty.userName],
      ['职责类型', duty.dutyTypeName],
      ['职责属性', duty.dutyName],
    ]),
  )

export default defineApproval<DutyAdjustmentRow, DutyAdjustment>({
  tabs: waitingAndDone(dutyTodoList, dutyDoneList),
  fixed: { type: 'authAdj' },
  noun: 'OA系统职责权限调整申请',
  filter: days(),
  title: row => `${textOf(row.companyName)} ${textOf(row.applyUserName)}的申请`,
  card: row => [
    ['调整原因', row.adjustReason],
    ['创建时间', row.createTime],
    ['审批状态', wordAt(row.status, '待审批', '审批中', '已审批-通过', '已审批-拒绝', '撤销')],
  ],
  form: ({ row, ask }) => ask(getDutyAdjustment<DutyAdjustment>, { id: row.id })?.data,
  detail: ({ row, form }) => [
    rows(
      ['申请人', row.applyUserName],
      ['申请公司/部门', row.companyName],
      ['申请日期', row.applyDate],
    ),
    duties('新增职责', form.addItemList),
    duties('删除职责', form.deleteItemList),
    anyAttachments(textOf(form.fileUrl) ? file('查看表单记录', form.fileUrl) : []),
    textOf(row.adjustReason) && passage('调整原因', row.adjustReason),
    textOf(row.remark) && passage('备注', row.remark),
  ],
  history: ({ row, ask }) =>
    ask(dutyHistory, { businessId: Number(textOf(row.id)), businessType })?.data,
  // The meaning of a step's status code isn't defined, so use the status name.
  step: row => {
    const state = textOf(row.approvalStatusName)
    return { ...assignedStep(row), state, agreed: toneOf(state) === 'agreed' }
  },
  current: afterLastDecided('approvalStatus'),
  canDecide: ({ row }) => isCode(row.status, 1),
  needs: ({ form }) => form,
  checks: (decision, { form }) => [
    lacksWords(decision),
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
  done: '操作成功',
  leave: accepted => (accepted ? 0 : undefined),
})
