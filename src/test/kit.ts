import { vi } from 'vitest'
import { watch } from 'vue'
import { createMemoryHistory } from 'vue-router'
import { createStaffApp } from '@/app/start'
import { useUser } from '@/backend/user'
import { closeDialog } from '@/platform/dialog'
import { hideLoading, hideToast, notice } from '@/platform/notices'
import { storage } from '@/platform/storage'
import { addressOf } from '@/screens/stack'
import { createSandbox } from '~/sandbox/app'
import { cleanups } from './cleanups'

type Sandbox = ReturnType<typeof createSandbox>
interface Options {
  sandbox?: Sandbox
  /** False opens the page signed out. */
  signedIn?: boolean
  /** Responds instead of the sandbox. Return undefined to pass the request on to it. */
  answer?: (request: Request) => Response | undefined | Promise<Response | undefined>
}

/** Opens a page of the real app by its address. The sandbox handles its requests in memory. */
export async function openScreen(
  path: string,
  query: Record<string, unknown> = {},
  options: Options = {},
) {
  const { sandbox = createSandbox(), signedIn = true, answer } = options
  vi.stubGlobal('fetch', async (input: string, init?: RequestInit) => {
    const request = () => new Request(input, { ...init, signal: undefined })
    return (await answer?.(request())) ?? sandbox.app.request(request())
  })
  const { app, stack } = createStaffApp(createMemoryHistory())
  if (signedIn) {
    const { user, roles, permissions } = sandbox.world
    storage.set('token', 'test-token')
    for (const [key, value] of Object.entries({ ...user, deptName: user.dept.deptName })) {
      if (['userId', 'nickName', 'deptId', 'deptName'].includes(key)) storage.set(key, value)
    }
    useUser().$patch({
      ...user,
      name: user.userName,
      deptName: user.dept.deptName,
      phoneNumber: user.phonenumber,
      roles,
      permissions,
    })
  }
  await stack.router.push(addressOf(path, query))
  const host = document.body.appendChild(document.createElement('div'))
  app.mount(host)
  cleanups.push(() => {
    void hideToast()
    void hideLoading()
    closeDialog()
    app.unmount()
    // A pending timer must not open a page in the next test.
    stack.ids.value = []
    host.remove()
  })

  // A toast may disappear before `see` checks again, so its text is kept until the next tap.
  let toastText = ''
  cleanups.push(
    watch(
      notice,
      now => {
        toastText += now?.text ?? ''
      },
      { flush: 'sync' },
    ),
  )

  const screen = {
    stack,
    sandbox,
    requests: sandbox.requests,
    text,
    /** Waits until a text is on the screen, or has been in a toast since the last tap. */
    see: (target: string) =>
      vi.waitFor(() => {
        if (!text().includes(target) && !toastText.includes(target))
          throw new Error(
            `"${target}" is not on the screen:\n${text()}\nToasts since the last tap: ${toastText}`,
          )
      }),
    /** Taps the innermost visible element with exactly this text or `aria-label`. */
    async tap(target: string) {
      const element = await vi.waitFor(
        () =>
          byText(target) ??
          byLabel(target) ??
          fail(`No element to tap has the text or label "${target}":\n${text()}`),
      )
      await settle() // Vue ignores events from the millisecond in which a listener was added
      toastText = ''
      // Browsers do nothing on a tap inside a disabled button.
      if (!element.closest(':disabled'))
        element.dispatchEvent(new MouseEvent('click', { bubbles: true }))
      await settle()
    },
    /** Swipes over the element with exactly this text, by px to the right and down. */
    async swipe(text: string, right: number, down = 0) {
      const element = await vi.waitFor(
        () => byText(text) ?? fail(`No element has the text "${text}"`),
      )
      for (const [type, x, y] of [
        ['touchstart', 0, 0] as const,
        ['touchend', right, down] as const,
      ]) {
        const touches = [{ clientX: 200 + x, clientY: 200 + y }]
        const event = new Event(type, { bubbles: true })
        element.dispatchEvent(Object.assign(event, { touches, changedTouches: touches }))
      }
      await settle()
    },
    /** Selects one value in each column of the open picker, then confirms. */
    async pick(...values: string[]) {
      for (const [i, value] of values.entries()) {
        const picker =
          [...document.querySelectorAll('.van-picker')].filter(isVisible).at(-1) ??
          fail(`No wheel picker is open. Choose from a list with tap():\n${text()}`)
        const options = [
          ...(picker.querySelectorAll('.van-picker-column')[i]?.querySelectorAll('li') ?? []),
        ]
        const option =
          options.find(li => li.textContent === value) ?? fail(`Column ${i} has no "${value}"`)
        option.click()
        await settle()
      }
      await this.tap(byText('确认') ? '确认' : '确定')
    },
    /** Types into the field with this label or placeholder, and leaves it. */
    async type(label: string, value: string) {
      const input = await vi.waitFor(
        () => field(label) ?? fail(`No field has the label or placeholder "${label}":\n${text()}`),
      )
      await settle()
      input.value = value
      input.dispatchEvent(new Event('input', { bubbles: true }))
      input.dispatchEvent(new Event('blur'))
      await settle()
    },
    /** Selects files in the open file chooser. For photos, 添加图片 and then 从手机相册选择 open it. */
    async choose(...files: File[]) {
      const input = await vi.waitFor(
        () =>
          document.querySelector<HTMLInputElement>('body > input[type=file]') ??
          fail(`No file chooser is open. Tap the upload button first:\n${text()}`),
      )
      Object.defineProperty(input, 'files', { value: files })
      input.dispatchEvent(new Event('change'))
      await settle()
    },
  }
  // On a busy machine, loading the page's code can take longer than `see` waits.
  await vi.dynamicImportSettled()
  await settle()
  return screen
}

const fail = (message: string): never => {
  throw new Error(message)
}
/** Lets pending promises and updates finish. */
export const settle = () => new Promise(resolve => setTimeout(resolve))
const isHidden = (element: Element) =>
  (element as HTMLElement).style?.display === 'none' ||
  /leave-active/.test(String(element.className))
const isVisible = (element: Element | null): boolean =>
  !element || (!isHidden(element) && isVisible(element.parentElement))
const text = () =>
  [...document.body.children].filter(isVisible).map(visibleText).join('\n').replace(/\n+/g, '\n')

function visibleText(node: Node): string {
  if (node.nodeType === 3) return node.textContent!.trim()
  if (!(node instanceof HTMLElement) || isHidden(node)) return ''
  const line = [...node.childNodes].reduce((all, child) => {
    const next = visibleText(child)
    const inline = child.nodeType === 3 || child.nodeName === 'SPAN'
    return all && next ? all + (inline && !all.endsWith('\n') ? '' : '\n') + next : all + next
  }, '')
  return node.nodeName === 'SPAN' ? line : line && `${line}\n`
}
const hasText = (element: Element, text: string) => element.textContent!.trim() === text
/** Returns the last match, as it is on top. A match in a dialog takes precedence. */
function byText(text: string) {
  const matches = [...document.body.querySelectorAll('*')].filter(
    element =>
      hasText(element, text) &&
      isVisible(element) &&
      ![...element.children].some(child => hasText(child, text)),
  )
  return matches.filter(element => element.closest('.van-dialog')).at(-1) ?? matches.at(-1)
}
const byLabel = (text: string) =>
  [...document.querySelectorAll(`[aria-label="${text}"]`)].filter(isVisible).at(-1)
function field(label: string) {
  const inputs = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].filter(
    isVisible,
  )
  const matches = inputs.filter(
    input => input.placeholder === label || input.getAttribute('aria-label') === label,
  )
  return (
    matches.at(-1) ??
    byText(label)
      ?.closest('.van-field, label:not([for]), .field')
      ?.querySelector<HTMLInputElement>('input, textarea') ??
    undefined
  )
}
