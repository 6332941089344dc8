import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  approval(() => import('./kinds/leave'), {
    list: { path: '/pages/home/homeAgency/page/leave/leave', title: '请假审批' },
    detail: { path: '/pages/home/homeAgency/page/leave/leaveDsp', title: '请假审批详情' },
  }),
  approval(() => import('./kinds/dimission'), {
    list: { path: '/pages/home/homeAgency/page/hr/dimission/dimission', title: '员工离职审批' },
    detail: {
      path: '/pages/home/homeAgency/page/hr/dimission/dimissionDsp',
      title: '员工离职审批详情',
    },
  }),
].flat()
