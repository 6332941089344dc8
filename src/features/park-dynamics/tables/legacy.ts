/*
 * Defines five wide tables: the leased rooms, rent and property fees of a village, and the rent
 * and deposits of one building by room. Their responses don't have the shape that the columns
 * need, so each table first reshapes its rows: it puts total rows in front and spreads lists of
 * values into numbered fields. The total rows are then recognised by their name, which starts with
 * 合计, so the texts set here and the tests for them must change together.
 */
import type { ApiResponse } from '@/backend/request'
import { listOf, recordOf, textOf, type ApiRecord } from '@/backend/response'
import { defineTable, type Columns, type CellHandler } from '@/engines/table/table'
import { sum } from '@/platform/figures'
import { open } from '@/screens/stack'
import { isTotal, pagesPath, statisticsUrl, type CollectionAmounts } from '../park'
import type { EstateStatRow, RentStatRow } from './statistics'

/** Earlier versions of the tables. No page of the app links to them, but their addresses are known outside. */
const common = { onlyOk: true, rotation: 'none' } as const
/**
 * Falls back to an empty record, so that the callers can destructure a response without data.
 */
const dataOf = ({ data }: ApiResponse) => recordOf(data) ?? {}

/**
 * The lists go by position: in `house` and `area`, entries 0 and 1 belong to the first kind of
 * room, 2 and 3 to the second, while `unitIds` has a single entry for each kind.
 */
interface LeaseGridRow extends ApiRecord {
  name: string
  rentTotal: number
  unrentTotal: number
  rentAreaTotal?: number
  unrentAreaTotal?: number
  /** Two numbers for each kind of room: rented and vacant. */
  house?: number[]
  area?: number[]
  /** One for each kind of room. */
  unitIds?: (number | string)[]
}
/** Returns the pairs of a list as the fields that the period columns show. */
const paired = (values?: unknown[] | null) =>
  Object.fromEntries(
    (values ?? []).map((value, i) => [
      `${i % 2 ? 'vacant' : 'rented'}${Math.floor(i / 2) + 1}`,
      value,
    ]),
  )
/**
 * Puts two rows before the floors: the number of rooms and their area. The area row carries its
 * figures in `house` as well, so that `paired` can treat all rows alike.
 */
function withTotals(rows: LeaseGridRow[]): LeaseGridRow[] {
  // Floors can have lists of different lengths, so the longest sets the number of positions. The 0
  // covers an empty response, where `Math.max` alone would give -Infinity.
  const most = Math.max(0, ...rows.map(({ house }) => house?.length ?? 0))
  const positions = Array.from({ length: most }, (_, i) => i)
  // Drops the decimals of each row before adding: 10.6 and 20.7 give 30. The areas by kind of room
  // below are added first and cut afterwards, which gives 31.
  const whole = (field: 'rentAreaTotal' | 'unrentAreaTotal') =>
    sum(rows.map(row => Math.trunc(row[field] ?? 0)))
  return [
    {
      name: '合计 户数',
      rentTotal: sum(rows.map(row => row.rentTotal)),
      unrentTotal: sum(rows.map(row => row.unrentTotal)),
      house: positions.map(i => sum(rows.map(row => row.house?.[i]))),
    },
    {
      name: '合计 面积',
      rentTotal: whole('rentAreaTotal'),
      unrentTotal: whole('unrentAreaTotal'),
      house: positions.map(i => Math.trunc(sum(rows.map(row => row.area?.[i])))),
    },
    ...rows,
  ]
}
/**
 * Returns a handler for the rented or the vacant rooms, depending on the page. The total rows have
 * no `unitIds`, so their cells open nothing.
 */
const toRooms =
  (page: string): CellHandler<LeaseGridRow> =>
  ({ row, n = 0 }) => {
    // `n` counts the periods from 1 and the list from 0, so the second kind of room takes
    // `unitIds[1]`. Without a period, `n` is 0 and no id is found.
    const unitId = row.unitIds?.[n - 1]
    return unitId && open(`${pagesPath}zlManage/${page}/${page}`, { unitId })
  }
export const lease = defineTable<LeaseGridRow>({
  ...common,
  title: '租赁管理',
  heading: '租赁情况统计表',
  request: ({ villageId }) => [`${statisticsUrl}getBuild`, { villageId }],
  // The totals must be added before the lists are spread, because they need pairing too. A `house`
  // of [3, 1, 5, 0] becomes `rented1` 3, `vacant1` 1, `rented2` 5 and `vacant2` 0, which match the
  // period fields `rented` and `vacant` plus a number.
  prepare: rows => withTotals(rows).map(row => ({ ...row, ...paired(row.house) })),
  isTotal: row => textOf(row.name).startsWith('合计'),
  columns: [
    ['楼层', 'name', { width: 120 }],
    [
      '合计',
      [
        ['已租', 'rentTotal', { width: 60 }],
        ['未租', 'unrentTotal', { width: 60 }],
      ],
    ],
  ],
  periods: [
    ['已租', 'rented', { width: 60, green: 'always', open: toRooms('zlDetail') }],
    ['未租', 'vacant', { width: 60, green: 'always', open: toRooms('wzlDetail') }],
  ],
})

/**
 * Column groups have a list of columns in place of a field name, so this goes down into them and
 * returns the field names in a flat list, in column order.
 */
const fieldsOf = <Row>(columns: Columns<Row>): string[] =>
  columns.flatMap(([, field]) => (typeof field === 'string' ? [field] : fieldsOf(field)))
/** Adds a total row, whose sums the response has in `total`. Their names differ slightly from those of the fields. */
const withSums =
  <Row extends { buildName: string }>(columns: Columns<Row>) =>
  (response: ApiResponse): Row[] => {
    // Here `total` is a record of sums by name. If it is missing, the total row still appears,
    // with its amounts undefined.
    const { total, data } = dataOf(response)
    const sums = recordOf(total) ?? {}
    // `rentalunAmount` is looked up as `rentalUnAmountSum`. The pattern needs a character before
    // `unAmount`, so the plain field stays as it is and gives `unAmountSum`.
    const nameOf = (field: string) => `${field.replace(/(\w)unAmount$/, '$1UnAmount')}Sum`
    const values = fieldsOf(columns).map(field => [field, sums[nameOf(field)]])
    // `buildName` is also among the column fields, so it has to come after the spread values, or
    // the looked-up value would replace the row's title.
    return [{ ...Object.fromEntries(values), buildName: '合计 金额' } as Row, ...listOf<Row>(data)]
  }
/** The response has another total row among its rows. */
const isSum = (row: { buildName: string; index?: unknown }) =>
  row.buildName === '合计 金额' || isTotal(row)
/**
 * Builds a group of due, paid and open amounts, in the order of the field names given. A column is
 * green and clickable just when `leadsTo` has a handler for it. Within this function `open` is a
 * field name and hides the imported function.
 */
const amountColumns = <Row>(
  title: string,
  [due, paid, open]: [keyof Row & string, keyof Row & string, keyof Row & string],
  leadsTo: { due?: CellHandler<Row>; open?: CellHandler<Row> } = {},
) =>
  [
    title,
    [
      ['应收', due, { width: 90, green: leadsTo.due && 'always', open: leadsTo.due }],
      ['已收', paid, { width: 90 }],
      ['未收', open, { width: 90, green: leadsTo.open && 'always', open: leadsTo.open }],
    ],
  ] as const

/**
 * `roomId` is added for the link in the first column, since the shared row type doesn't have it.
 */
type RentGridRow = RentStatRow & { roomId?: number }
/**
 * `page` can contain a folder, as in `yjxxb/yjxxb`.
 */
const toSheet =
  (page: string): CellHandler<RentGridRow> =>
  ({ row: { buildId } }) =>
    open(`${pagesPath}zJManage/wyfsj/${page}`, { buildId })
/**
 * Kept apart from the table because `withSums` reads the field names from it too. An amount column
 * added here gets its total by the same naming rule.
 */
const rentColumns: Columns<RentGridRow> = [
  [
    '类别',
    'buildName',
    {
      width: 120,
      green: 'always',
      open: ({ row: { roomId } }) => open(`${pagesPath}yqManage/yqManage`, { roomId }),
    },
  ],
  amountColumns('合计(元)', ['shouldAmount', 'realityAmount', 'unAmount']),
  amountColumns('租金(元)', ['rentalShouldAmount', 'rentalRealityAmount', 'rentalunAmount'], {
    open: toSheet('wyfsj'),
  }),
  amountColumns('押金', ['depositShouldAmount', 'depositRealityAmount', 'depositunAmount'], {
    open: toSheet('yjxxb/yjxxb'),
  }),
]
export const rent = defineTable<RentGridRow>({
  ...common,
  title: '租金管理',
  heading: '租金管理统计表',
  request: ({ villageId }) => [`${statisticsUrl}getRentalFree`, { villageId }],
  rows: withSums(rentColumns),
  isTotal: isSum,
  columns: rentColumns,
})

/**
 * The numbers follow the page types in estateFees.ts, where 1 is the property fee and 2 to 4 go to
 * the water and power service.
 */
const toFee =
  (type: 1 | 2 | 3 | 4, title: string): CellHandler<EstateStatRow> =>
  ({ row: { buildId } }) =>
    open(`${pagesPath}wyManage/wyfsjDetail/wyfsjDetail`, { type, title, buildId })
const estateColumns: Columns<EstateStatRow> = [
  ['类别', 'buildName', { width: 120 }],
  amountColumns('合计(元)', ['shouldAmount', 'realityAmount', 'unAmount']),
  amountColumns('物业费(元)', ['estateShouldAmount', 'estateRealityAmount', 'estateunAmount'], {
    due: toFee(1, '物业费'),
  }),
  amountColumns('水费(元)', ['waterShouldAmount', 'waterRealityAmount', 'waterunAmount'], {
    due: toFee(2, '水费'),
  }),
  amountColumns('电费(元)', ['powerShouldAmount', 'powerRealityAmount', 'powerunAmount'], {
    due: toFee(3, '电费'),
  }),
  amountColumns(
    '热水费(元)',
    ['waterColdShouldAmount', 'waterColdRealityAmount', 'waterColdunAmount'],
    {
      due: toFee(4, '热水费'),
    },
  ),
]
/**
 * Works like `rent`: the columns decide which sums of the response appear in the total row, and
 * `isSum` marks both that row and the one the response brings along.
 */
export const estate = defineTable<EstateStatRow>({
  ...common,
  title: '物业管理',
  heading: '物业管理统计表',
  request: ({ villageId }) => [`${statisticsUrl}getEstateFree`, { villageId }],
  rows: withSums(estateColumns),
  isTotal: isSum,
  columns: estateColumns,
})

/**
 * A row for a room or a total. The total rows are built here without `roomId` and `contractId`, so
 * both are optional.
 */
interface RoomSheetRow extends CollectionAmounts, ApiRecord {
  roomName: string
  roomId?: number
  contractId?: number | null
}
const isSheetTotal = (row: RoomSheetRow) => textOf(row.roomName).startsWith('合计')
const toTenant: CellHandler<RoomSheetRow> = ({ row: { roomId } }) =>
  open(`${pagesPath}zJManage/wyfsj/zhxxb/zhxxb`, { roomId })
/** Returns the values of a list as the fields of the columns: three for all months, then three for each. */
const byMonth = (values?: unknown[] | null) =>
  Object.fromEntries(
    (values ?? []).map((value, i) => {
      // The values repeat in threes: due, paid, open. The index modulo 3 therefore gives the
      // field.
      const field = ['shouldAmount', 'realityAmount', 'unAmount'][i % 3]!
      // Values 0 to 2 keep the plain field names. Value 3 becomes `shouldAmount1`, value 5
      // `unAmount1` and value 6 `shouldAmount2`.
      return [i < 3 ? field : `${field}${Math.floor(i / 3)}`, value]
    }),
  ) as unknown as CollectionAmounts

/**
 * The rent of a building by room, with as many months as the response names. Each room's amounts
 * arrive in `roomDataList` and are spread by `byMonth`.
 */
export const rentSheet = defineTable<RoomSheetRow>({
  ...common,
  title: '租金收缴',
  heading: '租金费收缴统计表',
  request: ({ buildId }) => [`${statisticsUrl}getFreeByBuild`, { buildId, type: 1 }],
  // The months of the response name the periods, and the period cells send them on as `yearMonth`.
  // `listOfTexts` is declared further down, which works because this runs when a response is
  // there, after the module has loaded.
  labels: response => listOfTexts(dataOf(response).month),
  rows(response) {
    const { total, data } = dataOf(response)
    // Here `total` is a list in the same order as `roomDataList`. Each entry holds a number of
    // rooms and an amount, which go to two separate rows.
    const totals = listOf<{ number?: number; amount?: number }>(total)
    return [
      { roomName: '合计 户数', ...byMonth(totals.map(each => each.number)) },
      { roomName: '合计 金额', ...byMonth(totals.map(each => each.amount)) },
      ...listOf<RoomSheetRow & { roomDataList?: unknown[] }>(data).map(row => ({
        ...row,
        ...byMonth(row.roomDataList),
      })),
    ]
  },
  isTotal: isSheetTotal,
  columns: [
    [
      '房号',
      'roomName',
      {
        green: ({ contractId }) => Boolean(contractId),
        // Tests the same field as `green`, so that a cell which isn't green opens nothing. This
        // covers vacant rooms and both total rows.
        open: cell => cell.row.contractId && toTenant(cell),
      },
    ],
    [
      '合计(元)',
      [
        ['应收', 'shouldAmount'],
        ['已收', 'realityAmount'],
        [
          '未收',
          'unAmount',
          {
            green: 'always',
            open: ({ row: { contractId } }) =>
              open(`${pagesPath}zJManage/wyfsj/jftzd/jftzd`, { contractId }),
          },
        ],
      ],
    ],
  ],
  periods: [
    [
      '应收',
      'shouldAmount',
      {
        green: 'always',
        open: ({ row: { roomId }, label }) =>
          open(`${pagesPath}zJManage/wyfsj/zjsjmx/zjsjmx`, { roomId, type: 1, yearMonth: label }),
      },
    ],
    [
      '已收',
      'realityAmount',
      {
        green: 'always',
        open: ({ row: { contractId }, label }) =>
          open(`${pagesPath}zJManage/wyfsjpz/wyfsjpz`, { contractId, type: 1, yearMonth: label }),
      },
    ],
    ['未收', 'unAmount'],
  ],
})
/**
 * Returns an empty list for anything but an array, so a response without months gives no labels.
 */
const listOfTexts = (value: unknown) => (Array.isArray(value) ? value.map(textOf) : [])

/**
 * The deposits of a building by room. There are no periods, so the rows of the response need no
 * spreading and are used as they come.
 */
export const depositSheet = defineTable<RoomSheetRow>({
  ...common,
  title: '押金收缴',
  heading: '押金收缴统计表',
  request: ({ buildId }) => [`${statisticsUrl}getDeposit`, { buildId }],
  rows(response) {
    const { total, data } = dataOf(response)
    // Unlike in `rentSheet`, `total` is a record with named sums. The cast only quiets the type
    // check: a missing sum is undefined at run time in spite of the `!` below.
    const sums = (recordOf(total) ?? {}) as Record<string, number>
    // The first row puts numbers of rooms into the amount fields, because both total rows share
    // the columns of the rooms.
    return [
      {
        roomName: '合计 户数',
        shouldAmount: sums.shouldRoomNum!,
        realityAmount: sums.realityRoomNum!,
        unAmount: sums.unRoomNum!,
      },
      {
        roomName: '合计 金额',
        shouldAmount: sums.shouldAmountSum!,
        realityAmount: sums.realityAmountSum!,
        unAmount: sums.unAmountSum!,
      },
      ...listOf<RoomSheetRow>(data),
    ]
  },
  isTotal: isSheetTotal,
  columns: [
    ['类别', 'roomName', { green: 'always', open: toTenant }],
    [
      '合计(元)',
      [
        [
          '应收',
          'shouldAmount',
          {
            green: 'always',
            // The same page as for the rent sheet, which sends type 1; deposits are type 3.
            open: ({ row: { roomId } }) =>
              open(`${pagesPath}zJManage/wyfsj/zjsjmx/zjsjmx`, { roomId, yearMonth: '', type: 3 }),
          },
        ],
        [
          '已收',
          'realityAmount',
          {
            green: 'always',
            open: ({ row: { contractId } }) =>
              open(`${pagesPath}zJManage/wyfsjpz/wyfsjpz`, { contractId, yearMonth: '', type: 3 }),
          },
        ],
        ['未收', 'unAmount'],
      ],
    ],
  ],
})
