import dayjs from 'dayjs'

export type PeriodType = 'year' | 'month' | 'day'
interface Size {
  text: string
  value: number
}
const sizes = (unit: string, ...values: number[]): Size[] =>
  values.map(value => ({ text: `${value}${unit}`, value }))

/** The period buttons. `sizes` are the numbers of periods that a page can have, `defaultSize` is the initial one. */
export const periodTypes: Record<PeriodType, { name: string; sizes: Size[]; defaultSize: number }> =
  {
    year: { name: '年', sizes: sizes('年', 2, 3, 4), defaultSize: 4 },
    month: { name: '月', sizes: sizes('个月', 3, 6, 9, 12, 18, 24), defaultSize: 12 },
    day: { name: '日', sizes: sizes('天', 15, 30, 45, 60), defaultSize: 30 },
  }

/** Returns the year, month and day of a label. Back-ends write 2024-5, 2024-05-01, 202405 or 20240501. */
const partsOf = (label: string) =>
  /^(\d{4})(?:-?(\d{1,2}))?(?:-?(\d{1,2}))?$/.exec(label)?.slice(1) ?? []

/** Returns 2024年5月 for 2024-5, and '' for a text that is no period. */
export const periodName = (label: string) =>
  partsOf(label)
    .map((part, i) => (part ? part + '年月日'[i] : ''))
    .join('')

/** Returns the short form for the x axis: 2024, 2024-05, or 05-12 for a day. */
export function shortPeriod(label: string) {
  const [year, month, day] = partsOf(label)
  return (day ? [month, day] : [year, month]).filter(Boolean).join('-') || label
}

export function comparePeriods(a: string, b: string) {
  const [from, to] = [partsOf(a), partsOf(b)]
  const differs = [0, 1, 2].find(i => Number(from[i] ?? 0) !== Number(to[i] ?? 0))
  return differs === undefined ? 0 : Number(from[differs] ?? 0) - Number(to[differs] ?? 0)
}

/** Which of the buttons 上一页 and 下一页 are disabled. */
export interface PageLock {
  backwardLock: boolean
  forwardLock: boolean
}
export const noLock: PageLock = { backwardLock: false, forwardLock: false }

type Formats = Record<PeriodType, string>
/**
 * Returns a `lock` for boards: the data begins in 2020 and ends today. It compares the labels, which each back-end
 * writes in its own format.
 */
const lockedAt =
  (first: Formats, today: Formats) =>
  ({ type }: { type: PeriodType }, periods: string[]): PageLock => ({
    backwardLock: periods[0] === first[type],
    forwardLock: periods.at(-1) === dayjs().format(today[type]),
  })
/** For labels such as 2024-5 and 2024-05-01. */
export const checkLock = lockedAt(
  { year: '2020', month: '2020-1', day: '2020-01-01' },
  { year: 'YYYY', month: 'YYYY-M', day: 'YYYY-MM-DD' },
)
/** For labels such as 202405 and 20240501. */
export const checkDigitLock = lockedAt(
  { year: '2020', month: '202001', day: '20200101' },
  { year: 'YYYY', month: 'YYYYMM', day: 'YYYYMMDD' },
)

/** The first and the last day to load. */
export interface DateWindow {
  startDate: string
  endDate: string
}
const starts: Formats = { year: '-01-01', month: '-01', day: '' }
/** Back-ends accept the 31st for the last day of any month. */
const ends: Formats = { year: '-12-31', month: '-31', day: '' }
const forms: Formats = { year: 'YYYY', month: 'YYYY-MM', day: 'YYYY-MM-DD' }
const shift = (day: string, by: number, type: PeriodType) =>
  dayjs(type === 'month' ? day.slice(0, 7) : day)
    .add(by, type)
    .format(forms[type])

export const windowUpTo = (endDate: string, type: PeriodType): DateWindow => ({
  startDate: shift(endDate, -periodTypes[type].defaultSize, type) + starts[type],
  endDate,
})
export const moveWindow = (
  { startDate, endDate }: DateWindow,
  by: number,
  type: PeriodType,
): DateWindow => ({
  startDate: shift(startDate, by, type) + starts[type],
  endDate: shift(endDate, by, type) + ends[type],
})
/** Returns the last three years up to the current year or month, as digits. */
export function lastYears(type: PeriodType): DateWindow {
  const form = type === 'year' ? 'YYYY' : 'YYYYMM'
  return { startDate: dayjs().subtract(3, 'year').format(form), endDate: dayjs().format(form) }
}
/** A `lock` for boards that load by dates: disables 下一页 on a page that begins after this year. */
export const checkWindowLock = ({ startDate }: DateWindow): PageLock => ({
  backwardLock: false,
  forwardLock: startDate > `${dayjs().year()}-12-31`,
})
