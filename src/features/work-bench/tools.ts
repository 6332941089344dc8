import { recordOf, textOf } from '@/backend/wire'

export interface ToolGroup {
  id: string
  name: string
}
/** Ids that are numbers stand first, in their order. */
export const groupsOf = (data: unknown): ToolGroup[] =>
  Object.entries(recordOf(data) ?? {}).map(([id, name]) => ({ id, name: textOf(name) }))
