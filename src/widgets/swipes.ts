/**
 * Returns touch listeners that call `turn` with 1 for a swipe to the left, and -1 for one to the right. Mostly vertical
 * movements are ignored. The element needs `touch-action: pan-y`, because some browsers take a quick swipe for a step
 * back.
 */
export function createSwipeListeners(onSwipe: (by: 1 | -1) => unknown, minDistance = 70) {
  let start: Touch | undefined
  return {
    touchstart: ({ touches }: TouchEvent) => {
      start = touches.length === 1 ? touches[0] : undefined
    },
    touchend({ changedTouches: [end] }: TouchEvent) {
      if (!start || !end) return
      const dx = end.clientX - start.clientX
      const dy = end.clientY - start.clientY
      if (Math.abs(dx) > Math.max(minDistance, Math.abs(dy))) onSwipe(dx < 0 ? 1 : -1)
    },
  }
}
