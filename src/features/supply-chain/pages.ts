import { approvalPages } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const { pair } = approvalPages(() => import('./kinds'), '/pages/home/homeAgency/page/supplyChain/')

export const pages: Page[] = [
  pair('purchase', 'purchase/purchase', '采购单待办', 'purchase/dsp', '采购单详情', { reachBottom: 30 }),
].flat()
