import { queryOf } from '@/backend/request'
import { withProps, type Page } from '@/screens/pages'
import settings, { BASE_URL, mayReceiveToken } from '@/settings'

/** A screen that is a page drawn by a back-end, such as a report or a map. */
export interface ServerPage {
  path: string
  /** The port of its service, which has no gateway in front of it in the profile "dev". */
  devPort?: number
  /** Its whole address there, if more than the port differs. Without either nothing shows in that profile. */
  devAddress?: string
  /** Default: the gateway. */
  origin?: string
  /** False for a page that reads no sign-in. */
  token?: false
  /** Travels as JSON under the name `param`. */
  param?: (query: Record<string, string>) => unknown
  /** Further values of the address, behind the token. */
  query?: (query: Record<string, string>) => object
  /** A map keeps its old state unless each load has a number of its own, and there is none without a sign-in. */
  map?: boolean
  /** Buttons in the title bar. The one that reloads may have a name of its own, and then stands at the left. */
  reloads?: boolean | string
  homeButton?: boolean
  /** What stands on the screen while the page is on its way. */
  loading?: string
  /** Neither warns when there is no network nor answers what the page posts. */
  silent?: boolean
}

/** `load: webPage({ path: '/psi/webView/graph/month', devPort: 9202 })` makes a page of the registry. */
export const webPage = (page: ServerPage): Page['load'] =>
  withProps(
    () => import('./ServerPage.vue'),
    async () => ({ page }),
  )

/** Whether the page is told who has signed in. Pages outside the group never are. */
export const readsToken = ({ token, origin }: ServerPage) =>
  token !== false && (!origin || mayReceiveToken(origin))

/** From 1 to 100. */
export const newVersion = () => 1 + Math.floor(Math.random() * 100)

/** Empty when the profile has no place for the page. */
export function addressOfPage(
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
    token: readsToken(page) ? token : undefined,
    // The JSON of an empty text too: two quotation marks, as the report pages expect.
    param: page.param && JSON.stringify(page.param(query)),
    ...page.query?.(query),
  })
  return `${address}${values && `?${values}`}`
}
