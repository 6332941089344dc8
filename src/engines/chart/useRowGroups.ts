import { computed, ref } from 'vue'
import { splitIntoGroups } from './board'

/** Shows the rows of a ranking in groups of `size`. */
export function useRowGroups<Row>(rows: () => Row[], size = Infinity) {
  const group = ref({ index: 0, fromEnd: false })
  const groups = computed(() => splitIntoGroups(rows(), size, group.value.fromEnd))
  const showFirst = () => {
    group.value = { index: 0, fromEnd: false }
  }
  return {
    shown: computed(() => groups.value[group.value.index] ?? []),
    isFirst: computed(() => group.value.index <= 0),
    isLast: computed(() => group.value.index >= groups.value.length - 1),
    showFirst,
    step(to: 'first' | 'last' | -1 | 1) {
      const last = groups.value.length - 1
      if (to === 'first') showFirst()
      else if (to === 'last') group.value = { index: last, fromEnd: true }
      else {
        const index = Math.min(last, Math.max(0, group.value.index + to))
        group.value = { ...group.value, index }
      }
    },
  }
}
