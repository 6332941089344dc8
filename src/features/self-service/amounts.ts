/** Prices are multiplied and added as whole numbers, so that 0.1 and 0.2 make 0.3. */
const digits = (amount: number) => (String(amount).split('.')[1] ?? '').length
const whole = (amount: number) => Number(String(amount).replace('.', ''))

export const times = (a: number, b: number) => (whole(a) * whole(b)) / 10 ** (digits(a) + digits(b))
export function plus(a: number, b: number) {
  const scale = 10 ** Math.max(digits(a), digits(b))
  return (times(a, scale) + times(b, scale)) / scale
}
export const totalOf = (lines: { price: number; buyCount: number }[]) =>
  lines.reduce((all, { price, buyCount }) => plus(all, times(Number(price) || 0, buyCount)), 0)
export const countOf = (lines: { buyCount: number }[]) =>
  lines.reduce((all, { buyCount }) => all + buyCount, 0)
