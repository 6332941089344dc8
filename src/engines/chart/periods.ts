import dayjs from 'dayjs'

export type PeriodType = 'year' | 'month' | 'day'
interface Size {
  text: string
  value: number
}
const sizes = (unit: string, ...values: number[]): Size[] =>
  values.map(value => ({ text: `${value}${unit}`, value }))

/** What each period button offers: how many periods stand side by side, and how many at first. */
export const periodTypes: Record<PeriodType, { name: string; sizes: Size[]; usual: number }> = {
  year: { name: '年', sizes: sizes('年', 2, 3, 4), usual: 4 },
  month: { name: '月', sizes: sizes('个月', 3, 6, 9, 12, 18, 24), usual: 12 },
  day: { name: '日', sizes: sizes('天', 15, 30, 45, 60), usual: 30 },
}

/** Year, month and day of a label; the back-ends write them as 2024-5, 2024-05-01, 202405 and 20240501. */
const partsOf = (label: string) =>
  /^(\d{4})(?:-?(\d{1,2}))?(?:-?(\d{1,2}))?$/.exec(label)?.slice(1) ?? []

/** 2024-5 is 2024年5月; nothing for a text that names no period. */
export const periodName = (label: string) =>
  partsOf(label)
    .map((part, i) => (part ? part + '年月日'[i] : ''))
    .join('')

/** As it fits below a chart: 2024, 2024-05, and 05-12 for a day. */
export function shortPeriod(label: string) {
  const [year, month, day] = partsOf(label)
  return (day ? [month, day] : [year, month]).filter(Boolean).join('-') || label
}

export function comparePeriods(a: string, b: string) {
  const [from, to] = [partsOf(a), partsOf(b)]
  const differs = [0, 1, 2].find(i => Number(from[i] ?? 0) !== Number(to[i] ?? 0))
  return differs === undefined ? 0 : Number(from[differs] ?? 0) - Number(to[differs] ?? 0)
}

export interface PageLock {
  backwardLock: boolean
  forwardLock: boolean
}
export const noLock: PageLock = { backwardLock: false, forwardLock: false }

type Form = Record<PeriodType, string>
/** There is nothing before 2020, and nothing after today: told by the labels, as the back-end writes them. */
const lockedAt =
  (first: Form, today: Form) =>
  ({ type }: { type: PeriodType }, periods: string[]): PageLock => ({
    backwardLock: periods[0] === first[type],
    forwardLock: periods.at(-1) === dayjs().format(today[type]),
  })
export const checkLock = lockedAt(
  { year: '2020', month: '2020-1', day: '2020-01-01' },
  { year: 'YYYY', month: 'YYYY-M', day: 'YYYY-MM-DD' },
)
export const checkDigitLock = lockedAt(
  { year: '2020', month: '202001', day: '20200101' },
  { year: 'YYYY', month: 'YYYYMM', day: 'YYYYMMDD' },
)

/** The days from which and up to which a board asks. */
export interface DateWindow {
  startDate: string
  endDate: string
}
const starts: Form = { year: '-01-01', month: '-01', day: '' }
/** The back-ends read the 31st of a shorter month as its end. */
const ends: Form = { year: '-12-31', month: '-31', day: '' }
const forms: Form = { year: 'YYYY', month: 'YYYY-MM', day: 'YYYY-MM-DD' }
const shift = (day: string, by: number, type: PeriodType) =>
  dayjs(type === 'month' ? day.slice(0, 7) : day)
    .add(by, type)
    .format(forms[type])

export const windowUpTo = (endDate: string, type: PeriodType): DateWindow => ({
  startDate: shift(endDate, -periodTypes[type].usual, type) + starts[type],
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
/** This year or month and the three years before it, in digits. */
export function lastYears(type: PeriodType): DateWindow {
  const form = type === 'year' ? 'YYYY' : 'YYYYMM'
  return { startDate: dayjs().subtract(3, 'year').format(form), endDate: dayjs().format(form) }
}
/** Nobody goes on from a window that lies beyond this year. */
export const checkWindowLock = ({ startDate }: DateWindow): PageLock => ({
  backwardLock: false,
  forwardLock: startDate > `${dayjs().year()}-12-31`,
})
