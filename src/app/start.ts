import { createPinia, setActivePinia } from 'pinia'
import { createApp, watch } from 'vue'
import type { RouterHistory } from 'vue-router'
import App from '@/App.vue'
import { shareInFlight } from '@/backend/loading'
import { connectSession, loadUser, storedUserId } from '@/backend/user'
import { pages as home } from '@/features/home/pages'
import { pages as signIn } from '@/features/sign-in/pages'
import { pages as todo } from '@/features/todo/pages'
import { pages as workBench } from '@/features/work-bench/tab'
import { runtime } from '@/platform/runtime'
import { getToken } from '@/platform/storage'
import { registerPages } from '@/screens/pages'
import { createScreenStack, handleBackKey, relaunch, setStack } from '@/screens/stack'
import { isMainTab, returnToMainTabs, useTabs } from '@/screens/tabs'

/** Creates the app and its screen stack. Call `start` to open the first page, then mount the app. */
export function createStaffApp(history: RouterHistory) {
  const pinia = createPinia()
  setActivePinia(pinia)
  let user: Promise<unknown> | undefined
  /** The tabs in the first bundle. Like all pages that need a user, they wait until the user has loaded. */
  const startPages = [...home, ...todo, ...workBench].map(page => ({
    ...page,
    load: async () => (await Promise.all([page.load(), user]))[0],
  }))
  registerPages([...signIn, ...startPages], async () => {
    const [{ pages }] = await Promise.all([import('./features'), user])
    return pages
  })
  const stack = setStack(
    createScreenStack(history, path => useTabs().isTab(path), '/pages/startup', isMainTab),
  )
  // Several requests can find the session expired at the same time.
  const signInAgain = shareInFlight(async () => {
    user = undefined
    // A late response must not reopen the sign-in: the user may be typing.
    if (stack.top.value?.path === '/pages/login/login') return
    // Close the screens below too: the back key would show the user's records to whoever finds the phone.
    await relaunch('/pages/login/login')
  })
  connectSession(signInAgain)
  const isOnSignIn = () => signIn.some(({ path }) => path === stack.top.value?.path)
  runtime.onBackKey(() => handleBackKey() || (!isOnSignIn() && returnToMainTabs()))
  const app = createApp(App).use(pinia)

  /** Opens the first page. After a reload, or from a link, that can be a page that needs the user to be loaded. */
  async function start(address: string) {
    const isSignIn = address === '/' || signIn.some(({ path }) => address.startsWith(path))
    if (!isSignIn && getToken()) user = loadUser().catch(() => {})
    // A known user goes to the home tab. Prefetch the data of the first page in parallel with the user.
    if (getToken() && storedUserId()) {
      if (address === '/') loadUser.prefetch()
      const path = address === '/' ? '/pages/home/homeIndex/home' : address.split('?')[0]
      startPages.find(page => page.path === path)?.prefetch?.()
    }
    await stack.router.push(address)
    // Keep the launch screen until the first page has loaded.
    const isLoading = () => stack.top.value?.state === 'loading'
    if (isLoading()) await new Promise(resolve => watch(isLoading, resolve, { once: true }))
  }
  return { app, stack, start }
}
