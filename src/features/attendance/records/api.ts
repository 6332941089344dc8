import { quiet } from '@/backend/request'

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
  /** With a time, unlike `holiday` and `overtime`. */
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

export const getGroupOvertime = () =>
  quiet.post<GroupOvertimeRecord[]>('/kq/api/personalBusiness/overtime/allApply')
/** `date` is any day of the month. */
export const getMonthMarks = (query: { date: string }) =>
  quiet.get<KqMonthMarks>('/kq/api/calendar/holiday', query)
export const getDayStates = (query: { date: string }) =>
  quiet.get<KqDayStatus[]>('/kq/api/calendar/status', query)
export const getPunches = (query: { date: string }) =>
  quiet.get<PunchEntry[]>('/kq/api/calendar/clock', query)
