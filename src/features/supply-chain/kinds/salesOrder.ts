import { text } from '@/engines/list/filter'
import { rows } from '@/engines/record/sections'
import {
  goodsDocument,
  filesAndRemark,
  goodsTable,
  type GoodsDocument,
  type GoodsRow,
} from '../goodsDocument'

interface SalesOrderRow extends GoodsRow {
  salesOrderSn: string
  saleDate: string
  createTime: string
}
interface SalesOrder extends GoodsDocument {
  salesOrderSn: string
  clientName: string
  contractName: string
  saleDate: string
  tsalesOrderDetails: {
    commodityName: string
    specType: string
    measureUnit: string
    commodityNumber: number
    unitPrice: number
    amount: number
  }[]
}

export default goodsDocument<SalesOrderRow, SalesOrder>('salesOrder', {
  noun: '销售单',
  filter: [text('salesOrderSn', '请输入销售单编号')],
  card: row => [
    ['销售单编号', row.salesOrderSn],
    ['销售日期', row.saleDate],
    ['申请时间', row.createTime],
  ],
  detail: ({ form }) => [
    rows(
      ['销售单编号', form.salesOrderSn],
      ['客户名称', form.clientName],
      ['合同', form.contractName],
      ['销售日期', form.saleDate],
    ),
    goodsTable(form.tsalesOrderDetails, item => [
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
