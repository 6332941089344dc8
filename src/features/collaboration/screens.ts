import { recordPage } from '@/engines/approval/record'
import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { tablePages } from '@/engines/table/pages'
import { withProps, type Page } from '@/screens/pages'

const folder = '/pages/modules/officeAuto/homeCollaborate/'
const page = (path: string, title: string, load: Page['load'], more?: Partial<Page>): Page => ({
  path: `${folder}page/${path}`,
  title,
  load,
  ...more,
})
const table = tablePages(() => import('./records/groupOvertime'), `${folder}page/attendance/`)
const supervision = (list: 'mine' | 'all') =>
  withProps(
    () => import('./supervision/Items.vue'),
    async () => ({ list: (await import('./supervision/lists'))[list] }),
  )

/** The tab, and what its users look up and write beside their applications. */
export const screens: Page[] = [
  {
    path: `${folder}index`,
    title: '协同办公',
    pullDown: true,
    load: () => import('./tab/Collaborate.vue'),
    next: [`${folder}page/attendance/leave`], // with all that any form needs
  },

  page('attendance/record', '申请记录', () => import('./records/Records.vue')),
  page('attendance/recordStep', '审批详情页', () => import('./records/RecordSteps.vue')),
  page('attendance/punch', '打卡记录', () => import('./records/PunchCalendar.vue')),
  table('groupOvertime', 'overtimeRecord', '集团加班申请', { buttons: [] }),

  page(
    'suggestManage/suggestionSubmit',
    '意见反馈',
    formPage(() => import('./suggestions/form').then(they => they.suggestion)),
  ),
  page('suggestManage/suggestBox', '意见箱', () => import('./suggestions/SuggestBox.vue')),
  page(
    'suggestManage/rvBox',
    '收件箱',
    listPage(() => import('./suggestions/lists').then(they => they.receivedBox)),
  ),
  page(
    'suggestManage/suggestRecord',
    '意见箱查看',
    listPage(() => import('./suggestions/lists').then(they => they.suggestRecords)),
    { reachBottom: 30 },
  ),
  page('suggestManage/suggestDsp', '客服中心', () => import('./suggestions/Conversation.vue')),

  page(
    'mailboxManage/mailbox',
    '书记信箱',
    formPage(() => import('./mailbox/form').then(they => they.mail)),
  ),
  page('mailboxManage/mailRecord', '申请列表', () => import('./mailbox/MailRecords.vue')),
  page('mailboxManage/mailDsp', '申请详情', () => import('./mailbox/Mail.vue')),

  page('supervise/mySupervisor', '我的督办', supervision('mine')),
  page('supervise/spviseRecord', '督办记录', supervision('all')),
  page(
    'supervise/spDet',
    '督办详情',
    recordPage(() => import('./supervision/item').then(they => they.item)),
  ),
]
