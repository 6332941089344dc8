import { definePageType } from '@/screens/pages'
import type { ProjectListItem } from '../api'

/** A page with links to pages about one project. */
export interface Hub {
  /** Its index among the three hubs. */
  index: 0 | 1 | 2
  /** True if the user selects the project on this page. */
  selectsProject?: boolean
  entries: (project?: ProjectListItem) => Record<string, () => Opens | Promise<Opens>>
}
/** The page to open, or undefined if the user has to do something else first. */
type Opens = readonly [path: string, query: Record<string, unknown>] | void
export const hubPage = definePageType<Hub>(() => import('./Hub.vue'), 'hub')
