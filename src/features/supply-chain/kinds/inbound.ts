import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { commodityLines } from '../commodities'
import {
  goodsDocument,
  filesAndRemark,
  goodsTable,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface Inbound {
  inboundSn: string
  smName: string
  tradeTime: string
}
interface InboundForm extends GoodsDocument, Inbound {
  inboundDetais: {
    commodityId: number
    supplierName: string
    commodityName: string
    purchaseNum: number
    price: number
    amount: number
  }[]
}

export default goodsDocument<GoodsRow & Inbound, InboundForm>('inbound', {
  noun: '入库管理单',
  filter: [text('inboundSn', '请输入入库单编号')],
  extraParams: { tradeTime: null },
  card: row => [
    ['入库单编号', row.inboundSn],
    ['入库时间', row.tradeTime],
    ['入库仓库', row.smName],
  ],
  detail: ({ form, load }) => [
    rows(['入库单编号', form.inboundSn], ['入库仓库', form.smName], ['入库时间', form.tradeTime]),
    goodsTable(form.inboundDetais, item => [
      ['供应商名称', item.supplierName],
      ['物资名称', item.commodityName],
      ...commodityLines(item.commodityId, load),
      ['采购数量', item.purchaseNum],
      ['单价', item.price],
      ['总金额', item.amount],
    ]),
    ...filesAndRemark(form),
  ],
})
