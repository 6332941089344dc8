import dayjs, { type Dayjs } from 'dayjs'

/** Returns the days of a calendar page: six weeks from the Sunday on or before the first of the month. */
export function calendarDays(month: Dayjs) {
  const first = month.startOf('month')
  return Array.from({ length: 42 }, (_, i) => first.subtract(first.day(), 'day').add(i, 'day'))
}
/** Moves a date by some months. If the month is too short, returns its last day. */
export const addMonths = (day: string, by: number) =>
  dayjs(day).add(by, 'month').format('YYYY-MM-DD')
export const weekdayOf = (day: string) => `星期${'日一二三四五六'[dayjs(day).day()]}`

const weathers: Record<string, string> = {
  'icon-duoyun': '多云',
  'icon-mai': '霾',
  'icon-yu': '雨',
  'icon-shachen': '沙尘',
  'icon-xue': '雪',
  'icon-leidian': '雷',
  'icon-wu': '雾',
  'icon-_qing': '晴',
}
export const weatherOf = (icon: unknown) => weathers[String(icon)] ?? ''
