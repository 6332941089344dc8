import { computed, shallowRef, type Ref } from 'vue'
import type { ListDefinition } from './list'

/** The selection in a list. */
export function useSelection<Row extends object>(
  list: Pick<ListDefinition<Row>, 'keyOf'>,
  rows: Ref<Row[]>,
) {
  const keyOf = (row: Row) => list.keyOf?.(row) || row
  /** All selected rows by their keys, including those of earlier searches. A picker returns all of them. */
  const marks = shallowRef(new Map<unknown, Row>())
  /** The selected rows that are in the list now, in the order of selection. */
  const ticked = computed(() => {
    const order = new Map([...marks.value.keys()].map((key, position) => [key, position]))
    const positionOf = (row: Row) => order.get(keyOf(row))!
    const selected = rows.value.filter(row => marks.value.has(keyOf(row)))
    return new Set(selected.sort((a, b) => positionOf(a) - positionOf(b)))
  })
  /** Selects the rows, or deselects them if all of them are selected. */
  function tick(...toggled: Row[]) {
    const next = new Map(marks.value)
    const areTicked = toggled.every(row => ticked.value.has(row))
    for (const row of toggled) {
      if (areTicked) next.delete(keyOf(row))
      else next.set(keyOf(row), row)
    }
    marks.value = next
  }
  return { marks, ticked, tick }
}
