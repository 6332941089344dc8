import { expect, test } from 'vitest'
import { nextSegment, outline, type StrokePoint } from './pen'

/** A straight line to the right, the newest point first. */
const stroke = (...points: [x: number, time: number][]): StrokePoint[] =>
  points.map(([x, time], i) => ({
    x,
    y: 0,
    time,
    dis: i + 1 < points.length ? x - points[i + 1]![0] : 0,
  }))

test('a slow stroke is wide, a fast one thin', () => {
  const widths = {
    slow: stroke([2, 100], [1, 50], [0, 0]),
    fast: stroke([400, 40], [200, 20], [0, 0]),
    steady: stroke([20, 20], [10, 10], [0, 0]),
    'resting for a while': stroke([5, 80], [5, 0]),
    'at two places at once': stroke([5, 7], [5, 7]),
  }
  const drawn = Object.entries(widths).map(([name, line]) => [
    name,
    +nextSegment(line, 1)!.width.toFixed(2),
  ])
  expect(Object.fromEntries(drawn)).toEqual({
    slow: 6,
    fast: 0.9,
    steady: 3.75,
    'resting for a while': 6,
    'at two places at once': 1,
  })
  expect(nextSegment(stroke([0, 0]), 1)).toBeUndefined()
})

test('a segment continues the previous one at the same point and width', () => {
  const line = stroke([30, 20], [20, 10], [0, 0])
  const before = nextSegment(line.slice(1), 1)!
  const after = nextSegment(line, before.width)!
  expect(after.spots[0]).toEqual({ x: 10, y: 0, width: before.width })
  expect(before.spots[4]!.x).toBe(10)
  const { start, curves } = outline([
    { x: 0, y: 0, width: 4 },
    { x: 10, y: 0, width: 5 },
    { x: 20, y: 0, width: 6 },
  ])
  expect([start, ...curves.map(([, , end]) => end)]).toEqual([
    [0, -2],
    [20, -3],
    [20, 3],
    [0, 2],
    [0, -2],
  ])
})
