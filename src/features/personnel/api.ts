import { path, post, quiet, withProfilePrefix } from '@/backend/request'

/** The back-end's names for the types of attendance applications. */
export type KqModule =
  | 'blocLeave'
  | 'overtime'
  | 'onBusiness'
  | 'epidemicReporting'
  | 'out'
  | 'writeoff'
export interface KqDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  applyType: unknown
}

export const leaveCheckList = (query: object) => quiet.get('/kq/api/kqApproval/todoList', query)
export const leaveCheckedList = (query: object) => quiet.get('/kq/api/kqApproval/doneList', query)
export const leaveCheck = (body: KqDecision) => post('/kq/api/kqApproval/deal', body)
export const batchPass = (items: Omit<KqDecision, 'comment'>[]) =>
  post('/kq/api/kqApproval/batchPass', items)

/** The leave of one type that an employee has taken. */
type Counts = Record<string, number | undefined>
export const countOthers = (body: { userId: unknown; leaveType: string }) =>
  quiet.post<Counts>('/kq/api/leave/countOthers', body)

const dimission = '/hr/api/hrFormDimissionApply'
export const getDimissionTodoList = (query: object) => quiet.get(`${dimission}/listTodo`, query)
export const getDimissionDoneList = (query: object) => quiet.get(`${dimission}/listDone`, query)
export const dealDimission = (body: { isPass: boolean; procInstId: unknown }) =>
  post(`${dimission}/deal`, body)

const recruiting = '/hr/api/hrFormRecruitApply'
export const recruitTodoList = (query: object) => quiet.get(`${recruiting}/listTodo`, query)
export const recruitDoneList = (query: object) => quiet.get(`${recruiting}/listDone`, query)
export interface OpinionDecision {
  isPass: boolean
  businessId: unknown
  approvalOpinion: string
}
export const recruitCheckAgree = (body: OpinionDecision) =>
  post(`${recruiting}/agreeApproval`, body)
export const recruitCheckReject = (body: OpinionDecision) =>
  post(`${recruiting}/disagreeApproval`, body)

// Posts advertised within the group (内部招聘), and applications for them.
export const ppTodoList = (query: object) => quiet.get('/hr/api/insideRecruit/todoList', query)
export const ppDoneList = (query: object) => quiet.get('/hr/api/insideRecruit/doneList', query)
type PostDecision = Omit<KqDecision, 'applyType'>
export const ppCheckAgree = (body: PostDecision) =>
  post('/hr/api/insideRecruit/dealPostPublish', body)
export const ppDeliveryCheckAgree = (body: PostDecision) =>
  post('/hr/api/insideRecruit/dealDelivery', body)

export const mobilizeTodoList = (query: object) => quiet.get('/hr/api/postTransfer/todoList', query)
export const mobilizeDoneList = (query: object) => quiet.get('/hr/api/postTransfer/doneList', query)
export const mobilizeCheck = (body: KqDecision & { level: null }) =>
  post('/hr/api/postTransfer/deal', body)

export const salaryTodoList = (query: object) => quiet.get('/hr/api/wage/todoList', query)
export const salaryDoneList = (query: object) => quiet.get('/hr/api/wage/doneList', query)
export const salaryCheck = (body: OpinionDecision) => post('/hr/api/wage/deal', body)

const points = '/dev-api/hr/api/hrApproval/scoreRank'
export const scoreRankTodoList = (body: object) => quiet.post(`${points}/todoList`, body)
export const scoreRankDoneList = (body: object) => quiet.post(`${points}/doneList`, body)
export const scoreRankDetail = <Form>({ id }: { id: unknown }) =>
  quiet.get<Form>(path`/dev-api/hr/api/hrApproval/scoreRank/getInfo/${id}`)
export const getHrApprovalHis = ({ uid }: { uid: unknown }) =>
  quiet.get<object[]>(withProfilePrefix(path`/hr/api/hrApproval/getProcessHistory/${uid}`))
export interface ScoreRankDecision {
  approveDesc: string
  approveType: 'hr_score_rank'
  businessId: unknown
  createBy: unknown
  /** 1 to approve, 2 to reject. */
  approveStatus: 1 | 2
  optionType: unknown
}
export const scoreRankApproval = (body: ScoreRankDecision) => post(`${points}/approval`, body)
export const scoreRankApprovalBatch = (rows: object[]) => post(`${points}/approvalBatch`, rows)
