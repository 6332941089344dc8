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
/** Without the traces of binary fractions: 10.1 and 20.2 are 30.3. */
export const sum = <Row>(rows: Row[], of: keyof Row | ((row: Row) => unknown)) =>
  Number(
    rows
      .reduce((total, row) => total + numberOf(typeof of === 'function' ? of(row) : row[of]), 0)
      .toPrecision(14),
  )
/** 0 when there is nothing to divide by. */
export const ratio = (part: number, whole: number, decimals = 2) =>
  whole ? Number(fixed(part / whole, decimals)) : 0
