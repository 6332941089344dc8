import { path, post, quiet } from '@/backend/request'

// Class one: forms of six kinds, named by their business type

/** The approval of one form, as the lists have it. */
export interface FormOneRow {
  id: number
  businessId: number
  businessType: string
  businessName: string
  approvalOrderNumber: string
  /** 0 not yet, 1 waits, 2 agreed, 3 refused */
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
  /** 0 waits, 1 has its turn, 2 agreed, 3 refused */
  approvalStatus: number
  /** Which of the two is the remark depends on the kind of form. */
  approvalOpinion: string
  message: string
}

/** All kinds together: "0" waits, "1" is handled. */
export const getFormsOne = (searchValue: '0' | '1') => (page: object) =>
  quiet.get('/dev-api/gcgl/tableApproval/getApprovalList', { ...page, searchValue })
export const getFormOne = <Form>({ businessType, businessId }: FormOneKey) =>
  quiet.get<Form>(path`/dev-api/gcgl/${businessType}/${businessId}`)
export const agreeFormOne = (body: FormOneDecision) =>
  post('/dev-api/gcgl/pmTableApprovalOpinion/agreeApproval', body)
export const refuseFormOne = (body: FormOneDecision) =>
  post('/dev-api/gcgl/pmTableApprovalOpinion/disagreeApproval', body)

/** The same forms by their kind, with the steps of their approval. */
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

// Class two: tables of materials and works

/** A table that waits for somebody, or did. */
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
/** Takes the whole item back, with the decision in it. */
export const decideTable = (item: object) => post('/dev-api/gcgl/pmTableTodoItem/complete', item)

// Class three: forms with a progress of their own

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
