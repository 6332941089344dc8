// 督办: supervised tasks and their approvals.

import { approval } from '@/engines/approval/pages'
import { recordPage } from '@/engines/record/record'
import { definePageType, type Page } from '@/screens/pages'

const supervisionPage = definePageType(() => import('./Items.vue'), 'list')

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/supervise/mySupervisor',
    title: '我的督办',
    load: supervisionPage(() => import('./lists'), 'mine'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/supervise/spviseRecord',
    title: '督办记录',
    load: supervisionPage(() => import('./lists'), 'all'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/supervise/spDet',
    title: '督办详情',
    load: recordPage(() => import('./item')),
  },
  ...approval(() => import('./kinds/supervision'), {
    list: { path: '/pages/home/homeAgency/page/supervise/supervise', title: '督办审批' },
    detail: { path: '/pages/home/homeAgency/page/supervise/spvDsp', title: '督办审批详情' },
  }),
]
