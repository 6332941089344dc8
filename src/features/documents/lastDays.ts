import type { Load } from '@/engines/approval/kind'
import type { GrowingList } from '@/engines/list/list'
import { inDays, today } from '@/platform/dates'

/** Limits a list to the last `days` days, unless the user has chosen a period. */
export const lastDays =
  (days: number, load: Load): Load =>
  query => {
    if (query.searchStartDate || query.searchEndDate) return load(query)
    return load({ ...query, searchStartDate: inDays(-days), searchEndDate: today() })
  }

/** A note that tells the user about this limit. */
export const toldLastDays =
  (days: number): GrowingList['note'] =>
  (tab, { searchStartDate, searchEndDate }) =>
    tab > 1 && !searchStartDate && !searchEndDate && `最近${days}天的申请，更早的请选择时间`
