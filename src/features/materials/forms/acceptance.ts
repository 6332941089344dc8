/*
 * Defines the form for accepting delivered materials and the form for one entry of its list. `row`
 * describes the fields of an entry once, and both forms use it: the main form derives its columns
 * from it, and the entry form takes it as it is. The main form holds the entries under `key`,
 * which its initial values and `rows` must share.
 */
import { dateTime, select, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { now, withoutLeadingZeros } from '@/platform/dates'
import { openForResult } from '@/screens/stack'
import { textChoices } from '@/widgets/choices'
import { addAcceptance, type Acceptance, type AcceptanceRow } from '../api'
import { columnsOf, material, materialForm, numberedStep, rowForm } from '../form'

const form = '/pages/modules/engManage/control/pmTableGcwzysb/pmTableGcwzysb'
const key = 'pmTableGcwzysbAttachList'
/**
 * The order counts here and in `results`: the position plus 1 becomes the number in the entry.
 */
const verdicts = ['合格', '不合格']
const results = ['入库', '退货']

const row = (entered: AcceptanceRow): Field<AcceptanceRow>[] => [
  ...material,
  text('purpose', '主要用途：'),
  dateTime('entryTime', '进场时间：'),
  select('isPassedString', '是否合格：', textChoices(...verdicts), {
    // The select itself holds the text, so the number is set beside it: 合格 gives 0 + 1 = 1 and 不合格
    // gives 2. A value outside the list gives -1 + 1 = 0.
    onChange: selected => (entered.isPassed = verdicts.indexOf(String(selected)) + 1),
  }),
  select('isAvailableString', '入库(退货)：', textChoices(...results), {
    onChange: selected => (entered.isAvailable = results.indexOf(String(selected)) + 1),
  }),
  text('supplier', '供应商：'),
  text('remark', '备注：'),
]

export const acceptance = materialForm<Acceptance, AcceptanceRow>({
  initialValues: () => ({ entryTime: now(), [key]: [] }),
  header: () => () => [
    text('projectName', '工程名称：', { placeholder: '请输入工程(项目)名称' }),
    dateTime('entryTime', '日期：'),
  ],
  rows: key,
  openEntryPage: () => openForResult('/pages/modules/engManage/control/pmTableGcwzysb/addWz'),
  columns: columnsOf(row),
  attaches: true,
  steps: [
    numberedStep(1, '经办部门', 'gcgl_gcwzys_1', [
      ['applyOperator', 'applyOperatorId'],
      ['applyHead', 'applyHeadId'],
      ['applyLeader', 'applyLeaderId'],
    ]),
    numberedStep(2, '证明(接收)部门', 'gcgl_gcwzys_2', [
      ['proveOperator', 'proveOperatorId'],
      ['proveHead', 'proveHeadId'],
      ['proveLeader', 'proveLeaderId'],
    ]),
    numberedStep(3, '子公司部门', 'gcgl_gcwzys_3', [
      ['companyManager', 'companyManagerId'],
      ['groupLeader', 'groupLeaderId'],
    ]),
  ],
  toRequest: ({ entryTime }) => ({
    procStatus: '0',
    filesObj: '[]',
    entryTime: withoutLeadingZeros(entryTime),
  }),
  checks: [['projectName', '工程名称不能为空']],
  add: addAcceptance,
})
export const acceptanceRow = rowForm<AcceptanceRow>({
  form,
  initialValues: () => ({ entryTime: now() }),
  row,
  // The spread comes first, so that the converted time replaces the entered one.
  toRequest: entered => ({ ...entered, entryTime: withoutLeadingZeros(entered.entryTime) }),
})
