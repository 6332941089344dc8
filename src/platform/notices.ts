import { shallowRef } from 'vue'
import { addLayer } from './layers'

export interface Notice {
  text: string
  icon?: 'success' | 'error'
  isRaised?: boolean
}
/** What `screens/Notices.vue` shows. The waiting sign is one for the whole app, whoever asked for it. */
export const notice = shallowRef<Notice>()
export const waiting = shallowRef<string>()
/** Work that must not be disturbed: it covers the screen until it has ended, whatever requests end meanwhile. */
export const working = shallowRef<string>()

let shown = 0
function show(notice_: Notice, duration: number | null = 1500) {
  const mine = ++shown
  notice.value = notice_
  return new Promise<void>(resolve =>
    setTimeout(() => {
      if (mine === shown) notice.value = undefined
      resolve()
    }, duration ?? 1500),
  )
}

/** Each resolves when the toast has been seen for its whole time. */
export const toast = (title: string, duration?: number | null) =>
  show({ text: String(title ?? '') }, duration)
export const successToast = (title: string, duration?: number | null) =>
  show({ text: String(title ?? ''), icon: 'success' }, duration)
export const errorToast = (title: string, duration?: number | null) =>
  show({ text: String(title ?? ''), icon: 'error' }, duration)
/** What is being said moves to the top of the screen, off the field of which it speaks. */
export function raiseNotice() {
  if (notice.value) notice.value = { ...notice.value, isRaised: true }
}
export async function hideToast() {
  shown++
  notice.value = undefined
}
export async function loadingToast(title = '加载中') {
  waiting.value = title
}
export async function hideLoading() {
  waiting.value = undefined
}

interface Question {
  title?: string
  content: string
  confirmText?: string
  cancelText?: string
  /** A statement has one button only. */
  cancel?: boolean
  /** A step back declines it: if not told otherwise, where there is a button for that. */
  canWait?: boolean
}
let last: Promise<unknown> = Promise.resolve()
/** The questions that wait for an answer, by their texts. */
const asked = new Map<string, Promise<boolean>>()
let uncover = () => {}
/** For tests: a question that one has left without an answer would hold up those of the next. */
export function forgetQuestions() {
  last = Promise.resolve()
  asked.clear()
  uncover()
}

/**
 * Asks after the questions before it have been answered. Gives true for the confirming button. The same question twice
 * comes from an impatient finger: the second one counts as declined. A statement is read once for all who make it.
 */
export function ask({
  title = '提示',
  content,
  confirmText = '确定',
  cancelText = '取消',
  cancel = true,
  canWait = cancel,
}: Question) {
  const text = `${title} ${content}`
  const before = asked.get(text)
  if (before) return cancel ? Promise.resolve(false) : before
  const answered = last.then(async () => {
    const kit = await import('./dialog').catch(() => undefined)
    // Without a network the browser's own question serves: a tap must not end in nothing.
    if (!kit) return cancel ? confirm(content) : (alert(content), true)
    const options = {
      title,
      message: content,
      confirmButtonText: confirmText,
      cancelButtonText: cancelText,
      showCancelButton: cancel,
    }
    const declined = new Promise<boolean>(resolve => {
      const decline = () => (kit.closeDialog(), resolve(false))
      uncover = addLayer(canWait ? decline : () => {})
    })
    const answer = kit.showDialog(options).then(
      () => true,
      () => false,
    )
    return Promise.race([answer, declined]).finally(uncover)
  })
  const answer = answered.finally(() => asked.delete(text))
  asked.set(text, answer)
  last = answer.catch(() => {})
  return answer
}
