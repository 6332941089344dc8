/** Whether a value belongs among figures, whose digits stand below each other: "1,200.50" and "35%" do. */
export const isFigure = (value: unknown) =>
  typeof value === 'number' ||
  (typeof value === 'string' && /^-?[\d,]{1,15}(\.\d+)?%?$/.test(value))
