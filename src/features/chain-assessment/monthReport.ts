import { textOf } from '@/backend/response'
import { toFixed } from '@/platform/figures'

/** The table of each area, by the area's code. */
export const areaTables: Record<string, string> = {
  0: 'check/check',
  1: 'purchase/purchase',
  2: 'sale/sale',
  3: 'produce/produce',
  4: 'stock/stock',
  5: 'asset/asset',
  6: 'expense/expense',
  8: 'power/power',
  9: 'parking/parking',
  10: 'shop/shop',
}

/** Formats a figure with one decimal. Amounts are sent in 万, power in MW. */
export function shortFigure(value: unknown) {
  const text = textOf(value)
  const unit = text.includes('万') ? '万' : 'MW'
  const number = text.replace(unit, '').trim()
  return number && Number.isFinite(Number(number)) ? toFixed(Number(number), 1) + unit : text
}
