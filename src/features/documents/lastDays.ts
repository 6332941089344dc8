import type { Load } from '@/engines/approval/kind'
import type { GrowingList } from '@/engines/list/list'
import { inDays, today } from '@/platform/dates'

/** Nobody looks for what they decided long ago, unless they say so. */
export const lastDays =
  (days: number, load: Load): Load =>
  query => {
    if (query.searchStartDate || query.searchEndDate) return load(query)
    return load({ ...query, searchStartDate: inDays(-days), searchEndDate: today() })
  }

/** Whoever looks for an older one must know that. */
export const toldLastDays =
  (days: number): GrowingList['note'] =>
  (tab, { searchStartDate, searchEndDate }) =>
    tab > 1 && !searchStartDate && !searchEndDate && `最近${days}天的申请，更早的请选择时间`
