import { computed, ref, type Ref } from 'vue'
import { grouped } from './groups'
import type { GrowingList } from './list'

/** The rows under their headings, which open and close them if the list says so. Whoever looks for something sees all. */
export function useFolds<Row extends object>(
  { group, folds }: Pick<GrowingList<Row>, 'group' | 'folds'>,
  rows: Ref<Row[]>,
  wanted: Ref<string>,
) {
  const opened = ref<string[]>([])
  const isOpen = (heading: string) =>
    !folds || wanted.value !== '' || opened.value.includes(heading)
  function fold(heading: string) {
    const others = opened.value.filter(each => each !== heading)
    const wasOpen = others.length < opened.value.length
    opened.value = [...(folds === 'one' ? [] : others), ...(wasOpen ? [] : [heading])]
  }
  return { entries: computed(() => grouped(rows.value, group, isOpen)), isOpen, fold }
}
