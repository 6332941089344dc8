import { numbers, ok, refuse } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import { news, picture } from './sandboxNews'
import { homeTiles } from './tiles'

const departments = [
  [131, '综合管理部', 16],
  [132, '工程管理部', 28],
  [133, '成本合约部', 14],
  [134, '园区运营部', 22],
  [135, '财务部', 12],
  [136, '安全质量部', 18],
  [137, '供应链中心', 20],
  [138, '设计研发中心', 24],
  [139, '物业服务中心', 32],
  [140, '人力资源部', 10],
] as const
const surnames = '陈林黄许谢郑苏叶方何沈江温尤邱汪顾孟贺韦'
const givenNames = [
  '知远',
  '若溪',
  '景行',
  '以宁',
  '嘉树',
  '明澈',
  '子衿',
  '书遥',
  '怀瑾',
  '清和',
  '云舟',
  '思齐',
  '望舒',
  '静姝',
]

/** The staff of each department; how eager somebody is stays with him over all figures. */
function createStaff(user: { userId: number; nickName: string; deptId: number }) {
  const next = numbers(20260101)
  let i = 0
  return departments.map(([deptId, deptName, size]) => ({
    deptId,
    deptName,
    users: Array.from({ length: size }, (_, at) => {
      const name =
        surnames[i % surnames.length]! +
        givenNames[(i * 5 + Math.floor(i / 20)) % givenNames.length]!
      i++
      const self = deptId === user.deptId && at === 0
      return {
        userId: self ? user.userId : 2000 + i,
        nickName: self ? user.nickName : name,
        eager: next(0, 100),
      }
    }),
  }))
}

const dayLength = 86_400_000
const today = () => new Date().toLocaleDateString('sv')
function daysOf(from = today(), to = from) {
  const last = to < today() ? to : today()
  const days: number[] = []
  for (let day = Date.parse(from); day <= Date.parse(last); day += dayLength)
    days.push(day / dayLength)
  return days
}
/** The same day and person give the same number from 0 to 99 each time. */
const chance = (userId: number, day: number, of: number) => {
  const mixed = Math.imul(userId * 31 + day * 17 + of, 2654435761) >>> 0
  return ((mixed ^ (mixed >>> 15)) >>> 3) % 100
}
const percent = (part: number, whole: number) => (whole ? Math.round((part / whole) * 100) : 0)

export default function home({ app, world }: Sandbox) {
  world.permissions.push(...homeTiles.map(tile => tile.permiss))
  const staff = createStaff(world.user)

  app.get('/system/api/news/listHotNews', () =>
    ok(undefined, { rows: news(), total: news().length }),
  )
  app.get('/system/api/news/getNewsDetail/:id', c => {
    const found = news().find(({ id }) => id === Number(c.req.param('id')))
    return found ? ok(undefined, found) : refuse('新闻不存在')
  })
  app.get('/files/news/:file', c =>
    c.body(picture(parseInt(c.req.param('file'))), 200, { 'Content-Type': 'image/svg+xml' }),
  )

  const attendance = [
    ['overtime', 35, 1],
    ['writeoff', 12, 2],
  ] as const
  for (const [kind, most, of] of attendance) {
    const service = `/dev-api/kq/uni_app/${kind}Record/get${kind[0]!.toUpperCase()}${kind.slice(1)}`
    const countOf = ({ userId, eager }: { userId: number; eager: number }, days: number[]) =>
      eager < 30 ? 0 : days.filter(day => chance(userId, day, of) < (most * eager) / 100).length

    app.post(`${service}DeptRank`, async c => {
      const { startDate, endDate } = await c.req.json<{ startDate: string; endDate: string }>()
      const days = daysOf(startDate, endDate)
      const ranks = staff.map(({ deptId, deptName, users }) => {
        const count = users.filter(user => countOf(user, days)).length
        return {
          deptId,
          deptName,
          params: { count, userCount: users.length, pct: percent(count, users.length) },
        }
      })
      return ok(ranks.sort((a, b) => b.params.pct - a.params.pct))
    })
    app.get(`${service}DeptUserList`, c => {
      const days = daysOf(...(c.req.query('range')?.split(',') ?? []))
      const users =
        staff.find(({ deptId }) => deptId === Number(c.req.query('deptId')))?.users ?? []
      const rows = users.map(user => ({
        userId: user.userId,
        nickName: user.nickName,
        params: { count: countOf(user, days) },
      }))
      return ok(rows.sort((a, b) => b.params.count - a.params.count))
    })
  }

  app.get('/dev-api/hr/workRecord/getDeptWorkRecordRankList', c => {
    const workdays = daysOf(c.req.query('startDate'), c.req.query('endDate')).filter(
      day => ![2, 3].includes(day % 7),
    )
    const ranks = staff.map(({ deptId, deptName, users }) => {
      const reportTotal = users.length * workdays.length
      const filed = users.map(
        user => workdays.filter(day => chance(user.userId, day, 3) < 45 + user.eager / 2).length,
      )
      const reportNum = filed.reduce((sum, each) => sum + each, 0)
      return { deptId, deptName, reportNum, reportTotal, pct: percent(reportNum, reportTotal) }
    })
    return ok(ranks.sort((a, b) => b.pct - a.pct))
  })

  app.get('/dev-api/hr/scoreRank/getScoreRankList', c => {
    const days = daysOf(c.req.query('startDate'), c.req.query('endDate'))
    const totals = staff.flatMap(({ deptName, users }) =>
      users.map(({ userId, nickName, eager }) => {
        const scoreSum = days.reduce((sum, day) => {
          const luck = chance(userId, day, 4)
          if (luck < eager / 12) return sum + 2
          return luck > 97 - (100 - eager) / 60 ? sum - 1 : sum
        }, 0)
        return { nickName, deptName, scoreSum }
      }),
    )
    totals.sort((a, b) => b.scoreSum - a.scoreSum)
    return ok({
      redList: totals.filter(each => each.scoreSum > 0).slice(0, 10),
      blackList: totals.filter(each => each.scoreSum < 0).slice(-5),
    })
  })
}
