/** What money is counted under this label. */
export const isSum = (label: string) => /(额|价|价格|费|款|金|造价)(\(.*\))?$/.test(label)
