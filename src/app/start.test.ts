import { expect, test, vi } from 'vitest'
import { createMemoryHistory } from 'vue-router'
import { useUser } from '@/backend/user'
import { closeDialog } from '@/platform/dialog'
import { storage } from '@/platform/storage'
import { createSandbox } from '~/sandbox/app'
import { createStaffApp } from './start'

/** The app as a reload or a link starts it: with a token on the device, and nobody in the store. */
async function reload(address: string, getInfo?: () => Response | Promise<Response>) {
  const { app: server, requests } = createSandbox()
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) => {
    if (url.includes('logout')) throw new TypeError('no network')
    if (url.includes('getInfo') && getInfo) return getInfo()
    return server.request(new Request(url, { ...init, signal: undefined }))
  })
  storage.set('token', 'kept')
  const { app, stack, start } = createStaffApp(createMemoryHistory())
  const host = document.body.appendChild(document.createElement('div'))
  void start(address).then(() => app.mount(host))
  const stop = () => {
    app.unmount()
    host.remove()
  }
  const asked = (end: string) => requests.filter(({ path }) => path.endsWith(end))
  return { stack, host, stop, asked }
}

test('a page opened by its address finds the user loaded, or opens without him', async () => {
  let give = (_answer: Response) => {}
  const late = new Promise<Response>(resolve => (give = resolve))
  const first = await reload('/pages/nowhere', () => late)
  await new Promise(resolve => setTimeout(resolve, 100))
  expect(first.host.textContent).toBe('')
  const { user, roles, permissions } = createSandbox().world
  give(Response.json({ code: 200, user, roles, permissions }))
  await vi.waitFor(() => expect(first.host.textContent).toContain('页面不存在'))
  expect(useUser().nickName).toBe('周青')
  first.stop()

  const second = await reload('/pages/nowhere', () => Promise.reject(new Error('no network')))
  await vi.waitFor(() => expect(second.host.textContent).toContain('页面不存在'))
  second.stop()
})

test('a first screen is asked for together with who the user is, and only once', async () => {
  const { user, roles, permissions } = createSandbox().world
  const screens = [
    ['/', 'listHotNews', '澜州湾片区综合管廊全线贯通'],
    ['/pages/home/homeIndex/home', 'listHotNews', '澜州湾片区综合管廊全线贯通'],
    ['/pages/home/homeAgency/index?type=1', 'todo/list', '工程物资出库'],
  ] as const
  for (const [address, path, sees] of screens) {
    const infos: ((answer: Response) => void)[] = []
    storage.set('userId', user.userId)
    const { host, stop, asked } = await reload(
      address,
      () => new Promise(resolve => infos.push(resolve)),
    )
    await vi.waitFor(() => expect(asked(path)).toHaveLength(1))
    expect(asked(path)[0]!.headers['x-req-userid']).toBe(String(user.userId))
    expect(infos).toHaveLength(1)
    infos[0]!(Response.json({ code: 200, user, roles, permissions }))
    await vi.waitFor(() => expect(host.textContent).toContain(sees))
    expect(asked(path)).toHaveLength(1)
    stop()
  }
})

test('a sign-in that has ended meanwhile leads to the sign-in screen, whatever becomes of the sign-out', async () => {
  let code = 1002
  const { user } = createSandbox().world
  const { stack, stop } = await reload('/pages/nowhere', () => Response.json({ code, user }))
  await vi.waitFor(() => {
    const dialog = document.querySelector<HTMLElement>('.van-dialog')!
    // The kit keeps one dialog: the one of an earlier test may still lie there, closed.
    expect(dialog.style.display).not.toBe('none')
    dialog.querySelector<HTMLElement>('.van-dialog__confirm')!.click()
  })
  await vi.waitFor(() =>
    expect(stack.top.value).toMatchObject({ path: '/pages/login/login', state: 'ready' }),
  )
  code = 200
  await stack.switchTab('/pages/home/homeIndex/home')
  await vi.waitFor(() => expect(stack.top.value?.state).toBe('ready'))
  closeDialog()
  stop()
})
