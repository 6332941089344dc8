import { expectRows, expectJson } from '@/backend/loading'
import type { ApiResponse } from '@/backend/request'
import { datesOf, share, type Ranking, type RankingRow } from '@/engines/ranking/ranking'
import { open } from '@/screens/stack'
import {
  rankByOvertime,
  getOvertimeOf,
  rankByWriteoffs,
  getWriteoffsOf,
  type DeptAttendanceRank,
} from './api'

const rowsOf = async <Row>(request: Promise<ApiResponse<Row[]>>) =>
  expectRows<Row>(await expectJson(request)).rows

/** The requests for the users of a department, by the page parameter `type`. */
export const userLists = { overtime: getOvertimeOf, writeoff: getWriteoffsOf }

const attendance = (type: keyof typeof userLists, load: typeof rankByOvertime): Ranking => ({
  periods: ['当年', '季度', '当月', '今日'],
  start: '今日',
  load: async range => (await rowsOf(load(datesOf(range)))).map(deptRow),
  open: (deptId, range) =>
    open('/pages/home/homeIndex/deptUserList', { params: { deptId, range, type } }),
})
const deptRow = ({ deptId, deptName, params }: DeptAttendanceRank): RankingRow => ({
  id: deptId,
  caption: deptName,
  ...share(params?.count, params?.userCount, params?.pct),
})
export const overtime = attendance('overtime', rankByOvertime)
export const writeoff = attendance('writeoff', rankByWriteoffs)
export { points, scoreRows, workLogs } from '@/features/assessment/api'
