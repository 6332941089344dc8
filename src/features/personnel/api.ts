import { get, post, quietly } from '@/backend/request'

/** The attendance applications, by the names the back-end has for them. */
export type KqModule = 'blocLeave' | 'overtime' | 'onBusiness' | 'epidemicReporting' | 'out' | 'writeoff'
export interface KqDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  applyType: unknown
}

export const leaveCheckList = (query: object) => get('/kq/api/kqApproval/todoList', query, ...quietly)
export const leaveCheckedList = (query: object) => get('/kq/api/kqApproval/doneList', query, ...quietly)
export const leaveCheck = (body: KqDecision) => post('/kq/api/kqApproval/deal', body)
export const batchPass = (items: Omit<KqDecision, 'comment'>[]) => post('/kq/api/kqApproval/batchPass', items)

/** How much leave of a kind somebody has taken. */
type Counts = Record<string, number | undefined>
export const countYear = (body: { userId: unknown }) => post<Counts>('/kq/api/leave/countYear', body, ...quietly)
export const countChild = (body: { userId: unknown; startDate: unknown; childBirthday: unknown }) =>
  post<Counts>('/kq/api/leave/countChild', body, ...quietly)
export const countOthers = (body: { userId: unknown; leaveType: string }) =>
  post<Counts>('/kq/api/leave/countOthers', body, ...quietly)
