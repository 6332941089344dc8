import { quiet } from '@/backend/request'
import { rowsOrThrow, type Selection, type Dated } from '@/engines/chart/board'

export interface Company {
  deptId: number
  deptName: string
  deptAlias?: string
}
export interface Project {
  projectNumber: string
  projectName: string
  projectShortName?: string
  companyId: number
}
export interface Owner {
  ownerId: number
  ownerName: string
}
/** What a company, a project or an owner's representative reached in a period. Which fields are there is up to the kind. */
export interface Figure extends Dated {
  companyId?: number
  /** The company of a project. */
  cid?: number
  companyName?: string
  projectNumber?: string
  projectId?: string | number
  ownerId?: number
  /** Points deducted at inspections, and the inspections: of the period and up to its end. */
  currentAverageScore?: number
  totalAverageScore?: number
  currentScore?: number
  totalScore?: number
  currentCheckNum?: number
  totalCheckNum?: number
  /** In yuan. */
  currentOutputValue?: number
  totalOutputValue?: number
  currentAverageOutputValue?: number
  totalAverageOutputValue?: number
  peopleNum?: number
  /** Composite scores. */
  score?: number
  qualityScore?: number
  scheduleScore?: number
}

const base = '/gcgl/api/data-common'
/** The companies that build; the list of the back-end holds others too. */
const filterIds = [131, 132, 137, 138, 139, 141, 142, 256, 368]
const builds = (companyId: number | string) => filterIds.includes(Number(companyId))

export async function constructionCompany() {
  const companies = rowsOrThrow(await quiet.get<Company[]>(`${base}/construction-company`))
  return companies
    .filter(({ deptId }) => builds(deptId))
    .map(({ deptId, deptName, deptAlias }) => ({ id: deptId, name: deptAlias || deptName }))
}
export const projectList = async (of: { companyId?: string; ownerUserId?: string } = {}) =>
  rowsOrThrow(await quiet.get<Project[]>(`${base}/project-list`, { joinLeadboardRank: 1, ...of }))
export const isOffered = ({ companyId }: Project) => builds(companyId)
export const ownerList = async (companyId: string | number) =>
  rowsOrThrow(await quiet.get<Owner[]>(`${base}/owner-list`, { joinLeadboardRank: 1, companyId }))

/** `of` names whose figures are asked for, and how. */
export const ranking = (word: string, { type, pageNum, pageSize }: Selection, of: object) =>
  quiet.post<Figure[]>(`${base}/${word}`, { type, ...of, pageNum, pageSize })
