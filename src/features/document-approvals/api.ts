import type { DictItem } from '@/backend/dictionaries'
import { path, post, quiet } from '@/backend/request'

const bidFiles = '/purchase/api/bidFileApproval'
export const getDocList = (query: object) => quiet.get(`${bidFiles}/todoList`, query)
export const getDocedList = (query: object) => quiet.get(`${bidFiles}/doneList`, query)
export interface BidFileDecision {
  procInstId: unknown
  taskName: unknown
  isPass: boolean
  comment: string
  /** For a step back, with the step to go back to. */
  approveType?: 'rollback'
  targetNode?: unknown
  rollBackTaskId?: unknown
}
export const bidDocDeal = (body: BidFileDecision) => post(`${bidFiles}/deal`, body)
export const getBidFileApply = (id: unknown) =>
  quiet.get<{ wpsFileId: string; wpsAssertUrl: string }>(path`/purchase/api/bidFileApply/${id}`)

/** The applications around it are decided in the same way, but none of them goes back to a step. */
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
/** The legal back-end has dictionaries of its own. */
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
  /** Its text in the online editor. */
  wpsFileId: string
  wpsAssertUrl: string
  /** 1 is made of a template. */
  standardContract: number
  number: string
  isAreaCompany: boolean
  deptName: string
  userName: string
}
export const getLawContract = (id: unknown) =>
  quiet.get<LawContract>(path`/dev-api/law/law/api/contract_new/${id}`)
/** What was entered or chosen in the template of a document. */
export interface Parameter {
  id: number
  paramName: string
  isFixed: boolean
  isFullData: boolean
  text: string
  isSelect: boolean
  selectText: string
  /** It differs from what the template has, which stands in `oldValue`. */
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
