import { definedIn } from '@/screens/pages'
import type { ProjectListItem } from '../api'

/** A page from which those about one project are opened. */
export interface Hub {
  /** Which of the three it is. */
  place: 0 | 1 | 2
  /** Its pages are about a project that is chosen here. */
  chooses?: boolean
  entries: (project?: ProjectListItem) => Record<string, () => Opens | Promise<Opens>>
}
/** Nothing where the user has been told what is missing. */
type Opens = readonly [path: string, query: Record<string, unknown>] | void
export const hubPage = definedIn<Hub>(() => import('./Hub.vue'), 'hub')
