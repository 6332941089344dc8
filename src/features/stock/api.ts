import type { WorkflowNode } from '@/backend/dictionaries'
import { path, post, put, quiet } from '@/backend/request'
import { event } from '@/screens/events'

type Id = string | number
export interface Named {
  id: Id
  name: string
}
export const supplierAllList = () => quiet.get<unknown, Named>('/dev-api/psi/supplier/allList')
export const storeManageAllList = () =>
  quiet.get<unknown, Named>('/dev-api/psi/store_manage/allList')
export const listClient = () => quiet.get<unknown, Named>('/dev-api/psi/client/list')
export const clientAllList = () => quiet.get<unknown, Named>('/dev-api/psi/client/allList')
export const getALLProjectList = () => quiet.get<Named[]>('/dev-api/psi/project/allList')
export const commodityTypeAllList = () =>
  quiet.get<unknown, Named>('/dev-api/psi/commodity_type/allList')
export interface Contract {
  id: number
  contractSn: string
  context: string
  supplierName: string
}
export const listContract = () => quiet.get<unknown, Contract>('/dev-api/psi/contract/list')

export interface Commodity extends Named {
  typeName: string
  specType: string
  measureUnit: string
  /** Copies of the name and the id, in the lines of documents. */
  inspectContent?: string
  number?: Id
}
export const listCommodity = () => quiet.get<unknown, Commodity>('/dev-api/psi/commodity/list')
/** A commodity in one of the warehouses. */
export interface StoredCommodity extends Omit<Commodity, 'name'> {
  commodityId: Id
  commodityName: string
  smName: string
  validQty: number
  depotQty: number
}
export const listStorager = () => quiet.get<unknown, StoredCommodity>('/dev-api/psi/storager/list')

export interface PsiDepartment {
  deptId: Id
  deptName: string
  children?: PsiDepartment[]
}
export const getDeptWithChildrenDept = () =>
  quiet.get<unknown, PsiDepartment>('/dev-api/psi/purchase/getDeptWithChildrenDept')
export const listDepts = () => quiet.get<PsiDepartment[]>('/dev-api/psi/KpiModel/listDepts')
export interface Salesperson {
  userId: Id
  nickName: string
}
export const getUserList = (query: { deptId: Id }) =>
  quiet.get<unknown, Salesperson>('/dev-api/psi/inbound/getUserList', query)

export interface StockNode extends WorkflowNode {
  functionCode: string
}

/** A line of an inbound or outbound document. */
export interface OrderLine {
  commodityName: string
  typeName?: string
  specType: string
  measureUnit: string
  purchaseNum?: number
  outboundNum?: number
  price: number
  amount: number
}
export interface StockOrder {
  inboundSn?: string
  outboundSn?: string
  userName: string
  tradeTime: string
  inboundDetais?: OrderLine[]
  outboundDetais?: OrderLine[]
}
export const listInbound = (query: object) =>
  quiet.get<unknown, StockOrder>('/dev-api/psi/inbound/list', query)
export const listOutbound = (query: object) =>
  quiet.get<unknown, StockOrder>('/dev-api/psi/outbound/list', query)

export interface FinishedProduct {
  id?: Id
  finiProdSn: string | null
  name: string | null
  typeId: Id | null
  typeName?: string
  type?: string
  specType: string | null
  measureUnit: string | null
  unitPrice: string | null
  remark: string | null
}
export const listFinishedProduct = (query: object = {}) =>
  quiet.get<unknown, Commodity & { finiProdSn: string }>('/dev-api/psi/finishedProduct/list', query)
export const selectTFinishedProductBySn = (number: string) =>
  quiet.get<FinishedProduct>(path`/dev-api/psi/finishedProduct/selectBySn/${number}`)
export const listCommodityTypes = () =>
  quiet.get<unknown, Named>('/dev-api/psi/commodity_type/list')
export const addFinishedProduct = (body: FinishedProduct) =>
  post('/dev-api/psi/finishedProduct', body)
export const updateFinishedProduct = (body: FinishedProduct) =>
  put('/dev-api/psi/finishedProduct', body)

/** The kinds of documents, each with its own endpoint. */
export type DocumentKind =
  | 'purchase'
  | 'purchaseStatement'
  | 'salesOrder'
  | 'settlement'
  | 'inbound'
  | 'outbound'
  | 'transfer'
  | 'applyProducePlan'
  | 'produce'
  | 'productRequire'
  | 'productionSchedule'
  | 'benefitAssessment'
export const addDocument = (kind: DocumentKind, body: object) => post(`/dev-api/psi/${kind}`, body)

/** An order under a contract of the park. */
export interface ContractOrder {
  id: Id
  /** 0 pending, 1 approved, 2 shipped, 3 received, 4 cancelled */
  status: number
  money: number
  createTime: string
  params: { contract_name: string; des: string }
}
export interface ContractOrderDetail {
  projectName: string
  params: {
    list: {
      num: number
      params: { material_info: { name: string; spec: string; unitPrice: number } | null } | null
    }[]
    order: { status: number; money: number; url: string }
  }
}
const orders = '/dev-api/psi/uni_api/spi_order'
export const getContractOrderList = (query: { status: unknown; pageNum: unknown }) =>
  quiet.get<ContractOrder[]>(`${orders}/get_order_list`, query)
export const getContractOrderDetail = (id: Id) =>
  quiet.get<ContractOrderDetail>(path`/dev-api/psi/uni_api/spi_order/get_order_detail/${id}`)
export const updateContractOrderDetail = (id: Id, body: { status: number }) =>
  post(path`/dev-api/psi/uni_api/spi_order/update_order/${id}`, body)
export const contractOrderChanged = event()
export interface SalesOrder {
  clientName: string
  deptName: string
  userName: string
  saleDate: string
  remark: string
  tsalesOrderDetails: (Omit<OrderLine, 'price'> & { commodityNumber: number; unitPrice: number })[]
}
export const getSalesOrderDetail = (id: Id) =>
  quiet.get<SalesOrder>(path`/dev-api/psi/salesOrder/getInfoByOrderId/${id}`)
