import { boardPage } from '@/engines/chart/dashboards'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/home/statisticalReport/compts/deptDetail',
    title: '债务明细',
    load: boardPage(() => import('./debt'), 'debtOfProjects'),
  },
]
