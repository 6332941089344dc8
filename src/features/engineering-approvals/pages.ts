import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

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
].flat()
