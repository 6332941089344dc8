import { askedOnce, notRefused } from '@/backend/loading'
import { quiet } from '@/backend/request'
import { listOf, parsed, recordOf, textOf } from '@/backend/wire'
import { defineTable, type Query, type TabbedTables, type Table } from '@/engines/table/table'
import { previewPdf } from '@/widgets/viewing'
import { open } from '@/screens/stack'
import { projectOf } from '../shownProject'

const api = '/gcgl/api/projectDetail'
const detail = '/pages/modules/engManage/project/data-table/project-detail/contractControl'
const numberOf = (query: Query) => projectOf(query).projectNumber

const texts = (list: unknown) => (Array.isArray(list) ? list.map(textOf) : [])
/** Two sums for each month. Their titles come with the answer if they aren't given. */
const months = (request: Table['request'], titles?: readonly string[]) =>
  defineTable({
    request,
    once: true,
    // Each month with the titles of its two columns.
    labels({ data }) {
      const { monthList, headList } = recordOf(data) ?? {}
      return texts(monthList).flatMap((month, i) => {
        const [first = '', second = ''] = titles ?? texts(headList).slice(2 * i)
        return [month, first, second]
      })
    },
    rows: ({ data }) =>
      listOf<unknown[]>(recordOf(data)?.contractDetailTable)
        .filter(Array.isArray)
        .map(row => Object.fromEntries(row.map((value, i) => [`at${i}`, value]))),
    columns: (_query, labels) => [
      ['项目类型', 'at0'],
      ...labels
        .filter((_, i) => i % 3 === 0)
        .map((month, i) => {
          const below = [1, 2].map(
            nth => [labels[3 * i + nth]!, `at${2 * i + nth}`, { width: 82 }] as const,
          )
          return [month, below] as const
        }),
    ],
  })

interface Contract {
  /** "总计" on the row of totals. */
  index: string
  contractName: string
  /** Path of the document. */
  contractUrl?: string
  contractType: string
  contractNo: string
  bigPrice: number
  totalChangeMoney: number
  approveAmount: number
  payAmount: number
}
const document = <Row extends { contractUrl?: string }>() => ({
  green: ({ contractUrl }: Row) => Boolean(contractUrl),
  open: ({ row }: { row: Row }) => row.contractUrl && previewPdf(row.contractUrl),
})

/** All contracts of a project. */
export const contracts: TabbedTables = {
  tabs: {
    表格一: defineTable<Contract>({
      request: query => [`${api}/initContractData`, { projectNumber: numberOf(query) }],
      once: true,
      isTotal: ({ index }) => index === '总计',
      columns: [
        ['合同名称', 'contractName', { width: 130, ...document<Contract>() }],
        ['序号', 'index', { width: 56 }],
        ['合同类别', 'contractType'],
        ['编号', 'contractNo'],
        ['合同金额\n(万元)', 'bigPrice', { width: 82 }],
        ['签证金额\n(万元)', 'totalChangeMoney', { width: 82 }],
        ['审批金额\n(万元)', 'approveAmount', { width: 82 }],
        ['支付金额\n(万元)', 'payAmount', { width: 82 }],
      ],
    }),
    表格二: months(
      query => [`${api}/initContractTable`, { projectNumber: numberOf(query) }],
      ['审核金额\n（万元）', '支付金额\n（万元）'],
    ),
  },
}

interface Sums {
  amount: number
  confirmAmount: number
  payAmount: number
}
const sums = [
  ['合同金额\n(万元)', 'amount', { width: 78 }],
  ['审批金额\n(万元)', 'confirmAmount', { width: 78 }],
  ['付款金额\n(万元)', 'payAmount', { width: 78 }],
] as const
interface Kind extends Sums {
  type: string
  typeName: string
  isFirst?: boolean
}
/** The first row tells the totals. */
const markFirst = <Row extends object>(rows: Row[]) =>
  rows.map((row, i) => ({ ...row, isFirst: !i }))

/** The contracts of a project by their kinds. */
export const kinds = defineTable<Kind>({
  turning: 'never',
  once: true,
  request: query => [`${api}/listContractType`, { projectNumber: numberOf(query) }],
  prepare: markFirst,
  isTotal: ({ isFirst }) => Boolean(isFirst),
  columns: [['合同类别', 'typeName', { width: 86, green: 'always' }], ...sums],
  open: ({ row, query }) =>
    open(`${detail}/contractControl`, { projectNumber: numberOf(query), contractType: row.type }),
})

interface Priced extends Sums {
  index: string
  typeName: string
  name: string
  contractUrl?: string
  number?: string
  /** What is bought, below a line with the total. */
  detailTable?: unknown
  isFirst?: boolean
}
/** Both tables are made of this answer, and ask for it at the same moment. */
const getContracts = askedOnce((projectNumber: string, contractType?: string) =>
  quiet.get(`${api}/listContractControl`, { projectNumber, contractType }),
)
const ofKind = (query: Query) => getContracts(numberOf(query), query.contractType)
const hasMaterials = ({ isFirst, detailTable }: Priced) =>
  !isFirst && listOf(detailTable).length > 1

/** The contracts of one kind. */
export const ofOneKind: TabbedTables = {
  turning: 'never',
  tabs: {
    合同: defineTable<Priced>({
      request: ofKind,
      once: true,
      prepare: markFirst,
      isTotal: ({ isFirst }) => Boolean(isFirst),
      columns: [
        ['序号', 'index', { width: 44 }],
        ['合同类别', 'typeName', { width: 80 }],
        ['合同名称', 'name', { width: 110, ...document<Priced>() }],
        [
          sums[0][0],
          'amount',
          {
            width: 80,
            green: hasMaterials,
            open: ({ row }) =>
              hasMaterials(row) &&
              open(`${detail}/contractDetail`, { detailTable: listOf(row.detailTable) }),
          },
        ],
        ...sums.slice(1),
      ],
    }),
    按月: months(async query => {
      const { data } = notRefused(await ofKind(query))
      const numbers = listOf<Priced>(data).map(({ number }) => textOf(number))
      return quiet.get(`${api}/initContractAmountTable`, {
        contractNoStr: numbers.filter(Boolean).join(),
      })
    }),
  },
}

interface Material {
  index: string
  name: string
  specs: string
  num: number
  price: number
  amount: number
}
export const materials = defineTable<Material>({
  turning: 'never',
  once: true,
  request: async ({ detailTable }) => ({ code: 200, data: listOf(parsed(detailTable)) }),
  isTotal: ({ index }) => index === '合计',
  columns: [
    ['序号', 'index', { width: 44 }],
    ['材料名称', 'name', { width: 80 }],
    ['规格', 'specs', { width: 64 }],
    ['数量', 'num', { width: 56 }],
    ['单价', 'price', { width: 54 }],
    ['合价', 'amount', { width: 62 }],
  ],
})
