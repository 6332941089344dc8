import { queryOf } from '@/backend/request'
import {
  isCode,
  listOf,
  textOf,
  labelAt,
  type Unchecked,
  type UncheckedList,
} from '@/backend/response'
import { inputs } from '@/engines/approval/inputs'
import { defineApproval, requireComment, pendingAndDone } from '@/engines/approval/kind'
import { multiSelect, toggle } from '@/engines/form/fields'
import { select } from '@/engines/list/filter'
import { attachments, file, files, rows } from '@/engines/record/sections'
import { numberedFrom0 } from '@/widgets/choices'
import { previewForm } from '@/widgets/preview'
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
const isPending = ({ procStatus }: Unchecked<SupervisionRow>) => isCode(procStatus, 3)
const isNew = ({ procType }: Unchecked<SupervisionForm>) => isCode(procType, 1)
const canRequestCountersigning = (form: Unchecked<SupervisionForm>) =>
  Boolean(form.generalManagement) && !isNew(form)

export default defineApproval<SupervisionRow, SupervisionForm, OtherDepartments>({
  tabs: pendingAndDone(getWaiting, getDecided),
  pageSize: 10,
  noun: '督办申请',
  filter: [select('type', '所有', numberedFrom0('所有', ...types), { emptyValue: 'null' })],
  title: row => `${textOf(row.deptName)} ${textOf(row.nickName)}的申请`,
  card: row => [
    ['流程类型', labelAt(row.module, '', ...types)],
    ['创建时间', row.createTime],
    ['审批状态', labelAt(row.procStatus, '', '已审批-通过', '已审批-拒绝', '待审批', '已撤销')],
  ],
  approveBatch: selected =>
    decideForDepartments({
      procInstId: selected.map(row => row.procInstId),
      isPass: true,
      comment: '同意。',
      needDept: false,
    }),

  form: ({ row, load }) => load(getDetail<SupervisionForm>, row)?.data,
  detail: ({ row, form, load }) => [
    rows(
      ...itemLines(form),
      ['流程类别', labelAt(form.procType, '', ...types)],
      isCode(form.procType, 2) && ['延期时间', form.adjustTime],
      !isNew(form) && ['理由', form.reason],
    ),
    isPending(row) &&
      canRequestCountersigning(form) &&
      inputs<OtherDepartments>([
        toggle('needDept', '是否会签'),
        multiSelect('bussinessDept', '审批部门', departments(load(getDepartmentTree)?.data), {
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
  history({ row, load }) {
    const response = load(getSteps, { procInstId: row.procInstId })
    return response ? response.data : row.actTaskCommentDTOList
  },
  currentStep: () => 0,

  canDecide: ({ row }) => isPending(row),
  checks: decision => [requireComment(decision)],
  initialValues: () => ({ needDept: false, bussinessDept: [] }),
  decide: ({ agree, comment, entered }, { row: { procInstId } }) =>
    decide({ procInstId, isPass: agree, comment, ...(agree && entered) }),
  closeDelay: accepted => (accepted ? 1000 : undefined),
})

const departments = (list: UncheckedList<DbDeptNode> | null | undefined) =>
  listOf(list).map(({ id, label }) => ({ value: textOf(id), text: textOf(label) }))
const printed = (
  { procInstId }: Unchecked<SupervisionRow>,
  { procType, dbSerialNum, actualFinishTime, reason, adjustTime }: Unchecked<SupervisionForm>,
) =>
  `/db/api/dbRecord/review?${queryOf({
    procType: procType ?? '',
    dbSerialNum: dbSerialNum ?? '',
    actualFinishTime: actualFinishTime ?? '',
    reason: reason ?? '',
    adjustTime: adjustTime ?? '',
    procInstId: procInstId ?? '',
  })}`
