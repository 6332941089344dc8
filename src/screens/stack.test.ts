import { expect, test, vi } from 'vitest'
import { useUser } from '@/backend/user'
import { storage } from '@/platform/storage'
import { openScreen } from '@/test/kit'
import { findPage, registerPages, type Page } from './pages'
import { openIfBuilt } from './stack'

test('an unknown address shows an error and a way back', async () => {
  const screen = await openScreen('/pages/login/login', {}, { signedIn: false })
  void screen.stack.push('/pages/nowhere')
  await screen.see('页面不存在')
  await screen.tap('返回')
  expect(screen.stack.ids.value).toHaveLength(1)
})

test('the forward key does not open the pages of a user who has signed out', async () => {
  const { stack } = await openScreen('/pages/nowhere')
  await stack.push('/pages/elsewhere?record=secret')
  stack.back()
  await vi.waitFor(() => expect(stack.alive).toHaveLength(1))
  storage.set('userId', String(useUser().userId)) // the back-end may send the id as text another time
  stack.router.forward()
  await vi.waitFor(() => expect(stack.top.value!.path).toBe('/pages/elsewhere'))
  stack.back()
  await vi.waitFor(() => expect(stack.alive).toHaveLength(1))
  useUser().forget()
  stack.router.forward()
  await vi.waitFor(() => expect(stack.top.value!.path).toBe('/pages/login/login'))
})

test('a page that loads late does not open if the user has navigated elsewhere', async () => {
  const { stack } = await openScreen('/pages/login/login', {}, { signedIn: false })
  await findPage('/pages/nowhere') // loads the list of all pages
  let arrive = (_pages: Page[]) => {}
  registerPages([], () => new Promise(resolve => (arrive = resolve)))
  const opens = vi.fn()
  const asked = openIfBuilt('/pages/late', opens)
  await stack.push('/pages/startup')
  arrive([{ path: '/pages/late', load: () => import('./PageState.vue') }])
  await asked
  expect(opens).not.toHaveBeenCalled()
})
