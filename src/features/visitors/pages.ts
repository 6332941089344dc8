// 访客: invitations, and the approval of visits.

import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/home/homeAgency/page/visitor_setting/visitor_setting',
    title: '访客邀请',
    load: () => import('./Invitation.vue'),
  },
  {
    path: '/pages/home/homeAgency/page/visitor_history/visitor_history',
    title: '访客列表',
    load: () => import('./Visitors.vue'),
  },
  {
    path: '/pages/home/homeAgency/page/visitor_order/visitor_order',
    title: '访客预约',
    load: () => import('./Visit.vue'),
  },
]
