/*
 * Defines the tables about single rooms: those rented or vacant in a unit, and the certificates,
 * tenants and payments of one room. Each request takes its ids from the page's query, and the
 * cells pass a room's id or file paths on to further pages. Tables that show the same data in two
 * ways share their request through a common object or a small factory function. The contract item
 * is the exception: its row comes from the query itself and no service is called.
 */
import { parseJson, recordOf } from '@/backend/response'
import { defineTable, type Table } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { headingFrom, pagesPath, statisticsUrl } from '../park'

/**
 * `roomId` and `url` can be null, and the cells that need them then open nothing.
 */
export interface RentedRoomRow {
  index: number
  roomId: number | null
  roomName: string
  contractNum: string
  /** The contract as a PDF. */
  url: string | null
  contractTypeName: string
  customerName: string
  idCard: string
  phoneNumber: string
}
/**
 * The columns show `date` as the day since which the room is vacant, and `day` as the number of
 * vacant days.
 */
export interface VacantRoomRow {
  roomId: number
  roomName: string
  floorage: number
  date: string
  day: number
  remark: string
}
export interface RoomCertificate {
  assetNum: string
  name: string
  assetTypeName: string
  floorage: number
  rentTypeName: string
  /** The paths of pictures, comma-separated. */
  layoutImg: string | null
}
/**
 * The full row has the contract's details as well; the small tenant tables pick just the name,
 * identity card and phone number.
 */
export interface RoomTenant {
  name: string
  idCard: string
  phone: string
  contractNum: string
  startTime: string
  endTime: string
  month: number
  contractTypeName: string
  freeRentPeriod: string
  contractStateName: string
  powerWayName: string
  waterWayName: string
}
/**
 * One month of a room's payments, with the amount due and the amount received.
 */
export interface CollectionDetailRow {
  yearMonth: string
  area: number
  shouldAmount: number
  realityAmount: number
}

/**
 * The rooms of a unit that have a contract. Three cells of a row lead to different pages: the
 * room, the contract's file and the customer.
 */
export const rented = defineTable<RentedRoomRow>({
  title: '园区运营',
  heading: '已租售情况统计',
  request: ({ unitId }) => [`${statisticsUrl}getRent`, { unitId }],
  columns: [
    ['序号', 'index'],
    [
      '合同信息',
      [
        [
          '房间号',
          'roomName',
          {
            green: 'always',
            // Returns null without opening a page when the row has no room, although the cell is
            // green in any case.
            open: ({ row: { roomId } }) =>
              roomId && open(`${pagesPath}zlManageRoomInfo`, { roomId }),
          },
        ],
        [
          '合同编号',
          'contractNum',
          {
            // Green and clickable depend on the same field, so a contract without a file looks
            // like plain text.
            green: ({ url }) => Boolean(url),
            open: ({ row: { url } }) => url && open(`${pagesPath}zlManagePdfView`, { pdfUrl: url }),
          },
        ],
        ['合同类别', 'contractTypeName'],
      ],
    ],
    [
      '客户信息',
      [
        [
          '客户名称',
          'customerName',
          { green: 'always', open: ({ row: { roomId } }) => open(`${pagesPath}zhlb`, { roomId }) },
        ],
        ['身份证号', 'idCard'],
        ['联系电话', 'phoneNumber'],
      ],
    ],
  ],
  rotation: 'portrait',
  warnsOffline: true,
})

/**
 * The counterpart of `rented` for the same `unitId`. Its rows have no contract or customer.
 */
export const vacant = defineTable<VacantRoomRow>({
  title: '园区运营',
  heading: '未租售情况统计表',
  request: ({ unitId }) => [`${statisticsUrl}getUnRent`, { unitId }],
  onlyOk: true,
  columns: [
    [
      '房间号',
      'roomName',
      {
        green: 'always',
        open: ({ row: { roomId } }) => open(`${pagesPath}zlManage/czxx/czxx`, { roomId }),
      },
    ],
    ['面积(㎡)', 'floorage'],
    ['空置日期', 'date'],
    ['空置天数', 'day'],
    ['备注', 'remark'],
  ],
  rotation: 'portrait',
})

/**
 * Shared by the two certificate tables, which differ in their columns and in what happens without
 * data. `satisfies` checks the fields and keeps their exact types for the spread.
 */
const certificateOf = {
  title: '园区运营',
  heading: '产证信息',
  request: ({ roomId }) => [`${statisticsUrl}getRoom`, { roomId }],
} satisfies Partial<Table<RoomCertificate>>
/**
 * This version links a certificate's number to its pictures.
 */
export const certificates = defineTable<RoomCertificate>({
  ...certificateOf,
  onlyOk: true,
  columns: [
    [
      '产证编号',
      'assetNum',
      {
        width: 150,
        green: ({ layoutImg }) => Boolean(layoutImg),
        // `layoutImg` goes to the page as the unsplit, comma-separated text. Null or an empty text
        // opens nothing.
        open: ({ row: { layoutImg } }) =>
          layoutImg && open(`${pagesPath}zlManage/czxx/czfj/czfj`, { files: layoutImg }),
      },
    ],
    ['名称', 'name'],
    ['类型', 'assetTypeName'],
    ['面积(㎡)', 'floorage'],
    ['状态', 'rentTypeName'],
  ],
  rotation: 'portrait',
})
/**
 * The same rows as `certificates`, but with narrow columns, a text for an empty table and no
 * links.
 */
export const certificateList = defineTable<RoomCertificate>({
  ...certificateOf,
  columns: [
    ['产证编号', 'assetNum', { width: 72 }],
    ['名称', 'name', { width: 72 }],
    ['类型', 'assetTypeName', { width: 72 }],
    ['面积（㎡）', 'floorage', { width: 72 }],
    ['状态', 'rentTypeName', { width: 72 }],
  ],
  empty: '暂无数据',
  rotation: 'none',
  warnsOffline: true,
})

/**
 * All the tenants of a room with their contracts, while `tenantNamed` shows a single one.
 */
export const tenants = defineTable<RoomTenant>({
  title: '园区运营',
  heading: '已租售情况统计',
  request: ({ roomId }) => [`${statisticsUrl}getCustomerList`, { roomId }],
  columns: [
    ['租户名称', 'name'],
    ['身份证号', 'idCard'],
    ['联系电话', 'phone'],
    ['合同编号', 'contractNum'],
    ['开始时间', 'startTime'],
    ['结束时间', 'endTime'],
    ['租赁时长（月）', 'month', { width: 120 }],
    ['合同类型', 'contractTypeName'],
    ['免租期', 'freeRentPeriod'],
    ['合同状态', 'contractStateName'],
    ['电费收费方式', 'powerWayName', { width: 130 }],
    ['水费收费方式', 'waterWayName', { width: 130 }],
  ],
  empty: '暂无数据',
  rotation: 'none',
})

/** Defines the table with the tenant of a room. */
const tenantNamed = (nameTitle: string) =>
  defineTable<Pick<RoomTenant, 'name' | 'idCard' | 'phone'>>({
    heading: '租户信息表',
    request: ({ roomId }) => [`${statisticsUrl}getCustomer`, { roomId }],
    // The service returns one record and not a list, so it is wrapped as the table's single row.
    // Without a record the result is undefined instead of a row with blank cells.
    rows: ({ data }) => (recordOf(data) ? [data as RoomTenant] : undefined),
    columns: [
      [nameTitle, 'name'],
      ['身份证号', 'idCard'],
      ['联系电话', 'phone'],
    ],
    empty: '暂无数据',
    rotation: 'none',
  })
/**
 * The two tables differ in the title of the name column and in the offline warning, which is added
 * to the finished table here.
 */
export const user = { ...tenantNamed('用户名称'), warnsOffline: true }
export const tenant = tenantNamed('租户名称')

/**
 * Builds the payment table for both rent and property fees. The service is the same, and `type`
 * from the query tells it which payments to return, so just the title and heading are parameters.
 */
const collection = (title: string, heading: Table['heading']) =>
  defineTable<CollectionDetailRow>({
    title,
    heading,
    request: ({ roomId, yearMonth, type }) => [
      `${statisticsUrl}getCollectRentalDetail`,
      { roomId, yearMonth, type },
    ],
    onlyOk: true,
    columns: [
      ['年月', 'yearMonth', { width: 90 }],
      ['面积', 'area', { width: 90 }],
      ['应收', 'shouldAmount', { width: 90 }],
      ['实收', 'realityAmount', { width: 90 }],
    ],
    rotation: 'none',
  })
export const rentCollection = collection('租金管理', '费用收缴明细')
/**
 * This heading is built from the `name` in the query, while the one for rent is fixed.
 */
export const estateCollection = collection('物业管理', headingFrom('物业收缴明细', 'name'))

/** One item of a contract, which the previous page passes in the address. */
export const contractItem = defineTable<{
  month: number
  startTime: string
  endTime: string
  freeRentPeriod: string
  attachment: string
}>({
  heading: '合同内容管理',
  // Answers with a finished response of the usual shape, so the table handles it like one from the
  // service. If `data` holds no record, the spread adds nothing and the row has just its link.
  // `attachment` comes last, so its link text wins over a field of that name in the data.
  request: ({ data }) =>
    Promise.resolve({
      code: 200,
      msg: '',
      data: [{ ...recordOf(parseJson(data)), attachment: '查看' }],
    }),
  columns: [
    ['合同期限(月)', 'month'],
    ['起租时间', 'startTime', { width: 120 }],
    ['结束时间', 'endTime', { width: 120 }],
    ['免租期(月)', 'freeRentPeriod'],
    [
      '合同附件',
      'attachment',
      { width: 70, green: 'always', open: () => open(`${pagesPath}zlManage/htfj/htfj`) },
    ],
  ],
  rotation: 'none',
})
