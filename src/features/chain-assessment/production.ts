/*
 * Declares the production tables of the chain assessment, from yearly totals down to the planned
 * pieces of one contract. A table builds its request from the page's query with params, and its
 * drill-downs open a further page with a new query. The names given to open therefore have to
 * match the names that a params function destructures, such as year and productionId. Yearly
 * figures open pages for a year and a product, monthly figures open pages for a month and one
 * batch, and unmade batches open pages by contract number alone.
 */
import { drillDown, type Columns } from '@/engines/table/table'
import { remaining } from '@/platform/figures'
import { open } from '@/screens/stack'
import { previewPdf } from '@/widgets/preview'
import { chainTable, companyParams, figuresUrl, tablesPath, type ChainRow } from './chain'

/** The required, produced and missing quantities of a product. Figures in the total row can be opened too. */
export interface ProductionRow extends ChainRow {
  productionId: number
  productionName: string
  productionUnit: string
  actualDay: number
  planQuantity: number
  contractValue: number
  outputValue: number
  requireQuantity: number
  produceQuantity: number
  unProduceQuantity: number
}
/**
 * Spread first into the tables below. The const assertion keeps 'none' a literal type instead of
 * widening it to string.
 */
const common = { rotation: 'none' } as const

/**
 * Builds the handler for a yearly figure. The label of the tapped period becomes the year, so
 * tapping 2024 passes year 2024 whatever date the page itself shows. The keys after companyParams
 * win if it returns the same names.
 */
const ofYear = (page: string) =>
  drillDown<ProductionRow>(({ query, label, row: { contractId, productionId } }) =>
    open(`${tablesPath}produce/${page}`, {
      ...companyParams(query),
      year: label,
      contractId,
      productionId,
    }),
  )
/**
 * The three period fields have the same names as the columns under 产量统计. The columns read the
 * plain field, such as requireQuantity, while the period values carry a number, such as
 * requireQuantity1 for the first year.
 */
export const overall = chainTable<ProductionRow>({
  ...common,
  headingSuffix: '制造管理情况统计',
  url: `${figuresUrl}produce/produceStatistics`,
  // The endpoint expects the query's date under the name month.
  params: ({ date }) => ({ month: date }),
  columns: [
    ['产品名称', 'productionName'],
    ['序号', 'index'],
    ['产品规格', 'productionUnit'],
    ['完成时间(天)', 'actualDay'],
    ['制造计划', 'planQuantity'],
    ['合同金额含税(万元)', 'contractValue', { width: 150 }],
    ['合计产值', 'outputValue'],
    [
      '产量统计',
      [
        ['需求', 'requireQuantity'],
        ['已造', 'produceQuantity'],
        ['未造', 'unProduceQuantity'],
      ],
    ],
  ],
  periods: [
    ['需求', 'requireQuantity', ofYear('year')],
    ['已造', 'produceQuantity', ofYear('make')],
    ['未造', 'unProduceQuantity', ofYear('todo')],
  ],
})

export interface RequirementRow extends ChainRow {
  projectName: string
  contractNo: string
  clientName: string
  batch: string
  startTime: string
  endTime: string
  productionId: number
  /** The file of the contract. */
  file_url: string
}
/**
 * Its monthly drill-down passes contractNo and batch besides the product, because one product can
 * be required by several contracts and the next page must show just the tapped row.
 */
export const required = chainTable<RequirementRow>({
  ...common,
  headingSuffix: '年产量产值统计',
  url: `${figuresUrl}produce/productRequire`,
  // Both values come from the query that ofYear composes, so renaming a key there empties this
  // request.
  params: ({ year, productionId }) => ({ year, productionId }),
  columns: [
    ['合同名称', 'projectName', { green: 'always', open: ({ row }) => previewPdf(row.file_url) }],
    ['序号', 'index'],
    ['合同编号', 'contractNo'],
    ['需求单位', 'clientName'],
    ['供货批次', 'batch'],
    ['供货开始', 'startTime'],
    ['供货结束', 'endTime'],
  ],
  // The period labels are bare month numbers, so 3 is shown as 3月. The drill-down below pads the
  // label to two digits to build a yearMonth: year 2024 and label 3 give 2024-03.
  periodTitle: month => `${month}月`,
  periods: [
    'quantity',
    drillDown(({ query, label = '', row: { productionId, contractNo, batch } }) =>
      open(`${tablesPath}produce/month`, {
        ...companyParams(query),
        yearMonth: `${query.year}-${label.padStart(2, '0')}`,
        productionId,
        contractNo,
        batch,
      }),
    ),
  ],
})

export interface ProducedRow extends ChainRow {
  contractNo: string
  batch: string
  productionUnit: string
  monthQuantity: number
  monthQualifiedQuantity: number
  monthUnqualifiedQuantity: number
}
export const producedByDay = chainTable<ProducedRow>({
  ...common,
  headingSuffix: '月生产计划统计',
  url: `${figuresUrl}produce/produceDay`,
  // Takes over the four keys that the monthly drill-down of the required table sends.
  params: ({ yearMonth, productionId, contractNo, batch }) => ({
    yearMonth,
    productionId,
    contractNo,
    batch,
  }),
  columns: [
    ['产品名称', 'contractNo'],
    ['序号', 'index'],
    ['批次', 'batch'],
    ['单位', 'productionUnit'],
    ['生产数量', 'monthQuantity'],
    ['合格数量', 'monthQualifiedQuantity'],
    ['不合格数量', 'monthUnqualifiedQuantity'],
  ],
  // Labels are day numbers within the month. Under each day there are two figures, qualified and
  // unqualified, and only the qualified one is given a green rule.
  periodTitle: day => `${day}日`,
  periods: [
    ['合格', 'qualifiedQuantity', { green: 'above 0' }],
    ['不合格', 'unqualifiedQuantity'],
  ],
})

export interface BatchRow extends ChainRow {
  productionName: string
  batch: string
  productionUnit: string
  quantity: number
  planDay: number
  contractNo: string
}
/**
 * Extends the batch with what is known only after production: the actual days and the delay with
 * its penalty.
 */
export interface MadeBatchRow extends BatchRow {
  actualDay: number
  breakDay: number
  breakAmount: number
}
/**
 * Leading columns shared by the made and the missing batches. They may only use fields of
 * BatchRow, which is what makes the cast in the made table hold: MadeBatchRow has those fields
 * too.
 */
const batchColumns: Columns<BatchRow> = [
  ['产品名称', 'productionName'],
  ['序号', 'index'],
  ['批次', 'batch'],
  ['单位', 'productionUnit'],
]
export const made = chainTable<MadeBatchRow>({
  ...common,
  headingSuffix: '已造产量统计',
  url: `${figuresUrl}produce/produce`,
  params: ({ year, productionId }) => ({ year, productionId }),
  columns: [
    ...(batchColumns as Columns<MadeBatchRow>),
    ['数量', 'quantity'],
    ['计划时间', 'planDay'],
    ['实际时间', 'actualDay'],
    ['违约天数', 'breakDay'],
    ['违约金额(万元)', 'breakAmount', { width: 120 }],
  ],
})

/** Opens the plans or the schedule of a contract, also from a 0: they don't depend on the figure. */
const ofContract = (page: 'plan' | 'time') => ({
  // Only contractNo is read from the row, so the same handler fits batch rows and plan rows. It is
  // spread into a column's options, next to settings such as green.
  open: ({ query, row }: { query: Record<string, string | undefined>; row: Contracted }) =>
    open(`${tablesPath}produce/${page}`, { ...companyParams(query), contractNo: row.contractNo }),
})
/**
 * The least a row must have for ofContract to work.
 */
interface Contracted {
  contractNo: string
}
export const missing = chainTable<BatchRow>({
  ...common,
  headingSuffix: '未造产量统计',
  url: `${figuresUrl}produce/uNProduceByGroupByContract`,
  params: ({ year, productionId }) => ({ year, productionId }),
  columns: [
    ...batchColumns,
    ['数量', 'quantity', { green: 'above 0', ...ofContract('plan') }],
    ['计划时间', 'planDay', { green: 'above 0', ...ofContract('time') }],
  ],
})

/**
 * Brings its own index because it doesn't build on ChainRow; contractNo comes from Contracted and
 * is needed by the 计划时间 column.
 */
export interface PlanRow extends Contracted {
  index: number
  project: string
  workshop: string
  productionType: string
  quantities: number
  completedQuantity: number
  estimatedCompletionTime: string
  planDay: number
  dailyProduction: number
  structureType: string
  produceStartTime: string
  produceEndTime: string
  qualifiedWarehousingOutput: number
}
/**
 * A flat list without periods. The 未完成量 column is bound to quantities a second time, but its
 * template replaces the value with one worked out from quantities and completedQuantity, so the
 * response needs no field for it.
 */
export const plans = chainTable<PlanRow>({
  ...common,
  headingSuffix: '生产计划统计',
  url: '/dev-api/psi/applyProducePlan/list',
  params: ({ contractNo }) => ({ contractNo }),
  columns: [
    ['项目名称', 'project'],
    ['序号', 'index'],
    ['车间', 'workshop'],
    ['产品类型', 'productionType'],
    ['工程量', 'quantities'],
    ['已完成量', 'completedQuantity'],
    [
      '未完成量',
      'quantities',
      { template: row => remaining(row.quantities, row.completedQuantity) },
    ],
    ['预计可完成时间', 'estimatedCompletionTime', { width: 120 }],
    ['计划时间', 'planDay', ofContract('time')],
    ['每日产量', 'dailyProduction'],
    [
      '生产计划周期',
      [
        ['构建类型', 'structureType'],
        ['生产起始时间', 'produceStartTime', { width: 110 }],
        ['生产结束时间', 'produceEndTime', { width: 110 }],
        ['合格入库产量', 'qualifiedWarehousingOutput', { width: 110 }],
      ],
    ],
  ],
})

export interface ScheduleRow {
  index: number
  moldNumber: string
  number: string
  floor: string
  planProduceTime: string
}
export const schedule = chainTable<ScheduleRow>({
  ...common,
  headingSuffix: '计划产量统计',
  url: '/dev-api/psi/productionSchedule/list',
  // The contract number is the whole request; the company isn't sent along.
  params: ({ contractNo }) => ({ contractNo }),
  columns: [
    ['序号', 'index'],
    ['模号', 'moldNumber'],
    ['编号', 'number'],
    ['楼层', 'floor'],
    ['计划生产日期', 'planProduceTime', { width: 120 }],
  ],
})
