/** Like `toFixed`, but rounds the decimal value: 1.005 becomes 1.01, where `toFixed` returns 1.00. */
export function toFixed(value: number, decimals: number) {
  const factor = 10 ** decimals
  const whole = Math.round(Number((Math.abs(value) * factor).toPrecision(14)))
  return ((Math.sign(value) * whole) / factor).toFixed(decimals)
}
/** Like `toFixed`, without trailing zeros. */
export const toRounded = (value: number, decimals: number) =>
  String(Number(toFixed(value, decimals)))

/** Converts a number that may arrive as text. Missing and invalid values count as 0. */
export const numberOf = (value: unknown) => Number(value) || 0
const decimalsOf = (figure: number) => String(figure).split('.')[1]?.length ?? 0
/** Multiplies without floating-point errors: 1.1 × 3 is 3.3. */
export const multiply = (a: unknown, b: unknown) => {
  const [x, y] = [numberOf(a), numberOf(b)]
  return Number((x * y).toFixed(decimalsOf(x) + decimalsOf(y)))
}
/** Subtracts without floating-point errors: 130 − 123.4 is 6.6. */
export const subtract = (a: unknown, b: unknown) => {
  const [x, y] = [numberOf(a), numberOf(b)]
  return Number((x - y).toFixed(Math.max(decimalsOf(x), decimalsOf(y))))
}
const isKnown = (figure: unknown): figure is number | string =>
  typeof figure === 'number' || (typeof figure === 'string' && figure !== '')
/** Returns what remains of a total, or '' when the total is missing. */
export const remaining = (whole: unknown, done: unknown) =>
  isKnown(whole) ? String(subtract(whole, done)) : ''
/** Appends a unit to a figure. Returns '' when the figure is missing. */
export const withUnit = (figure: unknown, unit = '') => (isKnown(figure) ? figure + unit : '')
/** Adds up numbers, or a field of records, without floating-point errors. Missing values count as 0. */
export function sum<Row>(rows: Row[], of: keyof Row | ((row: Row) => unknown) = (row: Row) => row) {
  const figures = rows.map(row => numberOf(typeof of === 'function' ? of(row) : row[of]))
  const total = figures.reduce((all, figure) => all + figure, 0)
  // Figures that cancel each other out leave only errors, so 14 digits aren't enough: 1.6 − 1 − 0.6 is 0.
  const decimals = Math.max(0, ...figures.map(decimalsOf))
  return Number(Number(total.toFixed(decimals)).toPrecision(14))
}
/** Divides and rounds. Returns 0 when `whole` is 0. */
export const ratio = (part: number, whole: number, decimals = 2) =>
  whole ? Number(toFixed(part / whole, decimals)) : 0

/** Converts 元 to 万元, or 万元 to 亿元, with two decimals: 12345 becomes 1.23. */
export const inTenThousands = (amount: unknown) => toFixed(numberOf(amount) / 1e4, 2)
/** Like `inTenThousands`, but without decimals for a whole result: 20000 becomes 2. */
export const inTenThousandsShort = (amount: unknown) =>
  numberOf(amount) % 1e4 ? inTenThousands(amount) : numberOf(amount) / 1e4
