import type { Component } from 'vue'

/** A page in the registry. `load` imports its code when it is opened. */
export interface Page {
  path: `/${string}`
  title?: string
  load: () => Promise<{ default: Component; props?: Record<string, unknown> }>
  /** Prefetches the page's data. Called when the app starts on this page, while its code and the user are loading. */
  prefetch?: () => void
  /** Enables pull-to-refresh: see `onPullDown`. */
  pullDown?: boolean
  /** The distance from the end, in px, at which `onReachBottom` is called. By default 50. */
  reachBottom?: number
  /** Adds a home button beside the back button. */
  homeButton?: boolean
  /** Hides the title bar, as the page has its own header. */
  ownHeader?: boolean
  /** Pages that the user is likely to open next. Their code is prefetched. */
  next?: string[]
}

/** Creates the `load` of a page that is a shared screen with props. Loads both in parallel. */
export const withProps =
  (screen: () => Promise<{ default: Component }>, props: () => Promise<object>): Page['load'] =>
  async () => {
    const [{ default: component }, loadedProps] = await Promise.all([screen(), props()])
    return { default: component, props: loadedProps as Record<string, unknown> }
  }

/**
 * Creates a function such as `formPage`, which makes the `load` of a page from a definition. The engine's `screen` gets
 * the definition as `prop`: the default export of the module, or the one with the given name.
 */
export const definePageType =
  <Definition>(screen: () => Promise<{ default: Component }>, prop: string) =>
  <Name extends string = 'default'>(
    module: () => Promise<{ [Export in NoInfer<Name>]: Definition }>,
    name = 'default' as Name,
  ): Page['load'] =>
    withProps(screen, async () => ({ [prop]: (await module())[name] }))

/** Creates the `load` of a page that only shows a text, such as one that isn't available yet. */
export const notePage = (text = '暂无数据') =>
  withProps(
    () => import('./PageState.vue'),
    async () => ({ text }),
  )

const registry = new Map<string, Page>()
let loadOthers: (() => Promise<Page[]>) | undefined

/**
 * Registers the pages that are part of the first bundle. The list of all others is loaded when one of them is opened,
 * so that hundreds of pages don't slow down the start.
 */
export function registerPages(first: Page[], others: () => Promise<Page[]>) {
  for (const page of first) registry.set(page.path, page)
  loadOthers = others
}
/** Returns the page with this path, or undefined if there is none. Loads the list of all pages if needed. */
export async function findPage(path: string) {
  if (!registry.has(path) && loadOthers) {
    const pages = await loadOthers()
    loadOthers = undefined
    for (const page of pages) if (!registry.has(page.path)) registry.set(page.path, page)
  }
  return registry.get(path)
}
