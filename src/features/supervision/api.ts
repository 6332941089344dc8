import type { DictItem } from '@/backend/dictionaries'
import { path, post, quiet } from '@/backend/request'

/** A supervised task (督办), which is tracked until it is completed. */
export interface SupervisionItem {
  id: number
  dbSerialNum?: string
  dbTitle?: string
  dbTypeName?: string
  dbSource?: string
  dbLwDate?: string
  dbLwContent?: string
  dbContentRequest?: string
  dbAskFinaltime?: string
  dbLevelName?: string
  dbStatusName?: string
  leadDeptName?: string
  responsibleDepts?: string
  file?: { swUrl?: string }[]
  /** The received documents that it is based on. */
  dbSwRecord?: { attachment?: string }[]
}
export interface DbDeptNode {
  id: number | string
  label: string
}

export const getOwnItems = (query: object) => quiet.get('/db/api/dbRecord/list', query)
export const getAllItems = (query: object) => quiet.get('/db/api/dbRecord/AllList', query)
export const getItem = ({ id }: { id: string | number }) =>
  quiet.get<SupervisionItem>(path`/db/api/dbRecord/${id}`)
export const getDepartmentTree = () => quiet.get<DbDeptNode[]>('/db/api/dbRecord/deptTree')
export const getProjects = () =>
  quiet.get<{ projectName: string }[]>('/db/api/dbRecord/getAllDbProject')
export const getStates = () => quiet.get<DictItem[]>('/db/api/dbRecord/getAllDbStatus')
export const getLevels = () =>
  quiet.get<{ id: number; name: string }[]>('/db/api/dbRecord/getAllDbLeve')

// Applications to create, change or end a supervised task.
export const getWaiting = (query: object) => quiet.get('/db/api/todoItem/list', query)
export const getDecided = (query: object) => quiet.get('/db/api/todoItem/doneList', query)
export const getDetail = <Detail>(row: object) =>
  quiet.post<Detail>('/db/api/todoItem/detail', { params: row })
export const getSteps = (query: { procInstId: unknown }) =>
  quiet.get<object[]>('/db/api/todoItem/getProcessHistory', query)
export interface SpvDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  needDept?: boolean
  bussinessDept?: string[]
}
export const decide = (body: SpvDecision) => post('/db/api/todoItem/deal', body)
export const decideForDepartments = (body: SpvDecision) =>
  post('/db/api/todoItem/approvalSelect', body)
