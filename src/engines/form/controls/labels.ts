/** A label as it is called elsewhere, without the colon that some bear. */
export const nameIn = (label: string) => label.replace(/[:：]$/, '')
/** Whether a name is too long to stand beside its value. Latin letters and digits take half the room, as does the star. */
export const isLong = (label: string, required = false) =>
  label.length - (label.match(/[\x20-\x7e]/g)?.length ?? 0) / 2 > (required ? 6.5 : 7)
