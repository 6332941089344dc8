import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { expandableText } from '../finishedProducts'
import { goodsTable, picturesAndRemark, type GoodsDocument } from '../goodsDocument'
import { production } from '../production'

interface ProductionPlan extends GoodsDocument {
  contractNo: string
  batch: string
  productionType: string
  structureType: string
  project: string
  workshop: string
  quantities: number
  completedQuantity: number
  dailyProduction: number
  estimatedCompletionTime: string
  planDay: number
  produceStartTime: string
  produceEndTime: string
  qualifiedWarehousingOutput: number
  finiProdInboundDetailsList: {
    inboundSn: string
    finiProdName: string
    specType: string
    measureUnit: string
    inboundNum: number
    price: number
    smName: string
  }[]
}

export default production<ProductionPlan>('applyProducePlan', {
  noun: '生产计划入库单',
  filter: [
    text('contractNo', '请输入合同编号'),
    text('productionType', '请输入产品类型'),
    text('structureType', '请输入构件类型'),
  ],
  detail: ({ form }) => [
    rows(
      ['合同编号', form.contractNo],
      ['批次', form.batch],
      ['产品类型', form.productionType],
      ['构建类型', form.structureType],
      ['项目类型', form.project],
      ['车间', form.workshop],
      ['工程量', form.quantities],
      ['已完成量', form.completedQuantity],
      ['每日产量', form.dailyProduction],
      ['预计可完成时间', form.estimatedCompletionTime],
      ['计划时间(天)', form.planDay],
      ['生产起始时间', form.produceStartTime],
      ['生产结束时间', form.produceEndTime],
      ['合格入库产量', form.qualifiedWarehousingOutput],
    ),
    goodsTable(form.finiProdInboundDetailsList, item => [
      ['成品编号', expandableText(item.inboundSn)],
      ['成品名称', expandableText(item.finiProdName)],
      ['成品类型', ''],
      ['规格型号', expandableText(item.specType)],
      ['计量单位', expandableText(item.measureUnit)],
      ['入库成品数量', expandableText(item.inboundNum)],
      ['成品单价', expandableText(item.price)],
      ['成品总价', ''],
      ['仓库名称', expandableText(item.smName)],
    ]),
    ...picturesAndRemark(form),
  ],
})
