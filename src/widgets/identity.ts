import { toRaw } from 'vue'

const ids = new WeakMap<object, number>()
let count = 0
/**
 * Returns a stable `v-for` key for a record without an id. A key made from its values would recreate the controls while
 * the user types.
 */
export function identityOf(record: object) {
  const rawRecord = toRaw(record)
  if (!ids.has(rawRecord)) ids.set(rawRecord, count++)
  return ids.get(rawRecord)
}
