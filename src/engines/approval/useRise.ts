import { computed, nextTick, onMounted, onUnmounted, ref, watch, type Ref } from 'vue'

/** In px, as the bar is drawn. */
const [lowHeight, fullHeight] = [56, 148]

/**
 * The bar at the foot of an application is low while somebody reads. It grows when they have come to the end, where a mark
 * stands, and when it is used.
 */
export function useRise(
  bar: Readonly<Ref<HTMLElement | null>>,
  end: Readonly<Ref<HTMLElement | null>>,
  /** All that there is to read stands on the screen. */
  isWhole: () => boolean,
) {
  const isAtEnd = ref(false)
  const isUsed = ref(false)
  const isOpen = computed(() => isUsed.value || (isWhole() && isAtEnd.value))
  // Until somebody scrolls, it grows only where it covers nothing: a short application opens with its head in sight.
  const hasScrolled = ref(false)
  watch(
    [end, hasScrolled],
    ([mark], _, onCleanup) => {
      if (!mark) return
      const observer = new IntersectionObserver(
        entries => (isAtEnd.value = entries.at(-1)!.isIntersecting),
        { rootMargin: `0px 0px -${hasScrolled.value ? lowHeight : fullHeight}px` },
      )
      observer.observe(mark)
      onCleanup(() => observer.disconnect())
    },
    { flush: 'post' },
  )
  const scrolled = ({ target }: Event) => {
    hasScrolled.value ||= (target as Node).contains(bar.value)
  }
  const leave = ({ target }: Event) => {
    if (!bar.value!.contains(target as Node)) isUsed.value = false
  }
  const passive = { capture: true, passive: true }
  onMounted(() => {
    addEventListener('scroll', scrolled, passive)
    addEventListener('click', leave)
  })
  onUnmounted(() => {
    removeEventListener('scroll', scrolled, passive)
    removeEventListener('click', leave)
  })
  // Whoever stands at the end stays there; whoever is on the way is not pushed.
  watch(isOpen, async () => {
    const isReached = () =>
      end.value!.getBoundingClientRect().bottom <= bar.value!.getBoundingClientRect().top + 1
    if (!hasScrolled.value || !isReached()) return
    await nextTick()
    end.value!.scrollIntoView({ block: 'nearest' })
  })
  return { isOpen, isUsed }
}
