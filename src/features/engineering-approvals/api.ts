import { path, post, put, quiet } from '@/backend/request'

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

export const getFormThreeTodo = (query: object) =>
  quiet.get('/gcgl/api/approval/weChatApprovalTodo/list', query)
export const getFormThreeDone = (query: object) =>
  quiet.get('/gcgl/api/approval/weChatApprovalDone/list', query)
export const getMachines = (query: { procInstId: unknown }) =>
  quiet.get<unknown, { projectName: string; projectMachineName: string; remark: string }>(
    '/gcgl/api/pmTableApprove/itemListGcjxsq',
    query,
  )
export const getFormThreePhrases = (body: { dicType: string }) =>
  quiet.post('/gcgl/api/getDicDataByType', body)
/** One step of the progress: "0" has its turn, "1" is handled. */
export interface FormThreeStep {
  taskName: string
  varKeyName: string
  approvalUser: string
  varKeyValDesc: string
  time: string
  procStatus: string
  message: string
  seque: number
}
export const getProgress = (query: { procInstId: unknown }) =>
  quiet.get<unknown, FormThreeStep>('/gcgl/api/pmTableApprove/progress', query)
export const approveFormThree = (body: object) => post('/gcgl/api/approval/weChatApproval', body)
