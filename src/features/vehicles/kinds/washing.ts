/*
 * Describes applications for washing a car, for both fleets. The list card shows the actual
 * amount, and the detail page sets it beside the budget.
 */
import { textOf } from '@/backend/response'
import { rows, section } from '@/engines/record/sections'
import { applicant, startDateFilter, forBothFleets, type VehicleRow } from '../vehicles'

interface Washing extends VehicleRow {
  carNumber: string
  typeName: string
  lastDate: string
  applyDate: string
  budgetAmount: number
  realityAmount: number
  address: string
  createTime: string
}

export const { carrent, carrentTZ } = forBothFleets<Washing>('carRinse', 'carRinse', {
  filter: startDateFilter('请选择申请时间'),
  // Plate and type share one row. Each goes through `textOf` first, since a template string would
  // print a missing field as "undefined" or "null".
  card: row => [
    ['清洗类型', `${textOf(row.carNumber)} ${textOf(row.typeName)}`],
    ['申请金额', row.realityAmount],
    ['申请时间', row.createTime],
  ],
  detail: row => [
    section(
      '车辆清洗申请',
      rows(
        ...applicant(row),
        ['车牌号', row.carNumber],
        ['清洗类型', row.typeName],
        ['上次清洗时间', row.lastDate],
        ['本次清洗时间', row.applyDate],
        ['预算价格', row.budgetAmount],
        ['实际价格', row.realityAmount],
        ['地址', row.address],
      ),
    ),
  ],
})
