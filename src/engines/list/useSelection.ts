import { computed, shallowRef, type Ref } from 'vue'
import type { ListDefinition } from './list'

/** The selection in a list. */
export function useSelection<Row extends object>(
  list: Pick<ListDefinition<Row>, 'keyOf'>,
  rows: Ref<Row[]>,
) {
  const keyOf = (row: Row) => list.keyOf?.(row) || row
  /** All selected rows by their keys, including those of earlier searches. A picker returns all of them. */
  const selectedByKey = shallowRef(new Map<unknown, Row>())
  /** The selected rows that are in the list now, in the order of selection. */
  const selected = computed(() => {
    const order = new Map([...selectedByKey.value.keys()].map((key, position) => [key, position]))
    const positionOf = (row: Row) => order.get(keyOf(row))!
    const visible = rows.value.filter(row => selectedByKey.value.has(keyOf(row)))
    return new Set(visible.sort((a, b) => positionOf(a) - positionOf(b)))
  })
  /** Selects the rows, or deselects them if all of them are selected. */
  function toggle(...rowsToToggle: Row[]) {
    const next = new Map(selectedByKey.value)
    const areSelected = rowsToToggle.every(row => selected.value.has(row))
    for (const row of rowsToToggle) {
      if (areSelected) next.delete(keyOf(row))
      else next.set(keyOf(row), row)
    }
    selectedByKey.value = next
  }
  return { selectedByKey, selected, toggle }
}
