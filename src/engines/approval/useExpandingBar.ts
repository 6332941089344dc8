import { computed, nextTick, onMounted, onUnmounted, ref, watch, type Ref } from 'vue'

/** The heights of the bar in px, as its styles make them. */
const [collapsedHeight, expandedHeight] = [56, 148]

/**
 * Collapses the decision bar while the user reads the application. The bar expands when `end`, the element below the
 * record, comes into view, and while it is in use.
 */
export function useExpandingBar(
  bar: Readonly<Ref<HTMLElement | null>>,
  end: Readonly<Ref<HTMLElement | null>>,
  /** Returns true when the whole record has loaded. */
  isWhole: () => boolean,
) {
  const isAtEnd = ref(false)
  const isUsed = ref(false)
  const isOpen = computed(() => isUsed.value || (isWhole() && isAtEnd.value))
  // Until the user scrolls, expand the bar only if it covers nothing, so that a short application opens with its top in
  // view.
  const hasScrolled = ref(false)
  watch(
    [end, hasScrolled],
    ([endElement], _, onCleanup) => {
      if (!endElement) return
      const observer = new IntersectionObserver(
        entries => (isAtEnd.value = entries.at(-1)!.isIntersecting),
        { rootMargin: `0px 0px -${hasScrolled.value ? collapsedHeight : expandedHeight}px` },
      )
      observer.observe(endElement)
      onCleanup(() => observer.disconnect())
    },
    { flush: 'post' },
  )
  const onScroll = ({ target }: Event) => {
    hasScrolled.value ||= (target as Node).contains(bar.value)
  }
  const onClick = ({ target }: Event) => {
    if (!bar.value!.contains(target as Node)) isUsed.value = false
  }
  const passive = { capture: true, passive: true }
  onMounted(() => {
    addEventListener('scroll', onScroll, passive)
    addEventListener('click', onClick)
  })
  onUnmounted(() => {
    removeEventListener('scroll', onScroll, passive)
    removeEventListener('click', onClick)
  })
  // Keep the end of the record in view when the height of the bar changes, but don't scroll if the user hasn't got
  // there yet.
  watch(isOpen, async () => {
    const isEndVisible = () =>
      end.value!.getBoundingClientRect().bottom <= bar.value!.getBoundingClientRect().top + 1
    if (!hasScrolled.value || !isEndVisible()) return
    await nextTick()
    end.value!.scrollIntoView({ block: 'nearest' })
  })
  return { isOpen, isUsed }
}
