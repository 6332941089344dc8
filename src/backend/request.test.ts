/*
 * Checks requests from the encoding of their values to the end of a session, against an app opened
 * with a simulated back-end. The session tests answer with an expiry code, confirm the dialog, and
 * look at the token, the open screens and the fate of the request. Several change the token while
 * something is pending, since a response must affect only the session it belongs to.
 */
import { expect, test, vi } from 'vitest'
import { loadingText } from '@/platform/notices'
import { setToken, storage } from '@/platform/storage'
import { openScreen } from '@/test/kit'
import { logout } from './account'
import { prefetchable, queryOf, get, post, del, path, RequestFailure } from './request'
import { useUser } from './user'

/** Opens the app signed out, with a back-end that sends this response to every request. */
const opened = (answer: () => Response | Promise<Response>) =>
  openScreen('/pages/nowhere', {}, { signedIn: false, answer })

// The first prefetch is call 1 and serves the first `count()`; the second `count()` makes call 2.
// The next prefetch is call 3, but belongs to the token `first`, so the last `count()` makes call
// 4.
test('a prefetched response is used once, and not in a later session', async () => {
  let calls = 0
  const count = prefetchable(async () => ++calls)
  storage.set('token', 'first')
  count.prefetch()
  expect([await count(), await count()]).toEqual([1, 2])
  count.prefetch()
  storage.set('token', 'second')
  expect(await count()).toBe(4)
})

test('values in paths and queries are encoded', () => {
  expect(path`/user/${'a/b?c#d'}/${7}/${undefined}`).toBe('/user/a%2Fb%3Fc%23d/7/')
  // A browser would resolve these, and send the request to another endpoint.
  const { pathname } = new URL(path`/refuse/${5}/${'.'}/${'..'}`, 'https://gateway.test')
  // Writing the dots as `%2e` wouldn't help, because URL parsing treats that as a dot too. With
  // the encoded space the segment is an ordinary name.
  expect(pathname).toBe('/refuse/5/.%20/..%20')
  const query = {
    name: '甲&乙=丙',
    none: null,
    empty: '',
    left: undefined,
    zero: 0,
    off: false,
    ids: [1, 2],
  }
  expect(Object.fromEntries(new URLSearchParams(queryOf(query)))).toEqual({
    name: '甲&乙=丙',
    none: '',
    empty: '',
    zero: '0',
    off: 'false',
    ids: '[1,2]',
  })
})

test('each request has the session headers, and the caller can override all but the user id', async () => {
  const sent: Request[] = []
  await openScreen(
    '/pages/nowhere',
    {},
    { answer: request => (sent.push(request), Response.json({ code: 200 })) },
  )
  // Forgets any requests made while the screen opened, so that the indexes match the four calls
  // below.
  sent.length = 0
  await get('/list?a=1', { b: 2 })
  await post('/save', undefined, { header: { authorization: 'mine', 'x-req-userid': 'mine' } })
  await del('/row')
  await get('/x', undefined, { url: 'https://elsewhere.example/x' })
  // `text` is a method taken off its request, so it has to be called with that request as `this`.
  const seen = await Promise.all(
    sent.map(async ({ method, url, headers, text }, i) => [
      method,
      url.replace(location.origin, ''),
      headers.get('authorization')?.trim() ?? null,
      headers.get('x-req-userid'),
      await text.call(sent[i]),
    ]),
  )
  expect(seen).toEqual([
    ['GET', '/list?a=1&b=2', 'Bearer test-token', '1024', ''],
    ['POST', '/save', 'mine', '1024', '{}'],
    ['DELETE', '/row', 'Bearer test-token', '1024', '{}'],
    ['GET', 'https://elsewhere.example/x', null, '1024', ''],
  ])
})

test('error responses are returned, and only a missing response throws', async () => {
  // Each response is made by a function, because a body can be read only once.
  const answers: [unknown, () => Response | Promise<Response>][] = [
    [{ code: 500, msg: '忙' }, () => Response.json({ code: 500, msg: '忙' }, { status: 500 })],
    ['<h1>502</h1>', () => new Response('<h1>502</h1>', { status: 502 })],
    ['', () => Response.json(null)],
  ]
  let answer = answers[0]![1]
  await opened(() => answer())
  for (const [wanted, next] of answers) {
    answer = next
    expect(await get('/x')).toEqual(wanted)
  }
  answer = () => Promise.reject(new TypeError('no network'))
  const failure = get('/x')
  // The loading text must be there as soon as `get` returns its promise, before anything is
  // awaited.
  expect(loadingText.value).toBe('加载中')
  await expect(failure).rejects.toBeInstanceOf(RequestFailure)
  expect(loadingText.value).toBeUndefined()
})

test('a request without a response times out', async () => {
  await opened(() => Response.json({ code: 200 }))
  // This `fetch` settles only when its signal is aborted, so the test passes only if the timeout
  // aborts the request.
  vi.stubGlobal('fetch', (_url: string, { signal }: RequestInit) => {
    return new Promise((_, fail) =>
      signal!.addEventListener('abort', () => fail(new Error('aborted'))),
    )
  })
  await expect(get('/x', null, { timeout: 10 })).rejects.toMatchObject({
    errMsg: 'request:fail timeout',
  })
})

test('a file request returns the bytes, or the JSON of a refusal', async () => {
  let answer = new Response('%PDF', { headers: { 'Content-Type': 'application/pdf' } })
  await opened(() => answer)
  const file = (await get('/x', null, { responseType: 'arraybuffer' })) as unknown as ArrayBuffer
  expect(new TextDecoder().decode(file)).toBe('%PDF')
  answer = Response.json({ code: 500, msg: '无权导出' })
  expect(await get('/x', null, { responseType: 'arraybuffer' })).toEqual({
    code: 500,
    msg: '无权导出',
  })
})

test('an expired session leads to the sign-in screen, even if the sign-out is refused', async () => {
  setToken('old')
  storage.set('nickName', '周青')
  const screen = await openScreen(
    '/pages/nowhere',
    {},
    { answer: () => Response.json({ code: '1003' }) },
  )
  await screen.stack.push('/pages/elsewhere')
  // One spy serves both outcomes, so that the check below covers fulfilment and rejection: these
  // requests must stay pending.
  const settled = vi.fn()
  for (const url of ['/x', '/y']) get(url).then(settled, settled)
  await screen.see('登录状态已失效，请重新登陆')
  await screen.tap('确定')
  await screen.see('账号登录')
  // The back key must not show the user's records.
  expect(screen.stack.alive.map(({ path }) => path)).toEqual(['/pages/login/login'])
  expect([storage.get('token'), storage.get('nickName')]).toEqual([undefined, '周青'])
  expect(document.body.textContent).not.toContain('取消')
  expect(settled).not.toHaveBeenCalled()
  // The sign-out returns the expiry code to its caller like any other response.
  expect(await logout()).toEqual({ code: '1003' })
})

test('confirming that a session has expired does not end the one that was started in another tab meanwhile', async () => {
  const answer = () => Response.json({ code: '1003' })
  const screen = await openScreen('/pages/nowhere', {}, { answer })
  // The expectation is attached at once, because the rejection may come while `tap` is still
  // awaited and would then be unhandled.
  const sent = expect(post('/submit')).rejects.toBeInstanceOf(RequestFailure) // can be retried
  await screen.see('登录状态已失效，请重新登陆')
  setToken('other tab')
  await screen.tap('确定')
  await sent
  expect(screen.stack.top.value!.path).toBe('/pages/nowhere')
  expect(storage.get('token')).toBe('other tab')
})

test('a submission goes on if its user signs in again in another tab meanwhile', async () => {
  let respond = (_response: Response) => {}
  const answer = () => new Promise<Response>(resolve => (respond = resolve))
  await openScreen('/pages/nowhere', {}, { answer })
  // The request has to reach the back-end before this returns: `respond` is replaced only then,
  // and it is called below without any wait.
  const submission = post('/submit')
  setToken('other tab')
  storage.set('userId', String(useUser().userId)) // the back-end may send the id as text another time
  respond(Response.json({ code: 200 }))
  expect(await submission).toEqual({ code: 200 })
})

test('a request in an expired session fails if the sign-out gets no response', async () => {
  const screen = await openScreen(
    '/pages/nowhere',
    {},
    {
      answer: ({ url }) => {
        if (url.endsWith('/logout')) throw new TypeError('Failed to fetch')
        return Response.json({ code: 1002 })
      },
    },
  )
  useUser().userId = 7
  const sent = expect(post('/submit')).rejects.toMatchObject({ errMsg: 'request:fail signed out' })
  // Confirming sends the sign-out, which throws here. The submission must then reject instead of
  // staying pending.
  await screen.tap('确定')
  await sent
})

test('late sign-out responses neither clear the sign-in form nor end a new session', async () => {
  const signOuts: ((answer: Response) => void)[] = []
  const screen = await openScreen(
    '/pages/nowhere',
    {},
    {
      answer: ({ url }) =>
        url.endsWith('/logout')
          ? new Promise<Response>(resolve => signOuts.push(resolve))
          : Response.json({ code: 1002 }),
    },
  )
  // Each round finds the session expired and leaves one more sign-out unanswered, so that the
  // three can be answered at chosen moments.
  for (const count of [1, 2, 3]) {
    void get('/x')
    await screen.tap('确定')
    await vi.waitFor(() => expect(signOuts).toHaveLength(count))
  }
  const answer = async (i: number) => {
    signOuts[i]!(Response.json({ code: 200 }))
    // The test expects that nothing happens, so there is no event to wait for, and a short delay
    // gives a wrong reaction time to show.
    await new Promise(resolve => setTimeout(resolve, 20))
  }
  await answer(0)
  await screen.type('用户名', 'zhouqing')
  await answer(1)
  expect(document.querySelector<HTMLInputElement>('[placeholder=用户名]')!.value).toBe('zhouqing')
  setToken('new')
  await screen.stack.switchTab('/pages/home/homeIndex/home')
  // By now there is a new token and another screen, and this response must change neither.
  await answer(2)
  expect([storage.get('token'), screen.stack.top.value?.path]).toEqual([
    'new',
    '/pages/home/homeIndex/home',
  ])
})

test('an expired earlier session does not end the current one of the same user', async () => {
  let end = (_answer: Response) => {}
  const answer = () => new Promise<Response>(resolve => (end = resolve))
  const screen = await openScreen('/pages/nowhere', {}, { answer })
  const sent = expect(get('/slow')).rejects.toBeInstanceOf(RequestFailure) // can be retried
  // The token changes while the request is in flight, so the expiry code that follows concerns the
  // earlier session: the request fails, but no dialog opens.
  setToken('new')
  end(Response.json({ code: 1002 }))
  await sent
  expect(screen.text()).not.toContain('登录状态已失效')
})

test('the log contains no query parameters', async () => {
  const log = vi.spyOn(console, 'debug')
  await opened(() => Response.json({ code: 200 }))
  await get('/x?token=secret', { token: 'secret' })
  // Without this, the next check would also pass if nothing were logged.
  expect(log).toHaveBeenCalled()
  expect(JSON.stringify(log.mock.calls)).not.toContain('secret')
})
