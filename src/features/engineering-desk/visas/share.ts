import { textOf } from '@/backend/response'
import { toFixed } from '@/platform/figures'

/** Returns the changes as a percentage of the contract sum, or '' while one of the amounts is missing. */
export function changePercentage(changes: unknown, contract: unknown) {
  const share = (Number(textOf(changes) || NaN) / Number(textOf(contract))) * 100
  return Number.isFinite(share) ? toFixed(share, 4) : ''
}
export const situations = ['未实施', '正在实施', '已实施']
