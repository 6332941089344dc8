import { listOf, recordOf, textOf, type Wire } from '@/backend/wire'
import type { ApiResponse } from '@/backend/request'
import { definedIn } from '@/screens/pages'

/** A department tree for one subject, such as 人事 or 资产. */
export interface DepartmentTree {
  /** Loads the summary of a tapped department. */
  tip: (deptId: string | number) => Promise<ApiResponse>
  /** The path of a department's page, which gets its `deptId`. */
  page: string
}
export const treePage = definedIn<DepartmentTree>(() => import('./DepartmentTree.vue'), 'tree')

const counts = (record: Wire) =>
  Object.entries(record).map(([label, value]) => `${label}(${textOf(value)})`)
/** Returns the lines of a summary: text unchanged, counts as "label(count)". */
export function linesOf(data: unknown) {
  if (!Array.isArray(data)) return counts(recordOf(data) ?? {})
  const records = listOf(data)
  return records.length ? records.map(record => counts(record).join(' ')) : data.map(textOf)
}
