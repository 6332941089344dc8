import browserConsole from 'node:console'
import { afterAll, afterEach, vi } from 'vitest'
import { forgetQuestions } from '@/platform/notices'
import { cleanUp } from './cleanups'
import { patience } from './patience'
import { things } from './shelf'

// Each request says in the log what becomes of it.
console.debug = () => {}

// The browser of the tests loads nothing into frames, and says so each time.
const complain = browserConsole.error.bind(browserConsole)
browserConsole.error = (...what: unknown[]) => {
  if (!String(what[0]).includes('Iframe page loading is disabled')) complain(...what)
}

const waitFor = vi.waitFor
vi.waitFor = (run, options = patience) => waitFor(run, options)

// The files of one worker share their modules: a hook in the kit would run for the first of them only.
afterEach(() => {
  cleanUp()
  // The choice of a file that a test has left open.
  document.querySelectorAll('body > input').forEach(input => input.remove())
  forgetQuestions()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers() // a day that a test has set would stand still in the next file
  localStorage.clear()
  things.clear()
  sessionStorage.clear()
})

// PullRefresh reads window.scrollTop, a key that Vitest defines as undefined.
Object.assign(globalThis, { scrollTop: 0 })

// What a user is given time to read, such as a toast before a screen leaves, takes 20 ms a second.
// Vant measures heights 100 ms after mounting: a timer that outlives its test file would fail the run.
const timers = new Set<NodeJS.Timeout>()
const start = globalThis.setTimeout
globalThis.setTimeout = Object.assign((...[run, ms = 0, ...rest]: Parameters<typeof start>) => {
  const timer = start(run, ms >= 1000 && ms < 2000 ? ms / 50 : ms, ...rest)
  timers.add(timer)
  return timer
}, start) as typeof start
afterAll(async () => {
  timers.forEach(clearTimeout)
  // A page that is still being fetched would look for its parts in a place that is gone.
  await vi.dynamicImportSettled()
  globalThis.setTimeout = start
  vi.waitFor = waitFor
})
