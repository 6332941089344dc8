import { leads, defineTable } from '@/engines/table/table'
import { getToken } from '@/platform/storage'
import { open } from '@/screens/stack'
import { headed, isTotal, pages, statistics } from '../park'
import type { FeeStatRow } from './statistics'

/** The expenses of a village, by month and by day. The service requires the token in the query too. */
const common = {
  title: '费用管理',
  once: true,
  isTotal,
  isInert: (row: FeeStatRow) => row.name === '/',
  columns: [
    ['支出内容', 'name'],
    ['序号', 'index'],
    ['合计', 'date'],
  ],
  turning: 'upright',
} as const

export const year = defineTable<FeeStatRow>({
  ...common,
  heading: headed('年整体费用支出统计', 'name', 'year'),
  request: ({ companyId, name, year: selectedYear }) => [
    `${statistics}getFeeMonth`,
    { token: getToken(), companyId, name, year: selectedYear },
  ],
  periods: [
    'date',
    leads(({ query: { companyId, name }, label }) =>
      open(`${pages}fyManageMonth`, { companyId, name, yearMonth: label }),
    ),
  ],
})
export const month = defineTable<FeeStatRow>({
  ...common,
  heading: headed('月费用支出统计', 'name', 'yearMonth'),
  request: ({ companyId, name, yearMonth }) => [
    `${statistics}getFeeDay`,
    { token: getToken(), companyId, name, month: yearMonth },
  ],
  periods: ['date', { green: 'above 0' }],
})
