import { ask, hideLoading, loadingToast } from '@/platform/notices'
import { getToken } from '@/platform/storage'
import settings, { BASE_URL } from '@/settings'

export { BASE_URL, WEB_SERVICE_URL } from '@/settings'

/** The envelope of every answer. Which of the fields are there is up to the endpoint, and to its mood. */
export interface ApiResponse<Data = unknown, Row = unknown> {
  code: number
  msg?: string
  data?: Data
  rows?: Row[]
  total?: number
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
}
type Query = object | null | undefined
type Headers = Record<string, string | number>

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
    .map(([key, value]) => [key, typeof value === 'object' && value ? JSON.stringify(value) : String(value ?? '')])
  return texts.map(pair => pair.map(text => encodeURIComponent(text!)).join('=')).join('&')
}

const hasEnded = (code: unknown) => [1002, 1003].includes(Number(code))
const isSignOut = (url: string) => /\/auth\/logout$|\/system\/user\/logout\//.test(url)

async function request<Data, Row>(
  method: string,
  url: string,
  data: Query,
  header: Headers = {},
  extra: Options = {},
  showLoading = true,
) {
  if (showLoading) void loadingToast('加载中')
  const options = {
    url: BASE_URL + url,
    method,
    timeout: 30_000,
    data: data ?? {},
    header: {
      Authorization: `Bearer ${getToken()}`,
      'request-client': 'APP',
      sign: settings.sign,
      ...header,
      'x-req-userid': session.userId() || 0,
    },
    ...extra,
  }
  const query = options.method === 'GET' && queryOf(options.data as Query)
  const address = options.url + ((query && (options.url.includes('?') ? '&' : '?') + query) || '')
  let answer: ApiResponse<Data, Row>
  try {
    const response = await fetch(address, {
      method: options.method,
      headers: {
        ...Object.fromEntries(Object.entries(options.header).map(([name, value]) => [name, String(value)])),
        ...(options.method !== 'GET' && { 'Content-Type': 'application/json' }),
      },
      body: options.method === 'GET' ? undefined : JSON.stringify(options.data),
      signal: AbortSignal.timeout(options.timeout),
    })
    answer = (
      options.responseType === 'arraybuffer' ? await response.arrayBuffer() : parse(await response.text())
    ) as never
    console.debug('answered', url.split('?')[0], answer.code)
  } catch (failure) {
    console.debug('no answer', url.split('?')[0], (failure as Error).name)
    throw new RequestFailure(
      `request:fail ${(failure as Error).name === 'TimeoutError' ? 'timeout' : (failure as Error).message}`,
    )
  } finally {
    void hideLoading()
  }
  // A sign-out that finds the sign-in ended already has got what it wanted.
  if (!hasEnded(answer.code) || isSignOut(options.url)) return answer
  void ask({ content: '登录状态已失效，请重新登陆', cancel: false }).then(yes => (yes ? session.ended() : undefined))
  return new Promise<never>(() => {})
}
function parse(text: string): unknown {
  try {
    return JSON.parse(text) ?? ''
  } catch {
    return text
  }
}

type Verb = <Data = unknown, Row = unknown>(
  url: string,
  data?: Query,
  header?: Headers,
  extra?: Options,
  showLoading?: boolean,
) => Promise<ApiResponse<Data, Row>>

export const get: Verb = (...args) => request('GET', ...(args as [string, Query]))
export const post: Verb = (...args) => request('POST', ...(args as [string, Query]))
export const put: Verb = (...args) => request('PUT', ...(args as [string, Query]))
export const del: Verb = (...args) => request('DELETE', ...(args as [string, Query]))
