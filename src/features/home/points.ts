import { get, post, quiet, switching } from '@/backend/request'
import type { Period } from './api'

export interface ScoreRankEntry {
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
}
export interface ScoreDetail {
  id: string | number
  businessDate: string
  createTime: string
  optionType: string
  optionSubType: string
  optionContext: string
  remark: string
  score: number
  /** 0 pending, 1 approved, 2 rejected. */
  approvalStatus: number
}
export interface ScoreApplication {
  optionCode: string
  userId: string | number
  nickName: string
  remark: string
  /** 0 none, 1 to 3 a first to third prize, 4 an encouragement. */
  prizeType?: number
  score?: number
  upload: { url: string; isShow: boolean; name: string }[]
  businessDate: string
  approvalList?: unknown[]
}
const at = (name: string) => switching(`/hr/scoreRank/${name}`)

export const getScoreRankList = (query: Period) =>
  quiet.get<ScoreRankBoard>(at('getScoreRankList'), query)
export const getScoreRankDetailList = (query: Period & { userId: string | number }) =>
  get<ScoreDetail[]>(at('getScoreRankDetailList'), query)
export const getScoreOption = (query: {
  status: string
  exportType?: string
  optionCode?: string
}) => get<ScoreOption[]>(at('getScoreOption'), query)
export const addScoreDetailPersonal = (body: ScoreApplication) =>
  post(at('addScoreDetailPersonal'), body)
