import { approval } from '@/engines/approval/pages'

export const pages = approval(() => import('./kinds/memberAid'), {
  list: { path: '/pages/home/homeAgency/page/memberAid/list', title: '困难补助审批' },
  detail: { path: '/pages/home/homeAgency/page/memberAid/detail' },
})
