/*
 * Describes the records of three kinds of inspection (declared work, random checks, deliveries of
 * material) and sends the requests that read and change them. Reads of lists and choices go
 * through `quiet`, while most steps use `post` with a text to show during the wait. Small
 * factories such as `listRequest`, `inspectorRequest` and `levelRequest` take a URL and return the
 * function that callers use. A record moves on when a step is posted, and its `status` decides
 * which step comes next. The module keeps no state, so callers must load a record again after a
 * step.
 */
import { get, path, post, queryOf, quiet } from '@/backend/request'
import type { ApiRecord } from '@/backend/response'

/**
 * The same id can arrive as a number or as a string, so compare ids after converting them: `5 ===
 * '5'` is false.
 */
type Id = string | number

/** A problem found by an inspector. */
export interface Problem {
  problemCode: string
  desc: string
  /** The photos, as paths on the server and as full URLs. */
  uploadImage: string[]
  /**
   * `toPhotoFields` builds this list and `uploadImage` from the same photos, so the entries at one
   * index belong together. Keep the order and length of both lists equal.
   */
  uploadPreView: { url: string }[]
}
/** Pictures under one caption. */
export type PictureGroup = Omit<Problem, 'problemCode'>
/**
 * Has no id. A form that offers earlier suppliers as choices must identify them in another way,
 * for example by position.
 */
export interface Supplier {
  companyName: string
  uniformSocialCreditCode: string
  contactName: string
  contactPhone: string
}
/** A bill item with the quantity to declare: `completePercentage`, which isn't a percentage. */
export interface DeclaredItem {
  onlyCode: string
  itemName: string
  itemCode: string
  /**
   * A string here, while `BillItem` has a number under the same name for the quantity declared so
   * far. Convert before calculating with both, as `+` would join them as text.
   */
  completePercentage: string
  projectNumber: string
}

/**
 * These are the fields that the owner sends in `Reply`, under the same names, so a rename must
 * cover both types.
 */
interface Rectified {
  ownerRectifyComment?: string
  rectifyDate?: string
  rectifyPicUrlList?: string[]
}
/** Finished work that must be inspected before construction continues (重要工序). */
export interface ImportantInspection extends Rectified {
  id?: Id
  /**
   * Random checks use this field name too, so the number doesn't tell which kind of record it
   * belongs to. Pass the kind along with it.
   */
  importanceFlowNo: string
  /** 0 declared, 1 documents rejected, 2 awaits site check, 3 site check failed, 4 passed, 5 awaits re-check */
  status: number
  /**
   * The text for `status`. The cards show this text, while the choice of the next step depends on
   * the code.
   */
  statusString: string
  projectNumber: string
  projectName: string
  companyName: string
  applyUserName: string
  applyUserPhone: string
  ownerProjectLeader?: string
  ownerPhone?: string
  applyTime: string
  /** 1 normal, 2 declared later (历史补报) */
  history: number
  /** 1 work is stopped (停工报验), 2 normal */
  isStopWork: number
  stopWorkTime?: string
  itemLists?: DeclaredItem[]
  inspectionName?: string
  inspectionLotRemark?: string
  supplierInfoList?: Supplier[]
  /**
   * The order matters: the declaration form reads the first group as the picture of the scene and
   * the others as additional groups.
   */
  uploadImageList?: PictureGroup[]
  needSpotCheckFlag?: number
  examinerId?: Id
  examinerName?: string
  applyDataQuestionDesc?: string
  /**
   * 1 if the check was passed and 0 if it failed, as the check form sends it. Undefined means that
   * there is no result, so don't treat it like 0.
   */
  onSiteInspectionQualified?: number
  rectifyDeadline?: string
  problemLists?: Problem[]
  problemCodeJson?: string
  onSiteInspectionDesc?: string
  onSiteInspectionPicUrlList?: string[]
  panoramaPicUrlList?: string[]
  reExaminerId?: Id
  reExaminerName?: string
  /**
   * The result of the second check, with the same values as `onSiteInspectionQualified`. Both are
   * kept, as the second check doesn't overwrite the first result.
   */
  reviewQualified?: number
  reProblemLists?: Problem[]
  suggestion?: string
  reviewPicUrlList?: string[]
  totalScore?: number
  /**
   * The card of an unclaimed record is red for values above 1 and green otherwise, also if the
   * value is missing.
   */
  colorType?: number
}
/** A random check by an inspector, without a declaration. */
export interface RandomCheck extends Rectified {
  importanceFlowNo: string
  /** 1 to be rectified, 2 awaits re-check, 3 re-check failed, 4 passed */
  status: number
  statusString: string
  projectNumber: string
  projectName: string
  companyName: string
  ownerName: string
  examinerId?: Id
  examinerName?: string
  reExaminerId?: Id
  reExaminerName?: string
  applyTime: string
  totalScore?: number
  problemLists?: Problem[]
  reviewQualified?: number
  reProblemLists?: Problem[]
}
export interface ContractFile {
  name: string
  url?: string
}
/** One material of a delivery. */
export interface GoodsLine {
  idx: number
  listId: Id
  code: string
  name: string
  specs?: string
  unit?: string
  num?: Id
  price?: Id
  amount?: Id
  tax?: Id
  remark?: string
  /** The number of this delivery of the material, its quantity, and the total delivered so far. */
  count: Id
  currentNum: Id
  sum: Id
  /**
   * `getDelivered` returns these two names as well, with the `code` of the material.
   */
  lastCount?: number
  lastSum?: number
}
/** A delivery of material that the owner buys for the contractor (甲供材). */
export interface SupplyInspection extends Rectified {
  supplyFlowNo: string
  /** 0 awaits site check, 1 awaits confirmation by the chief engineer's office, 2 checked */
  status: number
  statusString: string
  /**
   * The same codes as in `ImportantInspection`, because the cards of both kinds get their title
   * from one function.
   */
  history: number
  projectNumber: string
  projectName: string
  contractId: Id
  contractNo: string
  contractName: string
  contractFileLists?: ContractFile[]
  goodsLists?: GoodsLine[]
  uploadImageList?: PictureGroup[]
  ownRemark?: string
  applyUserName: string
  applyUserPhone: string
  applyTime: string
  examinerName?: string
  onSiteInspectionQualified?: number
  rectifyDeadline?: string
  problemLists?: Problem[]
  totalScore?: number
  /**
   * `confirmSupply` sends `enginnerQualified` with this spelling too. The names are part of the
   * data format, so correcting the spelling on one side would lose the values.
   */
  enginnerName?: string
  enginnerQualified?: number
  ownerRectifyTime?: string
}

/** Lists of records, by pending step. */
type Waiting = Record<string, (ImportantInspection | RandomCheck | SupplyInspection)[]>
/**
 * One request for each role. The type of the lists allows the three kinds of record, so the caller
 * must know from the step's key which kind it is reading.
 */
export const getPending = {
  inspector: () => quiet.post<Waiting>('/gcgl/api/kestrel/exam/getAllExamPendingNum'),
  owner: () => quiet.post<Waiting>('/gcgl/api/kestrel/owner/getAllOwnerPendingNum'),
  office: () => quiet.post<Waiting>('/gcgl/api/kestrel/exam/getAllEnginePendingNum'),
}

/**
 * Options for the requests below, with the text shown while the user waits. They are shared
 * objects, so don't modify them for a single call.
 */
const submitting = { waiting: '提交中' }
const uploading = { waiting: '上传中' }
const opening = { waiting: '跳转中' }
/**
 * Accepts `unknown`, so that a value from a page's query can be passed on without a cast.
 */
export const getImportant = (importanceFlowNo: unknown) =>
  get<ImportantInspection>(
    '/gcgl/api/kestrel/exam/getKesImpProcessFlowInfoDetail',
    { importanceFlowNo },
    opening,
  )
export const getRandom = (importanceFlowNo: unknown) =>
  get<RandomCheck>(
    '/gcgl/api/kestrel/exam/getKesRandomFlowInfoDetail',
    { importanceFlowNo },
    opening,
  )
/**
 * Differs from the two requests above: it takes the whole query object, in which the number may be
 * missing, and has no waiting text.
 */
export const getSupply = (query: { supplyFlowNo?: string }) =>
  quiet.get<SupplyInspection>('/gcgl/api/kestrel/exam/getKesSupplyFlowInfoDetail', query)

/**
 * The first call fixes the URL and the type of the rows, and the second one sends the query. The
 * row type is the second type argument of `quiet.get`, hence `never` in the first place, as in
 * `getContracts`.
 */
const listRequest =
  <Row>(url: string) =>
  (query: ApiRecord) =>
    quiet.get<never, Row>(url, query)
/**
 * The lists differ in URL and row type but share one signature, so a screen can choose among them
 * by kind and role.
 */
export const importantOfInspector = listRequest<ImportantInspection>(
  '/gcgl/api/kestrel/exam/examCheckPage',
)
export const importantOfOwner = listRequest<ImportantInspection>(
  '/gcgl/api/kestrel/owner/getOwnerInspectionPage',
)
export const randomOfInspector = listRequest<RandomCheck>(
  '/gcgl/api/kestrel/exam/examRandomCheckPage',
)
export const randomOfOwner = listRequest<RandomCheck>(
  '/gcgl/api/kestrel/owner/ownerRandomCheckPage',
)
export const supplyOfInspector = listRequest<SupplyInspection>(
  '/gcgl/api/kestrel/exam/examSupplyCheckPage',
)
export const supplyOfOwner = listRequest<SupplyInspection>(
  '/gcgl/api/kestrel/owner/getOwnerSupplyPage',
)
/**
 * The office has a list for deliveries alone, because `confirmSupply` is its step in the process.
 */
export const supplyOfOffice = listRequest<SupplyInspection>(
  '/gcgl/api/kestrel/exam/engineSupplyCheckPage',
)

/** Loads the declarations that no inspector has claimed yet. */
export const getUnclaimed = () =>
  quiet.post<ImportantInspection[]>('/gcgl/api/kestrel/exam/getAllExamFree')
/**
 * Sends the number in the query string with an empty body, unlike most other steps, which put
 * their data into the body.
 */
export const claim = (importanceFlowNo: unknown) =>
  post(
    `/gcgl/api/kestrel/exam/examClaimFlow?${queryOf({ importanceFlowNo })}`,
    {},
    { waiting: '认领中' },
  )

/** Creates a request for the records of one inspector, or of all inspectors with -1. */
const inspectorRequest = (url: string) => (examerId: Id) =>
  quiet.post<ImportantInspection[]>(`${url}?${queryOf({ examerId })}`)
/**
 * The parameter is spelled `examerId`, whereas the records contain `examinerId`. With -1 the query
 * carries `examerId` -1, which asks for the records of all inspectors.
 */
export const getAllPending = inspectorRequest(
  '/gcgl/api/kestrel/exam-manager/getAllExamManagerPending',
)
export const allChecks = inspectorRequest('/gcgl/api/kestrel/exam-manager/allExamManagerCheck')
export const firstChecks = inspectorRequest('/gcgl/api/kestrel/exam-manager/firstExamManagerCheck')
export const secondChecks = inspectorRequest('/gcgl/api/kestrel/exam-manager/reExamManagerCheck')
export interface Inspector {
  examUserId: Id
  examUserName: string
}
export const getInspectors = () =>
  quiet.post<Inspector[]>('/gcgl/api/kestrel/exam-manager/getExamerUsers')

/**
 * The check form shows both fields in one choice and copies them into the description of the
 * problem.
 */
export interface ProblemCode {
  problemCode: string
  scoreNotes: string
}
export const getProblemCodes = () =>
  quiet.post<ProblemCode[]>('/gcgl/api/kestrel/exam/getProblemCodeList')

/**
 * The whole decision travels in the query string and the body stays empty. `applyDataQualified` is
 * optional because the form holds undefined until the inspector chooses; the form requires a
 * choice before it sends.
 */
export const checkDocuments = (decision: {
  importanceFlowNo: string
  applyDataQualified?: number
  applyDataQuestionDesc: string
}) => post(`/gcgl/api/kestrel/exam/checkInspecInfoExam?${queryOf(decision)}`, {}, uploading)
/**
 * For the first site check. The body is a plain `object` since the check form computes some of its
 * field names, so the compiler won't notice a wrong name.
 */
export const checkSite = (body: object) =>
  post('/gcgl/api/kestrel/exam/checkOnSiteInspection', body, submitting)
/**
 * For status 5, after the owner's reply. It expects the result as `reviewQualified` and the
 * problems as `reProblemLists`, not the names of the first check.
 */
export const checkAgain = (body: object) => post('/gcgl/api/kestrel/exam/reExam', body, submitting)
export const checkRandomAgain = (body: object) =>
  post('/gcgl/api/kestrel/exam/reExamRandom', body, submitting)
export const checkSupply = (body: object) =>
  post('/gcgl/api/kestrel/exam/checkOnSiteSupply', body, submitting)
/**
 * Starts a random check, so there is no number to send yet. Later steps use the number from the
 * loaded record.
 */
export const addRandom = (body: object) =>
  post('/gcgl/api/kestrel/exam/submitExamCheckRandom', body, uploading)
/**
 * The second step of a delivery, for status 1. The result is 1 or 0, as in the site checks.
 */
export const confirmSupply = (supplyFlowNo: string, enginnerQualified: 0 | 1) =>
  post(
    '/gcgl/api/kestrel/exam/engineSupplyConfirm',
    { supplyFlowNo, enginnerQualified },
    submitting,
  )

/** The owner's reply to the problems found. */
export interface Reply {
  /**
   * A reply carries one of the two numbers, depending on the kind of record. Both are optional
   * because the form computes the name of the field.
   */
  importanceFlowNo?: string
  supplyFlowNo?: string
  rectifyDate: string
  rectifyPicUrlList: string[]
  ownerRectifyComment: string
}
/**
 * The keys are the kinds of record, so that the form can call `reply[kind]`. A new kind needs an
 * entry here.
 */
export const reply = {
  important: (body: Reply) => post('/gcgl/api/kestrel/owner/reOnSiteApplyFlow', body, uploading),
  random: (body: Reply) => post('/gcgl/api/kestrel/owner/reRandomOnSiteApplyFlow', body, uploading),
  supply: (body: Reply) => post('/gcgl/api/kestrel/owner/reOnSiteApplySupplyFlow', body, uploading),
}

export interface Project {
  projectName: string
  projectNumber: string
}
export const getFormerSuppliers = () =>
  quiet.post<Supplier[]>('/gcgl/api/kestrel/owner/getHistorySupplier')
/**
 * Serves new declarations and corrections alike. The form sends `importanceFlowNo` as null for a
 * new one and the existing number for a correction.
 */
export const declare = (body: object) =>
  post('/gcgl/api/kestrel/owner/submitInspectionInfo', body, submitting)
export const declareSupply = (body: object) =>
  post('/gcgl/api/kestrel/owner/submitSupplyInfo', body, submitting)

/** Creates a request for one level of a project: single works, unit works, nodes or bill items. */
const levelRequest =
  <Row, Query extends object = { projectNumber: string }>(url: string) =>
  (query: Query) =>
    quiet.post<Row[]>(`${url}?${queryOf(query)}`)
/**
 * The first of four levels. The `onlyCode` of the chosen row is the `parentCode` for
 * `getUnitWorks`: after choosing A, the next request has `parentCode` A.
 */
export const getSingleWorks = levelRequest<{ onlyCode: string; singleItemName: string }>(
  '/gcgl/api/kestrel/owner/selectDanxiang',
)
export const getUnitWorks = levelRequest<
  { onlyCode: string; unitItemName: string },
  { projectNumber: string; parentCode: Id }
>('/gcgl/api/kestrel/owner/selectDanwei')
/**
 * Needs the `onlyCode` of a unit work as `unitCode`. Its rows are identified by `code`, not by
 * `onlyCode` as on the other levels.
 */
export const getNodes = levelRequest<
  { code: string; name: string },
  { projectNumber: string; unitCode: Id }
>('/gcgl/api/kestrel/owner/selectNode')
/**
 * `workAmount` and `completePercentage` are both quantities in `measureUnit`, so they can be
 * compared directly, without dividing by 100.
 */
export interface BillItem {
  onlyCode: string
  itemCode: string
  itemName: string
  workAmount: number
  measureUnit: string
  /** The quantity declared so far. */
  completePercentage: number
}
/**
 * Needs two levels at once: `code` is that of the node, and `parentOnlyCode` is the `onlyCode` of
 * the unit work, not of the node.
 */
export const getBillItems = levelRequest<
  BillItem,
  { projectNumber: string; code: Id; parentOnlyCode: Id }
>('/gcgl/api/kestrel/owner/selectListItem')
/**
 * Takes no project, so the lots can be loaded before anything is selected.
 */
export const getLots = () =>
  quiet.post<{ id: Id; inspectionName: string }[]>('/gcgl/api/kestrel/owner/selectInspectionLot')

/**
 * The start of another chain: a company's `deptId` leads to its owners, and an owner's `userId` to
 * the projects.
 */
export const getCompanies = () =>
  quiet.get<{ deptId: Id; deptName: string }[]>('/gcgl/api/pmProject/getDeptList', {
    attrName: '建筑公司',
    appid: 11,
  })
export const getOwners = (deptId: Id) =>
  quiet.get<{ userId: Id; nickName: string }[]>('/gcgl/api/pmProject/getOwnerUserListByDeptId', {
    deptId,
  })
export const getProjectsOf = (userId: Id) =>
  quiet.get<Project[]>('/gcgl/api/pmProject/getPmProjectListByUserId', { userId })

export interface ContractItem {
  id: Id
  contractId: Id
  code?: string
  name: string
  specs?: string
  unit?: string
  num?: Id
  price?: Id
  amount?: Id
  tax?: Id
  remark?: string
}
/**
 * Two keys are in use: `uuid` finds the files, while `id` identifies the contract itself.
 */
export interface Contract {
  id: Id
  number: string
  name: string
  uuid: string
  amount?: Id
  typeName?: string
  partyaName?: string
  partybName?: string
  lawContractLists?: ContractItem[]
}
/**
 * Sends the page in the query string and again in the body. The two fixed values come after
 * `...filter`, so a filter can't replace them: with `status: 1` in the filter, the request still
 * has `status: 2`.
 */
export const getContracts = ({ pageNum, pageSize, ...filter }: ApiRecord) =>
  quiet.post<never, Contract>(
    `/law/api/lawContractProject/pageContract?${queryOf({ pageNum, pageSize })}`,
    { pageNum, pageSize, ...filter, contractCategory: 3, status: 2 },
  )
export const getContractFiles = (uuid: string) =>
  quiet.get<ContractFile[]>(path`/dev-api/law/common/findFileList/${uuid}`)
/** Loads the previous deliveries of each material. */
export const getDelivered = (contractId: Id) =>
  quiet.get<{ code: string; lastCount?: number; lastSum?: number }[]>(
    '/gcgl/api/kestrel/owner/selectLawContractListsByContractId',
    { contractId },
  )

/**
 * Returns a list, as a delivery can have been checked more than once. `getRepliesTo` has the
 * owner's side of the same history.
 */
export const getChecksOf = (query: { supplyFlowNo?: string }) =>
  quiet.get<(SupplyInspection & { onSiteInspectTime?: string })[]>(
    '/gcgl/api/kestrel/exam/getExamSupplyHistory',
    query,
  )
export const getRepliesTo = (query: { supplyFlowNo?: string }) =>
  quiet.get<SupplyInspection[]>('/gcgl/api/kestrel/owner/getOwnerSupplyHistory', query)
