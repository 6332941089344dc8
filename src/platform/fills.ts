// Web views of 2021 and before lack these; the packages use them too.
const at = {
  configurable: true,
  writable: true,
  value(this: ArrayLike<unknown>, index: number) {
    return this[index < 0 ? this.length + index : index]
  },
}
for (const { prototype } of [Array, String, Object.getPrototypeOf(Int8Array)])
  if (!prototype.at) Object.defineProperty(prototype, 'at', at)
Object.hasOwn ??= (object, key) => Object.prototype.hasOwnProperty.call(object, key)

/** For what the PDF viewer copies: pictures that several pages show. */
export function copy(thing: unknown): unknown {
  if (thing instanceof Uint8Array || thing instanceof Uint8ClampedArray) return thing.slice()
  if (Array.isArray(thing)) return thing.map(copy)
  if (globalThis.ImageBitmap && thing instanceof ImageBitmap) {
    const canvas = new OffscreenCanvas(thing.width, thing.height)
    canvas.getContext('2d')!.drawImage(thing, 0, 0)
    return canvas.transferToImageBitmap()
  }
  if (Object.prototype.toString.call(thing) !== '[object Object]') return thing
  return Object.fromEntries(Object.entries(thing as object).map(([key, part]) => [key, copy(part)]))
}
globalThis.structuredClone ??= copy as typeof structuredClone
