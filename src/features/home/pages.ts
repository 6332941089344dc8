// The tab 首页: the tiles of the modules, the news, and the rankings of 考勤.

import { withProps, type Page } from '@/screens/pages'
import settings from '@/settings'
import { getNews } from './api'

export const pages: Page[] = [
  {
    path: '/pages/home/homeIndex/home',
    title: '岚栖云',
    load: () => import('./Home.vue'),
    prefetch: getNews.prefetch,
    // Preload the other tabs, and with them most of the code that further pages need.
    next: [
      '/pages/home/homeAgency/index',
      '/pages/home/homeMine/index',
      '/pages/modules/officeAuto/homeCollaborate/index',
      '/pages/home/statisticalReport/index',
    ],
  },
  {
    path: '/pages/home/homeIndex/page/nesDsp',
    title: '新闻详情',
    load: () => import('./NewsDetail.vue'),
  },
  {
    path: '/pages/home/homeIndex/page/purchase',
    title: '招采平台',
    load: withProps(
      () => import('@/widgets/WebView.vue'),
      async () => ({ src: settings.procurement }),
    ),
  },
  {
    path: '/pages/home/homeIndex/deptUserList',
    title: '部门人员',
    load: () => import('./DeptUsers.vue'),
  },
]
