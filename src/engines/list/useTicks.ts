import { computed, shallowRef, type Ref } from 'vue'
import type { GrowingList } from './list'

/** What the user ticks in a list. */
export function useTicks<Row extends object>(
  list: Pick<GrowingList<Row>, 'nameOf'>,
  rows: Ref<Row[]>,
) {
  const nameOf = (row: Row) => list.nameOf?.(row) || row
  /** All of it by its names, also what another search has found: that is what a picker hands back. */
  const marks = shallowRef(new Map<unknown, Row>())
  /** Those of them that stand in this list, in the order of ticking. */
  const ticked = computed(() => {
    const order = new Map([...marks.value.keys()].map((name, place) => [name, place]))
    const placeOf = (row: Row) => order.get(nameOf(row))!
    const those = rows.value.filter(row => marks.value.has(nameOf(row)))
    return new Set(those.sort((a, b) => placeOf(a) - placeOf(b)))
  })
  /** Ticks all of them, or none if all are ticked already. */
  function tick(...these: Row[]) {
    const next = new Map(marks.value)
    const areTicked = these.every(row => ticked.value.has(row))
    for (const row of these) {
      if (areTicked) next.delete(nameOf(row))
      else next.set(nameOf(row), row)
    }
    marks.value = next
  }
  return { marks, ticked, tick }
}
