import { createApp, watch } from 'vue'
import { createPinia, setActivePinia } from 'pinia'
import type { RouterHistory } from 'vue-router'
import App from '@/App.vue'
import { connectSession, loadUser, storedUserId } from '@/backend/user'
import { pages as home } from '@/features/home/pages'
import { pages as signIn } from '@/features/sign-in/pages'
import { pages as todo } from '@/features/todo/pages'
import { pages as workBench } from '@/features/work-bench/tab'
import { runtime } from '@/platform/runtime'
import { getToken } from '@/platform/storage'
import { registerPages } from '@/screens/pages'
import { createScreenStack, pressBack, redirect, setStack } from '@/screens/stack'
import { isMainTab, leadHome, useTabs } from '@/screens/tabs'

export function createStaffApp(history: RouterHistory) {
  const pinia = createPinia()
  setActivePinia(pinia)
  let user: Promise<unknown> | undefined
  /** These tabs stand in the first bundle, but they need to know who the user is, as all the others do. */
  const first = [...home, ...todo, ...workBench].map(page => ({
    ...page,
    load: async () => (await Promise.all([page.load(), user]))[0],
  }))
  registerPages([...signIn, ...first], async () => {
    const [{ pages }] = await Promise.all([import('./features'), user])
    return pages
  })
  const stack = setStack(
    createScreenStack(history, path => useTabs().isTab(path), '/pages/startup', isMainTab),
  )
  connectSession(async () => {
    user = undefined
    // Each expired request leads here: those after the first must not clear what is being typed.
    if (stack.top.value?.path !== '/pages/login/login') await redirect('/pages/login/login')
  })
  const isAtDoor = () => signIn.some(({ path }) => path === stack.top.value?.path)
  runtime.onBackKey(() => pressBack() || (!isAtDoor() && leadHome()))
  const app = createApp(App).use(pinia)

  /** Opens the first page. After a reload, or by a link, that is one which needs to know who the user is. */
  async function start(address: string) {
    const isDoor = address === '/' || signIn.some(({ path }) => address.startsWith(path))
    if (!isDoor && getToken()) user = loadUser().catch(() => {})
    // Whom the device remembers is led home from the door. What they see first is asked for together with who they are.
    if (getToken() && storedUserId()) {
      if (address === '/') loadUser.ahead()
      const path = address === '/' ? '/pages/home/homeIndex/home' : address.split('?')[0]
      first.find(page => page.path === path)?.ahead?.()
    }
    await stack.router.push(address)
    // Until the first screen is there, the launch picture stands.
    const isLoading = () => stack.top.value?.state === 'loading'
    if (isLoading()) await new Promise(resolve => watch(isLoading, resolve, { once: true }))
  }
  return { app, stack, start }
}
