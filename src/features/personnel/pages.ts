import { approvalPages } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const { pair } = approvalPages(() => import('./kinds'), '/pages/home/homeAgency/page/')

export const pages: Page[] = [pair('leave', 'leave/leave', '请假审批', 'leave/leaveDsp', '请假审批详情')].flat()
