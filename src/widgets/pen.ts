/** A point of a stroke. `dis` is the distance from the point before it. */
export interface StrokePoint {
  x: number
  y: number
  time: number
  dis: number
}
type Spot = { x: number; y: number }

const thickness = 1.5
const minWidth = 0.5
const maxWidth = 4
const smoothingLength = 60

const middle = (a: Spot, b: Spot): Spot => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 })
const distance = (a: Spot, b: Spot) => Math.hypot(a.x - b.x, a.y - b.y)

/**
 * Returns the latest segment of a stroke, whose points come newest first: five points along a curve, with the width of
 * the line at each. The slower the finger, the wider the line. `before` is the width at the end of the previous
 * segment.
 */
export function nextSegment(line: StrokePoint[], before: number) {
  const [newest, last, earlier] = line
  if (!newest || !last) return undefined
  const end = middle(last, newest)
  const start = earlier ? middle(earlier, last) : last
  const bend = earlier ? last : middle(start, end)

  let travelled = 0
  let time = 0
  for (let i = 0; i + 1 < line.length && travelled <= smoothingLength; i++) {
    travelled += line[i]!.dis
    time += line[i]!.time - line[i + 1]!.time
  }
  const length = distance(start, end)
  const width = time || length ? Math.min(time / length + minWidth, maxWidth) * thickness : before
  const spots = [0, 1, 2, 3, 4].map(k => {
    const m = k / 4
    const on = (axis: 'x' | 'y') =>
      (1 - m) ** 2 * start[axis] + 2 * m * (1 - m) * bend[axis] + m ** 2 * end[axis]
    return { x: on('x'), y: on('y'), width: before + ((width - before) / 5) * k }
  })
  return { spots, width }
}

/** Returns the outline of a line through three points: where it starts, and four Bézier curves around it. */
export function outline([from, over, to]: (Spot & { width: number })[]) {
  const offsetAt = (spot: Spot & { width: number }) => {
    const half = spot.width / (2 * Math.sqrt(distance(over!, spot) ** 2 + 0.0001))
    return { x: (over!.x - spot.x) * half, y: (over!.y - spot.y) * half }
  }
  const u = offsetAt(from!)
  const v = offsetAt(to!)
  const a = { x: u.y, y: -u.x }
  const b = { x: -v.y, y: v.x }
  const at = (spot: Spot, ...moves: [number, Spot][]) =>
    [
      moves.reduce((x, [times, by]) => x + times * by.x, spot.x),
      moves.reduce((y, [times, by]) => y + times * by.y, spot.y),
    ].map(value => (Math.sign(value) * Math.round(Math.abs(value) * 10)) / 10) as [number, number]
  const start = at(from!, [1, a])
  const curves = [
    [at(over!, [1, a]), at(over!, [1, b]), at(to!, [1, b])],
    [at(to!, [1, b], [-1, v]), at(to!, [-1, b], [-1, v]), at(to!, [-1, b])],
    [at(over!, [-1, b]), at(over!, [-1, a]), at(from!, [-1, a])],
    [at(from!, [-1, a], [-1, u]), at(from!, [1, a], [-1, u]), start],
  ] as const
  return { start, curves }
}
