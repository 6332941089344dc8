import { onUnmounted } from 'vue'

/**
 * Calls `run` on a long press. Bind `touches` to the element. In its click listener, ignore the click if `wasLong`
 * returns true.
 */
export function useLongPress(run: () => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isLong = false
  const cancel = () => clearTimeout(timer)
  onUnmounted(cancel)
  function start() {
    isLong = false
    cancel()
    timer = setTimeout(() => {
      isLong = true
      run()
    }, 500)
  }
  const touches = {
    pointerdown: start,
    pointerup: cancel,
    pointercancel: cancel,
    pointerleave: cancel,
    contextmenu: (event: Event) => event.preventDefault(),
  }
  return { touches, wasLong: () => isLong }
}
