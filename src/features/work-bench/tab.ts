import { prefetchable, quiet } from '@/backend/request'
import type { Page } from '@/screens/pages'

export interface TodaysTask {
  /** The id of the user's share in the task. */
  id: string | number
  title: string
  status_str: string
}
export const getTodaysTasks = prefetchable(() =>
  quiet.get<TodaysTask[]>('/wx/api/pending/get_today_pending_user'),
)

/** Registered at the start like the main tabs, as users can put this page into the tab bar. */
export const pages: Page[] = [
  {
    path: '/pages/home/workBench/index',
    title: '工作台',
    pullDown: true,
    load: () => import('./WorkBench.vue'),
    prefetch: getTodaysTasks.prefetch,
    next: ['/pages/home/workBench/pending/page/pendingUserDetail/pendingUserDetail'],
  },
]
