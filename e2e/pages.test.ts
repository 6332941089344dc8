import { availableParallelism } from 'node:os'
import type { Request } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import type { Page } from '@/screens/pages'
import { broken } from './answers'
import { launch, origin, signedIn } from './browser'

// The lists of pages are data, but what stands beside them may ask where it runs.
Object.assign(globalThis, { location: new URL(origin) })
const parts = import.meta.glob<Page[]>('../src/features/*/pages.ts', { import: 'pages' })
/** `PAGES=car,seal` opens only the pages whose path holds one of these. */
const wanted = process.env.PAGES?.split(',') ?? ['']
const built: string[] = (await Promise.all(Object.values(parts).map(load => load())))
  .flat()
  .map(({ path }) => path)
  .filter(path => !path.startsWith('/pages/dev/')) // not in the built app
const pages = built.filter(path => wanted.some(part => path.includes(part)))

/** What many pages are about. The pages before them say so in the address. */
const about = 'projectId=101&projectNumber=XM-2026-101&villageId=1&companyId=1'
/** It leads on at once. */
const blank = ['/pages/startup']
const empty = 'shows nothing'
const good = 'all that was asked for'
const hollow = 'records without values'
/** What was answered well stays in the app, so that comes last. */
const answers = [...Object.keys(broken), good]
const complaints = new Map(answers.map(each => [each, [] as string[]]))
/** Pages that a tap on a record has opened. */
const withRecord = new Set<string>()

/** A tab that opens one page after the other, as somebody who is signed in. */
async function openTab(complain: (text: string, only?: string) => void) {
  const browser = await launch()
  const context = await signedIn(browser)
  // Each word to the console would come all the way to the test.
  await context.addInitScript(() => Object.assign(console, { debug() {} }))
  const tab = await context.newPage()
  tab.on('pageerror', error =>
    complain(error.stack?.split('\n').slice(0, 3).join(' ') ?? error.message),
  )
  // The framework catches what a component throws and only reports it. Refused requests are reported there too.
  tab.on('console', message => {
    if (message.type() === 'error' && !message.text().startsWith('Failed to load resource'))
      complain(message.text())
  })
  tab.on(
    'response',
    response =>
      response.status() >= 400 && complain(`${response.status()} ${response.url()}`, good),
  )

  const underWay = new Set<Request>()
  let timer: ReturnType<typeof setTimeout>
  let goOn = () => {}
  function listen() {
    clearTimeout(timer)
    timer = setTimeout(
      () => {
        // The browser never tells the end of some, such as the script of a worker whose page has gone.
        underWay.clear()
        goOn()
      },
      underWay.size ? 10_000 : 40,
    )
  }
  function end(request: Request) {
    underWay.delete(request)
    listen()
  }
  tab
    .on('request', request => {
      underWay.add(request)
      listen()
    })
    .on('requestfinished', end)
    .on('requestfailed', end)
  await tab.goto(`${origin}/#/pages/common/index`)
  return {
    /** Runs in the page, and waits until nothing has been under way for a moment. */
    async run<Given, Result>(step: (given: Given) => Result, given: Given) {
      const result = await tab.evaluate(step as never, given)
      await new Promise<void>(resolve => {
        goOn = resolve
        listen()
      })
      return result as Awaited<Result>
    },
    answer: (how: string) => context.setExtraHTTPHeaders({ 'x-answers': encodeURIComponent(how) }),
    close: () => browser.close(),
  }
}

/** Goes to a page and waits until it stands. */
async function goTo({ path, about }: { path: string; about: string }) {
  const address = `#${path}?${about}`
  const find = (part: string) =>
    document.querySelector(`section[data-shown=true][data-path="${path}"] > .content > ${part}`)
  const stands = () => find('.page') !== null
  const failed = () => find('.page-state button') !== null
  for (let i = 0; i < 1000 && !stands() && !failed(); i++) {
    // A question that the page before has asked stays until it is answered.
    document.querySelector<HTMLElement>('.van-dialog__cancel')?.click()
    // What lies over a page takes the first step for itself.
    if (i % 100 === 0 && location.hash !== address) location.hash = address
    await new Promise(resolve => setTimeout(resolve, 10))
  }
  return stands() ? '' : `did not open: ${document.querySelector('main')!.innerText.slice(0, 80)}`
}

/** What is wrong with the page that stands there. What loads late gets its time. */
async function look(mustShow: boolean) {
  const drawn = 'img, canvas, svg, iframe, input, textarea, video'
  for (let i = 0; i < 200; i++) {
    const screen = document.querySelector<HTMLElement>('section[data-shown=true]')!
    const leaked = /.{0,20}(undefined|\bnull\b|NaN|\[object).{0,20}/.exec(screen.innerText)
    if (leaked) return `shows "${leaked[0]}"`
    const page = screen.querySelector('.page')
    if (!mustShow || page?.textContent!.trim() || page?.querySelector(drawn)) return ''
    await new Promise(resolve => setTimeout(resolve, 10))
  }
  return 'shows nothing'
}

/** Taps on the first record of a list or a table. Gives the page that it has opened. */
async function openRecord() {
  const shown = () => document.querySelector<HTMLElement>('section[data-shown=true]')!
  const list = shown()
  const ways = [
    'article :is(button, [role=button]):not([role=checkbox], footer *)',
    '.table-body .block > :first-child > .cell',
  ]
  const ends = ways.flatMap(way => [...list.querySelectorAll<HTMLElement>(way)].slice(0, 1))
  for (const end of ends) {
    end.click()
    for (let i = 0; i < 10 && shown() === list; i++)
      await new Promise(resolve => setTimeout(resolve, 10))
    if (shown() !== list) return shown().dataset.path!
  }
  return ''
}

/** Opens some of the pages, one after the other, with every sort of answers. */
async function openThem(mine: string[]) {
  let how = ''
  let path = ''
  const complain = (text: string, only = how) =>
    text && only === how && complaints.get(how)!.push(`${path}: ${text}`)
  let tab = await openTab(complain)

  async function open() {
    const fault = await tab.run(goTo, { path, about })
    if (blank.includes(path)) return
    complain(fault || (await tab.run(look, how === good)))
    if (fault || ![good, hollow].includes(how)) return
    path += ', its first record'
    const detail = await tab.run(openRecord, undefined)
    if (!built.includes(detail)) return
    withRecord.add(detail)
    complain(await tab.run(look, how === good))
  }
  for (how of answers) {
    await tab.answer(how)
    for (path of mine) {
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
  const hands = Math.min(availableParallelism(), Math.ceil(pages.length / 4))
  const shares = Array.from({ length: hands }, (_, hand) =>
    pages.filter((_page, i) => i % hands === hand),
  )
  await Promise.all(shares.map(openThem))
}, 600_000)

test('every page opens, gets its answers and shows something', () => {
  // A detail without its record may be empty.
  const forgiven = [...withRecord].map(path => `${path}: ${empty}`)
  expect(complaints.get(good)!.filter(each => !forgiven.includes(each))).toEqual([])
  console.log(`${pages.length} pages opened, ${withRecord.size} of them with a record`)
})
test.each(Object.keys(broken))('no page breaks on %s', how => {
  expect(complaints.get(how)).toEqual([])
})
