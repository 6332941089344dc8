import { board, type Dashboard } from '@/engines/chart/dashboards'
import { engineering } from './engineering'

export const dashboards: Dashboard[] = [
  {
    name: '工程',
    // The tab opens with it.
    load: board(async () => engineering()),
  },
]
