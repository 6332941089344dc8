/*
 * Defines two tables that stand alone, without further levels: a month's assessment indicators and
 * a company's assets. Each replaces one step of `chainTable`: the first how rows are read from the
 * response, the second how the request is built.
 */
import { listOf, recordOf, textOf } from '@/backend/response'
import { getToken } from '@/platform/storage'
import { previewPdf } from '@/widgets/preview'
import { chainTable, figuresUrl, isTotal, type ChainRow } from './chain'

export interface IndicatorRow {
  name: string
  targetValue: number
  actualValue: number
  pointValue: number
  weight: number
  /** The document with the month's assessment, the same for all rows. */
  url: string
}
export const indicators = chainTable<IndicatorRow>({
  title: '考核管理',
  headingSuffix: '考核管理统计',
  url: `${figuresUrl}getKpiDetailShow`,
  params: ({ date }) => ({ month: date }),
  // The response has one `url` beside the list. It is copied into each row because a tapped cell
  // gets only its row. Without a document the text is empty, and the tap opens nothing.
  rows({ data }) {
    const { url, performanceList } = recordOf(data) ?? {}
    return listOf<IndicatorRow>(performanceList).map(row => ({ ...row, url: textOf(url) }))
  },
  columns: [
    ['指标名称', 'name', { green: 'always', open: ({ row: { url } }) => url && previewPdf(url) }],
    ['目标值', 'targetValue'],
    ['实际值', 'actualValue'],
    ['分值', 'pointValue'],
    ['权重', 'weight'],
  ],
  empty: '数据为空',
  rotation: 'none',
})

export interface AssetRow extends ChainRow {
  contractName: string
  contractType: string
  contractNumber: string
  productName: string
  inboundAmount: number
  handleAmount: number
  userAmount: number
  storageAmount: number
}
const amounts = [
  ['入库金额', 'inboundAmount'],
  ['处置金额', 'handleAmount'],
  ['在用金额', 'userAmount'],
  ['库存金额', 'storageAmount'],
] as const
export const assets = chainTable<AssetRow>({
  headingSuffix: '整体资产情况统计',
  url: '/dev-api/psi/api/gardenn/getAllAssetByVillageId',
  // Replaces the request of `chainTable`, whose defaults are overridden by the table's own
  // options. This service expects the company as `villageId`, together with its name.
  request: ({ companyId, name }) => [
    '/dev-api/psi/api/gardenn/getAllAssetByVillageId',
    { token: getToken(), villageId: companyId, name },
  ],
  isTotal,
  columns: [
    ['合同名称', 'contractName'],
    ['序号', 'index'],
    [
      '合同信息',
      [
        ['合同类别', 'contractType'],
        ['合同编号', 'contractNumber', { green: 'always' }],
        ['合同内容', 'productName'],
      ],
    ],
    ['合计', amounts],
  ],
  periods: amounts,
  empty: '数据为空',
  rotation: 'portrait',
})
