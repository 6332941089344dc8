import { acceptedRows, answered } from '@/backend/loading'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { isOk, listOf } from '@/backend/wire'
import type { Ranking, RankingRow } from '@/engines/ranking/ranking'
import { open } from '@/screens/stack'
import {
  rankByOvertime,
  getOvertimeOf,
  rankByWriteoffs,
  getWriteoffsOf,
  type DeptAttendanceRank,
  type Period,
} from './api'
import { getScoreRankList, type ScoreRankBoard, type ScoreRankEntry } from './points'
import { getDeptWorkRecordRankList } from './workRecords'

const periodOf = ([startDate, endDate]: [string, string]): Period => ({ startDate, endDate })
const rowsOf = async <Row>(request: Promise<ApiResponse<Row[]>>) =>
  acceptedRows<Row>(await answered(request)).rows

/** The users behind a department's figure, by the type that the page's address carries. */
export const userLists = { overtime: getOvertimeOf, writeoff: getWriteoffsOf }

const attendance = (type: keyof typeof userLists, load: typeof rankByOvertime): Ranking => ({
  periods: ['当年', '季度', '当月', '今日'],
  start: '今日',
  load: async range => (await rowsOf(load(periodOf(range)))).map(deptRow),
  open: (deptId, range) =>
    open('/pages/home/homeIndex/deptUserList', { params: { deptId, range, type } }),
})
/** A department without anybody in it has no share. */
const share = (part?: number | null, whole?: number | null, pct?: number | null) => ({
  pct: pct ?? 0,
  label: `${part ?? 0}/${whole ?? 0}  ${pct ?? 0}%`,
})
const deptRow = ({ deptId, deptName, params }: DeptAttendanceRank): RankingRow => ({
  id: deptId,
  caption: deptName,
  ...share(params?.count, params?.userCount, params?.pct),
})
export const overtime = attendance('overtime', rankByOvertime)
export const writeoff = attendance('writeoff', rankByWriteoffs)

export const workLogs: Ranking = {
  periods: ['当年', '季度', '当月', '昨日'],
  start: '昨日',
  legend: '实报数/应报数 实报率',
  load: async range =>
    (await rowsOf(getDeptWorkRecordRankList(periodOf(range)))).map(
      ({ deptId, deptName, reportNum, reportTotal, pct }) => ({
        id: deptId,
        caption: deptName,
        ...share(reportNum, reportTotal, pct),
      }),
    ),
  open: deptId => open('/pages/modules/officeAuto/workRecord/deptUserList', { deptId }),
}

/** The first entry of each list fills nine tenths of its bar and sets the scale for the others. */
export function scoreRows(board?: ScoreRankBoard | null): RankingRow[] {
  const rows = (entries: ScoreRankEntry[], low: boolean) => {
    // Of the high ones, somebody below zero has no bar.
    const amount = low ? Math.abs : Number
    const scale = amount(entries[0]?.scoreSum ?? 0)
    return entries.map(({ nickName, deptName, scoreSum }, i) => ({
      id: `${low ? 'low' : 'high'}-${i}`,
      caption: nickName,
      note: deptName,
      pct: scale ? (90 * amount(scoreSum)) / scale : 0,
      label: `${scoreSum}分`,
      low,
    }))
  }
  return [
    ...rows(listOf(board?.redList), false),
    ...rows(listOf<ScoreRankEntry>(board?.blackList).reverse(), true),
  ]
}
export const points: Ranking = {
  periods: ['当年', '季度', '当月'],
  start: '当年',
  async load(range) {
    const answer = await answered(getScoreRankList(periodOf(range)))
    if (!answer.data && !isOk(answer)) throw new RequestFailure(answer.msg ?? '')
    return scoreRows(answer.data)
  },
}
