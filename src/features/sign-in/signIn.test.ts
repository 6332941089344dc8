import { afterEach, expect, test, vi } from 'vitest'
import { useUser } from '@/backend/user'
import { push } from '@/platform/push'
import { runtime } from '@/platform/runtime'
import { storage } from '@/platform/storage'
import { open } from '@/screens/stack'
import { openScreen } from '@/test/kit'

const { platform } = runtime
afterEach(() => {
  runtime.platform = platform
  vi.restoreAllMocks()
  vi.useRealTimers()
})
const signedOut = { signedIn: false }
const home = '/pages/home/homeIndex/home'

test('after signing in by password and out again, the user name is still filled in', async () => {
  vi.spyOn(push, 'clientId').mockResolvedValue('phone 1&2#3')
  const screen = await openScreen('/pages/startup', {}, signedOut)
  await screen.see('账号登录')
  storage.set('cid', 'phone-1')
  await screen.type('用户名', ' zhouqing')
  await screen.type('密码', 'lanqi2026')
  await screen.tap('登录注册即表示同意')
  await screen.tap('登 录')
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(home))
  const login = screen.requests.find(({ path }) => path.endsWith('/login'))!
  expect(login.body).toMatchObject({
    username: 'zhouqing',
    loginType: 'app_login_user:big:',
    uuid: expect.stringMatching(/./),
    header: { appVersion: '1.0.174' },
  })
  expect(login.headers).toMatchObject({ appVersion: '1.0.174' })
  await vi.waitFor(() => {
    const asked = (end: string) => screen.requests.find(({ path }) => path.endsWith(end))
    expect(asked('/sendNotice')).toBeDefined()
    expect(asked('/bindUserAndPhone')?.query).toEqual({ appClientId: 'phone 1&2#3' })
    expect(asked('/bind_user')?.body).toMatchObject({ cid: 'phone-1' })
  })

  await useUser().signOut()
  await screen.stack.relaunch('/pages/startup')
  await screen.see('账号登录')
  const fields = [...document.querySelectorAll<HTMLInputElement>('.sign-in .gcgl-input input')]
  expect(fields.map(({ value }) => value)).toEqual([' zhouqing', ''])
})

test('a sign-in requires all fields, and can be retried after a failure', async () => {
  const ended = [Response.json({ code: 1002 })]
  const answer = ({ url }: Request) => (url.includes('getInfo') ? ended.pop() : undefined)
  const screen = await openScreen('/pages/login/login', {}, { ...signedOut, answer })
  const logins = () => screen.requests.filter(({ path }) => path.endsWith('/login'))
  const steps: [says: string, label?: string, value?: string][] = [
    ['用户名不能为空'],
    ['密码不能为空', '用户名', 'zhouqing'],
    ['请同意用户隐私条款', '密码', 'wrong'],
  ]
  for (const [says, label, value = ''] of steps) {
    if (label) await screen.type(label, value)
    await screen.tap('登 录')
    await screen.see(says)
  }
  await screen.tap('验证码登录')
  await screen.tap('登 录')
  await screen.see('请输入正确的手机号码')
  await screen.type('用户名', '13800001024')
  await screen.tap('登 录')
  await screen.see('验证码不能为空')
  expect(logins()).toHaveLength(0)
  await screen.tap('登录注册即表示同意')
  await screen.type('验证码', '000000')
  await screen.tap('登 录')
  await screen.see('登录失败')
  expect(logins()[0]!.headers).toMatchObject({ 'login-style': 'phoneAuthCode' })
  await screen.type('验证码', '246810')
  await screen.tap('登 录')
  await screen.see('登录状态已失效')
  await screen.tap('确定')
  await screen.tap('登 录')
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(home))
})

test("the keyboard's action keys move through the form", async () => {
  const screen = await openScreen('/pages/login/login', {}, signedOut)
  await screen.type('用户名', 'zhouqing')
  const press = (label: string) =>
    document
      .querySelector(`[placeholder=${label}]`)!
      .dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))
  press('用户名')
  expect(document.activeElement!.getAttribute('placeholder')).toBe('密码')
  await screen.type('密码', 'lanqi2026')
  press('密码')
  await screen.see('请同意用户隐私条款')
})

test('a code can be requested once a minute, and failures are shown', async () => {
  const answers = [
    () => Response.json({ code: 500, msg: '该手机号未注册' }),
    () => Promise.reject(new Error('no network')),
    () => Response.json({ code: 200 }),
  ]
  let asked = 0
  const screen = await openScreen(
    '/pages/login/login',
    {},
    {
      ...signedOut,
      answer: ({ url }) =>
        url.endsWith('getPhoneAuthCode?phoneNumber=13800001024') ? answers[asked++]!() : undefined,
    },
  )
  await screen.tap('验证码登录')
  await screen.type('用户名', '13800001024 ')
  for (const says of ['该手机号未注册', '获取短信验证码失败,请重试', '获取成功']) {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
    await screen.tap('获取')
    await screen.see(says)
    expect(document.querySelectorAll('.notice .icon')).toHaveLength(says === '获取成功' ? 1 : 0)
    await screen.tap('60')
    vi.advanceTimersByTime(60_000)
    await screen.see('\n0\n')
    vi.advanceTimersByTime(1000)
    await screen.see('\n获取\n')
    vi.useRealTimers()
  }
  expect(asked).toBe(3)
})

test('in a browser only iOS asks for consent, at each start until it is given', async () => {
  const restart = vi.spyOn(runtime, 'restart').mockImplementation(() => {})
  const cases: [platform: typeof runtime.platform, stored: unknown, sees: string][] = [
    ['android', undefined, '账号登录'],
    ['ios', '1', '账号登录'],
    ['ios', 0, '不同意并退出'],
  ]
  for (const [platform, stored, sees] of cases) {
    runtime.platform = platform
    storage.set('privacyAggre', stored)
    const screen = await openScreen('/pages/startup', {}, signedOut)
    await screen.see(sees)
    if (sees === '账号登录') continue
    await screen.tap('不同意并退出')
    expect([restart.mock.calls.length, storage.get('privacyAggre')]).toEqual([1, 0])
  }
  const screen = await openScreen('/pages/startup', {}, signedOut)
  await screen.tap('同意')
  await screen.see('账号登录')
  expect(storage.get('privacyAggre')).toBe(1)
})

test('a token opens the home tab if the user can be loaded with it', async () => {
  let works = true
  const answer = ({ url }: Request) =>
    url.includes('getInfo') && !works ? Response.json({ code: 500 }) : undefined
  const screen = await openScreen('/pages/startup', {}, { answer })
  await vi.waitFor(() => expect(screen.stack.ids.value).toEqual([home]))
  works = false
  await screen.stack.relaunch('/pages/startup')
  await screen.see('获取用户权限roles失败')
  await screen.see('账号登录')
  expect(storage.get('token')).toBe('test-token')
})

test('after a sign-in that fails to load the user, the app does not show the data of the previous one', async () => {
  const overtime = '/pages/modules/officeAuto/homeCollaborate/page/attendance/overtime'
  let isDown = false
  const screen = await openScreen(
    overtime,
    {},
    {
      answer: ({ url }) =>
        isDown && url.includes('getInfo') ? Promise.reject(new TypeError('down')) : undefined,
    },
  )
  await screen.type('请输入加班事由', '月底盘点')
  await useUser().signOut()
  isDown = true
  await screen.stack.router.push('/pages/login/login')
  await screen.type('用户名', 'zhouqing')
  await screen.type('密码', 'lanqi2026')
  await screen.tap('登录注册即表示同意')
  await screen.tap('登 录')
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(home))
  open(overtime)
  await screen.see('加班事由')
  expect([...document.querySelectorAll('textarea')].at(-1)!.value).toBe('')
})
