import dayjs from 'dayjs'
import { expectRows, expectJson, throwIfRefused } from '@/backend/loading'
import { path, post, quiet, withProfilePrefix } from '@/backend/request'
import { listOf, textOf, type Unchecked } from '@/backend/response'
import { datesOf, share, type Ranking, type RankingRow } from '@/engines/ranking/ranking'
import type { Period } from '@/features/home/api'
import { open } from '@/screens/stack'

interface DeptWorkRecordRank {
  deptId: string | number
  deptName: string
  reportNum: number
  reportTotal: number
  pct: number
}
export interface UploadedFile {
  /** A path on the gateway. */
  url: string
  isShow: boolean
  name: string
}
/** One piece of work. */
export interface DutyRecordEntry {
  content: string
  filesList: UploadedFile[]
}
/** The entries of each duty, by the duty's id. */
export type DutyRecordMap = Record<string, DutyRecordEntry[]>
/** The work log of a person for one day. */
export interface WorkRecord {
  id?: number
  userId: string | number
  recordDate: string
  morningDone?: string
  afternoonDone?: string
  overtimeDone?: string
  status?: number | string
  /** Only in responses: the `dutyRecordMap` as JSON. */
  recordJson?: string
  /** Only in requests. */
  params?: { dutyRecordMap: DutyRecordMap }
}
export interface Duty {
  id: string | number
  dutyName?: string
  /** Some duties of the post have their name here. */
  postName?: string
}
export interface DutyMap {
  postDuty: Duty[]
  deptDuty: Duty[]
}
export const nameOfDuty = ({ dutyName, postName }: Unchecked<Duty>) => textOf(dutyName ?? postName)
export interface UserWorkRecordRank {
  userId: string | number
  nickName: string
  /** Empty while the day's log is missing. */
  createTime?: string
}
/** Returns the first and the last day of a month. */
export const daysOfMonth = (month: string): Period => ({
  startDate: `${month}-01`,
  endDate: dayjs(`${month}-01`).endOf('month').format('YYYY-MM-DD'),
})

const records = (name: string) => withProfilePrefix(`/hr/workRecord/${name}`)
type OfUser = { userId: string | number }

const getDeptWorkRecordRankList = (query: Period) =>
  quiet.get<DeptWorkRecordRank[]>(records('getDeptWorkRecordRankList'), query)
export const getUserWorkRecordRankList = (query: { deptId: string | number; recordDate: string }) =>
  quiet.get<UserWorkRecordRank[]>(records('getUserWorkRecordRankList'), query)
export const getDutyMapByUser = (userId: string | number) =>
  quiet.get<DutyMap>(withProfilePrefix(path`/hr/workRecord/getDutyMapByUser/${userId}`))
export const checkSubmittedToday = (query: OfUser & { date: string }) =>
  quiet.get<boolean>(records('checkSubmittedToday'), query)
export const getWorkRecordByDateAndUserId = (query: OfUser & { date: string }) =>
  quiet.get<WorkRecord>(records('getWorkRecordByDateAndUserId'), query)
export const getWordRecordDetail = (query: OfUser & { recordDate: string }) =>
  quiet.get<WorkRecord>(records('getWordRecordDetail'), query)
export const getWorkRecordList = (query: OfUser & Period) =>
  quiet.get<WorkRecord[]>(records('getWorkRecordList'), query)
export const addWorkRecord = (body: WorkRecord) => post(records('add'), body)
export const updateWorkRecord = (body: WorkRecord) => post(records('update'), body)

/** The share of due work logs that each department has filed. */
export const workLogs: Ranking = {
  periods: ['当年', '季度', '当月', '昨日'],
  start: '昨日',
  legend: '实报数/应报数 实报率',
  load: async range =>
    expectRows<DeptWorkRecordRank>(
      await expectJson(getDeptWorkRecordRankList(datesOf(range))),
    ).rows.map(({ deptId, deptName, reportNum, reportTotal, pct }) => ({
      id: deptId,
      caption: deptName,
      ...share(reportNum, reportTotal, pct),
    })),
  open: deptId => open('/pages/modules/officeAuto/workRecord/deptUserList', { deptId }),
}

interface ScoreRankEntry {
  nickName: string
  deptName: string
  scoreSum: number
}
export interface ScoreRankBoard {
  redList?: ScoreRankEntry[]
  blackList?: ScoreRankEntry[]
}
export interface ScoreOption {
  optionCode: string
  optionType: string
  optionSubType: string
  /** The text of the rule. */
  context: string
  /** Without the bonus for a prize. */
  score: number
}
export interface ScoreDetail {
  id: string | number
  /** The id of the approval. */
  applyUid: string
  businessDate: string
  createTime: string
  optionType: string
  optionSubType: string
  /** The text of the rule. Only one of the two is filled. */
  context?: string
  optionContext?: string
  prizeType: number | string
  remark: string
  score: number
  /** 0: pending, 1: approved, 2: rejected. */
  approvalStatus: number
}
export interface ScoreApplication {
  optionCode: string
  userId: string | number
  nickName: string
  remark: string
  /** 0: none, 1 to 3: first to third prize, 4: encouragement prize. */
  prizeType?: number
  score?: number
  upload: UploadedFile[]
  businessDate: string
  approvalList?: unknown[]
}
const scores = (name: string) => withProfilePrefix(`/hr/scoreRank/${name}`)

const getScoreRankList = (query: Period) =>
  quiet.get<ScoreRankBoard>(scores('getScoreRankList'), query)
export const getScoreRankDetailList = (query: Period & { userId: string | number }) =>
  quiet.get<ScoreDetail[]>(scores('getScoreRankDetailList'), query)
export const getScoreOption = (query: {
  status: string
  exportType?: string
  optionCode?: string
}) => quiet.get<ScoreOption[]>(scores('getScoreOption'), query)
export const addScoreDetailPersonal = (body: ScoreApplication) =>
  post(scores('addScoreDetailPersonal'), body)

/** Returns the bars of the ranking. The first entry of each list fills 90 %, the others are in proportion. */
export function scoreRows(board?: ScoreRankBoard | null): RankingRow[] {
  const rows = (entries: ScoreRankEntry[], low: boolean) => {
    // In the upper list, entries below zero have no bar.
    const amount = low ? Math.abs : Number
    const scale = amount(entries[0]?.scoreSum ?? 0)
    return entries.map(({ nickName, deptName, scoreSum }, i) => ({
      id: `${low ? 'low' : 'high'}-${i}`,
      caption: nickName,
      note: deptName,
      pct: scale ? (90 * amount(scoreSum)) / scale : 0,
      label: `${scoreSum ?? 0}分`,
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
    const { data } = throwIfRefused(await expectJson(getScoreRankList(datesOf(range))))
    return scoreRows(data)
  },
}
