import dayjs from 'dayjs'

const day = 'YYYY-MM-DD'
/** As it is shown and mostly sent: 2026-03-05. */
export const today = () => dayjs().format(day)
/** 2026-03-05 09:07:00 */
export const now = () => dayjs().format(`${day} HH:mm:ss`)
/** The day that comes so many days after today, or after another one. Yesterday is -1. */
export const inDays = (days: number, from?: string) => dayjs(from).add(days, 'day').format(day)

/** Moments come as texts, with and without a zone, and in milliseconds. Words such as 待定 stay as they are. */
const written = (form: string) => (time: unknown) => {
  if (!time) return ''
  const text = typeof time === 'object' ? '' : String(time as string | number)
  if (text && !/^(\d{4}[-/]\d\d?[-/]\d|\d{12})/.test(text)) return text
  const moment = dayjs((Number(time) || time) as string | number)
  if (!moment.isValid()) return text
  return moment.format(text && text.length <= day.length ? day : form)
}
export const dayOf = written(day)
export const minuteOf = written(`${day} HH:mm`)
export const timeOf = written(`${day} HH:mm:ss`)

/** Some back-ends are sent 2026-3-5 9:7:0. */
export const unpadded = (time: string) => time.replace(/\b0(?=\d)/g, '')
