import { textOf } from '@/backend/wire'
import { defineTable, leads, type Query, type Table } from '@/engines/table/table'
import { getToken } from '@/platform/storage'
import { open } from '@/screens/stack'

/** Where the tables of a company stand, and what its back-end answers under. */
export const tables = '/pages/chainAssess/assessRank/table/'
export const figures = '/dev-api/psi/api/psi/'

/** What each row of these tables has; the total row has "合计" for its number. */
export interface ChainRow {
  index: number | string
  contractId?: number
}
export const isTotal = ({ index }: { index?: unknown }) => index === '合计'

export interface ChainTable<Row extends object> extends Table<Row> {
  /** Stands behind the company and the period. */
  words: string
  url: string
  /** What the service wants to know besides the company. */
  asks?: (query: Query) => object
}
/** A table of one company. The service wants the sign-in in the query too. */
export const chainTable = <Row extends object>({ words, url, asks, ...table }: ChainTable<Row>) =>
  defineTable<Row>({
    title: '数据报表',
    heading: ({ name, year, yearMonth }) => [name, year, yearMonth].map(textOf).join('') + words,
    request: query => [url, { token: getToken(), companyId: query.companyId, ...asks?.(query) }],
    once: true,
    onlyOk: true,
    ...table,
  })

/** What a table hands on to those behind it. */
export const company = ({ mp, companyId, name }: Query) => ({ mp, companyId, name })

/** Leads to the same figures by months or by days, of the contract in whose row they stand. */
export const deeper = <Row extends ChainRow>(page: string, key: 'year' | 'yearMonth') =>
  leads<Row>(({ query, label, row: { contractId } }) =>
    open(tables + page, { ...company(query), [key]: label, contractId }),
  )
