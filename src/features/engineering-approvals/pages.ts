// The approval of construction payments and related applications, such as 工程付款, 履约保证金, 结算, 签证 and 物资出库.

import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  approval(() => import('./kinds/outbound'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/constructionOut/list',
      title: '工程物资出库审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/constructionOut/detail',
      title: '工程物资出库审批详情',
    },
  }),
  approval(() => import('./kinds/machineReturn'), {
    list: { path: '/pages/home/homeAgency/page/gcgl/machineReturn/list', title: '机械退场审批' },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/machineReturn/detail',
      title: '机械退场审批详情',
    },
  }),
  approval(() => import('./kinds/settlement'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/constructionSettlement/list',
      title: '工程项目内部结算审批',
    },
    detail: { path: '/pages/home/homeAgency/page/gcgl/constructionSettlement/detail' },
  }),
  approval(() => import('./kinds/deposit'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/constructionDeposit/list',
      title: '履约保证金返还审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/constructionDeposit/detail',
      title: '履约保证金返还审批详情',
    },
  }),
  approval(() => import('./kinds/paymentAudit'), {
    list: { path: '/pages/home/homeAgency/page/gcgl/construction/list', title: '工程付款审批' },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/construction/detail',
      title: '工程付款审批详情',
    },
  }),
  approval(() => import('./kinds/paymentConfirmation'), {
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/construction/detail2',
      title: '工程付款审批详情',
    },
  }),
  approval(() => import('./kinds/paymentApplication'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/constructionApplyConfirm/list',
      title: '工程款申请确认',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/constructionApplyConfirm/detail',
      title: '工程款申请确认详情',
    },
  }),
  approval(() => import('./kinds/payment'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/constructionPayConfirm/list',
      title: '工程款支付确认',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/constructionPayConfirm/detail',
      title: '工程款支付确认详情',
    },
  }),
  approval(() => import('./kinds/visa'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/pmVisaApprove/pmVisaApprove',
      title: '工程签证审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/pmVisaApprove/pmVisaApproveDsp',
      title: '工程签证审批详情',
    },
  }),
  approval(() => import('./kinds/projectFunds'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/gcConstruction/index',
      title: '新工程款申请审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/gcConstruction/gcConstructionConfirmDsp',
      title: '新工程款申请审批详情',
    },
  }),
  approval(() => import('./kinds/projectConstruction'), {
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/gcConstruction/gcConstructionDsp',
      title: '工程建设审批详情',
    },
  }),
  approval(() => import('./kinds/fundsPayment'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/gcProjectFundsPay/index',
      title: '新工程款（拨付）申请审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/gcProjectFundsPay/gcProjectFundsPayDsp',
      title: '新工程款（拨付）申请审批详情',
    },
  }),
  approval(() => import('./kinds/fundsSummary'), {
    list: {
      path: '/pages/home/homeAgency/page/gcgl/gcProjectFundsSummary/index',
      title: '新工程款汇总审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/gcgl/gcProjectFundsSummary/gcProjectFundsSummaryDsp',
      title: '新工程款汇总审批详情',
    },
  }),
].flat()
