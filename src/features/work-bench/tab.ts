import { early, quiet } from '@/backend/request'
import type { Page } from '@/screens/pages'

export interface TodaysTask {
  /** That of the user's own share in the task. */
  id: string | number
  title: string
  status_str: string
}
export const getTodaysTasks = early(() =>
  quiet.get<TodaysTask[]>('/wx/api/pending/get_today_pending_user'),
)

/** Who has put it into the tab bar begins the day here: it comes as soon as the other tabs. */
export const pages: Page[] = [
  {
    path: '/pages/home/workBench/index',
    title: '工作台',
    pullDown: true,
    load: () => import('./WorkBench.vue'),
    ahead: getTodaysTasks.ahead,
    next: ['/pages/home/workBench/pending/page/pendingUserDetail/pendingUserDetail'],
  },
]
