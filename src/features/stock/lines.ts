import { among, number, pick, rows, shows } from '@/engines/form/fields'
import type { Field, Fields } from '@/engines/form/form'
import { times } from '@/platform/figures'
import { onShow } from '@/screens/hooks'
import { choicesFrom, named } from '@/widgets/choices'
import { listCommodity, supplierAllList, type Commodity, type Named, type OrderLine } from './api'
import { removal } from './documentForm'

/** What is bought, with where and for how much. Figures are kept as they were typed. */
export interface TradeLine {
  commodityName: string
  supplierIndex: number | null
  supplierId: string | number | null
  supplierName?: string
  purchaseNum: string | null
  price: string | null
  amount: number
}
export type CommodityLine = TradeLine & Commodity

export const untraded = {
  purchaseNum: null,
  price: null,
  amount: 0,
  supplierIndex: null,
  supplierId: null,
}
export const commodityLine = <Row extends Named>(row: Row): Row & TradeLine => ({
  ...row,
  ...untraded,
  commodityName: row.name,
})
/** The price follows whichever of the two figures is typed last. An emptied one counts as 0. */
export function amountOf(quantity: string | null | undefined, price: string | null) {
  return quantity == null || price == null ? undefined : times(quantity, price)
}

/** The forms have names of their own for the same things. */
export interface Words {
  type: string
  name: string
  supplier: string
  quantity: string
  price: string
}
const stored = { type: '物资类型', name: '物资名称' }

export const goods = (
  {
    typeName,
    commodityName,
    specType,
    measureUnit,
  }: Pick<OrderLine, 'typeName' | 'commodityName' | 'specType' | 'measureUnit'>,
  words: Pick<Words, 'type' | 'name'> = stored,
): Field<never>[] => [
  shows(words.type, typeName),
  shows(words.name, commodityName),
  shows('规格型号', specType),
  shows('计量单位', measureUnit),
]
/** Loads the suppliers, and gives the fields of a line. */
export function tradeFields() {
  const suppliers = choicesFrom(supplierAllList, named('id', 'name'))
  void suppliers.load()
  return (
    line: CommodityLine,
    words: Words = { ...stored, supplier: '供应商名称', quantity: '数量', price: '单价' },
  ): Fields<CommodityLine> => {
    const count = () => void (line.amount = amountOf(line.purchaseNum, line.price) ?? line.amount)
    return [
      goods(line, words),
      pick<CommodityLine, Named>('supplierId', words.supplier, suppliers, {
        placeholder: '请选择供应商',
        changed(_, chosen) {
          line.supplierName = chosen?.text
          line.supplierIndex = chosen ? suppliers.list.indexOf(chosen) : null
        },
      }),
      number('purchaseNum', words.quantity, { placeholder: '请输入采购数量', changed: count }),
      number('price', words.price, { placeholder: '请输入单价', changed: count }),
      shows('总金额', line.amount),
    ]
  }
}

/** Commodities are found by their number or their name. The list is asked for anew whenever the form is shown. */
function commodities() {
  const list = choicesFrom(listCommodity, (all: Commodity[]) =>
    all.map(row => ({ value: row.id, text: `${row.id}-${row.name}`, row })),
  )
  onShow(() => void list.load())
  return list
}
/** The lines of a document that are made of commodities. */
export function commodityLines<Key extends string, Line extends CommodityLine>(
  key: Key,
  button: string,
  made: (row: Commodity) => Line,
  fields: (line: CommodityLine) => Fields<CommodityLine> = tradeFields(),
): () => Field<Record<Key, Line[]>> {
  const list = commodities()
  return () =>
    rows<Record<string, Line[]>, Line>(key, '商品', {
      adds: {
        [button]: among<Line, Commodity>(list, row =>
          made({ ...row, ...{ inspectContent: row.name, number: row.id } }),
        ),
      },
      fields: line => fields(line),
      ...removal,
    }) as Field<Record<Key, Line[]>>
}
