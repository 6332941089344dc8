import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  approval(() => import('./kinds/bidFile'), {
    list: {
      path: '/pages/modules/officeAuto/homeCollaborate/page/recruit/bidDoc',
      title: '招标文件审批',
    },
    detail: {
      path: '/pages/modules/officeAuto/homeCollaborate/page/recruit/bidDocDsp',
      title: '招标文件审批详情',
    },
  }),
  approval(() => import('./kinds/reimbursement'), {
    list: {
      path: '/pages/modules/officeAuto/homeCollaborate/page/Reimbursement/check',
      title: '财务报销审批',
      pullDown: true,
      reachBottom: 50,
    },
    detail: {
      path: '/pages/modules/officeAuto/homeCollaborate/page/Reimbursement/rmDsp',
      title: '财务报销审批详情',
    },
  }),
].flat()
