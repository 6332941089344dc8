import { listOf, textOf } from '@/backend/response'
import type { LoadData } from '@/engines/record/requests'
import type { Line } from '@/engines/record/sections'
import { listCommodity } from '@/features/stock/api'

/** Looks up goods in the list of all goods, as warehouse documents lack their type, specification and unit. */
export function commodityLines(commodityId: unknown, load: LoadData): Line[] {
  const commodity = listOf(load(listCommodity)?.rows).find(
    ({ id }) => textOf(id) === textOf(commodityId),
  )
  return [
    ['物资类型', commodity?.typeName],
    ['规格型号', commodity?.specType],
    ['计量单位', commodity?.measureUnit],
  ]
}
