import type { ApiResponse } from '@/backend/request'
import { listOf, recordOf, textOf, type ApiRecord } from '@/backend/response'
import { definePageType } from '@/screens/pages'

/** A department tree for one subject, such as 人事 or 资产. */
export interface TreeDefinition {
  /** Loads the summary of a tapped department. */
  tip: (deptId: string | number) => Promise<ApiResponse>
  /** The path of a department's page, which gets its `deptId`. */
  page: string
}
export const treePage = definePageType<TreeDefinition>(() => import('./DepartmentTree.vue'), 'tree')

const counts = (record: ApiRecord) =>
  Object.entries(record).map(([label, value]) => `${label}(${textOf(value)})`)
/** Returns the lines of a summary: text unchanged, counts as "label(count)". */
export function linesOf(data: unknown) {
  if (!Array.isArray(data)) return counts(recordOf(data) ?? {})
  const records = listOf(data)
  return records.length ? records.map(record => counts(record).join(' ')) : data.map(textOf)
}
