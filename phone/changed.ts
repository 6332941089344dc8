/** Replaces what must be there. The tool that makes the projects may write them in another way one day. */
export function changed(text: string, place: RegExp, to: (found: string) => string) {
  if (text.search(place) < 0) throw new Error(`The project has no place like ${place}`)
  return text.replace(place, to)
}
