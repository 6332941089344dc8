import type { Page } from '@/screens/pages'

/** Shows the shared widgets and the engines with sample data and code. Only in the development server. */
export const pages: Page[] = import.meta.env.DEV
  ? [{ path: '/pages/dev/gallery', title: '控件', load: () => import('./Gallery.vue') }]
  : []
