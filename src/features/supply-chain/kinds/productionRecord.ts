import { textOf } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { picturesAndRemark, type GoodsDocument } from '../goodsDocument'
import { production } from '../production'

interface ProductionRecord extends GoodsDocument {
  contractNo: string
  batch: string
  productionName: string
  productionUnit: string
  quantity: number
  belongTime: string
  planDay: number
  actualDay: number
  breakAmount: number
}

export default production<ProductionRecord>('produce', {
  noun: '生产单',
  filter: [
    text('productionName', '请输入产品名称'),
    text('planDay', '请输入计划时间', { emptyValue: null }),
    text('actualDay', '请输入实际时间', { emptyValue: null }),
  ],
  detail: ({ form }) => [
    rows(
      ['合同编号', form.contractNo],
      ['批次', form.batch],
      ['产品名称', form.productionName],
      ['单位', form.productionUnit],
      ['已造数量', form.quantity],
      ['所属时间', form.belongTime],
      ['计划时间', form.planDay],
      ['实际时间', form.actualDay],
      ['违约金额', `${textOf(form.breakAmount)} (万元)`],
    ),
    ...picturesAndRemark(form),
  ],
})
