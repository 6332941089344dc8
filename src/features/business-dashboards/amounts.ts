import { fixed, numberOf } from '@/platform/figures'

/** Yuan in 万元, with the two decimals of a bill. */
export const bill = (yuan: unknown) => fixed(numberOf(yuan) / 1e4, 2)
/** Yuan in 万元, or 万元 in 亿元: whole amounts have no decimals, others have two. */
export const tenThousands = (amount: unknown) => {
  const value = numberOf(amount)
  return value % 1e4 ? fixed(value / 1e4, 2) : value / 1e4
}
