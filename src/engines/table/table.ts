import type { Component } from 'vue'
import type { ApiResponse } from '@/backend/request'
import { textOf, type ApiRecord } from '@/backend/response'
import { definePageType } from '@/screens/pages'
import type { Column } from '@/widgets/nTable/columns'

export type Query = Record<string, string | undefined>

/**
 * The data of a response with one group of columns for each period. `col` holds the labels of the periods. Row fields
 * that belong to a period end in its number: `due1` is the value of `due` in the first one.
 */
interface PeriodTable<Row> {
  col?: (string | number)[] | null
  data?: Row[] | null
}

/** The cell that the user has tapped. */
export interface Cell<Row> {
  row: Row
  /** The value of the cell as a number, NaN for a text. */
  value: number
  query: Query
  field: string
  title: string
  /** For cells below a period: its label and its number, counted from 1. */
  label?: string
  n?: number
}
/** Called when the user taps a cell. */
export type CellHandler<Row> = (cell: Cell<Row>) => unknown

export interface TableColumn<Row> extends Column<Row> {
  /** Shows the value in green, to tell the user that a tap leads to more. Never applies to total rows. */
  green?: 'above 0' | 'always' | ((row: Row) => boolean)
  open?: CellHandler<Row>
  /** For columns below a period: its label and its number, counted from 1. Set by `columnsOf`. */
  label?: string
  n?: number
}
type ColumnOptions<Row> = Omit<TableColumn<Row>, 'title' | 'dataIndex' | 'children'>
/**
 * Options of a column whose values open their details: `['应收', 'due', drillDown(openDetails)]`. Values above 0 are
 * green and can be tapped.
 */
export const drillDown = <Row>(open: CellHandler<Row>): ColumnOptions<Row> => ({
  green: 'above 0',
  open: cell => cell.value > 0 && open(cell),
})
/**
 * The columns of a table: each has a title and the row field that it shows, or a title and a group of columns below it.
 * Columns that are made with `map` need an `as const`.
 */
export type Columns<Row> = readonly (
  | readonly [title: string, field: keyof Row & string, more?: ColumnOptions<Row>]
  | readonly [title: string, below: Columns<Row>]
)[]
/**
 * The columns below each period, or a single column for each. The field `money` stands for `money1` in the first
 * period.
 */
export type PeriodColumns<Row> =
  | readonly (readonly [title: string, field: string, more?: ColumnOptions<Row>])[]
  | readonly [field: string, more?: ColumnOptions<Row>]

/** Options of the page around the tables. */
interface PageOptions {
  /** The title of the page. Default: the registered title. */
  title?: string | ((query: Query) => string)
  /**
   * By default the title bar has a button that rotates the screen. `'portrait'` also opens the page in portrait
   * orientation, `'none'` leaves the button out.
   */
  rotation?: 'portrait' | 'none'
  /** Adds a button that leads back to the app's own tabs. For pages that are a tab of a module. */
  homeButton?: boolean
  /** Adds a button to the title bar that reloads all tables. */
  reloadButton?: boolean
  /** Adds the floating button that opens the suggestion form. */
  floatButton?: boolean
  /** Shows a message when the device is offline. */
  warnsOffline?: boolean
}

/** A page with several tables, each on a tab of its own. The keys are the names of the tabs. */
export interface TabbedTables extends PageOptions {
  tabs: Record<string, Table>
}

/** A page with several tables below each other. Each is as high as its rows. */
export interface StackedTables extends PageOptions {
  stack: Table[]
  /** A component above the tables. */
  above?: Component
}

/**
 * A page with one table, or one of several tables: see `TabbedTables` and `StackedTables`.
 *
 * ```ts
 * export default defineTable<Room>({
 *   heading: ({ name }) => `${name}收缴统计`,
 *   request: ({ buildId }) => ['/park/rooms', { buildId }],
 *   columns: [['房号', 'room']],
 *   periods: [['应收', 'due'], ['已收', 'paid']],
 * })
 * ```
 */
export interface Table<Row extends object = ApiRecord> extends PageOptions {
  /** The heading above the table. */
  heading?: string | ((query: Query) => string)
  /**
   * Returns the URL and the parameters of the GET request, in the order in which they are sent. For any other request,
   * send it yourself and return its promise. Return undefined if the query lacks what the request needs.
   */
  request?: (
    query: Query,
  ) => readonly [url: string, params?: object] | Promise<ApiResponse> | undefined
  /** Sample data, for tables without a back-end yet. The page says that it is an example. */
  sampleData?: PeriodTable<Row>
  /** Loads only when the page opens. Default: each time it is shown. */
  loadOnce?: boolean
  /** Accepts only responses with the code 200. Default: any response that contains rows. */
  onlyOk?: boolean
  /** Finds the rows in a response. Default: `rowsIn` of `backend/response.ts`. */
  rows?: (response: ApiResponse) => Row[] | undefined
  /** Finds the labels of the periods in a response. Default: `labelsOf`. */
  labels?: (response: ApiResponse) => string[]
  /** Changes the rows after loading, for example to add fields or to sort them. */
  prepare?: (rows: Row[], query: Query) => Row[]
  /** The columns in front of the periods. */
  columns: Columns<Row> | ((query: Query, labels: string[]) => Columns<Row>)
  /** Columns to repeat for each period of the response. */
  periods?: PeriodColumns<Row>
  /** The title of a period. Default: its label. */
  periodTitle?: (label: string, query: Query) => string
  /** A title above all periods. */
  periodsHeading?: string
  /** Returns true for rows with totals. They are highlighted, and a tap on them does nothing. */
  isTotal?: (row: Row) => boolean
  /** Returns true for rows that can't be tapped. Default: those of `isTotal`. */
  isInert?: (row: Row) => boolean
  /** Called when the user taps a cell whose column has no `open`. */
  open?: CellHandler<Row>
  /** A text to show instead of a table without rows. Default: the empty table. */
  empty?: string
  /** Lets the first column scroll with the others. Default: it stays in place. */
  scrollFirstColumn?: boolean
}

/** Defines a table. Checks it against its row type, and returns the general type that `tablePage` expects. */
export const defineTable = <Row extends object>(table: Table<Row>) => table as unknown as Table
/** The `load` of a page that shows a `Table`, `TabbedTables` or `StackedTables`. */
export const tablePage = definePageType<Table | TabbedTables | StackedTables>(
  () => import('./TablePage.vue'),
  'table',
)

/** Returns the labels of the periods in a response. */
export const labelsOf = ({ data }: ApiResponse) => {
  const { col } = (data ?? {}) as PeriodTable<unknown>
  return Array.isArray(col) ? col.map(textOf) : []
}

/** Returns all columns of a table in the form that `NTable` expects, with those of the periods at the end. */
export function columnsOf<Row extends object>(
  {
    columns,
    periods,
    periodTitle = label => label,
    periodsHeading,
    isTotal = () => false,
  }: Table<Row>,
  query: Query,
  labels: string[],
) {
  const fixedColumns = typeof columns === 'function' ? columns(query, labels) : columns
  const isSingleColumn = (
    list: PeriodColumns<Row>,
  ): list is readonly [string, ColumnOptions<Row>?] => typeof list[0] === 'string'
  const groups = (periods ? labels : []).map((label, i) => {
    const title = periodTitle(label, query)
    const column = (name: string, field: string, more?: ColumnOptions<Row>) =>
      [name, `${field}${i + 1}` as keyof Row & string, { ...more, label, n: i + 1 }] as const
    if (isSingleColumn(periods!)) return column(title, ...periods)
    return [title, periods!.map(measure => column(...measure))] as const
  })
  return toTableColumns(
    [...fixedColumns, ...(periodsHeading ? [[periodsHeading, groups] as const] : groups)],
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
        const content = more?.template ? more.template(row) : (row[field as keyof Row] as string)
        const text = typeof content === 'object' && content ? content.text : content
        return isTotal(row) || !isGreen(column, row) ? content : { text, color: 'var(--green)' }
      },
    }
  })
