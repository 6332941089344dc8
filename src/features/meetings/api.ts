import { post, quiet } from '@/backend/request'

export type MeetingModule = 'partyMeet' | 'partGmom' | 'meetApply'
export interface MeetingDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  applyType: unknown
}
export const meetTodoList = (query: object) =>
  quiet.get('/dev-api/meet/meetApproval/todoList', query)
export const meetDoneList = (query: object) => quiet.get('/meet/api/meetApproval/doneList', query)
export const meetProcessList = (query: { procInstId: unknown }) =>
  quiet.get<object[]>('/meet/api/meetApproval/getProcessHistory', query)
export const meetCheck = (body: MeetingDecision) => post('/meet/api/meetApproval/deal', body)
