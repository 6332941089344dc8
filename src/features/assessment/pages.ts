import { tablePage } from '@/engines/table/table'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/meet/meet',
    title: '会议工作',
    load: tablePage(() => import('./statistics'), 'meet'),
  },
]
