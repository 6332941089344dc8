// Measures how long pages of a running "npm start" take to load on a slow phone with a slow connection:
//   node scripts/measure.mjs [address=text …]
// The time ends when the text appears. With LIST=1, it also lists the requests.
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { findBrowser } from './browser.mjs'

/**
 * Each entry is an address and, after the equals sign, the text whose appearance ends the
 * measurement.
 */
const firstScreens = [
  '/pages/home/homeIndex/home=1265',
  '/pages/home/homeAgency/index=工程物资出库',
  '/pages/home/workBench/index=检查鹭洲体育馆临边防护',
]
const origin = process.env.ORIGIN ?? `http://localhost:${process.env.PORT || 4500}`
const browser = await chromium.launch({ executablePath: findBrowser() })

/**
 * Loads the address once and returns the time with the requests made until then. Each call has its
 * own context, so nothing is cached from an earlier run.
 */
async function open(address, text) {
  const context = await browser.newContext({
    viewport: { width: 360, height: 700 },
    isMobile: true,
  })
  await context.addInitScript(sought => {
    if (self !== top) return
    localStorage.setItem('token', '"sandbox"')
    localStorage.setItem('userId', '1024')
    // Measure inside of the page: a throttled page responds late to queries from outside.
    const look = () => {
      // performance.now() counts from the start of the page's navigation, so this is the loading
      // time itself. Until the text is there, the check repeats with each animation frame.
      if (document.body?.innerText.includes(sought)) self.stoodAt = performance.now()
      else requestAnimationFrame(look)
    }
    look()
  }, text)
  const page = await context.newPage()
  const phone = await context.newCDPSession(page)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await phone.send('Network.enable')
  // Throughput is in bytes per second: 4e6 / 8 is 500,000, or 4 Mbit/s. The latency is in
  // milliseconds.
  await phone.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 60,
    downloadThroughput: 4e6 / 8,
    uploadThroughput: 4e6 / 8,
  })
  const requests = []
  const started = Date.now()
  // These times count from just before the navigation, on the clock of this script, so they can
  // differ slightly from the time measured in the page.
  page.on('request', request => requests.push({ request, at: Date.now() - started }))
  // Returns as soon as the navigation is committed. The wait for the text follows below.
  await page.goto(`${origin}/#${address}`, { waitUntil: 'commit' })
  await page.waitForFunction(() => self.stoodAt)
  const time = Math.round(await page.evaluate(() => self.stoodAt))
  // The listener keeps adding requests while the bodies are read, so a copy fixes the list at this
  // point.
  const until = requests.slice()
  const sizes = await Promise.all(
    until.map(async ({ request }) => {
      const body = await request
        .response()
        .then(response => response?.body())
        .catch(() => undefined)
      // The size is that of the body after compressing it here, not the number of bytes
      // transferred. A request without a readable body counts as 0.
      return body ? gzipSync(body).length : 0
    }),
  )
  await context.close()
  return {
    time,
    requests: until.map(({ request, at }, i) => ({ url: request.url(), at, size: sizes[i] })),
  }
}

/**
 * Arguments replace the default screens instead of adding to them.
 */
const wanted = process.argv.length > 2 ? process.argv.slice(2) : firstScreens
for (const each of wanted) {
  const [address, text] = each.split('=')
  const runs = []
  for (let i = 0; i < 5; i++) runs.push(await open(address, text))
  // Sorting by time puts the fastest run first. The requests and sizes printed below come from
  // that same run.
  const [fastest] = runs.sort((a, b) => a.time - b.time)
  const bytes = fastest.requests.reduce((sum, { size }) => sum + size, 0)
  console.log(
    `${address}: ${fastest.time} ms (fastest of ${runs.length} runs), ${fastest.requests.length} requests, ${Math.round(bytes / 1000)} kB`,
  )
  if (process.env.LIST)
    for (const { url, at, size } of fastest.requests)
      console.log(
        `${String(at).padStart(6)} ms ${String(size).padStart(7)}  ${url.replace(origin, '').slice(0, 90)}`,
      )
}
await browser.close()
