import { computed, getCurrentInstance, onMounted, onUnmounted, ref, watch } from 'vue'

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

function asScrolled<Row>(rows: () => Row[]) {
  const { drawn, more, ...others } = inBatches(rows)
  function scrolled({ target }: Event) {
    const { scrollTop, clientHeight, scrollHeight } = target as HTMLElement
    if (scrollTop + clientHeight * 3 >= scrollHeight && drawn.value.length < rows().length) more()
  }
  return { drawn, scrolled, ...others }
}

/** For a list that scrolls by itself: draws its rows as the finger gets near them. */
export function useRowsAsScrolled<Row>(rows: () => Row[]) {
  const { drawn, scrolled, restart, reach } = asScrolled(rows)
  watch(() => rows().length, restart)
  return { drawn, scrolled, reach }
}

/** The same for a list that scrolls with what it stands in. */
export function useRowsInPage<Row>(rows: () => Row[]) {
  const { drawn, scrolled } = asScrolled(rows)
  const { proxy } = getCurrentInstance()!
  const around = (event: Event) =>
    void ((event.target as Node).contains(proxy!.$el as Node) && scrolled(event))
  onMounted(() => addEventListener('scroll', around, { capture: true, passive: true }))
  onUnmounted(() => removeEventListener('scroll', around, { capture: true }))
  return drawn
}
