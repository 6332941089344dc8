import { listOf, recordOf, textOf, type Wire } from '@/backend/wire'
import type { ApiResponse } from '@/backend/request'
import { definedIn } from '@/screens/pages'

/** One way to look at the departments. */
export interface DepartmentTree {
  /** What is told about a department that was tapped. */
  tip: (deptId: string | number) => Promise<ApiResponse>
  /** The page of a department, which gets its `deptId`. */
  page: string
}
export const treePage = definedIn<DepartmentTree>(() => import('./DepartmentTree.vue'), 'tree')

const counts = (record: Wire) =>
  Object.entries(record).map(([label, value]) => `${label}(${textOf(value)})`)
/** The lines of a tip: texts as they come, counts behind their labels. */
export function linesOf(data: unknown) {
  if (!Array.isArray(data)) return counts(recordOf(data) ?? {})
  const records = listOf(data)
  return records.length ? records.map(record => counts(record).join(' ')) : data.map(textOf)
}
