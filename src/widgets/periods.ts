import dayjs from 'dayjs'

export type PeriodName = '当年' | '季度' | '当月' | '今日' | '昨日'

/** Returns the first and the last day of a period around today, as yyyy-mm-dd. */
export function periodOf(
  name: PeriodName,
  now: Date | string = new Date(),
): [start: string, end: string] {
  const today = dayjs(now)
  const quarter = today.startOf('month').subtract(today.month() % 3, 'month')
  const [start, end] = {
    当年: () => [today.startOf('year'), today.endOf('year')],
    季度: () => [quarter, quarter.add(2, 'month').endOf('month')],
    当月: () => [today.startOf('month'), today.endOf('month')],
    今日: () => [today, today],
    昨日: () => [today.subtract(24, 'hour'), today.subtract(24, 'hour')],
  }[name]() as [dayjs.Dayjs, dayjs.Dayjs]
  return [start.format('YYYY-MM-DD'), end.format('YYYY-MM-DD')]
}
