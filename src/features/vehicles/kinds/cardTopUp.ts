/*
 * Describes applications to top up the cards of rented cars. One description of filter, list card
 * and detail page serves both fleets, and the card shows only amount and date.
 */
import { rows, section } from '@/engines/record/sections'
import {
  cards,
  startDateFilter,
  forBothFleets,
  type VehicleCard,
  type VehicleRow,
} from '../vehicles'

interface CardTopUp extends VehicleRow {
  applyDeptName: string
  rechargeMoney: number
  rechargeDate: string
  remark: string
  cardDetais: VehicleCard[]
}

/**
 * The pages module picks the kind by fleet name, so both exports must keep these names.
 */
export const { carrent, carrentTZ } = forBothFleets<CardTopUp>(
  'carRentFeeRegistrationMain',
  'carRentFeeRegistrationMain',
  {
    filter: startDateFilter('请选择充值时间'),
    card: row => [
      ['充值金额', row.rechargeMoney, 'main'],
      ['充值时间', row.rechargeDate],
    ],
    detail: row => [
      section(
        '车辆充值申请',
        rows(
          ['申请部门', row.applyDeptName],
          ['申请人', row.applyUserName],
          ['充值金额', row.rechargeMoney, 'main'],
          ['充值时间', row.rechargeDate],
          ['备注', row.remark],
        ),
        cards('预存详情', row),
      ),
    ],
  },
)
