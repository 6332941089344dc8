import { formPage } from '@/engines/form/form'
import type { Page } from '@/screens/pages'

const at = '/pages/modules/engManage/control'

export const pages: Page[] = [
  {
    path: `${at}/pmTableGcwzcg/pmTableGcwzcg`,
    title: '物资采购申请',
    buttons: [{ text: '旋转' }],
    load: formPage(() => import('./purchase').then(({ purchase }) => purchase)),
    next: [`${at}/pmTableGcwzcg/addWz`],
  },
  {
    path: `${at}/pmTableGcwzcg/addWz`,
    title: '新增物资',
    load: formPage(() => import('./purchase').then(({ purchaseRow }) => purchaseRow)),
  },
]
