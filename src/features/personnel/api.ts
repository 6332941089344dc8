import { post, quiet } from '@/backend/request'

/** The attendance applications, by the names the back-end has for them. */
export type KqModule =
  | 'blocLeave'
  | 'overtime'
  | 'onBusiness'
  | 'epidemicReporting'
  | 'out'
  | 'writeoff'
export interface KqDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  applyType: unknown
}

export const leaveCheckList = (query: object) => quiet.get('/kq/api/kqApproval/todoList', query)
export const leaveCheckedList = (query: object) => quiet.get('/kq/api/kqApproval/doneList', query)
export const leaveCheck = (body: KqDecision) => post('/kq/api/kqApproval/deal', body)
export const batchPass = (items: Omit<KqDecision, 'comment'>[]) =>
  post('/kq/api/kqApproval/batchPass', items)

/** How much leave of a kind somebody has taken. */
type Counts = Record<string, number | undefined>
export const countYear = (body: { userId: unknown }) =>
  quiet.post<Counts>('/kq/api/leave/countYear', body)
export const countChild = (body: { userId: unknown; startDate: unknown; childBirthday: unknown }) =>
  quiet.post<Counts>('/kq/api/leave/countChild', body)
export const countOthers = (body: { userId: unknown; leaveType: string }) =>
  quiet.post<Counts>('/kq/api/leave/countOthers', body)

const dimission = '/hr/api/hrFormDimissionApply'
export const getDimissionTodoList = (query: object) => quiet.get(`${dimission}/listTodo`, query)
export const getDimissionDoneList = (query: object) => quiet.get(`${dimission}/listDone`, query)
export const dealDimission = (body: { isPass: boolean; procInstId: unknown }) =>
  post(`${dimission}/deal`, body)
