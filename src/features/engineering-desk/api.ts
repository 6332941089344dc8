import { withOfflineCache } from '@/backend/offlineCache'
import { del, get, path, post, put, quiet, withProfilePrefix } from '@/backend/request'
import type { RegeoResult } from '@/engines/form/fields'
import type { SafetyCheck } from '@/features/project-library/api'

type Id = string | number

/** A project as listed. Pages that select a project return the whole record. */
export interface ProjectListItem {
  projectName: string
  projectNumber: string
  pmProjectTypeId: number
  chiefOfficeStatus: string
  projectId: number
  companyName: string
  companyId: number
}
export const findProjects = (query: object) =>
  quiet.get<ProjectListItem[]>('/gcgl/api/pmProjectInformations/getPmProjectInformationList', query)
/** Finds projects by name and number. */
export const getProjects = (body: Pick<ProjectListItem, 'projectName' | 'projectNumber'>) =>
  quiet.post<ProjectListItem[]>('/gcgl/api/pmProjectInformations/getPmProjectList', body)
/** Loads the projects for which the user represents the owner. */
export const getOwnProjects = withOfflineCache('own-projects', () =>
  quiet.post<ProjectListItem[]>('/gcgl/api/kestrel/owner/getOwnerProjectList'),
)

/** A tile of the desk. With `pid` 0 it is a section instead, whose tiles have its `id` as their `pid`. */
export interface DeskButton {
  id: Id
  pid: Id
  funcName: string
  /** The page that it opens, or "暂未开通" (not available yet). */
  funcTag: string
  imgUrl: string
}
/** Loads the tiles that the user has permission for: 1 those of the desk, 2 those of a project. */
export const getTiles = (position: 1 | 2) =>
  quiet.get<DeskButton[]>('/gcgl/api/pmControl/getUserOwerButtons', { position })
/** 1 owner, 2 inspector, 3 manager of the inspectors, 5 chief engineer's office */
export const verifyUserType = () =>
  post<{ type: number }>('/gcgl/api/kestrel/common/verifyUserType', {})

export interface ProjectNotice {
  notice_title: string
  notice_content: string
  notice_pic_url: string
  num: number
  insert_time: string
  jump_url: string
}
export const findNotices = (query: object) =>
  quiet.get<ProjectNotice[]>('/gcgl/api/pmProjectNotice/queryListNoticeForApp', query)
export const getPostName = (deptId: unknown, userId: unknown) =>
  quiet.get<string>(
    withProfilePrefix(
      path`/system/sysUserDeptPost/getUserDeptPostNameByUserId/${deptId}/${userId}`,
    ),
  )

/** The data of a project. `updateProject` expects complete records, with their unchanged fields. */
export const getTypeAttributes = (prjId: string) =>
  quiet.get('/gcgl/api/pmProjectTypeAtrr/list', { prjId })
export const getParties = (prjId: string) =>
  quiet.get('/gcgl/api/pmFivePartyResponsible/list', { prjId })
export const getFunds = (prjNumber: string) => quiet.get('/gcgl/api/pmPrjFunds/list', { prjNumber })
export const getCosts = (prjId: string) => quiet.get('/gcgl/api/projectCostsAttr/list', { prjId })
export const updateProject = (body: object) => put('/gcgl/api/updateAppPjyBaseInfo', body)
export interface Building {
  name: string
  building: { buildingCost: number; buildingArea: number; buildingFloor: number }
}
export const getBuildings = (projectNumber: string) =>
  quiet.get<Building[]>('/gcgl/api/pmProcessNodePercent/uniApp/buildingInfo', { projectNumber })

/** Half a month, the period for which progress is reported. */
export interface PlanPeriod {
  labelView: string
  beginDate: string
  endDate: string
}
export const getPeriods = () =>
  quiet.get<PlanPeriod[]>('/gcgl/api/pmProcessNodePercent/uniApp/ajaxGetHalfMonthDateList')
export interface PlanNode {
  name: string
  childNodes?: PlanNode[]
  nodePercent?: {
    planPercent?: string | number
    actualPercent?: string | number
    params?: { completedPct?: string }
  }
}
export interface Plan extends PlanNode {
  /** 0 and 1 under review, 3 approved, 2 and 4 open for changes */
  approvalStatus?: { status: number } | null
  params?: object
}
export const getPlan = (body: object) =>
  quiet.post<Plan>('/gcgl/api/pmProcessNodePercent/uniApp/getPlanPercent', body)
export const updatePlan = (body: object) => put('/gcgl/api/pmProcessNodePercent/uniApp', body)

/** The contract period of a project in days, and its price in 万元. */
export interface Schedule {
  projectManageId?: Id
  projectNumber: string
  projectManageTime: string
  projectCreatePrice: string
}
export const getSchedule = (projectNumber: string) =>
  get<Partial<Schedule> | null>(
    path`/gcgl/api/PmScheduleManage/getPmScheduleManageByProjectNumber/${projectNumber}`,
  )
export const addSchedule = (body: object) => post('/gcgl/api/PmScheduleManage', body)
export const updateSchedule = (body: object) => put('/gcgl/api/PmScheduleManage', body)

/** A batch of work that starts on the same day. */
export interface Start {
  startProjectManageId: Id
  startProjectRemark: string
  startProjectTime: string
  startProjectPriceRatio: string
  startProjectPrice: number
  /** 2 needs the first review, 1 the second, 4 rejected */
  approvalState: number
  refuseReson?: string
}
const starts = '/gcgl/api/PmStartProjectInformation'
export const listStarts = (projectNumber: string) =>
  quiet.get<unknown, Start>(`${starts}/list`, { projectNumber })
export const addStart = (body: object) => post(starts, body)
export const deleteStart = (id: unknown) => del(starts + path`/${id}`)
export const passStart = (id: unknown) =>
  put(`${starts}/aggreStartProjectInformation${path`/${id}`}`)
export const passCheckedStart = (id: unknown) =>
  put(`${starts}/aggreCheckedStartProjectInformation${path`/${id}`}`)
export const refuseStart = (body: { startProjectManageId: unknown; refuseReson: string }) =>
  put(`${starts}/refusePmStartProjectInformation`, body)

/** A delay: the days on which work stopped, and the reason. */
export interface Effect {
  projectEffectId: Id
  projectEffecTime: string
  projectEffecTypeDescription: string
}
const effects = '/gcgl/api/pmProjectEffect'
export const listEffects = (projectNumber: string) =>
  quiet.get<unknown, Effect>(`${effects}/list`, { projectNumber })
/** Checks the days of a delay. `flag` is false if an inspection was declared on one of them, `errDate`. */
export const checkEffect = (body: { projectNumber: string; projectEffecTimeStrs: string[] }) =>
  post<{ flag: boolean; errDate?: string }>(`${effects}/preAppAddChecked`, body)
export const addEffect = (body: object) => post(`${effects}/Add`, body)
export const deleteEffect = (id: unknown) => del(effects + path`/${id}`)

export interface ContractListItem {
  id: Id
  contractName: string
  projectNumber: string
  partyaCompanyName: string
  partybCompanyName: string
  /** In 元. */
  bigPrice: number
}
export const findContracts = (query: object) =>
  quiet.get<unknown, ContractListItem>('/gcgl/api/control/initContractList', query)

const visas = '/gcgl/api/pmVisaApprove'
export const addVisa = (body: object) => post(visas, body)
export interface VisaTodo {
  businessId: Id
  taskKey: string
  changeMoney: number
  contractName: string
  applyUserName?: string
  applyTime?: string
  noticeTime?: string
}
export const listVisaTodo = () => quiet.get<unknown, VisaTodo>(`${visas}/todoList`)
export const listChiefVisaTodo = () => quiet.get<unknown, VisaTodo>(`${visas}/chiefTodoList`)
export interface FiledVisa {
  id: Id
  project: { projectName: string; projectNumber: string }
  developmentUnit: string
  constructionUnit: string
  changeNo: string
  visaCode: string
  changeSite: string
  changeReason: string
  changeContent: string
  changeProperty: string
  contractMoney: string
  changeMoney: string
  totalChangeMoney: string
  actualizeSituation: number
  ownerRepresentative: string
  ownerPhone: string
  fileInfoList: { url: string }[]
}
export const getFiledVisa = (id: string) =>
  quiet.get<FiledVisa>(path`/gcgl/api/pmVisaApprove/${id}`)
export interface VisaAudit {
  flowableList: { stepName: string; auditOpinion: string }[]
  currentNode: {
    nodeName: string
    nodeCode: string
    permission: string
    canUploadFile: number
    canInputAuditOpinion: boolean
    operationSuccess: string
    operationFail: string
  }
  nextNode: { nodeName: string }
}
export const getVisaAudit = (visaApproveId: string) =>
  quiet.get<VisaAudit>('/gcgl/api/pmVisaApproveFlowable/getAuditDetail', { visaApproveId })
export const passVisa = (body: object) => post(`${visas}/audit`, body)
export const endVisa = (body: object) => post(`${visas}/endAudit`, body)

export const addProblem = (body: object) => post('/gcgl/api/pmProblemPlan', body)
export const addPictures = (body: object) => post('/gcgl/api/uploadNbtstFst', body)

/** An entry of the catalogue of safety problems. */
export interface SafetyContent {
  id: Id
  number: string
  checkContent: string
  score: number
}
export const listSafetyContent = () => quiet.get<SafetyContent[]>('/gcgl/api/safeCheckContent/list')
export interface MonthPlan {
  id: Id
  companyId: Id
  year: string
  month: string
  project: { projectId: Id; projectName: string; projectNumber: string } | null
}
export const listMonthPlans = (query: { year: number; month: number }) =>
  quiet.get<unknown, MonthPlan>('/gcgl/api/safeMonthCheckPlan/list', { isFilter: true, ...query })
export const addSafetyCheck = (body: object) => post('/gcgl/api/safeCheck', body)
/** Finds the safety checks that involve the user, in all projects. */
export const findSafetyChecks = (query: object) =>
  quiet.get<unknown, SafetyCheck>('/gcgl/api/safeCheck/list', { requestType: 2, ...query })

interface LogPhoto {
  uploadImage: string[]
  desc: string
  uploadPreView?: { url: string }[]
}
/** The log of a site for one day. */
export interface DailyLog {
  id: Id
  projectName: string
  projectNumber: string
  outputValue?: string | number
  applyUserName: string
  fillTime: string
  workType: string
  location: string
  /** 1 submitted on the day itself, 2 later (历史补录) */
  history: number
  jianYanPi?: string
  qingDanXiang?: string
  aqjcList?: LogPhoto[]
  zljcList?: LogPhoto[]
  sgtzList?: LogPhoto[]
  gctpList?: LogPhoto[]
  hyjyList?: LogPhoto[]
}
export const getPlace = (query: { location: string }) =>
  quiet.get<RegeoResult>('/gcgl/api/common/getLocation', query)
export const addLog = (body: object) => post('/dev-api/gcgl/PmInfoArch', body)
export const updateLog = (body: object) => put('/dev-api/gcgl/PmInfoArch', body)
export const getLog = (id: string) => quiet.get<DailyLog>(path`/dev-api/gcgl/PmInfoArch/${id}`)
export const listLogs = (query: object) =>
  quiet.get<unknown, DailyLog>('/gcgl/api/PmInfoArch/appList', query)
export const deleteLog = (id: unknown) => del(path`/gcgl/api/PmInfoArch/deleteWork?id=${id}`)
