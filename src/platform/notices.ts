import { shallowRef } from 'vue'
import { addOverlay } from './overlays'

export interface Notice {
  text: string
  icon?: 'success' | 'error'
  /** Shown at the top of the screen: see `moveToastToTop`. */
  isRaised?: boolean
}
/** The toast being shown. `screens/Notices.vue` renders this and the two below. */
export const notice = shallowRef<Notice>()
/** The text of the loading indicator. All requests share it, so the first one that ends hides it. */
export const loadingText = shallowRef<string>()
/** The text of an indicator that blocks the whole app, such as during an update. Requests don't hide it. */
export const blockingText = shallowRef<string>()

let latestId = 0
function show(newNotice: Notice, duration = 1500) {
  const id = ++latestId
  notice.value = newNotice
  return new Promise<void>(resolve =>
    setTimeout(() => {
      if (id === latestId) notice.value = undefined
      resolve()
    }, duration),
  )
}

/** Shows a toast for `duration` ms, by default 1500. Resolves when that time is over. */
export const toast = (text: string, duration?: number) => show({ text }, duration)
export const successToast = (text: string, duration?: number) =>
  show({ text, icon: 'success' }, duration)
export const errorToast = (text: string, duration?: number) =>
  show({ text, icon: 'error' }, duration)
/** Moves the toast to the top of the screen, so that it doesn't cover the field it is about. */
export function moveToastToTop() {
  if (notice.value) notice.value = { ...notice.value, isRaised: true }
}
export async function hideToast() {
  latestId++
  notice.value = undefined
}
/** Shows the loading indicator until `hideLoading` is called. */
export async function loadingToast(title = '加载中') {
  loadingText.value = title
}
export async function hideLoading() {
  loadingText.value = undefined
}

interface Question {
  title?: string
  content: string
  confirmText?: string
  cancelText?: string
  /** False leaves only the confirm button, for a message. */
  cancel?: boolean
  /** Lets a back navigation close the dialog as cancelled. By default, if there is a cancel button. */
  isDismissible?: boolean
}
let queue: Promise<unknown> = Promise.resolve()
/** Open and queued dialogs, by their text. */
const pending = new Map<string, Promise<boolean>>()
let removeOverlay = () => {}
/** For tests: clears the queue, as a dialog left open by one test would block those of the next. */
export function resetDialogs() {
  queue = Promise.resolve()
  pending.clear()
  removeOverlay()
}

/**
 * Shows a dialog and resolves to true when the user confirms. Dialogs are queued. A duplicate of an open question comes
 * from a double tap and resolves to false; duplicates of a message (`cancel: false`) share one dialog.
 */
export function ask({
  title = '提示',
  content,
  confirmText = '确定',
  cancelText = '取消',
  cancel = true,
  isDismissible = cancel,
}: Question) {
  const text = `${title} ${content}`
  const duplicate = pending.get(text)
  if (duplicate) return cancel ? Promise.resolve(false) : duplicate
  const dialog = queue.then(async () => {
    const vant = await import('./dialog').catch(() => undefined)
    // Fall back to the browser's dialog when the code can't be loaded, such as without a network.
    if (!vant) {
      if (cancel) return confirm(content)
      alert(content)
      return true
    }
    const options = {
      title,
      message: content,
      confirmButtonText: confirmText,
      cancelButtonText: cancelText,
      showCancelButton: cancel,
    }
    const declined = new Promise<boolean>(resolve => {
      const decline = () => {
        vant.closeDialog()
        resolve(false)
      }
      removeOverlay = addOverlay(isDismissible ? decline : () => {})
    })
    const confirmed = vant.showDialog(options).then(
      () => true,
      () => false,
    )
    return Promise.race([confirmed, declined]).finally(removeOverlay)
  })
  const result = dialog.finally(() => pending.delete(text))
  pending.set(text, result)
  queue = result.catch(() => {})
  return result
}
