import type { ApiResponse } from '@/backend/request'
import { listOf, textOf, type UncheckedList } from '@/backend/response'
import { defineTable, type CellHandler } from '@/engines/table/table'
import { toFixed, sum, inTenThousands } from '@/platform/figures'
import { open } from '@/screens/stack'
import { projectOf } from '../shownProject'

interface Period {
  year: number
  month: number
  day: number
  /** In 元. */
  planOutput: number
  actualOutput: number
}
interface Work {
  name: string
  fbOrder?: number
  fxOrder?: number
  outputList: UncheckedList<Period>
}
/** Amounts in 万元. The periods are in further fields: `plan1`, `actual1`, `plan2` and so on. */
interface Row extends Partial<Work> {
  planTotal: number | string
  actualTotal: number | string
}
const asRecord = (row: Row) => row as unknown as Record<string, number | string>

/** Converts 元 to 万元. Totals are sums of these rounded figures, so that they match what is shown. */
const toTenThousands = (yuan: unknown) => Number(inTenThousands(yuan))

function rowOf(work: Work): Row {
  const periods = listOf(work.outputList).map(({ planOutput, actualOutput }) => ({
    plan: toTenThousands(planOutput),
    actual: toTenThousands(actualOutput),
  }))
  return {
    ...work,
    planTotal: sum(periods, 'plan'),
    actualTotal: sum(periods, 'actual'),
    ...Object.fromEntries(
      periods.flatMap(({ plan, actual }, i) => [
        [`plan${i + 1}`, plan],
        [`actual${i + 1}`, actual],
      ]),
    ),
  }
}
function totalOf(rows: Row[]) {
  const keys = Object.keys(rows[0]!).filter(key => /^(plan|actual)(Total|\d+)$/.test(key))
  const sums = keys.map(key => [key, toFixed(sum(rows.map(asRecord), key), 2)])
  return { name: '合计', ...Object.fromEntries(sums) } as Row
}

/** Defines a table of planned and actual output by period. `open` opens the next level. */
const output = (
  type: '分部' | '分项' | '检验批',
  period: 'year' | 'month' | 'day',
  title: (label: string, query: Record<string, string | undefined>) => string,
  open?: CellHandler<Row>,
) =>
  defineTable<Row>({
    rotation: 'portrait',
    loadOnce: true,
    heading: ({ name = '' }) => name,
    request: query => [
      '/gcgl/api/projectDetail/getItemOutputValue',
      {
        gcglProjectCode: projectOf(query).projectNumber,
        year: query.year ?? null,
        month: query.month ?? null,
        fbOrder: query.fbOrder ?? null,
        fxOrder: query.fxOrder ?? null,
        type,
      },
    ],
    labels: ({ data }: ApiResponse) =>
      listOf(listOf<Work>(data)[0]?.outputList).map(each => textOf(each[period])),
    prepare(works) {
      const rows = (works as unknown as Work[]).map(rowOf)
      return open && rows.length ? [totalOf(rows), ...rows] : rows
    },
    isTotal: ({ name }) => name === '合计',
    columns: [
      ['单项工程', 'name'],
      [
        '合计(万元)',
        [
          ['计划产值', 'planTotal', { width: 80 }],
          ['实际产值', 'actualTotal', { width: 80 }],
        ],
      ],
    ],
    periodTitle: title,
    periods: [
      ['计划产值', 'plan', { width: 80, ...(open && { green: 'above 0', open }) }],
      ['实际产值', 'actual', { width: 80, ...(open && { green: 'above 0', open }) }],
    ],
  })

const investment = '/pages/modules/engManage/project/data-table/project-detail/investment'
export const divisions = output(
  '分部',
  'year',
  year => `${year}年`,
  ({ row, query, label }) =>
    open(`${investment}/subItemList`, {
      projectNumber: projectOf(query).projectNumber,
      year: label,
      fbOrder: row.fbOrder,
      name: row.name,
    }),
)
export const subItems = output(
  '分项',
  'month',
  (month, { year }) => `${year ? `${year}年` : ''}${month}月`,
  ({ row, query: { projectNumber, year, fbOrder, name }, label }) =>
    open(`${investment}/inspectionList`, {
      projectNumber,
      year,
      month: label,
      fbOrder,
      fxOrder: row.fxOrder,
      name: [name, row.name].filter(Boolean).join(' · '),
    }),
)
export const batches = output(
  '检验批',
  'day',
  (day, { month }) => `${month ? `${month}月` : ''}${day}日`,
)
