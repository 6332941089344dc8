import { withProps, type Page } from '@/screens/pages'

/** A tile with its icon and the address that it opens. Without an address, a tap says that it isn't available yet. */
export type MenuTile = readonly [text: string, icon: string, page?: string]

/** A page of tiles, as `menuPage` takes it. */
export interface Menu {
  /** The cards with their titles and tiles. An empty title is omitted. */
  groups: Record<string, readonly MenuTile[]>
  /** The number of tiles in a row. Default: 4. */
  columns?: number
  /** Adds a title bar button that leads back to the tabs of the app. For a page that is a tab of a module. */
  homeButton?: boolean
  /** Adds the floating button for suggestions. */
  floatButton?: boolean
}

/**
 * The `load` of a page of tiles:
 *
 * ```ts
 * load: menuPage({
 *   groups: { 学习园地: [['党章', 'book', '/pages/party/constitution'], ['党课', 'video']] },
 * })
 * ```
 */
export const menuPage = (menu: Menu): Page['load'] =>
  withProps(
    () => import('./MenuPage.vue'),
    async () => ({ menu }),
  )
