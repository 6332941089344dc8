import type { Dated, Tap } from '@/engines/chart/board'

/** What waits for a decision, and what has got it. */
export const states = [
  ['在途', 1],
  ['已审批', 2],
] as const
export type Status = (typeof states)[number][1]

/** What the board behind a company starts with. */
export const choicesOf = <Row extends Dated & { companyId?: number }>(
  { row, timeIndex, yearMothDayIndex }: Tap<Row>,
  dataIndex: number,
) => ({ companyName: row.name, companyId: row.companyId, dataIndex, timeIndex, yearMothDayIndex })
