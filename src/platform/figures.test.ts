import { expect, test } from 'vitest'
import {
  fixed,
  left,
  minus,
  shortTenThousands,
  tenThousands,
  times,
  trimmed,
  withUnit,
} from './figures'

test('numbers are rounded without binary errors, halves away from zero', () => {
  const cases: [string, string][] = [
    [fixed(1.005, 2), '1.01'],
    [fixed(10050 / 1e4, 2), '1.01'],
    [fixed(-0.125, 2), '-0.13'],
    [fixed(0.1 + 0.2, 1), '0.3'],
    [trimmed(12.3456, 4), '12.3456'],
    [trimmed(12.345, 4), '12.345'],
    [trimmed(20, 4), '20'],
    [tenThousands('10050'), '1.01'],
    [tenThousands(null), '0.00'],
  ]
  for (const [got, wanted] of cases) expect(got).toBe(wanted)
  expect([times('1.1', 3), minus(130, 123.4), minus(100000.1, '100000')]).toEqual([3.3, 6.6, 0.1])
  expect([left(10.4, 8.2), left('5', null), left(undefined, 2)]).toEqual(['2.2', '5', ''])
  expect([20000, 20001].map(shortTenThousands)).toEqual([2, '2.00'])
  expect([0, '1.5', '', null, false].map(figure => withUnit(figure, '元'))).toEqual([
    '0元',
    '1.5元',
    '',
    '',
    '',
  ])
})
