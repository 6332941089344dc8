import type { Router, RouterHistory } from 'vue-router'

// Works around quirks of the browser's history. The memory history of tests has none: its state has no position.

/**
 * The router's position of the oldest history entry. Chromium keeps only 50 entries, and silently ignores a step back
 * beyond the oldest one.
 */
const firstPosition = {
  get: () => Number(sessionStorage.getItem('first-entry') ?? 0),
  set: (position: number) => sessionStorage.setItem('first-entry', String(position)),
}
/** Call this after adding an entry, while it is the last one. */
export function noteLastEntry({ state }: RouterHistory) {
  if ('position' in state) firstPosition.set(Number(state.position) - window.history.length + 1)
}
/** Returns how many steps back the history allows. */
export const availableSteps = ({ state }: RouterHistory) =>
  'position' in state ? Number(state.position) - firstPosition.get() : Infinity

/** Resolves at the event, or after 500 ms without one. */
const eventOrTimeout = (target: EventTarget, event: string) =>
  new Promise(resolve => {
    target.addEventListener(event, resolve, { once: true })
    setTimeout(resolve, 500)
  })

/** Goes back up to this many steps without a navigation of the router. */
export async function rewind(history: RouterHistory, steps: number) {
  const possible = Math.min(steps, availableSteps(history))
  if (possible < 1) return
  // There is no popstate if the step undid a link in an iframe.
  const arrived = 'position' in history.state && eventOrTimeout(window, 'popstate')
  history.go(-possible, false)
  await arrived
}

/**
 * Call this after a step back. Goes back further if the step only undid a link followed in an iframe, as those are
 * history entries too.
 */
export async function skipFrameEntries(router: Router, isGoingBack: () => boolean) {
  const frame = document.querySelector('[data-visible=true] iframe')
  if (!frame) return
  await eventOrTimeout(frame, 'load')
  if (!isGoingBack()) return
  router.go(-1)
  await skipFrameEntries(router, isGoingBack)
}
