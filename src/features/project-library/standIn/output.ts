/*
 * Answers a project's output value query with planned and actual sums at three depths: divisions
 * by year, the works of one division by month, and the two areas of one work by day. The query's
 * `type` picks the depth, while its order numbers and dates pick the share to open up. Deeper
 * figures are split from the two tables on request, so nothing is stored between calls.
 */
import dayjs from 'dayjs'
import { ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import { split, sum } from './site'

/**
 * `fbOrder` counts these keys from 1, and the rows of `planned` and `done` follow the same order.
 * Each list holds three works because `monthsOf` splits a division into three.
 */
const works = {
  地基与基础: ['土方开挖', '桩基', '承台与底板'],
  主体结构: ['钢筋', '模板', '混凝土'],
  建筑装饰装修: ['抹灰', '门窗', '外墙涂料'],
  机电安装: ['给排水', '电气', '通风'],
}
const divisions = Object.keys(works)
const thisYear = dayjs().year()
/**
 * The columns of both tables. Another year has index -1 and ends up as 0.
 */
const years = [thisYear - 1, thisYear]
/** In 万元, year by year. */
const planned = [
  [1860, 240],
  [1420, 2680],
  [0, 1350],
  [120, 930],
]
const done = [
  [1795.5, 262.4],
  [1388.2, 2514.6],
  [0, 1102.8],
  [96, 871.5],
]
export const planProduction = sum(planned.flat())
export const realProduction = Number(sum(done.flat()).toFixed(2))

/** Each level adds up to the one above it. Sums are told in 元, and split by the hundred. */
const hundreds = (sums: number[][], division: number, year: number) =>
  Math.round((sums[division]?.[years.indexOf(year)] ?? 0) * 100)
const monthsOf = (whole: number, item: number) => split(split(whole, 3, 7)[item] ?? 0, 12, item + 3)
const daysOf = (whole: number, batch: number) =>
  split(split(whole, 2, 11)[batch] ?? 0, 4, batch + 5)

export function output({ app }: Sandbox) {
  app.get('/gcgl/api/projectDetail/getItemOutputValue', c => {
    const { type, ...query } = c.req.query()
    const division = Number(query.fbOrder || 1) - 1
    const item = Number(query.fxOrder || 1) - 1
    const [year, month] = [Number(query.year || thisYear), Number(query.month || 1)]
    // `label` is spread after `year` and can replace it, as the division level does to give each
    // entry its own year. Multiplying leads back to 元: 1860 becomes 186000 hundreds, then
    // 18600000.
    const periods = (plan: number[], actual: number[], label: (i: number) => object) =>
      plan.map((value, i) => ({
        year,
        ...label(i),
        planOutput: value * 100,
        actualOutput: actual[i]! * 100,
      }))
    const [plan, actual] = [planned, done].map(sums => hundreds(sums, division, year)) as [
      number,
      number,
    ]
    if (type === '分部')
      return ok(
        divisions.map((name, at) => ({
          fbOrder: at + 1,
          name,
          type,
          outputList: periods(
            years.map(each => hundreds(planned, at, each)),
            years.map(each => hundreds(done, at, each)),
            i => ({ year: years[i] }),
          ),
        })),
      )
    const items = works[divisions[division] as keyof typeof works] ?? []
    if (type === '分项')
      return ok(
        items.map((name, at) => ({
          fxOrder: at + 1,
          name,
          type,
          outputList: periods(monthsOf(plan, at), monthsOf(actual, at), i => ({ month: i + 1 })),
        })),
      )
    const ofMonth = [plan, actual].map(whole => monthsOf(whole, item)[month - 1] ?? 0) as [
      number,
      number,
    ]
    // The four days of each area are 5, 12, 19 and 26.
    return ok(
      ['A区', 'B区'].map((part, at) => ({
        jypOrder: at + 1,
        name: `${part}${items[item]}`,
        type,
        outputList: periods(daysOf(ofMonth[0], at), daysOf(ofMonth[1], at), i => ({
          month,
          day: 5 + i * 7,
        })),
      })),
    )
  })
}
