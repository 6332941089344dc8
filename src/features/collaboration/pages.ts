// The tab 协同, whose tiles open what office work needs.

import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/index',
    title: '协同办公',
    pullDown: true,
    load: () => import('./Collaborate.vue'),
    next: ['/pages/modules/officeAuto/homeCollaborate/page/attendance/leave'], // with all that any form needs
  },
]
