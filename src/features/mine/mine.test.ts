/*
 * Tests the user's own page and what starts from it: updates, the code scanner, web sign-in, the
 * work bench tab and cancelling the account. Responses, browser features and the sandbox are
 * replaced where a test needs a certain outcome. The tests then look at visible text, stored
 * values, sent requests or the stack of open pages.
 */
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { cleanUp } from '@/test/cleanups'
import { openScreen } from '@/test/kit'
import { createSandbox } from '~/sandbox/app'
import { handleCode } from './scanning'

const mine = '/pages/home/homeMine/index'
/**
 * Answers only the request for the update manifest; undefined leaves the others to the usual
 * handling.
 */
const manifest = (answer: () => Response) => (request: Request) =>
  request.url.includes('/app.json') ? answer() : undefined

test('an update is offered only if there is a newer version', async () => {
  const newer = {
    version: '1.0.175',
    wgtVersion: 175,
    wgtUrl: 'http://localhost:4500/assets/new.wgt',
  }
  // Only a valid manifest with a higher version counts. The same version, null, an error status
  // and a failed request must all stay silent.
  const cases: [() => Response, boolean][] = [
    [() => Response.json(newer), true],
    [() => Response.json({ ...newer, version: '1.0.174' }), false],
    [() => Response.json(null), false],
    [() => Response.json(newer, { status: 404 }), false],
    [() => Response.error(), false],
  ]
  for (const [answer, isOffered] of cases) {
    const screen = await openScreen(mine, {}, { answer: manifest(answer) })
    await screen.see('1.0.174')
    // Nothing on the page marks the absence of an offer, so a short pause gives the manifest time
    // to take effect.
    await new Promise(resolve => setTimeout(resolve, 20))
    expect(screen.text().includes('更新')).toBe(isOffered)
    // Removes the screen before the next case, or its text could be mistaken for the new one's.
    cleanUp()
  }
  // The offer itself appears, but a package from another host is refused once the download is
  // requested.
  const answer = manifest(() =>
    Response.json({ ...newer, wgtUrl: 'https://elsewhere.test/new.wgt' }),
  )
  const screen = await openScreen(mine, {}, { answer })
  await screen.tap('更新')
  await screen.tap('下载')
  await screen.see('安装包地址不受信任')
})

test('scanning the code of a form opens its record', async () => {
  // Replaces the browser's reader with one that finds a code at once. Of its colon-separated
  // fields only the second, form/7?x=1, is the record's id, and its ? and = must survive the
  // navigation.
  class Reader {
    static getSupportedFormats = async () => ['qr_code']
    detect = async () => [{ rawValue: 'anti:form/7?x=1:more' }]
  }
  vi.stubGlobal('BarcodeDetector', Reader)
  const mediaDevices = {
    getUserMedia: async () => Object.assign(new MediaStream(), { getTracks: () => [] }),
  }
  // The whole navigator is replaced, so the real user agent has to be carried over.
  vi.stubGlobal('navigator', { userAgent: navigator.userAgent, mediaDevices })
  const screen = await openScreen(mine)
  await screen.tap('扫一扫')
  await vi.waitFor(() => expect(screen.stack.top.value!.query).toEqual({ uid: 'form/7?x=1' }))
  expect(storage.get('camera')).toBe(true)

  // Without a colon there is no id. The message appears and the stack keeps its two pages.
  await handleCode('anti-fake without a second field')
  await screen.see('这不是完整的防伪码')
  expect(screen.stack.ids.value).toHaveLength(2)
})

test('the camera is turned off with the scanner, even if the code reader has failed to load', async () => {
  const stop = vi.fn()
  // Fails while the reader is being prepared, when the camera may already be on.
  vi.stubGlobal('BarcodeDetector', {
    getSupportedFormats: () => {
      throw new Error('no reader')
    },
  })
  const mediaDevices = {
    getUserMedia: async () => Object.assign(new MediaStream(), { getTracks: () => [{ stop }] }),
  }
  vi.stubGlobal('navigator', { userAgent: navigator.userAgent, mediaDevices })
  const screen = await openScreen('/pages/home/homeMine/scan')
  await screen.see('扫码功能没有加载成功')
  // Closing the screen must stop the track exactly once, despite the error.
  cleanUp()
  expect(stop).toHaveBeenCalledOnce()
})

test('a web sign-in reports success only if the server confirms it', async () => {
  // Used up in order: the first confirmed attempt is refused, the second succeeds.
  const answers = [
    { code: 500, msg: '二维码已过期' },
    { code: 200, msg: '' },
  ]
  const asked: string[] = []
  const answer = (request: Request) => {
    if (!request.url.includes('qrLogin')) return undefined
    // Reads the key back from the parsed URL. Its & would cut it short if it were not escaped.
    asked.push(new URL(request.url).searchParams.get('key')!)
    return Response.json(answers.shift())
  }
  const screen = await openScreen(mine, {}, { answer })
  for (const [button, message] of [['取消'], ['确定', '二维码已过期'], ['确定', '操作成功']]) {
    // The promise is kept and not awaited yet, because it settles only after a button in the
    // dialog is tapped.
    const done = handleCode('web:key&1')
    await screen.see('确定要授权登录澜州岚栖云吗？')
    await screen.tap(button!)
    await done
    if (message) await screen.see(message)
  }
  // Three rounds but two requests: cancelling sends nothing.
  expect(asked).toEqual(['web:key&1', 'web:key&1'])
})

test('the work bench replaces the second tab until it is switched off', async () => {
  const screen = await openScreen(mine)
  const tabs = () =>
    [...document.querySelectorAll('.tab-bar [role=tab]')].map(tab => tab.textContent!.trim())
  const before = tabs()
  // Tapping the name switches the bench on, and a second tap switches it off. Only the second tab
  // may change.
  await screen.tap('姓名')
  expect(tabs()).toEqual(['首页', '工作', before[2], '我的'])
  await screen.tap('姓名')
  expect(tabs()).toEqual(before)
})

test('cancelling the account requires confirmation, and closes all pages only when it succeeds', async () => {
  let isRefused = true
  const sandbox = createSandbox()
  // The slash and the hash have a meaning in URLs, so this number reaches the service whole only
  // if it is escaped.
  sandbox.world.user.phonenumber = '0571/8800#1'
  // While the flag is set the request is refused; afterwards it passes through to the sandbox.
  const answer = (request: Request) =>
    isRefused && request.url.includes('/user/logout/')
      ? Response.json({ code: 500, msg: '有未交接的事项' })
      : undefined
  const screen = await openScreen(mine, {}, { answer, sandbox })
  storage.set('loginAccount', 'zhouqing')
  await screen.tap('注销账号')
  await screen.see('确定注销账号退出app吗？')
  await screen.tap('确定')
  await screen.see('有未交接的事项')
  // A refusal must leave the user signed in, with both the token and the account name still
  // stored.
  expect([storage.get('token'), storage.get('loginAccount')]).toEqual(['test-token', 'zhouqing'])

  isRefused = false
  await screen.tap('注销账号')
  await screen.see('确定注销账号退出app吗？')
  await screen.tap('确定')
  // Success is complete once the login page is on top; the stored values are gone and no earlier
  // page is left alive behind it.
  await vi.waitFor(() => expect(screen.stack.top.value!.path).toBe('/pages/login/login'))
  expect([storage.get('token'), storage.get('loginAccount')]).toEqual([undefined, undefined])
  expect(screen.stack.alive.map(({ path }) => path)).toEqual(['/pages/login/login'])
})
