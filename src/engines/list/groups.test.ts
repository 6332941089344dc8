import { expect, test } from 'vitest'
import { groupRows } from './groups'

test('rows are grouped where their heading first occurs, and a collapsed group shows only its heading', () => {
  const rows = ['a1', 'b1', 'a2', 'c1']
  const entries = groupRows(
    rows,
    row => row[0],
    heading => heading !== 'b',
  )
  expect(entries.map(({ heading, row }) => heading ?? row)).toEqual([
    ...['a', 'a1', 'a2'],
    'b',
    ...['c', 'c1'],
  ])
})
