import { get, path, post, quietly, switching, type ApiResponse } from '@/backend/request'

export interface NewsItem {
  id: string | number
  title: string
  newsDate: string
  /** A path on the gateway. */
  picUrl?: string
}
/** Its fields stand beside the code, not under `data`. */
export interface NewsDetail extends ApiResponse {
  title?: string
  newsTypeName?: string
  newsDate?: string
  /** HTML. */
  content?: string
}
export interface Period {
  startDate: string
  endDate: string
}
export interface DeptAttendanceRank {
  deptId: string | number
  deptName: string
  params?: { count?: number; userCount?: number; pct?: number } | null
}
export interface DeptAttendanceUser {
  userId: string | number
  nickName: string
  params?: { count?: number } | null
}
/** `range` is the first and the last day, joined by a comma. */
type OfDept = { deptId: string | number; range: string }

export const newsList = () => get<unknown, NewsItem>('/system/api/news/listHotNews', undefined, ...quietly)
export const newsDsp = ({ id }: { id: string | number }) =>
  get(path`/system/api/news/getNewsDetail/${id}`, undefined, ...quietly) as Promise<NewsDetail>

const overtime = (name: string) => switching(`/kq/uni_app/overtimeRecord/${name}`)
const writeoff = (name: string) => switching(`/kq/uni_app/writeoffRecord/${name}`)
export const getOvertimeDeptRank = (body: Period) =>
  post<DeptAttendanceRank[]>(overtime('getOvertimeDeptRank'), body, ...quietly)
export const getWriteoffDeptRank = (body: Period) =>
  post<DeptAttendanceRank[]>(writeoff('getWriteoffDeptRank'), body, ...quietly)
export const getOvertimeDeptUserList = (query: OfDept) =>
  get<DeptAttendanceUser[]>(overtime('getOvertimeDeptUserList'), query, ...quietly)
export const getWriteoffDeptUserList = (query: OfDept) =>
  get<DeptAttendanceUser[]>(writeoff('getWriteoffDeptUserList'), query, ...quietly)

/** An application for overtime or against a missed punch; a `procStatus` of 4 means withdrawn. */
export type Application = Record<string, unknown> & { procStatus: number }
export const applyList = (body: Period) => post<Application[]>(overtime('allApply'), body)
export const writeoffApplyList = (body: Period) => post<Application[]>(writeoff('allTodayApply'), body)
