// Looks at a page of the running app at phone size: node scripts/look.mjs <address> <picture.png> [text to tap …]
import { chromium } from 'playwright-core'
import { findBrowser } from './browser.mjs'

const [address = '/pages/startup', picture = '/tmp/look.png', ...taps] = process.argv.slice(2)
const origin = process.env.ORIGIN ?? 'http://localhost:4500'
const browser = await chromium.launch({
  executablePath: findBrowser(),
  args: [
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    '--disable-quic',
  ],
})
const [width, height] = (process.env.SIZE || '360x700').split('x').map(Number)
const context = await browser.newContext({
  viewport: { width, height },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'zh-CN',
  timezoneId: 'Asia/Shanghai',
})
if (!process.env.SIGNED_OUT)
  await context.addInitScript(
    () =>
      self === top && (localStorage.getItem('token') ?? localStorage.setItem('token', '"sandbox"')),
  )
const page = await context.newPage()
page.on('pageerror', error => console.log('ERROR', error.message))
page.on('console', message => message.type() === 'error' && console.log('CONSOLE', message.text()))
page.on(
  'response',
  response => response.status() >= 400 && console.log(response.status(), response.url()),
)
await page.goto(`${origin}/#${address}`).catch(() => {
  console.log(
    `Nothing answers at ${origin}: start the app with "npm run dev", or name its address in ORIGIN`,
  )
  process.exit(1)
})
await page.waitForLoadState('networkidle')
/** "label=value" types, "wait:500" waits, anything else is tapped. */
async function take(text) {
  const [, label, value] = /^([^=]+)=(.*)$/.exec(text) ?? []
  if (text.startsWith('wait:')) await page.waitForTimeout(Number(text.slice(5)))
  else if (label)
    await page
      .locator('[data-shown=true]')
      .getByPlaceholder(label)
      .or(page.getByLabel(label))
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
  const isDone = await take(text).then(
    () => true,
    () => false,
  )
  if (isDone) continue
  console.log(`Could not do "${text}": the picture shows the page as it stood then`)
  process.exitCode = 1
  break
}
await page.waitForTimeout(300)
await page.screenshot({ path: picture })
await browser.close()
