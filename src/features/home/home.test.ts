import { expect, test, vi } from 'vitest'
import { useUser } from '@/backend/user'
import { useTodo } from '@/features/todo/store'
import { storage } from '@/platform/storage'
import { inspectionTabs, moduleTabs } from '@/screens/moduleTabs'
import { findPage, registerPages } from '@/screens/pages'
import { openIfBuilt } from '@/screens/stack'
import { backHome, useTabs } from '@/screens/tabs'
import { openScreen, settle } from '@/test/kit'
import { createSandbox } from '~/sandbox/app'
import { scoreRows } from './rankings'
import { homeTiles } from './tiles'

const home = '/pages/home/homeIndex/home'
const tabTexts = () =>
  useTabs()
    .slots.filter(slot => slot.visible)
    .map(slot => slot.text)
    .join()

test('a tile requires its permission, and opens its page with the tabs of its module', async () => {
  const sandbox = createSandbox()
  sandbox.world.permissions = ['app:mainPageButton:org', 'app:mainPageButton:suggestions']
  const screen = await openScreen(home, {}, { sandbox })
  await screen.see('组织架构')
  expect(screen.text()).not.toContain('意见箱')

  const page = '/pages/modules/organization/structure/index'
  if (!(await findPage(page)))
    registerPages(
      [{ path: page, load: async () => ({ default: { render: () => null } }) }],
      async () => [],
    )
  await screen.tap('组织架构')
  await vi.waitFor(() => expect(screen.stack.ids.value).toEqual([page]))
  expect(tabTexts()).toBe('人事,权责,薪酬,资产,档案')
  backHome()
  await screen.see('欢迎您，周青')
  expect(tabTexts()).toBe('首页,待办,报表,协同,我的')
})

test('a page that does not exist yet shows a notice', async () => {
  const screen = await openScreen(home)
  const opens = vi.fn()
  await openIfBuilt('pages/home/homeIndex/home?id=1', opens)
  await openIfBuilt('/pages/nowhere', opens)
  expect(opens).toHaveBeenCalledOnce()
  await screen.see('功能待开发')
})

test("each module tab has a page and icons, and each tile opens one of its module's tabs", async () => {
  const tabs = [moduleTabs, inspectionTabs].flatMap(sets => Object.values(sets).flat())
  const pages = await Promise.all(tabs.map(tab => findPage(tab.pagePath)))
  expect(tabs.filter((_, i) => !pages[i])).toEqual([])
  const drawings = Object.keys(import.meta.glob('@/icons/*.svg')).map(file =>
    file.replace(/.*\/|\.svg/g, ''),
  )
  const used = tabs.flatMap(tab => [tab.iconPath, tab.selectedIconPath])
  expect(used.filter(name => !drawings.includes(name))).toEqual([])
  const lost = homeTiles.filter(
    ({ module, page }) => module && !moduleTabs[module].some(tab => tab.pagePath === page),
  )
  expect(lost).toEqual([])
})

test('shows three more news at a time, and opens them as articles', async () => {
  const screen = await openScreen(home)
  await screen.see('澜州湾片区综合管廊全线贯通')
  const shown = () => document.querySelectorAll('.article').length
  const counts = [shown()]
  for (let swipe = 0; swipe < 3; swipe++) {
    document.querySelector('.news')!.dispatchEvent(new Event('scroll'))
    await settle()
    counts.push(shown())
  }
  expect(counts).toEqual([3, 6, 7, 7])
  expect(screen.requests.filter(({ path }) => path.endsWith('listHotNews'))).toHaveLength(1)
  await screen.tap('澜州湾片区综合管廊全线贯通')
  await screen.see('历时十四个月')
  expect(document.querySelector('[data-visible=true] h1')?.textContent).toBe(
    '澜州湾片区综合管廊全线贯通',
  )
})

test('a department in the ranking opens its staff list for the same period', async () => {
  vi.useFakeTimers({ now: new Date('2026-08-15T10:00:00+08:00'), toFake: ['Date'] })
  try {
    const screen = await openScreen(home)
    await screen.see('2026-08-15 至 2026-08-15')
    await screen.tap('季度')
    await screen.see('2026-07-01 至 2026-09-30')
    await screen.tap('财务部')
    await screen.see('未提交')
    const asked = screen.requests.find(({ path }) => path.endsWith('getOvertimeDeptUserList'))
    expect(asked?.query).toEqual({ deptId: '135', range: '2026-07-01,2026-09-30' })
    await screen.tap('返回')
    await screen.tap('工作日志')
    await screen.see('2026-08-14 至 2026-08-14')
    await screen.see('实报数/应报数 实报率')
    // The app stays open until the next morning.
    vi.setSystemTime(new Date('2026-08-16T08:00:00+08:00'))
    document.dispatchEvent(new Event('visibilitychange'))
    await screen.see('2026-08-15 至 2026-08-15')
  } finally {
    vi.useRealTimers()
  }
})

test('a period that failed to load shows an error above the previous rows', async () => {
  let isOffline = false
  // If a back-end is down, the gateway responds with an HTML page.
  const answer = ({ url }: Request) =>
    isOffline && url.includes('DeptRank') ? new Response('<h1>502</h1>') : undefined
  const screen = await openScreen(home, {}, { answer })
  await screen.see('财务部')
  isOffline = true
  await screen.tap('当年')
  await screen.see('没有加载出来')
  expect(screen.text()).toContain('财务部')
  isOffline = false
  await screen.tap('这段日期没有加载出来，点击重试')
  await vi.waitFor(() => expect(screen.text()).not.toContain('没有加载出来'))
})

test('the bars of a points list are scaled to its first entry', () => {
  const entry = (scoreSum: number) => ({ nickName: `${scoreSum}`, deptName: '', scoreSum })
  const bars = (red: number[], black: number[]) =>
    scoreRows({ redList: red.map(entry), blackList: black.map(entry) }).map(
      ({ label, pct }) => `${label} ${pct}`,
    )
  expect(bars([100, 50, 40], [-5, -10, -20])).toEqual([
    '100分 90',
    '50分 45',
    '40分 36',
    '-20分 90',
    '-10分 45',
    '-5分 22.5',
  ])
  expect(bars([0, -3], [])).toEqual(['0分 0', '-3分 0'])
  expect(bars([100, -50], [])).toEqual(['100分 90', '-50分 -45'])
  expect(scoreRows(null)).toEqual([])
})

test('a sign-out clears the data of the user', async () => {
  const sandbox = createSandbox()
  sandbox.world.waiting = [{ id: '1', typeName: '用印审批', appUrl: '', count: () => 3 }]
  const screen = await openScreen(home, {}, { sandbox })
  await vi.waitFor(() => expect(useTodo().todoCount).toBe(3))
  useUser().forget()
  await screen.see('立即登录')
  expect(useTodo().todoKinds).toEqual([])
  storage.set('token', 'another')
  useUser().$patch({ userId: 7, nickName: '沈若溪' })
  await vi.waitFor(() => expect(useTodo().todoCount).toBe(3))
  const counts = screen.requests.filter(({ path }) => path.endsWith('getBizCategoryCount'))
  expect(counts.at(-1)?.query.receiver).toBe('7')
})
