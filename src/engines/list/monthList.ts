import type { ApiResponse } from '@/backend/request'
import type { Arrived } from '@/backend/wire'
import { definedIn } from '@/screens/pages'
import type { Card } from './list'

/** The records of one month, which the user chooses, or of one year. */
export interface MonthList<Row extends object = object> {
  /** Gets the month as "2026-03" or the year as "2026", and what the page was opened with. */
  load: (month: string, asked: Record<string, string>) => Promise<ApiResponse>
  yearly?: boolean
  /** Loads when it is opened, not each time it is shown. */
  once?: boolean
  /** A figure beside the month, and what it counts. */
  total?: { of(rows: Arrived<Row>[]): string | number; caption: string }
  card(row: Arrived<Row>): Card
  open?(row: Arrived<Row>): unknown
  /** Rows that open nothing. */
  isInert?(row: Arrived<Row>): boolean
}
export const defineMonthList = <Row extends object>(list: MonthList<Row>) => list

/** The `load` of a page that is nothing but such a list. One with more to it is a component around `MonthPage.vue`. */
export const monthPage = definedIn<MonthList>(() => import('./MonthPage.vue'), 'list')
