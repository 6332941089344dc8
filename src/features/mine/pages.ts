// The tab 我的: the account, updates, and 扫一扫.

import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/home/homeMine/index',
    title: '我的',
    pullDown: true,
    load: () => import('./Mine.vue'),
  },
  { path: '/pages/home/homeMine/scan', title: '扫一扫', load: () => import('./Scan.vue') },
]
