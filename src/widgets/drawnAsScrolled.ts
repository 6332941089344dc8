import { computed, ref, watch } from 'vue'

const batch = 60

/** Draws the rows of a list as the finger gets near them: for thousands at once a cheap phone takes seconds. */
export function drawnAsScrolled<Row>(rows: () => Row[]) {
  const count = ref(batch)
  watch(
    () => rows().length,
    () => (count.value = batch),
  )
  function scrolled({ target }: Event) {
    const { scrollTop, clientHeight, scrollHeight } = target as HTMLElement
    if (scrollTop + clientHeight * 3 >= scrollHeight && count.value < rows().length) count.value += batch
  }
  return { drawn: computed(() => rows().slice(0, count.value)), scrolled }
}
