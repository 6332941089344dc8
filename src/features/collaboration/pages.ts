// The tab 协同, with tiles for office work.

import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/index',
    title: '协同办公',
    pullDown: true,
    load: () => import('./Collaborate.vue'),
    next: ['/pages/modules/officeAuto/homeCollaborate/page/attendance/leave'], // preloads the code that all forms need
  },
]
