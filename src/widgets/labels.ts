/** Returns a label without its colon, if it ends in one. */
export const plainLabel = (label: string) => label.replace(/[:：]$/, '')
const widths: [RegExp, number][] = [
  [/[ -/:]/, 0.35],
  [/[0-~]/, 0.5],
]
/** Returns the approximate width of a label, in Chinese characters. */
const widthOf = (label: string) =>
  [...label].reduce(
    (sum, letter) => sum + (widths.find(([characters]) => characters.test(letter))?.[1] ?? 1),
    0,
  )
/** Returns true if a label is too long to fit beside its value. Required fields also have an asterisk. */
export const isLongLabel = (label: string, required = false) =>
  widthOf(label) > (required ? 6.8 : 7)
