import { textOf } from '@/backend/wire'

/** How much of a contract its changes make up, in percent; nothing as long as one of the sums is missing or 0. */
export function shareOf(changes: unknown, contract: unknown) {
  const [part, whole] = [changes, contract].map(sum => Number(textOf(sum)) || 0)
  return part && whole ? ((part / whole) * 100).toFixed(4) : ''
}
export const situations = ['未实施', '正在实施', '已实施']
