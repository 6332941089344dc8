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
  /** False opens the page as somebody who has not signed in. */
  signedIn?: boolean
  /** Answers before the stand-in does; give nothing to let it answer. */
  answer?: (request: Request) => Response | undefined | Promise<Response | undefined>
}

/** Opens a page of the real app by its address. Its requests go to the stand-in back-end without any port. */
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
    // What still waits for its moment must not open a page in the next test.
    stack.ids.value = []
    host.remove()
  })

  // A toast may have gone before a busy machine looks again: it can be seen until the next tap.
  let said = ''
  cleanups.push(watch(notice, now => void (said += now?.text ?? ''), { flush: 'sync' }))

  const screen = {
    stack,
    sandbox,
    requests: sandbox.requests,
    text,
    /** Waits until a text is on the screen. */
    see: (wanted: string) =>
      vi.waitFor(() => {
        if (!text().includes(wanted) && !said.includes(wanted))
          throw new Error(`"${wanted}" is not on the screen:\n${text()}\nIt has said: ${said}`)
      }),
    /** Taps the innermost visible element with exactly this text, or with this label for those who can't see it. */
    async tap(wanted: string) {
      const element = await vi.waitFor(
        () =>
          byText(wanted) ??
          byLabel(wanted) ??
          fail(`There is nothing to tap with the text "${wanted}":\n${text()}`),
      )
      await settle() // Vue hears no event of the millisecond in which something was drawn
      said = ''
      element.dispatchEvent(new MouseEvent('click', { bubbles: true }))
      await settle()
    },
    /** Draws a finger over the element with exactly this text, to the right and down. */
    async swipe(wanted: string, across: number, down = 0) {
      const element = await vi.waitFor(() => byText(wanted) ?? fail(`There is no "${wanted}"`))
      for (const [type, x, y] of [
        ['touchstart', 0, 0] as const,
        ['touchend', across, down] as const,
      ]) {
        const touches = [{ clientX: 200 + x, clientY: 200 + y }]
        const event = new Event(type, { bubbles: true })
        element.dispatchEvent(Object.assign(event, { touches, changedTouches: touches }))
      }
      await settle()
    },
    /** Chooses one value in each column of the open picker, then confirms. */
    async pick(...values: string[]) {
      for (const [i, value] of values.entries()) {
        const picker =
          [...document.querySelectorAll('.van-picker')].filter(visible).at(-1) ??
          fail(`No wheels are open (what stands in a list takes a tap):\n${text()}`)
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
        () => field(label) ?? fail(`There is no field "${label}":\n${text()}`),
      )
      await settle()
      input.value = value
      input.dispatchEvent(new Event('input', { bubbles: true }))
      input.dispatchEvent(new Event('blur'))
      await settle()
    },
    /** Gives files to the device's chooser, which 添加图片 and then 从手机相册选择 open for a photo. */
    async choose(...files: File[]) {
      const input = await vi.waitFor(
        () =>
          document.querySelector<HTMLInputElement>('body > input[type=file]') ??
          fail(`The device's file chooser is not open:\n${text()}`),
      )
      Object.defineProperty(input, 'files', { value: files })
      input.dispatchEvent(new Event('change'))
      await settle()
    },
  }
  await settle()
  return screen
}

const fail = (message: string): never => {
  throw new Error(message)
}
export const settle = () => new Promise(resolve => setTimeout(resolve))
const hides = (element: Element) =>
  (element as HTMLElement).style?.display === 'none' ||
  /leave-active/.test(String(element.className))
const visible = (element: Element | null): boolean =>
  !element || (!hides(element) && visible(element.parentElement))
const text = () =>
  [...document.body.children].filter(visible).map(visibleText).join('\n').replace(/\n+/g, '\n')

function visibleText(node: Node): string {
  if (node.nodeType === 3) return node.textContent!.trim()
  if (!(node instanceof HTMLElement) || hides(node)) return ''
  const line = [...node.childNodes].reduce((all, child) => {
    const next = visibleText(child)
    const inline = child.nodeType === 3 || child.nodeName === 'SPAN'
    return all && next ? all + (inline && !all.endsWith('\n') ? '' : '\n') + next : all + next
  }, '')
  return node.nodeName === 'SPAN' ? line : line && `${line}\n`
}
const has = (element: Element, wanted: string) => element.textContent!.trim() === wanted
/** The last one wins, as it lies on top. A question lies over everything. */
function byText(wanted: string) {
  const found = [...document.body.querySelectorAll('*')].filter(
    element =>
      has(element, wanted) &&
      visible(element) &&
      ![...element.children].some(child => has(child, wanted)),
  )
  return found.filter(element => element.closest('.van-dialog')).at(-1) ?? found.at(-1)
}
const byLabel = (wanted: string) =>
  [...document.querySelectorAll(`[aria-label="${wanted}"]`)].filter(visible).at(-1)
function field(label: string) {
  const inputs = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].filter(visible)
  const named = inputs.filter(
    input => input.placeholder === label || input.getAttribute('aria-label') === label,
  )
  return (
    named.at(-1) ??
    byText(label)
      ?.closest('.van-field, label:not([for]), .field')
      ?.querySelector<HTMLInputElement>('input, textarea') ??
    undefined
  )
}
