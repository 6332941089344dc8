import { board, type Dashboard } from '@/engines/chart/dashboards'

export const dashboards: Dashboard[] = [
  {
    name: '工程',
    load: board(() => import('./engineering').then(({ engineering }) => engineering())),
  },
]
