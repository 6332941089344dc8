/** A number as it may stand in a field while it is typed: so many digits after the point, so many without one. */
export const decimal = (places: number, whole: number) => (typed: string) => {
  const [first = '', ...rest] = typed
    .replace(/[^\d.]/g, '')
    .replace(/^\.+/, '')
    .replace(/^0+(?=\d)/, '')
    .split('.')
  return rest.length ? `${first}.${rest.join('').slice(0, places)}` : first.slice(0, whole)
}
