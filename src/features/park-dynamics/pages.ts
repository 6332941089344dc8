import { tablePage } from '@/engines/table/table'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zjManage',
    title: '租金管理统计',
    load: tablePage(() => import('./tables'), 'zjManage'),
  },
]
