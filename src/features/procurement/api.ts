import { post, quiet } from '@/backend/request'

export type ProcurementKind = 'company' | 'enquiry' | 'postscript'
export interface ProcurementDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  taskName: unknown
}

export const procurementTodoList = (kind: ProcurementKind, query: object) =>
  quiet.get(`/purchase/api/${kind}Approval/todoList`, query)
export const procurementDoneList = (kind: ProcurementKind, query: object) =>
  quiet.get(`/purchase/api/${kind}Approval/doneList`, query)
export const decideProcurement = (kind: ProcurementKind, body: ProcurementDecision) =>
  post(`/purchase/api/${kind}Approval/deal`, body)
/**
 * Takes no kind, because these applications have a list of their own outside the approval
 * endpoints.
 */
export const enquiryApply = (query: object) => quiet.get('/purchase/api/enquiryApply/list', query)
