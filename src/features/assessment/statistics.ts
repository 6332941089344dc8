import { rowsIn, type ApiRecord } from '@/backend/response'
import {
  defineTable,
  labelsOf,
  type Columns,
  type CellHandler,
  type Table,
} from '@/engines/table/table'
import { open } from '@/screens/stack'

const folder = '/pages/modules/officeAuto/blocAssess/assessRank/table/'
const isTotal = ({ no }: { no?: unknown }) => no === '合计'

/** Tap handlers that open another table. */
const tapHandlers = {
  /** For any cell of a company. */
  row: page => () => open(folder + page),
  /** For the figures of a period. */
  cell:
    page =>
    ({ label }) =>
      label && open(folder + page),
  /** For the figures of a period above 0. Passes the period to the next table. */
  period:
    page =>
    ({ label, value, query: { date, name } }) =>
      label && value > 0 && open(folder + page, { year: label, date: date?.slice(0, 4), name }),
} satisfies Record<string, (page: string) => CellHandler<unknown>>

export const openTable = <Row = ApiRecord>(
  handler: keyof typeof tapHandlers,
  page: string,
): CellHandler<Row> => tapHandlers[handler](page)

/** The yearly table of a theme with data from the back-end. Replaces that of `sampleTables`. */
export const liveTable = <Row extends object = ApiRecord>(
  heading: Table['heading'],
  endpoint: string,
  more: Pick<Table<Row>, 'columns'> & Partial<Table<Row>>,
) => ({
  year: defineTable<Row>({
    heading,
    loadOnce: true,
    rotation: 'portrait',
    request: ({ date }) =>
      date
        ? [`/dev-api/smart-office/statistic/${endpoint}`, { date: date.replace('-', '') }]
        : undefined,
    onlyOk: true,
    rows: response => (labelsOf(response).length ? rowsIn<Row>(response).rows : []),
    empty: '数据为空',
    isTotal,
    ...more,
  }),
})

/** A table with the number and the amounts of reviews. */
export const reviewTable = (heading: string, endpoint: string) =>
  liveTable(heading, endpoint, {
    columns: [
      ['主办部门', 'deptName'],
      ['审核总数', 'totalCheckNum'],
      ['金额总数', 'totalMoneyNum'],
    ],
    periods: [
      ['审核数', 'checkCount'],
      ['金额', 'money'],
    ],
  })

const levels = {
  year: { unit: '年', labels: [2022, 2021], next: 'month' },
  month: { unit: '月', labels: [1, 2, 3], next: 'day' },
  day: { unit: '日', labels: [1, 2, 3], next: undefined },
}
type Level = keyof typeof levels
/** A figure of all companies together, and of each one. */
type Pair = readonly [all: number, each: number]

interface Sample {
  heading: string
  /** The titles of the columns with the companies and with their totals. */
  columns: [company: string, total: string]
  /** The titles of the parts that make up the totals. */
  parts: string[]
  /** The number of companies and of periods. */
  companies?: 2 | 5
  periods?: number
  /** Figures that differ from the default ones. */
  figures?: { part?: (i: number) => Pair; inPeriod?: (i: number, n: number) => Pair }
  leads?: keyof typeof tapHandlers
  green?: Level[]
}
const names = ['筑营公司', '峦石公司', '东岭公司', '春圃公司', '智谷城公司']
const defaultFigures = {
  2: {
    part: (i: number): Pair => [i < 4 ? 100 : 333, i < 2 ? 15 : 5],
    inPeriod: (): Pair => [1, 1],
  },
  5: { part: (): Pair => [100, 15], inPeriod: (): Pair => [30, 15] },
}

/** Returns the tables of a theme by year, month and day with sample data: no back-end has its figures yet. */
export function sampleTables(theme: string, definition: Sample): Record<Level, Table> {
  const { heading, columns, parts, companies = 5, periods = 2, leads, green } = definition
  const { part, inPeriod } = { ...defaultFigures[companies], ...definition.figures }
  const fields = parts.map((title, i) => [title, `part${i}-`] as const)

  function createTable(level: Level) {
    const { unit, labels, next } = levels[level]
    const col = labels.slice(0, periods)
    const row = (no: string, name: string, pairIndex: 0 | 1) => ({
      no,
      name,
      total: [400, 30][pairIndex],
      ...Object.fromEntries(
        fields.flatMap(([, field], i) => [
          [field, part(i)[pairIndex]],
          ...col.map((_, n) => [`${field}${n + 1}`, inPeriod(i, n)[pairIndex]]),
        ]),
      ),
    })
    const isGreen = (green ?? ['year', 'month']).includes(level)
    return defineTable<Record<string, unknown>>({
      heading,
      rotation: 'portrait',
      sampleData: {
        col,
        data: [
          row('合计', '/', 0),
          ...names
            .slice(0, companies)
            .map((name, i) => row(String(i + 1).padStart(companies === 5 ? 3 : 1, '0'), name, 1)),
        ],
      },
      columns: [
        [columns[0], 'name'],
        ['序号', 'no'],
        [columns[1], 'total'],
        ['合计', fields],
      ] satisfies Columns<Record<string, unknown>>,
      periods: fields.map(
        ([title, field]) => [title, field, isGreen ? { green: 'above 0' } : {}] as const,
      ),
      periodTitle: label => label + unit,
      isTotal,
      open: leads && next ? openTable(leads, `${theme}/${next}`) : undefined,
    })
  }
  return { year: createTable('year'), month: createTable('month'), day: createTable('day') }
}
