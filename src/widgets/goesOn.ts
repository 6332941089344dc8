import { onMounted, onUnmounted, ref, type ShallowRef } from 'vue'

/** Whether more follows at the right of a box that scrolls sideways. `goes-on` of the theme then shades that edge. */
export function useGoesOn(box: Readonly<ShallowRef<HTMLElement | null>>) {
  const goesOn = ref(false)
  const look = () => {
    const { scrollLeft, clientWidth, scrollWidth } = box.value!
    goesOn.value = scrollLeft + clientWidth < scrollWidth - 1
  }
  const sizes = new ResizeObserver(look)
  onMounted(() => {
    box.value!.addEventListener('scroll', look, { passive: true })
    for (const each of [box.value!, box.value!.firstElementChild!]) sizes.observe(each)
  })
  onUnmounted(() => sizes.disconnect())
  return goesOn
}
