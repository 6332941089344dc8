/** Decimal rounding: 1.005 is 1.01 with two decimals, though its binary form lies below. */
export function fixed(value: number, decimals: number) {
  const factor = 10 ** decimals
  const whole = Math.round(Number((Math.abs(value) * factor).toPrecision(14)))
  return ((Math.sign(value) * whole) / factor).toFixed(decimals)
}
/** The same without trailing zeros. */
export const trimmed = (value: number, decimals: number) => String(Number(fixed(value, decimals)))

/** Figures travel as numbers and as texts; what is missing counts as nothing. */
export const numberOf = (value: unknown) => Number(value) || 0
const places = (figure: number) => String(figure).split('.')[1]?.length ?? 0
/** On paper 1.1 × 3 is 3.3, and 130 − 123.4 is 6.6: binary fractions leave more digits. */
export const times = (a: unknown, b: unknown) => {
  const [x, y] = [numberOf(a), numberOf(b)]
  return Number((x * y).toFixed(places(x) + places(y)))
}
export const minus = (a: unknown, b: unknown) => {
  const [x, y] = [numberOf(a), numberOf(b)]
  return Number((x - y).toFixed(Math.max(places(x), places(y))))
}
const isKnown = (figure: unknown): figure is number | string =>
  typeof figure === 'number' || (typeof figure === 'string' && figure !== '')
/** What is left of a whole; nothing where the whole is missing. */
export const left = (whole: unknown, done: unknown) =>
  isKnown(whole) ? String(minus(whole, done)) : ''
/** What is missing has no unit either. */
export const withUnit = (figure: unknown, unit = '') => (isKnown(figure) ? figure + unit : '')
/** Without the traces of binary fractions: 10.1 and 20.2 are 30.3. */
export const sum = <Row>(
  rows: Row[],
  of: keyof Row | ((row: Row) => unknown) = (row: Row) => row,
) =>
  Number(
    rows
      .reduce((total, row) => total + numberOf(typeof of === 'function' ? of(row) : row[of]), 0)
      .toPrecision(14),
  )
/** 0 when there is nothing to divide by. */
export const ratio = (part: number, whole: number, decimals = 2) =>
  whole ? Number(fixed(part / whole, decimals)) : 0

/** 元 in 万元, or 万元 in 亿元: 12345 is 1.23. */
export const tenThousands = (amount: unknown) => fixed(numberOf(amount) / 1e4, 2)
/** The same without decimals where there is nothing behind the point: 20000 is 2. */
export const shortTenThousands = (amount: unknown) =>
  numberOf(amount) % 1e4 ? tenThousands(amount) : numberOf(amount) / 1e4
