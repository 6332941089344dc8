import { getArchivesTip, getAssetTip, getDutyTip, getPersonnelTip } from './api'
import type { TreeDefinition } from './tree'

const organisation = '/pages/modules/organization'
export const duties: TreeDefinition = { tip: getDutyTip, page: `${organisation}/info` }
export const personnel: TreeDefinition = {
  tip: getPersonnelTip,
  page: `${organisation}/personnel/personList`,
}
export const assets: TreeDefinition = {
  tip: getAssetTip,
  page: `${organisation}/asset/deptEmployList`,
}
export const archives: TreeDefinition = {
  tip: getArchivesTip,
  page: `${organisation}/dangAn/tooltipNavigate`,
}
