import { numbers, ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

const departments =
  '党政综合部 计划统计部 纪检监察室 督察部 财务部 法务部 投融资部 招商部 总工办 战略架构部'.split(
    ' ',
  )

export default ({ app }: Sandbox) => {
  /** The months of the year up to the one that is asked for, as 202412. */
  app.get('/dev-api/smart-office/statistic/meetMonth', c => {
    const date = c.req.query('date') ?? ''
    const [year, month] = [date.slice(0, 4), Number(date.slice(4, 6)) || 0]
    const col = Array.from({ length: month }, (_, i) => `${year}-${String(i + 1).padStart(2, '0')}`)
    const data = departments.map((deptName, d) => {
      const figure = numbers(Number(year) * 100 + d * 37)
      figure(0, 1)
      const counts = col.flatMap((_, i) => [
        [`meetWorkNum${i + 1}`, figure(d ? 1 : 4, d ? 6 : 11)] as const,
        [`meetBusinessNum${i + 1}`, figure(0, d % 3 ? 5 : 2)] as const,
      ])
      return {
        deptName,
        totalNum: counts.reduce((sum, [, count]) => sum + count, 0),
        ...Object.fromEntries(counts),
      }
    })
    return ok({ col, data })
  })
}
