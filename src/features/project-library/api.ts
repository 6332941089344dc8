import { path, post, put, quiet } from '@/backend/request'
import type { Board } from './dashboard/api'

export const getProject = (projectNumber: string) =>
  quiet.get<Board['project']>('/gcgl/api/getOneRowPjyInfo', { projectNumber })

/** A problem found on a site. Its photos are a JSON list. */
export interface SiteProblem {
  problem: string
  problemImg?: string
  /** The reply of the site, with photos of the rectification. */
  problemReply?: string
  problemImgReply?: string
}
export interface SafetyCheck {
  id: number
  projectName?: string
  /** 1 submitted, 2 reply under review, 3 reply accepted, 4 reply rejected */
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
  /** The number of problems, and how many of them are fixed. */
  problemNum?: number
  downNum?: number
}
export interface SafetyReply {
  id: number
  reply: string
  /** The name of the person who replied. */
  answer: string
  /** 1 under review, 3 accepted, 4 rejected */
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
  /** 0 under review, 1 approved, 2 rejected */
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
/** Responds with a plain array instead of the usual envelope. */
export const getSitePictures = (projectNumber: string) =>
  quiet.get('/gcgl/api/projectDetail/getSpotPic', { projectNumber }) as Promise<unknown>

/** A variation order (签证), which changes a contract during construction. Amounts are in 万元. */
interface Visa {
  id: number
  visaCode: string
  /** 0 not started, 1 in progress, 2 finished */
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
  /** Missing while pending; 0 submitted, 1 approved, anything else rejected */
  approveStatus?: number | null
  approveTime: string
  approveAmount: number
  approveDesc: string
  approveImgList?: { url: string }[] | null
}
export const updateVisa = (body: object) => put('/gcgl/api/pmVisaApprove', body)
// The next three URLs are assumptions that the back-end team still has to confirm.
export const listVisas = (contractId: string) =>
  quiet.get<VisaRow[]>('/gcgl/api/pmVisaApprove/initVisaList', { contractId })
export const getVisa = (id: string) =>
  quiet.get<VisaDetail>('/gcgl/api/pmVisaApprove/getVisa', { id })
export const listVisaSteps = (query: { businessId?: string; approveType?: string }) =>
  quiet.get<VisaStep[]>('/gcgl/api/pmVisaApprove/listProcOwnerHistory', query)

/** A cause of delays, with the days lost to it. */
export interface DelayReason {
  name: string
  dates: string[]
}
export interface Duration {
  /** The contract period in days, and the contract sum in 万元. */
  pmScheduleManage: { projectManageTime: number; projectCreatePrice: number }
  /** The batches of work, ordered by start date. */
  pmStartProjectInformationDtos: {
    startProjectRemark: string
    startProjectTime: string
    startProjectPriceRatio: number
    startProjectPrice: number
    pmProjectEffectAllDate: number
    pmProjectEffectCTOList: DelayReason[]
  }[]
}
/** A batch of work with delays that need a review. */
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
  /** 2 needs the first review, 1 the second */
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
/** Joins ids to one path segment. The commas between them must not be encoded. */
const idSegment = (ids: number[]) => ids.map(id => encodeURIComponent(id)).join()
export const passDelays = (ids: number[]) =>
  put(`/gcgl/api/pmProjectEffect/aggrePmProjectEffect/${idSegment(ids)}`)
export const passCheckedDelays = (ids: number[]) =>
  put(`/gcgl/api/pmProjectEffect/aggreCheckedPmProjectEffect/${idSegment(ids)}`)
export const refuseDelays = (ids: number[], reason: string) =>
  put(`/gcgl/api/pmProjectEffect/refusePmProjectEffects/${idSegment(ids)}${path`/${reason}`}`)
