import { onUnmounted } from 'vue'

/** Tells a long press from a tap: bind `touches` to the element, and leave out the tap that follows when `wasLong` gives true. */
export function useLongPress(run: () => unknown) {
  let holding: ReturnType<typeof setTimeout> | undefined
  let long = false
  const letGo = () => clearTimeout(holding)
  onUnmounted(letGo)
  function hold() {
    long = false
    letGo()
    holding = setTimeout(() => {
      long = true
      run()
    }, 500)
  }
  const touches = {
    pointerdown: hold,
    pointerup: letGo,
    pointercancel: letGo,
    pointerleave: letGo,
    contextmenu: (event: Event) => event.preventDefault(),
  }
  return { touches, wasLong: () => long }
}
