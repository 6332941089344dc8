/*
 * Defines the lists from which forms pick inbound lines, outbound lines and finished products.
 * Documents are flattened into their lines when a page is loaded, and a WeakMap remembers the
 * document of each line for the group headings and the keys.
 */
import { expectRows } from '@/backend/loading'
import { listOf, textOf, type Unchecked, type ApiRecord } from '@/backend/response'
import { lazyChoices, select, text } from '@/engines/list/filter'
import { defineList } from '@/engines/list/list'
import { toChoices } from '@/widgets/choices'
import {
  commodityTypeAllList,
  listFinishedProduct,
  listInbound,
  listOutbound,
  type Commodity,
  type Named,
  type OrderLine,
  type StockOrder,
} from './api'

/**
 * Moves the types from `rows` to `data` and keeps the rest of the response.
 */
const types = async () => {
  const { rows, ...response } = await commodityTypeAllList()
  return { ...response, data: rows as Named[] }
}
const filter = [
  text('finiProdSn', '请输入成品编号', { emptyValue: undefined }),
  text('name', '请输入成品名称', { emptyValue: undefined }),
  select('typeId', '请选择成品类型', lazyChoices(types, toChoices('id', 'name')), {
    emptyValue: undefined,
  }),
]

/** The document that contains a line, and its index there. Kept separately, so that they aren't sent with the line. */
const originOf = new WeakMap<object, { order: Unchecked<StockOrder>; place: number }>()
/** Defines a list for selecting lines of documents. The server returns pages of documents, not of lines. */
const orderLines = (request: typeof listInbound, number: 'inboundSn' | 'outboundSn') =>
  defineList<OrderLine>({
    async load(query: ApiRecord) {
      const response = await request({ ...query, status: '4' })
      const { rows: orders, total } = expectRows<Unchecked<StockOrder>>(response)
      const rows = orders.flatMap(order =>
        listOf<OrderLine>(order.inboundDetais ?? order.outboundDetais).map((line, place) => {
          // The map is keyed by the object itself, so `group` and `keyOf` find an entry only for
          // this same object, not for a copy.
          originOf.set(line, { order, place })
          return line
        }),
      )
      // The total counts documents, while the list holds lines, so it can't serve as the number of
      // rows. With 26 documents, page 1 reports a huge total because 25 < 26, and page 2 reports 0
      // because 50 >= 26.
      const isLast = Number(query.pageNum) * Number(query.pageSize) >= total
      return { ...response, rows, total: isLast ? 0 : Number.MAX_SAFE_INTEGER }
    },
    pageSize: 25,
    filter,
    applyText: '搜索',
    group(line) {
      const { order } = originOf.get(line) ?? {}
      return [order?.[number], order?.userName, order?.tradeTime]
        .map(textOf)
        .filter(Boolean)
        .join(' - ')
    },
    collapsible: 'each',
    card: line => ({
      title: line.commodityName,
      lines: [
        ['规格型号', line.specType],
        ['数量', `${textOf(line.purchaseNum ?? line.outboundNum)}${textOf(line.measureUnit)}`],
        ['单价', line.price],
      ],
    }),
    picker: 'several',
    // The index tells apart lines of one document, such as `RK2026001/0` and `RK2026001/1`.
    // Without a document number there is no key.
    keyOf(line) {
      const { order, place } = originOf.get(line) ?? {}
      return order?.[number] && `${textOf(order[number])}/${place}`
    },
    submitText: '保存',
  })
export const inboundLines = orderLines(listInbound, 'inboundSn')
export const outboundLines = orderLines(listOutbound, 'outboundSn')

export const finishedProducts = defineList<Commodity & { finiProdSn: string }>({
  load: listFinishedProduct,
  pageSize: 25,
  filter,
  applyText: '搜索',
  card: row => ({
    title: row.name,
    lines: [
      ['成品编号', row.finiProdSn],
      ['规格型号', row.specType],
    ],
  }),
  picker: true,
})
