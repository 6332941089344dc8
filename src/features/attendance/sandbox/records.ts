import dayjs from 'dayjs'
import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { ok } from '~/sandbox/responses'

const names = ['陈若溪', '林知远', '黄景行', '许以宁', '谢嘉树', '郑明澈', '苏子衿', '叶书遥']
const departments = ['工程管理部', '园区运营部', '成本合约部', '财务部']
const reasons = ['配合现场浇筑旁站', '月底结算盘点', '汛期值班', '投标文件定稿', '竣工资料整理']
const timeAt = (daysAgo: number, time: string) => `${addDays(-daysAgo)} ${time}`

export function addRecords({ app, world }: Sandbox) {
  // The user's own records are served by `index.ts`.
  for (const kind of ['overtime', 'writeoff'])
    app.get(`/dev-api/kq/uni_app/${kind}Record/list`, (c, next) => {
      const { userId = '', date = '' } = c.req.query()
      if (!userId || userId === String(world.user.userId)) return next()
      const rows = [1, 3, 6].map((daysAgo, i) => ({
        id: Number(userId) * 10 + i,
        userId: Number(userId),
        procInstId: `kq-${userId}-${i}`,
        procStatus: 2,
        procStatusName: '已通过',
        createTime: timeAt(daysAgo, '18:20:05'),
        typeName: kind === 'overtime' ? '加班' : '下午下班卡',
        date: addDays(-daysAgo),
        day: 0.5,
        dayTypeName: '普通加班',
        reason: reasons[(Number(userId) + i) % reasons.length],
        params: { totalDay: 1.5 },
      }))
      return ok(undefined, { rows: rows.filter(row => row.createTime.startsWith(date)) })
    })
  const onduty = (world.submittedForms.onduty ??= [])
  onduty.push({
    id: 690,
    userId: 3002,
    createTime: timeAt(0, '08:12:40'),
    date: addDays(3),
    toDate: addDays(5),
    state: 3,
    reason: '当天外出参加培训',
    params: { type: '换班', userName: '林知远', state: '待对方同意' },
  })

  app.post('/kq/api/personalBusiness/overtime/allApply', () =>
    ok(
      Array.from({ length: 26 }, (_, i) => ({
        id: 9000 + i,
        createTime: timeAt(Math.floor(i / 3), '17:45:00'),
        userName: names[i % names.length],
        deptName: departments[i % departments.length],
        dayTypeName: i % 4 ? '普通加班' : '值班加班',
        date: addDays(-Math.floor(i / 3)),
        reason: reasons[i % reasons.length],
        procStatusName: i < 5 ? '审批中' : '已通过',
      })),
    ),
  )

  const daysOf = (month = '') =>
    Array.from({ length: dayjs(month || undefined).daysInMonth() }, (_, i) =>
      dayjs(month || undefined).date(i + 1),
    )
  const isOff = (day: dayjs.Dayjs) => [0, 6].includes(day.day())
  app.get('/kq/api/calendar/holiday', c => {
    const days = daysOf(c.req.query('date'))
    const name = (day: dayjs.Dayjs) => day.format('YYYY-MM-DD')
    return ok({
      holiday: days.filter(isOff).map(name),
      onduty: days.filter(day => day.date() % 11 === 4).map(day => `${name(day)} 08:00:00`),
      overtime: days.filter(day => day.date() % 9 === 6).map(name),
    })
  })
  app.get('/kq/api/calendar/status', c =>
    ok(
      daysOf(c.req.query('date'))
        .filter(day => !isOff(day) && day.isBefore(dayjs(), 'day'))
        .map(day => ({
          time: day.format('YYYY-MM-DD'),
          info: day.date() % 13 === 2 ? '迟到' : '正常',
        })),
    ),
  )
  app.get('/kq/api/calendar/clock', c => {
    const day = dayjs(c.req.query('date'))
    if (isOff(day) || day.isAfter(dayjs())) return ok([])
    const isLate = day.date() % 13 === 2
    return ok([
      {
        type: '上班卡',
        time: isLate ? '09:12:31' : '08:51:07',
        way: '门禁打卡',
        state: isLate ? '迟到' : '正常',
      },
      ...(day.isBefore(dayjs(), 'day')
        ? [{ type: '下班卡', time: '17:38:45', way: '门禁打卡', state: '正常' }]
        : []),
    ])
  })
}
