/*
 * Checks that `copy` clones nested arrays and bytes: a write to the copy must leave the source
 * unchanged.
 */
import { expect, test } from 'vitest'
import { copy } from './fills'

test('an old web view copies what the PDF viewer hands from page to page', () => {
  const picture = { ref: 'a', kinds: [{ data: new Uint8ClampedArray([1]) }] }
  const other = copy(picture) as typeof picture
  expect(other).toEqual(picture)
  other.kinds[0]!.data[0] = 2
  expect(picture.kinds[0]!.data[0]).toBe(1)
})
