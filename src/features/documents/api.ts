import type { DictItem } from '@/backend/dictionaries'
import { path, post, quiet } from '@/backend/request'

export interface ReceivedDocument {
  id: number
  title: string
  /** The path of the text itself. */
  attachment: string
  receivedSn: string
  receivedOrgName: string
  receivedDate: string
  securityClassificationName: string
  importanceName: string
  swDeptName: string
}
/** What a leader or somebody responsible has written on a document. */
export interface Opinion {
  deptName: string
  username: string
  time: string
  content: string
  /** 1 has handled it. */
  status: number
}
interface Received {
  swReceivingRecords: ReceivedDocument
  propose: string
}
export interface Instructed extends Received {
  contents: Opinion[]
  shortcuts: DictItem[]
}
export interface Seen extends Received {
  instructionContents: Opinion[]
  manageContents: Opinion[]
}

const instruction = '/sw/api/instruction'
export const rvCheckList = (query: object) => quiet.get(`${instruction}/instructList`, query)
export const rvCheckedList = (query: object) => quiet.get(`${instruction}/instructionList`, query)
export interface ApproverDept {
  deptId: number
  deptName: string
  belongCompany: { deptAlias: string }
}
export const getApproverDept = () => quiet.get<ApproverDept[]>(`${instruction}/getApproverDept`)
export const rvCheckDetail = (keys: { swid: unknown; deptId: unknown; procId: unknown }) =>
  quiet.get<Instructed>(`${instruction}/info`, keys)
export interface InstructionDecision {
  swid: unknown
  content: string
  procId: unknown
  /** 2 submits it, 3 sends it back. */
  status: 2 | 3
}
export const rvCheckHandle = (decision: InstructionDecision) =>
  post(`${instruction}/action`, decision)

const handling = '/sw/api/swManage'
export const rvHandleList = (query: object) =>
  quiet.get(`${handling}/selectSwManageListByCondition`, query)
export const rvHandledList = (query: object) =>
  quiet.get(`${handling}/selectSwManagedListByCondition`, query)
export const rvHandleDetail = (manageId: unknown) =>
  quiet.get<Instructed>(path`/sw/api/swManage/manageInfo/${manageId}`)
export interface HandlingDecision {
  userId: unknown
  content: string
  /** The values of the chosen phrases, joined by commas. */
  contentIds: string
  manageId: unknown
}
export const rvHandleUpdate = (decision: HandlingDecision) => post(`${handling}/action`, decision)

const seeing = '/sw/api/swSee'
export const receiveList = (query: object) => quiet.get(`${seeing}/list`, query)
export const rvRecordList = (query: object) => quiet.get('/sw/api/swReceivingRecords/list', query)
export const rFileDetail = (keys: { swid: unknown; deptId: unknown; createDeptId: unknown }) =>
  quiet.get<Seen>(`${seeing}/info`, keys)

export interface Reader {
  userId: number
  nickName: string
  deptId: number
}
export interface Allotment {
  swid: unknown
  createDept: unknown
  userId: unknown
  deptId: unknown
}
export const getRfUserList = () => post<Reader[]>(`${seeing}/getAllUsersForAllot`, {})
export const getHasRfUserList = (keys: {
  swid: unknown
  createDeptId: unknown
  deptId: number[]
}) => post<{ userId: number }[]>(`${seeing}/allotInfo`, keys)
export const allotSingle = (one: Allotment) => post(`${seeing}/allotSingle`, one)
export const allotAll = (arr: Allotment[]) => post(`${seeing}/allotV1`, { arr })

export interface IssuedDocument {
  title: string
  documentNumber: string
  number: number
  urgencyLevel: string
  securityLevel: string
  /** The codes of the organs that it goes to, as JSON. */
  mainDelivery: string
  carbonCopy: string
  themeWord: string
  draftDeptName: string
  draftUserName: string
  draftUserPhone: string
  printerUserName: string
  /** The attachments, as JSON. */
  extraInfo: string
  version: number
}
export interface Draft extends IssuedDocument {
  /** Its text in the online editor. */
  fileId: string
  state: number
}
export interface IssuedDecision {
  businessId: unknown
  approvalOpinion: string
  version: unknown
}
const issued = '/sw/api/swTableApplyRecord'
export const listTodo = (query: object) => quiet.get(`${issued}/listTodo`, query)
export const listDone = (query: object) => quiet.get(`${issued}/listDone`, query)
export const listForFwAdmin = (query: object) => quiet.get(`${issued}/listForFwAdmin`, query)
export const agreeApproval = (decision: IssuedDecision) => post(`${issued}/agreeApproval`, decision)
export const disagreeApproval = (decision: IssuedDecision) =>
  post(`${issued}/disagreeApproval`, decision)
export const getIssuedDocument = (id: unknown) =>
  quiet.get<{ officialDocumentIssuanceList: Draft[] }>(
    path`/sw/api/officialDocumentIssuance/getOfficialDocumentIssuanceByBusinessId/${id}`,
  )
interface HistoryKeys {
  businessId: unknown
  version: number
}
export const getIssuedHistory = (keys: HistoryKeys) =>
  quiet.get<object[]>('/sw/api/swFormFlow/getProcessHistory', keys)
export const listSwOrgan = () =>
  quiet.get<unknown, { code: number; name: string }>('/sw/api/swOrgan/list')
export const getDeptById = (id: unknown) =>
  quiet.get<{ deptName: string }>(path`/sw/api/swOrgan/getDeptInfoById/${id}`)

const collection = '/sw/api/fwOpinionCollectionApplyRecord'
export const listOpinionsTodo = (query: object) => quiet.get(`${collection}/listTodo`, query)
export const listOpinionsDone = (query: object) => quiet.get(`${collection}/listDone`, query)
export const giveOpinion = (decision: IssuedDecision) =>
  post(`${collection}/agreeApproval`, decision)
export const getFwOpinionCollectionInfo = (id: unknown) =>
  quiet.get<IssuedDocument>(path`/sw/api/fwOpinionCollection/${id}`)
export const getOpinionHistory = (keys: HistoryKeys) =>
  quiet.get<object[]>('/sw/api/fwOpinionCollectionFormFlow/getProcessHistory', keys)
