/*
 * Defines the tables for one building's rooms: rent or deposits by year, and rent by month. The
 * `type` in the query switches the first table between its two forms, and its request, rows,
 * columns and heading have to agree on that choice. A yearly cell of the rent form passes its
 * label on as `year`, which the monthly request reads.
 */
import {
  drillDown,
  defineTable,
  type Columns,
  type CellHandler,
  type Table,
} from '@/engines/table/table'
import { open } from '@/screens/stack'
import {
  collectionColumns,
  headingFrom,
  isTotal,
  pagesPath,
  statisticsUrl,
  type CollectionAmounts,
} from '../park'

/** A room with its tenant's payments. Each period has the same fields. */
export interface RentRow extends CollectionAmounts {
  /** "合计" on the total rows. */
  index: number | string
  roomName: string
  roomId?: number | string | null
  contractId?: number | string
}

/**
 * Rows without a room, such as a count of deposits, have no `roomId` and open nothing.
 */
const toTenant: CellHandler<RentRow> = ({ row }) =>
  row.roomId && open(`${pagesPath}zjManageRoomInfo`, { roomId: row.roomId })
/**
 * The first two titles are parameters because the deposits table heads the same fields
 * differently.
 */
const columns = (first: string, second: string): Columns<RentRow> => [
  // The row with the number of deposits isn't a room.
  [first, 'roomName', { width: 70, green: ({ roomId }) => Boolean(roomId), open: toTenant }],
  [second, 'index', { width: 44 }],
  ['合计(元)', collectionColumns],
]
const common = {
  title: '租金管理',
  isTotal,
  warnsOffline: true,
} satisfies Partial<Table<RentRow>>

/**
 * Doesn't pass `type`, since the monthly table asks for rent in every case.
 */
const toMonths: CellHandler<RentRow> = ({ query: { villageName, buildId }, label }) =>
  open(`${pagesPath}zjManageMonthDetail`, { villageName, year: label, buildId })
/**
 * Values from the query are text, so this compares with '1' and not the number. Any other type, or
 * none, means deposits.
 */
const isRent = (type?: string) => type === '1'
/** The rent or the deposits, by year. Deposits have no periods, and their first two rows are totals. */
export const years = defineTable<RentRow>({
  ...common,
  heading: ({ villageName = '', type }) =>
    `${villageName}${isRent(type) ? '租金' : '押金'}管理统计`,
  // The deposits service takes no type.
  request: ({ buildId, type }) =>
    isRent(type)
      ? [`${statisticsUrl}getYearFreeByBuild`, { buildId, type }]
      : [`${statisticsUrl}getDeposit`, { buildId }],
  labels: undefined,
  // Names the first two deposit rows by their position, so this relies on the order of the
  // response. An empty list stays empty.
  prepare: (rows, { type }) =>
    isRent(type)
      ? rows
      : rows.map((row, i) => {
          if (i === 0) return { ...row, roomName: '户数' }
          return i === 1 ? { ...row, index: '合计', roomName: '金额' } : row
        }),
  columns: ({ type }) => (isRent(type) ? columns('房号', '合计') : columns('类别', '序号')),
  periods: collectionColumns.map(([title, field, look]) => [
    title,
    field,
    { ...look, ...drillDown(toMonths) },
  ]),
})

/** The rent by the months of a year. */
export const months = defineTable<RentRow>({
  ...common,
  heading: headingFrom('租金管理统计', 'villageName'),
  request: ({ buildId, year }) => [`${statisticsUrl}getFreeByBuild`, { buildId, type: 1, year }],
  onlyOk: true,
  // The rows with the number of rooms and the sum are no rooms, so their cells have no details to
  // open.
  isInert: row => ['户数', '金额'].includes(row.roomName),
  columns: columns('房号', '合计'),
  periods: [
    [
      '应收',
      'shouldAmount',
      drillDown(({ row, query, label }) =>
        open(`${pagesPath}zJManage/wyfsj/zjsjmx/zjsjmx`, {
          name: query.villageName,
          roomId: row.roomId,
          yearMonth: label,
          type: 2,
        }),
      ),
    ],
    [
      '已收',
      'realityAmount',
      drillDown(({ row, query, n }) =>
        open(`${pagesPath}sjpz`, {
          name: query.villageName,
          contractBillId: row[`contractBillId${n}` as keyof RentRow],
          type: 'zjwy',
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
})
