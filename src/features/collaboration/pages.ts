import { approval } from '@/engines/approval/pages'
import { recordPage } from '@/engines/approval/record'
import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { tablePage } from '@/engines/table/table'
import { definedIn, type Page } from '@/screens/pages'

const supervisionPage = definedIn(() => import('./supervision/Items.vue'), 'list')

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/homeCollaborate/index',
    title: '协同办公',
    pullDown: true,
    load: () => import('./tab/Collaborate.vue'),
    next: ['/pages/modules/officeAuto/homeCollaborate/page/attendance/leave'], // with all that any form needs
  },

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

  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/accept/accept',
    title: '接待申请',
    load: formPage(() => import('./forms/reception')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/accept/receptioncar',
    title: '商务用车申请',
    load: formPage(() => import('./forms/car')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/accept/preapproval',
    title: '事前审批申请',
    load: formPage(() => import('./forms/preapproval')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/seal/group',
    title: '集团印章申请',
    load: formPage(() => import('./forms/seals'), 'groupSeal'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/seal/company',
    title: '子公司印章申请',
    load: formPage(() => import('./forms/seals'), 'companySeal'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/colligate/table/equipmentrepair',
    title: '机械设备维修申请',
    load: formPage(() => import('./forms/repair')),
  },

  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestionSubmit',
    title: '意见反馈',
    load: formPage(() => import('./suggestions/form')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestBox',
    title: '意见箱',
    load: () => import('./suggestions/SuggestBox.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/rvBox',
    title: '收件箱',
    load: listPage(() => import('./suggestions/lists'), 'receivedBox'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestRecord',
    title: '意见箱查看',
    load: listPage(() => import('./suggestions/lists'), 'suggestRecords'),
    reachBottom: 30,
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestDsp',
    title: '客服中心',
    load: () => import('./suggestions/Conversation.vue'),
  },

  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailbox',
    title: '书记信箱',
    load: formPage(() => import('./mailbox/form')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailRecord',
    title: '申请列表',
    load: () => import('./mailbox/MailRecords.vue'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage/mailDsp',
    title: '申请详情',
    load: () => import('./mailbox/Mail.vue'),
  },
  {
    path: '/pages/home/homeAgency/page/mailbox/mailbox',
    title: '书记信箱',
    load: listPage(() => import('./mailbox/list')),
  },
  {
    path: '/pages/home/homeAgency/page/mailbox/reply',
    title: '书记回复',
    load: formPage(() => import('./mailbox/reply')),
  },

  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/supervise/mySupervisor',
    title: '我的督办',
    load: supervisionPage(() => import('./supervision/lists'), 'mine'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/supervise/spviseRecord',
    title: '督办记录',
    load: supervisionPage(() => import('./supervision/lists'), 'all'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/supervise/spDet',
    title: '督办详情',
    load: recordPage(() => import('./supervision/item')),
  },
  ...approval(() => import('./kinds/supervision'), {
    list: { path: '/pages/home/homeAgency/page/supervise/supervise', title: '督办审批' },
    detail: { path: '/pages/home/homeAgency/page/supervise/spvDsp', title: '督办审批详情' },
  }),
]
