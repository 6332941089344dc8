/*
 * Defines the production documents and the quarterly assessment of a company. Three of them share
 * contractDocument, which puts the contract choice first and then adds the fields of the
 * particular document; the schedule and the assessment have records of their own and use
 * stockDocument directly. Choices write their value into the record, and some also copy the label
 * or unit that belongs to it.
 */
import { date, month, number, select, readOnly, text } from '@/engines/form/fields'
import type { Fields } from '@/engines/form/form'
import { choicesFrom, toChoices } from '@/widgets/choices'
import {
  listContract,
  listDepts,
  listFinishedProduct,
  type Commodity,
  type DocumentKind,
} from '../api'
import { stockDocument, voucher, type Voucher } from '../documentForm'

/** Numbers are kept as texts. */
interface Production {
  /**
   * Typed as null because no field of these forms sets it; the key is sent nevertheless, as is
   * projectId.
   */
  deptId: null
  projectId: null
  contractNo: string | null
  belongTime: string | null
  productionId?: string | number
  /**
   * Name and unit are copies taken from the chosen product, so they have to change together with
   * productionId.
   */
  productionName?: string
  productionUnit?: string
  batch?: string
  quantity?: string
  unitPrice?: string
  planDay?: string
  actualDay?: string
  breakAmount?: string
  productionType?: string
  structureType?: string
  project?: string
  workshop?: string
  quantities?: string
  completedQuantity?: string
  dailyProduction?: string
  estimatedCompletionTime?: string
  produceStartTime?: string
  produceEndTime?: string
  qualifiedWarehousingOutput?: string
  remark?: string
}
type Rows = Fields<Production & Voucher>

/** Defines a production document for a contract. */
const contractDocument = (kind: DocumentKind, fields: (product: () => Rows) => Rows) =>
  stockDocument<Production>(kind, {
    // These keys are sent even if untouched. A cleared contract also goes out as null, because
    // stockDocument lays the record over a fresh set of these values after dropping undefined
    // ones.
    initialValues: () => ({ deptId: null, projectId: null, contractNo: null, belongTime: null }),
    setup(record) {
      // The contract number serves as both value and label, so contractNo holds the number that
      // the user sees and not an id.
      const contracts = choicesFrom(listContract, toChoices('contractSn', 'contractSn'))
      void contracts.load()
      // The wrapper makes sure that the request is made without arguments, whatever the choices
      // pass to their loader.
      const products = choicesFrom(() => listFinishedProduct(), toChoices('id', 'name'))
      // Just these two kinds call product() in their fields. Another document that starts to use
      // it must be added here, or its list of products would not be loaded.
      if (kind === 'produce' || kind === 'productRequire') void products.load()
      // A function, so that the unit is read from the record again whenever the fields are built.
      const product = (): Rows => [
        select<Production, Commodity>('productionId', '产品名称：', products, {
          placeholder: '请选择产品名称',
          // Choosing 楼梯 with unit 级 sets both copies. Clearing the choice makes selected
          // undefined, which clears them too.
          onChange(_, selected) {
            record.productionName = selected?.text
            record.productionUnit = selected?.row?.measureUnit
          },
        }),
        readOnly('单位：', record.productionUnit),
      ]
      return {
        fields: () => [
          select('contractNo', '合同编号：', contracts, { placeholder: '请选择合同编号' }),
          ...fields(product),
        ],
      }
    },
  })
/**
 * Shared by several documents, which works because the field names its key and holds no record.
 */
const belongsTo = month<Production>('belongTime', '所属时间：', { placeholder: '请选择时间' })
const remark = text<Production>('remark', '备注：')

/**
 * Ignores the product argument: this plan describes its product in free texts.
 */
export const productionPlan = contractDocument('applyProducePlan', () => [
  number('batch', '批次：'),
  text('productionType', '产品类型：'),
  text('structureType', '构件类型：'),
  text('project', '项目名称：'),
  text('workshop', '车间：'),
  number('quantities', '工程量：'),
  number('completedQuantity', '已完成量：'),
  number('dailyProduction', '每日产量：'),
  date<Production>('estimatedCompletionTime', '预计可完成时间：', {
    placeholder: '选择预计可完成时间',
  }),
  number('planDay', '计划时间(天)：'),
  date<Production>('produceStartTime', '生产起始时间：', { placeholder: '选择生产起始时间' }),
  date<Production>('produceEndTime', '生产结束时间：', { placeholder: '选择生产结束时间' }),
  number('qualifiedWarehousingOutput', '合格入库产量(天)：', {
    placeholder: '请输入合格入库产量',
  }),
  remark,
  voucher(),
])
/**
 * The title 图片 changes the label alone; the attachment is still stored under voucher and sent as
 * fileUrl and fileName.
 */
export const productionRecord = contractDocument('produce', product => [
  number('batch', '批次：'),
  product(),
  number('quantity', '已造数量：'),
  belongsTo,
  number('planDay', '计划时间(天)：'),
  number('actualDay', '实际时间(天)：'),
  number('breakAmount', '违约金额(万元)：'),
  remark,
  voucher('图片'),
])
export const productRequirement = contractDocument('productRequire', product => [
  product(),
  number('unitPrice', '单价（元）：', { placeholder: '请输入单价' }),
  number('batch', '批次：'),
  number('quantity', '数量：'),
  belongsTo,
  remark,
  voucher('图片'),
])

interface Schedule {
  deptId: null
  projectId: null
  contractNo: string | null
  /**
   * Takes the place of belongTime in the other contract documents, which is why the schedule can't
   * use contractDocument with its initial values.
   */
  planProduceTime: string | null
  moldNumber?: string
  number?: string
  floor?: string
  remark?: string
}
export const productionSchedule = stockDocument<Schedule>('productionSchedule', {
  initialValues: () => ({ deptId: null, projectId: null, contractNo: null, planProduceTime: null }),
  setup() {
    const contracts = choicesFrom(listContract, toChoices('contractSn', 'contractSn'))
    void contracts.load()
    return {
      fields: () => [
        select('contractNo', '合同编号：', contracts, { placeholder: '请选择合同编号' }),
        number('moldNumber', '模号：'),
        number('number', '编号：'),
        number('floor', '楼层：'),
        date('planProduceTime', '计划生产日期：', { placeholder: '请选择时间' }),
        text('remark', '备注：'),
        voucher('图片'),
      ],
    }
  },
})

interface BenefitAssessment {
  deptId: null
  projectId: null
  deptNo: null
  belongTime: string | null
  /**
   * The id starts as null and is sent that way until a company is chosen, whereas companyName is
   * absent until then.
   */
  companyId: string | number | null
  companyName?: string
  quarterlyRanking?: string
  quarterlyScore?: string
  quarterlyPs?: string
  remark?: string
}
/** The quarterly performance of a company of the group. */
export const benefitAssessment = stockDocument<BenefitAssessment>('benefitAssessment', {
  initialValues: () => ({
    deptId: null,
    projectId: null,
    deptNo: null,
    belongTime: null,
    companyId: null,
  }),
  setup(record) {
    const companies = choicesFrom(listDepts, toChoices('deptId', 'deptName'))
    void companies.load()
    return {
      fields: () => [
        select('companyId', '公司名称：', companies, {
          placeholder: '请选择公司名称',
          // Keeps the name in step with the id. With no selection the name becomes undefined and
          // is left out of the request.
          onChange: (_, selected) => (record.companyName = selected?.text),
        }),
        number('quarterlyRanking', '本季度排名：'),
        number('quarterlyScore', '本季度得分：'),
        number('quarterlyPs', '本季度绩效得分：'),
        month('belongTime', '所属时间：', { placeholder: '请选择时间' }),
        text('remark', '备注：'),
        voucher('图片'),
      ],
    }
  },
})
