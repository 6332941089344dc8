import { path, post, quiet, withProfilePrefix } from '@/backend/request'

/** The back-end's names for the types of asset applications. */
export type AssetKind = 'use' | 'check' | 'buy' | 'scrap' | 'record'
/** A step of an approval history. */
export interface BizApprovalStep {
  deptName?: string
  taskName?: string
  userName?: string
  time?: string
  type?: number | boolean
  des?: string
}

export const assetTodoList = (kind: AssetKind, query: object) =>
  quiet.get(`/gdzc/api/${kind}/todoList`, query)
export const assetDoneList = (kind: AssetKind, query: object) =>
  quiet.get(`/gdzc/api/${kind}/doneList`, query)
export const assetItems = <Item>(kind: AssetKind, query: { id: unknown }) =>
  quiet.get<unknown, Item>(`/gdzc/api/${kind}/itemList`, query)
export const assetHistory = (query: { bzId: unknown; type: AssetKind }) =>
  quiet.get<unknown, BizApprovalStep>('/gdzc/api/approvalList', query)
export const decideAsset = (
  kind: AssetKind,
  body: { ids: unknown[]; approvalDes: string; approvalStatus: 2 | 3 },
) => post(`/gdzc/api/${kind}/approval`, body)

// The legal back-end: lawsuits against the group (应诉案件).
export const lawCasesToDecide = () =>
  quiet.get('/dev-api/law/approval/getAllApprovalList', { pageNum: 1, pageSize: 10 })
export const lawCasesDecided = () =>
  quiet.get('/dev-api/law/approval/getApprovaledList', { pageNum: 1, pageSize: 10 })
export const getLawCase = <Form>(query: { id: unknown }) =>
  quiet.get<Form>(path`/dev-api/law/approval/getDetail/${query.id}`, query)
export const lawCaseHistory = (query: { uuid: unknown }) =>
  quiet.get<object[]>(path`/dev-api/law/approval/getProcessHistory/${query.uuid}`, query)
export const agreeLawCase = (body: { id: unknown; approveDesc: string }) =>
  post('/dev-api/law/approval/agree', body)
export const refuseLawCase = (body: { id: unknown; approveDesc: string }) =>
  post('/dev-api/law/approval/reject', body)

export interface DutyDecision {
  approveDesc: string
  businessType: 'permissionAdjust'
  businessId: unknown
  createBy: unknown
  /** 1 to approve, 2 to reject. */
  ApprovalStatus: 1 | 2
}
const duties = '/dev-api/system/permissionAdjust'
export const dutyTodoList = (query: object) => quiet.get(`${duties}/todoList`, query)
export const dutyDoneList = (query: object) => quiet.get(`${duties}/doneList`, query)
export const getDutyAdjustment = <Form>(query: { id: unknown }) =>
  quiet.get<Form>(path`/dev-api/system/permissionAdjust/${query.id}`, query)
export const dutyHistory = (body: { businessId: number; businessType: 'permissionAdjust' }) =>
  quiet.post<object[]>(`${duties}/approvalHis`, body)
export const decideDutyAdjustment = (body: DutyDecision) => post(`${duties}/approval`, body)

// The smart-office back-end: transfers of archives (档案移交).
export const archiveTodoList = (query: object) =>
  quiet.get('/smart-office/archiveKeji/todoList', query)
export const archiveDoneList = (query: object) =>
  quiet.get('/smart-office/archiveKeji/doneList', query)
export const archiveHistory = (query: { businessId: unknown }) =>
  quiet.get<object[]>('/smart-office/workflowFormFlow/getProcessHistory', query)
export const getArchiveOptionList = (row: object) =>
  quiet.post<{ optionName: string; url: string }[]>(
    withProfilePrefix('/smart-office/uni_app/archive/getArchiveOptionList/'),
    row,
  )
export const agreeArchive = (body: { businessId: unknown; approvalOpinion: string }) =>
  post('/smart-office/workflowApplyRecord/agreeApproval', body)
export const refuseArchive = (body: { businessId: unknown; approvalOpinion: string }) =>
  post('/smart-office/workflowApplyRecord/disagreeApproval', body)
