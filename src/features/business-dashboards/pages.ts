// The boards 产业, 资产, 债务, 合同, 招标, 综合 and 监控 of the tab 数据, and the pages that they open.

import { boardPage, preloadChart } from '@/engines/chart/dashboards'
import { listPage } from '@/engines/list/list'
import { tablePage } from '@/engines/table/table'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/home/statisticalReport/compts/deptDetail',
    title: '债务明细',
    load: boardPage(() => import('./debt'), 'debtOfProjects'),
  },
  {
    path: '/pages/home/statisticalReport/compts/industry/industryDetail',
    load: boardPage(() => import('./industry'), 'partners'),
  },
  {
    path: '/pages/home/statisticalReport/compts/industry/purchaseContract',
    load: boardPage(() => import('./industry'), 'contractsWithPartner'),
  },
  {
    path: '/pages/home/statisticalReport/compts/contractDetail',
    load: boardPage(() => import('./contracts'), 'contractsOfCompany'),
  },
  {
    path: '/pages/home/statisticalReport/compts/comprehensiveDetail',
    load: boardPage(() => import('./ranks'), 'people'),
  },
  {
    path: '/pages/home/statisticalReport/compts/smart-park/smartParkDetail',
    load: preloadChart(() => import('./ParksOfCompany.vue')),
  },
  {
    path: '/pages/home/statisticalReport/compts/smart-park/smartParkTableInfo',
    title: '房间明细',
    load: () => import('./Rooms.vue'),
  },
  {
    path: '/pages/home/statisticalReport/compts/recruitmentDetail',
    load: boardPage(() => import('./bids'), 'bidsOfCompany'),
  },
  {
    path: '/pages/home/statisticalReport/compts/bidResultDetail',
    load: tablePage(() => import('./openings'), 'openings'),
  },
  {
    path: '/pages/home/statisticalReport/compts/bidComprehensiveTotalScore',
    load: tablePage(() => import('./openings'), 'scores'),
  },
  {
    path: '/pages/home/statisticalReport/compts/industry/carrent-list',
    title: '租车详情',
    load: () => import('./CarRentals.vue'),
  },
  {
    path: '/pages/home/statisticalReport/compts/industry/park-lot-carrecord-list',
    title: '停车场',
    load: listPage(() => import('./parkedCars')),
  },
  {
    path: '/pages/home/statisticalReport/compts/office/workRecordDetail',
    title: '工作记录',
    load: () => import('./WorkRecords.vue'),
  },
]
