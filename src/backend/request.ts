import { ask, hideLoading, loadingToast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import settings, { BASE_URL, mayReceiveToken } from '@/settings'

export { BASE_URL } from '@/settings'

/** The envelope of every answer. Which of the fields are there is up to the endpoint, and to its mood. */
export interface ApiResponse<Data = unknown, Row = unknown> {
  code: number
  msg?: string
  data?: Data
  rows?: Row[]
  total?: number
  /** It is that of last time, as none has come now. */
  isRemembered?: true
}
/** No answer came: time-out, no network, connection refused. */
export class RequestFailure extends Error {
  constructor(readonly errMsg: string) {
    super(errMsg)
  }
}
export interface Options {
  url?: string
  method?: string
  header?: Record<string, string | number>
  data?: unknown
  timeout?: number
  responseType?: 'text' | 'arraybuffer'
  /** The screen shows by itself that something is on its way. */
  quiet?: boolean
  /** What is said meanwhile. */
  waiting?: string
}
type Query = object | null | undefined

/** Set by the user store, which itself needs this client. */
export const session = { userId: (): string | number => '', ended: async () => {} }

/** A path with values in it: path`/dev-api/system/user/logout/${phone}`. Each value stays one segment. */
export const path = (parts: TemplateStringsArray, ...values: unknown[]) =>
  parts.reduce((all, part, i) => all + encodeURIComponent(String(values[i - 1] ?? '')) + part)

/** About a hundred endpoints go through /dev-api only in the profile "prod". */
export const switching = (bare: string) => (settings.profiles === 'prod' ? `/dev-api${bare}` : bare)

/** The query of a record: null and "" travel as `key=`, undefined is left out, lists and records as JSON. */
export function queryOf(data: Query) {
  const texts = Object.entries(data ?? {})
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => [
      key,
      typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? ''),
    ])
  return texts.map(pair => pair.map(text => encodeURIComponent(text!)).join('=')).join('&')
}

/** AbortSignal.timeout would be shorter, but the web view of many a cheap phone has never heard of it. */
export function patience(ms: number) {
  const controller = new AbortController()
  const abort = () => controller.abort()
  const timer = setTimeout(abort, ms)
  return { signal: controller.signal, abort, end: () => clearTimeout(timer) }
}

const hasEnded = (code: unknown) => [1002, 1003].includes(Number(code))
const isSignOut = (url: string) => url.endsWith('/auth/logout')
/** Values in a query may be secrets. */
const bare = (url: string) => url.split('?')[0]

async function request<Data, Row>(
  method: string,
  url: string,
  data: Query,
  { quiet: isQuiet, waiting = '加载中', header, ...extra }: Options = {},
) {
  if (!isQuiet) void loadingToast(waiting)
  const address = extra.url ?? BASE_URL + url
  const token = getToken()
  const options = {
    method,
    timeout: 30_000,
    data: data ?? {},
    header: {
      ...(mayReceiveToken(address) && { Authorization: `Bearer ${token}`, sign: settings.sign }),
      'request-client': 'APP',
      ...header,
      'x-req-userid': session.userId() || 0,
    },
    ...extra,
  }
  const isGet = options.method === 'GET'
  const query = isGet && queryOf(options.data as Query)
  const headers = new Headers(isGet ? {} : { 'Content-Type': 'application/json' })
  for (const [name, value] of Object.entries(options.header)) headers.set(name, String(value))
  const { signal, end } = patience(options.timeout)
  let answer: ApiResponse<Data, Row>
  try {
    console.debug(options.method, bare(address))
    const response = await fetch(
      query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address,
      {
        method: options.method,
        headers,
        body: isGet ? undefined : JSON.stringify(options.data),
        signal,
      },
    )
    // Who asks for a file may get an error answer instead.
    const isFile =
      options.responseType === 'arraybuffer' &&
      !response.headers.get('Content-Type')?.includes('application/json')
    answer = (isFile ? await response.arrayBuffer() : parse(await response.text())) as never
    console.debug('answered', bare(url), answer.code)
  } catch (failure) {
    const reason = signal.aborted ? 'timeout' : (failure as Error).message
    console.debug('no answer', bare(url), reason)
    throw new RequestFailure(`request:fail ${reason}`)
  } finally {
    end()
    void hideLoading()
  }
  // A sign-out that finds the sign-in ended already has got what it wanted.
  if (!hasEnded(answer.code) || isSignOut(url)) return answer
  // A late answer may speak of the sign-in before the present one. Whoever has asked is gone.
  if (![token, ''].includes(getToken())) return new Promise<never>(() => {})
  await ask({ content: '登录状态已失效，请重新登陆', cancel: false })
  await session.ended().catch(failure => {
    console.debug('still signed in', failure)
    throw new RequestFailure('request:fail signed out')
  })
  return new Promise<never>(() => {})
}
function parse(text: string): unknown {
  try {
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}

/**
 * A request that can be sent before the screen that needs it is there: whoever asks next gets that answer, unless somebody
 * else has signed in since.
 */
export function early<Answer>(ask: () => Promise<Answer>) {
  let sent: { token: string; answer: Promise<Answer> } | undefined
  function take() {
    const answer = sent?.token === getToken() ? sent.answer : ask()
    sent = undefined
    return answer
  }
  take.ahead = () => {
    sent = { token: getToken(), answer: ask() }
    sent.answer.catch(() => {}) // whoever takes it hears of it
  }
  return take
}

type Verb = <Data = unknown, Row = unknown>(
  url: string,
  data?: Query,
  options?: Options,
) => Promise<ApiResponse<Data, Row>>

export const get: Verb = (...args) => request('GET', ...(args as [string, Query]))
export const post: Verb = (...args) => request('POST', ...(args as [string, Query]))
export const put: Verb = (...args) => request('PUT', ...(args as [string, Query]))
export const del: Verb = (...args) => request('DELETE', ...(args as [string, Query]))

/** The same for screens that show by themselves that something is on its way. */
export const quiet = {
  get: <Data = unknown, Row = unknown>(url: string, query?: Query) =>
    get<Data, Row>(url, query, { quiet: true }),
  post: <Data = unknown, Row = unknown>(url: string, body?: Query) =>
    post<Data, Row>(url, body, { quiet: true }),
}
