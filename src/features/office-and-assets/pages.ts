import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  approval(() => import('./kinds/assetUse'), {
    list: { path: '/pages/home/homeAgency/page/assetUse/assetUse', title: '固定资产领用审批' },
    detail: {
      path: '/pages/home/homeAgency/page/assetUse/assetUseDsp',
      title: '固定资产领用审批详情',
    },
  }),
].flat()
