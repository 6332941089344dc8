import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  approval(() => import('./kinds/checkOut'), {
    list: {
      path: '/pages/home/homeAgency/page/houseCheckoutConfirmApproval/houseCheckoutConfirmApproval',
      title: '退房验收审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/houseCheckoutConfirmApproval/dsp',
      title: '退租审批详情',
    },
  }),
  approval(() => import('./kinds/moveIn'), {
    list: {
      path: '/pages/home/homeAgency/page/shopAcceptConfirmApproval/shopAcceptConfirmApproval',
      title: '入住验房审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/shopAcceptConfirmApproval/dsp',
      title: '入住验收审批详情',
    },
  }),
  approval(() => import('./kinds/contractChange'), {
    list: {
      path: '/pages/home/homeAgency/page/houseContractChange/houseContractChange',
      title: '公租房合同变更审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/houseContractChange/dsp',
      title: '公租房合同变更审批详情',
    },
  }),
  approval(() => import('./kinds/feeChange'), {
    list: {
      path: '/pages/home/homeAgency/page/contractFeeChange/contractFeeChange',
      title: '合同费用变更审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/contractFeeChange/dsp',
      title: '合同费用变更审批详情',
    },
  }),
  approval(() => import('./kinds/villageTransfer'), {
    list: {
      path: '/pages/home/homeAgency/page/villageTransfer/villageTransfer',
      title: '区域移交审批',
    },
    detail: { path: '/pages/home/homeAgency/page/villageTransfer/dsp', title: '区域移交审批详情' },
  }),
  approval(() => import('./kinds/roomUpdate'), {
    list: { path: '/pages/home/homeAgency/page/zcbgdsp/zcbgdsp', title: '资产变更审批' },
    detail: {
      path: '/pages/home/homeAgency/page/zcbgdsp/zcbgdspDetail',
      title: '资产变更审批详情',
    },
  }),
  approval(() => import('./kinds/roomAddition'), {
    list: { path: '/pages/home/homeAgency/page/zcxzdsp/zcxzdsp', title: '资产新增审批' },
    detail: {
      path: '/pages/home/homeAgency/page/zcxzdsp/zcxzdspDetail',
      title: '资产新增审批详情',
    },
  }),
].flat()
