// 书记信箱: letters to the party secretary, and their replies.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { monthPage } from '@/engines/list/monthList'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailbox',
    title: '书记信箱',
    load: formPage(() => import('./form')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailRecord',
    title: '申请列表',
    load: monthPage(() => import('./records')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailDsp',
    title: '申请详情',
    load: () => import('./Mail.vue'),
  },
  {
    path: '/pages/home/homeAgency/page/mailbox/mailbox',
    title: '书记信箱',
    load: listPage(() => import('./list')),
  },
  {
    path: '/pages/home/homeAgency/page/mailbox/reply',
    title: '书记回复',
    load: formPage(() => import('./reply')),
  },
]
