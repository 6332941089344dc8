/*
 * Defines two expense tables on shared settings: a year by its months and a month by its days. A
 * period cell of the first opens a page with its label as `yearMonth`, the field from which the
 * second builds its heading and request.
 */
import { drillDown, defineTable } from '@/engines/table/table'
import { getToken } from '@/platform/storage'
import { open } from '@/screens/stack'
import { headingFrom, isTotal, pagesPath, statisticsUrl } from '../park'
import type { FeeStatRow } from './statistics'

/** The expenses of a village, by month and by day. The service requires the token in the query too. */
const common = {
  title: '费用管理',
  loadOnce: true,
  isTotal,
  isInert: (row: FeeStatRow) => row.name === '/',
  columns: [
    ['支出内容', 'name'],
    ['序号', 'index'],
    ['合计', 'date'],
  ],
  rotation: 'portrait',
} as const

export const year = defineTable<FeeStatRow>({
  ...common,
  heading: headingFrom('年整体费用支出统计', 'name', 'year'),
  // `year` is renamed here because the table itself has that name. The token is read at each
  // request, not when the module loads.
  request: ({ companyId, name, year: selectedYear }) => [
    `${statisticsUrl}getFeeMonth`,
    { token: getToken(), companyId, name, year: selectedYear },
  ],
  periods: [
    'date',
    drillDown(({ query: { companyId, name }, label }) =>
      open(`${pagesPath}fyManageMonth`, { companyId, name, yearMonth: label }),
    ),
  ],
})
export const month = defineTable<FeeStatRow>({
  ...common,
  heading: headingFrom('月费用支出统计', 'name', 'yearMonth'),
  // The service expects as `month` what the page's query calls `yearMonth`.
  request: ({ companyId, name, yearMonth }) => [
    `${statisticsUrl}getFeeDay`,
    { token: getToken(), companyId, name, month: yearMonth },
  ],
  periods: ['date', { green: 'above 0' }],
})
