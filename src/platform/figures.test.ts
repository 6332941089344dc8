/*
 * Pins down the rounding and decimal arithmetic of `figures` on inputs where plain floating-point
 * results go wrong, and what missing figures turn into.
 */
import { expect, test } from 'vitest'
import {
  toFixed,
  remaining,
  subtract,
  inTenThousandsShort,
  inTenThousands,
  multiply,
  sum,
  toRounded,
  withUnit,
} from './figures'

test('numbers are rounded without binary errors, halves away from zero', () => {
  const cases: [string, string][] = [
    [toFixed(1.005, 2), '1.01'],
    [toFixed(10050 / 1e4, 2), '1.01'],
    [toFixed(-0.125, 2), '-0.13'],
    [toFixed(0.1 + 0.2, 1), '0.3'],
    [toRounded(12.3456, 4), '12.3456'],
    [toRounded(12.345, 4), '12.345'],
    [toRounded(20, 4), '20'],
    [inTenThousands('10050'), '1.01'],
    [inTenThousands(null), '0.00'],
  ]
  for (const [got, wanted] of cases) expect(got).toBe(wanted)
  expect([multiply('1.1', 3), subtract(130, 123.4), subtract(100000.1, '100000')]).toEqual([
    3.3, 6.6, 0.1,
  ])
  expect([remaining(10.4, 8.2), remaining('5', null), remaining(undefined, 2)]).toEqual([
    '2.2',
    '5',
    '',
  ])
  // 20000 leaves no remainder modulo 1e4, so the number 2 comes back; 20001 leaves 1 and goes
  // through `toFixed`, which gives text.
  expect([20000, 20001].map(inTenThousandsShort)).toEqual([2, '2.00'])
  expect([0, '1.5', '', null, false].map(figure => withUnit(figure, '元'))).toEqual([
    '0元',
    '1.5元',
    '',
    '',
    '',
  ])
})

test('sums have no binary errors, even if the figures cancel each other out', () => {
  // 1234.56 − 1234.5 leaves 0.0599999999999…, which 14 digits would keep; rounding to the figures'
  // two decimals first gives 0.06.
  expect([[0.1, 0.2, '0.3'], [1.6, -1, -0.6], [1234.56, -1234.5], []].map(row => sum(row))).toEqual(
    [0.6, 0, 0.06, 0],
  )
})
