import { createWebHashHistory } from 'vue-router'
import './app/theme.css'
import { createStaffApp } from './app/start'
import { isNative } from './platform/runtime'

async function run() {
  if (isNative) {
    const { useShell } = await import('./platform/native')
    await useShell().catch(console.error)
  }
  const { app, start } = createStaffApp(createWebHashHistory())
  await start(location.hash.slice(1) || '/')
  app.mount('#app')
  // Nobody waits for what follows: the first screen comes before it.
  const { launch } = await import('./app/launch')
  launch()
}
void run()
