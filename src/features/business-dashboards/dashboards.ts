import { board, preloadChart, type Dashboard } from '@/engines/chart/dashboards'

export const dashboards: Dashboard[] = [
  { name: '产业', load: board(async () => (await import('./industry')).industry()) },
  { name: '资产', load: preloadChart(() => import('./Assets.vue')) },
  {
    name: '债务',
    permission: 'app:reportForm:investAndFinance',
    load: board(async () => (await import('./debt')).debt()),
  },
  { name: '合同', load: board(async () => (await import('./contracts')).contracts()) },
  { name: '招标', load: board(async () => (await import('./bids')).bidding()) },
  { name: '综合', load: board(async () => (await import('./ranks')).comprehensive()) },
  { name: '监控', load: () => import('./Monitor.vue') },
]
