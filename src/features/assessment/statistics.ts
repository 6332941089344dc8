import { rowsIn, type Wire } from '@/backend/wire'
import { defineTable, labelsOf, type Columns, type Open, type Table } from '@/engines/table/table'
import { open } from '@/screens/stack'

const folder = '/pages/modules/officeAuto/blocAssess/assessRank/table/'
const isTotal = ({ no }: { no?: unknown }) => no === '合计'

/** Where a tap leads to. */
const ways = {
  /** From anywhere in the row of a company. */
  row: page => () => open(folder + page),
  /** From its figures below a period. */
  cell:
    page =>
    ({ label }) =>
      label && open(folder + page),
  /** The same, as long as there is something behind the figure; the next page is told what was tapped. */
  period:
    page =>
    ({ label, value, query: { date, name } }) =>
      label && value > 0 && open(folder + page, { year: label, date: date?.slice(0, 4), name }),
} satisfies Record<string, (page: string) => Open<unknown>>

export const leadsTo = <Row = Wire>(way: keyof typeof ways, page: string): Open<Row> =>
  ways[way](page)

/** The table of a theme by years, with the periods that the back-end names. It replaces that of a sample. */
export const live = <Row extends object = Wire>(
  heading: Table['heading'],
  endpoint: string,
  more: Pick<Table<Row>, 'columns'> & Partial<Table<Row>>,
) => ({
  year: defineTable<Row>({
    heading,
    once: true,
    turning: 'upright',
    request: ({ date }) =>
      date
        ? [`/dev-api/smart-office/statistic/${endpoint}`, { date: date.replace('-', '') }]
        : undefined,
    onlyOk: true,
    rows: answer => (labelsOf(answer).length ? rowsIn<Row>(answer).rows : []),
    empty: '数据为空',
    isTotal,
    ...more,
  }),
})

/** How much was reviewed, and for how much money. */
export const reviewed = (heading: string, endpoint: string) =>
  live(heading, endpoint, {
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
/** The figure of all companies, and that of each. */
type Pair = readonly [all: number, each: number]

interface Sample {
  heading: string
  /** What stands over the companies, and over their totals. */
  columns: [company: string, total: string]
  /** What the totals are made of. */
  parts: string[]
  /** How many of the companies and of the periods are there. */
  companies?: 2 | 5
  periods?: number
  /** Where they differ from those of the other themes. */
  figures?: { part?: (i: number) => Pair; inPeriod?: (i: number, n: number) => Pair }
  leads?: keyof typeof ways
  green?: Level[]
}
const names = ['筑营公司', '峦石公司', '东岭公司', '春圃公司', '智谷城公司']
const usual = {
  2: {
    part: (i: number): Pair => [i < 4 ? 100 : 333, i < 2 ? 15 : 5],
    inPeriod: (): Pair => [1, 1],
  },
  5: { part: (): Pair => [100, 15], inPeriod: (): Pair => [30, 15] },
}

/** The tables of a theme that no back-end has figures for yet, by years, by months and by days. */
export function sample(theme: string, definition: Sample): Record<Level, Table> {
  const { heading, columns, parts, companies = 5, periods = 2, leads, green } = definition
  const { part, inPeriod } = { ...usual[companies], ...definition.figures }
  const fields = parts.map((title, i) => [title, `part${i}-`] as const)

  function at(level: Level) {
    const { unit, labels, next } = levels[level]
    const col = labels.slice(0, periods)
    const row = (no: string, name: string, of: 0 | 1) => ({
      no,
      name,
      total: [400, 30][of],
      ...Object.fromEntries(
        fields.flatMap(([, field], i) => [
          [field, part(i)[of]],
          ...col.map((_, n) => [`${field}${n + 1}`, inPeriod(i, n)[of]]),
        ]),
      ),
    })
    const isGreen = (green ?? ['year', 'month']).includes(level)
    return defineTable<Record<string, unknown>>({
      heading,
      turning: 'upright',
      fixed: {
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
      open: leads && next ? leadsTo(leads, `${theme}/${next}`) : undefined,
    })
  }
  return { year: at('year'), month: at('month'), day: at('day') }
}
