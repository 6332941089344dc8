import { board, type Dashboard } from '@/engines/chart/dashboards'

export const dashboards: Dashboard[] = [
  {
    name: '债务',
    permission: 'app:reportForm:investAndFinance',
    load: board(async () => (await import('./debt')).debt()),
  },
]
