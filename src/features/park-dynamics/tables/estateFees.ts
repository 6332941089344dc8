import { leads, defineTable, type Columns, type Open, type Query } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { collected, headed, isTotal, pages, statistics } from '../park'
import type { RentRow } from './rent'

/** The four fees by the page's `type`, with their service and its own type for them. */
const fees: Record<string, { service: string; type: number; voucher: string }> = {
  1: { service: 'Free', type: 2, voucher: 'zjwy' },
  2: { service: 'WaterAndPower', type: 1, voucher: 'sfdf' },
  3: { service: 'WaterAndPower', type: 2, voucher: 'sfdf' },
  4: { service: 'WaterAndPower', type: 3, voucher: 'sfdf' },
}
const feeOf = ({ type = '' }: Query) => fees[type]

const columns: Columns<RentRow> = [
  ['序号', 'index'],
  [
    '房号',
    'roomName',
    {
      width: 70,
      green: 'always',
      open: ({ row }) => open(`${pages}zJManage/wyfsj/zhxxb/zhxxb`, { roomId: row.roomId }),
    },
  ],
  ['合计(元)', collected],
]
const common = {
  title: '物业管理',
  heading: headed('收缴统计表', 'title'),
  onlyOk: true,
  isTotal,
  columns,
} as const

const toMonths: Open<RentRow> = ({ query: { type, title, buildId, name }, label }) =>
  open(`${pages}wyManage/wyfsjDetail/wyfsjDetail`, { type, title, buildId, name, year: label })
export const years = defineTable<RentRow>({
  ...common,
  request(query) {
    const fee = feeOf(query)
    return (
      fee && [
        `${statistics}getYear${fee.service}ByBuild`,
        { buildId: query.buildId, type: fee.type },
      ]
    )
  },
  periods: collected.map(([title, field, look]) => [title, field, { ...look, ...leads(toMonths) }]),
  turning: 'upright',
})

export const months = defineTable<RentRow>({
  ...common,
  request(query) {
    const fee = feeOf(query)
    const { buildId, year } = query
    return fee && [`${statistics}get${fee.service}ByBuild`, { buildId, type: fee.type, year }]
  },
  periods: [
    [
      '应收',
      'shouldAmount',
      leads(({ row, query, label }) =>
        open(`${pages}wyManage/wysjmx/wysjmx`, {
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
      leads(({ row, query, n }) =>
        open(`${pages}sjpz`, {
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
      leads(({ row }) =>
        open(`${pages}zJManage/wyfsj/jftzd/jftzd`, { contractId: row.contractId }),
      ),
    ],
  ],
  turning: 'never',
})
