// Takes a screenshot of a page of the running app at phone size:
//   node scripts/look.mjs <address> <picture.png> [action …]
// An action is a text to tap, "label=value" to fill in a field, or "wait:500" to wait for 500 ms.
// Variables: PORT or ORIGIN of the app, SIZE=360x700, SIGNED_OUT=1.
import { chromium } from 'playwright-core'
import { findBrowser } from './browser.mjs'

/**
 * Without arguments, this takes the startup page. Whatever follows the picture path is an action,
 * performed in the given order.
 */
const [address = '/pages/startup', picture = '/tmp/look.png', ...taps] = process.argv.slice(2)
const origin = process.env.ORIGIN ?? `http://localhost:${process.env.PORT || 4500}`
const browser = await chromium.launch({
  executablePath: findBrowser(),
  args: [
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    '--disable-quic',
  ],
})
/**
 * This is the size in CSS pixels. With the scale factor of 2 below, 360x700 gives a picture of 720
 * by 1400 pixels.
 */
const [width, height] = (process.env.SIZE || '360x700').split('x').map(Number)
const context = await browser.newContext({
  viewport: { width, height },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
})
// The init script runs before the app's own scripts, so the app starts with a token. It skips
// embedded frames and keeps a token that is already there. The inner quotes make the value a JSON
// string.
if (!process.env.SIGNED_OUT)
  await context.addInitScript(
    () =>
      self === top && (localStorage.getItem('token') ?? localStorage.setItem('token', '"sandbox"')),
  )
const page = await context.newPage()
// These listeners must be registered before the navigation, or errors during loading would be
// missed.
page.on('pageerror', error => console.log('ERROR', error.message))
page.on('console', message => message.type() === 'error' && console.log('CONSOLE', message.text()))
page.on(
  'response',
  response => response.status() >= 400 && console.log(response.status(), response.url()),
)
await page.goto(`${origin}/#${address}`).catch(() => {
  console.log(`There is no app at ${origin}. Start it with "npm run dev", or set PORT or ORIGIN.`)
  process.exit(1)
})
await page.waitForLoadState('networkidle')
async function perform(text) {
  // Splits at the first equals sign: "a=b=c" fills "b=c" into the field "a", and "a=" empties it.
  // Without an equals sign, both parts are undefined and the text is tapped.
  const [, label, value] = /^([^=]+)=(.*)$/.exec(text) ?? []
  // Several elements may match, and Playwright refuses to act on an ambiguous locator, so the last
  // match is used in both cases below.
  if (text.startsWith('wait:')) await page.waitForTimeout(Number(text.slice(5)))
  else if (label)
    await page
      .locator('[data-visible=true]')
      .getByPlaceholder(label)
      .or(page.getByLabel(label))
      .and(page.locator('input, textarea'))
      .last()
      .fill(value, { timeout: 5000 })
  else
    await page
      .getByText(text, { exact: true })
      .or(page.getByLabel(text, { exact: true }))
      .locator('visible=true')
      .last()
      .tap({ timeout: 5000 })
  await page.waitForTimeout(300)
}
for (const text of taps) {
  // A failed action becomes false instead of ending the script, so that the screenshot is still
  // taken. The remaining actions are skipped, and the exit code becomes 1.
  const isDone = await perform(text).then(
    () => true,
    () => false,
  )
  if (isDone) continue
  console.log(`"${text}" failed. The screenshot shows the page at that moment.`)
  process.exitCode = 1
  break
}
await page.waitForTimeout(300)
await page.screenshot({ path: picture })
await browser.close()
