import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  { path: '/pages/startup', ownHeader: true, load: () => import('./Startup.vue') },
  { path: '/pages/login/login', ownHeader: true, load: () => import('./SignIn.vue') },
]
