/*
 * Defines the yearly and monthly fee tables of one building, with a row for each room. The page's
 * query selects the fee: its `type` is turned into a service and that service's own type, and both
 * requests build their address from these. A yearly cell leads on with its year in the query, and
 * a monthly one leads to the details behind its amount.
 */
import {
  drillDown,
  defineTable,
  type Columns,
  type CellHandler,
  type Query,
} from '@/engines/table/table'
import { open } from '@/screens/stack'
import { collectionColumns, headingFrom, isTotal, pagesPath, statisticsUrl } from '../park'
import type { RentRow } from './rent'

/** The four fees by the page's `type`, with their service and its own type for them. */
const fees: Record<string, { service: string; type: number; voucher: string }> = {
  1: { service: 'Free', type: 2, voucher: 'zjwy' },
  2: { service: 'WaterAndPower', type: 1, voucher: 'sfdf' },
  3: { service: 'WaterAndPower', type: 2, voucher: 'sfdf' },
  4: { service: 'WaterAndPower', type: 3, voucher: 'sfdf' },
}
/**
 * A missing or unlisted type gives undefined, although the declared type of `fees` doesn't say so.
 * Both requests test for it and then return undefined instead of an address.
 */
const feeOf = ({ type = '' }: Query) => fees[type]

const columns: Columns<RentRow> = [
  ['序号', 'index'],
  [
    '房号',
    'roomName',
    {
      width: 70,
      green: 'always',
      open: ({ row }) => open(`${pagesPath}zJManage/wyfsj/zhxxb/zhxxb`, { roomId: row.roomId }),
    },
  ],
  ['合计(元)', collectionColumns],
]
const common = {
  title: '物业管理',
  heading: headingFrom('收缴统计表', 'title'),
  onlyOk: true,
  isTotal,
  columns,
} as const

/**
 * Passes on the page's own type, not the service's, because `feeOf` expects the page's numbering.
 */
const toMonths: CellHandler<RentRow> = ({ query: { type, title, buildId, name }, label }) =>
  open(`${pagesPath}wyManage/wyfsjDetail/wyfsjDetail`, { type, title, buildId, name, year: label })
export const years = defineTable<RentRow>({
  ...common,
  request(query) {
    const fee = feeOf(query)
    // For page type 3 this is `getYearWaterAndPowerByBuild` with type 2.
    return (
      fee && [
        `${statisticsUrl}getYear${fee.service}ByBuild`,
        { buildId: query.buildId, type: fee.type },
      ]
    )
  },
  periods: collectionColumns.map(([title, field, look]) => [
    title,
    field,
    { ...look, ...drillDown(toMonths) },
  ]),
  rotation: 'portrait',
})

/**
 * In the handlers `n` is the number of the period, so 已收 of the second period reads
 * `contractBillId2` and `meterBillId2`. `RentRow` doesn't declare these numbered fields, hence the
 * casts.
 */
export const months = defineTable<RentRow>({
  ...common,
  request(query) {
    const fee = feeOf(query)
    const { buildId, year } = query
    return fee && [`${statisticsUrl}get${fee.service}ByBuild`, { buildId, type: fee.type, year }]
  },
  periods: [
    [
      '应收',
      'shouldAmount',
      drillDown(({ row, query, label }) =>
        open(`${pagesPath}wyManage/wysjmx/wysjmx`, {
          roomId: row.roomId,
          yearMonth: label,
          type: 2,
          name: query.name,
        }),
      ),
    ],
    [
      '已收',
      'realityAmount',
      drillDown(({ row, query, n }) =>
        open(`${pagesPath}sjpz`, {
          name: query.name,
          contractBillId: row[`contractBillId${n}` as keyof RentRow],
          type: feeOf(query)?.voucher,
          meterBillId: row[`meterBillId${n}` as keyof RentRow],
        }),
      ),
    ],
    [
      '未收',
      'unAmount',
      drillDown(({ row }) =>
        open(`${pagesPath}zJManage/wyfsj/jftzd/jftzd`, { contractId: row.contractId }),
      ),
    ],
  ],
  rotation: 'none',
})
