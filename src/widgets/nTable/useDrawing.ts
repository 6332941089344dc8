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
/** Blocks that are kept ready on each side of the view. */
const spare = 12

/** Draws only what is near the view: the rows go in blocks, and each row is as high as it needs. */
export function useDrawing<Entry>(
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
      const those = all.slice(from, from + rowsInBlock)
      const heights = those.map(height)
      const bottom = heights.reduce((sum, each) => sum + each, top)
      list.push({ i: list.length, top, bottom, entries: those, heights })
      top = bottom
    }
    return list
  })
  const range = shallowRef<[number, number]>([0, 0])
  /** From where to where a wide table is drawn, in px from its left. */
  const across = shallowRef<[number, number]>([0, Infinity])
  let ready = 0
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
  /** What is in view is drawn at once, and one more block on each side with every second frame. */
  function draw(afresh = false) {
    const {
      scrollTop = 0,
      scrollLeft = 0,
      clientHeight = 0,
      clientWidth = 0,
    } = scroller.value ?? {}
    // Of a table that stands whole in a longer page, only a part is on the screen.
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
      ready = 0
    }
    if (afresh || from >= range.value[1] || to <= range.value[0]) ready = 0
    const next: [number, number] = [Math.max(0, from - ready), Math.min(count, to + ready)]
    if (afresh || next.join() !== range.value.join()) range.value = next
    if (frame || ready >= spare || (next[0] === 0 && next[1] === count)) return
    frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        frame = 0
        ready++
        draw()
      })
    })
  }
  /** The table itself scrolls, or the page around it. */
  const scrolled = ({ target }: Event) => void ((target as Node).contains(scroller.value) && draw())
  watch(blocks, () => draw(true))
  const sizes = new ResizeObserver(() => {
    if (!scroller.value?.clientWidth) return // its screen is hidden
    room.value = scroller.value.clientWidth
    draw()
  })
  onMounted(() => {
    room.value = scroller.value!.clientWidth
    draw(true)
    sizes.observe(scroller.value!)
    addEventListener('scroll', scrolled, { capture: true, passive: true })
  })
  onBeforeUnmount(() => {
    removeEventListener('scroll', scrolled, { capture: true })
    sizes.disconnect()
    cancelAnimationFrame(frame)
  })
  return {
    blocks,
    tall: computed(() => blocks.value.at(-1)?.bottom ?? 0),
    across,
    view: computed(() => blocks.value.slice(...range.value)),
  }
}
