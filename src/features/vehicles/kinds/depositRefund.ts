/*
 * Describes applications for the refund of a car deposit, once for both fleets. The list card and
 * the detail page read the same row; the detail adds the applicant and the cards.
 */
import { rows, section } from '@/engines/record/sections'
import {
  applicant,
  cards,
  startDateFilter,
  forBothFleets,
  type VehicleCard,
  type VehicleRow,
} from '../vehicles'

interface DepositRefund extends VehicleRow {
  applyDate: string
  amount: number
  reason: string
  cardDetais: VehicleCard[]
}

/**
 * The two names differ here, and only `deposit` is a `VehicleForm`.
 */
export const { carrent, carrentTZ } = forBothFleets<DepositRefund>('deposit', 'carDeposit', {
  filter: startDateFilter('请选择申请时间'),
  card: row => [
    ['申请日期', row.applyDate],
    ['退还金额', row.amount, 'main'],
    ['退还事由', row.reason],
  ],
  detail: row => [
    section(
      '车辆押金退还申请',
      rows(
        ...applicant(row),
        ['退还金额', row.amount, 'main'],
        ['申请日期', row.applyDate],
        ['退还事由', row.reason],
      ),
      cards('退还详情', row),
    ),
  ],
})
