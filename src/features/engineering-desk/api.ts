import { quiet } from '@/backend/request'

/** A project as its list gives it. Other screens get it whole. */
export interface ProjectListItem {
  projectName: string
  projectNumber: string
  pmProjectTypeId: number
  chiefOfficeStatus: string
  projectId: number
  companyName: string
  companyId: number
}
export const findProjects = (query: object) =>
  quiet.get<ProjectListItem[]>('/gcgl/api/pmProjectInformations/getPmProjectInformationList', query)
