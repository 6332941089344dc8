import { expect, test } from 'vitest'
import * as dates from './dates'

test('dates are written and moved as the back-ends expect them', () => {
  const morning = new Date(2024, 2, 5, 9, 7, 0)
  const cases: [unknown, unknown][] = [
    [dates.dataConversion(morning), '2024-03-05 09:07:00'],
    [dates.getFormatDateTime(morning), '2024-3-5 9:7:0'],
    [dates.getBeforeDate('2024-3-1', 1), '2024-2-29'],
    [dates.getymd(morning, '/'), '2024/03/05'],
    [dates.getymd('2024-3', ''), '2024-03-01'],
    [dates.getStepDateWithDate('2024-01', -3, 'month'), '2023-10'],
    [dates.getStepDateWithDate('2024-01-31', 1, 'month'), '2024-03'],
    [dates.getStepDateWithDate('2024-05-06', -3), '2021'],
    [dates.getStepDateWithDate(''), ''],
    [dates.getStepDateWithDate('2024-01-31', 1, 'day'), '2024-02-01'],
    [dates.transDate({ date: morning, fomatStr: 'y年m月d日 h:M' }), '2024年03月05日 09:07'],
    [dates.transDate({ date: 0 }), dates.getYYMMDD()],
  ]
  for (const [got, wanted] of cases) expect(got).toEqual(wanted)
})
