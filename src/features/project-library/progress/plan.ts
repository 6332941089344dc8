import dayjs from 'dayjs'
import { listOf, textOf } from '@/backend/response'

/** A work item, with the items it consists of. */
export interface Work {
  nodeName: string
  /** The level in the tree. The top level has the lowest number. */
  level: number
  /**
   * An array: a sequence number, the planned start and end, the actual start with the end projected from it, the actual
   * start and end, and the progress in percent.
   */
  value: unknown
  children?: Work[]
}
export const timesOf = ({ value }: Work): unknown[] => (Array.isArray(value) ? value : [])
export const worksAt = (works: Work[], level: number): Work[] => [
  ...works.filter(work => Number(work.level) === level),
  ...works.flatMap(({ children }) => worksAt(listOf<Work>(children), level)),
]

/** Parses a timestamp or a formatted date. Returns NaN if it is missing. */
const timestampOf = (value: unknown) => {
  const text = textOf(value)
  return text ? dayjs(Number(text) || text).valueOf() : NaN
}
/** Returns the time range of the works. */
export function spanOf(works: Work[]) {
  const timestamps = works
    .flatMap(work => timesOf(work).slice(1, 7).map(timestampOf))
    .filter(Boolean)
  return { from: Math.min(...timestamps), to: Math.max(...timestamps) }
}
/** Returns the position of a bar as CSS, or undefined if one of its dates is missing. */
export function barOf(from: unknown, to: unknown, span: { from: number; to: number }) {
  const [begin, end] = [timestampOf(from), timestampOf(to)]
  if (!begin || !end || end < begin) return undefined
  const share = (ms: number) => `${((100 * ms) / (span.to - span.from || 1)).toFixed(2)}%`
  return { left: share(begin - span.from), width: share(end - begin) }
}
