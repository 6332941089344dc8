import { get, path, post, quietly } from '@/backend/request'
import settings from '@/settings'
import { lists, type CommonKind } from './lists'

export interface CommonRequestDecision {
  id: unknown
  approveDesc: string
  type: string
  imageurl?: string
  radio?: string
}
export interface CommonRequestBatchItem extends CommonRequestDecision {
  isPass: boolean
  procInstId: unknown
  applyType: string
}
/** One step of an approval on this back-end. */
export interface ApprovalStep {
  approveName?: string
  taskName?: string
  userName?: string
  approveTime?: string
  approveStatus?: number | boolean
  approveDesc?: string
  assignee?: string | number
}

/** In the profile "prod" the service's name stands twice. */
export const colligate = (bare: string) => (settings.profiles === 'dev' ? bare : `/dev-api/colligate${bare}`)
const common = '/colligate/api/commonRequest'

export const getSubList = (body: { id: unknown; type: string }) =>
  post(colligate(`${common}/getDetailById`), body, ...quietly)
export const getStepList = ({ id }: { id: unknown }) =>
  get<ApprovalStep[]>(colligate(path`/colligate/api/task/getProcessHistory/${id}`), undefined, ...quietly)
export const getPdfFileList = (row: object) =>
  post<{ filename?: string; fileUrl?: string }[]>(colligate(`${common}/getPdfFileList`), row, ...quietly)
export const getPdfToImages = (body: { uuid: unknown }) =>
  post<string[]>(colligate(`${common}/getPdfToImages`), body, ...quietly)
export const commonCheckAgree = (body: CommonRequestDecision) => post(colligate(`${common}/agree`), body)
export const commonCheckReject = (body: CommonRequestDecision) => post(colligate(`${common}/reject`), body)
export const colligateBatchPass = (items: CommonRequestBatchItem[]) => post(colligate(`${common}/batchPass`), items)

/** The addresses of both lists. Only the seals go through the gate of the details. */
export const listsOf = (type: CommonKind) =>
  lists[type].map(name => (type.endsWith('seal') ? colligate : String)(`${common}/${name}`)) as [string, string]
