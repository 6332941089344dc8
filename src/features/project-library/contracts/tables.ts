import { shareInFlight, throwIfRefused } from '@/backend/loading'
import { quiet } from '@/backend/request'
import { listOf, parseJson, recordOf, textOf } from '@/backend/response'
import { defineTable, type Query, type TabbedTables, type Table } from '@/engines/table/table'
import { open } from '@/screens/stack'
import { previewPdf } from '@/widgets/preview'
import { projectOf } from '../shownProject'

const api = '/gcgl/api/projectDetail'
const detail = '/pages/modules/engManage/project/data-table/project-detail/contractControl'
const projectNumberOf = (query: Query) => projectOf(query).projectNumber

const texts = (list: unknown) => (Array.isArray(list) ? list.map(textOf) : [])
/** A table with two amounts per month. Without `titles`, the response contains the column titles. */
const monthlyTable = (request: Table['request'], titles?: readonly string[]) =>
  defineTable({
    request,
    loadOnce: true,
    // Three labels per month: the month itself and the titles of its two columns.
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
  /** "总计" in the row of totals. */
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
const documentLink = <Row extends { contractUrl?: string }>() => ({
  green: ({ contractUrl }: Row) => Boolean(contractUrl),
  open: ({ row }: { row: Row }) => row.contractUrl && previewPdf(row.contractUrl),
})

/** All contracts of a project. */
export const contracts: TabbedTables = {
  tabs: {
    表格一: defineTable<Contract>({
      request: query => [`${api}/initContractData`, { projectNumber: projectNumberOf(query) }],
      loadOnce: true,
      isTotal: ({ index }) => index === '总计',
      columns: [
        ['合同名称', 'contractName', { width: 130, ...documentLink<Contract>() }],
        ['序号', 'index', { width: 56 }],
        ['合同类别', 'contractType'],
        ['编号', 'contractNo'],
        ['合同金额\n(万元)', 'bigPrice', { width: 82 }],
        ['签证金额\n(万元)', 'totalChangeMoney', { width: 82 }],
        ['审批金额\n(万元)', 'approveAmount', { width: 82 }],
        ['支付金额\n(万元)', 'payAmount', { width: 82 }],
      ],
    }),
    表格二: monthlyTable(
      query => [`${api}/initContractTable`, { projectNumber: projectNumberOf(query) }],
      ['审核金额\n（万元）', '支付金额\n（万元）'],
    ),
  },
}

interface Amounts {
  amount: number
  confirmAmount: number
  payAmount: number
}
const amountColumns = [
  ['合同金额\n(万元)', 'amount', { width: 78 }],
  ['审批金额\n(万元)', 'confirmAmount', { width: 78 }],
  ['付款金额\n(万元)', 'payAmount', { width: 78 }],
] as const
interface ContractType extends Amounts {
  type: string
  typeName: string
  isFirst?: boolean
}
/** Marks the first row, which contains the totals. */
const markFirst = <Row extends object>(rows: Row[]) =>
  rows.map((row, i) => ({ ...row, isFirst: !i }))

/** The contract amounts of a project by type of contract. */
export const kinds = defineTable<ContractType>({
  rotation: 'none',
  loadOnce: true,
  request: query => [`${api}/listContractType`, { projectNumber: projectNumberOf(query) }],
  prepare: markFirst,
  isTotal: ({ isFirst }) => Boolean(isFirst),
  columns: [['合同类别', 'typeName', { width: 86, green: 'always' }], ...amountColumns],
  open: ({ row, query }) =>
    open(`${detail}/contractControl`, {
      projectNumber: projectNumberOf(query),
      contractType: row.type,
    }),
})

interface ContractRow extends Amounts {
  index: string
  typeName: string
  name: string
  contractUrl?: string
  number?: string
  /** The materials, after a row with their total. */
  detailTable?: unknown
  isFirst?: boolean
}
/** Both tables need this response at the same time, so they share one request. */
const getContracts = shareInFlight((projectNumber: string, contractType?: string) =>
  quiet.get(`${api}/listContractControl`, { projectNumber, contractType }),
)
const requestContracts = (query: Query) => getContracts(projectNumberOf(query), query.contractType)
const hasMaterials = ({ isFirst, detailTable }: ContractRow) =>
  !isFirst && listOf(detailTable).length > 1

/** The contracts of one type. */
export const ofOneKind: TabbedTables = {
  rotation: 'none',
  tabs: {
    合同: defineTable<ContractRow>({
      request: requestContracts,
      loadOnce: true,
      prepare: markFirst,
      isTotal: ({ isFirst }) => Boolean(isFirst),
      columns: [
        ['序号', 'index', { width: 44 }],
        ['合同类别', 'typeName', { width: 80 }],
        ['合同名称', 'name', { width: 110, ...documentLink<ContractRow>() }],
        [
          amountColumns[0][0],
          'amount',
          {
            width: 80,
            green: hasMaterials,
            open: ({ row }) =>
              hasMaterials(row) &&
              open(`${detail}/contractDetail`, { detailTable: listOf(row.detailTable) }),
          },
        ],
        ...amountColumns.slice(1),
      ],
    }),
    按月: monthlyTable(async query => {
      const { data } = throwIfRefused(await requestContracts(query))
      const numbers = listOf<ContractRow>(data).map(({ number }) => textOf(number))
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
  rotation: 'none',
  loadOnce: true,
  request: async ({ detailTable }) => ({ code: 200, data: listOf(parseJson(detailTable)) }),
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
