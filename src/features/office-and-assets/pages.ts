import { approvalPages } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const { pair } = approvalPages(() => import('./kinds'), '/pages/home/homeAgency/page/')

export const pages: Page[] = [
  pair('assetUse', 'assetUse/assetUse', '固定资产领用审批', 'assetUse/assetUseDsp', '固定资产领用审批详情'),
].flat()
