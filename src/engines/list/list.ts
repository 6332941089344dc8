import { RequestFailure, type ApiResponse } from '@/backend/request'
import { isOk, rowsIn, type Arrived, type Wire } from '@/backend/wire'
import type { Control } from './filter'
import { definedIn } from '@/screens/pages'

/** Marks a value as something that needs attention. */
type Look = 'alert'
/** A label with its value. A condition in front leaves the line out. */
export type CardLine =
  | readonly [label: string, value: unknown, look?: Look]
  | false
  | ''
  | 0
  | null
  | undefined

/** What a card shows of a record. */
export interface Card {
  title?: unknown
  /** At the end of the title's line. */
  aside?: unknown
  /** Marks the title as something that needs attention. */
  alert?: boolean
  lines?: readonly CardLine[]
  /** What can be done with the record besides opening it. */
  buttons?: { text: string; tap: () => unknown }[]
}

/** A list that grows as it is scrolled, with a filter over it. */
export interface GrowingList<Row extends object = object> {
  /** Gets the filter as it stands, whether or not it was confirmed, and the page if the list has pages. */
  load: (query: Wire) => Promise<ApiResponse>
  /** 0 for a list that comes whole. */
  pageSize?: number
  /** The controls of `filter.ts` and `fields.ts`. */
  filter?: Control[]
  /** A text that is searched for without opening the filter. */
  search?: Control
  /** What the filter is called, if not "条件搜索". */
  filterName?: string
  /** They part the rows on the screen; a change asks for nothing. */
  tabs?: { text: string; has?(row: Arrived<Row>): boolean; query?: Wire }[]
  /** The line over the list. `count` is that of the tab if there are tabs, else that of the server; "…" until it is known. */
  heading?: (count: number | '…', tab: string) => string
  /** Stands below the heading. */
  note?: string
  /** Loads when it is opened, not each time it is shown. */
  once?: boolean
  card?(row: Arrived<Row>, reload: () => unknown): Card
  /** `tab` counts from 1. It runs once at a time, so it may ask for something first. */
  open?(row: Arrived<Row>, tab: number): unknown
  /** A picker: the tapped row goes back to the screen that asked for it with `openFor`. */
  picks?: boolean | 'several'
  /** A long press on a card. */
  hold?(row: Arrived<Row>, reload: () => unknown): unknown
  /** Runs with the screen: for buttons in the title bar, and for what other screens tell. */
  setup?: (list: { reload: () => unknown }) => unknown
}
export const defineList = <Row extends object>(list: GrowingList<Row>) => list

/** The `load` of a page that is nothing but a list. One with more to it is a component around `ListPage.vue`. */
export const listPage = definedIn<GrowingList>(() => import('./ListPage.vue'), 'list')

/** Answers that refuse bring no rows either, but must not look like an empty list: they count as none. */
export function acceptedRows<Row>(answer: ApiResponse) {
  const { rows, total } = rowsIn(answer)
  if (!rows.length && !isOk(answer)) throw new RequestFailure('refused')
  return { rows: rows as Row[], total }
}
