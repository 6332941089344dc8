import { recordOf, textOf } from '@/backend/response'

export interface ToolGroup {
  id: string
  name: string
}
/** Numeric ids come in ascending order, as they are keys of an object. */
export const groupsOf = (data: unknown): ToolGroup[] =>
  Object.entries(recordOf(data) ?? {}).map(([id, name]) => ({ id, name: textOf(name) }))
