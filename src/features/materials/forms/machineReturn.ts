/*
 * Defines the form for returning machines and the form for one machine in its list. A machine has
 * its own four fields instead of the shared `material` ones. The two steps are written out in
 * full, each with the field names of its department and the list that holds its nodes.
 */
import { date, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { openForResult } from '@/screens/stack'
import { addMachineReturn, type MachineReturn, type MachineRow } from '../api'
import { columnsOf, materialForm, rowForm } from '../form'

const form = '/pages/modules/engManage/control/machineReturnCreate/machineReturnCreate'
const key = 'machineReturnDetailList'

const row = (): Field<MachineRow>[] => [
  text('constructionName', '工程名称：'),
  text('machineName', '工程机械名称：'),
  date('returnTime', '归还时间：'),
  text('remark', '备注：'),
]

export const machineReturn = materialForm<MachineReturn, MachineRow>({
  // `applyDeptId` and `applyDeptIdName` are the names that the first step gives for its
  // department, so rename them in both places.
  initialValues: () => ({ applyDeptId: null, applyDeptIdName: null, [key]: [] }),
  // There are no header fields; `row` holds the details of each machine.
  header: () => () => [],
  rows: key,
  openEntryPage: () => openForResult('/pages/modules/engManage/control/machineReturnCreate/addWz'),
  columns: columnsOf(row),
  steps: [
    {
      applyType: 'gcgl_machineReturn_1',
      department: {
        title: '部门负责人部门',
        placeholder: '请选择经办部门',
        id: 'applyDeptId',
        name: 'applyDeptIdName',
      },
      nodes: 'businessList',
    },
    {
      applyType: 'gcgl_machineReturn_2',
      department: {
        title: '仓储管理员部门',
        placeholder: '请选择其他部门',
        id: 'approvalDeptId',
        name: 'approvalDeptIdName',
      },
      nodes: 'approvalList',
    },
  ],
  toRequest: () => ({ procStatus: '0', filesObj: [] }),
  checks: [[key, '物资列表不能为空']],
  add: addMachineReturn,
})
export const machineReturnRow = rowForm<MachineRow>({ form, row })
