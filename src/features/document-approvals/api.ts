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
