/*
 * Defines the form for returning materials and the form for one entry of its list. `row` serves
 * both, as the source of the columns and as the fields of the entry form. The document is dated by
 * `docDate` and each entry by `entryTime`, and each form converts its own date before sending.
 */
import { dateTime, select, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { now, withoutLeadingZeros } from '@/platform/dates'
import { openForResult } from '@/screens/stack'
import { textChoices } from '@/widgets/choices'
import { addMaterialReturn, type MaterialReturn, type ReturnRow } from '../api'
import { columnsOf, material, materialForm, numberedStep, rowForm } from '../form'

const form = '/pages/modules/engManage/control/pmTableGcwzthd/pmTableGcwzthd'
const key = 'pmTableGcwzthdAttachList'
/**
 * Keep this order: the position plus 1 becomes `isPay`, so swapping the texts would swap the
 * meaning of the numbers.
 */
const paid = ['已付款', '未付款']

const row = (entered: ReturnRow): Field<ReturnRow>[] => [
  ...material,
  text('unitPrice', '单价(元)：'),
  text('totalPrice', '金额(元)：'),
  dateTime('entryTime', '入库时间：'),
  text('entryNum', '入库单号：'),
  select('isPayString', '是否已付款：', textChoices(...paid), {
    // Sets the number next to the text that the select holds: 已付款 gives 0 + 1 = 1, 未付款 gives 2,
    // and a text outside the list gives 0.
    onChange: selected => (entered.isPay = paid.indexOf(String(selected)) + 1),
  }),
  text('reasons', '退货原因：'),
  text('supplier', '供应商：'),
  text('remark', '备注：'),
]

export const materialReturn = materialForm<MaterialReturn, ReturnRow>({
  initialValues: () => ({ docDate: now(), [key]: [] }),
  header: () => () => [
    text('projectName', '工程名称：', { placeholder: '请输入工程(项目)名称' }),
    dateTime('docDate', '日期：'),
    text('docNumber', '单据编号：'),
  ],
  rows: key,
  openEntryPage: () => openForResult('/pages/modules/engManage/control/pmTableGcwzthd/addWz'),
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
  toRequest: ({ docDate }) => ({
    procStatus: '0',
    filesObj: '[]',
    docDate: withoutLeadingZeros(docDate),
  }),
  checks: [['projectName', '工程名称不能为空']],
  add: addMaterialReturn,
})
export const materialReturnRow = rowForm<ReturnRow>({
  form,
  initialValues: () => ({ entryTime: now() }),
  row,
  // `entryTime` stands after the spread, or else the unconverted value would win. The other fields
  // go along as entered, `isPayString` as well as `isPay`.
  toRequest: entered => ({ ...entered, entryTime: withoutLeadingZeros(entered.entryTime) }),
})
