import { computed, ref, type Ref } from 'vue'
import { groupRows } from './groups'
import type { ListDefinition } from './list'

/** Groups the rows of a list, and opens and closes the groups. All groups are open during a search. */
export function useCollapsibleGroups<Row extends object>(
  { group, collapsible }: Pick<ListDefinition<Row>, 'group' | 'collapsible'>,
  rows: Ref<Row[]>,
  searchText: Ref<string>,
) {
  const opened = ref<string[]>([])
  const isOpen = (heading: string) =>
    !collapsible || searchText.value !== '' || opened.value.includes(heading)
  function fold(heading: string) {
    const others = opened.value.filter(each => each !== heading)
    const wasOpen = others.length < opened.value.length
    opened.value = [...(collapsible === 'one' ? [] : others), ...(wasOpen ? [] : [heading])]
  }
  return { entries: computed(() => groupRows(rows.value, group, isOpen)), isOpen, fold }
}
