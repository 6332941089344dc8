import { listOf, textOf, labelFor } from '@/backend/response'
import { select, date, text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { listClient } from '@/features/stock/api'
import { getPaymentTypeList, getSetList } from '../api'
import {
  goodsDocument,
  filesAndRemark,
  goodsTable,
  materials,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface PurchaseRow extends GoodsRow {
  purchaseSn: string
  tradeTime: string
  shouldAmount: number
  realityAmount: number
}
interface Purchase extends GoodsDocument {
  purchaseSn: string
  projectName: string
  saleClientId: number
  materialType: string
  paymentState: string
  discountAmount: number
  tradeTime: string
  purchaseDetails: {
    typeName?: string
    commodityName?: string
    specType?: string
    measureUnit?: string
    supplierName?: string
    purchaseNum?: number
    price?: number
  }[]
}

export default goodsDocument<PurchaseRow, Purchase>('purchase', {
  noun: '采购单',
  filter: [
    select('type', '所有物资类型', materials),
    text('purchaseSn', '请输入采购订单号'),
    date('tradeTime', '采购时间', { emptyValue: '' }),
  ],
  card: row => [
    ['采购单编号', row.purchaseSn],
    ['采购时间', row.tradeTime],
    ['应收金额', row.shouldAmount, 'main'],
    ['实收金额', row.realityAmount, 'beside'],
  ],
  detail({ form, load }) {
    const client = listOf(load(listClient)?.rows).find(
      ({ id }) => textOf(id) === textOf(form.saleClientId),
    )
    return [
      rows(
        ['采购单编号', form.purchaseSn],
        ['项目名称', form.projectName],
        ['销售客户', client?.name],
        ['物料类型', labelFor(form.materialType, load(getSetList))],
        ['支付状态', labelFor(form.paymentState, load(getPaymentTypeList))],
        ['折扣金额', form.discountAmount],
        ['采购日期', form.tradeTime],
      ),
      goodsTable(form.purchaseDetails, item => [
        ['商品类型', item.typeName],
        ['原料名称', item.commodityName],
        ['规格型号', item.specType],
        ['计量单位', item.measureUnit],
        ['供应商', item.supplierName],
        ['原料数量', item.purchaseNum],
        ['原料单价', item.price],
      ]),
      ...filesAndRemark(form),
    ]
  },
})
