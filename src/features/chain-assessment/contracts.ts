/*
 * Defines the sales, purchase and stock tables of a company at three levels. The tables by year
 * and by month list contracts, and tapping a period's figure opens the next level with that
 * period's label and the contract's id. The tables by day list the products of that one contract
 * and end the path. Options shared by the first two levels come from `tradeOptions` and
 * `stockOptions`, and `chainTable` adds the request and the heading.
 */
import type { Columns, PeriodColumns, Table } from '@/engines/table/table'
import { previewPdf } from '@/widgets/preview'
import { chainTable, nextLevel, figuresUrl, isTotal, type ChainRow } from './chain'

/** The sales, purchases or stock under one contract. */
export interface ContractRow extends ChainRow {
  projectName: string
  contractTypeName: string
  contract_sn: string
  context: string
  amount: number
  amountSum: number
  /**
   * Required here, though optional in `ChainRow`, because `nextLevel` hands it to the next table,
   * whose request is limited to this contract.
   */
  contractId: number
  /** The file of the contract. */
  file_url: string
}
const contractColumns = (amountIsGreen: boolean): Columns<ContractRow> => [
  ['合同名称', 'projectName'],
  ['序号', 'index'],
  [
    '合同信息',
    [
      ['合同类别', 'contractTypeName'],
      ['合同编号', 'contract_sn', { green: 'always', open: ({ row }) => previewPdf(row.file_url) }],
      ['合同内容', 'context'],
    ],
  ],
  [
    '合计',
    [
      ['合同金额', 'amount', amountIsGreen ? { green: 'above 0' } : {}],
      ['累计金额', 'amountSum'],
    ],
  ],
]

/**
 * `key` names the query parameter that carries the tapped label, and the next table must read the
 * same name. With 'year', a tap on 2023 opens `next` with `year` 2023. The period field `amount`
 * is a stem for numbered fields such as `amount1`, while the fixed column reads plain `amount`.
 */
const tradeOptions = (
  periodsUnder: string,
  next: string,
  key: 'year' | 'yearMonth',
): Pick<Table<ContractRow>, 'columns' | 'periods' | 'periodsHeading' | 'isTotal'> => ({
  isTotal,
  columns: contractColumns(true),
  periodsHeading: periodsUnder,
  periods: ['amount', nextLevel(next, key)],
})
const sales = chainTable<ContractRow>({
  headingSuffix: '整体销售统计',
  url: `${figuresUrl}getSaleByYear`,
  ...tradeOptions('销售额', 'sale/year', 'year'),
  rotation: 'portrait',
})
const salesOfYear = chainTable<ContractRow>({
  headingSuffix: '年销售统计',
  url: `${figuresUrl}getSaleByMonth`,
  params: ({ year, contractId }) => ({ year, contractId }),
  ...tradeOptions('销售额', 'sale/month', 'yearMonth'),
  rotation: 'portrait',
})
const purchases = chainTable<ContractRow>({
  headingSuffix: '整体采购统计',
  url: `${figuresUrl}getPurchaseByYear`,
  // The page's `date`, such as 2024-05, goes out as `month`. The lower levels cannot use it, since
  // `companyParams` does not pass it on.
  params: ({ date }) => ({ month: date }),
  ...tradeOptions('采购额', 'purchase/year', 'year'),
})
const purchasesOfYear = chainTable<ContractRow>({
  headingSuffix: '年采购统计',
  url: `${figuresUrl}getPurchaseByMonth`,
  params: ({ year, contractId }) => ({ year, contractId }),
  ...tradeOptions('采购额', 'purchase/month', 'yearMonth'),
  rotation: 'portrait',
})

/** The amounts due, paid and unpaid for one product. */
export interface TradedProductRow extends ChainRow {
  productName: string
  /**
   * A row's quantity is here for sales and in `purchaseNum` for purchases. `productColumns` is
   * told which one to show.
   */
  outboundNum?: number
  purchaseNum?: number
  shouldAmount: number
  realityAmount: number
  unAmount: number
}
/**
 * Serves both the total columns and the period columns, so the two keep the same order and fields.
 * `as const` keeps the field names as literal types, which the column types and the file lookup
 * rely on.
 */
const amounts = [
  ['应付', 'shouldAmount'],
  ['已付', 'realityAmount'],
  ['未付', 'unAmount'],
] as const
const productColumns = (count: 'outboundNum' | 'purchaseNum'): Columns<TradedProductRow> => [
  ['名称', 'productName'],
  ['序号', 'index'],
  ['数量', count],
  ['金额', amounts],
]
const salesOfMonth = chainTable<TradedProductRow>({
  headingSuffix: '月销售情况统计',
  url: `${figuresUrl}getSaleByDay`,
  params: ({ yearMonth, contractId }) => ({ yearMonth, contractId }),
  isTotal,
  columns: productColumns('outboundNum'),
  periods: amounts.map(([title, field]) => [title, field, { green: 'above 0' }]),
  rotation: 'portrait',
})
/** Amounts open their documents, such as invoices: `shouldAmountFile1` has those of `shouldAmount1`. */
const documented: PeriodColumns<TradedProductRow> = amounts.map(([title, field]) => [
  title,
  field,
  {
    green: 'above 0',
    open({ value, row, n }) {
      // For `realityAmount` in period 2 this reads `realityAmountFile2`. The cast is needed
      // because the row type lacks the numbered fields, and `unknown` forces the check below.
      // Without files, or with an amount of 0, a tap does nothing.
      const files: unknown = row[`${field}File${n}` as keyof TradedProductRow]
      if (value > 0 && Array.isArray(files) && files.length) previewPdf(files.join())
    },
  },
])
const purchasesOfMonth = chainTable<TradedProductRow>({
  headingSuffix: '月采购情况统计',
  url: `${figuresUrl}getPurchaseByDay`,
  params: ({ yearMonth, contractId }) => ({ yearMonth, contractId }),
  isTotal,
  columns: productColumns('purchaseNum'),
  periods: documented,
  rotation: 'portrait',
})

/**
 * Only the first figure, `conformityNumber`, leads to the next level. The second is coloured above
 * 0 but opens nothing.
 */
const stockOptions = (
  next: string,
  key: 'year' | 'yearMonth',
): Pick<Table<ContractRow>, 'columns' | 'periods' | 'isTotal' | 'rotation'> => ({
  isTotal,
  columns: contractColumns(false),
  periods: [
    ['合格量', 'conformityNumber', nextLevel(next, key)],
    ['次品量', 'unConformityNumber', { green: 'above 0' }],
  ],
  rotation: 'none',
})
const stocks = chainTable<ContractRow>({
  headingSuffix: '整体库存统计',
  url: `${figuresUrl}getStrangeByYear`,
  params: ({ date }) => ({ month: date }),
  ...stockOptions('stock/year', 'year'),
})
const stockOfYear = chainTable<ContractRow>({
  headingSuffix: '年库存统计',
  url: `${figuresUrl}getStrangeByMonth`,
  params: ({ year, contractId }) => ({ year, contractId }),
  ...stockOptions('stock/month', 'yearMonth'),
})

export interface StoredProductRow extends ChainRow {
  productName: string
  specType: string
  measureUnit: string
  unitPrice: number
  /**
   * The `Amount` fields stand under 金额 and the `Num` fields under 数量, although both pairs have the
   * same column titles.
   */
  inboundAmount: number
  outboundAmount: number
  inboundNum: number
  outboundNum: number
}
const movements = [
  ['入库量', 'inboundNum'],
  ['出库量', 'outboundNum'],
] as const
const stockOfMonth = chainTable<StoredProductRow>({
  headingSuffix: '月库存统计',
  url: `${figuresUrl}getStrangeByDay`,
  params: ({ yearMonth, contractId }) => ({ yearMonth, contractId }),
  isTotal,
  columns: [
    ['品目', 'productName'],
    ['序号', 'index'],
    ['型号', 'specType'],
    ['单位', 'measureUnit'],
    ['单价', 'unitPrice'],
    [
      '金额',
      [
        ['入库量', 'inboundAmount'],
        ['出库量', 'outboundAmount'],
      ],
    ],
    ['数量', movements],
  ],
  periods: movements.map(([title, field]) => [title, field, { green: 'above 0' }]),
  rotation: 'none',
})

/**
 * `theme` in the pages looks these objects up by export name and by level, so the names here and
 * there must agree.
 */
export const purchase = { years: purchases, months: purchasesOfYear, days: purchasesOfMonth }
export const sale = { years: sales, months: salesOfYear, days: salesOfMonth }
export const stock = { years: stocks, months: stockOfYear, days: stockOfMonth }
