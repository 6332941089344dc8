import type { ApiResponse } from '@/backend/request'
import type { Arrived, Wire } from '@/backend/wire'
import type { Control } from './filter'
import { definedIn } from '@/screens/pages'

/** Marks a value as something that needs attention. */
type Look = 'alert'
type Nothing = false | '' | 0 | null | undefined
/** A label with its value. A condition in front leaves the line out. */
export type CardLine = readonly [label: string, value: unknown, look?: Look] | Nothing

/** What a card shows of a record. */
export interface Card {
  /** A person's picture, or the first letter of their name. */
  face?: readonly [name: unknown, picture?: unknown]
  /** Belong to the look of the record, as those of news: one stands beside the text, more below the title in rows of three. */
  covers?: readonly string[]
  title?: unknown
  /** At the end of the title's line. */
  aside?: unknown
  /** Marks the title as something that needs attention. */
  alert?: boolean
  /** The beginning of a longer text, on one line. */
  summary?: unknown
  /** Lies behind the whole card. */
  tint?: 'red' | 'green'
  lines?: readonly CardLine[]
  /** Stored pictures below the lines: a tap shows them in full. */
  pictures?: string[]
  /** Small words at the foot, some behind a drawing: `[row.newsDate, 'clock']`. */
  facts?: readonly (readonly [text: unknown, icon?: string] | Nothing)[]
  /** What can be done with the record besides opening it. They stand beside a title that is alone. */
  buttons?: { text: string; icon?: string; tap: () => unknown }[]
}

/** A list that grows as it is scrolled, with a filter over it. */
export interface GrowingList<Row extends object = object> {
  /**
   * Gets the filter as it stands, whether or not it was confirmed, and the page if the list has pages. All pages get the
   * filter of the first. `tab` counts from 1, and `asked` is what the page was opened with.
   */
  load: (query: Wire, tab: number, asked: Record<string, string>) => Promise<Partial<ApiResponse>>
  /** 0 for a list that comes whole. */
  pageSize?: number
  /** The controls of `filter.ts` and `fields.ts`. */
  filter?: Control[]
  /** A text that is searched for without opening the filter. */
  search?: Control
  /** Asks at each letter of `search`, not only when the user has confirmed it. */
  searchesAsTyped?: boolean
  /** The text of `search` asks for nothing: at each letter it finds these among the rows that are there. */
  finds?(row: Arrived<Row>, text: string): unknown
  /** What the filter is called, if not "条件搜索". */
  filterName?: string
  /**
   * Those with `has` part the rows that are there, and a tap asks for nothing. The others have rows of their own: a tap
   * loads them, and `query` travels along. A reactive list of tabs may grow. A swipe over the rows leads to the next tab.
   */
  tabs?: { text: string; has?(row: Arrived<Row>): boolean; query?: Wire }[]
  /** How many rows there are behind each tab, in their order. Asked for with each load. */
  counts?: (asked: Record<string, string>) => Promise<number[] | undefined>
  firstTab?: number
  /** A tap loads nothing on the tab that is open, on one that has loaded, or on one that has rows. */
  tabsRest?: 'open' | 'loaded' | 'filled'
  /** "重置" also loads; with 'closed' it closes the filter too. */
  resetLoads?: boolean | 'closed'
  /** A tap on a tab takes back what was chosen in the filter. */
  tabsReset?: boolean
  /** What the rows can be ordered by, at first the newest first. It travels as `orderName` and `orderType`. */
  orders?: Order[]
  /** Of the rows that are there, those that fit what is being entered in the filter. */
  narrow?(row: Arrived<Row>, chosen: Wire): boolean
  /** The line over the list. `count` is "…" until it is known. */
  heading?: (count: number | '…', tab: string) => string
  /** Stands below the heading. It may tell what holds on one tab, or as long as nothing is chosen. */
  note?: string | ((tab: number, chosen: Wire) => string | false)
  /** Stands in place of rows, if not "暂无数据". */
  empty?: string
  /** Loads when it is opened, not each time it is shown. */
  once?: boolean
  /** The heading over this row and all others that have the same. */
  group?(row: Arrived<Row>): unknown
  /** A tap on its heading opens a group and closes it again. With 'one' it also closes the one that was open. */
  folds?: 'each' | 'one'
  /** Without a card the row is only there for its heading. */
  card?(row: Arrived<Row>, reload: () => unknown): Card | undefined
  /** `tab` counts from 1. It runs once at a time, so it may ask for something first. */
  open?(row: Arrived<Row>, tab: number): unknown
  /** A picker: the tapped row goes back to the screen that asked for it with `openFor`. */
  picks?: boolean | 'several'
  /** Tells a row from all others. By it a picker knows a ticked one again when another search brings it. */
  nameOf?(row: Arrived<Row>): unknown
  /** The button that hands the ticked rows back: "确定" if not given. */
  submit?: string
  /** A long press on a card. */
  hold?(row: Arrived<Row>, reload: () => unknown): unknown
  /** Runs with the screen: for buttons in the title bar, and for what other screens tell. */
  setup?(list: ListControl<Row>): unknown
}
export interface Order {
  text: string
  name: string
  /** The rows come in this order at first; if no other has it, the first one is used. */
  inUse?: boolean
}
export interface ListControl<Row> {
  reload: () => unknown
  /** Loads as far as the list is shown, which stays where it is. */
  refresh: () => unknown
  /** Takes rows away that the server has no more either. */
  drop(gone: (row: Row) => boolean): void
  /** What is chosen over the list makes it another one: its rows go at once, on all tabs. */
  renew(): void
  /** Does what a tap on a tab does. It counts from 0. */
  turnTo(tab: number): void
}
/** What the slots of `ListPage.vue` get to see. */
export interface ShownList<Row> {
  /** Those of the open tab. */
  rows: Row[]
  /** As many of them as need to be drawn. */
  drawn: Row[]
  /** Counts from 1. */
  tab: number
  ticked: Set<Row>
  tick: (...rows: Row[]) => void
  open: (row: Row) => unknown
  reload: () => unknown
}
export const defineList = <Row extends object>(list: GrowingList<Row>) => list

/** The `load` of a page that is nothing but a list. One with more to it is a component around `ListPage.vue`. */
export const listPage = definedIn<GrowingList>(() => import('./ListPage.vue'), 'list')
