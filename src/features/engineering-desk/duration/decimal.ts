/** Returns a formatter for a number field that limits the decimals, and the length of numbers without decimals. */
export const decimalFormatter = (places: number, whole: number) => (typed: string) => {
  const [first = '', ...rest] = typed
    .replace(/[^\d.]/g, '')
    .replace(/^\.+/, '')
    .replace(/^0+(?=\d)/, '')
    .split('.')
  return rest.length ? `${first}.${rest.join('').slice(0, places)}` : first.slice(0, whole)
}
