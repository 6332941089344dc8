import type { DictItem } from '@/backend/dictionaries'
import { path, post, quiet } from '@/backend/request'
import { event } from '@/screens/events'

interface ReceivedDocument {
  id: number
  title: string
  /** The path of the document's file. */
  attachment: string
  receivedSn: string
  receivedOrgName: string
  receivedDate: string
  securityClassificationName: string
  importanceName: string
  swDeptName: string
}
/** A comment on a received document, by a leader or by the person who handles it. */
export interface Opinion {
  deptName: string
  username: string
  time: string
  content: string
  /** 1: handled. */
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
export interface ReceivedDetail extends Received {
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
  /** 2: submit, 3: return. */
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
  /** The dictionary values of the selected phrases, comma-separated. */
  contentIds: string
  manageId: unknown
}
export const rvHandleUpdate = (decision: HandlingDecision) => post(`${handling}/action`, decision)

const seeing = '/sw/api/swSee'
export const receiveList = (query: object) => quiet.get(`${seeing}/list`, query)
export const rvRecordList = (query: object) => quiet.get('/sw/api/swReceivingRecords/list', query)
export const rFileDetail = (keys: { swid: unknown; deptId: unknown; createDeptId: unknown }) =>
  quiet.get<ReceivedDetail>(`${seeing}/info`, keys)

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
export const allotSingle = (allotment: Allotment) => post(`${seeing}/allotSingle`, allotment)
export const allotAll = (arr: Allotment[]) => post(`${seeing}/allotV1`, { arr })
export const distributed = event()

export interface IssuedDocument {
  title: string
  documentNumber: string
  number: number
  urgencyLevel: string
  securityLevel: string
  /** The codes of the receiving organs, as a JSON array. */
  mainDelivery: string
  carbonCopy: string
  themeWord: string
  draftDeptName: string
  draftUserName: string
  draftUserPhone: string
  printerUserName: string
  /** The attachments, as a JSON array. */
  extraInfo: string
  version: number
}
export interface Draft extends IssuedDocument {
  /** The id of its text in the online editor. */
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

const bidFiles = '/purchase/api/bidFileApproval'
export const getDocList = (query: object) => quiet.get(`${bidFiles}/todoList`, query)
export const getDocedList = (query: object) => quiet.get(`${bidFiles}/doneList`, query)
export interface BidFileDecision {
  procInstId: unknown
  taskName: unknown
  isPass: boolean
  comment: string
  /** Set together with the two fields below to return the application to a step. */
  approveType?: 'rollback'
  targetNode?: unknown
  rollBackTaskId?: unknown
}
export const bidDocDeal = (body: BidFileDecision) => post(`${bidFiles}/deal`, body)
export const getBidFileApply = (id: unknown) =>
  quiet.get<{ wpsFileId: string; wpsAssertUrl: string }>(path`/purchase/api/bidFileApply/${id}`)

/** Internal tender documents and bills of quantities are approved in the same way, but can't be returned to a step. */
const internal = '/purchase/api/bidFileApprovalIn'
export const getInsetDocList = (query: object) => quiet.get(`${internal}/todoList`, query)
export const getInsetDocedList = (query: object) => quiet.get(`${internal}/doneList`, query)
export const insetBidDocDeal = (body: BidFileDecision) => post(`${internal}/deal`, body)
const listings = '/purchase/api/listingApproval'
export const getCheckList = (query: object) => quiet.get(`${listings}/todoList`, query)
export const getListingsChecked = (query: object) => quiet.get(`${listings}/doneList`, query)
export const checkDeal = (body: BidFileDecision) => post(`${listings}/deal`, body)

const contracts = '/law/api/contractApproval'
export const getConAppList = (query: object) => quiet.get(`${contracts}/todoList`, query)
export const getConAppedList = (query: object) => quiet.get(`${contracts}/doneList`, query)
export interface LawDecision {
  isPass: boolean
  procInstId: unknown
  comment: string
  taskName: unknown
  taskId?: unknown
  amount?: unknown
}
export const decideContract = (decision: LawDecision) => post(`${contracts}/deal`, decision)
export interface LawBatchItem {
  isPass: boolean
  comment: string
  remark: string
  taskId: unknown
  contractId: unknown
  procInstId: unknown
}
export const batchDealApproval = (items: LawBatchItem[]) =>
  post('/dev-api/law/contractApproval/batchDeal', items)
/** The legal back-end has its own dictionaries. */
export const getLawPhrases = () =>
  quiet.post<DictItem[]>(`${contracts}/getDicDataByType`, { dicType: 'law_approval_quick_data' })
export interface LawContractFile {
  type: number
  filename: string
  fileUrl: string
}
export const getPdfList = (uuid: unknown) =>
  quiet.post<LawContractFile[]>(`${contracts}/getPdfFileListByUuid`, { uuid })
export interface LawContract {
  /** The id of its text in the online editor. */
  wpsFileId: string
  wpsAssertUrl: string
  /** 1: made from a template. */
  standardContract: number
  number: string
  isAreaCompany: boolean
  deptName: string
  userName: string
}
export const getLawContract = (id: unknown) =>
  quiet.get<LawContract>(path`/dev-api/law/law/api/contract_new/${id}`)
/** A parameter in the template of a document. Its value is either filled in or selected. */
export interface Parameter {
  id: number
  paramName: string
  isFixed: boolean
  isFullData: boolean
  text: string
  isSelect: boolean
  selectText: string
  /** True if the value differs from the template's, `oldValue`. */
  isUpdate: boolean
  oldValue: string
}
interface DocumentKeys {
  wpsFileId: string
  selectType: 0
}
export const getContractParameters = (query: DocumentKeys) =>
  quiet.get('/dev-api/law/law/api/contract_new/getWpsFullDataInfo', query)
export const getBidParameters = (query: DocumentKeys) =>
  quiet.get('/purchase/bidFileApply/getWpsFullDataInfo', query)
export const getNextApprovalInfo = (query: { procInstanceId: unknown }) =>
  quiet.get<string>('/dev-api/law/law/api/task/getNextApprovalInfo', query)
export const getProcessHistoryAndNext = (id: unknown) =>
  quiet.get<object[]>(path`/dev-api/law/process/getProcessHistoryAndNext/${id}`)

export const getRmList = (query: object) => quiet.get('/ycyth/api/task/myTodo/list', query)
export const getRmedList = (query: object) => quiet.get('/ycyth/api/task/myDone/list', query)
export const getRmedDsp = <Form>(kind: string, key: unknown) =>
  quiet.get<Form>(path`/ycyth/api/${kind}/${key}`)
export const getRmedDspAmountDtl = (query: { tblName: unknown; businessKey: unknown }) =>
  quiet.get<
    unknown,
    { varKey: string; varKeyName: string; varKeyVal: string; varKeyValDesc: string }
  >('/ycyth/api/amountDetail/list', query)
export const getCheckedList = (key: unknown) =>
  quiet.get<object[]>(path`/ycyth/api/task/historyComment/ByBusinessKey/${key}`, {
    orderStr: 'asc',
  })
export const getMySignatureInfo = () =>
  quiet.get<{ base64SignatureImg?: string }>('/ycyth/api/userSignature/getMySignatureInfo')
export const handCompleteTask = (decisions: object[]) =>
  post('/ycyth/api/task/handCompleteTask', decisions)
