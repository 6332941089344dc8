// Self-service for tenants of the parks: 充电, 停车, 订餐, 报修 and 缴费.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import type { Page } from '@/screens/pages'

/**
 * The first three pages follow one another: a station in the list opens its sockets, and a socket
 * opens the page that starts charging. Each `load` is a function around a dynamic import, so a
 * page's code isn't fetched before it is needed. Vue components load as they are, whereas `repair`
 * and `rent` export a definition, which `formPage` or `listPage` turns into a page.
 */
export const pages: Page[] = [
  {
    path: '/pages/modules/smartPark/hardware/charge/index',
    title: '充电桩列表',
    load: () => import('./ChargingStations.vue'),
  },
  {
    path: '/pages/modules/smartPark/hardware/charge/ports/ports',
    title: '插座详情',
    load: () => import('./Sockets.vue'),
  },
  {
    path: '/pages/modules/smartPark/hardware/charge/port-info/port-info',
    title: '开启充电',
    load: () => import('./StartCharging.vue'),
  },
  {
    path: '/pages/modules/smartPark/hardware/parking/index',
    title: '停车缴费',
    load: () => import('./Parking.vue'),
  },
  {
    path: '/pages/modules/smartPark/hardware/car-list/car-list',
    title: '我的车辆',
    load: () => import('./Cars.vue'),
  },
  {
    path: '/pages/modules/smartPark/meal/meal-shop/meal-shop',
    title: '订餐',
    load: () => import('./MealShop.vue'),
  },
  {
    path: '/pages/modules/smartPark/meal/meal-pay/meal-pay',
    title: '订餐',
    load: () => import('./MealPayment.vue'),
  },
  {
    path: '/pages/modules/smartPark/repair/index',
    title: '物业报修',
    load: formPage(() => import('./repair')),
  },
  {
    path: '/pages/modules/smartPark/rental-property-payment/index',
    title: '缴费',
    load: listPage(() => import('./rent')),
  },
]
