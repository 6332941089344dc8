import { fromChoices, number, select, rows, readOnly } from '@/engines/form/fields'
import type { Field, Fields } from '@/engines/form/form'
import { multiply } from '@/platform/figures'
import { onShow } from '@/screens/hooks'
import { choicesFrom, toChoices } from '@/widgets/choices'
import { listCommodity, supplierAllList, type Commodity, type Named, type OrderLine } from './api'
import { removeOptions } from './documentForm'

/** A purchased item with its supplier and price. Numbers are kept as texts. */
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

export const blankTrade = {
  purchaseNum: null,
  price: null,
  amount: 0,
  supplierIndex: null,
  supplierId: null,
}
export const commodityLine = <Row extends Named>(row: Row): Row & TradeLine => ({
  ...row,
  ...blankTrade,
  commodityName: row.name,
})
/** Returns the amount, or undefined until both figures have been entered. A cleared figure counts as 0. */
export function amountOf(quantity: string | null | undefined, price: string | null) {
  return quantity == null || price == null ? undefined : multiply(quantity, price)
}

/** The labels of the fields, which differ between forms. */
export interface LineLabels {
  type: string
  name: string
  supplier: string
  quantity: string
  price: string
}
const defaultLabels = { type: '物资类型', name: '物资名称' }

export const goodsFields = (
  {
    typeName,
    commodityName,
    specType,
    measureUnit,
  }: Pick<OrderLine, 'typeName' | 'commodityName' | 'specType' | 'measureUnit'>,
  labels: Pick<LineLabels, 'type' | 'name'> = defaultLabels,
): Field<never>[] => [
  readOnly(labels.type, typeName),
  readOnly(labels.name, commodityName),
  readOnly('规格型号', specType),
  readOnly('计量单位', measureUnit),
]
/** Loads the suppliers, and returns a function for the fields of a line. */
export function tradeFields() {
  const suppliers = choicesFrom(supplierAllList, toChoices('id', 'name'))
  void suppliers.load()
  return (
    line: CommodityLine,
    labels: LineLabels = {
      ...defaultLabels,
      supplier: '供应商名称',
      quantity: '数量',
      price: '单价',
    },
  ): Fields<CommodityLine> => {
    const updateAmount = () => {
      line.amount = amountOf(line.purchaseNum, line.price) ?? line.amount
    }
    return [
      goodsFields(line, labels),
      select<CommodityLine, Named>('supplierId', labels.supplier, suppliers, {
        placeholder: '请选择供应商',
        onChange(_, selected) {
          line.supplierName = selected?.text
          line.supplierIndex = selected ? suppliers.list.indexOf(selected) : null
        },
      }),
      number('purchaseNum', labels.quantity, {
        placeholder: '请输入采购数量',
        onChange: updateAmount,
      }),
      number('price', labels.price, { placeholder: '请输入单价', onChange: updateAmount }),
      readOnly('总金额', line.amount),
    ]
  }
}

/** Commodities can be searched by number and name. The list is reloaded whenever the form is shown. */
function commodities() {
  const list = choicesFrom(listCommodity, (all: Commodity[]) =>
    all.map(row => ({ value: row.id, text: `${row.id}-${row.name}`, row })),
  )
  onShow(() => void list.load())
  return list
}
/** Returns a field for lines that are created from commodities. */
export function commodityLines<Key extends string, Line extends CommodityLine>(
  key: Key,
  button: string,
  toLine: (row: Commodity) => Line,
  fields: (line: CommodityLine) => Fields<CommodityLine> = tradeFields(),
): () => Field<Record<Key, Line[]>> {
  const list = commodities()
  return () =>
    rows<Record<string, Line[]>, Line>(key, '商品', {
      addButtons: {
        [button]: fromChoices<Line, Commodity>(list, row =>
          toLine({ ...row, inspectContent: row.name, number: row.id }),
        ),
      },
      fields: line => fields(line),
      ...removeOptions,
    }) as Field<Record<Key, Line[]>>
}
