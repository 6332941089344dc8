import type { Component } from 'vue'
import type { ApiResponse } from '@/backend/request'
import { textOf, type Wire } from '@/backend/wire'
import { definedIn } from '@/screens/pages'
import type { Column } from '@/widgets/nTable/columns'

export type Query = Record<string, string | undefined>

/** The answer of the statistic back-ends. The row fields of the N-th label are a measure's name followed by N, from 1. */
interface PeriodTable<Row> {
  col?: (string | number)[] | null
  data?: Row[] | null
}

export interface Cell<Row> {
  row: Row
  /** What stands in the cell, as a number. */
  value: number
  query: Query
  field: string
  title: string
  /** Of a cell below a period: its label, and its place from 1. */
  label?: string
  n?: number
}
/** What a tap on a cell does. */
export type Open<Row> = (cell: Cell<Row>) => unknown

export interface TableColumn<Row> extends Column<Row> {
  /** Green values tell the user that there is more behind them. Those of total rows stay plain. */
  green?: 'above 0' | 'always' | ((row: Row) => boolean)
  open?: Open<Row>
  label?: string
  n?: number
}
type More<Row> = Omit<TableColumn<Row>, 'title' | 'dataIndex' | 'children'>
/** A figure that leads to what it is made of, as long as there is something: it is green then. */
export const leads = <Row>(open: Open<Row>): More<Row> => ({
  green: 'above 0',
  open: cell => cell.value > 0 && open(cell),
})
/** A title with the row field below it, or with further columns. Each one that is computed needs an `as const`. */
export type Columns<Row> = readonly (
  | readonly [title: string, field: keyof Row & string, more?: More<Row>]
  | readonly [title: string, below: Columns<Row>]
)[]
/** The columns below each period, or the one column that each has. The field `money` stands for `money1` in the first. */
export type Measures<Row> =
  | readonly (readonly [title: string, field: string, more?: More<Row>])[]
  | readonly [field: string, more?: More<Row>]

/** What belongs to the page around its tables. */
interface Frame {
  /** Takes the place of the registered title when the page opens. */
  title?: string | ((query: Query) => string)
  /** A button turns the screen. "upright": opens upright, not as the screen stands. "never": has no such button. */
  turning?: 'upright' | 'never'
  /** For one that is a tab of a module: the way back to the app's own tabs. */
  homeButton?: boolean
  /** A button in the title bar that loads all tables anew. */
  reloads?: boolean
  /** The round button that takes suggestions. */
  floatButton?: boolean
  /** Tells when there is no network. */
  warnsOffline?: boolean
}

/** A page with several tables, each with the name of its tab. */
export interface TabbedTables extends Frame {
  tabs: Record<string, Table>
}

/** A page with several tables below each other, each as high as its rows. */
export interface StackedTables extends Frame {
  stack: Table[]
  /** Stands over them. */
  above?: Component
}

/** A page with one table. */
export interface Table<Row extends object = Wire> extends Frame {
  /** The line above the table. */
  heading?: string | ((query: Query) => string)
  /** What to GET, with the parameters in their order. Give nothing to send nothing; post by yourself and give the answer. */
  request?: (
    query: Query,
  ) => readonly [url: string, params?: object] | Promise<ApiResponse> | undefined
  /** Stands in place of a request. */
  fixed?: PeriodTable<Row>
  /** Loads when the page opens, not each time it is shown. */
  once?: boolean
  /** Takes answers with the code 200 only; otherwise any answer that has rows. */
  onlyOk?: boolean
  /** Where the rows and the labels of the periods are, if `rowsIn` and `labelsOf` don't find them. */
  rows?: (answer: ApiResponse) => Row[] | undefined
  labels?: (answer: ApiResponse) => string[]
  prepare?: (rows: Row[], query: Query) => Row[]
  columns: Columns<Row> | ((query: Query, labels: string[]) => Columns<Row>)
  /** Follow the columns, in a group for each label of the answer. */
  periods?: Measures<Row>
  periodTitle?: (label: string, query: Query) => string
  /** Stands over all periods. */
  periodsUnder?: string
  isTotal?: (row: Row) => boolean
  /** Rows that open nothing, if they are others than the total rows. */
  isInert?: (row: Row) => boolean
  /** For the cells whose column has no `open` of its own. */
  open?: Open<Row>
  /** Shown in place of a table without rows. */
  empty?: string
  /** The first column moves with the others. */
  loose?: boolean
}

/** Whoever shows a table needs not know its rows. */
export const defineTable = <Row extends object>(table: Table<Row>) => table as unknown as Table
export const tablePage = definedIn<Table | TabbedTables | StackedTables>(
  () => import('./TablePage.vue'),
  'table',
)

export const labelsOf = ({ data }: ApiResponse) => {
  const { col } = (data ?? {}) as PeriodTable<unknown>
  return Array.isArray(col) ? col.map(textOf) : []
}

/** All columns of a table, with a group for each label at their end. */
export function columnsOf<Row extends object>(
  {
    columns,
    periods,
    periodTitle = label => label,
    periodsUnder,
    isTotal = () => false,
  }: Table<Row>,
  query: Query,
  labels: string[],
) {
  const own = typeof columns === 'function' ? columns(query, labels) : columns
  const isOne = (list: Measures<Row>): list is readonly [string, More<Row>?] =>
    typeof list[0] === 'string'
  const groups = (periods ? labels : []).map((label, i) => {
    const title = periodTitle(label, query)
    const column = (name: string, field: string, more?: More<Row>) =>
      [name, `${field}${i + 1}` as keyof Row & string, { ...more, label, n: i + 1 }] as const
    if (isOne(periods!)) return column(title, ...periods)
    return [title, periods!.map(measure => column(...measure))] as const
  })
  return toTableColumns(
    [...own, ...(periodsUnder ? [[periodsUnder, groups] as const] : groups)],
    isTotal,
  )
}

const isGreen = <Row>({ green, dataIndex }: TableColumn<Row>, row: Row) =>
  typeof green === 'function'
    ? green(row)
    : green === 'always' || Number(row[dataIndex as keyof Row]) > 0

const toTableColumns = <Row>(
  columns: Columns<Row>,
  isTotal: (row: Row) => boolean,
): TableColumn<Row>[] =>
  columns.map(([title, field, more]) => {
    if (typeof field !== 'string') return { title, children: toTableColumns(field, isTotal) }
    const column: TableColumn<Row> = { ...more, title, dataIndex: field }
    if (!column.green) return column
    return {
      ...column,
      template(row) {
        const shown = more?.template ? more.template(row) : (row[field as keyof Row] as string)
        const text = typeof shown === 'object' && shown ? shown.text : shown
        return isTotal(row) || !isGreen(column, row) ? shown : { text, color: 'var(--green)' }
      },
    }
  })
