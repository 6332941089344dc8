import './platform/polyfills'
import { createWebHashHistory } from 'vue-router'
import './app/theme.css'
import { createStaffApp } from './app/start'
import { isOwnId, useUser } from './backend/user'
import { isNative, runtime } from './platform/runtime'
import { getToken } from './platform/storage'

async function run() {
  if (isNative) {
    const { setUpNative } = await import('./platform/native')
    await setUpNative().catch(console.error)
  }
  const { app, start } = createStaffApp(createWebHashHistory())
  const address = location.hash.slice(1) || '/'
  // A signed-in user goes to the home tab: load its code right away, not after the list of all pages.
  if (address === '/' && getToken()) void import('./features/home/Home.vue').catch(() => {})
  await start(address)
  app.mount('#app')
  // If another user signs in in another browser tab, restart: requests from here would be sent in their name.
  addEventListener('storage', ({ key, newValue }) => {
    if (key === 'userId' && newValue && !isOwnId(useUser().userId)) runtime.restart()
  })
  // Load the rest after the first screen.
  const { launch } = await import('./app/launch')
  launch()
}

try {
  // If the browser blocks site data, localStorage is missing or throws on access.
  if (localStorage.length >= 0) void run()
} catch {
  document.querySelector('.launch .spinner')!.outerHTML =
    '<p>浏览器禁止网站保存数据，岚栖云因此无法打开。请在浏览器设置中允许 Cookie，然后刷新页面。</p>'
}
