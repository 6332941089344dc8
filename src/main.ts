import { createWebHashHistory } from 'vue-router'
import './app/theme.css'
import { createStaffApp } from './app/start'

const { app, stack } = createStaffApp(createWebHashHistory())
void stack.router.push(location.hash.slice(1) || '/').then(() => app.mount('#app'))
