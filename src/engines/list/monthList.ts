import type { ApiResponse } from '@/backend/request'
import type { Unchecked } from '@/backend/response'
import { definePageType } from '@/screens/pages'
import type { Card } from './list'

/**
 * A list of the records of one month or one year, which the user selects above it.
 *
 * ```ts
 * export default defineMonthList<Leave>({
 *   load: month => get('/leave/list', { month }),
 *   total: { of: rows => rows.length, caption: '当月累计申请数' },
 *   card: row => ({ title: row.type, lines: [['状态', row.state]] }),
 *   open: record => open('/pages/leave/detail', { record }),
 * })
 * ```
 */
export interface MonthListDefinition<Row extends object = object> {
  /**
   * Requests the records of a month, "2026-03", or a year, "2026". `screenQuery` is the query of the page's address.
   */
  load: (month: string, screenQuery: Record<string, string>) => Promise<ApiResponse>
  /** Shows a year instead of a month. */
  yearly?: boolean
  /** Loads the list only when the page is opened. By default it reloads each time the page is shown. */
  loadOnce?: boolean
  /** A number beside the month, calculated from the rows, with its caption. */
  total?: { of(rows: Unchecked<Row>[]): string | number; caption: string }
  card(row: Unchecked<Row>): Card
  /** Called when the user taps a card. */
  open?(row: Unchecked<Row>): unknown
  /** Returns true for rows that can't be opened. */
  isInert?(row: Unchecked<Row>): boolean
}
/** Type-checks the definition of a list. */
export const defineMonthList = <Row extends object>(list: MonthListDefinition<Row>) => list

/**
 * The `load` of a page that consists of such a list: `monthPage(() => import('./records'))`. For a page with further
 * content write a component that contains `MonthPage.vue`.
 */
export const monthPage = definePageType<MonthListDefinition>(
  () => import('./MonthPage.vue'),
  'list',
)
