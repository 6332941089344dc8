import { recordOf, textOf } from '@/backend/wire'
import { storage } from '@/platform/storage'
import { useScreen } from '@/screens/hooks'

const keys = ['projectId', 'projectName', 'projectNumber'] as const
type Query = Record<string, string | undefined>
type SelectedProject = Record<(typeof keys)[number], string>

/**
 * The project that a page shows: its address names it, or else it is the one that was opened last. What the address leaves
 * out of that one is added.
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
export function titleWithName(title: string, query: Query) {
  const { projectName } = projectOf(query)
  return projectName ? `${title}(${projectName})` : title
}
/** The same for a page whose definition names no title. */
export function nameInTitle(title: string) {
  const { query, setTitle } = useScreen()
  setTitle(titleWithName(title, query))
}
