/*
 * Checks the to-do feature, from its pure functions for kinds and messages to whole screens that
 * run against a sandbox. A test picks the pending kinds with `sandboxWith`, or passes `answer` to
 * replace single responses, delay them or let them fail. Screen tests then tap through the app and
 * read the text, the tab badge or the page stack. The store tests instead open a path without a
 * to-do page, and call the store's actions themselves to control the order of the responses.
 */
import { expect, test, vi } from 'vitest'
import { pages } from '@/app/features'
import { useUser } from '@/backend/user'
import { useTabs } from '@/screens/tabs'
import { backHome, setTabs } from '@/screens/tabs'
import { openScreen, settle } from '@/test/kit'
import { createSandbox } from '~/sandbox/app'
import type { TodoTypeItem } from './api'
import { groupKinds } from './kinds'
import { highlightNumbers, linkTarget } from './messages'
import { useTodo } from './store'

const tab = '/pages/home/homeAgency/index'
/** Creates a sandbox with only these kinds pending. */
function sandboxWith(...kinds: [name: string, count: number, more?: object][]) {
  // The entries get the ids `kind-0`, `kind-1` and so on. `more` is spread last, so it can
  // override the address or add an icon.
  const sandbox = createSandbox()
  sandbox.world.waiting = kinds.map(([typeName, count, more], i) => ({
    id: `kind-${i}`,
    typeName,
    appUrl: '/pages/home/homeAgency/index_copy',
    count: () => count,
    ...more,
  }))
  return sandbox
}
/**
 * Slots count from 0, so the to-do tab is slot 1. The badge is a string, empty if there is none.
 */
const badgeOf = (slot: number) => useTabs().slots[slot]!.badge
/**
 * Replaces the response of each request whose URL contains `path`. For others it returns
 * undefined, which leaves them to the sandbox.
 */
const answerWith = (path: string, answer: () => unknown) => async (request: Request) =>
  request.url.includes(path) ? Response.json(await answer()) : undefined

test('kinds with pending tasks are grouped, the others by their icon', () => {
  // Each text holds name, count and icon, separated by spaces; D and F have an empty icon.
  const kinds = [
    'A 0 /a/x.png',
    'B 2 /a/y.png',
    'C 0 /b/x.png',
    'D 1 ',
    'E 0 /a/y.png',
    'F 0 ',
    'G 0 http://p/x.jpg',
  ]
  const list = kinds.map(text => {
    const [typeName, count, pic] = text.split(' ')
    return { id: text, typeName: typeName!, count: count!, pic } satisfies TodoTypeItem
  })
  const names = (items: TodoTypeItem[]) => items.map(({ typeName }) => typeName).join('')
  // A, C and G share the file name x, whatever their folder, host or extension. B and D are
  // pending, so their icons don't count, and E stays apart from B despite the same icon. Groups
  // keep the order in which their first kind appeared: ACG, BD, E, F.
  expect(names(groupKinds(list))).toBe('ACGBDEF')
})

test('the three menus show their kinds, and a search filters the approvals', async () => {
  // Three cases at once: a count above 99, a kind with nothing pending, which only the menu of
  // decided applications shows, and a kind without an address, which leads to a notice instead of
  // a page.
  const sandbox = sandboxWith(['用印审批', 120], ['请假审批', 0], ['用车审批', 3, { appUrl: '' }])
  const screen = await openScreen(tab, {}, { sandbox })
  await screen.see('用印审批')
  expect(screen.text()).toContain('99+')
  expect(screen.text()).not.toContain('请假审批')
  await screen.tap('用车审批')
  await screen.see('功能待开发')
  await screen.tap('已办审批')
  await screen.see('请假审批')
  await screen.type('搜索关键字', '用车')
  expect(screen.text()).not.toContain('请假审批')
  await screen.tap('待办消息')
  await screen.see('智慧办公')
})

test('a kind in the menu of decided applications opens its decided list, unless its address has another type', async () => {
  const screen = await openScreen(tab, { type: 2 })
  for (const [kind, heading] of [
    ['采购单', '当前累计已审核'],
    ['书记信箱', '当前累计已回复'],
  ]) {
    await screen.tap(kind!)
    await screen.see(heading!)
    await screen.tap('返回')
  }

  // The address brings its own `type=3`, which must survive although the menu was opened with type
  // 2.
  const appUrl = '/pages/home/homeAgency/page/visitor_order/visitor_order?type=3'
  const sandbox = sandboxWith(['访客预约', 0, { appUrl }])
  const other = await openScreen(tab, { type: 2 }, { sandbox })
  await other.tap('访客预约')
  await vi.waitFor(() => expect(other.stack.top.value?.query).toEqual({ type: '3' }))
})

test('a kind shows its remote icon, and otherwise a built-in one', async () => {
  // The second icon has "http" in its file name but is a local path, so it must not count as
  // remote. No built-in icon fits it, so the general form icon is expected.
  const pics = ['https://pics.test/a.png', '/agency/http-seal.png', '/agency/car.png']
  const sandbox = sandboxWith(...pics.map((pic): [string, number, object] => [pic, 1, { pic }]))
  const screen = await openScreen(tab, {}, { sandbox })
  await screen.see(pics[2]!)
  // A remote icon is an element with `src`; a built-in one refers to its symbol through `use`.
  const shown = [...document.querySelectorAll('.kind .icon-tile > *')].map(
    picture => picture.getAttribute('src') ?? picture.querySelector('use')!.getAttribute('href'),
  )
  expect(shown).toEqual([pics[0], '#icon-form', '#icon-car'])
})

test('a failed refresh of the kinds is shown, and repeated when the network is back', async () => {
  let isOffline = false
  const answer = (request: Request) => {
    // Throws the kind of error that `fetch` gives when the network fails. Only the list of kinds
    // is affected, so the rest of the screen still loads.
    if (isOffline && request.url.includes('todo/list')) throw new TypeError('Failed to fetch')
    return undefined
  }
  const screen = await openScreen(tab, {}, { sandbox: sandboxWith(['用印审批', 2]), answer })
  await screen.see('用印审批')
  isOffline = true
  dispatchEvent(new Event('offline'))
  // Opening a kind and going back makes the app load the kinds again, this time without success.
  // The old list must stay visible next to the error.
  await screen.tap('用印审批')
  await screen.tap('返回')
  await screen.see('没有更新成功')
  expect(screen.text()).toContain('用印审批')
  isOffline = false
  dispatchEvent(new Event('online'))
  await vi.waitFor(() => expect(screen.text()).not.toContain('没有更新成功'))
})

test('marking messages as read updates all counts', async () => {
  const screen = await openScreen(tab, { type: 0 }, { sandbox: sandboxWith(['用印审批', 2]) })
  await screen.see('智慧办公')
  const before = Number(badgeOf(1))
  // The badge adds the two pending approvals to the unread messages, so both lists must have been
  // counted by now.
  expect(before).toBe(useTodo().messageCount + 2)

  await screen.tap('智慧办公')
  await screen.tap('选择四季度经营分析会')
  await screen.tap('选择关于元旦放假安排的通知')
  await screen.tap('标为已读')
  await vi.waitFor(() => expect(screen.text()).not.toContain('四季度经营分析会'))
  await screen.tap('返回')
  // The office category starts with five notices. Two are marked here, and the remaining three by
  // 全部已读 below, which gives `before - 5` in the end.
  await vi.waitFor(() => expect(badgeOf(1)).toBe(String(before - 2)))

  await new Promise(resolve => setTimeout(resolve, 400))
  await screen.tap('智慧办公')
  await screen.tap('全部已读')
  await screen.see('操作成功')
  await vi.waitFor(() => expect(badgeOf(1)).toBe(String(before - 5)))
  expect(screen.requests.find(({ path }) => path.endsWith('clearMsg'))?.body).toEqual({
    bizCategory: '1',
    receiver: 1024,
  })
})

test('a refused "mark all as read" shows the reason and keeps the page open', async () => {
  // The refusal is in the body, while the HTTP status is still 200. The sandbox never sees the
  // request, so its notices stay unread.
  const answer = answerWith('clearMsg', () => ({ code: 500, msg: '消息服务维护中' }))
  const screen = await openScreen(
    '/pages/home/homeAgency/msgPage/msgEngin/msgEngin',
    {},
    { answer },
  )
  await screen.tap('全部已读')
  await screen.see('消息服务维护中')
  await screen.see('澜州湾综合管廊项目有三项整改')
})

test("a message can open other sites, but only the group's own pages get the token", () => {
  const web = (link: string) =>
    linkTarget({ link, linkType: '2', linkParam: '{"a":"x&y"}' }, 'T')?.web
  const host = location.origin
  expect(linkTarget({ link: '/pages/a', linkType: 1, linkParam: '{"b":1}' }, 'T')).toEqual({
    page: '/pages/a?b=1',
  })
  // The existing query is kept, the parameters follow it, and the `&` inside a value is encoded so
  // that it doesn't start a new parameter.
  expect(web('/report/day?b=1')).toBe(`${host}/report/day?b=1&a=x%26y&token=T`)
  // Put straight behind the origin, the first link would extend the host name and the second would
  // turn the host into a user name; the third names a host of its own. All must still resolve to
  // the app's own host.
  for (const link of ['.evil.example/x', '@evil.example/x', '//evil.example/x'])
    expect(new URL(web(link)!).origin).toBe(host)
  expect(web('https://evil.example/x')).toBe('https://evil.example/x?a=x%26y')
  expect(linkTarget({ link: '/pages/a', linkType: 1, linkParam: '{broken' }, 'T')).toBeUndefined()
  expect(linkTarget({ link: '/pages/a', linkType: 3 }, 'T')).toBeUndefined()
})

test('numbers are highlighted, except in markup', () => {
  const red = (text: string) => `<span style="color: red">${text}</span>`
  // The 12 in the tag and the 39 in the entity stay as they are. `72%` gives two spans, because
  // digits and the percent sign match separately.
  expect(highlightNumbers('回款<b style="width:12px">72%</b>&#39;')).toBe(
    `回款<b style="width:12px">${red('72')}${red('%')}</b>&#39;`,
  )
})

test('a late response does not replace a newer list, and reloading does not duplicate the extra kinds', async () => {
  const late: (() => void)[] = []
  const kind = (typeName: string, count: number | string) => ({ id: typeName, typeName, count })
  let calls = 0
  await openScreen(
    '/pages/nowhere',
    {},
    {
      answer: async request => {
        if (request.url.includes('get_todo_count'))
          return Response.json({ code: 200, data: [kind('园区', '3')] })
        if (!request.url.includes('todo/list')) return undefined
        // The third request for the kinds is refused. The number of each call decides its answer,
        // so an additional load of the kinds would shift the whole sequence.
        if (++calls === 3) return Response.json({ code: 500 })
        // Keeps the number of this call, since `calls` has moved on by the time the first response
        // is released.
        const mine = calls
        if (mine === 1) await new Promise<void>(resolve => late.push(resolve))
        return Response.json({ code: 200, data: [kind(`第${mine}次`, mine), null] })
      },
    },
  )
  const store = useTodo()
  // The first call is held back until the second has been answered, so its response arrives late
  // and is dropped. The third fails and must leave the list of the second in place.
  const first = store.loadTodo()
  await store.loadExtra()
  await store.loadTodo()
  late[0]!()
  await first
  await expect(store.loadTodo()).rejects.toBeDefined()
  await store.loadExtra()
  expect([...store.todoKinds, ...store.extraKinds].map(({ typeName }) => typeName)).toEqual([
    '第2次',
    '园区',
  ])
  // The sum of 2 from the second response and the string '3' of the extra kind, which must be
  // added as a number and only once.
  expect(badgeOf(1)).toBe('5')
})

test("the badge isn't set on the tabs of a module, and returns with the main tabs", async () => {
  await openScreen(tab, {}, { sandbox: sandboxWith(['用印审批', 2]) })
  await vi.waitFor(() => expect(badgeOf(1)).not.toBe(''))
  // These paths don't start with `/pages/home/`, which is what the store looks for before it sets
  // a badge.
  const module = ['project', 'control'].map(name => ({
    pagePath: `/${name}`,
    text: name,
    iconPath: '',
    selectedIconPath: '',
  }))
  setTabs(module)
  await useTodo().loadTodo()
  expect(badgeOf(1)).toBe('')
  // Going back to the main tabs reloads the kinds, which sets the badge again without a call from
  // the test.
  backHome(tab)
  await vi.waitFor(() => expect(badgeOf(1)).not.toBe(''))
  useUser().forget()
  expect(useTodo().count).toBe(0)
})

test('each kind of the sandbox links to an existing page', () => {
  const kinds = createSandbox().world.waiting
  // Without this check, an empty list would pass the test below.
  expect(kinds).not.toEqual([])
  const lost = kinds.filter(({ appUrl }) => !pages.some(({ path }) => path === appUrl))
  expect(lost.map(({ typeName, appUrl }) => `${typeName} ${appUrl}`)).toEqual([])
})

test('responses for one user are ignored after the next has signed in', async () => {
  let answerNow = () => {}
  const held = new Promise<void>(resolve => (answerNow = resolve))
  const kind = { id: 1, typeName: '前一位的', count: 3 }
  await openScreen(
    '/pages/nowhere',
    {},
    {
      answer: async () => {
        await held
        return Response.json({ code: 200, data: [kind] })
      },
    },
  )
  const store = useTodo()
  // All three calls begin before the user is forgotten, and their responses are held until
  // afterwards. Signing out marks them as outdated, so none may fill the lists.
  const asked = [store.loadTodo(), store.loadExtra(), store.loadMessages({ receiver: 7 })]
  useUser().forget()
  answerNow()
  await Promise.all(asked)
  expect([store.todoKinds, store.extraKinds, store.messageKinds]).toEqual([[], [], []])
})

test('a link in the text of a report opens its own target, not the report', async () => {
  const message = {
    uuid: '1',
    title: '日报',
    content: '见<a href="/report/detail.html">明细</a>',
    link: '/report/day.html',
    linkType: 2,
  }
  const screen = await openScreen(
    '/pages/home/homeAgency/msgPage/msgReport/msgReport',
    {},
    { answer: answerWith('getUnreadNotifyList', () => ({ code: 200, data: [message], total: 1 })) },
  )
  await screen.tap('明细')
  await settle()
  // The report and the page opened by the link. A tap that also reached the message would have
  // opened a third.
  expect(screen.stack.ids.value).toHaveLength(2)
  expect(screen.stack.top.value?.query.url).toBe(`${location.origin}/report/detail.html`)
})

test('a kind can be pinned to the work bench, and its heart is filled once the server has saved it', async () => {
  // Opened with type 2, because the kind has nothing pending and the first menu would leave it
  // out.
  const screen = await openScreen(
    '/pages/home/homeAgency/index_copy',
    { type: 2 },
    { sandbox: sandboxWith(['用印审批', 0]) },
  )
  await screen.tap('添加用印审批到工作台')
  await screen.tap('添加用印审批到工作台') // a double tap
  await screen.see('将添加到工作台展示?')
  await screen.tap('确定')
  await vi.waitFor(() =>
    expect(document.querySelector('[aria-label="从工作台移除用印审批"]')).toBeTruthy(),
  )
  await settle()
  // The second tap must not leave another dialog behind the one that was confirmed.
  expect(screen.text()).not.toContain('到工作台展示?')
})
