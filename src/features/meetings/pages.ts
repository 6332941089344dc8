import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = approval(() => import('./kinds/topic'), {
  list: { path: '/pages/home/homeAgency/page/issue/issue', title: '议题审批' },
  detail: { path: '/pages/home/homeAgency/page/issue/issueDsp', title: '议题审批详情' },
})
