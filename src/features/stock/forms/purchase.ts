/*
 * Defines the purchase form, where the selected type decides whether raw materials or finished
 * products are edited and sent. Setup creates the shared fields and their choices once, and
 * `fields` then combines them with the lines of the current type. Raw materials are picked from a
 * list on the form and finished products on a page of their own, but both get the same supplier,
 * price and amount fields.
 */
import { date, heading, select, rows, text } from '@/engines/form/fields'
import { openForResult } from '@/screens/stack'
import { numberedFrom1 } from '@/widgets/choices'
import type { Commodity } from '../api'
import { materialType, removeOptions, stockDocument, voucher } from '../documentForm'
import { commodityLine, commodityLines, tradeFields, type CommodityLine } from '../lines'

type Line = CommodityLine & { commodityId: string | number }
const labels = { supplier: '供应商', quantity: '原料数量', price: '原料单价' }
/**
 * The id is also stored as `commodityId`, the key that lines of both types have in common.
 */
const lineOf = (row: Commodity): Line => ({ ...commodityLine(row), commodityId: row.id })

interface Purchase {
  /** 1 raw materials, 2 finished products. Each has its own lines, and only those of the selected type are sent. */
  type: number
  materialType?: string
  tradeTime?: string
  remark?: string
  commoditySelectedList: Line[]
  finishedSelectedList: Line[]
}

export default stockDocument<Purchase>('purchase', {
  initialValues: () => ({ type: 1, commoditySelectedList: [], finishedSelectedList: [] }),
  setup(record) {
    const material = materialType()
    const trade = tradeFields()
    const materials = commodityLines('commoditySelectedList', '新增原料', lineOf, line =>
      trade(line, { ...labels, type: '商品类型', name: '原料名称' }),
    )
    const products = () =>
      rows<Purchase, Line>('finishedSelectedList', '商品', {
        addButtons: {
          async 新增成品() {
            const page = '/pages/modules/psi/control/purchase/finishedProduct'
            // If no row comes back, the empty result is returned as it is, and no line is built
            // from it.
            const row = await openForResult<Commodity>(page)
            // The other fields, such as the amount, are missing until the user has entered them.
            return row && ({ ...row, commodityName: row.name, commodityId: row.id } as Line)
          },
        },
        fields: line => trade(line, { ...labels, type: '成品类型', name: '成品名称' }),
        ...removeOptions,
      })
    return {
      fields: () => [
        select('type', '采购类型：', numberedFrom1('原料新增', '成品新增')),
        material,
        date('tradeTime', '采购时间：'),
        text('remark', '备注：'),
        voucher(),
        heading('商品列表'),
        record.type === 1 ? materials() : products(),
      ],
    }
  },
  // Both lists are taken out of `record`, so that the selected one is sent once, as
  // `purchaseDetails`. With type 2, the request has the type '2' and the finished products.
  toRequest: ({ type, commoditySelectedList, finishedSelectedList, ...record }) => ({
    ...record,
    type: String(type),
    contractUrlList: [],
    companyId: stockCompanyId,
    purchaseDetails: type === 1 ? commoditySelectedList : finishedSelectedList,
  }),
  rotation: 'portrait',
})

/** The id of the company that keeps the stock. */
export const stockCompanyId = 127
