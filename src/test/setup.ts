import browserConsole from 'node:console'
import { afterAll, afterEach, vi } from 'vitest'
import { resetDialogs } from '@/platform/notices'
import { cleanUp } from './cleanups'
import { storedEntries } from './deviceStore'
import { waitOptions } from './waitOptions'

// Silence the log of requests.
console.debug = () => {}

// happy-dom doesn't load iframes, and logs an error for each.
const logError = browserConsole.error.bind(browserConsole)
browserConsole.error = (...what: unknown[]) => {
  if (!String(what[0]).includes('Iframe page loading is disabled')) logError(...what)
}

const waitFor = vi.waitFor
vi.waitFor = (run, options = waitOptions) => waitFor(run, options)

// The test files of a worker share their modules, so a hook in `kit.ts` would only run for the first file.
afterEach(() => {
  cleanUp()
  // File choosers that a test has left open.
  document.querySelectorAll('body > input').forEach(input => input.remove())
  resetDialogs()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers() // a fake date would persist in the next file
  localStorage.clear()
  storedEntries.clear()
  sessionStorage.clear()
})

// PullRefresh reads window.scrollTop, a key that Vitest defines as undefined.
Object.assign(globalThis, { scrollTop: 0 })

// Run delays of 1 to 2 s 50 times faster: they only give the user time to read, such as a toast before a screen closes.
// Clear all timers at the end, as one that outlives its test file fails the run: Vant measures heights after 100 ms.
const timers = new Set<NodeJS.Timeout>()
const start = globalThis.setTimeout
globalThis.setTimeout = Object.assign((...[run, ms = 0, ...rest]: Parameters<typeof start>) => {
  const timer = start(run, ms >= 1000 && ms < 2000 ? ms / 50 : ms, ...rest)
  timers.add(timer)
  return timer
}, start) as typeof start
afterAll(async () => {
  // A page that is still being imported would fail after the environment is torn down.
  await vi.dynamicImportSettled()
  // Only now, as a page sets a timer when it has been imported.
  timers.forEach(clearTimeout)
  globalThis.setTimeout = start
  vi.waitFor = waitFor
})
