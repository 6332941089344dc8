/*
 * Defines the two leaderboard tables, one of companies and one of villages, and exports them as
 * the tabs of one page. Both are built from the same two column lists and differ in their
 * endpoint, their name column and the extra area column for villages. Only the village names lead
 * on to another page.
 */
import { defineTable, type Columns, type TabbedTables } from '@/engines/table/table'
import { open } from '@/screens/stack'

const statistics = '/dev-api/smart-park-api/api/gardenn/'

/** The key figures of a company or of a village. */
interface Ranked {
  orderNum: number
  floorage: number
  area: number
  rentArea: number
  unRentArea: number
  /**
   * A percentage, despite the name: its column is 出租率(%).
   */
  projectNumber: number
  shouldRental: number
  realityRental: number
  unRental: number
  rentalRate: number
  shouldEstate: number
  realityEstate: number
  unEstate: number
  estateRate: number
  inboundAmount: number
  storageAmount: number
  userAmount: number
  handleAmount: number
  fee1: number
  fee2: number
  fee3: number
  fee4: number
}
export interface RankedCompany extends Ranked {
  villageName: string
}
export interface RankedVillage extends Ranked {
  /** "/" in the total row. */
  name: string
  villageId: number
  /**
   * Only villages have this figure. Its column stands between `rankColumns` and `figures`, which
   * is why those are two lists.
   */
  needArea: number
}

const sort = true
const rankColumns: Columns<Ranked> = [
  ['排名', 'orderNum', { sort, width: 60 }],
  ['建筑面积', 'floorage', { sort }],
]
/**
 * The keys must be fields of `Ranked`, as both tables spread this list into their own columns.
 */
const figures: Columns<Ranked> = [
  ['可租面积', 'area', { sort }],
  ['已租面积', 'rentArea', { sort }],
  ['未租面积', 'unRentArea', { sort }],
  ['出租率(%)', 'projectNumber', { sort }],
  ['应收租金', 'shouldRental', { sort }],
  ['已收租金', 'realityRental', { sort }],
  ['未收租金', 'unRental', { sort }],
  ['租金收缴率(%)', 'rentalRate', { sort, width: 120 }],
  ['应收物业', 'shouldEstate', { sort }],
  ['已收物业', 'realityEstate', { sort }],
  ['未收物业', 'unEstate', { sort }],
  ['物业收缴率(%)', 'estateRate', { sort, width: 120 }],
  ['资产价值', 'inboundAmount', { sort }],
  ['库存价值', 'storageAmount', { sort }],
  ['在用价值', 'userAmount', { sort }],
  ['处置价值', 'handleAmount', { sort }],
  ['累计人力', 'fee1', { sort }],
  ['本月人力', 'fee2', { sort }],
  ['累计管理', 'fee3', { sort }],
  ['本月管理', 'fee4', { sort }],
]

const companies = defineTable<RankedCompany>({
  loadOnce: true,
  request: () => [`${statistics}getTotalByVillageId`],
  columns: [['公司名称', 'villageName', { width: 120 }], ...rankColumns, ...figures],
})
const villages = defineTable<RankedVillage>({
  loadOnce: true,
  request: () => [`${statistics}getRankByVillageId`],
  // The total row is known by its name here, not by an `index` of 合计 as in `isTotal` of `park.ts`.
  isTotal: ({ name }) => name === '/',
  columns: [
    [
      '小区名称',
      'name',
      {
        width: 120,
        green: 'always',
        // Passes the name along with the id, so both become query parameters of the village's
        // page.
        open: ({ row: { name, villageId } }) =>
          open('/pages/modules/smartPark/index/parkDynamics/parkDynamics', { name, villageId }),
      },
    ],
    ...rankColumns,
    ['需租面积', 'needArea', { sort }],
    ...figures,
  ],
})

/**
 * The keys of `tabs` are the labels the user taps, and `satisfies` checks the object without
 * widening its type.
 */
export default {
  rotation: 'portrait',
  tabs: { 公司排名: companies, 小区排名: villages },
} satisfies TabbedTables
