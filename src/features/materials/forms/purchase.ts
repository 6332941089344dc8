/*
 * Defines the form for purchasing materials and the form for one entry of its list. The main form
 * has two steps, each with a department, a list of nodes and its people. The names of those people
 * return in the checks, which must therefore change together with the steps. Entries stand under
 * `key`, and `row` gives both the columns of the main form and the fields of the entry form.
 */
import { date, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { openForResult } from '@/screens/stack'
import { addPmTableGcwzcg, type PmTableGcwzcg, type PmTableGcwzcgAttach } from '../api'
import { columnsOf, material, materialForm, rowForm } from '../form'

const form = '/pages/modules/engManage/control/pmTableGcwzcg/pmTableGcwzcg'
const key = 'pmTableGcwzcgAttachList'

/**
 * The keys of the two prices also appear in the call of `columnsOf` below, which labels them 预估单价
 * and 预估总价 instead of the labels used here. Renaming a key here means renaming it there.
 */
const row = (): Field<PmTableGcwzcgAttach>[] => [
  ...material,
  text('controlUnitPrice', '控制单价：'),
  text('controlTotalPrice', '控制总价：'),
  text('purpose', '主要用途：'),
  date('entryTime', '拟进场时间：'),
  text('remark', '备注：'),
]

export const purchase = materialForm<PmTableGcwzcg, PmTableGcwzcgAttach>({
  // The department starts as null under the two names that the first step uses for it, and the
  // list starts as a new array on each call.
  initialValues: () => ({ applyDeptId: null, applyDeptIdName: null, [key]: [] }),
  header: () => () => [
    text('projectName', '工程名称：', { placeholder: '请输入工程(项目)名称' }),
    date('filingDate', '申报日期：'),
    text('notifierOpinion', '申报人意见：'),
    text('projectLeaderOpinion', '项目负责人意见：'),
  ],
  rows: key,
  openEntryPage: () => openForResult('/pages/modules/engManage/control/pmTableGcwzcg/addWz'),
  columns: columnsOf(row, { controlUnitPrice: '预估单价', controlTotalPrice: '预估总价' }),
  attaches: true,
  steps: [
    {
      applyType: 'gcgl_gcwzcg_1',
      department: {
        title: '经办部门',
        placeholder: '请选择经办部门',
        id: 'applyDeptId',
        name: 'applyDeptIdName',
      },
      nodes: 'businessList',
      people: [
        ['projectDeptJbr', 'projectDeptJbrUserId'],
        ['projectDeptFzr', 'projectDeptFzrUserId'],
        ['projectDeptFgld', 'projectDeptFgldUserId'],
      ],
    },
    {
      applyType: 'gcgl_gcwzcg_2',
      department: {
        title: '其他部门',
        placeholder: '请选择其他部门',
        id: 'approvalDeptId',
        name: 'approvalDeptIdName',
      },
      nodes: 'approvalList',
      people: [
        ['otherDeptJbr', 'otherDeptJbrUserId'],
        ['otherDeptFzr', 'otherDeptFzrUserId'],
        ['otherDeptFgld', 'otherDeptFgldUserId'],
        ['manager', 'managerUserId'],
      ],
    },
  ],
  toRequest: () => ({ procStatus: '0', filesObj: [] }),
  checks: [
    ['projectName', '工程名称不能为空'],
    ['filingDate', '申报日期不能为空'],
    [key, '物资列表不能为空'],
    ['projectDeptJbr', '工程部经办人不能为空'],
    ['projectDeptFzr', '工程部部门负责人不能为空'],
    ['projectDeptFgld', '工程部分管领导不能为空'],
    ['otherDeptJbr', '其他部门经办人不能为空'],
    ['otherDeptFzr', '其他部门部门负责人不能为空'],
    ['otherDeptFgld', '其他部门分管领导不能为空'],
    ['manager', '总经理不能为空'],
  ],
  add: addPmTableGcwzcg,
})

export const purchaseRow = rowForm<PmTableGcwzcgAttach>({
  form,
  row,
  // Only the separators change: 2024-05-01 becomes 2024/05/01 and keeps its zeros. The form sets
  // no initial date, so `entryTime` may be missing; it then stays undefined instead of throwing an
  // error.
  toRequest: entered => ({ ...entered, entryTime: entered.entryTime?.replaceAll('-', '/') }),
})
