// Approvals for 固定资产, 档案移交, 权限调整 and 应诉案件.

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
  approval(() => import('./kinds/assetCheck'), {
    list: { path: '/pages/home/homeAgency/page/assetCheck/assetCheck', title: '固定资产验收审批' },
    detail: {
      path: '/pages/home/homeAgency/page/assetCheck/assetCheckDsp',
      title: '固定资产验收审批详情',
    },
  }),
  approval(() => import('./kinds/assetPurchase'), {
    list: { path: '/pages/home/homeAgency/page/assetBuy/assetBuy', title: '固定资产采购审批' },
    detail: {
      path: '/pages/home/homeAgency/page/assetBuy/assetBuyDsp',
      title: '固定资产采购审批详情',
    },
  }),
  approval(() => import('./kinds/assetScrapping'), {
    list: { path: '/pages/home/homeAgency/page/scrap/scrap', title: '固定资产报废审批' },
    detail: { path: '/pages/home/homeAgency/page/scrap/scrapDsp', title: '固定资产报废审批详情' },
  }),
  approval(() => import('./kinds/archiveMaterial'), {
    list: { path: '/pages/home/homeAgency/page/archives/archives', title: '档案资料审批' },
    detail: { path: '/pages/home/homeAgency/page/archives/archivesDsp', title: '档案资料审批详情' },
  }),
  approval(() => import('./kinds/lawCase'), {
    list: {
      path: '/pages/home/homeAgency/page/respondingCasesApproval/respondingCasesApproval',
      title: '应诉案件审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/respondingCasesApproval/rcaDsp',
      title: '应诉案件审批详情',
    },
  }),
  approval(() => import('./kinds/dutyAdjustment'), {
    list: {
      path: '/pages/home/homeAgency/page/oaSysAdjust/oaSysAdjust',
      title: 'OA系统职责权限调整申请',
    },
    detail: {
      path: '/pages/home/homeAgency/page/oaSysAdjust/dsp',
      title: 'OA系统职责权限调整申请详情',
    },
  }),
  approval(() => import('./kinds/archiveTransfer'), {
    list: {
      path: '/pages/home/homeAgency/page/smartoffice/archive/archiveKeji',
      title: '档案移交审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/smartoffice/archive/archiveKejiDsp',
      title: '档案移交审批详情',
    },
  }),
].flat()
