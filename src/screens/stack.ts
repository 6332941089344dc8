import { computed, markRaw, reactive, shallowReactive, shallowRef, type Component } from 'vue'
import {
  createRouter,
  type LocationQueryRaw,
  type RouteLocationNormalizedLoaded,
  type RouterHistory,
} from 'vue-router'
import { queryOf } from '@/backend/request'
import { dismissLayer } from '@/platform/layers'
import { toast } from '@/platform/notices'
import { findPage, type Page } from './pages'

type ScreenId = number | string
/** A button in the title bar. */
export interface BarButton {
  text: string
  /** The name of a drawing that stands in place of the text. */
  icon?: string
  float?: 'left' | 'right'
  tap: () => unknown
}
/** One open screen. The id is a number for a pushed screen and the page's path for a tab's own screen. */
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
 * Chromium keeps 50 history entries, and a step past the first one does nothing and reports nothing: the place of the
 * first that is left, as the router counts them.
 */
const firstEntry = {
  get: () => Number(sessionStorage.getItem('first-entry') ?? 0),
  /** After a new entry, which is the last one. */
  note: () =>
    sessionStorage.setItem(
      'first-entry',
      String(window.history.state.position - window.history.length + 1),
    ),
}

/**
 * The history entry is the truth: its state names the ids of the screens from the bottom to the top. Each
 * navigation brings the living screens in line with it, so back, forward, reload and relaunch need no cases of their own.
 */
export function createScreenStack(
  history: RouterHistory,
  isTab: (path: string) => boolean,
  start: string,
  /** Waits also while a module has the tab bar. */
  isMainTab: (path: string) => boolean = () => false,
) {
  const Nothing = { render: () => null }
  const router = createRouter({
    history,
    routes: [
      { path: '/', redirect: start },
      { path: '/:page(.*)*', component: Nothing },
    ],
  })
  const alive = shallowReactive<Screen[]>([])
  const ids = shallowRef<ScreenId[]>([])
  const top = computed(() => alive.find(screen => screen.id === ids.value.at(-1)))
  const results = new Map<ScreenId, (result: unknown) => void>()
  /** What a picker has given waits until it is closed: whoever gets it may open the next screen at once. */
  const given = new Map<ScreenId, unknown>()
  const inEntry = () => history.state.screens as ScreenId[] | undefined
  let nextId = Date.now() // never given twice, also after a reload
  let mayVeto = true
  let goingBack = false
  let lastBack = -Infinity
  let last = { address: '', at: 0 }
  /** A tab stands alone, under its path, and is found again there. */
  const idOver = (below: ScreenId[], path: string) =>
    !below.length && isTab(path) ? path : nextId++

  /** What lies over a screen goes before the screen does. */
  const staysHere = () =>
    dismissLayer() || Boolean(top.value?.hooks.backPress.some(vetoes => vetoes()))
  router.beforeEach(() => {
    const goesBack = (inEntry()?.length ?? 0) < ids.value.length
    if (mayVeto && goesBack && staysHere()) return false
  })
  router.afterEach((to, _from, failure) => {
    mayVeto = true
    if (goingBack && !failure) {
      lastBack = performance.now()
      last = { address: '', at: 0 } // what was just closed may be opened again at once
    }
    goingBack = false
    if (failure) return
    if (!inEntry())
      history.replace(to.fullPath, { ...history.state, screens: [idOver([], to.path)] })
    ids.value = inEntry()!
    if (!top.value) alive.push(screenFor(ids.value.at(-1)!, to))
    // Tabs wait for their next turn, but not beyond a sign-out: the next one to sign in may be somebody else.
    const hasTabs = typeof ids.value[0] === 'string'
    const waits = (id: ScreenId) => typeof id === 'string' && (isTab(id) || isMainTab(id))
    close(({ id }) => !ids.value.includes(id) && !(hasTabs && waits(id)))
  })
  function close(isOver: (screen: Screen) => boolean) {
    for (const screen of alive.filter(isOver)) {
      alive.splice(alive.indexOf(screen), 1)
      results.get(screen.id)?.(given.get(screen.id))
      results.delete(screen.id)
      given.delete(screen.id)
    }
  }

  /** How many steps back the browser can take. */
  const room = () =>
    'position' in history.state ? Number(history.state.position) - firstEntry.get() : Infinity

  /** Opens a page over those that stay below it. A "#" in an address belongs to its values: pages have no parts. */
  async function go(address: string, below: ScreenId[], replace = true) {
    const whole = address.replace(/^(?!\/)/, '/').replace(/#/g, '%23')
    const { path, query } = router.resolve(whole)
    const id = idOver(below, path)
    await enter({ path, query }, [...below, id], replace)
    return id
  }
  async function enter(
    { path, query }: { path: string; query: LocationQueryRaw },
    screens: ScreenId[],
    replace: boolean,
  ) {
    mayVeto = false
    await router.push({ path, query, replace, force: true, state: { screens } })
    if (!replace && 'position' in history.state) firstEntry.note()
  }
  /** Goes back to a screen whose entry the browser has forgotten. */
  async function goBackUnaided(steps: number) {
    const left = ids.value.slice(0, -steps)
    const screen = alive.find(({ id }) => id === left.at(-1))
    // After a reload nobody knows any more what stood there.
    await (screen ? enter(screen, left, true) : go(start, []))
  }
  /** The links that somebody has followed in a web page inside a screen are steps of the history too: they are passed over. */
  function passFrame() {
    const frame = document.querySelector('[data-shown=true] iframe')
    if (!frame) return
    const moved = new Promise(resolve => frame.addEventListener('load', resolve, { once: true }))
    const late = new Promise(resolve => setTimeout(resolve, 500))
    void Promise.race([moved, late]).then(() => {
      if (!goingBack) return
      router.go(-1)
      passFrame()
    })
  }
  /** Goes to the bottom entry unseen, so that the browser's back button then leaves the app as it does in a native one. */
  async function unwind() {
    const steps = Math.min(ids.value.length - 1, room())
    if (steps < 1) return
    const arrived = new Promise(resolve => {
      if (!('position' in history.state)) return resolve(undefined)
      addEventListener('popstate', resolve, { once: true })
      setTimeout(resolve, 500) // a followed link in a frame took the step
    })
    history.go(-steps, false)
    await arrived
  }
  async function push(address: string) {
    // The second tap of an impatient finger.
    if (address === last.address && performance.now() - last.at < 400) return undefined
    last = { address, at: performance.now() }
    return go(address, ids.value, false)
  }
  return {
    router,
    staysHere,
    alive,
    top,
    ids,
    push,
    async pushFor(address: string) {
      const id = await push(address)
      return id === undefined
        ? undefined
        : new Promise<unknown>(resolve => results.set(id, resolve))
    },
    /** Gives false when nobody waits for the result any more, as after a reload. */
    giveBack(id: ScreenId, result: unknown) {
      given.set(id, result)
      return results.has(id)
    },
    replace: (address: string) => go(address, ids.value.slice(0, -1)),
    async relaunch(address: string) {
      await unwind()
      close(() => true)
      await go(address, [])
    },
    async switchTab(path: string) {
      await unwind()
      await go(path, [])
    },
    /** `ask` gives the screen's onBackPress its say. */
    back(steps = 1, ask = false) {
      const possible = Math.min(steps, ids.value.length - 1)
      // Two at once could step out of the app, and an impatient finger would leave the next screen as well.
      if (possible < 1 || goingBack || (ask && performance.now() - lastBack < 300)) return
      // Asked before the history moves: a refused step would have to be taken back, and the next one may cross it.
      if (ask && staysHere()) return void (lastBack = performance.now())
      goingBack = true
      if (possible > room()) return void goBackUnaided(possible)
      mayVeto = false
      router.go(-possible)
      passFrame()
    },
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
  void fill(screen)
  return screen
}

/** Fetches the code of a page beside that of the frame it needs. */
const load = async (page: Page) =>
  (await Promise.all([page.load(), page.pullDown && import('./PullDown.vue')]))[0]

/** One after the other: whoever taps meanwhile needs the line for that. */
async function fetchAll(paths: string[]) {
  for (const path of paths)
    await findPage(path)
      .then(page => page && load(page))
      .catch(() => {})
}

/** Fetches the page behind a screen. It may be called again when that has failed. */
export async function fill(screen: Screen) {
  screen.state = 'loading'
  try {
    const page = await findPage(screen.path)
    if (!page) return void (screen.state = 'missing')
    screen.page = markRaw(page)
    screen.title ||= page.title ?? ''
    const { default: component, props } = await load(page)
    screen.component = markRaw(component)
    screen.props = props && markRaw(props)
    screen.state = 'ready'
    // What the page itself asks for comes first.
    const { next } = page
    if (next) setTimeout(() => fetchAll(next), 1000)
  } catch (failure) {
    console.error(failure)
    screen.state = 'failed'
  }
}

let stack: ScreenStack
export const setStack = (created: ScreenStack) => (stack = created)
export const currentStack = () => stack

type Query = Record<string, unknown>
/** The one place where an address is put together. Records and lists travel as JSON; undefined is left out. */
export function addressOf(path: string, query?: Query) {
  const text = queryOf(query)
  return text ? `${path}${path.includes('?') ? '&' : '?'}${text}` : path
}
/** Opens a page on top. Addresses that the server gives are taken as they come. */
export const open = (path: string, query?: Query) => void stack.push(addressOf(path, query))
/** Opens a picker and gives what was chosen there; undefined when the user came back without a choice. */
export const openFor = <Result>(path: string, query?: Query) =>
  stack.pushFor(addressOf(path, query)) as Promise<Result | undefined>
/** Puts a page in the place of the one on top. */
export const redirect = (path: string, query?: Query) => stack.replace(addressOf(path, query))
/** Closes all and starts anew on a page. */
export const relaunch = (path: string, query?: Query) => stack.relaunch(addressOf(path, query))
export const switchTab = (path: string) => stack.switchTab(path)
export const back = (steps = 1) => stack.back(steps)
/** The phone's back key. Gives false when there was nothing to close and nowhere to go back to. */
export function pressBack() {
  if (stack.ids.value.length < 2) return stack.staysHere()
  stack.back(1, true)
  return true
}

/**
 * Remembers the screen of a tap, and tells later whether the user is still there: nothing may open over another one because
 * an answer came late.
 */
export function rememberScreen() {
  const { top } = stack
  const from = top.value
  return () => top.value === from
}

/** Opens an address that the server or a menu names. The page behind it may not be built yet: then the user is told. */
export async function openIfBuilt(address = '', opens: () => unknown = () => open(address)) {
  const isHere = rememberScreen()
  const page = address && (await findPage(`/${address.replace(/^\//, '').split('?')[0]}`))
  if (!isHere()) return
  if (page) opens()
  else void toast('功能待开发')
}
