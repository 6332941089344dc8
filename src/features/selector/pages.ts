// The list in which the widget `PoupSelect` lets the user choose.

import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  { path: '/components/poupSelect/select', title: '', load: () => import('./Select.vue') },
]
