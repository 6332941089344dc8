import { createApp } from 'vue'
import { createPinia, setActivePinia } from 'pinia'
import type { RouterHistory } from 'vue-router'
import App from '@/App.vue'
import { connectSession } from '@/backend/user'
import { pages as signIn } from '@/features/sign-in/pages'
import { registerPages } from '@/screens/pages'
import { createScreenStack, redirect, useStack } from '@/screens/stack'
import { useTabs } from '@/screens/tabs'

export function createStaffApp(history: RouterHistory) {
  const pinia = createPinia()
  setActivePinia(pinia)
  registerPages(signIn, () => import('./features').then(({ pages }) => pages))
  const stack = useStack(createScreenStack(history, path => useTabs().isTab(path), '/pages/startup'))
  connectSession(() => redirect('/pages/login/login'))
  const app = createApp(App).use(pinia)
  return { app, stack }
}
