/** Tells which tab a swipe turns to. A swipe goes on from where the last one has led, whatever was tapped since. */
export function useSwipes(count: () => number, turnTo: (tab: number) => unknown) {
  let page = 0
  let start: Touch | undefined
  return {
    touchstart: ({ touches }: TouchEvent) =>
      (start = touches.length === 1 ? touches[0] : undefined),
    touchend({ changedTouches: [end] }: TouchEvent) {
      if (!start || !end) return
      const across = end.clientX - start.clientX
      if (Math.abs(across) < 60 || Math.abs(across) < 2 * Math.abs(end.clientY - start.clientY))
        return
      const next = page - Math.sign(across)
      if (next < 0 || next >= count()) return
      page = next
      turnTo(page)
    },
  }
}
