import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  { path: '/pages/tools/notes', title: '便签', pullDown: true, load: () => import('./Notes.vue') },
]
