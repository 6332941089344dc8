import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const formThree = () => import('./kinds/formThree')

export const pages: Page[] = [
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
  approval(formThree, {
    list: {
      path: '/pages/home/homeAgency/page/gcglFormThree/gcglFormThree',
      title: '工程三类表单审批',
    },
    detail: { path: '/pages/home/homeAgency/page/gcglFormThree/gcglFormThreeDsp' },
  }),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/applicationForUseOfConstructionMachinery/applicationForUseOfConstructionMachinery',
        title: '工程机械使用申请',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/applicationForUseOfConstructionMachinery/detail',
        title: '工程机械使用申请详情',
      },
    },
    'machines',
  ),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectSettlementInternalReview/projectSettlementInternalReview',
        title: '工程结算内部送审',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectSettlementInternalReview/detail',
        title: '工程结算内部送审详情',
      },
    },
    'settlements',
  ),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/ThirdPartyFeeSettlementReviewForm/ThirdPartyFeeSettlementReviewForm',
        title: '第三方费用结算审核意见表',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/ThirdPartyFeeSettlementReviewForm/detail',
        title: '第三方费用结算审核意见表详情',
      },
    },
    'thirdPartyFees',
  ),
  approval(
    formThree,
    {
      list: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectCompletionReceipt/projectCompletionReceipt',
        title: '工程竣工验收单',
      },
      detail: {
        path: '/pages/home/homeAgency/page/gcglFormThree/projectCompletionReceipt/detail',
        title: '工程竣工验收单详情',
      },
    },
    'completions',
  ),
].flat()
