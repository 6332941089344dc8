import type { Component } from 'vue'

/** One page as the registry holds it. `load` runs when the page is first opened. */
export interface Page {
  path: `/${string}`
  title?: string
  load: () => Promise<{ default: Component; props?: Record<string, unknown> }>
  /** Asks for what the page shows first. Runs when the app starts here, while the page's code and the user are on their way. */
  ahead?: () => void
  /** The page reloads on a pull from the top: see `onPullDown`. */
  pullDown?: boolean
  /** How far from its end, in px, a page reports that it was reached: see `onReachBottom`. */
  reachBottom?: number
  /** The page draws its own header. */
  ownHeader?: boolean
  /** Pages that a user is likely to open next are fetched while they read this one. */
  next?: string[]
}

/** A page that is an engine's screen with a definition: both are fetched side by side. */
export const withProps =
  (screen: () => Promise<{ default: Component }>, props: () => Promise<object>): Page['load'] =>
  async () => {
    const [{ default: component }, given] = await Promise.all([screen(), props()])
    return { default: component, props: given as Record<string, unknown> }
  }

/**
 * Makes the `load` of pages whose screen is an engine's and whose content a definition: the default export of its module,
 * or the one with the name that is given.
 */
export const definedIn =
  <Definition>(screen: () => Promise<{ default: Component }>, prop: string) =>
  <Name extends string = 'default'>(
    module: () => Promise<{ [Export in NoInfer<Name>]: Definition }>,
    name = 'default' as Name,
  ): Page['load'] =>
    withProps(screen, async () => ({ [prop]: (await module())[name] }))

/** The `load` of a page that has one text to show, or nothing yet. */
export const notePage = (text = '暂无数据') =>
  withProps(
    () => import('./PageState.vue'),
    async () => ({ text }),
  )

const registry = new Map<string, Page>()
let rest: (() => Promise<Page[]>) | undefined

/**
 * The pages of the start stand in the first bundle. All others come as one list when the first of them is asked for,
 * so that hundreds of pages cost the start nothing.
 */
export function registerPages(first: Page[], others: () => Promise<Page[]>) {
  for (const page of first) registry.set(page.path, page)
  rest = others
}
export async function findPage(path: string) {
  if (!registry.has(path) && rest) {
    const pages = await rest()
    rest = undefined
    for (const page of pages) if (!registry.has(page.path)) registry.set(page.path, page)
  }
  return registry.get(path)
}
