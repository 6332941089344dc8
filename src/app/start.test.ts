import { expect, test, vi } from 'vitest'
import { createMemoryHistory } from 'vue-router'
import { useUser } from '@/backend/user'
import { closeDialog } from '@/platform/dialog'
import { storage } from '@/platform/storage'
import { createSandbox } from '~/sandbox/app'
import { createStaffApp } from './start'

/** Starts the app as a reload or a link does: with a token on the device, but without a loaded user. */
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
  const requestsTo = (end: string) => requests.filter(({ path }) => path.endsWith(end))
  return { stack, host, stop, requestsTo }
}

test('a page opened by its address waits for the user data, but also opens if that fails to load', async () => {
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

test('the data of the first screen loads in parallel with the user data, and only once', async () => {
  const { user, roles, permissions } = createSandbox().world
  const screens = [
    ['/', 'listHotNews', '澜州湾片区综合管廊全线贯通'],
    ['/pages/home/homeIndex/home', 'listHotNews', '澜州湾片区综合管廊全线贯通'],
    ['/pages/home/homeAgency/index?type=1', 'todo/list', '工程物资出库'],
  ] as const
  for (const [address, path, sees] of screens) {
    const infos: ((answer: Response) => void)[] = []
    storage.set('userId', user.userId)
    const { host, stop, requestsTo } = await reload(
      address,
      () => new Promise(resolve => infos.push(resolve)),
    )
    await vi.waitFor(() => expect(requestsTo(path)).toHaveLength(1))
    expect(requestsTo(path)[0]!.headers['x-req-userid']).toBe(String(user.userId))
    expect(infos).toHaveLength(1)
    infos[0]!(Response.json({ code: 200, user, roles, permissions }))
    await vi.waitFor(() => expect(host.textContent).toContain(sees))
    expect(requestsTo(path)).toHaveLength(1)
    stop()
  }
})

test('an expired session leads to the sign-in screen, even if the sign-out request fails', async () => {
  let code = 1002
  const { user } = createSandbox().world
  const { stack, stop } = await reload('/pages/nowhere', () => Response.json({ code, user }))
  await vi.waitFor(() => {
    const dialog = document.querySelector<HTMLElement>('.van-dialog')!
    // Vant reuses one dialog element: that of an earlier test may still be there, closed.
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
