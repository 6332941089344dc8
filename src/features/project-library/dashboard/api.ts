import { quiet, switching } from '@/backend/request'
import type { Arrived } from '@/backend/wire'

/** What the back-end keeps of a project. Areas are in 亩 and 万平米, sums in 万元. */
export interface Project {
  projectId: number
  projectName: string
  projectNumber: string
  pmProjectTypeId: number
  companyName: string
  leaderName: string
  sourcesFund: string
  buildYear: string
  annualTarget: string
  comparisonAnalyse: string
  /** Path of a picture of what is being built. */
  effectPic: string
  coverArea: number
  totalArea: number
  buildSite: string
  /** 1: goes on from an earlier year */
  buildType: number
  isExpropriation: number
  isDispatch: number
  responsibleUnits: string
  /** 1 to 4; anything else is a tender inside the district. */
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
/** What a higher office wants done, and by when. */
export interface Supervision {
  dbSerialNum: number
  dbTitle: string
  dbSource: string
  dbLwContent: string
  dbContentRequest: string
  dbAskFinaltime: string
  dbStatusName: string
  /** 6 and 8 are done. */
  dbStatus: number
}
interface Counts {
  curMonthPlan: { content: string }
  dblist: { code: number; data: { total: number; rows: Supervision[] } }
  checkedProblemNum: number
  noCheckProblemNum: number
  safeCheckList: { createTime: string; score: number; debit: number }[]
}
/** Views of the whole site, from the side and from above. */
interface Views {
  nbtstList: { thumbnail: string }[]
  fstList: { thumbnail: string }[]
  nbtstlatestThumb: string
  fstLatestThumb: string
}

/** All that the dashboard shows. Each part has an answer of its own; sums are in 万元. */
export interface Board {
  project: Arrived<{ project: Project; allFunds: number; totalCostsOfProjectNumber: number }>
  counts: Arrived<Counts>
  output: Arrived<{ planProduction: number; realProduction: number; dayProduction: number }>
  quality: Arrived<{
    totalScoreMonth: number
    avgScoreMonth: number
    totalScore: number
    avgScore: number
  }>
  schedule: Arrived<{ planDate: number; minDate: string; postponeDate: number; useDate: number }>
  contracts: Arrived<{
    contractAmountTotal: number
    totalChangeMoney: number
    financialApprovalAmountTotal: number
    paymentAmountTotal: number
  }>
  views: Arrived<Views>
  /** Lists of `sjtImgUrl` and of `url`. */
  scenes: unknown
  inspections: unknown
}
const flow = '/gcgl/kesImpProcessFlow'
const addresses: { [Part in keyof Board]: () => string } = {
  project: () => '/gcgl/api/getOneRowPjyInfo',
  counts: () => '/gcgl/api/projectDetail/getnum',
  output: () => switching(`${flow}/getInvestmentManage`),
  quality: () => switching(`${flow}/getFourQualityStatistic`),
  schedule: () => switching(`${flow}/getFourScheduleInfo`),
  contracts: () => '/gcgl/api/projectDetail/getContractDetail',
  views: () => '/gcgl/api/getGcPic',
  scenes: () => '/dev-api/gcgl/PmSjt/getFourSjt',
  inspections: () => '/gcgl/api/kestrel/common/getFourInspectionPicture',
}
export const parts = Object.keys(addresses) as (keyof Board)[]
export const getPart = (part: keyof Board, projectNumber: string) =>
  quiet.get(
    addresses[part](),
    part === 'views' ? { prjNumber: projectNumber, pageNum: 1, pageSize: 20 } : { projectNumber },
  )
