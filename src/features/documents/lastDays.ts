import type { Load } from '@/engines/approval/kind'
import type { ListDefinition } from '@/engines/list/list'
import { addDays, today } from '@/platform/dates'

/** Limits a list to the last `days` days, unless the user has selected a period. */
export const lastDays =
  (days: number, load: Load): Load =>
  query => {
    if (query.searchStartDate || query.searchEndDate) return load(query)
    return load({ ...query, searchStartDate: addDays(-days), searchEndDate: today() })
  }

/** A note that tells the user about this limit. */
export const lastDaysNote =
  (days: number): ListDefinition['note'] =>
  (tab, { searchStartDate, searchEndDate }) =>
    tab > 1 && !searchStartDate && !searchEndDate && `最近${days}天的申请，更早的请选择时间`
