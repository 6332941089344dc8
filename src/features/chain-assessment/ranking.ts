/*
 * Declares two company tables: a ranking by purchases, sales and costs, and a yearly overview with
 * one value per period. Both lead to the same monthly report but differ in its date: the ranking
 * opens the previous month, the overview the month of the tapped column.
 */
import dayjs from 'dayjs'
import { defineTable } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { figuresUrl } from './chain'

const report = '/pages/chainAssess/assessRank/month'

/** The purchases, sales and costs of a company, in total and in this month. */
export interface RankedCompany {
  companyId: number
  /** "/" in the total row. */
  name: string
  orderNum: number
  /**
   * For purchases and sales, 1 and 2 are the amounts in total and this month, 3 and 4 the payments
   * in total and this month.
   */
  purchase1: number
  purchase2: number
  purchase3: number
  purchase4: number
  sale1: number
  sale2: number
  sale3: number
  sale4: number
  /**
   * Costs are numbered differently: 1 and 2 are labour in total and this month, 3 and 4
   * management.
   */
  cost1: number
  cost2: number
  cost3: number
  cost4: number
}
/**
 * Adds the sort option to twelve columns at once. Without the const assertions the field names
 * would widen to string and no longer be checked against RankedCompany.
 */
const sorted = (
  [
    ['累计采购', 'purchase1'],
    ['累计付款', 'purchase3'],
    ['本月采购', 'purchase2'],
    ['本月付款', 'purchase4'],
    ['累计销售', 'sale1'],
    ['累计回款', 'sale3'],
    ['本月销售', 'sale2'],
    ['本月回款', 'sale4'],
    ['累计人力', 'cost1'],
    ['本月人力', 'cost2'],
    ['累计管理', 'cost3'],
    ['本月管理', 'cost4'],
  ] as const
).map(([title, field]) => [title, field, { sort: true }] as const)

export const ranking = defineTable<RankedCompany>({
  heading: '公司排名',
  loadOnce: true,
  request: () => [`${figuresUrl}getLeaderBoard`],
  isTotal: ({ name }) => name === '/',
  columns: [
    [
      '公司名称',
      'name',
      {
        width: 120,
        green: 'always',
        // The previous month.
        open: ({ row: { companyId, name } }) =>
          open(report, {
            mp: 1,
            companyId,
            name,
            date: dayjs().subtract(1, 'month').format('YYYY-MM'),
          }),
      },
    ],
    ['排名', 'orderNum', { sort: true, width: 60 }],
    ...sorted,
  ],
  rotation: 'portrait',
})

export interface AssessedCompany {
  companyId: number
  name: string
  /** One value for each period. */
  data: unknown[]
}
export const index = defineTable<AssessedCompany>({
  heading: '市场化子公司年度排名情况',
  homeButton: true,
  reloadButton: true,
  floatButton: true,
  onlyOk: true,
  request: () => [`${figuresUrl}getCompanySort`],
  // Spreads the data list into numbered fields, which the 'data' period below reads: [91, 80]
  // becomes data1: 91 and data2: 80. Wrapping the value before flat() also lets a single value
  // through, as data1.
  prepare: rows =>
    rows.map(row => ({
      ...row,
      ...Object.fromEntries([row.data].flat().map((value, i) => [`data${i + 1}`, value])),
    })),
  columns: [['公司', 'name', { width: 120, green: 'always' }]],
  periods: [
    'data',
    {
      width: 80,
      green: 'above 0',
      // The period's label serves as the date, so it has to be a month that the report
      // understands.
      open: ({ row: { companyId, name }, label }) =>
        open(report, { mp: 1, companyId, name, date: label }),
    },
  ],
  rotation: 'portrait',
})
