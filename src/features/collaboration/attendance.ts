import { get, post, quietly } from '@/backend/request'

/** What the attendance back-end gives to look at. The applications have `api.ts`. */

export interface TeamworkMenuItem {
  id: string | number
  menuName: string
  pic?: string
  appUrl?: string
  permission?: string
}
export type TeamworkMenu = Record<string, TeamworkMenuItem[]>
export interface GroupOvertimeRecord {
  id: number
  createTime: string
  userName: string
  deptName: string
  dayTypeName: string
  date: string
  reason: string
  procStatusName: string
}
export interface KqMonthMarks {
  holiday?: string[]
  /** With the time. */
  onduty?: string[]
  overtime?: string[]
}
export interface KqDayStatus {
  time: string
  info?: string
}
export interface PunchEntry {
  type: string
  time: string
  way: string
  state: string
}
export interface KqPayslipList {
  salaryList?: Record<string, unknown>[]
  userType?: unknown
}

export const getTodoMenu = () => post<TeamworkMenu>('/wx/api/wechat/teamwork/list', undefined, ...quietly)
export const ovtAllRecord = () =>
  post<GroupOvertimeRecord[]>('/kq/api/personalBusiness/overtime/allApply', undefined, ...quietly)
/** `date` is any day of the month. */
export const getMonthHoliday = (query: { date: string }) =>
  get<KqMonthMarks>('/kq/api/calendar/holiday', query, ...quietly)
export const getMonthStatus = (query: { date: string }) =>
  get<KqDayStatus[]>('/kq/api/calendar/status', query, ...quietly)
export const getdateClock = (query: { date: string }) => get<PunchEntry[]>('/kq/api/calendar/clock', query, ...quietly)
export const salaryList = (query: { year: string | number; empId?: string | number }) =>
  get<KqPayslipList>('/hr/api/personBusiness/salary/list', query, ...quietly)
