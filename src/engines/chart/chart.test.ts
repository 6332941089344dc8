import { expect, test, vi } from 'vitest'
import { toFixed } from '@/platform/figures'
import { toChartData, splitIntoGroups, type Selection, type Metric } from './board'
import { lineChart, legendOf } from './lineChart'
import {
  checkDigitLock,
  checkLock,
  checkWindowLock,
  comparePeriods,
  moveWindow,
  periodName,
  windowUpTo,
  type PeriodType,
} from './periods'

test('periods are named and sorted in every format', () => {
  expect(['2024', '2024-5', '2024-05-01', '202405', '20240501', '合计'].map(periodName)).toEqual([
    '2024年',
    '2024年5月',
    '2024年05月01日',
    '2024年05月',
    '2024年05月01日',
    '',
  ])
  expect(['2024-10', '2024-9', '2023-12'].sort(comparePeriods)).toEqual([
    '2023-12',
    '2024-9',
    '2024-10',
  ])
})

test('paging stops at 2020 and today, if the labels have the expected format', () => {
  vi.useFakeTimers({ now: new Date(2025, 2, 9) })
  const cases: [PeriodType, string[], boolean, boolean][] = [
    ['year', ['2020', '2025'], true, true],
    ['month', ['2020-1', '2025-3'], true, true],
    ['month', ['2020-01', '2025-03'], false, false],
    ['day', ['2020-01-01', '2025-03-08'], true, false],
    ['day', ['2025-02-09', '2025-03-09'], false, true],
  ]
  for (const [type, periods, backwardLock, forwardLock] of cases)
    expect(checkLock({ type }, periods)).toEqual({ backwardLock, forwardLock })
  for (const [type, ...periods] of [
    ['month', '202001', '202503'],
    ['day', '20200101', '20250309'],
  ] as [PeriodType, string, string][])
    expect(checkDigitLock({ type }, periods)).toEqual({ backwardLock: true, forwardLock: true })
  vi.useRealTimers()
})

test('a date window covers whole periods, and moves by the number of periods on a page', () => {
  const cases: [PeriodType, string, string, string][] = [
    ['year', '2021-01-01 2025-06-15', '2017-01-01 2021-12-31', '2021-01-01 2025-12-31'],
    ['month', '2024-06-01 2025-06-15', '2023-06-01 2024-06-31', '2024-06-01 2025-06-31'],
    ['day', '2025-05-16 2025-06-15', '2025-04-16 2025-05-16', '2025-05-16 2025-06-15'],
  ]
  for (const [type, first, before, again] of cases) {
    const by = { year: 4, month: 12, day: 30 }[type]
    const windows = [windowUpTo('2025-06-15', type)]
    for (const step of [-by, by]) windows.push(moveWindow(windows.at(-1)!, step, type))
    expect(windows.map(({ startDate, endDate }) => `${startDate} ${endDate}`)).toEqual([
      first,
      before,
      again,
    ])
  }
  const next = new Date().getFullYear() + 1
  const closed = [`${next - 1}-12-31`, `${next}-01-01`].map(startDate =>
    checkWindowLock({ startDate, endDate: '' }),
  )
  expect(closed).toMatchObject([{ forwardLock: false }, { forwardLock: true, backwardLock: false }])
})

test('lines align with their periods, the average skips missing values, and the tooltip escapes HTML', () => {
  type Row = { date: number; id: number; yuan: number }
  const kind: Partial<Metric<Row>> = {
    member: 'id',
    value: ['yuan'],
    format: yuan => toFixed(yuan / 1e4, 2),
    average: 'mean',
    unit: '万元',
  }
  const members = [
    { id: 1, name: '<b>甲</b>' },
    { id: 2, name: '乙' },
  ]
  const rows = [
    { date: 2025, id: 1, yuan: 100_049 },
    { date: 2025, id: 2, yuan: 200_049 },
    { date: 2024, id: 2, yuan: 30_000 },
  ]
  const drawing = toChartData(
    rows,
    kind as Metric<Row>,
    { type: 'year', time: 'current', members } as Selection,
    ['red', 'blue'],
  )
  expect(drawing.lines.map(({ values }) => values)).toEqual([
    [null, '10.00'],
    ['3.00', '20.00'],
  ])
  expect(drawing.average).toEqual([3, 15.01])

  const { series, tooltip } = lineChart(drawing) as {
    series: { name: string; data: unknown[] }[]
    tooltip: { formatter: (points: object[]) => HTMLElement }
  }
  // 甲 has a single value, which is drawn as a dot.
  expect(series[0]!.data).toEqual([[0, null], { value: [1, '10.00'], symbol: 'circle' }])
  const texts = drawing.periods.map(name => tooltip.formatter([{ name }]).textContent)
  expect(texts).toEqual(['2024年 万元乙3.00平均3', '2025年 万元乙20.00平均15.01<b>甲</b>10.00'])
})

test('a chart with many lines colours and names only those in view', () => {
  const members = Array.from({ length: 9 }, (_, id) => ({ id, name: `${id}` }))
  const rows = members.map(({ id }) => ({ date: 2025, id, yuan: id }))
  const kind = { name: '', heading: '', member: 'id', value: ['yuan'], unit: '' } as unknown
  const choice = { type: 'year', time: 'current', members } as Selection
  const drawing = toChartData(rows, kind as Metric<(typeof rows)[0]>, choice, ['red'])
  const inView = new Set(['3', '5'])
  const { series } = lineChart(drawing, { inView }) as { series: { name: string; color: string }[] }
  const names = [
    { name: '3', color: 'red' },
    { name: '5', color: 'red' },
  ]
  expect(series.filter(({ color }) => color === 'red')).toMatchObject(names)
  expect(legendOf(drawing, inView)).toEqual(names)
})

test('rows are grouped from the start or from the end', () => {
  const lengths = (count: number, fromEnd = false) =>
    splitIntoGroups(Array.from({ length: count }), 5, fromEnd).map(group => group.length)
  expect([lengths(12), lengths(12, true), lengths(10), lengths(0)]).toEqual([
    [5, 5, 2],
    [2, 5, 5],
    [5, 5],
    [],
  ])
})
