/*
 * Defines the overview tables of a village: leased rooms, rent, property fees, assets and
 * expenses. Each sends the `villageId` of the page's query to a statistics service and shows a row
 * for each floor, building, contract or kind of expense. Cells lead to narrower tables by passing
 * on the building, the year or the fee type, often with the village's name for the next heading.
 * Where responses spell a field in two ways, `prepare` settles on one before the columns read it.
 */
import { drillDown, defineTable, type CellHandler } from '@/engines/table/table'
import { open } from '@/screens/stack'
import {
  collectionColumns,
  headingFrom,
  isTotal,
  withIndex,
  pagesPath,
  statisticsUrl,
  type CollectionAmounts,
} from '../park'

/** The numbers of rooms on one floor. */
export interface LeaseStatRow {
  /** "/" on the total row. */
  name: string
  index: number | string
  /**
   * `rent` and `unrent` are shown as the floor's totals, `rent1` and `unrent1` as those of the
   * rooms and their facilities.
   */
  rent: number
  unrent: number
  rent1: number
  unrent1: number
  unitIds?: (number | string)[]
}
/** Rent and deposit of one building, in yuan. */
export interface RentStatRow extends CollectionAmounts {
  /** "合计" on the total row. */
  index: number | string
  buildId?: number | string
  buildName: string
  rentalShouldAmount: number
  rentalRealityAmount: number
  rentalunAmount: number
  depositShouldAmount: number
  depositRealityAmount: number
  /**
   * The columns read this spelling. `prepare` fills it from the other one when it is null or
   * missing.
   */
  depositUnAmount?: number | null
  /** `depositUnAmount` in some responses. */
  depositunAmount?: number | null
}
/** The property, water and electricity fees of one building, in yuan. */
export interface EstateStatRow extends CollectionAmounts {
  index: number | string
  buildId?: number | string
  buildName: string
  estateShouldAmount: number
  estateRealityAmount: number
  estateunAmount: number
  waterShouldAmount: number
  waterRealityAmount: number
  waterunAmount: number
  powerShouldAmount: number
  powerRealityAmount: number
  powerUnAmount?: number | null
  /** `powerUnAmount` in some responses. */
  powerunAmount?: number | null
  /**
   * The columns show these three as the hot water fee, in spite of their names.
   */
  waterColdShouldAmount: number
  waterColdRealityAmount: number
  waterColdunAmount: number
}
export interface AssetStatRow {
  index: number
  contractName: string
  contractType: string
  contractNumber: string
  productName: string
  inboundAmount: number
  handleAmount: number
  userAmount: number
  storageAmount: number
}
/**
 * Used by the yearly, monthly and daily expense tables alike.
 */
export interface FeeStatRow {
  /** "/" on rows that open nothing. */
  name: string
  index: number | string
  /**
   * An amount, not a date: the columns show it as the total, and the periods use the same field
   * name.
   */
  date: number
}

/**
 * Set for the whole table, so it goes by the title of the column: 已租 opens the rented rooms, any
 * other title the vacant ones. With `unitIds` of [12, 15] it passes 12, the first. A row with no
 * ids opens nothing.
 */
const openRooms: CellHandler<LeaseStatRow> = ({ row: { unitIds }, title }) =>
  unitIds?.length &&
  open(`${pagesPath}zlManage/${title === '已租' ? 'zlDetail/zlDetail' : 'wzlDetail/wzlDetail'}`, {
    unitId: unitIds[0],
  })
/**
 * Both column groups use the titles 已租 and 未租, on which `openRooms` depends. Renaming 已租 here
 * would send its cells to the page for vacant rooms.
 */
export const lease = defineTable<LeaseStatRow>({
  title: '园区运营',
  heading: headingFrom('租赁情况统计', 'name'),
  request: ({ villageId, name }) => [`${statisticsUrl}getBuild`, { villageId, name }],
  // The total row of this service is marked by its name, so the shared `isTotal` isn't used.
  isTotal: row => row.name === '/',
  open: openRooms,
  columns: [
    ['楼层', 'name', { width: 80 }],
    ['序号', 'index'],
    [
      '合计',
      [
        ['已租', 'rent'],
        ['未租', 'unrent'],
      ],
    ],
    [
      '房屋及配套',
      [
        ['已租', 'rent1', { green: 'above 0' }],
        ['未租', 'unrent1', { green: 'above 0' }],
      ],
    ],
  ],
  rotation: 'portrait',
  warnsOffline: true,
})

/**
 * Type 1 stands for rent and 0 for deposits, as `isRent` in rent.ts reads them. The village's
 * `name` is passed as `villageName`, the field from which the tables there build their headings.
 */
const toBuilding =
  (type: 0 | 1): CellHandler<RentStatRow> =>
  ({ row, query }) =>
    open(`${pagesPath}zjManageDetail`, { buildId: row.buildId, type, villageName: query.name })
export const rent = defineTable<RentStatRow>({
  title: '租金管理',
  heading: headingFrom('租金管理统计', 'name'),
  request: ({ villageId, name }) => [`${statisticsUrl}getRentalFree`, { villageId, name }],
  // `??` keeps a 0 in `depositUnAmount`, where `||` would go on to the other spelling. With null
  // there and 350 in `depositunAmount`, the cell shows 350.
  prepare: rows =>
    rows.map(row => ({ ...row, depositUnAmount: row.depositUnAmount ?? row.depositunAmount })),
  isTotal,
  columns: [
    ['类别', 'buildName', { width: 56 }],
    ['序号', 'index'],
    ['合计(元)', collectionColumns],
    [
      '租金(元)',
      [
        ['应收', 'rentalShouldAmount', { green: 'above 0', open: toBuilding(1) }],
        ['已收', 'rentalRealityAmount'],
        ['未收', 'rentalunAmount'],
      ],
    ],
    [
      '押金(元)',
      [
        ['应收', 'depositShouldAmount', { green: 'above 0', open: toBuilding(0) }],
        ['已收', 'depositRealityAmount'],
        ['未收', 'depositUnAmount'],
      ],
    ],
  ],
  warnsOffline: true,
})

/** Opens the details of one kind of fee. */
const toFee = (type: 1 | 2 | 3 | 4, title: string) =>
  ({
    green: 'above 0',
    // Passes the type on unchanged. Its numbering is that of the page types in estateFees.ts, not
    // the services' own.
    open: ({ row, query }) =>
      open(`${pagesPath}wyManage/wyfsjSummary/wyfsjSummary`, {
        type,
        title,
        buildId: row.buildId,
        name: query.name,
      }),
  }) satisfies { green: 'above 0'; open: CellHandler<EstateStatRow> }
/**
 * Has no heading of its own, and its request sends the village's id without the name.
 */
export const estate = defineTable<EstateStatRow>({
  title: '物业管理',
  request: ({ villageId }) => [`${statisticsUrl}getEstateFree`, { villageId }],
  // As for the deposits in `rent`, but here it is the open electricity amount that comes in two
  // spellings. The other fees have one spelling each.
  prepare: rows =>
    rows.map(row => ({ ...row, powerUnAmount: row.powerUnAmount ?? row.powerunAmount })),
  isTotal,
  columns: [
    ['楼层', 'buildName', { width: 56 }],
    ['序号', 'index'],
    ['合计(元)', collectionColumns],
    [
      '物业费(元)',
      [
        ['应收', 'estateShouldAmount', toFee(1, '物业费')],
        ['已收', 'estateRealityAmount'],
        ['未收', 'estateunAmount'],
      ],
    ],
    [
      '冷水费(元)',
      [
        ['应收', 'waterShouldAmount', toFee(2, '水费')],
        ['已收', 'waterRealityAmount'],
        ['未收', 'waterunAmount'],
      ],
    ],
    [
      '电费(元)',
      [
        ['应收', 'powerShouldAmount', toFee(3, '电费')],
        ['已收', 'powerRealityAmount'],
        ['未收', 'powerUnAmount'],
      ],
    ],
    [
      '热水费(元)',
      [
        ['应收', 'waterColdShouldAmount', toFee(4, '热水费')],
        ['已收', 'waterColdRealityAmount'],
        ['未收', 'waterColdunAmount'],
      ],
    ],
  ],
  warnsOffline: true,
})

/**
 * The label of the clicked period becomes the `year` in the query of the given page.
 */
const toYear = (page: string) =>
  drillDown(({ query: { villageId, name }, label }) =>
    open(pagesPath + page, { villageId, name, year: label }),
  )
/**
 * The same four amounts appear twice: as totals in the columns and again in each period. The
 * period cells of the first three lead to a page for that year, while the stored amount leads
 * nowhere. The row numbers come from `withIndex`.
 */
export const assets = defineTable<AssetStatRow>({
  title: '资产管理',
  heading: headingFrom('整体资产情况统计', 'name'),
  request: ({ villageId, name }) => [`${statisticsUrl}getAllAssetByVillageId`, { villageId, name }],
  prepare: withIndex,
  columns: [
    ['合同名称', 'contractName'],
    ['序号', 'index'],
    [
      '合同信息',
      [
        ['合同类型', 'contractType'],
        ['合同编号', 'contractNumber'],
        ['合同内容', 'productName'],
      ],
    ],
    [
      '合计',
      [
        ['入库金额', 'inboundAmount'],
        ['处置金额', 'handleAmount'],
        ['在用金额', 'userAmount'],
        ['库存金额', 'storageAmount'],
      ],
    ],
  ],
  periods: [
    ['入库金额', 'inboundAmount', toYear('assetYearIn')],
    ['处置金额', 'handleAmount', toYear('assetYearOut')],
    ['在用金额', 'userAmount', toYear('assetYearUse')],
    ['库存金额', 'storageAmount'],
  ],
  warnsOffline: true,
})

/**
 * The first of three levels of expenses. A period cell passes its year on with the village's id as
 * `companyId`, the name that the yearly and monthly tables in expenses.ts read from their query.
 */
export const fees = defineTable<FeeStatRow>({
  title: '费用管理',
  heading: headingFrom('整体费用支出统计', 'name'),
  // The expenses service expects the village's id as `companyId`.
  request: ({ villageId, name }) => [`${statisticsUrl}getFeeYear`, { companyId: villageId, name }],
  isTotal,
  isInert: row => row.name === '/',
  columns: [
    ['支出内容', 'name'],
    ['序号', 'index'],
    ['合计', 'date'],
  ],
  periods: [
    'date',
    drillDown(({ query, label }) =>
      open(`${pagesPath}fyManageYear`, {
        companyId: query.villageId,
        name: query.name,
        year: label,
      }),
    ),
  ],
  warnsOffline: true,
})
