import { listOf, textOf } from '@/backend/wire'
import type { Ask } from '@/engines/record/answers'
import type { Line } from '@/engines/record/sections'
import { listCommodity } from '@/features/stock/api'

/** What goes in and out of a warehouse names its goods; their kind and size stand in the list of all goods. */
export function commodityLines(commodityId: unknown, ask: Ask): Line[] {
  const commodity = listOf(ask(listCommodity)?.rows).find(
    ({ id }) => textOf(id) === textOf(commodityId),
  )
  return [
    ['物资类型', commodity?.typeName],
    ['规格型号', commodity?.specType],
    ['计量单位', commodity?.measureUnit],
  ]
}
