import { labelFor } from '@/backend/response'
import { select, date, text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { getSetList } from '../api'
import {
  goodsDocument,
  filesAndRemark,
  goodsTable,
  materials,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface StatementRow extends GoodsRow {
  purchaseStatementSn: string
  projectName: string
  closingDate: string
}
interface Statement extends GoodsDocument {
  purchaseStatementSn: string
  projectName: string
  materialType: string
  closingDate: string
  purchaseStatementDetailsList: {
    commodityName: string
    specType: string
    measureUnit: string
    inboundNum: number
    price: number
    amount: number
    contractPurchaseNum?: number
    contractPurchaseAmount?: number
  }[]
}

export default goodsDocument<StatementRow, Statement>('purchaseStatement', {
  noun: '采购结算单',
  filter: [
    select('materialType', '所有物资类型', materials),
    text('purchaseStatementSn', '请输入采购结算编号'),
    date('closingDate', '结算日期', { emptyValue: '' }),
  ],
  card: row => [
    ['采购结算单编号', row.purchaseStatementSn],
    ['项目名称', row.projectName],
    ['结算日期', row.closingDate],
  ],
  detail: ({ form, load }) => [
    rows(
      ['采购结算单编号', form.purchaseStatementSn],
      ['项目名称', form.projectName],
      ['物料类型', labelFor(form.materialType, load(getSetList))],
      ['结算日期', form.closingDate],
    ),
    goodsTable(form.purchaseStatementDetailsList, item => [
      ['物资名称', item.commodityName],
      ['规格型号', item.specType],
      ['计量单位', item.measureUnit],
      ['数量', item.inboundNum],
      ['单价', item.price],
      ['总金额', item.amount],
      ['合同总体采购量', item.contractPurchaseNum || 0],
      ['合同总体采购金额', item.contractPurchaseAmount || 0],
    ]),
    ...filesAndRemark(form),
  ],
})
