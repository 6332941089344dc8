import { path, post, quiet } from '@/backend/request'

const park = '/dev-api/smart-park-api'

/** The kinds of records that are approved, by the names the back-end has for them. */
export type ParkBusiness =
  | 'houseconfirm'
  | 'shopconfirm'
  | 'publicHousing'
  | 'feeUpdate'
  | 'villageTransfer'
  | 'roomUpdate'
  | 'roomAdd'
interface ParkSubject {
  businessId: unknown
  businessType: ParkBusiness
}
export interface ParkTodoQuery {
  pageNum: number
  pageSize: number
  companyId: null
  userId: null
  status: null
  businessType: ParkBusiness
}
export interface ParkDecision extends ParkSubject {
  /** The same as `businessId`. */
  id: unknown
  /** 1 agrees, 2 refuses. The steps have other codes. */
  approvalStatus: 1 | 2
  approvalDesc: string
}
/** One step of an approval. */
export interface ParkStep {
  taskName: string
  assigneeName: string
  approvalTime: string
  /** 0 waits, 1 is under way, 2 agreed, 3 refused */
  approvalStatus: number
  approvalDesc: string
}

export const parkTodoList = (body: ParkTodoQuery) => quiet.post(`${park}/todo/list`, body)
export const parkDoneList = (body: ParkTodoQuery) => quiet.post(`${park}/todo/doneList`, body)
export const parkHistory = (body: ParkSubject) =>
  quiet.post<ParkStep[]>(`${park}/todo/approvalHis`, body)
export const decideParkRecord = (body: ParkDecision) => post(`${park}/todo/approval`, body)

export const getCheckOut = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/houseconfirm/${id}`)
export const getMoveIn = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/shopconfirm/${id}`)
export const getContractChange = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/pubhouse/${id}`)
export const getFeeChange = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/system/FeeUpdate/${id}`)
export const getVillageTransfer = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/system/VillageTransfer/${id}`)
export const getRoomUpdate = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/system/roomUpdate/${id}`)
export const getRoomAddition = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/system/roomAdd/${id}`)

export const getCompanies = () =>
  quiet.get<{ sysDeptList: { deptId: number; deptName: string }[] }>(
    `${park}/system/village/getCompanyList`,
  )
