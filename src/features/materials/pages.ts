import { formPage } from '@/engines/form/form'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/control/pmTableGcwzcg/pmTableGcwzcg',
    title: '物资采购申请',
    load: formPage(() => import('./purchase'), 'purchase'),
    next: ['/pages/modules/engManage/control/pmTableGcwzcg/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzcg/addWz',
    title: '新增物资',
    load: formPage(() => import('./purchase'), 'purchaseRow'),
  },
]
