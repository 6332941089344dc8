import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const home = '/pages/home/homeAgency/page'

export const pages: Page[] = approval(() => import('./kinds/memberVisit'), {
  list: { path: `${home}/memberVisit/list`, title: '工会会员探望审批' },
  detail: { path: `${home}/memberVisit/detail` },
})
