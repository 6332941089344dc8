import { textOf } from '@/backend/wire'
import type { Query } from '@/engines/table/table'

/** Where the screens of a village stand, and what its back-end answers under. */
export const pages = '/pages/modules/smartPark/index/parkDynamics/'
export const statistics = '/dev-api/smart-park-api/api/gardenn/'

export const isTotal = (row: { index?: unknown }) => row.index === '合计'
/** Rows whose number is their place, whatever the server says. */
export const numbered = <Row extends object>(rows: Row[]) =>
  rows.map((row, i) => ({ ...row, index: i + 1 }))
/** Heads a table: parts of its address, and words behind them. */
export const headed =
  (words: string, ...keys: string[]) =>
  (query: Query) =>
    keys.map(key => textOf(query[key])).join('') + words

// Three of them stand beside the names, also on a small phone.
const amount = { width: 73 } as const
/** What was due, paid and left over. The field names differ by what goes before them. */
export const collected = [
  ['应收', 'shouldAmount', amount],
  ['已收', 'realityAmount', amount],
  ['未收', 'unAmount', amount],
] as const
export interface Collected {
  shouldAmount: number
  realityAmount: number
  unAmount: number
}
