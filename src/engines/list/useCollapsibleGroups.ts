import { computed, ref, type Ref } from 'vue'
import { groupRows } from './groups'
import type { ListDefinition } from './list'

/** Groups the rows of a list, and opens and closes the groups. All groups are open during a search. */
export function useCollapsibleGroups<Row extends object>(
  { group, collapsible }: Pick<ListDefinition<Row>, 'group' | 'collapsible'>,
  rows: Ref<Row[]>,
  searchText: Ref<string>,
) {
  const openGroups = ref<string[]>([])
  const isOpen = (heading: string) =>
    !collapsible || searchText.value !== '' || openGroups.value.includes(heading)
  function toggleGroup(heading: string) {
    const others = openGroups.value.filter(each => each !== heading)
    const wasOpen = others.length < openGroups.value.length
    openGroups.value = [...(collapsible === 'one' ? [] : others), ...(wasOpen ? [] : [heading])]
  }
  return {
    entries: computed(() => groupRows(rows.value, group, isOpen)),
    isOpen,
    toggleGroup,
  }
}
