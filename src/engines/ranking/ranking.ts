import type { PeriodName } from '@/widgets/periods'

/** One bar of a ranking. */
export interface RankingRow {
  id: string | number
  caption: string
  /** A text at the right end of the caption. */
  note?: string
  /** The filled part of the bar, in percent. */
  pct: number
  /** The figures shown in the bar. */
  label: string
  /** Shows the row in red, as one of the last. A gap separates these rows from those above. */
  low?: boolean
}
/** The first and the last day, as yyyy-mm-dd. */
export type Range = [start: string, end: string]

/** A ranking for a period that the user chooses. */
export interface Ranking {
  /** The periods on offer. The user can also pick the days in a calendar. */
  periods: PeriodName[]
  /** The period that is selected at first. */
  start: PeriodName
  /** Explains the figures in the bars. */
  legend?: string
  load: (range: Range) => Promise<RankingRow[]>
  /** Called when the user taps a row. */
  open?: (id: RankingRow['id'], range: Range) => void
}

/** Returns a range as request parameters. */
export const datesOf = ([startDate, endDate]: Range) => ({ startDate, endDate })

/** Returns the bar for a part of a whole. Back-ends leave the numbers out for an empty department. */
export const share = (part?: number | null, whole?: number | null, pct?: number | null) => ({
  pct: pct ?? 0,
  label: `${part ?? 0}/${whole ?? 0}  ${pct ?? 0}%`,
})
