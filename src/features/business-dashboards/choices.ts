import type { Dated, RowTap } from '@/engines/chart/board'

/** The approval states with their codes. */
export const approvalStates = [
  ['在途', 1],
  ['已审批', 2],
] as const
export type Status = (typeof approvalStates)[number][1]

/** The parameters of the board that opens for a company. It starts with the current selection. */
export const drillDownQuery = <Row extends Dated & { companyId?: number }>(
  { row, timeIndex, yearMothDayIndex }: RowTap<Row>,
  dataIndex: number,
) => ({ companyName: row.name, companyId: row.companyId, dataIndex, timeIndex, yearMothDayIndex })
