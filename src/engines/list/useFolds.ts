import { computed, ref, type Ref } from 'vue'
import { grouped } from './groups'
import type { GrowingList } from './list'

/** Groups the rows of a list, and opens and closes the groups. All groups are open during a search. */
export function useFolds<Row extends object>(
  { group, folds }: Pick<GrowingList<Row>, 'group' | 'folds'>,
  rows: Ref<Row[]>,
  searchText: Ref<string>,
) {
  const opened = ref<string[]>([])
  const isOpen = (heading: string) =>
    !folds || searchText.value !== '' || opened.value.includes(heading)
  function fold(heading: string) {
    const others = opened.value.filter(each => each !== heading)
    const wasOpen = others.length < opened.value.length
    opened.value = [...(folds === 'one' ? [] : others), ...(wasOpen ? [] : [heading])]
  }
  return { entries: computed(() => grouped(rows.value, group, isOpen)), isOpen, fold }
}
