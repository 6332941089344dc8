import { queryOf } from '@/backend/request'
import { withProps, type Page } from '@/screens/pages'
import settings, { BASE_URL, mayReceiveToken } from '@/settings'

/** A web page of a back-end, such as a report or a map, shown as a screen of the app. */
export interface ServerPage {
  /** The path of the page on the gateway. */
  path: string
  /** The port of the back-end in the profile `dev`, where there is no gateway. */
  devPort?: number
  /**
   * The whole URL in the profile `dev`, if not only the port differs. Without `devPort` and `devAddress` the screen is
   * empty in that profile.
   */
  devAddress?: string
  /** The origin of the page. Default: the gateway. */
  origin?: string
  /** False for pages that need no token. Pages outside the group never get one. */
  token?: false
  /** Returns the value of the URL parameter `param`. It is sent as JSON. */
  param?: (query: Record<string, string>) => unknown
  /** Returns further URL parameters. They come after the token. */
  query?: (query: Record<string, string>) => object
  /**
   * For maps. Adds a random `version` to the URL, without which a map would keep its old state. Shows nothing until the
   * user has signed in.
   */
  map?: boolean
  /** Adds a button to the title bar that reloads the page. A text replaces its label 刷新, and puts it on the left. */
  reloadButton?: boolean | string
  /** Adds a number to the URL at each reload, so that the page doesn't come from the cache. */
  bypassesCache?: boolean
  /** Adds a button that leads back to the app's own tabs. For pages that are a tab of a module. */
  homeButton?: boolean
  /** A text to show while the page is loading. */
  loading?: string
  /** Shows no message when the device is offline, and sends no token when the page asks for it. */
  silent?: boolean
}

/** The `load` of a page that a back-end renders: `webPage({ path: '/psi/webView/graph/month', devPort: 9202 })`. */
export const webPage = (page: ServerPage): Page['load'] =>
  withProps(
    () => import('./ServerPage.vue'),
    async () => ({ page }),
  )

/** Returns true if the page gets the user's token. */
export const receivesToken = ({ token, origin }: ServerPage) =>
  token !== false && (!origin || mayReceiveToken(origin))

/** Returns a random number from 1 to 100, for `map` and `bypassesCache`. */
export const newVersion = () => 1 + Math.floor(Math.random() * 100)

/** Returns the URL of a page, or '' if it has none in this profile. */
export function pageUrl(
  page: ServerPage,
  query: Record<string, string>,
  token: string,
  version: number,
) {
  const { protocol, hostname } = new URL(BASE_URL)
  const address = {
    prod: `${page.origin ?? BASE_URL}${page.path}`,
    dev:
      page.devAddress ?? (page.devPort && `${protocol}//${hostname}:${page.devPort}${page.path}`),
  }[settings.profiles]
  if (!address || (page.map && !token)) return ''
  const values = queryOf({
    version: page.map ? version : undefined,
    token: receivesToken(page) ? token : undefined,
    // An empty text is sent as "" in JSON, with the quotation marks. The report pages expect that.
    param: page.param && JSON.stringify(page.param(query)),
    ...page.query?.(query),
  })
  return `${address}${values && `?${values}`}`
}
