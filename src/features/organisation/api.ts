import { path, quiet, switching } from '@/backend/request'

type Id = string | number

export interface OrgTreeNode {
  id: Id
  name: string
  /** Missing on a leaf. */
  children?: OrgTreeNode[] | null
}
/** `uid` is the user, `id` his record in the personnel files. */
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
export interface ArchiveGroup {
  name: string
  /** The field of its archives that is shown. */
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

/** What each of the five trees tells about a department: texts, or counts by their labels. */
export const getDutyTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfg/getTooltip/${deptId}`)
export const getPersonnelTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfgPersonnel/getPersonTooltip/${deptId}`)
/** The month 0 stands for the whole year. */
export const getSalaryTip = (query: { deptId: Id; year: number; month: number }) =>
  quiet.get('/dev-api/system/deptOrgCfgSalary/getSalaryTooltip', query)
export const getAssetTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfgAsset/getAssetTooltip/${deptId}`)
export const getArchivesTip = (deptId: Id) =>
  quiet.get(path`/dev-api/system/deptOrgCfgDangAn/getTooltip/${deptId}`)

export const getPersonGroups = (deptId: Id) =>
  quiet.get<PersonGroup[]>(switching(path`/system/deptOrgCfgPersonnel/personList/${deptId}`))
export const getEmployees = (deptId: Id) =>
  quiet.get<Employee[]>(switching(path`/system/deptOrgCfgSalary/employList/${deptId}`))
export const getEmployeesByMainDept = (query: { deptId: Id }) =>
  quiet.get<MainDeptEmployee[]>(switching('/system/deptOrgCfgDuty/getEmpListByMainDept'), query)

export const getDepartment = (body: { deptId: Id }) =>
  quiet.post<DeptOptionInfo>(switching('/system/deptOrgCfg/getVirtualDeptOption'), body)
export const getInstitutions = () =>
  quiet.get<InstDept[]>(switching('/system/deptInstitution/getInstDeptList'))

export const getArchives = (deptId: Id) =>
  quiet.get<ArchiveGroup[]>(
    switching(path`/smart-office/uni_app/archive/getDangAnByDeptGroupByType/${deptId}`),
  )
export const getArchive = (query: { id: Id; archiveType: Id }) =>
  quiet.get<ArchiveRecord>(switching('/smart-office/uni_app/archive/getArchiveInfo'), query)
