/*
 * Describes applications for the repair and maintenance of a car, for both fleets at once. The
 * list card sums up the car, the type and the dates, while the detail page adds the applicant, the
 * planned place and the single repairs with their costs.
 */
import { itemList, rows, section } from '@/engines/record/sections'
import { applicant, startDateFilter, forBothFleets, type VehicleRow } from '../vehicles'

interface Maintenance extends VehicleRow {
  carNumber: string
  repairTypeName: string
  lastRepairDate: string
  applyDate: string
  preRepairAddress: string
  /**
   * Each entry becomes an item of its own on the detail page, with its name and budget.
   */
  repairList: { repairItem: string; cost: number }[]
}

export const { carrent, carrentTZ } = forBothFleets<Maintenance>('carMaintain', 'carMaintain', {
  filter: startDateFilter('维修时间', '维修时间'),
  card: row => [
    ['车牌号', row.carNumber],
    ['维修类型', row.repairTypeName],
    ['上次维修', row.lastRepairDate],
    ['维修日期', row.applyDate],
  ],
  detail: row => [
    section(
      '车辆维修保养申请',
      rows(
        ...applicant(row),
        ['申请日期', row.applyDate],
        ['车牌号', row.carNumber],
        ['维修类型', row.repairTypeName],
        ['上次维修时间', row.lastRepairDate],
        ['车辆拟维修地点', row.preRepairAddress],
      ),
      itemList(
        '维修保养详情',
        row.repairList,
        item => [
          ['维修项目', item.repairItem],
          ['预算', item.cost],
        ],
        { heading: '明细项' },
      ),
    ),
  ],
})
