import { onMounted, onUnmounted, ref, type ShallowRef } from 'vue'

/**
 * Returns true while a horizontally scrolling element has more content on the right. The class `goes-on` then shades
 * that edge.
 */
export function useOverflowHint(box: Readonly<ShallowRef<HTMLElement | null>>) {
  const hasMore = ref(false)
  const update = () => {
    const { scrollLeft, clientWidth, scrollWidth } = box.value!
    hasMore.value = scrollLeft + clientWidth < scrollWidth - 1
  }
  const resizeObserver = new ResizeObserver(update)
  onMounted(() => {
    box.value!.addEventListener('scroll', update, { passive: true })
    for (const each of [box.value!, box.value!.firstElementChild!]) resizeObserver.observe(each)
  })
  onUnmounted(() => resizeObserver.disconnect())
  return hasMore
}
