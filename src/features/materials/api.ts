import { path, post, quiet } from '@/backend/request'
import type { Step } from '@/engines/form/approverChain'
import settings from '@/settings'

type Id = string | number
/** A row of a purchase request. All values are texts as entered. Dates look like 2026/03/05. */
export interface PmTableGcwzcgAttach {
  materialName?: string
  speciModel?: string
  unit?: string
  quantity?: string
  controlUnitPrice?: string
  controlTotalPrice?: string
  purpose?: string
  entryTime?: string
  remark?: string
}
export interface PmTableGcwzcg {
  projectName?: string
  filingDate?: string
  notifierOpinion?: string
  projectLeaderOpinion?: string
  applyDeptId: Id | null
  applyDeptIdName: string | null
  approvalDeptId?: Id
  approvalDeptIdName?: string
  businessList?: Step[]
  approvalList?: Step[]
  projectDeptJbr?: string
  projectDeptJbrUserId?: Id
  projectDeptFzr?: string
  projectDeptFzrUserId?: Id
  projectDeptFgld?: string
  projectDeptFgldUserId?: Id
  otherDeptJbr?: string
  otherDeptJbrUserId?: Id
  otherDeptFzr?: string
  otherDeptFzrUserId?: Id
  otherDeptFgld?: string
  otherDeptFgldUserId?: Id
  manager?: string
  managerUserId?: Id
  pmTableGcwzcgAttachList: PmTableGcwzcgAttach[]
  procStatus?: string
  filesObj?: []
}

export const addPmTableGcwzcg = (body: PmTableGcwzcg) =>
  post('/dev-api/gcgl/pmTableGcwzcg/addAttach', body)

/** Two fields per person: one for the name, and one with a suffix for the id. */
type People<Name extends string, Ending extends 'Id' | 'UserId'> = {
  [Key in Name]?: string
} & { [Key in `${Name}${Ending}`]?: Id }
/** The departments of up to three approval chains, and the chains with the selected approvers. */
interface Steps {
  applyDeptId1?: Id
  applyDeptId1Name?: string
  applyDeptId2?: Id
  applyDeptId2Name?: string
  applyDeptId3?: Id
  applyDeptId3Name?: string
  businessList1?: Step[]
  businessList2?: Step[]
  businessList3?: Step[]
}
export interface Material {
  materialName?: string
  speciModel?: string
  unit?: string
  quantity?: string
  remark?: string
}

export interface InboundRow extends Material {
  unitPrice?: string
  totalPrice?: string
  storageLocation?: string
}
export type Inbound = Steps &
  People<'manager' | 'warehouseManager' | 'projectManager', 'UserId'> & {
    projectName?: string
    docDate: string
    docNum?: string
    pmTableGcwzrkdAttachList: InboundRow[]
    procStatus?: string
  }
export const addInbound = (body: Inbound) => post('/dev-api/gcgl/pmTableGcwzrkd/addAttach', body)

export interface ConsumptionRow extends Material {
  purpose?: string
  entryTime: string
}
export type ConsumptionPlan = Steps &
  People<'applyOperator' | 'applyHead' | 'applyLeader' | 'companyManager' | 'groupLeader', 'Id'> & {
    projectName?: string
    applyDate: string
    pmTableGcwzsyjhbAttachList: ConsumptionRow[]
    procStatus?: string
    /** A list as JSON text. */
    filesObj?: string
  }
export const addConsumptionPlan = (body: ConsumptionPlan) =>
  post('/dev-api/gcgl/pmTableGcwzsyjhb/addAttach', body)

export interface ReturnRow extends Material {
  unitPrice?: string
  totalPrice?: string
  entryTime: string
  entryNum?: string
  isPay?: number
  isPayString?: string
  reasons?: string
  supplier?: string
}
export type MaterialReturn = Steps &
  People<'materialClerk' | 'warehouseManager' | 'supervisor', 'UserId'> & {
    projectName?: string
    docDate: string
    docNumber?: string
    pmTableGcwzthdAttachList: ReturnRow[]
    procStatus?: string
    filesObj?: string
  }
export const addMaterialReturn = (body: MaterialReturn) =>
  post('/dev-api/gcgl/pmTableGcwzthd/addAttach', body)

export interface AcceptanceRow extends Material {
  purpose?: string
  entryTime: string
  isPassed?: number
  isPassedString?: string
  isAvailable?: number
  isAvailableString?: string
  supplier?: string
}
export type Acceptance = Steps &
  People<
    | 'applyOperator'
    | 'applyHead'
    | 'applyLeader'
    | 'proveOperator'
    | 'proveHead'
    | 'proveLeader'
    | 'companyManager'
    | 'groupLeader',
    'Id'
  > & {
    projectName?: string
    entryTime: string
    pmTableGcwzysbAttachList: AcceptanceRow[]
    procStatus?: string
    filesObj?: string
  }
export const addAcceptance = (body: Acceptance) =>
  post('/dev-api/gcgl/pmTableGcwzysb/addAttach', body)

export interface MachineRow {
  constructionName?: string
  machineName?: string
  returnTime?: string
  remark?: string
}
export interface MachineReturn {
  applyDeptId: Id | null
  applyDeptIdName: string | null
  approvalDeptId?: Id
  approvalDeptIdName?: string
  businessList?: Step[]
  approvalList?: Step[]
  machineReturnDetailList: MachineRow[]
  procStatus?: string
  filesObj?: []
}
export const addMachineReturn = (body: MachineReturn) => post(settings.machineReturn, body)

/** An item of a contract's bill of quantities. */
export interface Listing {
  id: Id
  name?: string
  code?: string
  specs?: string
  unit?: string
  num?: number
  price?: number
  tax?: number
  remark?: string
}
/** A selected item with its quantity, as sent by the forms. */
export interface PickedListing extends Omit<Listing, 'id'> {
  libraryId: Id
  checked: true
  inputWidth: '80rpx'
  actualNum?: number | ''
}
export interface Contract {
  id: Id
  name: string
  number: string
  lawContractLists: Listing[]
}
export const getContracts = (query: { projectCode: string }) =>
  quiet.get<Contract[]>('/dev-api/law/law/api/contract_new/list', query)
export const getContract = (id: Id) =>
  quiet.get<Contract>(path`/dev-api/law/law/api/contract_new/${id}`)

/** Materials taken out under a contract. Its approval chains need no department, and offer no choice of approvers. */
interface TakenOut {
  docDate: string
  businessList1?: Step[]
  businessList2?: Step[]
  businessList3?: Step[]
  pmTableListingList: PickedListing[]
  procStatus?: string
  filesObj?: string
  approveList?: object[]
}
export interface Transfer extends TakenOut {
  callOutProjectName?: string
  callOutProjectNumber?: string
  callOutDate?: string
  callInProjectName?: string
  callInProjectNumber?: string
  callInDate?: string
}
export const addTransfer = (body: Transfer) => post('/gcgl/pmTableWzdbd', body)
export interface Outbound extends TakenOut {
  constructionName?: string
  formDate?: string
  orderNo?: string
}
export const addOutbound = (body: Outbound) => post('/gcgl/constructionOut', body)

export const addProjectBudget = (body: object) => post('/gcgl/projectBudget', body)
export const addProjectSettle = (body: object) => post('/gcgl/projectSettle', body)

export interface ProjectGoodsItem {
  name: string
  specs: string
  unit: string
  num: number
  partybName: string
}
export const getProjectGoods = (query: { projectNumber: string }) =>
  quiet.get<ProjectGoodsItem[]>('/gcgl/api/control/initGoodsList', query)
