import { getDicts } from '@/backend/dictionaries'
import { path, post, quiet } from '@/backend/request'

/** The back-end's names for the types of documents. */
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
  /** 1 to approve, 2 to reject. Text in a batch. */
  approvalStatus: number | string
  approvalDesc: string
  createBy: unknown
}

export const getScTodoList = (body: object) => quiet.post('/dev-api/psi/todo/list', body)
export const getScDoneList = (body: object) => quiet.post('/dev-api/psi/todo/doneList', body)
export const getScDetail = (query: Business) =>
  quiet.get(path`/dev-api/psi/${query.businessType}/${query.businessId}`, query)
export const approvalHis = (body: Business) => quiet.post('/dev-api/psi/todo/approvalHis', body)
export const scAgree = (body: PsiApprovalDecision) => post('/dev-api/psi/todo/approval', body)
export const batchApproval = (body: PsiApprovalDecision[]) =>
  post('/dev-api/psi/api/psi/batchApproval', body)

export const getSetList = () => getDicts('jxc_material_type')
export const getPaymentTypeList = () => getDicts('psi_payment')
export const getInboundType = () => getDicts('psi_inbound_type')
