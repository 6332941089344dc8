import type { Dated, Tap } from '@/engines/chart/board'

/** The approval states with their codes. */
export const states = [
  ['在途', 1],
  ['已审批', 2],
] as const
export type Status = (typeof states)[number][1]

/** The parameters of the board that opens for a company. It starts with the current selection. */
export const choicesOf = <Row extends Dated & { companyId?: number }>(
  { row, timeIndex, yearMothDayIndex }: Tap<Row>,
  dataIndex: number,
) => ({ companyName: row.name, companyId: row.companyId, dataIndex, timeIndex, yearMothDayIndex })
