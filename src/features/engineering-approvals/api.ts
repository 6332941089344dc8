import { path, put, quiet } from '@/backend/request'

const construction = '/gcgl/api/construction'
export const getConstructionTodo = (query: object) => quiet.get(`${construction}/todoList`, query)
export const getConstructionDone = (query: object) => quiet.get(`${construction}/doneList`, query)
export const getConstructionInfo = <Payment>(id: unknown) =>
  quiet.get<Payment>(path`/gcgl/api/construction/getConstructionInfo/${id}`)
export const getConstructionConfirm = <Payment>(id: unknown) =>
  quiet.get<Payment>(path`/gcgl/api/construction/getConstructionConfirmByConstructionId/${id}`)
export const historyList = (query: { procInstId: unknown; pageNum?: number; pageSize?: number }) =>
  quiet.get<unknown>('/dev-api/gcgl/construction/historyList', query)
export const constructionApprove = (body: object) =>
  put(`${construction}/constructionApproval`, body)
export const constructionConfirmApproval = (body: object) =>
  put(`${construction}/constructionConfirmApproval`, body)
