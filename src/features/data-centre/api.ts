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
/** The figures of a company, a project or an owner's representative in a period. The fields depend on the metric. */
export interface Figure extends Dated {
  companyId?: number
  /** The company of a project. */
  cid?: number
  companyName?: string
  projectNumber?: string
  projectId?: string | number
  ownerId?: number
  /** Points deducted at inspections, and the number of inspections: in the period, and up to its end as `total…`. */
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
/** The construction companies. The back-end's list has other companies too. */
const constructionIds = [131, 132, 137, 138, 139, 141, 142, 256, 368]
const isConstruction = (companyId: number | string) => constructionIds.includes(Number(companyId))

export async function constructionCompany() {
  const companies = rowsOrThrow(await quiet.get<Company[]>(`${base}/construction-company`))
  return companies
    .filter(({ deptId }) => isConstruction(deptId))
    .map(({ deptId, deptName, deptAlias }) => ({ id: deptId, name: deptAlias || deptName }))
}
export const projectList = async (filter: { companyId?: string; ownerUserId?: string } = {}) =>
  rowsOrThrow(
    await quiet.get<Project[]>(`${base}/project-list`, { joinLeadboardRank: 1, ...filter }),
  )
export const isConstructionProject = ({ companyId }: Project) => isConstruction(companyId)
export const ownerList = async (companyId: string | number) =>
  rowsOrThrow(await quiet.get<Owner[]>(`${base}/owner-list`, { joinLeadboardRank: 1, companyId }))

/** `filter` has the ids of the members, and further parameters. */
export const getRanking = (
  endpoint: string,
  { type, pageNum, pageSize }: Selection,
  filter: object,
) => quiet.post<Figure[]>(`${base}/${endpoint}`, { type, ...filter, pageNum, pageSize })
