// Polyfills for web views from 2021 and earlier. Dependencies use these functions too.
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

/** A partial structuredClone. It covers what the PDF viewer clones: images that several pages share. */
export function clone(value: unknown): unknown {
  if (value instanceof Uint8Array || value instanceof Uint8ClampedArray) return value.slice()
  if (Array.isArray(value)) return value.map(clone)
  if (globalThis.ImageBitmap && value instanceof ImageBitmap) {
    const canvas = new OffscreenCanvas(value.width, value.height)
    canvas.getContext('2d')!.drawImage(value, 0, 0)
    return canvas.transferToImageBitmap()
  }
  if (Object.prototype.toString.call(value) !== '[object Object]') return value
  return Object.fromEntries(
    Object.entries(value as object).map(([key, item]) => [key, clone(item)]),
  )
}
globalThis.structuredClone ??= clone as typeof structuredClone
