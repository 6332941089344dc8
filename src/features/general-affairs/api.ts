import { path, post, quiet } from '@/backend/request'
import settings from '@/settings'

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
/** A step of an approval history. */
export interface ApprovalStep {
  approveName?: string
  taskName?: string
  userName?: string
  approveTime?: string
  approveStatus?: number | boolean
  approveDesc?: string
  assignee?: string | number
}

/** Adds the gateway's prefix, except in the profile "dev". The path then contains the service's name twice. */
const withGatewayPrefix = (bare: string) =>
  settings.profiles === 'dev' ? bare : `/dev-api/colligate${bare}`
const common = '/colligate/api/commonRequest'

export const getSubList = (body: { id: unknown; type: string }) =>
  quiet.post(withGatewayPrefix(`${common}/getDetailById`), body)
export const getStepList = ({ id }: { id: unknown }) =>
  quiet.get<ApprovalStep[]>(withGatewayPrefix(path`/colligate/api/task/getProcessHistory/${id}`))
export const getPdfFileList = (row: object) =>
  quiet.post<{ filename?: string; fileUrl?: string }[]>(
    withGatewayPrefix(`${common}/getPdfFileList`),
    row,
  )
export const getPdfToImages = (body: { uuid: unknown }) =>
  quiet.post<string[]>(withGatewayPrefix(`${common}/getPdfToImages`), body)
export const commonCheckAgree = (body: CommonRequestDecision) =>
  post(withGatewayPrefix(`${common}/agree`), body)
export const commonCheckReject = (body: CommonRequestDecision) =>
  post(withGatewayPrefix(`${common}/reject`), body)
export const colligateBatchPass = (items: CommonRequestBatchItem[]) =>
  post(withGatewayPrefix(`${common}/batchPass`), items)

/** Creates the request for a list of one type. Only the lists of seals need the gateway's prefix. */
export const listRequest = (type: string, name: string) => (query: object) =>
  quiet.get((type.endsWith('seal') ? withGatewayPrefix : String)(`${common}/${name}`), query)

/** Forms with their own endpoints, for decisions too. */
export type OwnForm =
  | 'borrow'
  | 'change'
  | 'insurance'
  | 'adjAuth'
  | 'purchase'
  | 'reward'
  | 'punish'
export const getOwnForm = <Form>(form: OwnForm, id: unknown) =>
  quiet.get<Form>(path`/colligate/api/${form}/${id}`)
export const decideOwnForm = (
  form: OwnForm,
  agree: boolean,
  body: { id: unknown; approveDesc: string },
) => post(`/colligate/api/${form}/${agree ? 'agree' : 'reject'}`, body)
