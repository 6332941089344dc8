import { listOf, textOf, labelFor } from '@/backend/response'
import { rows } from '@/engines/record/sections'
import { multiply } from '@/platform/figures'
import { getInboundType } from '../api'
import {
  contractOf,
  finishedProducts,
  totals,
  expandableText,
  type ProductRow,
} from '../finishedProducts'
import { goodsTable, picturesAndRemark, type GoodsDocument } from '../goodsDocument'

interface InboundRow extends ProductRow {
  inboundSn: string
  inboundTime: string
}
interface Inbound extends GoodsDocument {
  inboundTime: string
  status: number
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

export default finishedProducts<InboundRow, Inbound>(
  'finiProdInbound',
  ['inboundSn', '请输入成品入库编号'],
  ['inboundTime', '入库时间'],
  {
    noun: '成品入库单',
    card: row => [
      ['入库编号', row.inboundSn],
      ['入库时间', row.inboundTime],
      ['业务部门', row.deptName],
    ],
    detail({ row, form, load }) {
      const items = listOf(form.finiProdInboundDetailsList)
      const amount = ({ inboundNum, price }: (typeof items)[number]) =>
        textOf(inboundNum) && textOf(price) && multiply(inboundNum, price)
      return [
        rows(
          form.id !== undefined && [
            '汇总',
            totals(
              items.map(amount),
              items.map(item => item.inboundNum),
            ),
          ],
          ['入库时间', form.inboundTime],
          ['合同', contractOf(row, load)],
          ['入库类型', labelFor(form.status, load(getInboundType))],
        ),
        goodsTable(items, item => [
          ['成品编号', expandableText(item.inboundSn)],
          ['成品名称', item.finiProdName],
          ['成品类型', ''],
          ['规格型号', item.specType],
          ['计量单位', item.measureUnit],
          ['入库成品数量', item.inboundNum],
          ['成品单价', item.price],
          ['成品总价', amount(item)],
          ['仓库名称', item.smName],
        ]),
        ...picturesAndRemark(form),
      ]
    },
  },
)
