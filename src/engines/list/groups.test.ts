import { expect, test } from 'vitest'
import { grouped } from './groups'

test('rows with one heading stand together where it first came, and a closed group shows its heading only', () => {
  const rows = ['a1', 'b1', 'a2', 'c1']
  const entries = grouped(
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
