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
