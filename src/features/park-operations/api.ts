/*
 * Holds requests of the park features with the shapes of what they send and receive, among them
 * approvals, meter readings, inspections and the acceptance of rooms on moving in or out. Reads go
 * through `quiet`, even the ones sent as POST, while changes are sent with plain `post`. The
 * functions keep no state, so the order of calls is up to the callers, for example choosing a
 * village before its buildings. The types describe what is expected; nothing here checks a
 * response against them.
 */
import type { DictItem, WorkflowDefinition } from '@/backend/dictionaries'
import { path, post, quiet } from '@/backend/request'
import { event } from '@/screens/events'

/**
 * Addresses with an id in the path use the `path` tag and repeat this prefix in full, so a change
 * here must be made in them too.
 */
const park = '/dev-api/smart-park-api'

/** The back-end's names for the kinds of records that are approved. */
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
/**
 * The other filters are sent as null, so `businessType` alone narrows the list. The to-do list can
 * return rows that are no longer pending, which the screen has to leave out.
 */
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
  /** 1: approve, 2: reject. `ParkStep` has other codes. */
  approvalStatus: 1 | 2
  approvalDesc: string
}
/** One step of an approval. */
export interface ParkStep {
  taskName: string
  assigneeName: string
  approvalTime: string
  /** 0: pending, 1: in progress, 2: approved, 3: rejected. */
  approvalStatus: number
  approvalDesc: string
}

export const parkTodoList = (body: ParkTodoQuery) => quiet.post(`${park}/todo/list`, body)
export const parkDoneList = (body: ParkTodoQuery) => quiet.post(`${park}/todo/doneList`, body)
/**
 * A step's `approvalStatus` of 2 means approved, while 2 in `decideParkRecord` rejects, so a code
 * from the history must not be sent back as a decision.
 */
export const parkHistory = (body: ParkSubject) =>
  quiet.post<ParkStep[]>(`${park}/todo/approvalHis`, body)
export const decideParkRecord = (body: ParkDecision) => post(`${park}/todo/approval`, body)

export const getCheckOut = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/houseconfirm/${id}`)
export const getMoveIn = <Form>(id: unknown) =>
  quiet.get<Form>(path`/dev-api/smart-park-api/shopconfirm/${id}`)
/**
 * The address can't be derived from the business type: `publicHousing` records are read from
 * `pubhouse`, and `feeUpdate` ones from `system/FeeUpdate`.
 */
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

/**
 * Ids may arrive as text despite the type. A village transfer with `partyA` 7 must still find the
 * company whose `deptId` is '7', so compare them after conversion.
 */
export const getCompanies = () =>
  quiet.get<{ sysDeptList: { deptId: number; deptName: string }[] }>(
    `${park}/system/village/getCompanyList`,
  )

/** A village, a building or a unit, as an option. */
export interface ParkDictItem {
  id: number
  name: string
}
export const listVillage = () => quiet.get<ParkDictItem[]>(`${park}/api/dict/listVillage`)
/**
 * Villages, buildings and units form a cascade: this needs the id of the chosen village, and
 * `listUnit` the id of the chosen building. Another village therefore makes the earlier building
 * and unit invalid.
 */
export const listBuild = (villageId: unknown) =>
  quiet.get<ParkDictItem[]>(`${park}/api/dict/listBuild`, { villageId })
export const listUnit = (buildId: unknown) =>
  quiet.get<ParkDictItem[]>(`${park}/api/dict/listUnit`, { buildId })
export const listDict = (type: string) =>
  quiet.get<DictItem[]>(path`/dev-api/smart-park-api/api/dict/listDict/${type}`)

/** A meter of a room with its last reading. */
export interface Meter {
  roomId: number
  roomNum: string
  roomMeterId: number
  meterNum: string
  /**
   * Convert it before comparing it with a new `meterDegree`, which is text: as strings, '9' is
   * greater than '10'. Null needs its own case, since `Number(null)` is 0.
   */
  lastDegree: number | string | null
  lastTradeDate: string
  villageName: string
  buildName: string
  unitName: string
}
export interface MeterDetail extends Meter {
  roomMeterEditList: { editDate: string; meterDegree: number | string; meterPic?: string }[]
}
/** 1: water, 2: electricity. */
export type MeterType = '1' | '2'
export interface MeterReading {
  roomId: unknown
  roomNum: unknown
  roomMeterId: unknown
  meterNum: unknown
  meterType: MeterType
  /** The same as `meterType`. */
  billType: MeterType
  meterDegree: string
  editDate: string
  meterPic?: string
}
export const listMeter = (query: object) => quiet.get(`${park}/api/meterInfo/listMeter`, query)
export const getMeter = (roomMeterId: string) =>
  quiet.get<MeterDetail>(`${park}/api/meterInfo/roomMeterDetail`, { roomMeterId })
export const saveReading = (reading: MeterReading) =>
  post(`${park}/api/meterInfo/roomMeterEdit`, reading)

export interface ParkInspection {
  id?: number
  inspectDay: string
  villageId: number
  inspectNo: string
  inspectSituation: string
  inspectNum: number | string
  inspectScore: number | string
}
/** An inspection in the lists. */
export interface InspectionRow extends ParkInspection {
  /**
   * Required here, because a listed inspection has been saved, while a new one has no id yet.
   */
  id: number
  villageName: string
  /** 1: waits for a reply. */
  status: string | number
  /** The date on which the problems were fixed. `downNum` is their number. */
  updateTime: string
  downNum: number
}
export interface ParkProblem {
  problemDes: string
  /** `inspectContentId`, `problemNumber` and `score` come from the catalogue. A custom problem lacks them. */
  inspectContentId?: number
  problemNumber?: string
  score?: number
  inspectDeadline?: string
  /** The URLs of the photos, as a JSON array. */
  imgUrl: string
  problemReply?: string
  imgReplyUrl?: string
}
/** A problem from the catalogue. */
export interface KnownProblem {
  id: number
  inspectContent: string
  number: string
  score: number
}
/**
 * The problems are sent as `inspectDetailList` but come back from `getInspect` as `detail`, so a
 * loaded inspection can't be posted unchanged.
 */
interface InspectionBody {
  inspect: object
  inspectDetailList: object[]
}
const inspect = `${park}/api/inspect`
export const initVillageList = () => quiet.get<ParkDictItem[]>(`${inspect}/initVillageList`)
export const getVillageUser = (villageId: unknown) =>
  quiet.get<{ id: number; userName: string }[]>(
    path`/dev-api/smart-park-api/api/inspect/getVillageUser/${villageId}`,
  )
export const initProblemDesList = (projectType: string) =>
  quiet.get<KnownProblem[]>(`${inspect}/initProblemDesList`, { projectType })
export const listInspect = (query: object) => quiet.get(`${inspect}/listInspect`, query)
export const listInspectShow = (villageId: unknown) =>
  quiet.get<InspectionRow[]>(path`/dev-api/smart-park-api/api/inspect/listInspectShow/${villageId}`)
export const getInspect = (id: unknown) =>
  quiet.get<{ inspect: ParkInspection; detail: ParkProblem[] }>(
    path`/dev-api/smart-park-api/api/inspect/getInspect/${id}`,
  )
export const commitInspect = (body: InspectionBody) => post(`${inspect}/commitInspect`, body)
export const commitInspectReply = (body: InspectionBody) =>
  post(`${inspect}/commitInspectReply`, body)
/**
 * One event shared by whoever imports it, as the module is evaluated once. `commitInspectReply`
 * doesn't fire it by itself.
 */
export const inspectionReplied = event()

export interface Tenant {
  name: string
  phone: string
  idCard: string
}
export interface LeaseRoom {
  id: number
  villageName: string
  buildName: string
  unitName: string
  roomName: string
}
/**
 * Has two pairs of dates: the move-out form shows `startTime` and `endTime`, while the arrears
 * query and the submission use `leaseStartTime` and `leaseEndTime`.
 */
export interface LeaseContract {
  contractId: number
  contractNum: string
  customerId: number
  customerName: string
  area: string
  telephone: string
  idCard: string
  leaseStartTime: string
  leaseEndTime: string
  startTime: string
  endTime: string
}
/** A tenant's unpaid amounts. */
export interface Arrears {
  idCard: string
  telephone: string
  waterAmount: number
  powerAmount: number
  rentalAmount: number
  estateAmount: number
}
/**
 * The responses of this and the next two lists are untyped; `asSelected` in the pickers takes
 * their rows out with `expectRows`.
 */
export const customerList = (query: object) => quiet.get(`${park}/system/customer/list`, query)
export const addressList = (query: object) => quiet.get(`${park}/system/room/lists`, query)
export const getContractList = (query: object) => quiet.get(`${park}/contract/contract/list`, query)
export const getContractInfol = (query: object) =>
  quiet.get<Arrears>(`${park}/houseconfirm/getContractInfol`, query)
export const getWayList = () => quiet.get<DictItem[]>(`${park}/dict/data/type/bill_cycle`)
/** Loads the approval chain for moving in and for moving out. */
export const getAcceptanceChain = () =>
  quiet.get<WorkflowDefinition[]>('/dev-api/system/sysFormWorkflowDefine/getWorkflowDefine', {
    applyType: 'shopconfirm',
    deptId: 223,
  })
/**
 * Posts to the address under which `getMoveIn` reads a record by its id. `houseConfirm` and
 * `getCheckOut` pair up in the same way.
 */
export const shopConfirm = (body: object) => post(`${park}/shopconfirm`, body)
export const houseConfirm = (body: object) => post(`${park}/houseconfirm`, body)

export const commitVillageScence = (body: {
  villageId: unknown
  villageName: string
  fileObj: string
}) => post(`${park}/api/villageScence/commitVillageScence`, body)
