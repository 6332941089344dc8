import { queryOf } from '@/backend/request'
import { isCode, listOf, textOf, wordAt, type Arrived, type Sent } from '@/backend/wire'
import { defineApproval, lacksWords, waitingAndDone } from '@/engines/approval/kind'
import { inputs } from '@/engines/approval/inputs'
import { numberedFrom0 } from '@/widgets/choices'
import { attachments, file, files, rows } from '@/engines/record/sections'
import { several, toggle } from '@/engines/form/fields'
import { pick } from '@/engines/list/filter'
import { previewForm } from '@/widgets/viewing'
import {
  getDepartmentTree,
  decideForDepartments,
  decide,
  getDetail,
  getDecided,
  getSteps,
  getWaiting,
  type DbDeptNode,
  type SupervisionItem,
} from '../api'
import { itemLines } from '../item'

export interface SupervisionRow {
  procInstId: string
  deptName: string
  nickName: string
  /** 1 creates a task, 2 extends its deadline, 3 completes it, 4 cancels it. */
  module: number
  createTime: string
  /** 1 approved, 2 rejected, 3 pending, 4 revoked. */
  procStatus: number
  actTaskCommentDTOList: object[]
}
export interface SupervisionForm extends SupervisionItem {
  procType: number
  adjustTime: string
  reason: string
  actualFinishTime: string
  generalManagement: number
  attachment: string
}

/** The departments that must countersign (会签). */
interface OtherDepartments {
  needDept: boolean
  bussinessDept: string[]
}

const types = ['立项', '延期', '办结', '撤销']
const isPending = ({ procStatus }: Arrived<SupervisionRow>) => isCode(procStatus, 3)
const isNew = ({ procType }: Arrived<SupervisionForm>) => isCode(procType, 1)
const canRequestCountersigning = (form: Arrived<SupervisionForm>) =>
  Boolean(form.generalManagement) && !isNew(form)

export default defineApproval<SupervisionRow, SupervisionForm, OtherDepartments>({
  tabs: waitingAndDone(getWaiting, getDecided),
  pageSize: 10,
  noun: '督办申请',
  filter: [pick('type', '所有', numberedFrom0('所有', ...types), { unset: 'null' })],
  title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
  card: row => [
    ['流程类型', wordAt(row.module, '', ...types)],
    ['创建时间', row.createTime],
    ['审批状态', wordAt(row.procStatus, '', '已审批-通过', '已审批-拒绝', '待审批', '已撤销')],
  ],
  batch: selected =>
    decideForDepartments({
      procInstId: selected.map(row => row.procInstId),
      isPass: true,
      comment: '同意。',
      needDept: false,
    }),

  form: ({ row, ask }) => ask(getDetail<SupervisionForm>, row)?.data,
  detail: ({ row, form, ask }) => [
    rows(
      ...itemLines(form),
      ['流程类别', wordAt(form.procType, '', ...types)],
      isCode(form.procType, 2) && ['延期时间', form.adjustTime],
      !isNew(form) && ['理由', form.reason],
    ),
    isPending(row) &&
      canRequestCountersigning(form) &&
      inputs<OtherDepartments>([
        toggle('needDept', '是否会签'),
        several('bussinessDept', '审批部门', departments(ask(getDepartmentTree)?.data), {
          placeholder: '请选择审批部门',
        }),
      ]),
    attachments(
      listOf(form.dbSwRecord).flatMap(({ attachment }, i) => file(`收文文件${i + 1}`, attachment)),
      files(form.file, ({ swUrl }) => file('查看来源文件', swUrl)).slice(0, 1),
      !isNew(form) && form.attachment ? file('查看附件', form.attachment) : [],
      isNew(form) ? [] : [{ text: '查看表单记录', open: () => previewForm(printed(row, form)) }],
    ),
  ],
  history({ row, ask }) {
    const answer = ask(getSteps, { procInstId: row.procInstId })
    return answer ? answer.data : row.actTaskCommentDTOList
  },
  current: () => 0,

  canDecide: ({ row }) => isPending(row),
  checks: decision => [lacksWords(decision)],
  blank: () => ({ needDept: false, bussinessDept: [] }),
  decide: ({ agree, comment, entered }, { row: { procInstId } }) =>
    decide({ procInstId, isPass: agree, comment, ...(agree && entered) }),
  leave: accepted => (accepted ? 1000 : undefined),
})

const departments = (sent: Sent<DbDeptNode> | null | undefined) =>
  listOf(sent).map(({ id, label }) => ({ value: textOf(id), text: textOf(label) }))
const printed = (
  { procInstId }: Arrived<SupervisionRow>,
  { procType, dbSerialNum, actualFinishTime, reason, adjustTime }: Arrived<SupervisionForm>,
) =>
  `/db/api/dbRecord/review?${queryOf({
    procType: procType ?? '',
    dbSerialNum: dbSerialNum ?? '',
    actualFinishTime: actualFinishTime ?? '',
    reason: reason ?? '',
    adjustTime: adjustTime ?? '',
    procInstId: procInstId ?? '',
  })}`
