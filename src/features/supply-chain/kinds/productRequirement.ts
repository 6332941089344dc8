import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { picturesAndRemark, type GoodsDocument } from '../goodsDocument'
import { production } from '../production'

interface ProductRequirement extends GoodsDocument {
  contractNo: string
  productionName: string
  unitPrice: number
  batch: string
  quantity: number
  belongTime: string
}

export default production<ProductRequirement>('productRequire', {
  noun: '产品需求单',
  filter: [
    text('contractNo', '请输入合同编号', { emptyValue: null }),
    text('batch', '请输入批次', { emptyValue: null }),
  ],
  detail: ({ form }) => [
    rows(
      ['合同编号', form.contractNo],
      ['产品名称', form.productionName],
      ['单价（元）', form.unitPrice],
      ['批次', form.batch],
      ['数量', form.quantity],
      ['所属时间', form.belongTime],
    ),
    ...picturesAndRemark(form),
  ],
})
