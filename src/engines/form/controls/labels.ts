/** Whether a name is too long to stand beside its value. Latin letters and digits take half the room. */
export const isLong = (label: string) => label.length - (label.match(/[\x20-\x7e]/g)?.length ?? 0) / 2 > 7
