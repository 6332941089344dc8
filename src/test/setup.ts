import { afterAll } from 'vitest'

// PullRefresh reads window.scrollTop, a key that Vitest defines as undefined.
Object.assign(globalThis, { scrollTop: 0 })

// Vant measures heights 100 ms after mounting: a timer that outlives its test file would fail the run.
const timers = new Set<NodeJS.Timeout>()
const start = globalThis.setTimeout
globalThis.setTimeout = Object.assign((...args: Parameters<typeof start>) => {
  const timer = start(...args)
  timers.add(timer)
  return timer
}, start) as typeof start
afterAll(() => {
  timers.forEach(clearTimeout)
  globalThis.setTimeout = start
})
