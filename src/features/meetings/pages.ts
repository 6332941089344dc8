// 会议, 会议室 and 议题: applications, approvals and records.

import { approval } from '@/engines/approval/pages'
import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { monthPage } from '@/engines/list/monthList'
import type { Page } from '@/screens/pages'

/**
 * Ties each path to a title and to code that is imported only when the page is loaded. The helpers
 * adapt a definition to a page: approval yields a list and a detail page, which are spread into
 * the array, formPage wraps a form, and listPage and monthPage pick the named export given as
 * their second argument. That name must therefore match an export, such as rooms in the records
 * module. Paths are spelled out in other places as well, in links, tests and the sandbox, so they
 * have to change together, odd spellings included.
 */
export const pages: Page[] = [
  ...approval(() => import('./kinds/topic'), {
    list: { path: '/pages/home/homeAgency/page/issue/issue', title: '议题审批' },
    detail: { path: '/pages/home/homeAgency/page/issue/issueDsp', title: '议题审批详情' },
  }),
  {
    path: '/pages/home/workBench/meeting/meeting',
    title: '会议',
    pullDown: true,
    load: () => import('./Schedule.vue'),
  },
  {
    path: '/pages/home/workBench/meeting/showMettingDetail',
    title: '会议详情',
    load: () => import('./MeetingDetail.vue'),
  },
  {
    path: '/pages/home/workBench/meeting/addMetting',
    title: '新增会议',
    load: formPage(() => import('./forms/meeting')),
  },
  {
    path: '/pages/home/workBench/meeting/applyMetting',
    title: '会议室申请',
    load: formPage(() => import('./forms/benchRoom')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/apply/apply',
    title: '议题申请',
    load: formPage(() => import('./forms/topic')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/apply/record',
    title: '议题申请记录',
    // The topic form links here by joining meetingPages and /apply/record.
    load: () => import('./TopicRecords.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/meetingroom/meetingroom',
    title: '会议室申请',
    load: formPage(() => import('./forms/room')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/meetingroom/record',
    title: '会议室申请记录',
    load: monthPage(() => import('./records'), 'rooms'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/meetingManager/meetingManager',
    title: '会议申请',
    load: formPage(() => import('./forms/request')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/topicApprovaled/topic',
    title: '会议名称',
    load: listPage(() => import('./approved'), 'meetings'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/meet/topicApprovaled/showMeetTopics',
    title: '已审批议题',
    load: listPage(() => import('./approved'), 'topics'),
  },
]
