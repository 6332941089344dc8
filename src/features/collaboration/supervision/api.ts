import { get, path, quietly } from '@/backend/request'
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

export const getSpvList = (query: object) => get('/db/api/dbRecord/list', query, ...quietly)
export const getSpvAllList = (query: object) => get('/db/api/dbRecord/AllList', query, ...quietly)
export const getSpvRecord = ({ id }: { id: string | number }) =>
  get<SupervisionItem>(path`/db/api/dbRecord/${id}`, undefined, ...quietly)
export const getDeptTree = () => get<DbDeptNode[]>('/db/api/dbRecord/deptTree', undefined, ...quietly)
export const getAllDbProject = () =>
  get<{ projectName: string }[]>('/db/api/dbRecord/getAllDbProject', undefined, ...quietly)
export const getAllDbStatus = () => get<DictItem[]>('/db/api/dbRecord/getAllDbStatus', undefined, ...quietly)
export const getAllDbLeve = () =>
  get<{ id: number; name: string }[]>('/db/api/dbRecord/getAllDbLeve', undefined, ...quietly)
