/*
 * Defines the approval of inspections on moving into rented rooms. The list's row fills the card
 * and the department in the detail; the loaded form supplies the tenant, the terms of the lease
 * and the state of the premises.
 */
import { rows } from '@/engines/approval/sections'
import { getMoveIn } from '../api'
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
 * Adds the terms agreed for moving in. Amounts are texts and get their ￥ when shown.
 */
export interface MoveIn extends HandOver {
  type: string
  payWayName: string
  monthRentAmount: string
  monthPropertyManageAmount: string
  depositAmount: string
  freeRentPeriod: string
}

export default parkRecord<MoveIn, ParkRow & { type: string }>('shopconfirm', {
  get: getMoveIn<MoveIn>,
  noun: '入住验房申请',
  card: row => [
    ['类型', row.type],
    ['创建时间', row.createTime],
    ['审批状态', stateOf(row)],
  ],
  // The spread helpers return several lines each, so their place here sets the order on the
  // screen.
  detail: ({ row, form }) => [
    rows(
      ['类型', form.type],
      ['收费方式', form.payWayName],
      ['申请部门', row.deptName],
      ...tenant(form),
      ['月租金', money(form.monthRentAmount)],
      ['月物业', money(form.monthPropertyManageAmount)],
      ['履约保证金', money(form.depositAmount)],
      ['免租期', form.freeRentPeriod],
      ['开始时间', form.leaseStartTime],
      ['结束时间', form.leaseEndTime],
      ['验房时间', form.inspectionTime],
      ...premises(form),
    ),
    anyPassage('备注', form.rmarks),
    attachedFiles(form),
  ],
})
