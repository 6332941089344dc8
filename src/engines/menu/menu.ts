import { withProps, type Page } from '@/screens/pages'

/** A tile and the page that it opens. One without a page says that it isn't open yet. */
export type MenuTile = readonly [text: string, icon: string, page?: string]

export interface Menu {
  /** The tiles, by the titles of their cards. */
  groups: Record<string, readonly MenuTile[]>
  /** How many stand side by side, if not 4. */
  columns?: number
  /** For one that is a tab of a module: the way back to the app's own tabs. */
  homeButton?: boolean
  /** The round button that takes suggestions. */
  floatButton?: boolean
}

/** `load: menuPage({ groups })` makes a page of tiles. */
export const menuPage = (menu: Menu): Page['load'] =>
  withProps(
    () => import('./MenuPage.vue'),
    async () => ({ menu }),
  )
