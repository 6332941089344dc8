/*
 * Derives planned and actual output from the contract sum by repeated splitting: divisions into
 * months, months into items, items into areas and areas into days. Every split keeps its whole, so
 * the figures of a finer level add up to the level above. Nothing is stored, and each request
 * computes its figures again from fixed seeds.
 */
import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { idOf, existing, ok } from '~/sandbox/responses'
import { contractSumOf } from './contracts'
import { scaleProgress, split, sum, total } from './site'

/**
 * The divisions of a building: name, items, share of the contract sum, first and last month (counted from the start of
 * the project), and the share completed so far.
 */
const works = [
  ['地基与基础', ['土方开挖', '桩基', '承台与底板'], 0.3, [0, 3], 1],
  ['主体结构', ['钢筋', '模板', '混凝土'], 0.48, [3, 8], 0.82],
  ['建筑装饰装修', ['抹灰', '门窗', '外墙涂料'], 0.12, [6, 12], 0.26],
  ['机电安装', ['给排水', '电气', '通风'], 0.1, [7, 14], 0.13],
] as const
const first = dayjs().subtract(240, 'day').startOf('month')
/**
 * Index of the current month in `months`, where 0 is the month that contains the day 240 days ago.
 */
const now = dayjs().diff(first, 'month')
const months = Array.from({ length: 18 }, (_, i) => first.add(i, 'month'))
const years = [...new Set(months.map(month => month.year()))]

/** The output of each month in hundreds of 元. All other figures are sums of these. */
const outputOf = (projectNumber?: string) =>
  works.map(([, , share, [from, to], done], seed) => {
    const splitByMonth = (amount: number, until: number) => {
      // Both end months count: 3 to 8 gives six parts. Months outside the span find no part and
      // get 0.
      const parts = split(Math.round(amount * 100), until - from + 1, seed + 3)
      return months.map((_, i) => parts[i - from] ?? 0)
    }
    const plan = contractSumOf(projectNumber) * share
    const actual = plan * scaleProgress(done, projectNumber)
    // Actual output stops at the current month. A finished division whose span has passed uses the
    // same amount, count and seed for both, so plan and actual agree month by month.
    return { plan: splitByMonth(plan, to), actual: splitByMonth(actual, Math.min(to, now)) }
  })
type Kind = 'plan' | 'actual'
export function production(projectNumber?: string) {
  const output = outputOf(projectNumber)
  const all = (kind: Kind) => total(output.map(each => sum(each[kind]) / 100))
  return { planProduction: all('plan'), realProduction: all('actual') }
}

/**
 * Each item comes from a separate call, so all must use the same count and seed. Otherwise the
 * three items would not add up to the month.
 */
const itemsOf = (values: number[], item: number) =>
  values.map(value => split(value, 3, 7)[item] ?? 0)
const days = [5, 12, 19, 26]

export function outputValues({ app }: Sandbox) {
  app.get('/gcgl/api/projectDetail/getItemOutputValue', c => {
    const { type, ...query } = c.req.query()
    const output = outputOf(query.gcglProjectCode)
    const year = Number(query.year)
    // The values are in hundreds of 元, so 12345 is sent as 1234500 元. A `year` in `label` replaces
    // the requested one, which the yearly rows rely on.
    const period = (label: object, value: (kind: Kind) => number) => ({
      year,
      ...label,
      planOutput: value('plan') * 100,
      actualOutput: value('actual') * 100,
    })
    if (type === '分部')
      return ok(
        works.map(([name], at) => ({
          fbOrder: at + 1,
          name,
          type,
          outputList: years.map(each =>
            period({ year: each }, kind =>
              sum(output[at]![kind].filter((_, i) => months[i]!.year() === each)),
            ),
          ),
        })),
      )
    const division = idOf(query.fbOrder) - 1
    const work = existing(works[division])
    const values = output[division]!
    if (type === '分项')
      return ok(
        work[1].map((name, at) => ({
          fxOrder: at + 1,
          name,
          type,
          outputList: months.flatMap((each, i) =>
            each.year() === year
              ? period({ month: each.month() + 1 }, kind => itemsOf(values[kind], at)[i]!)
              : [],
          ),
        })),
      )
    const [item, month] = [idOf(query.fxOrder) - 1, idOf(query.month)]
    const i = months.findIndex(each => each.year() === year && each.month() + 1 === month)
    // Counts the reporting days reached in the current month: on the 13th these are 5 and 12, so
    // 2. At least 1 is needed, or early in the month the amount would have no day to fall on.
    const past = Math.max(1, i < now ? 4 : days.filter(day => day <= dayjs().date()).length)
    return ok(
      ['A区', 'B区'].map((part, at) => ({
        jypOrder: at + 1,
        name: `${part}${work[1][item] ?? ''}`,
        type,
        outputList: days.map((day, nth) =>
          period({ month, day }, kind => {
            const amount = split(itemsOf(values[kind], item)[i] ?? 0, 2, 11)[at]!
            // The plan covers all four days, while days not yet reached find no part and show 0.
            return split(amount, kind === 'plan' ? 4 : past, at + 5)[nth] ?? 0
          }),
        ),
      })),
    )
  })
}
