import type { Page } from '@/screens/pages'

/** Each feature exports its pages from its `pages.ts`. */
const parts = import.meta.glob<Page[]>(
  ['../features/*/pages.ts', '!../features/sign-in/pages.ts'],
  {
    eager: true,
    import: 'pages',
  },
)
export const pages = Object.values(parts).flat()
