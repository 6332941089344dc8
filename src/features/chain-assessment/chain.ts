import { textOf } from '@/backend/response'
import { defineTable, drillDown, type Query, type Table } from '@/engines/table/table'
import { getToken } from '@/platform/storage'
import { open } from '@/screens/stack'

/** The base addresses of the tables' pages and of their endpoints. */
export const tablesPath = '/pages/chainAssess/assessRank/table/'
export const figuresUrl = '/dev-api/psi/api/psi/'

/** The fields of every row. The total row has "合计" as its `index`. */
export interface ChainRow {
  index: number | string
  contractId?: number
}
export const isTotal = ({ index }: { index?: unknown }) => index === '合计'

export interface ChainTable<Row extends object> extends Table<Row> {
  /** The heading, after the company and the period. */
  headingSuffix: string
  url: string
  /** Returns the query parameters besides the company. */
  params?: (query: Query) => object
}
/** Defines a table of one company. The service requires the token in the query too. */
export const chainTable = <Row extends object>({
  headingSuffix,
  url,
  params,
  ...table
}: ChainTable<Row>) =>
  defineTable<Row>({
    title: '数据报表',
    heading: ({ name, year, yearMonth }) =>
      [name, year, yearMonth].map(textOf).join('') + headingSuffix,
    request: query => [url, { token: getToken(), companyId: query.companyId, ...params?.(query) }],
    loadOnce: true,
    onlyOk: true,
    ...table,
  })

/** Returns the parameters that a table passes on to the next one. */
export const companyParams = ({ mp, companyId, name }: Query) => ({ mp, companyId, name })

/** Opens the same figures by month or by day, for the contract of the tapped row. */
export const nextLevel = <Row extends ChainRow>(page: string, key: 'year' | 'yearMonth') =>
  drillDown<Row>(({ query, label, row: { contractId } }) =>
    open(tablesPath + page, { ...companyParams(query), [key]: label, contractId }),
  )
