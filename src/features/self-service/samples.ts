/*
 * Describes one charging station with its sockets and prices, and one meal shop with its menu, in
 * the shapes that the API functions return.
 */
import type { ChargePrice, MealCategory, MealShop, ChargingStation } from './api'

// Sample data for the pages while no self-service back-end is configured.
export const chargingStation: ChargingStation = {
  name: '科技园 1 号与 2 号宿舍楼之间',
  estateName: '岚栖科技园',
  online: 1,
  portNumber: 10,
  simId: '89860000000000000001',
}
/**
 * Eleven entries for ten sockets, as the first isn't one. The last, 1, marks socket 10 as in use.
 */
export const ports = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1]
export const prices: ChargePrice[] = [
  { id: 7, time: 240, money: 2 },
  { id: 8, time: 480, money: 4 },
  { id: 9, time: 720, money: 6 },
  { id: 10, time: 960, money: 8 },
]
export const shop: MealShop = {
  name: '禾风美食',
  description: '禾风餐饮管理有限公司',
  info: '联系电话：0590-5550100',
  notice: '智慧园区餐饮提供商，每日新鲜食材供应',
}
/**
 * Builds new objects on each call, so that a changed `buyCount` doesn't carry over.
 */
export const menu = (): MealCategory[] => [
  {
    name: '标准套餐',
    foods: [
      {
        id: 1,
        name: '10元能量套餐',
        detail: '三菜、一荤两素',
        price: 10,
        oldPrice: 12,
        buyCount: 0,
      },
      {
        id: 2,
        name: '15元能量套餐',
        detail: '四菜一汤、两荤两素',
        price: 15,
        oldPrice: 18,
        buyCount: 0,
      },
    ],
  },
]
