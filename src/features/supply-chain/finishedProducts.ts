import { listOf, textOf, type Unchecked } from '@/backend/response'
import type { KindOverrides } from '@/engines/approval/kind'
import { date, text } from '@/engines/list/filter'
import type { LoadData } from '@/engines/record/requests'
import type { Link } from '@/engines/record/sections'
import { listContract } from '@/features/stock/api'
import { sum } from '@/platform/figures'
import { ask as tell } from '@/platform/notices'
import type { BusinessType } from './api'
import { goodsDocument, type GoodsDocument, type GoodsRow } from './goodsDocument'

export interface ProductRow extends GoodsRow {
  contractId: number
}

/** Defines an approval for finished products that are received or issued. Both have the same filters. */
export const finishedProducts = <Row extends ProductRow, Form extends GoodsDocument>(
  type: BusinessType,
  [number, numberPrompt]: [key: string, prompt: string],
  [time, timePrompt]: [key: string, prompt: string],
  options: KindOverrides<Row, Form>,
) =>
  goodsDocument<Row, Form>(type, {
    filter: [
      text(number, numberPrompt, { emptyValue: null }),
      date(time, timePrompt, { emptyValue: null }),
    ],
    reloadOnReset: true,
    ...options,
  })

/** Returns the number, content and supplier of a contract, from the list of contracts. */
export function contractOf({ contractId }: Unchecked<ProductRow>, load: LoadData) {
  const contract = listOf(load(listContract)?.rows).find(
    ({ id }) => textOf(id) === textOf(contractId),
  )
  return (
    contract && [contract.contractSn, contract.context, contract.supplierName].map(textOf).join(' ')
  )
}
export const totals = (amounts: unknown[], quantities: unknown[]) =>
  `金额：${sum(amounts)}\t数量：${sum(quantities)}`

/** A cell whose text may not fit its column. A tap shows the whole text. */
export const expandableText = (value: unknown): Link[] => [
  {
    text: textOf(value),
    open: () => tell({ title: '内容', content: textOf(value), confirmText: '关闭', cancel: false }),
  },
]
