import type { PeriodName } from '@/widgets/periods'

export interface RankingRow {
  id: string | number
  caption: string
  /** Stands at the other end of the caption. */
  note?: string
  /** How much of the bar is filled, in percent. */
  pct: number
  label: string
  /** One of those at the end of the ranking. */
  low?: boolean
}
/** The first and the last day, as yyyy-mm-dd. */
export type Range = [start: string, end: string]

/** A ranking over a period that the user chooses. */
export interface Ranking {
  periods: PeriodName[]
  /** The period at first. */
  start: PeriodName
  /** Says what the figures in the bars mean. */
  legend?: string
  load: (range: Range) => Promise<RankingRow[]>
  open?: (id: RankingRow['id'], range: Range) => void
}

/** A range as the back-ends want it. */
export const datesOf = ([startDate, endDate]: Range) => ({ startDate, endDate })

/** A department without anybody in it has no share. */
export const share = (part?: number | null, whole?: number | null, pct?: number | null) => ({
  pct: pct ?? 0,
  label: `${part ?? 0}/${whole ?? 0}  ${pct ?? 0}%`,
})
