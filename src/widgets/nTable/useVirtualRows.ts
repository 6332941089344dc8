import {
  computed,
  onBeforeUnmount,
  onMounted,
  shallowRef,
  watch,
  type Ref,
  type ShallowRef,
} from 'vue'

const rowsInBlock = 5
/** How many blocks to render beyond the visible area on each side. */
const maxBlocksAhead = 12

/** Virtual scrolling: renders only the rows near the visible area. They are grouped in blocks, and differ in height. */
export function useVirtualRows<Entry>(
  scroller: Readonly<ShallowRef<HTMLElement | null>>,
  room: Ref<number>,
  entries: () => Entry[],
  heightOf: () => (entry: Entry) => number,
) {
  const blocks = computed(() => {
    const list: { i: number; top: number; bottom: number; entries: Entry[]; heights: number[] }[] =
      []
    const all = entries()
    const height = heightOf()
    for (let from = 0, top = 0; from < all.length; from += rowsInBlock) {
      const blockEntries = all.slice(from, from + rowsInBlock)
      const heights = blockEntries.map(height)
      const bottom = heights.reduce((sum, each) => sum + each, top)
      list.push({ i: list.length, top, bottom, entries: blockEntries, heights })
      top = bottom
    }
    return list
  })
  const range = shallowRef<[number, number]>([0, 0])
  /** The horizontal range to render, in px from the left edge of the table. */
  const across = shallowRef<[number, number]>([0, Infinity])
  let blocksAhead = 0
  let frame = 0

  function blockAt(y: number) {
    let [from, to] = [0, blocks.value.length]
    while (from < to) {
      const middle = (from + to) >> 1
      if (blocks.value[middle]!.bottom > y) to = middle
      else from = middle + 1
    }
    return from
  }
  /** Renders the visible blocks at once, and one more on each side every second frame. */
  function draw(isReset = false) {
    const {
      scrollTop = 0,
      scrollLeft = 0,
      clientHeight = 0,
      clientWidth = 0,
    } = scroller.value ?? {}
    // A table that scrolls with the page can extend beyond the screen.
    const y = scroller.value?.getBoundingClientRect().top ?? 0
    const count = blocks.value.length
    const from = Math.min(blockAt(scrollTop + Math.max(0, -y)), Math.max(0, count - 1))
    const to = Math.min(
      count,
      blockAt(scrollTop + Math.min(clientHeight || 800, innerHeight - y)) + 1,
    )
    const [left, right] = across.value
    const margin = clientWidth / 2
    const isNearEdge =
      (left > 0 && scrollLeft < left + margin) || scrollLeft + clientWidth + margin > right
    if (clientWidth && (isNearEdge || right === Infinity)) {
      const start = Math.max(0, scrollLeft - 2 * clientWidth)
      across.value = [start, start + 5 * clientWidth]
      blocksAhead = 0
    }
    if (isReset || from >= range.value[1] || to <= range.value[0]) blocksAhead = 0
    const next: [number, number] = [
      Math.max(0, from - blocksAhead),
      Math.min(count, to + blocksAhead),
    ]
    if (isReset || next.join() !== range.value.join()) range.value = next
    if (frame || blocksAhead >= maxBlocksAhead || (next[0] === 0 && next[1] === count)) return
    frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        frame = 0
        blocksAhead++
        draw()
      })
    })
  }
  /** Either the table itself scrolls, or the page around it. */
  const onScroll = ({ target }: Event) => {
    if ((target as Node).contains(scroller.value)) draw()
  }
  watch(blocks, () => draw(true))
  const resizeObserver = new ResizeObserver(() => {
    if (!scroller.value?.clientWidth) return // its screen is hidden
    room.value = scroller.value.clientWidth
    draw()
  })
  onMounted(() => {
    room.value = scroller.value!.clientWidth
    draw(true)
    resizeObserver.observe(scroller.value!)
    addEventListener('scroll', onScroll, { capture: true, passive: true })
  })
  onBeforeUnmount(() => {
    removeEventListener('scroll', onScroll, { capture: true })
    resizeObserver.disconnect()
    cancelAnimationFrame(frame)
  })
  return {
    blocks,
    tall: computed(() => blocks.value.at(-1)?.bottom ?? 0),
    across,
    view: computed(() => blocks.value.slice(...range.value)),
  }
}
