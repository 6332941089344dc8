/**
 * Listeners for a box where a swipe leads on (1) or back (-1). What moves more up or down is no swipe. The box needs the
 * style `touch-action: pan-y`, or some browsers take a quick swipe for a step back.
 */
export function swipes(turn: (by: 1 | -1) => unknown, least = 70) {
  let start: Touch | undefined
  return {
    touchstart: ({ touches }: TouchEvent) =>
      void (start = touches.length === 1 ? touches[0] : undefined),
    touchend({ changedTouches: [end] }: TouchEvent) {
      if (!start || !end) return
      const across = end.clientX - start.clientX
      const down = end.clientY - start.clientY
      if (Math.abs(across) > Math.max(least, Math.abs(down))) turn(across < 0 ? 1 : -1)
    },
  }
}
