import { listPage } from '@/engines/list/list'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/control/fill-project-information/select-project/select-project',
    title: '选择项目',
    load: listPage(() => import('./projects')),
  },
]
