import { computed, markRaw, reactive, shallowReactive, shallowRef, type Component } from 'vue'
import {
  createRouter,
  type LocationQueryRaw,
  type RouteLocationNormalizedLoaded,
  type RouterHistory,
} from 'vue-router'
import { queryOf } from '@/backend/request'
import { isOwnId, storedUserId } from '@/backend/user'
import { toast } from '@/platform/notices'
import { dismissOverlay } from '@/platform/overlays'
import { availableSteps, noteLastEntry, rewind, skipFrameEntries } from './history'
import { findPage, type Page } from './pages'

type ScreenId = number | string
/** A button in the title bar. */
export interface BarButton {
  text: string
  /** The name of an icon that replaces the text. */
  icon?: string
  float?: 'left' | 'right'
  tap: () => unknown
}
/** An open screen. The id is the page's path for a tab, and a number for any other screen. */
export interface Screen {
  id: ScreenId
  path: string
  query: Record<string, string>
  state: 'loading' | 'ready' | 'failed' | 'missing'
  page?: Page
  component?: Component
  props?: Record<string, unknown>
  title: string
  buttons: BarButton[]
  hooks: {
    pullDown: (() => unknown)[]
    reachBottom: (() => unknown)[]
    backPress: (() => boolean)[]
  }
}
type ScreenStack = ReturnType<typeof createScreenStack>

/**
 * Creates the stack of open screens. The browser's history is its single source of truth: the state of an entry lists
 * the ids of its screens from bottom to top, and each navigation updates the open screens to match. So back, forward,
 * reload and relaunch need no special cases.
 */
export function createScreenStack(
  history: RouterHistory,
  isTab: (path: string) => boolean,
  start: string,
  /** Main tabs are kept alive even while a module replaces them in the tab bar. */
  isMainTab: (path: string) => boolean = () => false,
) {
  const router = createRouter({
    history,
    routes: [
      { path: '/', redirect: start },
      { path: '/:page(.*)*', component: { render: () => null } },
    ],
  })
  /** The ids of the open screens, from bottom to top. */
  const ids = shallowRef<ScreenId[]>([])
  /** The mounted screens: tabs stay mounted in the background, and after a reload only the top screen is. */
  const alive = shallowReactive<Screen[]>([])
  const top = computed(() => alive.find(screen => screen.id === ids.value.at(-1)))
  /** The open pickers that another screen awaits a result from. */
  const pickers = new Map<ScreenId, { result?: unknown; resolve: (result: unknown) => void }>()
  let nextId = Date.now() // unique even after a reload
  let isPreventable = true // false for a navigation that overlays and `onBackPress` can't cancel
  let goingBack = false
  let lastBack = -Infinity
  let lastPush = { address: '', at: 0 }

  const idsInEntry = () => history.state.screens as ScreenId[] | undefined
  router.beforeEach(() => {
    const goesBack = (idsInEntry()?.length ?? 0) < ids.value.length
    if (isPreventable && goesBack && preventsBack()) return false
  })
  router.afterEach((to, _from, failure) => {
    isPreventable = true
    if (goingBack && !failure) {
      lastBack = performance.now()
      lastPush = { address: '', at: 0 } // the page just closed may be opened again at once
    }
    goingBack = false
    if (!failure) showEntry(to)
  })

  /** Updates the open screens to match the current history entry. */
  function showEntry(to: RouteLocationNormalizedLoaded) {
    // After a sign-out the browser's forward key leads to addresses that can contain records of the previous user.
    const { user } = history.state
    if (user && !isOwnId(user)) return void go(start, [])
    if (!idsInEntry())
      history.replace(to.fullPath, {
        ...history.state,
        screens: [createId([], to.path)],
        user: storedUserId(),
      })
    ids.value = idsInEntry()!
    if (!top.value) alive.push(screenFor(ids.value.at(-1)!, to))
    // Tabs stay alive in the background, but not after a sign-out: another user may sign in next.
    const hasTabs = typeof ids.value[0] === 'string'
    const isKeptAlive = (id: ScreenId) => typeof id === 'string' && (isTab(id) || isMainTab(id))
    close(({ id }) => !ids.value.includes(id) && !(hasTabs && isKeptAlive(id)))
  }
  /** A tab has no screens below it. Its path is the id, so that the same screen is found again. */
  function createId(below: ScreenId[], path: string) {
    return !below.length && isTab(path) ? path : nextId++
  }
  function close(shouldClose: (screen: Screen) => boolean) {
    for (const screen of alive.filter(shouldClose)) {
      alive.splice(alive.indexOf(screen), 1)
      const picker = pickers.get(screen.id)
      pickers.delete(screen.id)
      picker?.resolve(picker.result)
    }
  }

  /** Opens a page on top of the screens in `below`. A "#" in the address is data, as pages have no anchors. */
  async function go(address: string, below: ScreenId[], replace = true) {
    const fullAddress = address.replace(/^(?!\/)/, '/').replace(/#/g, '%23')
    const { path, query } = router.resolve(fullAddress)
    const id = createId(below, path)
    await enter({ path, query }, [...below, id], replace)
    return id
  }
  async function enter(
    { path, query }: { path: string; query: LocationQueryRaw },
    screens: ScreenId[],
    replace: boolean,
  ) {
    isPreventable = false
    const state = { screens, user: storedUserId() }
    await router.push({ path, query, replace, force: true, state })
    if (!replace) noteLastEntry(history)
  }
  async function push(address: string) {
    // Ignore a double tap.
    if (address === lastPush.address && performance.now() - lastPush.at < 400) return undefined
    lastPush = { address, at: performance.now() }
    return go(address, ids.value, false)
  }
  /** Goes back to the first history entry without updating the screens, so that the back button then leaves the app. */
  const rewindToFirst = () => rewind(history, ids.value.length - 1)

  /** Dismisses the topmost overlay, or else calls `onBackPress`. Returns true if the screen stays open. */
  function preventsBack() {
    return dismissOverlay() || Boolean(top.value?.hooks.backPress.some(shouldStay => shouldStay()))
  }
  /** With `canPrevent`, an overlay or the screen's `onBackPress` can prevent it. */
  function back(steps = 1, canPrevent = false) {
    const possible = Math.min(steps, ids.value.length - 1)
    // Two steps at once could leave the app, and a double tap would close the next screen too.
    if (possible < 1 || goingBack || (canPrevent && performance.now() - lastBack < 300)) return
    // Ask before the history changes: undoing a prevented step could interfere with the next one.
    if (canPrevent && preventsBack()) {
      lastBack = performance.now()
      return
    }
    goingBack = true
    if (possible > availableSteps(history)) return void goBackWithoutHistory(possible)
    isPreventable = false
    router.go(-possible)
    void skipFrameEntries(router, () => goingBack)
  }
  /** Goes back to a screen whose history entry the browser has discarded. */
  async function goBackWithoutHistory(steps: number) {
    const remaining = ids.value.slice(0, -steps)
    const screen = alive.find(({ id }) => id === remaining.at(-1))
    // After a reload only the ids are known, not the pages.
    await (screen ? enter(screen, remaining, true) : go(start, []))
  }

  return {
    router,
    preventsBack,
    alive,
    top,
    ids,
    push,
    /** Resolves when the picker has closed, as the screen that opened it may open another one at once. */
    async pushForResult(address: string) {
      const id = await push(address)
      return id === undefined
        ? undefined
        : new Promise<unknown>(resolve => pickers.set(id, { resolve }))
    },
    /** Returns false if no screen waits for the result, as after a reload. */
    returnResult(id: ScreenId, result: unknown) {
      const picker = pickers.get(id)
      if (picker) picker.result = result
      return Boolean(picker)
    },
    replace: (address: string) => go(address, ids.value.slice(0, -1)),
    async relaunch(address: string) {
      await rewindToFirst()
      close(() => true)
      await go(address, [])
    },
    async switchTab(path: string) {
      await rewindToFirst()
      await go(path, [])
    },
    back,
  }
}

function screenFor(id: ScreenId, to: RouteLocationNormalizedLoaded): Screen {
  const screen: Screen = reactive({
    id,
    path: to.path,
    query: { ...to.query } as Record<string, string>,
    state: 'loading',
    title: '',
    buttons: [],
    hooks: { pullDown: [], reachBottom: [], backPress: [] },
  })
  void loadScreen(screen)
  return screen
}

/** Loads the code of a page, in parallel with that for pull-to-refresh if it uses that. */
const load = async (page: Page) =>
  (await Promise.all([page.load(), page.pullDown && import('./PullDown.vue')]))[0]

/** Prefetches pages one at a time, to leave bandwidth for what the user opens meanwhile. */
async function prefetch(paths: string[]) {
  for (const path of paths)
    await findPage(path)
      .then(page => page && load(page))
      .catch(() => {})
}

/** Loads the page of a screen. Call it again to retry. */
export async function loadScreen(screen: Screen) {
  screen.state = 'loading'
  try {
    const page = await findPage(screen.path)
    if (!page) {
      screen.state = 'missing'
      return
    }
    screen.page = markRaw(page)
    screen.title ||= page.title ?? ''
    const { default: component, props } = await load(page)
    screen.component = markRaw(component)
    screen.props = props && markRaw(props)
    screen.state = 'ready'
    // Let the page send its own requests first.
    const { next } = page
    if (next) setTimeout(() => prefetch(next), 1000)
  } catch (failure) {
    console.error(failure)
    screen.state = 'failed'
  }
}

let stack: ScreenStack
/** Sets the stack that the functions below use. */
export const setStack = (created: ScreenStack) => (stack = created)
/** Returns the app's screen stack. Prefer the functions below, such as `open` and `back`. */
export const currentStack = () => stack

type Query = Record<string, unknown>
/** Adds a query to a page's path. Records and lists become JSON, `undefined` is omitted. */
export function addressOf(path: string, query?: Query) {
  const text = queryOf(query)
  return text ? `${path}${path.includes('?') ? '&' : '?'}${text}` : path
}
/** Opens a page on top of the current one. `path` may be an address from a server, with a query of its own. */
export const open = (path: string, query?: Query) => void stack.push(addressOf(path, query))
/** Opens a picker and resolves to the user's selection, or to undefined if they go back without one. */
export const openForResult = <Result>(path: string, query?: Query) =>
  stack.pushForResult(addressOf(path, query)) as Promise<Result | undefined>
/** Replaces the current page. */
export const redirect = (path: string, query?: Query) => stack.replace(addressOf(path, query))
/** Closes all screens and opens a page. */
export const relaunch = (path: string, query?: Query) => stack.relaunch(addressOf(path, query))
/** Opens a tab and closes all screens that aren't tabs. */
export const switchTab = (path: string) => stack.switchTab(path)
/** Goes back without calling `onBackPress`. */
export const back = (steps = 1) => stack.back(steps)
/** Handles Android's back key. Returns false if there is no overlay to dismiss and no screen to go back to. */
export function handleBackKey() {
  if (stack.ids.value.length < 2) return stack.preventsBack()
  stack.back(1, true)
  return true
}

/**
 * Returns a function that tells whether the user is still on the current screen. Call it before opening a page after a
 * request, so that a late response doesn't open it over another screen.
 */
export function rememberScreen() {
  const { top } = stack
  const from = top.value
  return () => top.value === from
}

/** Opens an address from a server or a menu. If there is no such page yet, tells the user. */
export async function openIfBuilt(address = '', openPage: () => unknown = () => open(address)) {
  const isHere = rememberScreen()
  const page = address && (await findPage(`/${address.replace(/^\//, '').split('?')[0]}`))
  if (!isHere()) return
  if (page) openPage()
  else void toast('功能待开发')
}
