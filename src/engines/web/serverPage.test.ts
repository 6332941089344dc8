import { afterEach, expect, test, vi } from 'vitest'
import { registerPages } from '@/screens/pages'
import settings from '@/settings'
import { cleanUp } from '@/test/cleanups'
import { openScreen } from '@/test/kit'
import { pageUrl, webPage, type ServerPage } from './serverPage'

afterEach(() => {
  settings.profiles = 'prod'
})

test('the address of a report has the format that its back-end expects', () => {
  const report: ServerPage = { path: '/psi/webView/graph/month', devPort: 9202, param: () => '' }
  const chart: ServerPage = {
    path: '/law/chart',
    devPort: 9502,
    token: false,
    param: query => query,
  }
  const map: ServerPage = { path: '/map', map: true }
  const cases: [ServerPage, 'prod' | 'dev', string][] = [
    [report, 'prod', 'http://localhost:4500/psi/webView/graph/month?token=a%26b&param=%22%22'],
    [report, 'dev', 'http://localhost:9202/psi/webView/graph/month?token=a%26b&param=%22%22'],
    [
      chart,
      'dev',
      'http://localhost:9502/law/chart?param=%7B%22name%22%3A%22%E8%B4%A2%E5%8A%A1%22%7D',
    ],
    [map, 'prod', 'http://localhost:4500/map?version=5&token=a%26b'],
    [map, 'dev', ''],
    [{ path: '/hr/year', origin: 'https://hr.test' }, 'prod', 'https://hr.test/hr/year'],
    [
      { path: '/gcgl/plan', devAddress: 'http://plan.test/plan', token: false },
      'dev',
      'http://plan.test/plan',
    ],
  ]
  for (const [page, profile, address] of cases) {
    settings.profiles = profile
    expect(pageUrl(page, { name: '财务' }, 'a&b', 5)).toBe(address)
  }
  expect(pageUrl(map, {}, '', 5)).toBe('')
})

test('a page gets the current token on request, unless it is silent or from another origin', async () => {
  const jsFunction = vi.fn<(...texts: string[]) => void>()
  const load = (more: Partial<ServerPage>) => webPage({ path: '/report', ...more })
  registerPages(
    [
      { path: '/report', load: load({}) },
      { path: '/silent', load: load({ silent: true }) },
      { path: '/outside', load: load({ origin: 'https://elsewhere.test' }) },
    ],
    async () => [],
  )
  for (const path of ['/report', '/silent', '/outside']) {
    await openScreen(path)
    const frame = await vi.waitFor(
      () => document.querySelector('iframe') ?? Promise.reject(new Error('no frame')),
    )
    const page = Object.assign(new EventTarget(), { jsFunction })
    Object.defineProperties(frame, {
      contentWindow: { value: page },
      contentDocument: { value: {} },
    })
    localStorage.setItem('token', '"newer"')
    const ask = (source: unknown) =>
      dispatchEvent(Object.assign(new Event('message'), { source, data: { action: 'token' } }))
    ask(new EventTarget())
    ask(page)
    cleanUp()
  }
  expect(jsFunction.mock.calls.map(([token, what]) => [token, what])).toEqual([
    ['newer', 'setToken'],
  ])
})

test('the reload button can load a page past the cache', async () => {
  const load = webPage({ path: '/ranking', reloadButton: '公司排名', bypassesCache: true })
  registerPages([{ path: '/ranking', load }], async () => [])
  const screen = await openScreen('/ranking')
  const shownUrl = () => document.querySelector('iframe')?.getAttribute('src')
  const url = 'http://localhost:4500/ranking?token=test-token'
  await vi.waitFor(() => expect(shownUrl()).toBe(url))
  await screen.tap('公司排名')
  expect(shownUrl()?.replace(/\d+$/, 'N')).toBe(`${url}&?version=N`)
})

test('only an embedded page of the same origin can open screens of the app', async () => {
  registerPages(
    [
      { path: '/map', load: webPage({ path: '/map' }) },
      { path: '/pages/project', load: webPage({ path: '/project' }) },
    ],
    async () => [],
  )
  const screen = await openScreen('/map')
  const frame = await vi.waitFor(
    () => document.querySelector('iframe') ?? Promise.reject(new Error('no frame')),
  )
  const page = Object.assign(new EventTarget(), { postMessage() {} })
  Object.defineProperty(frame, 'contentWindow', { value: page })
  const ask = (origin: string, url: string) =>
    dispatchEvent(
      Object.assign(new Event('message'), {
        source: page,
        origin,
        data: { type: 'call', data: { name: 'open', arg: { url } } },
      }),
    )
  const opened = () => screen.stack.top.value
  ask('https://elsewhere.test', '/pages/project?id=1')
  ask(location.origin, 'https://elsewhere.test/pages/project?id=2')
  ask(location.origin, '/pages/project?id=3')
  await vi.waitFor(() => expect(opened()?.path).toBe('/pages/project'))
  expect(opened()?.query).toEqual({ id: '3' })
  expect(screen.stack.ids.value).toHaveLength(2)
})
