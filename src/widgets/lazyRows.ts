import { computed, getCurrentInstance, onMounted, onUnmounted, ref, watch } from 'vue'

const batchSize = 60

/**
 * Renders a list in batches: `renderedRows` holds the first rows, `renderMore` adds a batch. Thousands of rows at once
 * would take a cheap phone seconds.
 */
export function batchedRows<Row>(rows: () => Row[]) {
  const count = ref(batchSize)
  return {
    renderedRows: computed(() => rows().slice(0, count.value)),
    renderMore: () => {
      count.value += batchSize
    },
    restart: () => {
      count.value = batchSize
    },
    /** Renders up to the row at this index, and a few below it. */
    renderUpTo: (index: number) => {
      count.value = Math.max(count.value, index + 10)
    },
  }
}

function useBatchesOnScroll<Row>(rows: () => Row[]) {
  const { renderedRows, renderMore, ...rest } = batchedRows(rows)
  function onScroll({ target }: Event) {
    const { scrollTop, clientHeight, scrollHeight } = target as HTMLElement
    if (scrollTop + clientHeight * 3 >= scrollHeight && renderedRows.value.length < rows().length)
      renderMore()
  }
  return { renderedRows, onScroll, ...rest }
}

/** Renders the rows of a list in batches while it scrolls. Bind `onScroll` to the scroll event of its element. */
export function useLazyRows<Row>(rows: () => Row[]) {
  const { renderedRows, onScroll, restart, renderUpTo } = useBatchesOnScroll(rows)
  watch(() => rows().length, restart)
  return { renderedRows, onScroll, renderUpTo }
}

/** Like `useLazyRows`, for a list that scrolls with the page around it. */
export function useLazyRowsInPage<Row>(rows: () => Row[]) {
  const { renderedRows, onScroll } = useBatchesOnScroll(rows)
  const { proxy } = getCurrentInstance()!
  const onAnyScroll = (event: Event) => {
    if ((event.target as Node).contains(proxy!.$el as Node)) onScroll(event)
  }
  onMounted(() => addEventListener('scroll', onAnyScroll, { capture: true, passive: true }))
  onUnmounted(() => removeEventListener('scroll', onAnyScroll, { capture: true }))
  return renderedRows
}
