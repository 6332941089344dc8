/*
 * Defines the form for taking materials into storage and the form for one entry of its list. The
 * entries stand under `key`, which ties together the initial values, `rows` and the check for a
 * missing list. The three steps each name one person, and the checks refer to those people by the
 * first name of each pair, so a renamed person must change in both places.
 */
import { dateTime, text } from '@/engines/form/fields'
import type { Field } from '@/engines/form/form'
import { now, withoutLeadingZeros } from '@/platform/dates'
import { openForResult } from '@/screens/stack'
import { addInbound, type Inbound, type InboundRow } from '../api'
import { columnsOf, material, materialForm, numberedStep, rowForm } from '../form'

const form = '/pages/modules/engManage/control/pmTableGcwzrkd/pmTableGcwzrkd'
const key = 'pmTableGcwzrkdAttachList'

/**
 * The total is a text field of its own: entering a unit price doesn't calculate it here.
 */
const row = (): Field<InboundRow>[] => [
  ...material,
  text('unitPrice', '单价(元)：'),
  text('totalPrice', '总价(元)：'),
  text('storageLocation', '存放地点：'),
  text('remark', '备注：'),
]

export const inbound = materialForm<Inbound, InboundRow>({
  initialValues: () => ({ docDate: now(), [key]: [] }),
  header: () => () => [
    text('projectName', '工程名称：', { placeholder: '请输入工程(项目)名称' }),
    dateTime('docDate', '日期：'),
    text('docNum', '单据编号：'),
  ],
  rows: key,
  openEntryPage: () => openForResult('/pages/modules/engManage/control/pmTableGcwzrkd/addWz'),
  columns: columnsOf(row),
  steps: [
    numberedStep(1, '经办部门', 'gcgl_gcwzrkd_1', [['manager', 'managerUserId']]),
    // The first two departments use the same approval chain.
    numberedStep(2, '仓储管理员部门', 'gcgl_gcwzrkd_1', [
      ['warehouseManager', 'warehouseManagerUserId'],
    ]),
    numberedStep(3, '项目负责人部门', 'gcgl_gcwzrkd_3', [
      ['projectManager', 'projectManagerUserId'],
    ]),
  ],
  toRequest: ({ docDate }) => ({ procStatus: '0', docDate: withoutLeadingZeros(docDate) }),
  checks: [
    ['projectName', '工程名称不能为空'],
    [key, '物资列表不能为空'],
    ['manager', '经办人不能为空'],
    ['warehouseManager', '仓储管理员经办人不能为空'],
    ['projectManager', '项目负责人不能为空'],
  ],
  add: addInbound,
})
/**
 * Needs no `toRequest` for dates, since `row` adds none.
 */
export const inboundRow = rowForm<InboundRow>({ form, row })
