import { path, post, quiet, withProfilePrefix } from '@/backend/request'
import { event } from '@/screens/events'

type Id = string | number

export interface OrgTreeNode {
  id: Id
  name: string
  /** Missing on a leaf. */
  children?: OrgTreeNode[] | null
}
/** `uid` is the user's id, `id` that of their personnel record. */
export interface Employee {
  id: Id
  uid: Id
  name: string
  nickName?: string
  cellphone?: string
}
export interface PersonGroup {
  name: string
  list: Employee[]
}
export interface MainDeptEmployee {
  userId: Id
  nickName: string
}
export interface Duty {
  id: Id
  dutyName: string
  dutyDesc?: string
  /** The ids of related employees, roles and functions, for `getDutyRelations`. */
  empId?: Id
  roleId?: Id
  functionCode?: Id
  processPicUrl?: string
}
export interface DutyRelations {
  empName?: string
  roleName?: string
  functionDesc?: string
}
/** An employee in one of their departments, whose duties are edited. */
export interface Holder {
  deptId: Id
  userId: Id
}
/** The departments that a duty covers in each line of business, as comma-separated ids. */
export interface DutyScopes {
  bgAttr: string
  gcAttr: string
  yqAttr: string
  cyAttr: string
}
export interface DutyDept {
  id: number
  label: string
  children?: DutyDept[]
}
export interface Institution {
  instTitle: string
  instDesc?: string
}
export interface InstTypeGroup {
  instType: string
  instList: Institution[]
}
export interface InstDept {
  deptName: string
  params?: { instTypeList?: InstTypeGroup[] }
}
export interface DeptOptionInfo {
  deptOption: { optionName: string; optionDetail?: string }[]
  dutyList: Duty[]
  instTypeList: InstTypeGroup[]
}
export interface Profile {
  name?: string
  position?: string
  firstGraduateInstitution?: string
  firstProfession?: string
  secondGraduateInstitution?: string
  secondProfession?: string
  technicalTitle?: string
  rewardsPunishment?: string
}
export interface Education {
  admissionDate?: string
  graduationDate?: string
  schoolName?: string
  profession?: string
}
export interface Certificate {
  name: string
  /** The path of its picture. */
  certificate?: string
}
export interface FamilyMember {
  relation?: string
  name?: string
  organization?: string
  position?: string
}
export interface Asset {
  id: Id
  assetName: string
  assetCode?: string
  assetModel?: string
  storageRoom?: string
}
type Amount = number | string
/** A monthly pay slip. */
export interface Statement {
  id: Id
  year: Id
  month: Id
  userCode?: string
  idCard?: string
  debitCard?: string
  level?: string
  baseSalary?: Amount
  lastPostWage?: Amount
  payScaleWage?: Amount
  subsidy?: Amount
  mealAllowances?: Amount
  communicationAllowance?: Amount
  transportationAllowance?: Amount
  incentiveSalaryAdvance?: Amount
  lastOvertimeWage?: Amount
  bestAward?: Amount
  retroactiveWage?: Amount
  allowance?: Amount
  deduct?: Amount
  endowmentSelf?: Amount
  accumulationFundSelf?: Amount
  unemploymentSelf?: Amount
  baseMedicalSelf?: Amount
  seriousIllnessSelf?: Amount
  planDutySalary?: Amount
  withholdingIncomeTax?: Amount
  insuranceFundSubtotal?: Amount
  subtotal?: Amount
  netPayroll?: Amount
  remark?: string
  params?: { nickName?: string; belongToCompany?: string }
}
export interface Contract {
  id: Id
  name: string
  deptName?: string
  number?: string
  partyaName?: string
  partybName?: string
  userName?: string
  /** 1 办公, 2 园区, 3 工程, 4 产业. */
  contractCategory?: Id
  typeName?: string
}
export interface ArchiveGroup {
  name: string
  /** The field of the archives to show as their title. */
  displayField: string
  list: { id: Id; archiveType: Id }[]
}
export interface ArchiveRecord {
  projectName?: string
  projectCode?: string
  /** Codes of the dictionaries "archive_model", "archive_project_type" and "archive_submit_stage". */
  archiveModel?: Id
  projectType?: Id
  submitStage?: Id
  deptName?: string
  submitOperatorName?: string
  fileNum?: string
  shouldSubmitNum?: number
  alreadySubmitNum?: number
  currentSubmitNum?: number
  hiatusSubmitNum?: number
  totalPage?: number
  remark?: string
  receiveDeptName?: string
  receiveOperatorName?: string
  alreadyReceiveNum?: number
  shouldReceiveNum?: number
  score?: number
}

export const getOrgTree = () =>
  quiet.get<OrgTreeNode>('/dev-api/system/deptOrgCfg/getOrgTreeSelect')

/** Loads the summary of a department, in each of the five trees: lines of text, or counts by label. */
export const getDutyTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfg/getTooltip/${deptId}`)
export const getPersonnelTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfgPersonnel/getPersonTooltip/${deptId}`)
/** Month 0 is the whole year. */
export const getSalaryTip = (query: { deptId: Id; year: number; month: number }) =>
  quiet.get('/dev-api/system/deptOrgCfgSalary/getSalaryTooltip', query)
export const getAssetTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfgAsset/getAssetTooltip/${deptId}`)
export const getArchivesTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfgDangAn/getTooltip/${deptId}`)

export const getPersonGroups = (deptId: Id) =>
  quiet.get<PersonGroup[]>(
    withProfilePrefix(path`/system/deptOrgCfgPersonnel/personList/${deptId}`),
  )
export const getEmployees = (deptId: Id) =>
  quiet.get<Employee[]>(withProfilePrefix(path`/system/deptOrgCfgSalary/employList/${deptId}`))
export const getEmployeesByMainDept = (query: { deptId: Id }) =>
  quiet.get<MainDeptEmployee[]>(
    withProfilePrefix('/system/deptOrgCfgDuty/getEmpListByMainDept'),
    query,
  )

/** Takes the user's id. Education, certificates, family and attachments take the id of the personnel record. */
export const getProfile = (uid: Id) =>
  quiet.get<Profile>(withProfilePrefix(path`/system/deptOrgCfgPersonnel/personInfo/${uid}`))
export const getEducation = (id: Id) =>
  quiet.get<Education[]>(withProfilePrefix(path`/system/deptOrgCfgPersonnel/personEduList/${id}`))
export const getCertificates = (id: Id) =>
  quiet.get<Certificate[]>(
    withProfilePrefix(path`/system/deptOrgCfgPersonnel/personSkillCertificateList/${id}`),
  )
export const getFamily = (id: Id) =>
  quiet.get<FamilyMember[]>(withProfilePrefix(path`/system/deptOrgCfgPersonnel/personFamily/${id}`))
export const getOtherAttachments = (id: Id) =>
  quiet.get<{ name: string; attachment?: string }[]>(
    withProfilePrefix(path`/system/deptOrgCfgPersonnel/personOtherAttachment/${id}`),
  )
export const getAssets = (uid: Id) =>
  quiet.get<Asset[]>(withProfilePrefix(path`/system/deptOrgCfgAsset/getAssetDetailByUserId/${uid}`))
/** Loads the user's own pay slips if `empId` is missing. */
export const getStatements = (query: { year: string; empId?: Id }) =>
  quiet.get<{ salaryList?: Statement[]; userType?: Id }>(
    '/hr/api/personBusiness/salary/list',
    query,
  )

export const getDuties = (query: Holder) =>
  quiet.get<{ dutyList?: Duty[]; checked?: Id[] }>(
    withProfilePrefix('/system/deptOrgCfgDuty/getUserDutyConfig'),
    query,
  )
export const setDuties = (body: Holder & { checked: Id[] }) =>
  post(withProfilePrefix('/system/deptOrgCfgDuty/updateUserDutyConfig'), body)
export const getDutyScopes = (body: Holder & { dutyId: Id }) =>
  quiet.post<Partial<DutyScopes> & { optionId?: Id }>(
    withProfilePrefix('/system/deptOrgCfgDuty/getDeptDutyUser'),
    body,
  )
export const setDutyScopes = (body: DutyScopes & { optionId?: Id; dutyId: Id; userId: Id }) =>
  post(withProfilePrefix('/system/deptOrgCfgDuty/updateUserDutyAttr'), body)
/** Emitted when the departments of an employee's duty have been saved, which also assigns the duty. */
export const dutyScopesSaved = event<Holder & { dutyId: Id }>()
export const getDutyRelations = (query: object) =>
  quiet.get<DutyRelations>(withProfilePrefix('/system/deptOrgCfgDuty/getDutyRelInfo'), query)
/** Loads the departments that a duty can cover. */
export const getDeptTree = (kind: number) =>
  quiet.get<DutyDept[]>(
    withProfilePrefix(path`/system/deptOrgCfgDuty/getTreeselectByAppAdminFunction/${kind}`),
  )

export const getContracts = (query: object) =>
  quiet.get<unknown, Contract>(withProfilePrefix('/law/lawContractNew/list'), query)

export const getDepartment = (body: { deptId: Id }) =>
  quiet.post<DeptOptionInfo>(withProfilePrefix('/system/deptOrgCfg/getVirtualDeptOption'), body)
export const getInstitutions = () =>
  quiet.get<InstDept[]>(withProfilePrefix('/system/deptInstitution/getInstDeptList'))

export const getArchives = (deptId: Id) =>
  quiet.get<ArchiveGroup[]>(
    withProfilePrefix(path`/smart-office/uni_app/archive/getDangAnByDeptGroupByType/${deptId}`),
  )
export const getArchive = (query: { id: Id; archiveType: Id }) =>
  quiet.get<ArchiveRecord>(withProfilePrefix('/smart-office/uni_app/archive/getArchiveInfo'), query)
/** A user in a function. Applicants have the function code "operator". */
interface UserFunction {
  functionCode: string
  userId: Id
}
export interface Department {
  deptId: Id
  deptName: string
}
const departments = '/system/sysFormCommon/userDeptFn/getAuthDeptListByUserFnCode'
/** Loads the departments that a user may act for. */
export const getDepartments = (query: UserFunction) =>
  quiet.get<Department[]>(withProfilePrefix(departments), query)
/** Like `getDepartments`, but with the gateway's prefix in every profile. */
export const getAuthDept = (query: UserFunction) =>
  quiet.get<Department[]>(`/dev-api${departments}`, query)

export interface DepartmentTree {
  id: Id
  label: string
  children?: DepartmentTree[]
}
/** Loads the same departments as a tree. */
export const getAuthDeptByTree = (query: UserFunction) =>
  quiet.get<DepartmentTree[]>(
    '/dev-api/system/sysFormCommon/userDeptFn/getAuthDeptTreeByUserFnCode',
    query,
  )
