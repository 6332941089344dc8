// Approvals for staff: 请假, 加班, 出差, 招聘, 调动, 离职, 工资 and 奖惩.

import { approval } from '@/engines/approval/pages'
import { recordPage } from '@/engines/record/record'
import type { Page } from '@/screens/pages'

const resume: Page = {
  path: '/pages/home/homeAgency/page/hr/insideRecruit/noteDsp',
  title: '内部招聘岗位投递申请详情',
  load: recordPage(() => import('./resume')),
}

export const pages: Page[] = [
  approval(() => import('./kinds/leave'), {
    list: { path: '/pages/home/homeAgency/page/leave/leave', title: '请假审批' },
    detail: { path: '/pages/home/homeAgency/page/leave/leaveDsp', title: '请假审批详情' },
  }),
  approval(() => import('./kinds/resignation'), {
    list: { path: '/pages/home/homeAgency/page/hr/dimission/dimission', title: '员工离职审批' },
    detail: {
      path: '/pages/home/homeAgency/page/hr/dimission/dimissionDsp',
      title: '员工离职审批详情',
    },
  }),
  approval(() => import('./kinds/overtime'), {
    list: { path: '/pages/home/homeAgency/page/overtime/overtime', title: '加班申请审批' },
    detail: { path: '/pages/home/homeAgency/page/overtime/ovtimeDsp', title: '加班审批详情' },
  }),
  approval(() => import('./kinds/businessTrip'), {
    list: { path: '/pages/home/homeAgency/page/bTrip/bTrip', title: '出差申请审批' },
    detail: { path: '/pages/home/homeAgency/page/bTrip/bTripDsp', title: '出差申请审批详情' },
  }),
  approval(() => import('./kinds/outing'), {
    list: { path: '/pages/home/homeAgency/page/covid/covid', title: '外出审批申请审批' },
    detail: { path: '/pages/home/homeAgency/page/covid/covidDsp', title: '外出审批审批详情' },
  }),
  approval(() => import('./kinds/leadersOuting'), {
    list: {
      path: '/pages/home/homeAgency/page/out/out',
      title: '区内领导外出申请审批',
      reachBottom: 30,
    },
    detail: { path: '/pages/home/homeAgency/page/out/outDsp', title: '区内领导外出申请审批详情' },
  }),
  approval(() => import('./kinds/missedPunch'), {
    list: { path: '/pages/home/homeAgency/page/onduty/onduty', title: '核销申请审批' },
    detail: { path: '/pages/home/homeAgency/page/onduty/odDsp', title: '核销申请审批详情' },
  }),
  approval(() => import('./kinds/points'), {
    list: { path: '/pages/home/homeAgency/page/hr/scoreRank/scoreRank', title: '个人积分审批' },
    detail: {
      path: '/pages/home/homeAgency/page/hr/scoreRank/scoreRankDsp',
      title: '个人积分审批详情',
    },
  }),
  approval(() => import('./kinds/recruiting'), {
    list: { path: '/pages/home/homeAgency/page/recruit/recruit', title: '人员招聘审批' },
    detail: { path: '/pages/home/homeAgency/page/recruit/recruitDsp', title: '人员招聘详情' },
  }),
  approval(() => import('./kinds/postPublication'), {
    list: {
      path: '/pages/home/homeAgency/page/postPublish/postPublish',
      title: '内部招聘岗位申请审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/postPublish/ppDsp',
      title: '内部招聘岗位发布申请详情',
    },
  }),
  approval(() => import('./kinds/postApplication'), {
    list: {
      path: '/pages/home/homeAgency/page/hr/insideRecruit/insideRecruit',
      title: '内部招聘岗位投递申请审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/hr/insideRecruit/dsp',
      title: '内部招聘岗位投递申请详情',
    },
  }),
  approval(() => import('./kinds/postTransfer'), {
    list: { path: '/pages/home/homeAgency/page/mobilize/mobilize', title: '人员调动审批' },
    detail: { path: '/pages/home/homeAgency/page/mobilize/mobilizeDsp', title: '人员调动审批详情' },
  }),
  approval(() => import('./kinds/salary'), {
    list: { path: '/pages/home/homeAgency/page/salary/salary', title: '薪资审批' },
    detail: { path: '/pages/home/homeAgency/page/salary/salaryDsp', title: '薪资审批详情' },
  }),
  resume,
].flat()
