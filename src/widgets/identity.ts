import { toRaw } from 'vue'

const names = new WeakMap<object, number>()
let count = 0
/**
 * A key for a record that has none of its own yet. By what the user types into it, its controls would be made anew while
 * they use them.
 */
export function identityOf(record: object) {
  const own = toRaw(record)
  if (!names.has(own)) names.set(own, count++)
  return names.get(own)
}
