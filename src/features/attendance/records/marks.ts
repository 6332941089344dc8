import { dayOf } from '@/platform/dates'
import type { KqDayStatus, KqMonthMarks } from './api'

export interface CalendarMark {
  date: string
  /** The short text under the day. */
  info?: string
}
/** Later marks win: who works on a day off sees "班". Of two states of one day the first one counts. */
export function marksOf(
  status: KqDayStatus[] = [],
  { holiday, onduty, overtime }: KqMonthMarks = {},
): CalendarMark[] {
  const marks = new Map<string, CalendarMark>()
  for (const entry of status)
    if (!marks.has(entry.time)) marks.set(entry.time, { ...entry, date: entry.time })
  const mark = (days: string[] | undefined, info: string) => {
    for (const day of days ?? []) {
      const date = dayOf(day)
      if (!date) continue
      marks.set(date, { ...marks.get(date), date, info })
    }
  }
  mark(holiday, '假')
  mark(onduty, '值')
  mark(overtime, '班')
  return [...marks.values()]
}
