// The tab 数据, with the boards about engineering projects. The other boards are those of `business-dashboards`.

import { boardPage, preloadChart } from '@/engines/chart/dashboards'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/home/statisticalReport/index',
    title: '数据中心',
    pullDown: true,
    load: preloadChart(() => import('./DataCentre.vue')),
    next: ['/pages/home/statisticalReport/compts/project/projectDetail'],
  },
  {
    path: '/pages/home/statisticalReport/dataEaseWebView',
    title: '大屏报表',
    load: () => import('./LargeScreen.vue'),
  },
  {
    path: '/pages/home/statisticalReport/compts/project/projectDetail',
    load: boardPage(() => import('./projects'), 'projectsBehind'),
  },
  {
    path: '/pages/home/statisticalReport/compts/companyRankingDetail',
    load: boardPage(() => import('./engineering'), 'companiesCompared'),
  },
  {
    path: '/pages/home/statisticalReport/compts/projectRankingDetail',
    load: boardPage(() => import('./projects'), 'projectsRanked'),
  },
  {
    path: '/pages/home/statisticalReport/compts/representativeDetail',
    load: boardPage(() => import('./projects'), 'representatives'),
  },
]
