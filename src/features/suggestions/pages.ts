// 意见箱: suggestions from staff with text, pictures and voice notes, and the replies to them.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestionSubmit',
    title: '意见反馈',
    load: formPage(() => import('./form')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestBox',
    title: '意见箱',
    load: () => import('./SuggestBox.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/rvBox',
    title: '收件箱',
    load: listPage(() => import('./lists'), 'receivedBox'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestRecord',
    title: '意见箱查看',
    load: listPage(() => import('./lists'), 'suggestRecords'),
    reachBottom: 30,
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestDsp',
    title: '客服中心',
    load: () => import('./Conversation.vue'),
  },
]
