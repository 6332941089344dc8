import { textOf } from '@/backend/response'
import type { Query } from '@/engines/table/table'

/** The base addresses of a village's pages and of its endpoints. */
export const pagesPath = '/pages/modules/smartPark/index/parkDynamics/'
export const statisticsUrl = '/dev-api/smart-park-api/api/gardenn/'

export const isTotal = (row: { index?: unknown }) => row.index === '合计'
/** Numbers the rows by position. The server's `index` is ignored. */
export const withIndex = <Row extends object>(rows: Row[]) =>
  rows.map((row, i) => ({ ...row, index: i + 1 }))
/** Returns a heading made of query parameters, followed by `suffix`. */
export const headingFrom =
  (suffix: string, ...keys: string[]) =>
  (query: Query) =>
    keys.map(key => textOf(query[key])).join('') + suffix

// With this width, three columns fit beside the names on small phones.
const amount = { width: 73 } as const
/** The columns for amounts due, paid and unpaid. Some tables have these fields with a prefix. */
export const collectionColumns = [
  ['应收', 'shouldAmount', amount],
  ['已收', 'realityAmount', amount],
  ['未收', 'unAmount', amount],
] as const
export interface CollectionAmounts {
  shouldAmount: number
  realityAmount: number
  unAmount: number
}
