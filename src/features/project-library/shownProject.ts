import { recordOf, textOf } from '@/backend/response'
import { storage } from '@/platform/storage'
import { useScreen } from '@/screens/hooks'

const keys = ['projectId', 'projectName', 'projectNumber'] as const
type Query = Record<string, string | undefined>
type SelectedProject = Record<(typeof keys)[number], string>

/**
 * Returns the project that a page shows: the one in its query, or else the one opened last. If both are the same, the
 * latter provides fields that the query lacks.
 */
export function projectOf(query: Query): SelectedProject {
  const last = recordOf(storage.get('selectProject')) ?? {}
  const isLast = query.projectNumber
    ? query.projectNumber === textOf(last.projectNumber)
    : !keys.some(key => query[key])
  const [projectId, projectName, projectNumber] = keys.map(
    key => query[key] || (isLast ? textOf(last[key]) : ''),
  )
  return { projectId: projectId!, projectName: projectName!, projectNumber: projectNumber! }
}
export function projectTitle(title: string, query: Query) {
  const { projectName } = projectOf(query)
  return projectName ? `${title}(${projectName})` : title
}
/** Sets this title on the current page, for pages whose definition can't have one. */
export function setProjectTitle(title: string) {
  const { query, setTitle } = useScreen()
  setTitle(projectTitle(title, query))
}
