import { availableParallelism } from 'node:os'
import type { Request } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import type { Page } from '@/screens/pages'
import { broken } from './answers'
import { launch, origin, signedIn } from './browser'

// The modules with the lists of pages import code that reads `location`.
Object.assign(globalThis, { location: new URL(origin) })
const parts = import.meta.glob<Page[]>('../src/features/*/pages.ts', { import: 'pages' })
/** `PAGES=car,seal` opens only the pages whose path contains one of these. */
const wanted = process.env.PAGES?.split(',') ?? ['']
const built: string[] = (await Promise.all(Object.values(parts).map(load => load())))
  .flat()
  .map(({ path }) => path)
  .filter(path => !path.startsWith('/pages/dev/')) // not in the built app
const pages = built.filter(path => wanted.some(part => path.includes(part)))

/** Parameters that many pages get from the page that opens them. */
const about = 'projectId=101&projectNumber=XM-2026-101&villageId=1&companyId=1'
/** Pages that redirect at once. */
const blank = ['/pages/startup']
const empty = 'shows nothing'
const good = 'all that was asked for'
const hollow = 'records without values'
/** The good responses come last, because the app caches them. */
const answers = [...Object.keys(broken), good]
const complaints = new Map(answers.map(each => [each, [] as string[]]))
/** Pages that a tap on a record has opened. */
const withRecord = new Set<string>()

/** Opens a browser tab for a signed-in user, which visits one page after the other. */
async function openTab(complain: (text: string, only?: string) => void) {
  const browser = await launch()
  const context = await signedIn(browser)
  // Avoid sending the log to the test process.
  await context.addInitScript(() => Object.assign(console, { debug() {} }))
  const tab = await context.newPage()
  tab.on('pageerror', error =>
    complain(error.stack?.split('\n').slice(0, 3).join(' ') ?? error.message),
  )
  // Vue catches errors in components and only logs them. The browser also logs failed requests.
  tab.on('console', message => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource'))
      complain(message.text())
  })
  tab.on(
    'response',
    response =>
      response.status() >= 400 && complain(`${response.status()} ${response.url()}`, good),
  )

  const inFlight = new Set<Request>()
  let timer: ReturnType<typeof setTimeout>
  let onIdle = () => {}
  function restartTimer() {
    clearTimeout(timer)
    timer = setTimeout(
      () => {
        // Some requests never finish for the browser, such as the script of a worker whose page has closed.
        inFlight.clear()
        onIdle()
      },
      inFlight.size ? 10_000 : 40,
    )
  }
  function end(request: Request) {
    inFlight.delete(request)
    restartTimer()
  }
  tab
    .on('request', request => {
      inFlight.add(request)
      restartTimer()
    })
    .on('requestfinished', end)
    .on('requestfailed', end)
  await tab.goto(`${origin}/#/pages/common/index`)
  return {
    /** Runs a function in the page, and waits until no request has been in flight for a moment. */
    async run<Given, Result>(step: (given: Given) => Result, given: Given) {
      const result = await tab.evaluate(step as never, given)
      await new Promise<void>(resolve => {
        onIdle = resolve
        restartTimer()
      })
      return result as Awaited<Result>
    },
    answer: (how: string) => context.setExtraHTTPHeaders({ 'x-answers': encodeURIComponent(how) }),
    close: () => browser.close(),
  }
}

/** Opens a page and waits until it has rendered. */
async function goTo({ path, about }: { path: string; about: string }) {
  const address = `#${path}?${about}`
  const find = (part: string) =>
    document.querySelector(`section[data-visible=true][data-path="${path}"] > .content > ${part}`)
  const isRendered = () => find('.page') !== null
  const failed = () => find('.page-state button') !== null
  for (let i = 0; i < 1000 && !isRendered() && !failed(); i++) {
    // Close a dialog that the previous page has left open.
    document.querySelector<HTMLElement>('.van-dialog__cancel')?.click()
    // Repeat the navigation, as an open overlay cancels the first one.
    if (i % 100 === 0 && location.hash !== address) location.hash = address
    await new Promise(resolve => setTimeout(resolve, 10))
  }
  return isRendered()
    ? ''
    : `did not open: ${document.querySelector('main')!.innerText.slice(0, 80)}`
}

/** Returns what is wrong with the open page, after waiting for content that loads late. */
async function findFault(mustShow: boolean) {
  const drawn = 'img, canvas, svg, iframe, input, textarea, video'
  for (let i = 0; i < 200; i++) {
    const screen = document.querySelector<HTMLElement>('section[data-visible=true]')!
    const leaked = /.{0,20}(undefined|\bnull\b|NaN|\[object).{0,20}/.exec(screen.innerText)
    if (leaked) return `shows "${leaked[0]}"`
    const page = screen.querySelector('.page')
    if (!mustShow || page?.textContent!.trim() || page?.querySelector(drawn)) return ''
    await new Promise(resolve => setTimeout(resolve, 10))
  }
  return 'shows nothing'
}

/** Taps the first record of a list or table, and returns the path of the page that it has opened. */
async function openRecord() {
  const visibleScreen = () => document.querySelector<HTMLElement>('section[data-visible=true]')!
  const list = visibleScreen()
  const selectors = [
    'article :is(button, [role=button]):not([role=checkbox], footer *)',
    '.table-body .block > :first-child > .cell',
  ]
  const targets = selectors.flatMap(selector =>
    [...list.querySelectorAll<HTMLElement>(selector)].slice(0, 1),
  )
  for (const target of targets) {
    target.click()
    for (let i = 0; i < 10 && visibleScreen() === list; i++)
      await new Promise(resolve => setTimeout(resolve, 10))
    if (visibleScreen() !== list) return visibleScreen().dataset.path!
  }
  return ''
}

/** Opens pages one after the other, with each kind of response. */
async function visitPages(paths: string[]) {
  let how = ''
  let path = ''
  const complain = (text: string, only = how) =>
    text && only === how && complaints.get(how)!.push(`${path}: ${text}`)
  let tab = await openTab(complain)

  async function open() {
    const fault = await tab.run(goTo, { path, about })
    if (blank.includes(path)) return
    complain(fault || (await tab.run(findFault, how === good)))
    if (fault || ![good, hollow].includes(how)) return
    path += ', its first record'
    const detail = await tab.run(openRecord, undefined)
    if (!built.includes(detail)) return
    withRecord.add(detail)
    complain(await tab.run(findFault, how === good))
  }
  for (how of answers) {
    await tab.answer(how)
    // Start on another page: a single one would still be open, and send no requests.
    for (path of ['/pages/common/index', ...paths]) {
      const hangs = new Promise<true>(resolve => setTimeout(resolve, 40_000, true))
      if (!(await Promise.race([open(), hangs]))) continue
      complain('hangs')
      await tab.close()
      tab = await openTab(complain)
      await tab.answer(how)
    }
  }
  await tab.close()
}
beforeAll(async () => {
  const workerCount = Math.min(availableParallelism(), Math.ceil(pages.length / 4))
  const shares = Array.from({ length: workerCount }, (_, worker) =>
    pages.filter((_page, i) => i % workerCount === worker),
  )
  await Promise.all(shares.map(visitPages))
}, 3_600_000) // two processor cores need about a quarter of an hour

test('every page opens, gets its responses and shows something', () => {
  // A details page may be empty without its record.
  const forgiven = [...withRecord].map(path => `${path}: ${empty}`)
  expect(complaints.get(good)!.filter(each => !forgiven.includes(each))).toEqual([])
  console.log(`${pages.length} pages opened, ${withRecord.size} of them with a record`)
})
test.each(Object.keys(broken))('no page breaks on %s', how => {
  expect(complaints.get(how)).toEqual([])
})
