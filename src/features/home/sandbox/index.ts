import type { Sandbox } from '~/sandbox/app'
import { ok, refuse } from '~/sandbox/responses'
import { createStaff, daysFrom, stableRandomOf, percent } from '~/sandbox/staff'
import { homeTiles } from '../tiles'
import { news, townSvg } from './news'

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
    c.body(townSvg(parseInt(c.req.param('file'))), 200, { 'Content-Type': 'image/svg+xml' }),
  )

  const attendance = [
    ['overtime', 35, 1],
    ['writeoff', 12, 2],
  ] as const
  for (const [kind, limit, topic] of attendance) {
    const service = `/dev-api/kq/uni_app/${kind}Record/get${kind[0]!.toUpperCase()}${kind.slice(1)}`
    const countOf = ({ userId, eager }: { userId: number; eager: number }, days: number[]) =>
      eager < 30
        ? 0
        : days.filter(day => stableRandomOf(userId, day, topic) < (limit * eager) / 100).length

    app.post(`${service}DeptRank`, async c => {
      const { startDate, endDate } = await c.req.json<{ startDate: string; endDate: string }>()
      const days = daysFrom(startDate, endDate)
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
      const days = daysFrom(...(c.req.query('range')?.split(',') ?? []))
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
}
