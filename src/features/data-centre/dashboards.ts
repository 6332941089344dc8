import { board, type Dashboard } from '@/engines/chart/dashboards'
import { engineering } from './engineering'

export const dashboards: Dashboard[] = [
  {
    name: '工程',
    // Imported statically, as the tab opens with this board.
    load: board(async () => engineering()),
  },
]
