import { get, path, post, quiet, switching } from '@/backend/request'
import type { Period } from './api'

export interface DeptWorkRecordRank {
  deptId: string | number
  deptName: string
  reportNum: number
  reportTotal: number
  pct: number
}
/** What was done for each duty, by the duty's id. */
export type DutyRecordMap = Record<
  string,
  { content: string; filesList: { url: string; isShow: boolean; name: string }[] }[]
>
/** What one person did on one day. */
export interface WorkRecord {
  userId: string | number
  recordDate: string
  morningDone?: string
  afternoonDone?: string
  overtimeDone?: string
  status?: number | string
  /** As it is read: the `dutyRecordMap` as JSON text. */
  recordJson?: string
  /** As it is sent. */
  params?: { dutyRecordMap: DutyRecordMap }
}
export interface DutyMap {
  postDuty: { id: string | number; dutyName: string }[]
  deptDuty: { id: string | number; dutyName: string }[]
}
export interface UserWorkRecordRank {
  userId: string | number
  nickName: string
  /** Empty while the day's log is missing. */
  createTime?: string
}
const at = (name: string) => switching(`/hr/workRecord/${name}`)
type OfUser = { userId: string | number }

export const getDeptWorkRecordRankList = (query: Period) =>
  quiet.get<DeptWorkRecordRank[]>(at('getDeptWorkRecordRankList'), query)
export const getUserWorkRecordRankList = (query: { deptId: string | number; recordDate: string }) =>
  get<UserWorkRecordRank[]>(at('getUserWorkRecordRankList'), query)
export const getDutyMapByUser = (userId: string | number) =>
  get<DutyMap>(switching(path`/hr/workRecord/getDutyMapByUser/${userId}`))
export const checkSubmittedToday = (query: OfUser & { date: string }) =>
  get<boolean>(at('checkSubmittedToday'), query)
export const getWorkRecordByDateAndUserId = (query: OfUser & { date: string }) =>
  get<WorkRecord>(at('getWorkRecordByDateAndUserId'), query)
export const getWordRecordDetail = (query: OfUser & { recordDate: string }) =>
  get<WorkRecord>(at('getWordRecordDetail'), query)
export const getWorkRecordList = (query: OfUser & Period) =>
  get<WorkRecord[]>(at('getWorkRecordList'), query)
export const addWorkRecord = (body: WorkRecord) => post(at('add'), body)
export const updateWorkRecord = (body: WorkRecord) => post(at('update'), body)
