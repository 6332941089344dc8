import dayjs from 'dayjs'

const datePattern = 'YYYY-MM-DD'
/** Returns the current date, such as 2026-03-05: the format for display and for most requests. */
export const today = () => dayjs().format(datePattern)
/** Returns the current time, such as 2026-03-05 09:07:00. */
export const now = () => dayjs().format(`${datePattern} HH:mm:ss`)
/** Returns the date `days` after today, or after `from`. Yesterday is -1. */
export const addDays = (days: number, from?: string) =>
  dayjs(from).add(days, 'day').format(datePattern)

/**
 * Creates a formatter for times from back-ends, which come as text with or without a time zone, or in milliseconds.
 * Dates without a time stay so, and other text such as 待定 is returned unchanged.
 */
const formatter = (pattern: string) => (time: unknown) => {
  if (!time) return ''
  const text = typeof time === 'object' ? '' : String(time as string | number)
  if (text && !/^(\d{4}[-/]\d\d?[-/]\d|\d{12})/.test(text)) return text
  const parsedTime = dayjs((Number(time) || time) as string | number)
  if (!parsedTime.isValid()) return text
  return parsedTime.format(text && text.length <= datePattern.length ? datePattern : pattern)
}
/** Returns a date, such as 2026-03-05. */
export const formatDate = formatter(datePattern)
/** Returns a date and time without seconds, such as 2026-03-05 09:07. */
export const formatDateTime = formatter(`${datePattern} HH:mm`)
/** Returns a date and time with seconds, such as 2026-03-05 09:07:00. */
export const formatTimestamp = formatter(`${datePattern} HH:mm:ss`)

/** Removes leading zeros, for back-ends that expect 2026-3-5 9:7:0. */
export const withoutLeadingZeros = (time: string) => time.replace(/\b0(?=\d)/g, '')
