// The page with the choices of the widget `PoupSelect`.

import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  { path: '/components/poupSelect/select', title: '', load: () => import('./Select.vue') },
]
