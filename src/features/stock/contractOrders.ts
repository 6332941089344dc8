/*
 * Lists contract orders under status tabs and shows the detail of a single sales order. The list
 * engine calls load with the status of the chosen tab and a page number, and tapping a card opens
 * the order page with its id and status. The sales order is fetched by the id in the page query
 * and laid out as rows, a table of goods and a remark.
 */
import { listOf } from '@/backend/response'
import { defineList } from '@/engines/list/list'
import { defineRecord } from '@/engines/record/record'
import { textSection, rows, section, table } from '@/engines/record/sections'
import { open } from '@/screens/stack'
import {
  contractOrderChanged,
  getContractOrderList,
  getSalesOrderDetail,
  type ContractOrder,
  type SalesOrder,
} from './api'

/**
 * The position in this array is the status sent to the server, so 待审批 queries status 0 and 取消
 * queries status 4. Reordering the names would change what the tabs load.
 */
const states = ['待审批', '审核通过', '发货', '收货', '取消']
const home = '/pages/modules/officeAuto/homeCollaborate/page/smpart-park/order-contract'

export const contractOrders = defineList<ContractOrder>({
  async load({ status, pageNum }) {
    const response = await getContractOrderList({ status, pageNum })
    // The response has no total: an empty page marks the end.
    const total = listOf(response.data).length ? Number.MAX_SAFE_INTEGER : 0
    return { ...response, total }
  },
  // A change announced through this event reloads the list, so the tabs don't keep showing
  // outdated orders.
  setup: ({ reload }) => contractOrderChanged.on(reload),
  tabs: [
    { text: '全部', query: { status: '' } },
    ...states.map((text, status) => ({ text, query: { status } })),
  ],
  empty: '没有找到数据哦',
  card: row => ({
    title: row.params?.contract_name,
    aside: row.createTime,
    lines: [
      ['说明', row.params?.des],
      ['金额', row.money],
    ],
  }),
  open: ({ id, status }) => open(`${home}/order-detail/order-detail`, { order_id: id, status }),
})

export const openSalesOrder = (id: string) => open(`${home}/sale-order/sale-order`, { id })
export const salesOrder = defineRecord<SalesOrder>({
  // Without an id in the query, the page shows order 56.
  needsNoRecord: true,
  form: ({ query: { id }, load }) => load(getSalesOrderDetail, id || '56')?.data,
  detail: ({ form }) => [
    rows(
      ['客户名称', form.clientName],
      ['业务部门', form.deptName],
      ['业务人员', form.userName],
      ['销售日期', form.saleDate],
    ),
    section(
      '',
      table(form.tsalesOrderDetails, line => [
        ['商品名称', line.commodityName],
        ['规格型号', line.specType],
        ['计量单位', line.measureUnit],
        ['数量', line.commodityNumber],
        ['单价', line.unitPrice],
        ['金额', line.amount],
      ]) ?? rows(['商品', '暂无数据']),
    ),
    textSection('备注', form.remark),
  ],
})
