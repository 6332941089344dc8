import dayjs from 'dayjs'
import type { PeriodType } from '@/engines/chart/periods'

export interface PageOfPeriods {
  type: PeriodType
  pageNum: number
  pageSize: number
}
/** Returns the first days of the periods on a page, newest first. There are none before 2020. */
export const periodStarts = ({ type, pageNum, pageSize }: PageOfPeriods) =>
  Array.from({ length: pageSize }, (_, i) => (pageNum - 1) * pageSize + i)
    .map(periodsAgo => dayjs().startOf(type).subtract(periodsAgo, type))
    .filter(day => day.year() >= 2020 && !day.isAfter(dayjs()))

/** Returns a random-looking number between 0 and 1, always the same for the same text. */
export function stableRandom(text: string) {
  let seed = 7
  for (const letter of text) seed = Math.imul(seed ^ letter.charCodeAt(0), 16777619)
  seed = Math.imul(seed ^ (seed >>> 15), 0x85ebca6b)
  return ((seed ^ (seed >>> 13)) >>> 0) / 2 ** 32
}

/** The tables contain data of this year and the two before. */
export const thisYear = dayjs().year()
export const years = [thisYear - 2, thisYear - 1, thisYear].map(String)
export const monthsOf = (year: string) =>
  Array.from(
    { length: Number(year) === thisYear ? dayjs().month() + 1 : 12 },
    (_, i) => `${year}-${String(i + 1).padStart(2, '0')}`,
  )
/** Rounds an amount in 元 to 分. */
export const roundToCents = (amount: number) => Math.round(amount * 100) / 100
export const allMonths = years.flatMap(monthsOf)
export const daysOf = (month: string) =>
  Array.from(
    { length: dayjs(month).daysInMonth() },
    (_, i) => `${month}-${String(i + 1).padStart(2, '0')}`,
  )
