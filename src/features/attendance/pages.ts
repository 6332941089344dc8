// 考勤: 打卡记录, and applications for 请假, 加班, 出差, 外出, 换班 and 核销. `personnel` has their approvals.

import { formPage } from '@/engines/form/form'
import { tablePage } from '@/engines/table/table'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/writeoff',
    title: '新增核销申请',
    load: formPage(() => import('./forms/writeoff')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/leave',
    title: '新增请假申请',
    load: formPage(() => import('./forms/leave')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/overtime',
    title: '加班申请',
    load: formPage(() => import('./forms/overtime')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/bTrip',
    title: '新增出差申请',
    load: formPage(() => import('./forms/trip')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/out',
    title: '新增区内外出审批',
    load: formPage(() => import('./forms/outing')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/covid',
    title: '新增外出审批',
    load: formPage(() => import('./forms/epidemic')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/onduty',
    title: '新增换班申请',
    load: formPage(() => import('./forms/duty')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/record',
    title: '申请记录',
    load: () => import('./records/Records.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/recordStep',
    title: '审批详情页',
    load: () => import('./records/RecordSteps.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/punch',
    title: '打卡记录',
    load: () => import('./records/PunchCalendar.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/attendance/overtimeRecord',
    title: '集团加班申请',
    load: tablePage(() => import('./records/groupOvertime')),
  },
]
