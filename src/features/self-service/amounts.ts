/*
 * Totals order lines without floating-point residue: three at 19.9 make exactly 59.7.
 */
import { sum, multiply } from '@/platform/figures'

interface Line {
  price: number
  buyCount: number
}
export const totalOf = (lines: Line[]) =>
  sum(lines, ({ price, buyCount }) => multiply(price, buyCount))
export const countOf = (lines: Line[]) => sum(lines, 'buyCount')
