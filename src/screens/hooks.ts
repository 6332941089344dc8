import { inject, onMounted, onUnmounted, watch, type InjectionKey, type Ref } from 'vue'
import { online } from '@/platform/network'
import { successToast, toast } from '@/platform/notices'
import { isLandscape, lockOrientation } from '@/platform/orientation'
import { addOverlay } from '@/platform/overlays'
import { back, currentStack, open, type BarButton, type Screen } from './stack'
import { backHome, leave } from './tabs'

/** Provided by `ScreenFrame.vue`. Components use `useScreen`. */
export const screenKey: InjectionKey<{
  screen: Screen
  isVisible: Ref<boolean>
  toTop: () => void
}> = Symbol('screen')

/** Returns the screen that the component is in, with functions to leave it. Call it in the component's setup. */
export function useScreen() {
  const context = inject(screenKey)
  if (!context)
    throw new Error('useScreen() must be called in the setup of a component inside a screen')
  const { screen, isVisible, toTop } = context
  let timer: ReturnType<typeof setTimeout> | undefined
  let stop = () => {}
  onUnmounted(() => {
    clearTimeout(timer)
    stop()
  })
  function leaveAfter(ms: number) {
    clearTimeout(timer)
    timer = setTimeout(() => {
      if (isVisible.value) leave()
      else stop = watch(isVisible, leave, { once: true })
    }, ms)
  }
  return {
    screen,
    isVisible,
    /** Scrolls to the top, such as after a filter has changed. */
    toTop,
    query: screen.query,
    /** Sets the title. Ignores an empty one. */
    setTitle: (title?: string) => {
      screen.title = title || screen.title
    },
    /** Leaves the screen after `ms`. If another screen is on top of it then, waits until the user returns. */
    leaveAfter,
    /** Shows a success toast, then leaves the screen. */
    leaveWithToast(message: string, ms = 1500) {
      void successToast(message, ms)
      leaveAfter(ms)
    },
    /** Shows a success toast, then opens a page, unless the user has left the screen meanwhile. */
    openAfterToast(message: string, ...next: Parameters<typeof open>) {
      void successToast(message).then(() => isVisible.value && open(...next))
    },
    /**
     * Returns a result to the screen that opened this one with `openForResult`, and goes back to it. After a reload
     * that screen no longer waits for it: then `fallback` runs.
     */
    returnResult(result: unknown, fallback: () => unknown = () => keepResult(screen.path, result)) {
      if (!currentStack().returnResult(screen.id, result)) void fallback()
      back()
    },
  }
}

/** Results for forms that were reloaded while their picker was open, by its path. `claimResult` claims them. */
const unclaimedResults = new Map<string, unknown>()
function keepResult(path: string, result: unknown) {
  unclaimedResults.set(path, result)
  setTimeout(() => unclaimedResults.delete(path) && toast('页面重新载入过，请再选择一次'), 3000)
}
/** Returns, once, the result of the picker at this path if the form has been reloaded meanwhile. */
export function claimResult(pathOf: () => string | undefined) {
  const path = unclaimedResults.size ? pathOf() : undefined
  const result = path && unclaimedResults.get(path)
  if (path) unclaimedResults.delete(path)
  return result
}

/** Parses a record from an address; some are encoded twice. Returns undefined if it is missing or invalid. */
export function parseRecord<T extends object>(text = ''): T | undefined {
  try {
    const value: unknown = JSON.parse(text.startsWith('%') ? decodeURIComponent(text) : text)
    return value && typeof value === 'object' ? (value as T) : undefined
  } catch {
    return undefined
  }
}
/** Returns the record in the address of the page. */
export const useRecord = <T extends object>(name = 'record') =>
  parseRecord<T>(useScreen().query[name])

/** Called when the screen opens, and each time it becomes visible again. */
export function onShow(run: () => unknown) {
  const { isVisible } = useScreen()
  onMounted(() => isVisible.value && run())
  watch(isVisible, now => now && run(), { flush: 'post' })
}
/** Called when another screen covers this one. */
export function onHide(run: () => unknown) {
  const { isVisible } = useScreen()
  watch(isVisible, now => !now && run(), { flush: 'post' })
}
/** Registers an overlay while `show` is true: a back navigation then calls `dismiss` instead of leaving the screen. */
export function useOverlay(show: Readonly<Ref<boolean | undefined>>, dismiss: () => void) {
  const context = inject(screenKey, undefined)
  watch(
    () => show.value && context?.isVisible.value !== false,
    (isOpen, _before, onCleanup) => isOpen && onCleanup(addOverlay(dismiss)),
    { immediate: true },
  )
}
/** Shows a toast if the network is down while the screen is visible. */
export function warnOffline() {
  const { isVisible } = useScreen()
  const warn = () => {
    if (!online.value && isVisible.value) void toast('网络状态不好，请检查网络')
  }
  watch(online, warn, { immediate: true })
}
/** Called on pull-to-refresh, which the page must enable. The indicator stays until the promise has settled. */
export const onPullDown = (run: () => unknown) => register('pullDown', run)
/** Called when the user scrolls near the end of the page. */
export const onReachBottom = (run: () => unknown) => register('reachBottom', run)
/** Called when the user is about to leave the screen. Return true to stay. */
export const onBackPress = (shouldStay: () => boolean) => register('backPress', shouldStay)
/** Adds a button to the title bar until the component is unmounted. */
export function barButton(button: BarButton) {
  const { buttons } = useScreen().screen
  buttons.push(button)
  onUnmounted(() =>
    buttons.splice(
      buttons.findIndex(({ text }) => text === button.text),
      1,
    ),
  )
}
/** Adds a button that leads from a module's tab back to the main tabs. */
export const homeButton = () => barButton({ text: '首页', float: 'left', tap: () => backHome() })
/** Adds a button that rotates the screen for a wide table. Leaving the screen restores portrait. */
export function rotateButton() {
  barButton({
    text: '旋转',
    icon: 'turn',
    tap: () => lockOrientation(isLandscape() ? 'portrait-primary' : 'landscape-primary'),
  })
  onUnmounted(() => lockOrientation('portrait-primary'))
}

function register<K extends keyof Screen['hooks']>(kind: K, run: Screen['hooks'][K][number]) {
  const list = useScreen().screen.hooks[kind] as unknown[]
  list.push(run)
  onUnmounted(() => list.splice(list.indexOf(run), 1))
}
