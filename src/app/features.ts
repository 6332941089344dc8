import type { Page } from '@/screens/pages'

/** A feature adds its pages by having a `pages.ts` that exports them. */
const parts = import.meta.glob<Page[]>(
  ['../features/*/pages.ts', '!../features/sign-in/pages.ts'],
  {
    eager: true,
    import: 'pages',
  },
)
export const pages = Object.values(parts).flat()
