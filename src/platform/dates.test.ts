/*
 * Tests the date functions with the formats that a time can arrive in, with text that isn't a
 * date, and with missing values.
 */
import { expect, test } from 'vitest'
import { formatDate, addDays, formatDateTime, formatTimestamp, withoutLeadingZeros } from './dates'

test('timestamps in all formats are formatted alike', () => {
  // Months count from 0, so 2 is March. The time is local, as are the expected texts.
  const morning = new Date(2026, 2, 5, 9, 7, 2)
  for (const time of [
    morning,
    +morning,
    String(+morning),
    morning.toISOString(),
    '2026-03-05 09:07:02',
    '2026-03-05T09:07:02',
    '2026-3-5 9:7:2',
  ])
    expect([formatDate(time), formatDateTime(time), formatTimestamp(time)], String(time)).toEqual([
      '2026-03-05',
      '2026-03-05 09:07',
      '2026-03-05 09:07:02',
    ])
  // A date without a time gets no invented 00:00.
  expect(formatDateTime('2026-03-05')).toBe('2026-03-05')
})

test('text that is not a date is returned unchanged, a missing value as an empty string', () => {
  for (const words of ['待定', '2026年3月', '2026-03', '3天', '30', ''])
    expect([formatDate(words), formatTimestamp(words)]).toEqual([words, words])
  expect([null, undefined, 0, NaN, false, {}].map(formatDate)).toEqual(Array(6).fill(''))
})

test('adding days crosses the end of a month', () => {
  // 2024 is a leap year, so the day before 1 March is the 29th.
  expect([addDays(-1, '2024-03-01'), addDays(3, '2026-12-30')]).toEqual([
    '2024-02-29',
    '2027-01-02',
  ])
  expect(withoutLeadingZeros('2026-03-05 09:00:10')).toBe('2026-3-5 9:0:10')
})
