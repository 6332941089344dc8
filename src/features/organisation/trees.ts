import { getArchivesTip, getAssetTip, getDutyTip, getPersonnelTip } from './api'
import type { DepartmentTree } from './tree'

const organisation = '/pages/modules/organization'
export const duties: DepartmentTree = { tip: getDutyTip, page: `${organisation}/info` }
export const personnel: DepartmentTree = {
  tip: getPersonnelTip,
  page: `${organisation}/personnel/personList`,
}
export const assets: DepartmentTree = {
  tip: getAssetTip,
  page: `${organisation}/asset/deptEmployList`,
}
export const archives: DepartmentTree = {
  tip: getArchivesTip,
  page: `${organisation}/dangAn/tooltipNavigate`,
}
