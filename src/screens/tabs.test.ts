import { expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { backHome, goHome, setBadge, setTabs, useTabs, type TabBarItem } from './tabs'

const tabs = (count: number): TabBarItem[] =>
  Array.from({ length: count }, (_, i) => ({
    pagePath: `/pages/module/${i}`,
    text: `模块${i}`,
    iconPath: 'project',
    selectedIconPath: 'project-fill',
  }))
const shown = () => useTabs().slots.flatMap(slot => (slot.visible ? slot.text + slot.badge : []))

test('a module replaces the main tabs until the user returns home', async () => {
  const screen = await openScreen('/pages/nowhere')
  setBadge(1, 7)
  expect(shown()).toEqual(['首页', '待办7', '数据', '协同', '我的'])
  const done = vi.fn()
  setTabs([], done)
  expect(shown()).toHaveLength(5)
  setTabs(tabs(2), done)
  expect(shown()).toEqual(['模块0', '模块1'])
  await vi.waitFor(() => expect(done).toHaveBeenCalledOnce())
  setTabs(tabs(6), done)
  expect(shown()).toHaveLength(5)
  backHome()
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe('/pages/home/homeIndex/home'))
  expect(shown().map(text => text.replace(/\d+$/, ''))).toEqual([
    '首页',
    '待办',
    '报表',
    '协同',
    '我的',
  ])
  expect(done).toHaveBeenCalledOnce()
})

test('signing in destroys the screens of the previous user', async () => {
  const home = '/pages/home/homeIndex/home'
  const screen = await openScreen(home)
  const before = screen.stack.top.value
  await screen.stack.push('/pages/nowhere')
  await screen.stack.replace('/pages/login/login')
  expect(screen.stack.alive).toContain(before)
  goHome()
  await vi.waitFor(() => expect(screen.stack.ids.value).toEqual([home]))
  expect(screen.stack.alive).not.toContain(before)
})

test('signing in again restores the main tabs if the session expired in a module', async () => {
  const screen = await openScreen('/pages/nowhere')
  setTabs(tabs(3))
  goHome()
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe('/pages/home/homeIndex/home'))
  expect(shown()[0]).toBe('首页')
})
