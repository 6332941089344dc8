import type { DictItem } from '@/backend/dictionaries'
import { path, post, put, quiet, withProfilePrefix } from '@/backend/request'

type Id = string | number
/** Creates the requests for pending and processed applications. Their query contains the values of the filter. */
const lists = (todo: string, done: string) => ({
  todo: (query: object) => quiet.get(todo, query),
  done: (query: object) => quiet.get(done, query),
})

// Forms of construction sites

export interface SiteDecision {
  formId: unknown
  taskId: unknown
  taskName: unknown
  formType: string
  approvalFlag: 1 | 2
  approvalOpinions: string
}
export const outbounds = lists(
  '/gcgl/api/constructionOut/listConstructionOutTodo',
  '/gcgl/api/constructionOut/listConstructionOutDone',
)
export const getOutbound = <Form>(id: unknown) =>
  quiet.get<Form>(path`/gcgl/api/constructionOut/${id}`)
export const decideOutbound = (body: SiteDecision) =>
  put('/gcgl/api/constructionOut/approveConstructionOut', body)
export const machineReturns = lists(
  '/gcgl/api/machineReturn/listMachineReturnTodo',
  '/gcgl/api/machineReturn/listMachineReturnDone',
)
export const getMachineReturn = <Form>(id: unknown) =>
  quiet.get<Form>(path`/gcgl/api/machineReturn/${id}`)
export const decideMachineReturn = (body: SiteDecision) =>
  put('/gcgl/api/machineReturn/approveMachineReturn', body)
export const settlements = lists(
  '/gcgl/api/constructionSettlement/listConstructionSettlementTodo',
  '/gcgl/api/constructionSettlement/listConstructionSettlementDone',
)
export const decideSettlement = (body: SiteDecision) =>
  put('/gcgl/api/constructionSettlement/approveConstructionSettlement', body)
export const deposits = lists(
  '/gcgl/api/constructionDeposit/listDepositTodo',
  '/gcgl/api/constructionDeposit/listDepositDone',
)
export const getDeposit = <Form>(id: unknown) =>
  quiet.get<Form>(path`/gcgl/api/constructionDeposit/${id}`)
export const decideDeposit = (body: SiteDecision) =>
  put('/gcgl/api/constructionDeposit/approveDeposit', body)
/** Responds with a record of the steps, by position. */
export const getDepositHistory = (query: { businessId: unknown }) =>
  quiet.get<Record<string, FlowStep>>('/dev-api/gcgl/flow/getProcessHistory', query)

// Payments, whose approvers have to sign

export const constructions = lists(
  '/gcgl/api/construction/todoList',
  '/gcgl/api/construction/doneList',
)
export const getConstructionInfo = <Payment>(id: unknown) =>
  quiet.get<Payment>(path`/gcgl/api/construction/getConstructionInfo/${id}`)
export const getConstructionConfirm = <Payment>(id: unknown) =>
  quiet.get<Payment>(path`/gcgl/api/construction/getConstructionConfirmByConstructionId/${id}`)
export const historyList = (query: { procInstId: unknown; pageNum?: number; pageSize?: number }) =>
  quiet.get<unknown>('/dev-api/gcgl/construction/historyList', query)
export const constructionApprove = (body: object) =>
  put('/gcgl/api/construction/constructionApproval', body)
export const constructionConfirmApproval = (body: object) =>
  put('/gcgl/api/construction/constructionConfirmApproval', body)

export const paymentApplications = lists(
  '/gcgl/api/constructionApply/todoList',
  '/gcgl/api/constructionApply/doneList',
)
export const getPaymentApplication = <Payment>(id: unknown) =>
  quiet.get<Payment>(path`/gcgl/api/constructionApply/${id}`)
export const decidePaymentApplication = (body: object) =>
  put('/gcgl/api/constructionApply/approval', body)
export const getAmountTypes = () =>
  quiet.get<DictItem[]>('/dev-api/system/dict/data/type/amount_type')
export const getConstructionTypes = () =>
  quiet.get<DictItem[]>('/dev-api/system/dict/data/type/construction_type')

export const payments = lists(
  '/gcgl/api/constructionPayConfirm/todoList',
  '/gcgl/api/constructionPayConfirm/doneList',
)
export const getPayment = <Payment>(id: unknown) =>
  quiet.get<Payment>(path`/gcgl/api/constructionPayConfirm/${id}`)
export const decidePayment = (body: object) =>
  put('/gcgl/api/constructionPayConfirm/approval', body)

// Approval flows, identified by `approveType`

export interface FlowStep {
  name: string
  taskName: string
  userName: string
  approveTime: string
  /** 1 approved, 2 rejected */
  approveStatus: number
  approveDesc: string
}
export interface FlowDecision {
  approveStatus: 1 | 2
  approveDesc: string
  approveType: string
  businessId: unknown
  createBy: unknown
  /** The URL of the signature. */
  approveImg?: string | null
}
export const getFormFlow = (body: { approveType: string; businessId: unknown }) =>
  quiet.post<FlowStep[]>(withProfilePrefix('/gcgl/flow/getFormFlow'), body)
/** The server stores one signature per user. */
export const getSignature = (userId: Id) =>
  quiet.get<{ imageUrlCode: string }>(withProfilePrefix(path`/gcgl/gcSignature/${userId}`))
export const storeSignature = (body: { userId: Id; imageUrlCode: string }) =>
  quiet.post(withProfilePrefix('/gcgl/gcSignature'), body)

const flow = (name: string) => ({
  todo: (query: object) => quiet.get(withProfilePrefix(`/gcgl/${name}/todoList`), query),
  done: (query: object) => quiet.get(withProfilePrefix(`/gcgl/${name}/doneList`), query),
  get: <Form>(id: unknown) => quiet.get<Form>(withProfilePrefix(`/gcgl/${name}/`) + path`${id}`),
  decide: (body: FlowDecision) => post(withProfilePrefix(`/gcgl/${name}/approval`), body),
})
export type Flow = ReturnType<typeof flow>
export const projectFunds = flow('gcProjectFunds')
export const updateProjectFunds = (funds: object) =>
  put(withProfilePrefix('/gcgl/gcProjectFunds'), funds)
/** Loads the companies with applications in a tab, and the number of applications of each. */
export const getFundsCompanies = (cmenu: number) =>
  quiet.get<{ sysDept: { belongToCompanyId: Id; belongToCompany: string }; num: number }[]>(
    withProfilePrefix('/gcgl/gcProjectFunds/getGcProjectFundsCompany'),
    { cmenu },
  )
export const fundsPayments = flow('gcProjectFundsPay')
export const fundsSummaries = flow('gcProjectFundsSummary')
export const visas = flow('pmVisaApprove')
