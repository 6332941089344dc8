import { beforeAll, expect, test, vi } from 'vitest'
import { useUser } from '@/backend/user'
import { openScreen } from '@/test/kit'
import { pages } from '../pages'
import { cards } from './cards'
import { marksOf } from './marks'

beforeAll(() => Promise.all(pages.map(({ load }) => load())))
const at = '/pages/modules/officeAuto/homeCollaborate/page/attendance'
const posts = (screen: Awaited<ReturnType<typeof openScreen>>, part: string) =>
  screen.requests.filter(({ path }) => path.includes(part)).map(({ path, query }) => [path, query])

test('a card shows the fields of its type', () => {
  const labels = (kind: keyof typeof cards, record: object) =>
    Object.fromEntries((cards[kind](record).lines ?? []).flatMap(line => (line ? [line] : [])))
  expect(labels('leave', { day: 0.5, halfDayName: '上午' })).toMatchObject({ 请假时间: '上午' })
  expect(labels('leave', { day: 1, halfDayName: '上午' })).not.toHaveProperty('请假时间')
  expect(labels('travel', { userList: [], nickNameStr: '旧名单' })).toMatchObject({
    陪同人员: '无',
  })
  expect(labels('onduty', { toDate: '2024-05-01' })).toHaveProperty('换班日期')
  expect(labels('onduty', { toDate: '' })).not.toHaveProperty('换班日期')
  expect(cards.leave({ typeName: '年假', day: 2 })).toMatchObject({
    title: '年假',
    aside: '2天',
  })
})

test('an application from the list can be revoked, and then shows it', async () => {
  const screen = await openScreen(`${at}/record`, { type: 'leave' })
  await screen.see('当月累计请假天数')
  await screen.tap('年假')
  await screen.see('审核意见(2)')
  expect(document.querySelector('[aria-current=step]')?.textContent).toContain('待审批')
  await screen.tap('撤销申请')
  await screen.tap('取消')
  expect(posts(screen, 'revertLeave')).toHaveLength(0)
  await screen.tap('撤销申请')
  await screen.tap('确定')
  await screen.see('撤销成功')
  expect(posts(screen, 'revertLeave')).toHaveLength(1)
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(1))
  await screen.see('已撤销')
  await screen.tap('年假')
  await screen.see('我发起撤销')
  expect(document.querySelector('[data-visible=true] footer')).toBeNull()
})

test('a refused revocation shows the reason and can be retried', async () => {
  const record = { id: 42, userId: 1024, procInstId: 'p' }
  const answer = ({ url }: Request) =>
    url.includes('cancelOvertime') ? Response.json({ code: 500, msg: '已进入结算' }) : undefined
  const screen = await openScreen(`${at}/recordStep`, { type: 'overtime', record }, { answer })
  for (let i = 0; i < 2; i++) {
    await screen.tap('撤销申请')
    await screen.tap('确定')
    await screen.see('已进入结算')
  }
})

test("a colleague's records are listed, but can't be opened", async () => {
  // On the first of a month the list is still empty.
  vi.useFakeTimers({ now: new Date(new Date().getFullYear(), 5, 15), toFake: ['Date'] })
  const screen = await openScreen(`${at}/record`, { type: 'writeoff', userId: 3004 })
  await screen.see('已通过')
  expect(screen.requests.at(-1)?.query).toMatchObject({ userId: '3004' })
  expect(document.querySelector('button.record')).toBeNull()
})

const duty = (userId: string | number, state = 3) => ({
  id: 7,
  userId,
  state,
  createTime: '2024-05-01',
  params: { type: '换班' },
})
test.each([
  ['the applicant, whose id arrives as text', duty('1024'), ['撤销申请'], 'revoke'],
  ['the colleague', duty(3002), ['拒绝', '通过'], 'agree'],
  ['no one once it is decided', duty(1024, 1), [], ''],
])('a duty swap can be decided by %s', async (_who, record, buttons, path) => {
  const answer = ({ url }: Request) =>
    url.includes('/onduty/list') ? Response.json({ code: 200, data: [record] }) : undefined
  const screen = await openScreen(`${at}/record`, { type: 'onduty' }, { answer })
  useUser().userId = '' // the user hasn't loaded yet, as on a bad connection
  await screen.see('更换类型')
  expect(
    [...document.querySelectorAll('.duty-actions button')].map(each => each.textContent?.trim()),
  ).toEqual(buttons)
  if (!path) return
  await screen.tap(buttons.at(-1)!)
  if (path === 'revoke') await screen.tap('确定')
  await vi.waitFor(() =>
    expect(posts(screen, `/onduty/${path}`)).toEqual([[`/kq/api/onduty/${path}`, { id: '7' }]]),
  )
})

test('a calendar day shows its most important mark, or else its first attendance status', () => {
  const marks = marksOf(
    [
      { time: '2024-05-02', info: '正常' },
      { time: '2024-05-02', info: '迟到' },
      { time: '2024-05-06', info: '正常' },
    ],
    {
      holiday: ['2024-05-01', '2024-05-04'],
      onduty: ['2024-05-06 08:00:00'],
      overtime: ['2024-05-01'],
    },
  )
  expect(marks.map(({ date, info }) => `${date} ${info}`)).toEqual([
    '2024-05-02 正常',
    '2024-05-06 值',
    '2024-05-01 班',
    '2024-05-04 假',
  ])
  expect(marksOf()).toEqual([])
})

test('tapping a day shows its punches', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-23T10:00:00+08:00') })
  const screen = await openScreen(`${at}/punch`)
  await screen.see('打卡时间：08:51:07')
  await screen.tap('14正常')
  await screen.see('下班卡')
  await screen.tap('13假')
  await screen.see('没有记录')
  expect(posts(screen, '/clock').map(([, query]) => query)).toEqual(
    ['2026-12-23', '2026-12-14', '2026-12-13'].map(date => ({ date })),
  )
  vi.useRealTimers()
})
