/** A label as it is called elsewhere, without the colon that some bear. */
export const nameIn = (label: string) => label.replace(/[:：]$/, '')
const widths: [RegExp, number][] = [
  [/[ -/:]/, 0.35],
  [/[0-~]/, 0.5],
]
/** About how much room it takes, in Chinese letters. */
const widthOf = (label: string) =>
  [...label].reduce(
    (sum, letter) => sum + (widths.find(([those]) => those.test(letter))?.[1] ?? 1),
    0,
  )
/** Whether a name is too long to stand beside its value. That of a required field has a star in front. */
export const isLong = (label: string, required = false) => widthOf(label) > (required ? 6.8 : 7)
