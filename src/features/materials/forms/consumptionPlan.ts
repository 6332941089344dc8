/*
 * Defines the form for planning the use of materials and the form for one entry of the plan. The
 * main form dates the application with `applyDate`, while an entry has its own `entryTime`; each
 * form starts its date at the current time and converts it in its own `toRequest`. All five people
 * belong to a single step.
 */
import { dateTime, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { now, withoutLeadingZeros } from '@/platform/dates'
import { openForResult } from '@/screens/stack'
import { addConsumptionPlan, type ConsumptionPlan, type ConsumptionRow } from '../api'
import { columnsOf, material, materialForm, numberedStep, rowForm } from '../form'

const form = '/pages/modules/engManage/control/pmTableGcwzsyjhb/pmTableGcwzsyjhb'
const key = 'pmTableGcwzsyjhbAttachList'

/**
 * Takes no entry, unlike `row` in acceptance.ts, because no field here sets another one.
 */
const row = (): Field<ConsumptionRow>[] => [
  ...material,
  text('purpose', '主要用途：'),
  dateTime('entryTime', '拟进场时间：'),
  text('remark', '备注：'),
]

export const consumptionPlan = materialForm<ConsumptionPlan, ConsumptionRow>({
  // A function, so that each call reads the clock and makes a new array instead of sharing one.
  initialValues: () => ({ applyDate: now(), [key]: [] }),
  header: () => () => [
    text('projectName', '工程名称：', { placeholder: '请输入工程(项目)名称' }),
    dateTime('applyDate', '申请日期：'),
  ],
  rows: key,
  openEntryPage: () => openForResult('/pages/modules/engManage/control/pmTableGcwzsyjhb/addWz'),
  columns: columnsOf(row),
  attaches: true,
  steps: [
    numberedStep(1, '经办部门', 'gcgl_gcwzsyjh_1', [
      ['applyOperator', 'applyOperatorId'],
      ['applyHead', 'applyHeadId'],
      ['applyLeader', 'applyLeaderId'],
      ['companyManager', 'companyManagerId'],
      ['groupLeader', 'groupLeaderId'],
    ]),
  ],
  toRequest: ({ applyDate }) => ({
    procStatus: '0',
    filesObj: '[]',
    applyDate: withoutLeadingZeros(applyDate),
  }),
  checks: [['projectName', '工程名称不能为空']],
  add: addConsumptionPlan,
})
export const consumptionRow = rowForm<ConsumptionRow>({
  form,
  initialValues: () => ({ entryTime: now() }),
  row,
  toRequest: entered => ({ ...entered, entryTime: withoutLeadingZeros(entered.entryTime) }),
})
