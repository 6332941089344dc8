/*
 * Drives the meeting pages from the outside: it opens a page, taps and types as a user would, then
 * checks the visible text and the requests. Some tests run against the sandbox, whose bookings and
 * topics react to what is sent; others supply fixed responses for the endpoints they care about.
 * The names and ids of meetings and rooms come from the sandbox's sample data.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { pages } from './pages'

// Imports each page's code in advance, so that no test spends its waiting time on a first import.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))
const bench = '/pages/home/workBench/meeting'
const office = '/pages/modules/officeAuto/homeCollaborate/page/meet'

test('books a room with the ids and codes that the service expects', async () => {
  const screen = await openScreen(`${office}/meetingroom/meetingroom`)
  await screen.type('请输入参会人数', '12')
  for (const [label, choice] of [
    ['会议名称', '年末安全例会'],
    ['会议室名称', '园区路演厅'],
  ] as const) {
    await screen.tap(label)
    await screen.tap(choice)
  }
  // Both times are confirmed as offered, so start and end may be equal. The sandbox counts such a
  // booking as one hour.
  for (const label of ['开始时间', '结束时间']) {
    await screen.tap(label)
    await screen.tap('下一步')
    await screen.tap('确认')
  }
  // Turning this on makes isHelp 0, which means yes. The untouched notice to the leaders stays at
  // 1, which means no.
  await screen.tap('需综合管理部帮助')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  const sent = screen.requests.filter(({ method }) => method === 'POST').map(({ body }) => body)
  expect(sent).toMatchObject([
    { tmeetsId: 503, meetTopicsId: 503, meetId: 13, isHelp: 0, isNoticeLeader: 1 },
  ])
})

// The sandbox keeps the first booking, so the same choices overlap with it the second time.
test('refuses a second booking for the same time, and clears the form after the first', async () => {
  const screen = await openScreen(`${bench}/applyMetting`)
  async function apply() {
    for (const [label, choice] of [
      ['会议选择', '年末安全例会'],
      ['会议室', '园区路演厅'],
      ['是否需要综合管理部协助', '是'],
      ['是否需要提前通知分管领导', '否'],
    ] as const) {
      await screen.tap(label)
      await screen.tap(choice)
    }
    await screen.type('请输入参会人数', '12')
    // The years differ so that the end lies clearly after the start.
    for (const [label, year] of [
      ['会议开始时间', '2030'],
      ['会议结束时间', '2031'],
    ] as const) {
      await screen.tap(label)
      await screen.tap(year)
      await screen.tap('下一步')
      await screen.tap('确认')
    }
    await screen.tap('确定')
  }
  await apply()
  await screen.see('新增会议室申请成功')
  await screen.tap('确定')
  // The prompt to choose a meeting shows that the earlier choice is gone.
  await screen.see('请选择会议')
  await apply()
  await screen.see('该时段会议室已被预订')
  // Takes the first of the two posts. This form sends its codes as strings, whereas the office
  // form sends numbers.
  const [first] = screen.requests.filter(({ method }) => method === 'POST')
  expect(first!.body).toMatchObject({ meetId: 13, tmeetsId: 503, isHelp: '0', isNoticeLeader: '1' })
})

test('offers a retry if the meetings of one day failed to load and the other day has none', async () => {
  // Only the first request for a day fails. Later ones, including the retry, succeed with an empty
  // list.
  let count = 0
  const answer = ({ url }: Request) =>
    url.includes('getTMeetsByDate')
      ? Response.json(count++ ? { code: 200, data: [] } : { code: 500 })
      : undefined
  const screen = await openScreen(`${bench}/meeting`, {}, { answer })
  await screen.see('没有加载出来')
  await screen.tap('重试')
  await screen.see('暂无会议')
})

test('loads the meetings of the new day after a night in the background', async () => {
  // Only Date is faked, since waitFor and the page still need real timers. Months count from 0, so
  // 11 is December.
  vi.useFakeTimers({ now: new Date(2026, 11, 30, 17), toFake: ['Date'] })
  const answers = { getTMeetsByDate: { code: 200, data: [] } }
  const screen = await openWithResponses(`${bench}/meeting`, {}, answers)
  vi.setSystemTime(new Date(2026, 11, 31, 8))
  // Stands for the user's return to the app, which makes the page compare the day and load again.
  // The first pair of requests is for 30 and 31 December, the second for 31 December and 1
  // January, across the turn of the year.
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() =>
    expect(screen.sent('getTMeetsByDate').map(({ query }) => query)).toEqual(
      ['2026-12-30', '2026-12-31', '2026-12-31', '2027-01-01'].map(date => ({ date })),
    ),
  )
})

test('shows the part of the day and the time of each meeting, if it has one', async () => {
  // The times sit on the borders: 11:59 is still 上午, 12:00 is 下午 and 18:00 is 晚上. The last meeting
  // has no time and must show an empty one.
  const data = ['11:59', '12:00', '18:00', undefined].map((time, id) => ({
    id,
    name: `会议${id}`,
    tradeTime: time && `2026-03-05 ${time}:00`,
  }))
  const screen = await openWithResponses(
    `${bench}/meeting`,
    {},
    { getTMeetsByDate: { code: 200, data } },
  )
  await screen.see('会议3')
  const times = [...document.querySelectorAll('time')].map(({ textContent }) => textContent.trim())
  // The same answer serves the requests for both days, so only the first four times are compared.
  expect(times.slice(0, 4)).toEqual(['上午 11:59:00', '下午 12:00:00', '晚上 18:00:00', ''])
})

test('sends an edited meeting with all of its stored values', async () => {
  // The stored values are chosen to be lost easily: a leader missing from the user list, a type
  // whose name is not unique, and a trailing comma in the names.
  const stored = {
    ...{ typeName: '例会', name: '周会', context: '进展', address: '三楼', remark: '' },
    ...{ tradeTime: '2036-01-05 09:00:00', moderator: '叶', meetDept: '工程', meetVisitor: '林' },
    // 罗青 is no longer in the list of leaders, and two types have the same name.
    ...{ typeId: 5, meetLeader: '2,9,3', leaderNames: '苏以宁,罗青,何嘉树,' },
  }
  const screen = await openWithResponses(
    `${bench}/addMetting`,
    { showEdit: true, meetId: 7 },
    {
      'tmeet_type/allList': { code: 200, rows: [4, 5].map(id => ({ id, name: '例会' })) },
      'out/userList': {
        code: 200,
        data: [
          { userId: 3, nickName: '何嘉树' },
          { userId: 2, nickName: '苏以宁' },
        ],
      },
      'getTmeetsById/7': { code: 200, data: stored },
      'api/tmeets': { code: 500, msg: '会议已开始' },
    },
  )
  await screen.see('修改会议')
  await screen.see('何嘉树')
  await screen.type('请输入会议名称', '月会')
  await screen.tap('修改')
  await screen.see('会议已开始')
  // The two names are derived from ids, so the expected body leaves them out. Leaders who are in
  // the list come first, in its order 3, 2, and the unknown 9 is kept at the end.
  const { typeName: _, leaderNames: __, ...rest } = stored
  expect(screen.sent('api/tmeets')).toMatchObject([
    { method: 'PUT', body: { ...rest, name: '月会', meetLeader: '3,2,9', id: '7' } },
  ])
})

test('keeps the month when another kind of topics is selected', async () => {
  const screen = await openScreen(`${office}/apply/record`)
  await screen.see('鹭洲体育馆分包方案')
  await screen.tap('总经办会议议题')
  await screen.see('园区二期招商方案')
  // The visible topic alone does not prove which endpoint was asked, so the path is checked too.
  await vi.waitFor(() =>
    expect(screen.requests.map(({ path }) => path)).toContain('/meet/api/gmom/list'),
  )
  // The first list request is for the initial kind, the second for the selected one; both must
  // carry the same month.
  const [first, second] = screen.requests.filter(({ path }) => path.endsWith('/list'))
  expect(second!.query.createTime).toBe(first!.query.createTime)
})
