import { defineTable, type Opens } from '@/engines/table/table'

const pages = '/pages/modules/smartPark/index/parkDynamics/'
const statistics = '/dev-api/smart-park-api/api/gardenn/'

/** Rent and deposit of one building, in yuan. */
export interface RentStatRow {
  /** "合计" on the total row. */
  index: number | string
  buildId?: number | string
  buildName: string
  shouldAmount: number
  realityAmount: number
  unAmount: number
  rentalShouldAmount: number
  rentalRealityAmount: number
  rentalunAmount: number
  depositShouldAmount: number
  depositRealityAmount: number
  depositUnAmount?: number | null
  /** What some answers call `depositUnAmount`. */
  depositunAmount?: number | null
}

const toBuilding =
  (type: 0 | 1): Opens<RentStatRow> =>
  ({ row, query }) => [
    `${pages}zjManageDetail`,
    { buildId: row.buildId, type, villageName: query.name },
  ]

export const zjManage = defineTable<RentStatRow>({
  title: '租金管理',
  heading: ({ name = '' }) => `${name}租金管理统计`,
  request: ({ villageId, name }) => [`${statistics}getRentalFree`, { villageId, name }],
  prepare: rows =>
    rows.map(row => ({ ...row, depositUnAmount: row.depositUnAmount ?? row.depositunAmount })),
  isTotal: row => row.index === '合计',
  columns: [
    ['类别', 'buildName', { width: 56 }],
    ['序号', 'index', { width: 56 }],
    [
      '合计(元)',
      [
        ['应收', 'shouldAmount'],
        ['已收', 'realityAmount'],
        ['未收', 'unAmount'],
      ],
    ],
    [
      '租金(元)',
      [
        ['应收', 'rentalShouldAmount', { green: 'above 0', opens: toBuilding(1) }],
        ['已收', 'rentalRealityAmount'],
        ['未收', 'rentalunAmount'],
      ],
    ],
    [
      '押金(元)',
      [
        ['应收', 'depositShouldAmount', { green: 'above 0', opens: toBuilding(0) }],
        ['已收', 'depositRealityAmount'],
        ['未收', 'depositUnAmount'],
      ],
    ],
  ],
  warnsOffline: true,
})
