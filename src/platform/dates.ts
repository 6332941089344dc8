import dayjs from 'dayjs'

type DateValue = string | number | Date

/** "2024-1" names a day here as "2024-01-01" does, in local time. */
const read = (value: DateValue) =>
  dayjs(typeof value === 'string' ? value.replace(/-(\d)(?!\d)/g, '-0$1') : value)

export const dataConversion = (value: DateValue) => read(value).format('YYYY-MM-DD HH:mm:ss')
export const getFormatDateTime = (value: DateValue) => read(value).format('YYYY-M-D H:m:s')
export const getBeforeDate = (value: DateValue, days: number) =>
  dayjs(+read(value) - days * 86_400_000).format('YYYY-M-D')
export const getymd = (value: DateValue, separator = '-') =>
  read(value).format(['YYYY', 'MM', 'DD'].join(separator || '-'))
export const getYYMMDD = () => getymd(new Date())

type DateUnit = 'year' | 'month' | 'day'
/** Moves a date text. A day beyond the new month's last one runs over into the month after it. */
export function getStepDateWithDate(text: string, step = 4, unit: DateUnit = 'year') {
  if (!text) return ''
  if (unit === 'year') return String(parseInt(text) + step)
  const date = read(text)
  if (unit === 'day') return date.add(step, 'day').format('YYYY-MM-DD')
  return dayjs(new Date(date.year(), date.month() + step, date.date())).format('YYYY-MM')
}

const parts: Record<string, string> = { y: 'YYYY', m: 'MM', d: 'DD', h: 'HH', M: 'mm', s: 'ss' }
/** Fills a letter pattern; every other character stays as it is. */
export function transDate({
  date,
  fomatStr = 'y-m-d',
}: { date?: DateValue; fomatStr?: string } = {}) {
  const moment = date ? read(date) : dayjs()
  return fomatStr.replace(/[ymdhMs]/g, letter => moment.format(parts[letter]))
}
