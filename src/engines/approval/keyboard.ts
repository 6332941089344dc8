import { onUnmounted, ref } from 'vue'

/** Returns how many px of the app the on-screen keyboard covers. It is 0 where the system resizes the app instead. */
export function useKeyboardHeight() {
  const height = ref(0)
  const view = window.visualViewport
  const measure = () => {
    if (view)
      height.value =
        view.scale > 1 ? 0 : Math.max(0, Math.round(innerHeight - view.height - view.offsetTop))
  }
  view?.addEventListener('resize', measure)
  view?.addEventListener('scroll', measure)
  onUnmounted(() => {
    view?.removeEventListener('resize', measure)
    view?.removeEventListener('scroll', measure)
  })
  return height
}
