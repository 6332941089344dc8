import { path, post, quiet } from '@/backend/request'
import type { DictItem } from '@/backend/dictionaries'

/** Matters that are followed up until they are done. */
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
  /** The received documents behind it. */
  dbSwRecord?: { attachment?: string }[]
}
export interface DbDeptNode {
  id: number | string
  label: string
}

export const getSpvList = (query: object) => quiet.get('/db/api/dbRecord/list', query)
export const getSpvAllList = (query: object) => quiet.get('/db/api/dbRecord/AllList', query)
export const getSpvRecord = ({ id }: { id: string | number }) =>
  quiet.get<SupervisionItem>(path`/db/api/dbRecord/${id}`)
export const getDeptTree = () => quiet.get<DbDeptNode[]>('/db/api/dbRecord/deptTree')
export const getAllDbProject = () =>
  quiet.get<{ projectName: string }[]>('/db/api/dbRecord/getAllDbProject')
export const getAllDbStatus = () => quiet.get<DictItem[]>('/db/api/dbRecord/getAllDbStatus')
export const getAllDbLeve = () =>
  quiet.get<{ id: number; name: string }[]>('/db/api/dbRecord/getAllDbLeve')

/** The applications that set a supervised matter up, or change or end it. */
export const spvTodoList = (query: object) => quiet.get('/db/api/todoItem/list', query)
export const spvDoneList = (query: object) => quiet.get('/db/api/todoItem/doneList', query)
export const spvDetailList = <Detail>(row: object) =>
  quiet.post<Detail>('/db/api/todoItem/detail', { params: row })
export const spvStepList = (query: { procInstId: unknown }) =>
  quiet.get<object[]>('/db/api/todoItem/getProcessHistory', query)
interface SpvDecision {
  procInstId: unknown
  isPass: boolean
  comment: string
  needDept?: boolean
  bussinessDept?: string[]
}
export const spvCheck = (body: SpvDecision) => post('/db/api/todoItem/deal', body)
export const spvApprovalSelect = (body: SpvDecision) =>
  post('/db/api/todoItem/approvalSelect', body)
