/*
 * Defines the shop, expense, parking and power tables, each by year, month and day. `levels`
 * builds the three tables of an area from one description, so they differ only in address,
 * heading, parameters and what a tap opens. A tap passes the period's label down, and the next
 * table sends it to the service.
 */
import { drillDown, type PeriodColumns } from '@/engines/table/table'
import { chainTable, nextLevel, figuresUrl, isTotal, type ChainRow, type ChainTable } from './chain'

type Level = Pick<ChainTable<ChainRow>, 'headingSuffix' | 'url' | 'empty'>
interface Area<Row extends ChainRow> extends Pick<
  ChainTable<Row>,
  'params' | 'columns' | 'periodsHeading'
> {
  /**
   * Must equal the area's name in the page list: 'power' leads to `power/year` and `power/month`,
   * which are registered there.
   */
  folder: string
  /** Returns the columns of a period. `more` makes their figures open the next table. */
  periods: (more?: ReturnType<typeof drillDown<Row>>) => PeriodColumns<Row>
}
/** Defines the tables of an area by year, month and day. Each opens the next. */
function levels<Row extends ChainRow>(
  { folder, periods, params, ...area }: Area<Row>,
  years: Level,
  months: Level,
  days: Level,
) {
  // Spread before the level's options, so a level can override them. `params` is kept out because
  // each level below the first extends it.
  const common = { ...area, isTotal, rotation: 'portrait' } as const
  return {
    years: chainTable<Row>({
      ...common,
      ...years,
      params,
      periods: periods(nextLevel(`${folder}/year`, 'year')),
    }),
    months: chainTable<Row>({
      ...common,
      ...months,
      // Adds the tapped year to the area's own parameters, so expenses send both `name` and
      // `year`. An area without `params`, such as the shop, sends the year alone.
      params: query => ({ ...params?.(query), year: query.year }),
      periods: periods(nextLevel(`${folder}/month`, 'yearMonth')),
    }),
    days: chainTable<Row>({
      ...common,
      ...days,
      // The service takes the tapped `yearMonth` under the name `month`.
      params: query => ({ ...params?.(query), month: query.yearMonth }),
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
    periodsHeading: '销售额',
    // `more` is undefined in the table by day, so its figures open nothing.
    periods: more => ['total', more],
  },
  { headingSuffix: '超市收银整体统计', url: `${figuresUrl}getShopSummary` },
  { headingSuffix: '年超市收银统计', url: `${figuresUrl}getShopYear` },
  { headingSuffix: '月超市收银统计', url: `${figuresUrl}getShopMonth` },
)

export interface ExpenseRow extends ChainRow {
  name: string
  /** The sum of all expenses, in spite of the field's name. */
  date: number
}
export const expense = levels<ExpenseRow>(
  {
    folder: 'expense',
    params: ({ name }) => ({ name }),
    columns: [
      ['支出内容', 'name'],
      ['序号', 'index'],
      ['合计', 'date'],
    ],
    periods: more => ['date', more],
  },
  { headingSuffix: '整体费用支出统计', url: `${figuresUrl}getFeeYear`, empty: '数据为空' },
  { headingSuffix: '年费用支出统计', url: `${figuresUrl}getFeeMonth` },
  { headingSuffix: '月费用支出统计', url: `${figuresUrl}getFeeDay`, empty: '数据为空' },
)

export interface ParkingRow extends ChainRow {
  name: string
}
export const parking = levels<ParkingRow>(
  {
    folder: 'parking',
    params: ({ name }) => ({ name }),
    columns: [
      ['停车场名称', 'name'],
      ['序号', 'index'],
    ],
    // Both figures of a period lead to the same next table.
    periods: more => [
      ['车次', 'car', more],
      ['金额', 'money', more],
    ],
  },
  { headingSuffix: '整体停车收费统计', url: `${figuresUrl}getParkingByYear` },
  { headingSuffix: '年停车收费统计', url: `${figuresUrl}getParkingByMonth` },
  { headingSuffix: '月停车收费统计', url: `${figuresUrl}getParkingByDay` },
)

export interface PowerRow extends ChainRow {
  stationName: string
}
export const power = levels<PowerRow>(
  {
    folder: 'power',
    params: ({ name }) => ({ name }),
    columns: [
      ['站点名称', 'stationName'],
      ['序号', 'index'],
    ],
    periods: more => [
      ['发电量', 'energy', more],
      ['金额', 'money', more],
    ],
  },
  { headingSuffix: '整体发电量统计', url: `${figuresUrl}getPowerByYear` },
  { headingSuffix: '年发电量统计', url: `${figuresUrl}getPowerByMonth` },
  { headingSuffix: '月发电量统计', url: `${figuresUrl}getPowerByDay` },
)
