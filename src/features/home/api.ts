import { type ApiResponse, prefetchable, path, quiet, withProfilePrefix } from '@/backend/request'

export interface NewsItem {
  id: string | number
  title: string
  newsDate: string
  /** A path on the gateway. */
  picUrl?: string
}
/** The response has its fields next to `code`, not in `data`. */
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
/** `range` is the first and the last date, separated by a comma. */
type OfDept = { deptId: string | number; range: string }

export const getNews = prefetchable(() =>
  quiet.get<unknown, NewsItem>('/system/api/news/listHotNews'),
)
export const getNewsItem = (id: string | number) =>
  quiet.get(path`/system/api/news/getNewsDetail/${id}`) as Promise<NewsDetail>

const overtime = (name: string) => withProfilePrefix(`/kq/uni_app/overtimeRecord/${name}`)
const writeoff = (name: string) => withProfilePrefix(`/kq/uni_app/writeoffRecord/${name}`)
export const rankByOvertime = (body: Period) =>
  quiet.post<DeptAttendanceRank[]>(overtime('getOvertimeDeptRank'), body)
export const rankByWriteoffs = (body: Period) =>
  quiet.post<DeptAttendanceRank[]>(writeoff('getWriteoffDeptRank'), body)
export const getOvertimeOf = (query: OfDept) =>
  quiet.get<DeptAttendanceUser[]>(overtime('getOvertimeDeptUserList'), query)
export const getWriteoffsOf = (query: OfDept) =>
  quiet.get<DeptAttendanceUser[]>(writeoff('getWriteoffDeptUserList'), query)
