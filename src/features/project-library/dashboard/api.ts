import { quiet, withProfilePrefix } from '@/backend/request'
import type { Unchecked } from '@/backend/response'

/** A project record. `coverArea` is in 亩, `totalArea` in 万平米. */
export interface Project {
  projectId: number
  projectName: string
  projectNumber: string
  pmProjectTypeId: number
  /** The review of the last change: 0 and 3 pending, 1 approved, 2 rejected */
  chiefOfficeStatus?: number | string
  companyName: string
  leaderName: string
  sourcesFund: string
  buildYear: string
  annualTarget: string
  comparisonAnalyse: string
  /** Path of the architectural rendering (效果图). */
  effectPic: string
  coverArea: number
  totalArea: number
  buildSite: string
  /** 1: continued from an earlier year (续建), otherwise new (新建) */
  buildType: number
  isExpropriation: number
  isDispatch: number
  responsibleUnits: string
  /** 1 公开招标, 2 直接委托, 3 自建自用, 4 邀请招标, anything else 区内招标 */
  biddingType: number
  ownerCompanyName: string
  ownerProjectLeader: string
  ownerPhone: string
  constructionCompanyName: string
  constructionProjectLeader: string
  constructionPhone: string
  supervisionCompanyName: string
  supervisionDirectorName: string
  supervisionPhone: string
  designCompanyName: string
  designProjectLeader: string
  designPhone: string
  surveyCompanyName: string
  surveyProjectLeader: string
  surveyPhone: string
}
/** A task set by a higher authority, with a deadline (督办事项). */
export interface Supervision {
  dbSerialNum: number
  dbTitle: string
  dbSource: string
  dbLwContent: string
  dbContentRequest: string
  dbAskFinaltime: string
  dbStatusName: string
  /** 6 and 8 mean finished. */
  dbStatus: number
}
interface Counts {
  curMonthPlan: { content: string }
  dblist: { code: number; data: { total: number; rows: Supervision[] } }
  checkedProblemNum: number
  noCheckProblemNum: number
  safeCheckList: { createTime: string; score: number; debit: number }[]
}
/** Photos of the whole site from the side (`nbtst`) and from above (`fst`). */
interface Views {
  nbtstList: { thumbnail: string }[]
  fstList: { thumbnail: string }[]
  nbtstlatestThumb: string
  fstLatestThumb: string
}

/** The data of the dashboard. Each part is loaded with its own request. Amounts are in 万元. */
export interface Board {
  project: Unchecked<{ project: Project; allFunds: number; totalCostsOfProjectNumber: number }>
  counts: Unchecked<Counts>
  output: Unchecked<{ planProduction: number; realProduction: number; dayProduction: number }>
  quality: Unchecked<{
    totalScoreMonth: number
    avgScoreMonth: number
    totalScore: number
    avgScore: number
  }>
  schedule: Unchecked<{ planDate: number; minDate: string; postponeDate: number; useDate: number }>
  contracts: Unchecked<{
    contractAmountTotal: number
    totalChangeMoney: number
    financialApprovalAmountTotal: number
    paymentAmountTotal: number
  }>
  views: Unchecked<Views>
  /** Lists of records with `sjtImgUrl` and with `url`. */
  scenes: unknown
  inspections: unknown
}
const flow = '/gcgl/kesImpProcessFlow'
const endpoints: { [Part in keyof Board]: () => string } = {
  project: () => '/gcgl/api/getOneRowPjyInfo',
  counts: () => '/gcgl/api/projectDetail/getnum',
  output: () => withProfilePrefix(`${flow}/getInvestmentManage`),
  quality: () => withProfilePrefix(`${flow}/getFourQualityStatistic`),
  schedule: () => withProfilePrefix(`${flow}/getFourScheduleInfo`),
  contracts: () => '/gcgl/api/projectDetail/getContractDetail',
  views: () => '/gcgl/api/getGcPic',
  scenes: () => '/dev-api/gcgl/PmSjt/getFourSjt',
  inspections: () => '/gcgl/api/kestrel/common/getFourInspectionPicture',
}
export const parts = Object.keys(endpoints) as (keyof Board)[]
export const getPart = (part: keyof Board, projectNumber: string) =>
  quiet.get(
    endpoints[part](),
    part === 'views' ? { prjNumber: projectNumber, pageNum: 1, pageSize: 20 } : { projectNumber },
  )
