import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { badge } from '@/platform/badge'
import { installer, type Download, type Package } from '@/platform/installer'
import { push, type PushMessage } from '@/platform/push'
import { runtime } from '@/platform/runtime'
import { storage } from '@/platform/storage'
import type { UpdateManifest } from '@/platform/updates'
import settings from '@/settings'
import { openScreen } from '@/test/kit'
import { launch } from './launch'

/** Mocks the phone's functions. */
function fakePhone() {
  const phone = {
    tap: (_payload?: unknown) => {},
    receive: (_message: PushMessage) => {},
    badge: vi.spyOn(badge, 'set').mockImplementation(() => {}),
    notify: vi.spyOn(push, 'notify').mockImplementation(() => {}),
    restart: vi.spyOn(runtime, 'restart').mockImplementation(() => {}),
    download: vi.spyOn(installer, 'download'),
  }
  vi.spyOn(push, 'clientId').mockResolvedValue('phone-1')
  vi.spyOn(push, 'onClick').mockImplementation(run => {
    phone.tap = run
  })
  vi.spyOn(push, 'onReceive').mockImplementation(run => {
    phone.receive = run
  })
  return phone
}
let phone: ReturnType<typeof fakePhone>
const { platform } = runtime
beforeEach(() => {
  phone = fakePhone()
})
afterEach(() => {
  runtime.platform = platform
  vi.restoreAllMocks()
  vi.useRealTimers()
})

test('launching binds the user to the push id of the device', async () => {
  const screen = await openScreen('/pages/nowhere')
  launch()
  await vi.waitFor(() =>
    expect(screen.requests.find(({ path }) => path.endsWith('bind_user'))?.body).toEqual({
      appPackageName: 'com.tarnix.lqapp',
      cid: 'phone-1',
    }),
  )
  expect(storage.get('cid')).toBe('phone-1')
})

test('the push service is not used before the user accepts the privacy policy', async () => {
  runtime.platform = 'ios'
  const screen = await openScreen('/pages/startup', {}, { signedIn: false })
  launch()
  await screen.see('不同意并退出')
  expect(push.clientId).not.toHaveBeenCalled()
  await screen.tap('同意')
  await vi.waitFor(() => expect(storage.get('cid')).toBe('phone-1'))
})

test('a tapped notification opens its page, the first one after a longer delay', async () => {
  const { stack } = await openScreen('/pages/nowhere')
  launch()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const path = () => stack.top.value?.path
  const after = (ms: number) => vi.advanceTimersByTimeAsync(ms)
  const tap = (payload?: object) => {
    phone.badge.mockClear() // lists that are still loading set it too
    phone.tap(payload)
    expect(phone.badge.mock.calls).toEqual([[0]])
  }
  tap()
  tap({ app_page_path: '/pages/a?id=1' })
  await after(1900)
  expect(path()).toBe('/pages/nowhere')
  await after(100)
  expect([path(), stack.top.value?.query, stack.ids.value.length]).toEqual([
    '/pages/a',
    { id: '1' },
    2,
  ])
  tap({ app_page_path: '/pages/b', app_route_type: 3 })
  const mine = '/pages/home/homeMine/index'
  tap({ app_page_path: mine, app_route_type: '1' })
  await after(500)
  expect([path(), stack.ids.value]).toEqual([mine, [mine]]) // as a tab, with the tab bar
})

test('a page opened from a notification stays open after the start-up screen', async () => {
  let enter = (_answer: Response) => {}
  const late = new Promise<Response>(resolve => (enter = resolve))
  const { stack, sandbox } = await openScreen(
    '/pages/startup',
    {},
    { answer: ({ url }) => (url.includes('getInfo') ? late : undefined) },
  )
  launch()
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  phone.tap({ app_page_path: '/pages/a' })
  await vi.advanceTimersByTimeAsync(3000)
  expect(stack.top.value?.path).toBe('/pages/startup')
  enter(Response.json({ code: 200, user: sandbox.world.user }))
  await vi.waitFor(() =>
    expect(stack.ids.value).toEqual(['/pages/home/homeIndex/home', expect.any(Number)]),
  )
})

test('a push message that arrives while the app is running is shown as a notification', async () => {
  await openScreen('/pages/nowhere')
  const message = { title: '待办', content: '一条审批', payload: { app_page_path: '/x' } }
  launch()
  phone.receive(message)
  expect(phone.notify.mock.calls).toEqual([[message]])
})

const here = 'http://localhost:4500'
beforeEach(() => {
  settings.packageHosts = ['localhost:4500', '10.0.0.1']
})
afterEach(() => {
  settings.packageHosts = []
})
const urls = {
  apkUrl: `${here}/app.apk`,
  apkSha256: 'that of /app.apk',
  wgtUrl: `${here}/app.wgt`,
  wgtSha256: 'that of /app.wgt',
}
async function launchWith(manifest: UpdateManifest | string, status = 200) {
  const screen = await openScreen(
    '/pages/nowhere',
    {},
    {
      answer: ({ url }) =>
        url.includes('app.json')
          ? new Response(typeof manifest === 'string' ? manifest : JSON.stringify(manifest), {
              status,
            })
          : undefined,
    },
  )
  launch()
  return screen
}

test.each<[offers: string, manifest: UpdateManifest | string, platform?: 'ios', status?: number]>([
  ['', { apkVersion: 5, wgtVersion: 174, ...urls }],
  ['/app.wgt', { apkVersion: 5, wgtVersion: 173, ...urls }],
  ['/app.apk', { apkVersion: '5' as never, wgtVersion: 174, ...urls }],
  ['', { apkVersion: 6, wgtVersion: 175, ...urls }, 'ios'],
  ['/app.wgt', { apkVersion: 5, wgtVersion: 175, ...urls }, 'ios'],
  ['', { apkVersion: 6, wgtVersion: 175, ...urls }, undefined, 404],
  ['', '<html>'],
  ['', 'null'],
  ['', { apkVersion: 5, wgtVersion: 175, wgtUrl: 'https://elsewhere.example/app.wgt' }],
  ['', { apkVersion: 5, wgtVersion: 175, wgtUrl: 'http://10.0.0.1/app.wgt' }],
])('offers "%s" for %j %s', async (offered, manifest, on, status) => {
  if (on) runtime.platform = on
  phone.download.mockResolvedValue({ status: 404, install: async () => true })
  const screen = await launchWith(manifest, status)
  if (!offered) {
    await new Promise(resolve => setTimeout(resolve, 30))
    return expect(document.querySelector('.van-dialog')?.textContent ?? '').not.toContain(
      '版本更新',
    )
  }
  await screen.see('是否下载更新')
  await screen.tap('下载')
  await screen.see('Download failed: 404')
  expect(phone.download.mock.calls[0]![0]).toMatchObject({
    url: here + offered,
    sha256: `that of ${offered}`,
  })
  await screen.tap('确定')
  expect(phone.restart).not.toHaveBeenCalled()
})

test('an update shows its progress, and restarts the app once it is installed', async () => {
  let progress = (_received: number, _total: number) => {}
  let arrive = (_download: Download) => {}
  phone.download.mockImplementation((_newer: Package, tell) => {
    progress = tell
    return new Promise(resolve => (arrive = resolve))
  })
  const screen = await launchWith({ version: '1.0.175', apkVersion: 5, wgtVersion: 175, ...urls })
  await screen.see('有新版本1.0.175，是否下载更新')
  expect(screen.text()).not.toContain('取消')
  await screen.tap('下载')
  await screen.see('正在下载')
  for (const [received, total, shown] of [
    [10, 0, '正在下载0%'],
    [1.5, 3, '正在下载50%'],
  ] as const) {
    progress(received, total)
    await screen.see(shown)
  }
  const failure = Object.assign(new Error('空间不足'), { code: -12 })
  arrive({ status: 200, install: () => Promise.reject(failure) })
  await screen.see('安装wgt文件失败[-12]：空间不足')
  await screen.tap('确定')
  expect(phone.restart).not.toHaveBeenCalled()

  launch()
  await screen.tap('下载')
  await vi.waitFor(() => expect(phone.download).toHaveBeenCalledTimes(2))
  arrive({ status: 200, install: async () => true })
  await screen.see('应用资源更新完成！')
  expect(phone.restart).not.toHaveBeenCalled()
  await screen.tap('确定')
  await vi.waitFor(() => expect(phone.restart).toHaveBeenCalledOnce())
})
