import { ask, hideLoading, loadingToast } from '@/platform/notices'
import { getToken, storedUser } from '@/platform/storage'
import settings, { BASE_URL, mayReceiveToken } from '@/settings'
import { isSessionExpired, textOf } from './response'

export { BASE_URL } from '@/settings'

/** The response envelope. Endpoints fill different fields, not always consistently. */
export interface ApiResponse<Data = unknown, Row = unknown> {
  code: number
  msg?: string
  data?: Data
  rows?: Row[]
  total?: number
  /** Set on a cached response, which is used when there is none from the server. */
  isCached?: true
}
/** Thrown when there is no usable response: timeout, no network, connection refused. */
export class RequestFailure extends Error {
  constructor(readonly errMsg: string) {
    super(errMsg)
  }
}
interface Options {
  url?: string
  method?: string
  header?: Record<string, string | number>
  data?: unknown
  timeout?: number
  responseType?: 'text' | 'arraybuffer'
  /** Shows no loading indicator, for screens that have their own. */
  quiet?: boolean
  /** The text of the loading indicator. */
  waiting?: string
}
type Query = object | null | undefined

/** Callbacks into the user store, which sets them itself because it imports this module. */
export const session = { userId: (): string | number => '', ended: async () => {} }

/** Encodes a value as one segment. Browsers resolve "." and "..", even encoded, unless a space follows. */
const segmentOf = (value: unknown) =>
  encodeURIComponent(String(value ?? '')).replace(/^\.\.?$/, '$&%20')
/** Template tag that encodes the values in a path, each as one segment: path`/dev-api/system/user/logout/${phone}`. */
export const path = (parts: TemplateStringsArray, ...values: unknown[]) =>
  parts.reduce((all, part, i) => all + segmentOf(values[i - 1]) + part)

/** Adds the prefix of the endpoints that are under /dev-api only in the profile "prod". */
export const withProfilePrefix = (url: string) =>
  settings.profiles === 'prod' ? `/dev-api${url}` : url

/** Builds a query string. `undefined` is omitted, null and "" become `key=`, lists and records become JSON. */
export function queryOf(data: Query) {
  const texts = Object.entries(data ?? {})
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => [
      key,
      typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? ''),
    ])
  return texts.map(pair => pair.map(text => encodeURIComponent(text!)).join('=')).join('&')
}

/** Stands in for AbortSignal.timeout, which web views before Chrome 103 lack. Call `end` once the request has ended. */
export function timeoutSignal(ms: number) {
  const controller = new AbortController()
  const abort = () => controller.abort()
  const timer = setTimeout(abort, ms)
  return { signal: controller.signal, abort, end: () => clearTimeout(timer) }
}

/** Returns true if somebody has signed in since `token` was the current one. */
const hasNewSession = (token: string) => ![token, ''].includes(getToken())
/** Returns a function that tells whether another user has signed in since this call, here or in another tab. */
export function rememberUser() {
  const currentId = () => textOf(storedUser('userId')) // the back-end may send it as a number or as text
  const [token, userId] = [getToken(), currentId()]
  // Without an id the user hasn't loaded yet, and could be anyone.
  return () => hasNewSession(token) && (!userId || currentId() !== userId)
}
const isSignOut = (url: string) => url.endsWith('/auth/logout')
/** Removes the query for the log, as it may contain secrets. */
const withoutQuery = (url: string) => url.split('?')[0]

/**
 * Sends a request. If the session has expired, opens the sign-in and never settles: the caller's screen is gone. Nor
 * does it settle if somebody else has signed in before the response.
 */
async function request<Data, Row>(
  method: string,
  url: string,
  data: Query,
  { quiet: isQuiet, waiting = '加载中', header, ...extra }: Options = {},
) {
  if (!isQuiet) void loadingToast(waiting)
  const address = extra.url ?? BASE_URL + url
  const token = getToken()
  const hasNewUser = rememberUser()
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
  const { signal, end } = timeoutSignal(options.timeout)
  let response: ApiResponse<Data, Row>
  try {
    console.debug(options.method, withoutQuery(address))
    const httpResponse = await fetch(
      query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address,
      {
        method: options.method,
        headers,
        body: isGet ? undefined : JSON.stringify(options.data),
        signal,
      },
    )
    // Instead of a file the server may send an error as JSON.
    const isFile =
      options.responseType === 'arraybuffer' &&
      !httpResponse.headers.get('Content-Type')?.includes('application/json')
    response = (
      isFile ? await httpResponse.arrayBuffer() : parse(await httpResponse.text())
    ) as never
    console.debug('response', withoutQuery(url), response.code)
  } catch (failure) {
    const reason = signal.aborted ? 'timeout' : (failure as Error).message
    console.debug('no response', withoutQuery(url), reason)
    throw new RequestFailure(`request:fail ${reason}`)
  } finally {
    end()
    void hideLoading()
  }
  // A sign-out needs no session.
  if (isSignOut(url)) return response
  // The caller must not continue, as its next request would be sent in the name of the new user.
  if (hasNewUser()) return new Promise<never>(() => {})
  if (!isSessionExpired(response)) return response
  // The user may have signed in again before this response, or in another tab while the message is open.
  if (!hasNewSession(token)) await ask({ content: '登录状态已失效，请重新登陆', cancel: false })
  if (hasNewUser()) return new Promise<never>(() => {})
  // After a sign-in in another tab this screen is still open, and can retry.
  if (hasNewSession(token)) throw new RequestFailure('request:fail signed in again')
  await session.ended().catch(failure => {
    console.debug('sign-out failed', failure)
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
 * Wraps a request so that it can be sent before its screen has loaded. `prefetch` sends it, and the next call returns
 * that response, unless another user has signed in since.
 */
export function prefetchable<Result>(load: () => Promise<Result>) {
  let prefetched: { token: string; response: Promise<Result> } | undefined
  function loadPrefetched() {
    const response = prefetched?.token === getToken() ? prefetched.response : load()
    prefetched = undefined
    return response
  }
  loadPrefetched.prefetch = () => {
    prefetched = { token: getToken(), response: load() }
    prefetched.response.catch(() => {}) // the caller that takes the response handles the failure
  }
  return loadPrefetched
}

type Verb = <Data = unknown, Row = unknown>(
  url: string,
  data?: Query,
  options?: Options,
) => Promise<ApiResponse<Data, Row>>

/**
 * Sends a request and shows the loading indicator meanwhile. Resolves to every response of the server, including
 * refusals and text: check it with `isOk`. Rejects with a `RequestFailure` if there is none.
 */
export const get: Verb = (url, data, options) => request('GET', url, data, options)
export const post: Verb = (url, data, options) => request('POST', url, data, options)
export const put: Verb = (url, data, options) => request('PUT', url, data, options)
export const del: Verb = (url, data, options) => request('DELETE', url, data, options)

/** Requests without the loading indicator, for screens that have their own. */
export const quiet = {
  get: <Data = unknown, Row = unknown>(url: string, query?: Query) =>
    get<Data, Row>(url, query, { quiet: true }),
  post: <Data = unknown, Row = unknown>(url: string, body?: Query) =>
    post<Data, Row>(url, body, { quiet: true }),
}
