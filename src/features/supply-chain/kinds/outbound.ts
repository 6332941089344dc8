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

interface Outbound {
  outboundSn: string
  tradeTime: string
}
interface OutboundForm extends GoodsDocument, Outbound {
  outboundDetais: {
    commodityId: number
    smName: string
    commodityName: string
    validQty: number
    depotQty: number
    outboundNum: number
    price: number
    amount: number
  }[]
}

export default goodsDocument<GoodsRow & Outbound, OutboundForm>('outbound', {
  noun: '出库管理单',
  filter: [text('outboundSn', '请输入出库单编号')],
  extraParams: { tradeTime: null },
  card: row => [
    ['出库单编号', row.outboundSn],
    ['出库时间', row.tradeTime],
  ],
  detail: ({ form, load }) => [
    rows(['出库单编号', form.outboundSn], ['出库时间', form.tradeTime]),
    goodsTable(form.outboundDetais, item => [
      ['仓库名称', item.smName],
      ['物资名称', item.commodityName],
      ...commodityLines(item.commodityId, load),
      ['可用数量', item.validQty],
      ['库存数量', item.depotQty],
      ['数量', item.outboundNum],
      ['单价', item.price],
      ['总金额', item.amount],
    ]),
    ...filesAndRemark(form),
  ],
})
