import { formatDate } from '@/platform/dates'
import type { KqDayStatus, KqMonthMarks } from './api'

export interface CalendarMark {
  date: string
  /** The text below the day. */
  info?: string
}
/**
 * Returns one mark for each day. 班 takes precedence over 值, then 假, then the attendance status. If a day has several
 * statuses, the first one counts.
 */
export function marksOf(
  status: KqDayStatus[] = [],
  { holiday, onduty, overtime }: KqMonthMarks = {},
): CalendarMark[] {
  const marks = new Map<string, CalendarMark>()
  for (const entry of status)
    if (!marks.has(entry.time)) marks.set(entry.time, { ...entry, date: entry.time })
  const mark = (days: string[] | undefined, info: string) => {
    for (const day of days ?? []) {
      const date = formatDate(day)
      if (!date) continue
      marks.set(date, { ...marks.get(date), date, info })
    }
  }
  mark(holiday, '假')
  mark(onduty, '值')
  mark(overtime, '班')
  return [...marks.values()]
}
