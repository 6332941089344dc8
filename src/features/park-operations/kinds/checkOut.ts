/*
 * Defines the approval of inspections on moving out of rented rooms. The card is built from the
 * list's row alone, while the detail combines the row with the loaded form. Shared helpers supply
 * the lines on the tenant and the premises.
 */
import { rows } from '@/engines/approval/sections'
import { getCheckOut } from '../api'
import {
  anyPassage,
  attachedFiles,
  money,
  parkRecord,
  premises,
  stateOf,
  tenant,
  type HandOver,
  type ParkRow,
} from '../approvals'

/**
 * Adds the fields for moving out: the contract, the meter readings and what is still owed.
 */
export interface CheckOut extends HandOver {
  typeName: string
  contractNum: string
  area: string
  whetherToPay: string
  waterMeter: string
  electricityMeter: string
  waterBill: string
  electricityBill: string
  rentBill: string
  propertyBill: string
  reasonExit: string
}

export default parkRecord<CheckOut, ParkRow & { type: string }>('houseconfirm', {
  get: getCheckOut<CheckOut>,
  noun: '退房验收申请',
  card: row => [
    ['类型', row.type],
    ['创建时间', row.createTime],
    ['审批状态', stateOf(row)],
  ],
  // The department is read from the row, the other lines from the form. For an empty amount money
  // returns the empty text, so no ￥ appears without a figure.
  detail: ({ row, form }) => [
    rows(
      ['类型', form.typeName],
      ['申请人部门', row.deptName],
      ['退房时间', form.inspectionTime],
      ['合同编号', form.contractNum],
      ['面积', form.area],
      ...tenant(form),
      ['开始时间', form.leaseStartTime],
      ['结束时间', form.leaseEndTime],
      ['费用是否缴清', form.whetherToPay],
      ['验房时水表底数', form.waterMeter],
      ['验房时电表底数', form.electricityMeter],
      ['欠缴水费', money(form.waterBill)],
      ['欠缴电费', money(form.electricityBill)],
      ['欠缴租金', money(form.rentBill)],
      ['欠缴物业', money(form.propertyBill)],
      ...premises(form),
    ),
    anyPassage('退出原因', form.reasonExit),
    anyPassage('备注', form.rmarks),
    attachedFiles(form),
  ],
})
