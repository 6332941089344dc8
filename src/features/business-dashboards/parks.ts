import { reactive } from 'vue'
import { textOf } from '@/backend/response'
import {
  idsOf,
  startFromQuery,
  type Board,
  type BoardColumn,
  type Selection,
  type Metric,
  type Member,
  type Ranked,
} from '@/engines/chart/board'
import { toFixed, numberOf, sum, inTenThousands, withUnit } from '@/platform/figures'
import { open } from '@/screens/stack'
import { assetClasses, parkCompanies, parkReport, parksOf, type ParkRow } from './api'
import { drillDownQuery } from './choices'

/** The filter by asset class, which other boards don't have. */
export interface ParkFilter {
  classes: { name: string; dataTypes: string[] | null }[]
  /** Null for all classes of assets. */
  dataTypes: string[] | null
}
export const parkFilter = (): ParkFilter => reactive({ classes: [], dataTypes: null })

type Field = Metric<ParkRow>['value']
interface ParkMetric {
  name: string
  byCompany: string
  byPark: string
  /** The titles and fields of the two amounts, their ratio, and its change. */
  columns: [title: string, field: Field][]
  /** Lower rates are shown in red. */
  least: number
  /** The tab with which the table of rooms opens. */
  tab: number
}
const collected = (name: string, noun: string, endpoint: string, tab: number): ParkMetric => ({
  name,
  byCompany: endpoint,
  byPark: `${endpoint}ByVillageId`,
  columns: [
    [`应收${noun}`, ['shouldFee', 'totalShouldFee']],
    [`已收${noun}`, ['realityFee', 'totalRealityFee']],
    ['收取率', ['rate', 'totalRate']],
    ['同比', ['yoy', 'totalYoy']],
  ],
  least: 100,
  tab,
})
const figures: ParkMetric[] = [
  {
    name: '资产空置率',
    byCompany: 'companyRentalRate',
    byPark: 'villageRentalRate',
    columns: [
      ['建筑面积', ['area']],
      ['空置面积', ['unRent']],
      ['空置率', ['rate']],
    ],
    least: 80,
    tab: 0,
  },
  collected('租金收取率', '租金', 'companyRentCollectionRate', 1),
  collected('物业收取率', '物业', 'companyEstateCollectionRate', 1),
  collected('水费收取率', '水费', 'companyWaterCollectionRate', 2),
  collected('电费收取率', '电费', 'companyPowerCollectionRate', 2),
]

const valueOf = (row: ParkRow, [now, all]: Field, { time }: Selection) =>
  row[(time === 'total' && all) || now]

/** Returns the red summary line: the total, the collected or vacant part, and their ratio. */
function total(
  { tab, columns: [first, second] }: ParkMetric,
  rows: Ranked<ParkRow>[],
  choice: Selection,
  byPark: boolean,
) {
  const [whole, part] = [first!, second!].map(([, field]) =>
    sum(rows, ({ record }) => valueOf(record, field, choice)),
  ) as [number, number]
  const rate = whole ? toFixed((part / whole) * 100, 2) : 0
  if (!tab)
    return `合计资产面积${inTenThousands(whole)}万平米，未出租${inTenThousands(part)}万平米，整体空置率${rate}%`
  const unit = tab === 2 || (byPark && !whole) ? '元' : '万元'
  return `合计应收${toFixed(whole, 2)}${unit}，实收${toFixed(part, 2)}${unit}，整体收缴率${rate}%`
}

/** Returns the title of the y axis for the selected column. */
function unitOf(title: string, { name }: ParkMetric, byPark: boolean) {
  if (title === '空置率') return `${name}(%)`
  if (/率$|同比/.test(title)) return `${title}(%)`
  if (title.endsWith('面积')) return `${title}(㎡)`
  const isYuan = name === '电费收取率' || (byPark && name === '租金收取率')
  return `${title}(${isYuan ? '元' : '万元'})`
}

/** If another column is selected for the chart, companies are ranked by it. The ranking of parks stays the same. */
function kind(figure: ParkMetric, filter: ParkFilter, byPark: boolean): Metric<ParkRow> {
  const { name, columns, least, tab } = figure
  const isVacancy = tab === 0
  const rate = columns[2]![1]
  const width = isVacancy ? 70 : 56
  const sums: Metric<ParkRow>['summary'] = (rows, choice) =>
    byPark || choice.time === 'current' ? total(figure, rows, choice, byPark) : ''
  return {
    name,
    heading: `${name}排名`,
    periods: ['year', 'month'],
    member: byPark ? 'villageId' : 'companyId',
    value: rate,
    order: isVacancy ? 'ascending' : undefined,
    unit: `${name}(%)`,
    load: choice =>
      parkReport(byPark ? figure.byPark : figure.byCompany, {
        type: choice.type,
        [byPark ? 'villageId' : 'companyId']: idsOf(choice),
        startDate: choice.startDate,
        endDate: choice.endDate,
        dataTypes: filter.dataTypes,
      }),
    columns: [
      ['单位', 'name', 320 - width * columns.length],
      ...columns.map(([title, [field]]): BoardColumn => [title, field, width]),
    ],
    cells: (row, choice) =>
      Object.fromEntries(
        columns.map(([, field]) => {
          const value = valueOf(row, field, choice)
          const isLow = field === rate && textOf(value) && numberOf(value) < least
          const text = field === rate || field[0] === 'yoy' ? withUnit(value, '%') : value
          return [field[0], { text, color: isLow ? 'var(--red)' : undefined }]
        }),
      ),
    summary: sums,
    charts: Object.fromEntries(
      columns.map(([title, value]) => [
        title,
        {
          value,
          unit: unitOf(title, figure, byPark),
          ...(!byPark && value !== rate && { order: undefined, summary: undefined }),
        },
      ]),
    ),
    ...(byPark && { rankedBy: rate }),
  }
}

/** Loads the asset classes together with the members, so that both filters appear together or not at all. */
async function withClasses(members: Promise<Member[]>, filter: ParkFilter) {
  const [loadedMembers, classes] = await Promise.all([members, assetClasses()])
  filter.classes = classes.length
    ? [
        { name: '所有', dataTypes: null },
        ...classes.map(({ dictLabel, dictValue }) => ({ name: dictLabel, dataTypes: [dictValue] })),
      ]
    : []
  return loadedMembers
}
export const assets = (filter: ParkFilter): Board<ParkRow> => ({
  label: '公司',
  all: '全集团',
  members: () => withClasses(parkCompanies(), filter),
  range: {},
  restarts: 'times',
  groupSize: 5,
  metrics: figures.map((figure, dataIndex) => ({
    ...kind(figure, filter, false),
    average: 'mean',
    open: tap =>
      open(
        '/pages/home/statisticalReport/compts/smart-park/smartParkDetail',
        drillDownQuery(tap, dataIndex),
      ),
  })),
})

/** The parks of one company. */
export function parksOfCompany(query: Record<string, string>, filter: ParkFilter): Board<ParkRow> {
  const figure = figures[Number(query.dataIndex)] ?? figures[0]!
  return {
    title: query.companyName,
    label: '区域',
    all: '所有项目',
    members: () => withClasses(parksOf(query.companyId), filter),
    start: { ...startFromQuery(query), metric: 0 },
    range: { yearsAhead: 2 },
    metrics: [
      {
        ...kind(figure, filter, true),
        open: ({ row }) =>
          open('/pages/home/statisticalReport/compts/smart-park/smartParkTableInfo', {
            villageId: row.villageId,
            current: figure.tab,
          }),
      },
    ],
  }
}
