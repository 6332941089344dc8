import { inject, onMounted, onUnmounted, watch, type InjectionKey, type Ref } from 'vue'
import { addLayer } from '@/platform/layers'
import { online } from '@/platform/network'
import { successToast, toast } from '@/platform/notices'
import { isAcross, turnScreen } from '@/platform/orientation'
import { back, currentStack, open, type BarButton, type Screen } from './stack'
import { backHome, leave } from './tabs'

export const screenKey: InjectionKey<{ screen: Screen; shown: Ref<boolean>; toTop: () => void }> =
  Symbol('screen')

/** The screen that a component stands in. */
export function useScreen() {
  const here = inject(screenKey)
  if (!here) throw new Error('useScreen() is for components inside a screen')
  const { screen, shown, toTop } = here
  let timer: ReturnType<typeof setTimeout> | undefined
  let stop = () => {}
  onUnmounted(() => {
    clearTimeout(timer)
    stop()
  })
  function leaveAfter(ms: number) {
    clearTimeout(timer)
    timer = setTimeout(() => {
      if (shown.value) leave()
      else stop = watch(shown, leave, { once: true })
    }, ms)
  }
  return {
    screen,
    shown,
    /** Scrolls back to where the content begins, such as after a choice that changes the list. */
    toTop,
    query: screen.query,
    /** Without words the page keeps the title it has. */
    setTitle: (title?: string) => void (screen.title = title || screen.title),
    /** Leaves the screen after a while, or when the user comes back to it from what they have opened over it. */
    leaveAfter,
    /** Says that something is done, and leaves when that has been read. */
    leaveSaying(done: string, ms = 1500) {
      void successToast(done, ms)
      leaveAfter(ms)
    },
    /** Says that something is done, and opens the next page when that has been read, unless the user has gone on. */
    openSaying(done: string, ...next: Parameters<typeof open>) {
      void successToast(done).then(() => shown.value && open(...next))
    },
    /**
     * Hands a result to the screen that opened this one with `openFor`, and goes back to it. After a reload nobody waits
     * for it any more: then `otherwise` runs.
     */
    giveBack(result: unknown, otherwise: () => unknown = () => leaveResult(screen.path, result)) {
      if (!currentStack().giveBack(screen.id, result)) void otherwise()
      back()
    },
  }
}

/** What a page gave back to one that was ended with the app. Its field takes it when it is there again. */
const left = new Map<string, unknown>()
function leaveResult(path: string, result: unknown) {
  left.set(path, result)
  setTimeout(() => left.delete(path) && toast('页面重新载入过，请再选择一次'), 3000)
}
export function takeLeft(pathOf: () => string | undefined) {
  const path = left.size ? pathOf() : undefined
  const result = path && left.get(path)
  if (path) left.delete(path)
  return result
}

/** A record that travelled as JSON: undefined when it is missing or broken. Back-ends encode some of them twice. */
export function recordIn<T extends object>(text = ''): T | undefined {
  try {
    const value: unknown = JSON.parse(text.startsWith('%') ? decodeURIComponent(text) : text)
    return value && typeof value === 'object' ? (value as T) : undefined
  } catch {
    return undefined
  }
}
/** The one that came in the page's address. */
export const useRecord = <T extends object>(name = 'record') => recordIn<T>(useScreen().query[name])

/** Runs when the screen is opened and each time it comes to the top again. */
export function onShow(run: () => unknown) {
  const { shown } = useScreen()
  onMounted(() => shown.value && run())
  watch(shown, now => now && run(), { flush: 'post' })
}
export function onHide(run: () => unknown) {
  const { shown } = useScreen()
  watch(shown, now => !now && run(), { flush: 'post' })
}
/** For what lies over its screen while it is shown: a step back dismisses it instead of leaving the screen. */
export function useLayer(show: Readonly<Ref<boolean | undefined>>, dismiss: () => void) {
  const here = inject(screenKey, undefined)
  watch(
    () => show.value && here?.shown.value !== false,
    (isOpen, _before, onCleanup) => isOpen && onCleanup(addLayer(dismiss)),
    { immediate: true },
  )
}
/** Tells whoever looks at the screen that there is no network. */
export function warnOffline() {
  const { shown } = useScreen()
  const warn = () => {
    if (!online.value && shown.value) void toast('网络状态不好，请检查网络')
  }
  watch(online, warn, { immediate: true })
}
/** The pull's sign stays until the promise that `run` gives has settled. */
export const onPullDown = (run: () => unknown) => register('pullDown', run)
export const onReachBottom = (run: () => unknown) => register('reachBottom', run)
/** Gives true to stay. */
export const onBackPress = (vetoes: () => boolean) => register('backPress', vetoes)
/** Puts a button into the title bar for as long as the component is there. */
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
/** For a page that is a tab of a module: leads back to the app's own tabs. */
export const homeButton = () => barButton({ text: '首页', float: 'left', tap: () => backHome() })
/** A wide table is read better on its side. Whoever leaves the screen finds it upright. */
export function turnButton() {
  barButton({
    text: '旋转',
    icon: 'turn',
    tap: () => turnScreen(isAcross() ? 'portrait-primary' : 'landscape-primary'),
  })
  onUnmounted(() => turnScreen('portrait-primary'))
}

function register<K extends keyof Screen['hooks']>(kind: K, run: Screen['hooks'][K][number]) {
  const list = useScreen().screen.hooks[kind] as unknown[]
  list.push(run)
  onUnmounted(() => list.splice(list.indexOf(run), 1))
}
