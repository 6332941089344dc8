import { toRaw } from 'vue'

const names = new WeakMap<object, number>()
let count = 0
/**
 * Returns a stable `v-for` key for a record without an id. A key made from its values would recreate the controls while
 * the user types.
 */
export function identityOf(record: object) {
  const own = toRaw(record)
  if (!names.has(own)) names.set(own, count++)
  return names.get(own)
}
