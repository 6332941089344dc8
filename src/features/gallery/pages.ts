import type { Page } from '@/screens/pages'

/** Every shared widget in its states on one page, for those who build the app. */
export const pages: Page[] = import.meta.env.DEV
  ? [{ path: '/pages/dev/gallery', title: '控件', load: () => import('./Gallery.vue') }]
  : []
