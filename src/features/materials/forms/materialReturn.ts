import { dayAndTime, pick, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { now, unpadded } from '@/platform/dates'
import { openFor } from '@/screens/stack'
import { texts } from '@/widgets/choices'
import { addMaterialReturn, type MaterialReturn, type ReturnRow } from '../api'
import { columnsOf, material, materialForm, numberedStep, rowForm } from '../form'

const form = '/pages/modules/engManage/control/pmTableGcwzthd/pmTableGcwzthd'
const key = 'pmTableGcwzthdAttachList'
const paid = ['已付款', '未付款']

const row = (entered: ReturnRow): Field<ReturnRow>[] => [
  ...material,
  text('unitPrice', '单价(元)：'),
  text('totalPrice', '金额(元)：'),
  dayAndTime('entryTime', '入库时间：'),
  text('entryNum', '入库单号：'),
  pick('isPayString', '是否已付款：', texts(...paid), {
    changed: chosen => (entered.isPay = paid.indexOf(String(chosen)) + 1),
  }),
  text('reasons', '退货原因：'),
  text('supplier', '供应商：'),
  text('remark', '备注：'),
]

export const materialReturn = materialForm<MaterialReturn, ReturnRow>({
  blank: () => ({ docDate: now(), [key]: [] }),
  header: () => () => [
    text('projectName', '工程名称：', { placeholder: '请输入工程(项目)名称' }),
    dayAndTime('docDate', '日期：'),
    text('docNumber', '单据编号：'),
  ],
  rows: key,
  entry: () => openFor('/pages/modules/engManage/control/pmTableGcwzthd/addWz'),
  columns: columnsOf(row),
  attaches: true,
  // The field names of the people don't match their departments, but are those of the back-end.
  steps: [
    numberedStep(1, '项目负责人部门', 'gcgl_gcwzthd_1', [['materialClerk', 'materialClerkUserId']]),
    numberedStep(2, '材料员部门', 'gcgl_gcwzthd_2', [
      ['warehouseManager', 'warehouseManagerUserId'],
    ]),
    numberedStep(3, '仓储员部门', 'gcgl_gcwzthd_3', [['supervisor', 'supervisorUserId']]),
  ],
  sends: ({ docDate }) => ({
    procStatus: '0',
    filesObj: '[]',
    docDate: unpadded(docDate),
  }),
  checks: [['projectName', '工程名称不能为空']],
  add: addMaterialReturn,
})
export const materialReturnRow = rowForm<ReturnRow>({
  form,
  blank: () => ({ entryTime: now() }),
  row,
  sends: entered => ({ ...entered, entryTime: unpadded(entered.entryTime) }),
})
