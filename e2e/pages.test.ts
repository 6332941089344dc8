import type { Page as Tab, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Page } from '@/screens/pages'
import { origin, signedIn } from './browser'

// The lists of pages are data, but what stands beside them may ask where it runs.
Object.assign(globalThis, { location: new URL(origin) })
const parts = import.meta.glob<Page[]>('../src/features/*/pages.ts', { import: 'pages' })
/** `PAGES=car,seal` opens only the pages whose path holds one of these. */
const wanted = process.env.PAGES?.split(',') ?? ['']
const pages = (await Promise.all(Object.values(parts).map(load => load())))
  .flat()
  .filter(({ path }) => !path.startsWith('/pages/dev/')) // not in the built app
  .filter(({ path }) => wanted.some(part => path.includes(part)))

/** These show nothing of their own, or lead on at once. */
const blank = ['/pages/startup', '/pages/common/index', '/pages/common/pages/404/404']
/** What the app loads as files; everything else is a request to the back-ends. */
const ownFile = /^\/(app|static)\/|^\/(icons\.svg|index\.html)?$/

/** Waits until nothing has been under way for a moment. */
function requestsOf(tab: Tab) {
  let open = 0
  let last = Date.now()
  const count = (by: number) => () => {
    open += by
    last = Date.now()
  }
  tab.on('request', count(1)).on('requestfinished', count(-1)).on('requestfailed', count(-1))
  const isBusy = () => open > 0 || Date.now() - last < 60
  return async () => {
    last = Date.now()
    const end = last + 10_000
    while (isBusy() && Date.now() < end) await tab.waitForTimeout(20)
  }
}

/** Opens every page in one of four tabs and gives the complaints of each. */
async function openAll(prepare: (tab: Tab) => Promise<unknown>, mustShow: boolean) {
  const complaints: string[] = []
  const queue = [...pages]
  const work = async () => {
    const context = await signedIn()
    const tab = await context.newPage()
    let path = ''
    const complain = (text: string) => complaints.push(`${path}: ${text}`)
    tab.on('pageerror', error =>
      complain(error.stack?.split('\n').slice(0, 3).join(' ') ?? error.message),
    )
    // The framework catches what a component throws and only reports it. Refused requests are reported there too.
    tab.on('console', message => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource'))
        complain(message.text())
    })
    if (mustShow)
      tab.on(
        'response',
        response => response.status() >= 400 && complain(`${response.status()} ${response.url()}`),
      )
    const settled = requestsOf(tab)
    await prepare(tab)
    await tab.goto(`${origin}/#/pages/common/index`)
    for (let page = queue.shift(); page; page = queue.shift()) {
      path = page.path
      await tab.evaluate(to => (location.hash = `#${to}`), path)
      const screen = tab.locator(`section[data-shown=true][data-path="${path}"]`)
      const ready = await screen
        .locator('.page')
        .waitFor({ state: 'attached', timeout: 10_000 })
        .then(
          () => true,
          () => false,
        )
      if (!ready && !blank.includes(path))
        complain(`did not open: ${(await tab.locator('main').innerText()).slice(0, 80)}`)
      await settled()
      if (!ready || blank.includes(path)) continue
      const shown = await screen.innerText({ timeout: 2000 })
      const leaked = /.{0,20}(undefined|\bnull\b|NaN|\[object).{0,20}/.exec(shown)
      if (leaked) complain(`shows "${leaked[0]}"`)
      if (!mustShow) continue
      const shows = await screen.locator('.page').evaluate(element => {
        const drawn = 'img, canvas, svg, iframe, input, textarea, video'
        return element.textContent!.trim() !== '' || element.querySelector(drawn) !== null
      })
      if (!shows) complain('shows nothing')
    }
    await context.close()
  }
  await Promise.all([work(), work(), work(), work()])
  return complaints
}

test('every page opens, gets its answers and shows something', async () => {
  expect(await openAll(async () => {}, true)).toEqual([])
  console.log(`${pages.length} pages opened`)
})

/** The records in an answer keep their fields, with nothing in them. */
function hollow(value: unknown): unknown {
  if (!value || typeof value !== 'object') return value
  const fields = (of: object, to: (field: unknown) => unknown) =>
    Object.fromEntries(Object.entries(of).map(([key, field]) => [key, to(field)]))
  if (!Array.isArray(value)) return fields(value, hollow)
  return value.map(each => (each && typeof each === 'object' ? fields(each, () => null) : each))
}

const broken: Record<string, (route: Route) => Promise<void>> = {
  'records without values': async route => {
    const response = await route.fetch()
    const text = await response.text()
    if (!response.headers()['content-type']?.includes('json')) return route.fulfill({ response })
    return route.fulfill({ response, json: hollow(JSON.parse(text)) })
  },
  'no rows': route => route.fulfill({ json: { code: 200, msg: '' } }),
  null: route => route.fulfill({ json: null }),
  'data null': route => route.fulfill({ json: { code: 200, data: null, rows: null, total: null } }),
  'an error code': route => route.fulfill({ json: { code: 500, msg: '系统繁忙' }, status: 500 }),
  'a page of HTML': route =>
    route.fulfill({ body: '<html><h1>502</h1></html>', contentType: 'text/html', status: 502 }),
  'no answer': route => route.abort(),
}
test.each(Object.entries(broken))('no page breaks on %s', async (_name, answer) => {
  const breakAnswers = (tab: Tab) =>
    tab.route(
      url => url.origin === origin && !ownFile.test(url.pathname),
      route => answer(route),
    )
  expect(await openAll(breakAnswers, false)).toEqual([])
})
