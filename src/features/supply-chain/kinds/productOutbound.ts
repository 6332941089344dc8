import { listOf } from '@/backend/response'
import { rows } from '@/engines/record/sections'
import {
  contractOf,
  finishedProducts,
  totals,
  expandableText,
  type ProductRow,
} from '../finishedProducts'
import { goodsTable, picturesAndRemark, type GoodsDocument } from '../goodsDocument'

interface OutboundRow extends ProductRow {
  outboundSn: string
  outboundTime: string
}
interface Outbound extends GoodsDocument {
  outboundTime: string
  finiProdOutboundDetailsList: {
    outboundSn: string
    finiProdName: string
    specType: string
    measureUnit: string
    smName: string
    validQty: number
    depotQty: number
    outboundNum: number
    price: number
    amount: number
  }[]
}

export default finishedProducts<OutboundRow, Outbound>(
  'finiProdOutbound',
  ['outboundSn', '成品出库编号'],
  ['outboundTime', '出库时间'],
  {
    noun: '成品出库单',
    card: row => [
      ['成品出库编号', row.outboundSn],
      ['出库时间', row.outboundTime],
      ['业务部门', row.deptName],
    ],
    detail({ row, form, load }) {
      const items = listOf(form.finiProdOutboundDetailsList)
      return [
        rows(
          form.id !== undefined && [
            '汇总',
            totals(
              items.map(item => item.amount),
              items.map(item => item.outboundNum),
            ),
          ],
          ['出库时间', form.outboundTime],
          ['合同', contractOf(row, load)],
        ),
        goodsTable(items, item => [
          ['成品编号', expandableText(item.outboundSn)],
          ['成品名称', item.finiProdName],
          ['成品类型', ''],
          ['规格型号', item.specType],
          ['计量单位', item.measureUnit],
          ['仓库名称', item.smName],
          ['成品可用数量', item.validQty],
          ['成品库存数量', item.depotQty],
          ['出库成品数量', item.outboundNum],
          ['成品单价', item.price],
          ['成品总价', item.amount],
        ]),
        ...picturesAndRemark(form),
      ]
    },
  },
)
