import { labelFor } from '@/backend/response'
import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import { getSetList } from '../api'
import {
  goodsDocument,
  filesAndRemark,
  goodsTable,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface Settlement {
  salesSettlementSn: string
  projectName: string
  clientName: string
  closingDate: string
}
interface SettlementRow extends GoodsRow, Settlement {
  createTime: string
}
interface SettlementForm extends GoodsDocument, Settlement {
  materialType: string
  shouldAmount: number
  shouldNumber: number
  settlementDetails: {
    commodityName: string
    specType: string
    measureUnit: string
    commodityNumber: number
    unitPrice: number
    amount: number
  }[]
}

export default goodsDocument<SettlementRow, SettlementForm>('settlement', {
  noun: '销售结算单',
  filter: [text('salesSettlementSn', '请输入销售结算单编号')],
  card: row => [
    ['销售结算编号', row.salesSettlementSn],
    ['项目名称', row.projectName],
    ['客户名称', row.clientName],
    ['结算日期', row.closingDate],
    ['申请时间', row.createTime],
  ],
  detail: ({ form, load }) => [
    rows(
      ['销售结算单编号', form.salesSettlementSn],
      ['项目名称', form.projectName],
      ['客户名称', form.clientName],
      ['物料类型', labelFor(form.materialType, load(getSetList))],
      ['结算日期', form.closingDate],
      ['汇总金额', form.shouldAmount, 'main'],
      ['汇总数量', form.shouldNumber],
    ),
    goodsTable(form.settlementDetails, item => [
      ['商品名称', item.commodityName],
      ['规格型号', item.specType],
      ['计量单位', item.measureUnit],
      ['数量', item.commodityNumber],
      ['单价', item.unitPrice],
      ['金额', item.amount],
    ]),
    ...filesAndRemark(form),
  ],
})
