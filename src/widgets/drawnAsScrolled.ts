import { computed, ref, watch } from 'vue'

const batch = 60

/** The first rows of a list, and a batch more each time: for thousands at once a cheap phone takes seconds. */
export function inBatches<Row>(rows: () => Row[]) {
  const count = ref(batch)
  return {
    drawn: computed(() => rows().slice(0, count.value)),
    more: () => void (count.value += batch),
    restart: () => void (count.value = batch),
    /** Draws the row at this place too, with some below it. */
    reach: (place: number) => void (count.value = Math.max(count.value, place + 10)),
  }
}

/** For a list that scrolls by itself: draws its rows as the finger gets near them. */
export function useRowsAsScrolled<Row>(rows: () => Row[]) {
  const { drawn, more, restart, reach } = inBatches(rows)
  watch(() => rows().length, restart)
  function scrolled({ target }: Event) {
    const { scrollTop, clientHeight, scrollHeight } = target as HTMLElement
    if (scrollTop + clientHeight * 3 >= scrollHeight && drawn.value.length < rows().length) more()
  }
  return { drawn, scrolled, reach }
}
