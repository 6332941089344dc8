import { listOf, textOf, type Arrived } from '@/backend/wire'
import type { Ask } from '@/engines/record/answers'
import type { Link } from '@/engines/record/sections'
import { day, text } from '@/engines/list/filter'
import { sum } from '@/platform/figures'
import { ask as tell } from '@/platform/notices'
import { listContract } from '@/features/stock/api'
import type { BusinessType } from './api'
import { goodsDocument, type GoodsDocument, type GoodsRow } from './goodsDocument'
import type { Own } from '@/engines/approval/kind'

export interface ProductRow extends GoodsRow {
  contractId: number
}

/** Defines an approval for finished products that are received or issued. Both have the same filters. */
export const finishedProducts = <Row extends ProductRow, Form extends GoodsDocument>(
  type: BusinessType,
  [number, numberPrompt]: [key: string, prompt: string],
  [time, timePrompt]: [key: string, prompt: string],
  own: Own<Row, Form>,
) =>
  goodsDocument<Row, Form>(type, {
    filter: [text(number, numberPrompt, { unset: null }), day(time, timePrompt, { unset: null })],
    resetLoads: true,
    ...own,
  })

/** Returns the number, content and supplier of a contract, from the list of contracts. */
export function contractOf({ contractId }: Arrived<ProductRow>, ask: Ask) {
  const contract = listOf(ask(listContract)?.rows).find(
    ({ id }) => textOf(id) === textOf(contractId),
  )
  return (
    contract && [contract.contractSn, contract.context, contract.supplierName].map(textOf).join(' ')
  )
}
export const totals = (amounts: unknown[], quantities: unknown[]) =>
  `金额：${sum(amounts)}\t数量：${sum(quantities)}`

/** A cell whose text may not fit its column. A tap shows the whole text. */
export const wholeText = (value: unknown): Link[] => [
  {
    text: textOf(value),
    open: () => tell({ title: '内容', content: textOf(value), confirmText: '关闭', cancel: false }),
  },
]
