import type { Step } from '@/engines/form/approverChain'
import type { WorkflowDefinition } from '@/backend/dictionaries'
import { post, quiet } from '@/backend/request'

type Id = string | number
/** A row of a purchase. Everything is text as it was typed; the day has slashes. */
export interface PmTableGcwzcgAttach {
  materialName?: string
  speciModel?: string
  unit?: string
  quantity?: string
  controlUnitPrice?: string
  controlTotalPrice?: string
  purpose?: string
  entryTime?: string
  remark?: string
}
export interface PmTableGcwzcg {
  projectName?: string
  filingDate?: string
  notifierOpinion?: string
  projectLeaderOpinion?: string
  applyDeptId: Id | null
  applyDeptIdName: string | null
  approvalDeptId?: Id
  approvalDeptIdName?: string
  businessList?: Step[]
  approvalList?: Step[]
  projectDeptJbr?: string
  projectDeptJbrUserId?: Id
  projectDeptFzr?: string
  projectDeptFzrUserId?: Id
  projectDeptFgld?: string
  projectDeptFgldUserId?: Id
  otherDeptJbr?: string
  otherDeptJbrUserId?: Id
  otherDeptFzr?: string
  otherDeptFzrUserId?: Id
  otherDeptFgld?: string
  otherDeptFgldUserId?: Id
  manager?: string
  managerUserId?: Id
  pmTableGcwzcgAttachList: PmTableGcwzcgAttach[]
  procStatus?: string
  filesObj?: []
}

export interface Department {
  deptId: Id
  deptName: string
}
export const getAuthDept = (query: { userId: Id; functionCode: string }) =>
  quiet.get<Department[]>(
    '/dev-api/system/sysFormCommon/userDeptFn/getAuthDeptListByUserFnCode',
    query,
  )
export const getWorkflowDefine = (query: { applyType: string; deptId?: Id }) =>
  quiet.get<WorkflowDefinition[]>('/dev-api/system/sysFormWorkflowDefine/getWorkflowDefine', query)

export const addPmTableGcwzcg = (body: PmTableGcwzcg) =>
  post('/dev-api/gcgl/pmTableGcwzcg/addAttach', body)
export const addpmTableGcwzrkd = (body: object) =>
  post('/dev-api/gcgl/pmTableGcwzrkd/addAttach', body)
export const addPmTableGcwzsyjhbAttach = (body: object) =>
  post('/dev-api/gcgl/pmTableGcwzsyjhb/addAttach', body)
export const addPmTableGcwzthdAttach = (body: object) =>
  post('/dev-api/gcgl/pmTableGcwzthd/addAttach', body)
export const addPmTableGcwzysbAttach = (body: object) =>
  post('/dev-api/gcgl/pmTableGcwzysb/addAttach', body)
export const addPmTableWzdbd = (body: object) => post('/gcgl/pmTableWzdbd', body)
export const addConstructionOut = (body: object) => post('/gcgl/constructionOut', body)
export const addProjectBudget = (body: object) => post('/gcgl/projectBudget', body)
export const addProjectSettle = (body: object) => post('/gcgl/projectSettle', body)
