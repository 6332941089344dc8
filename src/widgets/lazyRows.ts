import { computed, getCurrentInstance, onMounted, onUnmounted, ref, watch } from 'vue'

const batchSize = 60

/**
 * Renders a list in batches: `drawn` holds the first rows, `more` adds a batch. Thousands of rows at once would take a
 * cheap phone seconds.
 */
export function batchedRows<Row>(rows: () => Row[]) {
  const count = ref(batchSize)
  return {
    drawn: computed(() => rows().slice(0, count.value)),
    more: () => void (count.value += batchSize),
    restart: () => void (count.value = batchSize),
    /** Renders up to the row at this index, and a few below it. */
    reach: (place: number) => void (count.value = Math.max(count.value, place + 10)),
  }
}

function useBatchesOnScroll<Row>(rows: () => Row[]) {
  const { drawn, more, ...others } = batchedRows(rows)
  function scrolled({ target }: Event) {
    const { scrollTop, clientHeight, scrollHeight } = target as HTMLElement
    if (scrollTop + clientHeight * 3 >= scrollHeight && drawn.value.length < rows().length) more()
  }
  return { drawn, scrolled, ...others }
}

/** Renders the rows of a list in batches while it scrolls. Bind `scrolled` to the scroll event of its element. */
export function useLazyRows<Row>(rows: () => Row[]) {
  const { drawn, scrolled, restart, reach } = useBatchesOnScroll(rows)
  watch(() => rows().length, restart)
  return { drawn, scrolled, reach }
}

/** Like `useLazyRows`, for a list that scrolls with the page around it. */
export function useLazyRowsInPage<Row>(rows: () => Row[]) {
  const { drawn, scrolled } = useBatchesOnScroll(rows)
  const { proxy } = getCurrentInstance()!
  const onScroll = (event: Event) =>
    void ((event.target as Node).contains(proxy!.$el as Node) && scrolled(event))
  onMounted(() => addEventListener('scroll', onScroll, { capture: true, passive: true }))
  onUnmounted(() => removeEventListener('scroll', onScroll, { capture: true }))
  return drawn
}
