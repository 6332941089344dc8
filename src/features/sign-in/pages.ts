// The start-up page with the privacy consent, and the sign-in.

import type { Page } from '@/screens/pages'

const screens = () => import('./screens')

export const pages: Page[] = [
  {
    path: '/pages/startup',
    ownHeader: true,
    load: async () => ({ default: (await screens()).Startup }),
  },
  {
    path: '/pages/login/login',
    ownHeader: true,
    load: async () => ({ default: (await screens()).SignIn }),
  },
]
