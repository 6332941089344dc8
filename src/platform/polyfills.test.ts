/*
 * Writes to a copy made by `clone` and reads the original, so a typed array shared between them
 * would show.
 */
import { expect, test } from 'vitest'
import { clone } from './polyfills'

test('the structuredClone polyfill copies the images of the PDF viewer', () => {
  const picture = { ref: 'a', kinds: [{ data: new Uint8ClampedArray([1]) }] }
  const other = clone(picture) as typeof picture
  expect(other).toEqual(picture)
  other.kinds[0]!.data[0] = 2
  expect(picture.kinds[0]!.data[0]).toBe(1)
})
