import { boardPage } from '@/engines/chart/dashboards'
import type { Page } from '@/screens/pages'

const projects = () => import('./projects')
const compts = '/pages/home/statisticalReport/compts'
export const pages: Page[] = [
  {
    path: '/pages/home/statisticalReport/index',
    title: '数据中心',
    pullDown: true,
    load: () => import('./DataCentre.vue'),
  },
  { path: '/pages/home/statisticalReport/dataEaseWebView', title: '大屏报表', load: () => import('./LargeScreen.vue') },
  { path: `${compts}/project/projectDetail`, load: boardPage(async () => (await projects()).projectsBehind) },
  {
    path: `${compts}/companyRankingDetail`,
    load: boardPage(async () => (await import('./engineering')).companiesCompared),
  },
  { path: `${compts}/projectRankingDetail`, load: boardPage(async () => (await projects()).projectsOfCompany(true)) },
  { path: `${compts}/representativeDetail`, load: boardPage(async () => (await projects()).projectsOfCompany(false)) },
]
