import { path, post, quiet } from '@/backend/request'

// 工程一类表单: forms of six kinds, identified by `businessType`

/** The approval of a form, as listed. */
export interface FormOneRow {
  id: number
  businessId: number
  businessType: string
  businessName: string
  approvalOrderNumber: string
  /** 0 not started, 1 pending, 2 approved, 3 rejected */
  approvalStatus: number
  applyDeptName: string
  applyUserName: string
}
export interface FormOneKey {
  businessType: unknown
  businessId: unknown
}
export interface FormOneDecision extends FormOneKey {
  id: unknown
  approvalOrderNumber: unknown
  approvalOpinion: string
}
export interface FormOneStep {
  name: string
  approvalUserName: string
  approvalDate: string
  /** 0 waiting, 1 in progress, 2 approved, 3 rejected */
  approvalStatus: number
  /** The remark. The kind of form decides which of these two fields has it. */
  approvalOpinion: string
  message: string
}

/** Creates a request for forms of all kinds: "0" pending, "1" processed. */
export const getFormsOne = (searchValue: '0' | '1') => (page: object) =>
  quiet.get('/dev-api/gcgl/tableApproval/getApprovalList', { ...page, searchValue })
export const getFormOne = <Form>({ businessType, businessId }: FormOneKey) =>
  quiet.get<Form>(path`/dev-api/gcgl/${businessType}/${businessId}`)
export const agreeFormOne = (body: FormOneDecision) =>
  post('/dev-api/gcgl/pmTableApprovalOpinion/agreeApproval', body)
export const refuseFormOne = (body: FormOneDecision) =>
  post('/dev-api/gcgl/pmTableApprovalOpinion/disagreeApproval', body)

/** The endpoints for forms of one kind, which also have an approval history. */
export const getKindTodo = (body: object) => quiet.post('/dev-api/gcgl/api/common/todo/list', body)
export const getKindDone = (body: object) => quiet.post('/dev-api/gcgl/api/common/done/list', body)
export const getKindForm = <Form>(body: FormOneKey) =>
  quiet.post<Form>('/dev-api/gcgl/api/common/detail', body)
export const getKindHistory = (query: FormOneKey) =>
  quiet.get<FormOneStep[]>('/dev-api/gcgl/pmTableApprovalOpinion/getApprovalHistory', query)
export const agreeKindForm = (body: FormOneDecision) =>
  post('/dev-api/gcgl/api/common/approval/agree', body)
export const refuseKindForm = (body: FormOneDecision) =>
  post('/dev-api/gcgl/api/common/approval/disAgree', body)

// 工程二类表单: tables of materials and works

/** A table whose approval is pending or done. */
export interface TableItem {
  id: number
  businessTable: string
  businessTableId: number
  tableName: string
  projectName: string
  applyUserName: string
  createTime: string
}
export const getTablesTodo = (query: object) =>
  quiet.get('/dev-api/gcgl/pmTableTodoItem/list', query)
export const getTablesDone = (query: object) =>
  quiet.get('/dev-api/gcgl/pmTableTodoItem/existDoList', query)
export const getTableItem = (id: unknown) =>
  quiet.get<TableItem>(path`/dev-api/gcgl/pmTableTodoItem/${id}`)
/** Submits a decision. The body is the whole item with the decision added. */
export const decideTable = (item: object) => post('/dev-api/gcgl/pmTableTodoItem/complete', item)

// 工程三类表单: forms with their own approval progress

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
/** A step of the progress. Its `procStatus` is "0" if it is the current one, "1" if it is done. */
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
