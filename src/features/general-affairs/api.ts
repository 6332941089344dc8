import { get, path, post, quietly } from '@/backend/request'
import settings from '@/settings'
import { lists, type CommonKind } from './lists'

export interface CommonRequestDecision {
  id: unknown
  approveDesc: string
  type: string
  imageurl?: string
  radio?: string
}
export interface CommonRequestBatchItem extends CommonRequestDecision {
  isPass: boolean
  procInstId: unknown
  applyType: string
}
/** One step of an approval on this back-end. */
export interface ApprovalStep {
  approveName?: string
  taskName?: string
  userName?: string
  approveTime?: string
  approveStatus?: number | boolean
  approveDesc?: string
  assignee?: string | number
}

/** In the profile "prod" the service's name stands twice. */
export const colligate = (bare: string) => (settings.profiles === 'dev' ? bare : `/dev-api/colligate${bare}`)
const common = '/colligate/api/commonRequest'

export const getSubList = (body: { id: unknown; type: string }) =>
  post(colligate(`${common}/getDetailById`), body, ...quietly)
export const getStepList = ({ id }: { id: unknown }) =>
  get<ApprovalStep[]>(colligate(path`/colligate/api/task/getProcessHistory/${id}`), undefined, ...quietly)
export const getPdfFileList = (row: object) =>
  post<{ filename?: string; fileUrl?: string }[]>(colligate(`${common}/getPdfFileList`), row, ...quietly)
export const getPdfToImages = (body: { uuid: unknown }) =>
  post<string[]>(colligate(`${common}/getPdfToImages`), body, ...quietly)
export const commonCheckAgree = (body: CommonRequestDecision) => post(colligate(`${common}/agree`), body)
export const commonCheckReject = (body: CommonRequestDecision) => post(colligate(`${common}/reject`), body)
export const colligateBatchPass = (items: CommonRequestBatchItem[]) => post(colligate(`${common}/batchPass`), items)

/** What asks for the to-do and for the done list. Only the seals go through the gate of the details. */
export function listsOf(type: CommonKind) {
  const gate = type.endsWith('seal') ? colligate : String
  const [todo, done] = lists[type].map(name => (query: object) => get(gate(`${common}/${name}`), query, ...quietly))
  return [todo!, done!] as const
}
export const [approvalTodoList, approvalDoneList] = listsOf('accept')
export const [bankTodoList, bankDoneList] = listsOf('account-bank')
export const [cardPrintTodoList, cardPrintDoneList] = listsOf('card-printing')
export const [changeProgramTodoList, changeProgramDoneList] = listsOf('change-program')
export const [emailSendTodoList, emailSendDoneList] = listsOf('email_send')
export const [equipmentRepairTodoList, equipmentRepairDoneList] = listsOf('equipment-repair')
export const [itemProgramTodoList, itemProgramDoneList] = listsOf('item-program')
export const [membervisitTodoList, membervisitDoneList] = listsOf('member-visit')
export const [nonstandTodoList, nonstandDoneList] = listsOf('non-standard')
export const [notificationTodoList, notificationDoneList] = listsOf('notification-and-signature')
export const [preapTodoList, preapDoneList] = listsOf('pre-approval')
export const [receptionCarTodoList, receptionCarDoneList] = listsOf('reception-car')
export const [receptionWineTodoList, receptionWineDoneList] = listsOf('reception-wine')
export const [sealTodoList, sealDoneList] = listsOf('seal')
export const [subSealTodoList, subSealDoneList] = listsOf('sub-seal')
export const [startProgramTodoList, startProgramDoneList] = listsOf('start-program')
export const [submissionTodoList, submissionDoneList] = listsOf('submission-and-signing')
export const [signingTodoList, signingDoneList] = listsOf('system-signing')
export const [suggestionTodoList, suggestionDoneList] = listsOf('work-suggestion')
