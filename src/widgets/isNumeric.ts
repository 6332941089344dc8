/** Returns true for numbers and texts such as "1,200.50" and "35%", which tables align by their digits. */
export const isNumeric = (value: unknown) =>
  typeof value === 'number' ||
  (typeof value === 'string' && /^-?[\d,]{1,15}(\.\d+)?%?$/.test(value))
