import { withProps, type BarButton, type Page } from '@/screens/pages'

export const turnButton: BarButton = { text: '旋转', icon: 'turn' }
export const reloadButton: BarButton = { text: '刷新' }

type PagePath = Page['path']

/** Makes the pages of the tables in one module. `folder` is what all their paths begin with. */
export const tablePages =
  <Tables extends object>(tables: () => Promise<Tables>, folder: PagePath) =>
  (table: keyof Tables, path: string, title = '', more?: Partial<Page>): Page => ({
    path: `${folder}${path}`,
    title,
    buttons: [turnButton],
    ...more,
    load: withProps(
      () => import('./TablePage.vue'),
      async () => ({ table: (await tables())[table] }),
    ),
  })
