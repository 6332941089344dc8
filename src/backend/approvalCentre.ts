import { path, post, quiet, switching } from './request'

/**
 * The endpoints of the approvals whose kinds have no `api.ts` of their own. Their paths follow no rule, so each stands
 * here in full.
 */
const asks = (url: string) => (query?: object) => quiet.get(url, query)
const asksByPost = (url: string) => (body: object) => quiet.post(url, body)
const sends = (url: string) => (body: object) => post(url, body)
/** The record that has the id. */
const finds = (url: string) => (id: unknown) => quiet.get(url + path`${id}`)
const findsById =
  (url: string) =>
  ({ id }: { id: unknown }) =>
    finds(url)(id)
/** These back-ends want the value in the query as well. */
const findsTwice =
  <Key extends string>(url: string, key: Key) =>
  (query: Record<Key, unknown>) =>
    quiet.get(url + path`${query[key]}`, query)

// Rewards, punishments, changes, insurances, duties and borrowed seals
export const rewardTodoList = asks('/colligate/api/commonRequest/getApprovalListByType')
export const rewardDoneList = asks('/colligate/api/commonRequest/getApprovalListHisByType')
export const punishTodoList = asks('/colligate/api/commonRequest/getApprovalListByType')
export const punishDoneList = asks('/colligate/api/commonRequest/getApprovalListHisByType')
export const rewardDspList = findsById('/colligate/api/reward/')
export const punishDspList = findsById('/colligate/api/punish/')
export const changeInfoList = findsById('/colligate/api/change/')
export const insuranceDspList = findsById('/colligate/api/insurance/')
export const authadjDspList = findsById('/colligate/api/adjAuth/')
export const borrowInfo = findsById('/colligate/api/borrow/')
export const rewardCheckAgree = sends('/colligate/api/reward/agree')
export const rewardCheckReject = sends('/colligate/api/reward/reject')
export const punishCheckAgree = sends('/colligate/api/punish/agree')
export const punishCheckReject = sends('/colligate/api/punish/reject')
export const changeCheckAgree = sends('/colligate/api/change/agree')
export const changeCheckReject = sends('/colligate/api/change/reject')
export const insuranceCheckAgree = sends('/colligate/api/insurance/agree')
export const insuranceCheckReject = sends('/colligate/api/insurance/reject')
export const authadjCheckAgree = sends('/colligate/api/adjAuth/agree')
export const authadjCheckReject = sends('/colligate/api/adjAuth/reject')
export const borrowAgree = sends('/colligate/api/borrow/agree')
export const borrowReject = sends('/colligate/api/borrow/reject')

// Fixed assets
export const useTodoList = asks('/gdzc/api/use/todoList')
export const useDoneList = asks('/gdzc/api/use/doneList')
export const checkTodoList = asks('/gdzc/api/check/todoList')
export const checkDoneList = asks('/gdzc/api/check/doneList')
export const buyTodoList = asks('/gdzc/api/buy/todoList')
export const buyDoneList = asks('/gdzc/api/buy/doneList')
export const scrapTodoList = asks('/gdzc/api/scrap/todoList')
export const scrapDoneList = asks('/gdzc/api/scrap/doneList')
export const archivesTodoList = asks('/gdzc/api/record/todoList')
export const archivesDoneList = asks('/gdzc/api/record/doneList')
export const useDspList = asks('/gdzc/api/use/itemList')
export const checkDspList = asks('/gdzc/api/check/itemList')
export const buyDspList = asks('/gdzc/api/buy/itemList')
export const recordDspList = asks('/gdzc/api/record/itemList')
export const useCheckAgree = sends('/gdzc/api/use/approval')
export const checkCheckAgree = sends('/gdzc/api/check/approval')
export const buyCheckAgree = sends('/gdzc/api/buy/approval')
export const scrapCheckAgree = sends('/gdzc/api/scrap/approval')
export const archivesCheckAgree = sends('/gdzc/api/record/approval')
export const useStepList = asks('/gdzc/api/approvalList')
export const buyStepList = asks('/gdzc/api/buy/approvalList')
export const checkStepList = asks('/gdzc/api/check/approvalList')
export const recordStepList = asks('/gdzc/api/record/approvalList')
export const scrapStepList = asks('/gdzc/api/scrap/approvalList')

// Human resources
export const mobilizeTodoList = asks('/hr/api/postTransfer/todoList')
export const mobilizeDoneList = asks('/hr/api/postTransfer/doneList')
export const mobilizeCheck = sends('/hr/api/postTransfer/deal')
export const hrBatchPass = sends('/hr/api/postTransfer/batchPass')
export const ppTodoList = asks('/hr/api/insideRecruit/todoList')
export const ppDoneList = asks('/hr/api/insideRecruit/doneList')
export const ppCheckAgree = sends('/hr/api/insideRecruit/dealPostPublish')
export const ppDeliveryCheckAgree = sends('/hr/api/insideRecruit/dealDelivery')
export const salaryTodoList = asks('/hr/api/wage/todoList')
export const salaryDoneList = asks('/hr/api/wage/doneList')
export const salaryCheck = sends('/hr/api/wage/deal')
export const recruitTodoList = asks('/hr/api/hrFormRecruitApply/listTodo')
export const recruitDoneList = asks('/hr/api/hrFormRecruitApply/listDone')
export const recruitCheckAgree = sends('/hr/api/hrFormRecruitApply/agreeApproval')
export const recruitCheckReject = sends('/hr/api/hrFormRecruitApply/disagreeApproval')
export const scoreRankTodoList = asksByPost('/dev-api/hr/api/hrApproval/scoreRank/todoList')
export const scoreRankDoneList = asksByPost('/dev-api/hr/api/hrApproval/scoreRank/doneList')
export const scoreRankDetail = finds('/dev-api/hr/api/hrApproval/scoreRank/getInfo/')
export const scoreRankApproval = sends('/dev-api/hr/api/hrApproval/scoreRank/approval')
export const scoreRankApprovalBatch = sends('/dev-api/hr/api/hrApproval/scoreRank/approvalBatch')
export const getHrApprovalHis = (uuid: unknown) =>
  quiet.get(switching(path`/hr/api/hrApproval/getProcessHistory/${uuid}`))

// Meetings
export const meetTodoList = asks('/dev-api/meet/meetApproval/todoList')
export const meetDoneList = asks('/meet/api/meetApproval/doneList')
export const meetCheck = sends('/meet/api/meetApproval/deal')
export const meetImageList = asks('/meet/api/meetApproval/getPdfToImageFileSee')
export const meetProcessList = asks('/meet/api/meetApproval/getProcessHistory')

// Supervision items
export const spvTodoList = asks('/db/api/todoItem/list')
export const spvDoneList = asks('/db/api/todoItem/doneList')
export const spvDetailList = asksByPost('/db/api/todoItem/detail')
export const spvCheck = sends('/db/api/todoItem/deal')
export const spvApprovalSelect = sends('/db/api/todoItem/approvalSelect')
export const spvPdfImageList = asks('/db/api/todoItem/getPdfImage')
export const spvStepList = asks('/db/api/todoItem/getProcessHistory')

// Transfers to the archive
export const archiveKejiTodoList = asks('/smart-office/archiveKeji/todoList')
export const archiveKejiDoneList = asks('/smart-office/archiveKeji/doneList')
export const archiveKejiApprovalAgree = sends('/smart-office/workflowApplyRecord/agreeApproval')
export const archiveKejiApprovalDisagree = sends('/smart-office/workflowApplyRecord/disagreeApproval')
export const getArchiveKejiApproralHis = asks('/smart-office/workflowFormFlow/getProcessHistory')

// Legal cases
export const rcaTypeList = findsTwice('/dev-api/system/dict/data/type/', 'type')
export const rcaTodoList = asks('/dev-api/law/approval/getAllApprovalList')
export const rcaDoneList = asks('/dev-api/law/approval/getApprovaledList')
export const rcaGetDetail = findsTwice('/dev-api/law/approval/getDetail/', 'id')
export const rcaProcessHistory = findsTwice('/dev-api/law/approval/getProcessHistory/', 'uuid')
export const rcaAgree = sends('/dev-api/law/approval/agree')
export const rcaReject = sends('/dev-api/law/approval/reject')

// Permissions of a duty
export const permissionAdjustTodoList = asks('/dev-api/system/permissionAdjust/todoList')
export const permissionAdjustDoneList = asks('/dev-api/system/permissionAdjust/doneList')
export const permissionAdjustDsp = findsTwice('/dev-api/system/permissionAdjust/', 'id')
export const permissionAdjustApprovalHis = asksByPost('/dev-api/system/permissionAdjust/approvalHis')
export const permissionAdjustDeal = sends('/dev-api/system/permissionAdjust/approval')

// Returned houses and taken-over shops of the park
export const hccaTodoList = asks('/dev-api/smart-park-api/api/houseCheckoutConfirmApproval/getAllApprovalList')
export const hccaDoneList = asks('/dev-api/smart-park-api/api/houseCheckoutConfirmApproval/getApprovaledList')
export const hccaGetDetail = findsTwice('/dev-api/smart-park-api/api/houseCheckoutConfirmApproval/getDetail/', 'id')
export const hccaProcessHistory = findsTwice(
  '/dev-api/smart-park-api/api/houseCheckoutConfirmApproval/getProcessHistory/',
  'uuid',
)
export const hccaAgree = sends('/dev-api/smart-park-api/api/houseCheckoutConfirmApproval/agree')
export const hccaReject = sends('/dev-api/smart-park-api/api/houseCheckoutConfirmApproval/reject')
export const sacaTodoList = asks('/dev-api/smart-park-api/api/shopAcceptConfirmApproval/getAllApprovalList')
export const sacaDoneList = asks('/dev-api/smart-park-api/api/shopAcceptConfirmApproval/getApprovaledList')
export const sacaGetDetail = findsTwice('/dev-api/smart-park-api/api/shopAcceptConfirmApproval/getDetail/', 'id')
export const sacaProcessHistory = findsTwice(
  '/dev-api/smart-park-api/api/shopAcceptConfirmApproval/getProcessHistory/',
  'uuid',
)
export const sacaAgree = sends('/dev-api/smart-park-api/api/shopAcceptConfirmApproval/agree')
export const sacaReject = sends('/dev-api/smart-park-api/api/shopAcceptConfirmApproval/reject')
