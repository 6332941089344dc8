import { get, path, post, quiet, withProfilePrefix } from '@/backend/request'
import type { RegeoResult } from '@/engines/form/fields'

// The attendance back-end. Callers must check the `code` of a response.

export interface KqAttachment {
  img: string
  fileName: string
  isShow: false
}
export interface KqUserOption {
  userId: number
  nickName: string
}
export interface KqDutyDate {
  id: number
  date: string
  /** In the user's own list, dates with 0 or -1 can be swapped. */
  state: number
}
export interface PunchRuleConfig {
  clockFrequency: number
  enableWriteoffUploadFile?: unknown
  enableWriteoffPosition?: unknown
}
export type KqRecordType =
  | 'overtime'
  | 'leave'
  | 'travel'
  | 'epidemic'
  | 'writeoff'
  | 'out'
  | 'onduty'
/** An attendance application. The later fields depend on its type. */
export interface KqOwnRecord {
  id: number
  userId: string | number
  procInstId?: string
  procStatus?: number
  procStatusName?: string
  createTime?: string
  updateTime?: string
  reason?: string
  params?: { totalDay?: number; type?: string; userName?: string; state?: string }
  typeName?: string
  date?: string | number
  day?: number
  dayTypeName?: string
  startDate?: string
  endDate?: string
  halfDayName?: string
  userList?: KqUserOption[]
  nickNameStr?: string
  startPlace?: string
  routePlace?: string
  endPlace?: string
  transport?: string
  meals?: string
  toDate?: string
  state?: number
}
/** A step of an approval. `type` is truthy if the approver has agreed. */
export interface TaskComment {
  taskId: string
  taskName: string
  userName?: string
  time?: string
  type?: string | number | boolean
  message?: string
}

export interface KqWriteoffApply {
  type: number
  reason: string
  date: string
  address: string
  upload: KqAttachment[]
}
export interface KqLeaveApply {
  type: number
  startDate: string
  endDate: string
  day: number
  /** 1 or 2 for half a day (上午, 下午), otherwise empty. */
  halfDay: number | ''
  reason: string
  childBirthday: string
  upload: KqAttachment[]
}
export interface KqOvertimeApply {
  dayType: number
  date: string
  reason: string
}
export interface KqTravelApply {
  startDate: string
  endDate: string
  day: number
  reason: string
  userIds: (string | number)[]
  transport: number
  place: string
  upload: { name: string; img: string; url: string; fileName: string }[]
}
export interface KqEpidemicApply {
  startDate: string
  endDate: string
  locus: string
  reason: string
  upload: KqAttachment[]
}
export interface KqOutApply {
  startDate: string
  endDate: string
  reason: string
  startPlace: string
  routePlace: string
  endPlace: string
  transport: string
  userList: (string | number)[]
  meals: string
}
export interface KqDutyApply {
  /** 1 to swap duties (换班), 2 to hand one over (替班). */
  type: number
  date: string
  toUserId: number
  reason: string
  toDate?: string
}

export const getPunchRules = () => quiet.get<PunchRuleConfig>('/kq/api/ruleConfig/list')
export const getAddress = (query: { location: string }) =>
  get<RegeoResult>('/kq/api/common/getLocation', query)

export const addWriteoff = (body: KqWriteoffApply) =>
  post('/kq/api/personalBusiness/writeoff/addWriteoff', body)
export const addLeave = (body: KqLeaveApply) => post('/kq/api/leave/addLeave', body)
export const addOvertime = (body: KqOvertimeApply) =>
  post('/kq/api/personalBusiness/overtime', body)
export const addTrip = (body: KqTravelApply) => post('/kq/api/travel/addTravel', body)
export const addEpidemic = (body: KqEpidemicApply) => post('/kq/api/epidemic/addEpidemic', body)
export const addOuting = (body: KqOutApply) => post('/kq/api/out/submit', body)
export const addDutyChange = (body: KqDutyApply) => post('/kq/api/onduty/add', body)

export const getTravellers = () => quiet.get<KqUserOption[]>('/kq/api/travel/listTravelUsers')
export const getCompanions = () => quiet.get<KqUserOption[]>('/kq/api/out/userList')
export const getOwnDuties = () => quiet.get<KqDutyDate[]>('/kq/api/onduty/getCurUserTimes')
export const getDutyColleagues = () => quiet.post<KqUserOption[]>('/kq/api/onduty/search')
export const getDutiesOf = (query: { userId: number }) =>
  quiet.get<KqDutyDate[]>('/kq/api/onduty/ondutyTimes', query)

export const agreeToDuty = (id: number) => post(path`/kq/api/onduty/agree?id=${id}`)
export const refuseDuty = (id: number) => post(path`/kq/api/onduty/reject?id=${id}`)
export const cancelDuty = (id: number) => post(path`/kq/api/onduty/revoke?id=${id}`)
export const cancelOvertime = (id: number) =>
  get(path`/kq/api/personalBusiness/overtime/cancelOvertime/${id}`)
export const cancelWriteoff = (id: number) =>
  get(path`/kq/api/personalBusiness/writeoff/cancelWriteoff/${id}`)
export const cancelLeave = (query: { id: number }) => get('/kq/api/leave/revertLeave', query)
export const cancelTrip = (query: { id: number }) => get('/kq/api/travel/revertTravel', query)
export const cancelEpidemic = (query: { id: number }) =>
  get('/kq/api/epidemic/revertEpidemic', query)
export const cancelOuting = (query: { id: number }) => get('/kq/api/out/revertOut', query)

export const getRecords = (
  type: KqRecordType,
  { date, userId }: { date: string; userId?: string | number },
) =>
  quiet.get<unknown, KqOwnRecord>(withProfilePrefix(path`/kq/uni_app/${type}Record/list`), {
    date,
    userId,
  })
export const getOwnRecords = (type: KqRecordType, date: string) =>
  quiet.get<KqOwnRecord[]>(path`/kq/api/${type}/list`, { date, queryDate: date })
export const getSteps = (query: { procInstId: string }) =>
  quiet.get<TaskComment[]>('/kq/api/process/getProcessHistory', query)

export interface AnnualCount {
  totalAnnualDays?: number
  takenAnnualDays?: number
  annualTimes?: number
  totalAnnualTimes?: number
}
export interface ChildCount {
  totalChildDays?: number
  takenChildDays?: number
  childTimes?: number
}
export const countAnnualLeave = (body: { userId: unknown }) =>
  quiet.post<AnnualCount>('/kq/api/leave/countYear', body)
export const countChildLeave = (body: {
  userId: unknown
  startDate: unknown
  endDate?: string
  childBirthday: unknown
}) => quiet.post<ChildCount>('/kq/api/leave/countChild', body)
