/*
 * Describes applications to replace a rented car by another. Both fleets share the filter, card
 * and detail page, but the kind of one fleet is extended before it is exported.
 */
import type { ApprovalKind } from '@/engines/approval/kind'
import { dateRange } from '@/engines/list/filter'
import { rows, section } from '@/engines/record/sections'
import { applicant, forBothFleets, type VehicleRow } from '../vehicles'

interface RentedCarSwap extends VehicleRow {
  contractNum: string
  oldCarNumber: string
  newCarNumber: string
  startDate: string
  endDate: string
  reason: string
}

/**
 * The names differ only in their first letter: the first is the `VehicleForm` with a capital C, so
 * they can't be swapped.
 */
const swap = forBothFleets<RentedCarSwap>('CarRentInSwap', 'carRentInSwap', {
  filter: dateRange(),
  card: row => [
    ['旧车车牌', row.oldCarNumber],
    ['新车车牌', row.newCarNumber],
    ['变更事由', row.reason],
  ],
  detail: row => [
    section(
      '出租车辆更换申请',
      rows(
        ...applicant(row),
        ['合同号', row.contractNum],
        ['更换前车牌号', row.oldCarNumber],
        ['更换后车牌号', row.newCarNumber],
        ['变更后开始时间', row.startDate],
        ['变更后结束时间', row.endDate],
      ),
    ),
  ],
})
export const { carrent } = swap
/** Doesn't reload its list when the user returns from an application. */
export const carrentTZ: ApprovalKind = { ...swap.carrentTZ, loadOnce: true }
