import { path, post, put, quiet } from '@/backend/request'
import type { Board } from './dashboard/api'

export const getProject = (projectNumber: string) =>
  quiet.get<Board['project']>('/gcgl/api/getOneRowPjyInfo', { projectNumber })

/** A problem that was found on a site. Its pictures are a list as JSON. */
export interface SiteProblem {
  problem: string
  problemImg?: string
  /** What the site says to it, with the pictures of the rectification. */
  problemReply?: string
  problemImgReply?: string
}
export interface SafetyCheck {
  id: number
  projectName?: string
  /** 1 filed, 2 a reply waits for its audit, 3 reply accepted, 4 reply refused */
  status: number
  submitter: string
  commitTime: string
  /** The texts of the problems, joined by "@". */
  description: string
  score: number
  debit: number
  finalTime: string
  /** Paths, joined by ",". */
  fileUrl?: string
  safeCheckedProblemOnSites: SiteProblem[]
  updateTime?: string
  /** How many problems there are, and how many have been mended. */
  problemNum?: number
  downNum?: number
}
export interface SafetyReply {
  id: number
  reply: string
  /** Who replied. */
  answer: string
  /** 1 waits for its audit, 3 passed, 4 failed */
  answerStatus: number
  auditOpinion: string
  auditor: string
}
export const listSafetyChecks = (query: {
  projectId?: string
  projectNumber: string
  status?: number
}) => quiet.get<unknown, SafetyCheck>('/gcgl/api/safeCheck/list', query)
export const countSafetyChecks = (projectNumber: string) =>
  quiet.get<{ status: number; status_num: number }[]>('/gcgl/api/safeCheck/selectCountByStatus', {
    projectNumber,
  })
export const getSafetyCheck = (id: string) =>
  quiet.get<SafetyCheck>(path`/gcgl/api/safeCheck/${id}`)
export const listSafetyReplies = (query: { safeCheckId: unknown; answerStatus?: string }) =>
  quiet.get<unknown, SafetyReply>('/gcgl/api/safeCheckAnswerInfo/list', query)
export const addSafetyReply = (body: object) => post('/gcgl/api/safeCheckAnswerInfo', body)
export const auditSafetyReply = (body: { id: unknown; status: 3 | 4; content: string }) =>
  post('/gcgl/api/safeCheckAnswerInfo/changeAuditStatus', body)

export interface ProblemPlan {
  id: number
  projectName: string
  existProblem: string
  solution: string
  department: string
  timeLimit: string
  /** 0 waits for its audit, 1 passed, 2 failed */
  status: number
  listPhoto: { thumbnail: string }[]
}
export const listProblems = (query: { projectId: string; status?: string }) =>
  quiet.get<unknown, ProblemPlan>('/gcgl/api/pmProblemPlan/list', query)
export const getProblem = (id: string) =>
  quiet.get<ProblemPlan>(path`/gcgl/api/pmProblemPlan/${id}`)
export const updateProblem = (body: object) => put('/gcgl/api/pmProblemPlan', body)

export interface QualityDetail {
  tenInspection: {
    applyTime: string
    comment: string
    costTotal: string
    status: number
    examinerName?: string
  }[]
  tenCheck: {
    dataExamTime: string
    comment: string
    onSiteInspectionDesc: string
    finalScore: number
    status: number
  }[]
  commonProblem: {
    problemCodeNum: number
    problemCode: string
    segmentPartName: string
    inspectionLotAndKeyProcess: string
    keyIndicator: string
    problemDesc: string
  }[]
}
export const getQualityDetail = (projectNumber: string) =>
  quiet.get<QualityDetail>('/gcgl/api/projectDetail/getProjectQualityDetailInfo', { projectNumber })
/** Answers with the bare list. */
export const getSitePictures = (projectNumber: string) =>
  quiet.get('/gcgl/api/projectDetail/getSpotPic', { projectNumber }) as Promise<unknown>

/** A site instruction that changes a contract. Amounts are in 万元. */
export interface Visa {
  id: number
  visaCode: string
  /** 0 not begun, 1 under way, 2 done */
  actualizeSituation: number
  ownerRepresentative: string
  ownerPhone: string
  changeSite: string
  changeReason: string
  changeContent: string
  changeProperty: string
  changeMoney: number
}
export interface VisaDetail {
  pmVisaApprove: Visa
  pmVisaApproveFileInfos: { fileUrl: string }[]
}
export interface VisaRow {
  id: number
  constructionUnit: string
  changeNo: string
  visaCode: string
  changeMoney: number
}
export interface VisaStep {
  name: string
  userName: string
  /** Missing while it waits, 0 filed, 1 agreed, anything else refused */
  approveStatus?: number | null
  approveTime: string
  approveAmount: number
  approveDesc: string
  approveImgList?: { url: string }[] | null
}
export const updateVisa = (body: object) => put('/gcgl/api/pmVisaApprove', body)
// The addresses of the next three have to be confirmed with the makers of the back-end.
export const listVisas = (contractId: string) =>
  quiet.get<VisaRow[]>('/gcgl/api/pmVisaApprove/initVisaList', { contractId })
export const getVisa = (id: string) =>
  quiet.get<VisaDetail>('/gcgl/api/pmVisaApprove/getVisa', { id })
export const listVisaSteps = (query: { businessId?: string; approveType?: string }) =>
  quiet.get<VisaStep[]>('/gcgl/api/pmVisaApprove/listProcOwnerHistory', query)

/** Days on which work stood still. */
export interface DelayReason {
  name: string
  dates: string[]
}
export interface Duration {
  /** Days, and 万元. */
  pmScheduleManage: { projectManageTime: number; projectCreatePrice: number }
  /** The works in the order in which they were begun. */
  pmStartProjectInformationDtos: {
    startProjectRemark: string
    startProjectTime: string
    startProjectPriceRatio: number
    startProjectPrice: number
    pmProjectEffectAllDate: number
    pmProjectEffectCTOList: DelayReason[]
  }[]
}
/** Works whose delays wait for a review. */
export interface StartedWork {
  projectStartName: string
  projectNumber: string
  startProjectTime: string
  nextStartProjectTime: string
}
export interface Delay {
  projectEffectId: number
  projectEffecTime: string
  projectEffecTypeDescription: string
  /** 2 waits for the first review, 1 for the second */
  approvalState: number
}
export const getDuration = (projectNumber: string) =>
  quiet.get<Duration>(path`/gcgl/api/pmProjectInformations/${projectNumber}`)
export const listStartedWorks = (deptId: unknown) =>
  quiet.get<StartedWork[]>(
    path`/gcgl/api/pmProjectInformations/getStartProjectByCompanyId/${deptId}`,
  )
export const listDelays = ({
  projectNumber,
  startProjectTime,
  nextStartProjectTime,
}: Partial<StartedWork>) =>
  quiet.get<Delay[]>('/gcgl/api/pmProjectInformations/selectPmProjectEffectListByTime', {
    projectNumber,
    startProjectTime,
    nextStartProjectTime,
  })
/** One segment of a path. The commas between the ids stay as they are. */
const joined = (ids: number[]) => ids.map(id => encodeURIComponent(id)).join()
export const passDelays = (ids: number[]) =>
  put(`/gcgl/api/pmProjectEffect/aggrePmProjectEffect/${joined(ids)}`)
export const passCheckedDelays = (ids: number[]) =>
  put(`/gcgl/api/pmProjectEffect/aggreCheckedPmProjectEffect/${joined(ids)}`)
export const refuseDelays = (ids: number[], reason: string) =>
  put(`/gcgl/api/pmProjectEffect/refusePmProjectEffects/${joined(ids)}${path`/${reason}`}`)
