import { getDicts } from '@/backend/dictionaries'
import { get, path, post, quietly } from '@/backend/request'

/** The documents that are approved here, by the names the back-end has for them. */
export type BusinessType =
  | 'purchase'
  | 'purchaseStatement'
  | 'salesOrder'
  | 'settlement'
  | 'inbound'
  | 'outbound'
  | 'transfer'
  | 'finiProdInbound'
  | 'finiProdOutbound'
  | 'produce'
  | 'applyProducePlan'
  | 'productionSchedule'
  | 'productRequire'
  | 'benefitAssessment'
interface Business {
  businessType: BusinessType
  businessId: unknown
}
export interface PsiApprovalDecision extends Business {
  /** 1 to agree, 2 to refuse; the batch takes it as text. */
  approvalStatus: number | string
  approvalDesc: string
  createBy: unknown
}

export const getScTodoList = (body: object) => post('/dev-api/psi/todo/list', body, ...quietly)
export const getScDoneList = (body: object) => post('/dev-api/psi/todo/doneList', body, ...quietly)
export const getScDetail = (query: Business) =>
  get(path`/dev-api/psi/${query.businessType}/${query.businessId}`, query, ...quietly)
export const approvalHis = (body: Business) => post('/dev-api/psi/todo/approvalHis', body, ...quietly)
export const scAgree = (body: PsiApprovalDecision) => post('/dev-api/psi/todo/approval', body)
export const batchApproval = (body: PsiApprovalDecision[]) => post('/dev-api/psi/api/psi/batchApproval', body)

export const getSetList = () => getDicts('jxc_material_type')
export const getPaymentTypeList = () => getDicts('psi_payment')
export const getClinetList = () => get('/dev-api/psi/client/list', undefined, ...quietly)
