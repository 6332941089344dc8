import { leads, type Measures } from '@/engines/table/table'
import { chainTable, deeper, figures, isTotal, type ChainRow, type ChainTable } from './chain'

type Level = Pick<ChainTable<ChainRow>, 'words' | 'url' | 'empty'>
interface Area<Row extends ChainRow> extends Pick<
  ChainTable<Row>,
  'asks' | 'columns' | 'periodsUnder'
> {
  folder: string
  /** Returns the columns of a period. `more` makes their figures open the next table. */
  periods: (more?: ReturnType<typeof leads<Row>>) => Measures<Row>
}
/** Defines the tables of an area by year, month and day. Each opens the next. */
function levels<Row extends ChainRow>(
  { folder, periods, asks, ...area }: Area<Row>,
  years: Level,
  months: Level,
  days: Level,
) {
  const common = { ...area, isTotal, turning: 'upright' } as const
  return {
    years: chainTable<Row>({
      ...common,
      ...years,
      asks,
      periods: periods(deeper(`${folder}/year`, 'year')),
    }),
    months: chainTable<Row>({
      ...common,
      ...months,
      asks: query => ({ ...asks?.(query), year: query.year }),
      periods: periods(deeper(`${folder}/month`, 'yearMonth')),
    }),
    days: chainTable<Row>({
      ...common,
      ...days,
      asks: query => ({ ...asks?.(query), month: query.yearMonth }),
      periods: periods(),
    }),
  }
}

export interface ShopRow extends ChainRow {
  name: string
  total: number
}
export const shop = levels<ShopRow>(
  {
    folder: 'shop',
    columns: [
      ['名称', 'name'],
      ['序号', 'index'],
      ['合计', 'total'],
    ],
    periodsUnder: '销售额',
    periods: more => ['total', more],
  },
  { words: '超市收银整体统计', url: `${figures}getShopSummary` },
  { words: '年超市收银统计', url: `${figures}getShopYear` },
  { words: '月超市收银统计', url: `${figures}getShopMonth` },
)

export interface ExpenseRow extends ChainRow {
  name: string
  /** The sum of all expenses, in spite of the field's name. */
  date: number
}
export const expense = levels<ExpenseRow>(
  {
    folder: 'expense',
    asks: ({ name }) => ({ name }),
    columns: [
      ['支出内容', 'name'],
      ['序号', 'index'],
      ['合计', 'date'],
    ],
    periods: more => ['date', more],
  },
  { words: '整体费用支出统计', url: `${figures}getFeeYear`, empty: '数据为空' },
  { words: '年费用支出统计', url: `${figures}getFeeMonth` },
  { words: '月费用支出统计', url: `${figures}getFeeDay`, empty: '数据为空' },
)

export interface ParkingRow extends ChainRow {
  name: string
}
export const parking = levels<ParkingRow>(
  {
    folder: 'parking',
    asks: ({ name }) => ({ name }),
    columns: [
      ['停车场名称', 'name'],
      ['序号', 'index'],
    ],
    periods: more => [
      ['车次', 'car', more],
      ['金额', 'money', more],
    ],
  },
  { words: '整体停车收费统计', url: `${figures}getParkingByYear` },
  { words: '年停车收费统计', url: `${figures}getParkingByMonth` },
  { words: '月停车收费统计', url: `${figures}getParkingByDay` },
)

export interface PowerRow extends ChainRow {
  stationName: string
}
export const power = levels<PowerRow>(
  {
    folder: 'power',
    asks: ({ name }) => ({ name }),
    columns: [
      ['站点名称', 'stationName'],
      ['序号', 'index'],
    ],
    periods: more => [
      ['发电量', 'energy', more],
      ['金额', 'money', more],
    ],
  },
  { words: '整体发电量统计', url: `${figures}getPowerByYear` },
  { words: '年发电量统计', url: `${figures}getPowerByMonth` },
  { words: '月发电量统计', url: `${figures}getPowerByDay` },
)
