import dayjs from 'dayjs'
import { listOf, textOf } from '@/backend/wire'

/** A piece of the work, and what it is made of. */
export interface Work {
  nodeName: string
  /** The top has the lowest. */
  level: number
  /**
   * Behind a running number: begin and end as planned, begin as it was and the end that the plan gives from there, begin
   * and end as they were, and how much is done in percent.
   */
  value: unknown
  children?: Work[]
}
export const timesOf = ({ value }: Work): unknown[] => (Array.isArray(value) ? value : [])
export const worksAt = (works: Work[], level: number): Work[] => [
  ...works.filter(work => Number(work.level) === level),
  ...works.flatMap(({ children }) => worksAt(listOf<Work>(children), level)),
]

/** A moment may come as a number, or as a text in the form of dates. */
const momentOf = (value: unknown) => {
  const text = textOf(value)
  return text ? dayjs(Number(text) || text).valueOf() : NaN
}
/** From the first begin to the last end. */
export function spanOf(works: Work[]) {
  const moments = works.flatMap(work => timesOf(work).slice(1, 7).map(momentOf)).filter(Boolean)
  return { from: Math.min(...moments), to: Math.max(...moments) }
}
/** Where a bar lies in the span; nothing without both of its ends. */
export function barOf(from: unknown, to: unknown, span: { from: number; to: number }) {
  const [begin, end] = [momentOf(from), momentOf(to)]
  if (!begin || !end || end < begin) return undefined
  const share = (ms: number) => `${((100 * ms) / (span.to - span.from || 1)).toFixed(2)}%`
  return { left: share(begin - span.from), width: share(end - begin) }
}
