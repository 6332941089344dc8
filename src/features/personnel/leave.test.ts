import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const detail = '/pages/home/homeAgency/page/leave/leaveDsp'
const record = {
  procInstId: 'p1',
  module: 'blocLeave',
  userId: 7,
  leaveType: 3,
  currentAssigneeIsApproval: 0,
}

test.each([
  [{ leaveTypeName: '年假' }, 'countYear', { userId: 7 }, '已休天数\n0\n已请次数\n2'],
  [
    { leaveTypeName: '育儿假', leaveStartDate: '2026-01-02', leaveChildBirthday: '2024-05-18' },
    'countChild',
    { userId: 7, startDate: '2026-01-02', childBirthday: '2024-05-18' },
    '小孩出生日期\n2024-05-18\n可休总天数\n0\n',
  ],
  [
    { leaveTypeName: '病假', leaveDay: 0.5, halfDayName: '上午' },
    'countOthers',
    { userId: 7, leaveType: '3' },
    '请假时间\n上午\n已休天数\n已休次数\n',
  ],
])('the leave already taken is requested by type: %o', async (more, path, body, shown) => {
  const screen = await openScreen(
    detail,
    { record: { ...record, ...more } },
    {
      answer: async request =>
        request.url.endsWith(path) && JSON.stringify(await request.json()) === JSON.stringify(body)
          ? Response.json({ data: { annualTimes: 2 } })
          : undefined,
    },
  )
  await screen.see('审核意见(0)')
  expect(screen.text()).toContain(shown)
  expect(screen.requests.filter(each => each.path.includes('/count'))).toEqual([])
})

test('a refused count shows no numbers, as 0 would be misleading', async () => {
  const answer = ({ url }: Request) =>
    url.endsWith('countYear') ? Response.json({ code: 500 }) : undefined
  const screen = await openScreen(
    detail,
    { record: { ...record, leaveTypeName: '年假' } },
    { answer },
  )
  await screen.see('已休天数\n已请次数\n本次请假天数')
})

test('a leave is decided by its process id', async () => {
  const screen = await openScreen(detail, { record })
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  expect(screen.requests.at(-1)).toMatchObject({
    path: '/kq/api/kqApproval/deal',
    body: { procInstId: 'p1', isPass: true, comment: '好', applyType: 'blocLeave' },
  })
})
