import type { ApiResponse } from '@/backend/request'
import type { ApiRecord, Falsy, Unchecked } from '@/backend/response'
import { definePageType } from '@/screens/pages'
import type { FilterControl } from './filter'

/** Shows the value in red. */
type Look = 'alert'
/** A label with its value. Falsy entries are skipped: `row.money && ['金额', row.money]`. */
export type CardLine = readonly [label: string, value: unknown, look?: Look] | Falsy

/** The content of a card, from top to bottom. It accepts any value of a response. */
export interface Card {
  /** The name and the picture of a person. Without a picture the avatar shows the first letter of the name. */
  avatar?: readonly [name: unknown, picture?: unknown]
  /** Addresses of cover images, as for news. One is shown beside the text, several in rows of three below the title. */
  covers?: readonly string[]
  title?: unknown
  /** A short text at the end of the title's line, such as a date. */
  aside?: unknown
  /** Shows the title in red. */
  alert?: boolean
  /** A longer text, of which one line is shown. */
  summary?: unknown
  /** The background colour of the card. */
  tint?: 'red' | 'green'
  /** Labels with their values. If a label ends with "状态", its value is coloured by its text. */
  lines?: readonly CardLine[]
  /** Addresses of pictures, shown as thumbnails below the lines. A tap enlarges them. */
  pictures?: string[]
  /** Small texts at the bottom, each with an optional icon: `[row.newsDate, 'clock']`. */
  meta?: readonly (readonly [text: unknown, icon?: string] | Falsy)[]
  /** Actions at the bottom of the card, or beside the title if there is nothing else. */
  buttons?: { text: string; icon?: string; tap: () => unknown }[]
}

/**
 * A list with a filter that loads further pages while the user scrolls, as `defineList` takes it. Only `load` is
 * required.
 *
 * ```ts
 * export default defineList<Suggestion>({
 *   load: query => get('/suggestion/list', query),
 *   filter: [text('content', '请输入问题描述')],
 *   tabs: [
 *     { text: '待回复', query: { complete: 0 } },
 *     { text: '已回复', query: { complete: 1 } },
 *   ],
 *   heading: count => `共${count}条`,
 *   card: row => ({ title: row.content, lines: [['填报人', row.userName]] }),
 *   open: record => open('/pages/tools/suggestion', { record }),
 * })
 * ```
 */
export interface ListDefinition<Row extends object = object> {
  /**
   * Requests the rows. `query` contains the values of the filter, even if the user hasn't confirmed them, the `query`
   * of the tab, the order, and `pageNum` and `pageSize` if the list has pages. Further pages are
   * requested with the filter of the first one. `tab` counts from 1. `screenQuery` is the query of the page's address.
   */
  load: (
    query: ApiRecord,
    tab: number,
    screenQuery: Record<string, string>,
  ) => Promise<Partial<ApiResponse>>
  /** The number of rows per page. 0 loads all rows at once. Default: 10. */
  pageSize?: number
  /** The controls of the filter panel. The functions of `filter.ts` and `fields.ts` create them. */
  filter?: FilterControl[]
  /** A search field above the list: `text('name', '请输入项目名称')`. */
  search?: FilterControl
  /** Reloads the list while the user is typing in `search`. By default it reloads when the user confirms the text. */
  searchAsYouType?: boolean
  /** Searches the loaded rows instead of sending a request. Returns whether a row matches the text of `search`. */
  matchesSearch?(row: Unchecked<Row>, text: string): unknown
  /** The text of the button that opens the filter. Default: "条件搜索". */
  filterText?: string
  /** The text of the button that applies the filter. Default: "确定". */
  applyText?: string
  /**
   * The tabs above the list. There are two kinds:
   *
   * - Tabs with `has` divide the loaded rows. `has` returns whether a row belongs to the tab.
   * - Other tabs load their own rows. `query` is sent with the request.
   *
   * Pass a reactive array to add tabs later. A swipe opens the next tab.
   */
  tabs?: { text: string; has?(row: Unchecked<Row>): boolean; query?: ApiRecord }[]
  /** Requests the number of rows of each tab, to be shown in its text. Called on each reload. */
  counts?: (screenQuery: Record<string, string>) => Promise<number[] | undefined>
  /** Returns the index of the tab that is open at first. By default it is the first one. */
  firstTab?: (screenQuery: Record<string, string>) => number
  /**
   * When a tap on a tab doesn't reload its rows: if the tab is already open ("open"), if it has been loaded before
   * ("loaded"), or if it has rows ("filled"). By default it always reloads them.
   */
  skipTabReload?: 'open' | 'loaded' | 'filled'
  /** Makes "重置" reload the list. "closed" also closes the filter. By default it reloads only when the filter is applied. */
  reloadOnReset?: boolean | 'closed'
  /** Resets the filter on a tap on a tab. */
  resetFilterOnTab?: boolean
  /** The sort options. They are sent as `orderName` and `orderType`, which is "desc" at first. */
  sortOptions?: SortOption[]
  /**
   * Filters the loaded rows while the user changes the filter. Returns whether a row matches `filterValues`.
   */
  matchesFilter?(row: Unchecked<Row>, filterValues: ApiRecord): boolean
  /** The text above the list. `count` is "…" until it is known, `tab` the text of the open tab. */
  heading?: (count: number | '…', tab: string) => string
  /** A small text below the heading. It can depend on the tab, which counts from 1, and on the values of the filter. */
  note?: string | ((tab: number, filterValues: ApiRecord) => string | false)
  /** The text shown if there are no rows. Default: "暂无数据". */
  empty?: string
  /** Loads the list only when the page is opened. By default it reloads each time the page is shown. */
  loadOnce?: boolean
  /** Returns the heading of a row. Rows with the same heading are shown as a group. */
  group?(row: Unchecked<Row>): unknown
  /** Makes the groups collapsible. They are closed at first. With "one" only one group is open at a time. */
  collapsible?: 'each' | 'one'
  /** Returns the card of a row. A row without a card only shows its heading. */
  card?(row: Unchecked<Row>, reload: () => unknown): Card | undefined
  /** Called when the user taps a card. Taps are ignored until the returned promise has settled. `tab` counts from 1. */
  open?(row: Unchecked<Row>, tab: number): unknown
  /**
   * Makes the list a picker: the selected row is returned to the screen that has opened the list with `openForResult`.
   * With "several" the user selects any number of rows, and the result is an array.
   */
  picker?: boolean | 'several'
  /** Returns a unique key of a row, by which a picker recognises selected rows after another search. */
  keyOf?(row: Unchecked<Row>): unknown
  /** The text of the button that returns the selected rows. Default: "确定". */
  submitText?: string
  /** Called on a long press on a card. */
  onLongPress?(row: Unchecked<Row>, reload: () => unknown): unknown
  /** Runs once when the page is opened, like the `setup` of a component. For title bar buttons and event listeners. */
  setup?(list: ListControl<Row>): unknown
}
/** A sort option. */
export interface SortOption {
  text: string
  /** The value of `orderName` in the request. */
  name: string
  /** Selects this option at first. By default it is the first one. */
  isDefault?: boolean
}
/** The functions with which `setup` controls the list. */
export interface ListControl<Row> {
  /** Loads the list from its first page. */
  reload: () => unknown
  /** Reloads all pages that are shown and keeps the scroll position. */
  refresh: () => unknown
  /** Removes rows that have been deleted on the server, without a reload. */
  removeRows(isGone: (row: Row) => boolean): void
  /** Clears all tabs and reloads the list. For a choice above the list that changes all of its rows. */
  clearAndReload(): void
  /** Opens a tab, like a tap on it. `tab` counts from 0. */
  openTab(tab: number): void
}
/** The props of the slots of `ListPage.vue`. */
export interface ListSlotProps<Row> {
  /** The rows of the open tab. */
  rows: Row[]
  /** The rows to render. Long lists are rendered in batches while the user scrolls. */
  renderedRows: Row[]
  /** Counts from 1. */
  tab: number
  /** True while the rows may still be those of the previous filter. */
  reloading: boolean
  /** The selected rows. */
  selected: Set<Row>
  /** Selects the rows, or deselects them if all of them are selected. */
  toggle: (...rows: Row[]) => void
  open: (row: Row) => unknown
  reload: () => unknown
}
/** Type-checks the definition of a list. */
export const defineList = <Row extends object>(list: ListDefinition<Row>) => list

/**
 * The `load` of a page that consists of a list: `listPage(() => import('./suggestions'))`. For a page with further
 * content write a component that contains `ListPage.vue`.
 */
export const listPage = definePageType<ListDefinition>(() => import('./ListPage.vue'), 'list')
