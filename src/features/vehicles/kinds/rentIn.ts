/*
 * Describes applications to rent a car from a customer, with one description for both fleets. The
 * card shows the budget only; the detail page also gives the unit price, the customer and the
 * applicant.
 */
import { rows, section } from '@/engines/record/sections'
import { applicant, startDateFilter, forBothFleets, type VehicleRow } from '../vehicles'

interface RentIn extends VehicleRow {
  customerName: string
  carNumber: string
  startDate: string
  endDate: string
  price: number
  budgetAmount: number
}

/**
 * Both exports are named after a `Fleet`, by which the pages module selects them.
 */
export const { carrent, carrentTZ } = forBothFleets<RentIn>('carRentIn', 'carRentIn', {
  filter: startDateFilter('请选择车辆租入时间'),
  card: row => [
    ['车牌号', row.carNumber],
    ['租入开始时间', row.startDate],
    ['租入结束时间', row.endDate],
    ['预算价格', row.budgetAmount],
  ],
  detail: row => [
    section(
      '车辆租入申请',
      rows(
        ...applicant(row),
        ['客户', row.customerName],
        ['车牌号', row.carNumber],
        ['租入开始时间', row.startDate],
        ['租入结束时间', row.endDate],
        ['租车单价', row.price],
        ['预算价格', row.budgetAmount],
      ),
    ),
  ],
})
