import { date, text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { commodityLines } from '../commodities'
import {
  goodsDocument,
  filesAndRemark,
  goodsTable,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface Transfer {
  transferSn: string
  tradeTime: string
  transferInSmName: string
  transferOutSmName: string
}
interface TransferForm extends GoodsDocument, Transfer {
  transferDetails: {
    commodityId: number
    supplierName: string
    commodityName: string
    transferNum: number
    price: number
    amount: number
  }[]
}

export default goodsDocument<GoodsRow & Transfer, TransferForm>('transfer', {
  noun: '原材料调拨单',
  filter: [
    text('transferSn', '请输入调拨订单号'),
    date('tradeTime', '调拨时间', { emptyValue: null }),
  ],
  card: row => [
    ['调拨单编号', row.transferSn],
    ['调拨时间', row.tradeTime],
    ['调入仓库', row.transferInSmName],
    ['调出仓库', row.transferOutSmName],
  ],
  detail: ({ form, load }) => [
    rows(
      ['调拨单编号', form.transferSn],
      ['调入仓库', form.transferInSmName],
      ['调出仓库', form.transferOutSmName],
      ['调拨时间', form.tradeTime],
    ),
    goodsTable(form.transferDetails, item => [
      ['供应商名称', item.supplierName],
      ['物资名称', item.commodityName],
      ...commodityLines(item.commodityId, load),
      ['数量', item.transferNum],
      ['单价', item.price],
      ['总金额', item.amount],
    ]),
    ...filesAndRemark(form),
  ],
})
