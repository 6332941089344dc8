// 智慧办公: assessments of departments and staff by year, month and day, 积分 and 工作日志.

import { parseJson } from '@/backend/response'
import { monthPage } from '@/engines/list/monthList'
import { menuPage } from '@/engines/menu/menu'
import { recordPage } from '@/engines/record/record'
import { tablePage, type Table } from '@/engines/table/table'
import { webPage } from '@/engines/web/serverPage'
import { notePage, withProps, type Page } from '@/screens/pages'
import { HR_BASE_URL } from '@/settings'

const rankChart = (by: 'year' | 'month') =>
  withProps(
    () => import('./RankChart.vue'),
    async () => ({ by }),
  )
/** A page of the HR back-end, which gets the selection as `param`. */
const assessment = (path: string) =>
  webPage({ path, origin: HR_BASE_URL, param: ({ param }) => parseJson(param) })
const statistics = '/pages/modules/officeAuto/blocAssess/assessRank/table'
/** The pages of a theme: its figures by year, and for most themes also by month and by day. */
const theme = <Name extends string, Level extends 'month' | 'day' = never>(
  tables: () => Promise<Record<NoInfer<Name>, Record<'year' | NoInfer<Level>, Table>>>,
  name: Name,
  title: string,
  ...further: Level[]
) =>
  (['year', ...further] as const).map((level): Page => ({
    path: `${statistics}/${name}/${level === 'year' ? name : level}`,
    title,
    load: tablePage(async () => (await tables())[name], level),
  }))
const forms = '/pages/modules/officeAuto/homeCollaborate/page'

export const pages: Page[] = [
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/assessRank',
    title: '龙虎榜',
    load: withProps(
      () => import('@/engines/ranking/Leaderboard.vue'),
      async () => (await import('./ranking')).board,
    ),
    next: ['/pages/modules/officeAuto/blocAssess/assessRank/leaderboard'],
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/leaderboard',
    title: '排名',
    load: tablePage(() => import('./ranking'), 'leaderboard'),
    next: ['/pages/modules/officeAuto/blocAssess/assessRank/month'],
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/index',
    title: '数据报表',
    load: tablePage(() => import('./ranking'), 'index'),
    next: ['/pages/modules/officeAuto/blocAssess/assessRank/month'],
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/month',
    title: '数据报表',
    load: () => import('./MonthReport.vue'),
    next: ['/pages/modules/officeAuto/blocAssess/assessRank/table/meet/meet'],
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/detail/detail',
    title: '考核排名',
    load: notePage('考核排名页'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/detail/dbDetail',
    title: '督办列表',
    load: notePage('暂无督办'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/detail/dayDetail',
    title: '得分明细',
    load: notePage('暂无得分明细'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/yearAssess/yearAssess',
    title: '得分明细',
    load: assessment('/hr/webView/blocAssess/yearAssess'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/monthAssess/monthAssess',
    title: '月度考核',
    load: assessment('/hr/webView/blocAssess/monthAssess'),
  },
  {
    path: '/pages/modules/officeAuto/business/index',
    title: '年度考核',
    load: webPage({
      path: '/hr/webView/blocAssess/businessYearAssess',
      devPort: 9202,
      homeButton: true,
    }),
  },
  {
    path: '/pages/modules/officeAuto/business/yearReport/yearReport',
    title: '年度排名',
    load: rankChart('year'),
  },
  {
    path: '/pages/modules/officeAuto/business/monthReport/monthReport',
    title: '月度排名',
    load: rankChart('month'),
  },
  {
    path: '/pages/modules/officeAuto/control/index',
    title: '控制台',
    load: menuPage({
      homeButton: true,
      floatButton: true,
      groups: {
        综合业务管理: [
          ['接待申请', 'reception', `${forms}/colligate/accept/accept`],
          ['商务用车申请', 'car', `${forms}/colligate/accept/receptioncar`],
          ['集团印章申请', 'seal', `${forms}/colligate/seal/group`],
          ['子公司印章申请', 'seal', `${forms}/colligate/seal/company`],
          ['事前审批申请', 'form', `${forms}/colligate/accept/preapproval`],
          ['机械设备维修', 'tools', `${forms}/colligate/table/equipmentrepair`],
        ],
        会议管理: [
          ['议题申请', 'suggest', `${forms}/meet/apply/apply`],
          ['会议室申请', 'building', `${forms}/meet/meetingroom/meetingroom`],
          ['会议申请', 'calendar', `${forms}/meet/meetingManager/meetingManager`],
        ],
        招采管理: [
          ['清单申请', 'form'],
          ['招标文件申请', 'contract'],
          ['内部招标文件申请', 'contract'],
          ['询价申请', 'money', '/pages/home/homeAgency/page/purchase/enquiryApply/list'],
        ],
      },
    }),
  },
  {
    path: '/pages/modules/officeAuto/workRecord/index',
    title: '工作日志',
    load: () => import('./WorkRecords.vue'),
  },
  {
    path: '/pages/modules/officeAuto/workRecord/deptUserList',
    title: '部门日志',
    load: () => import('./DepartmentWorkLogs.vue'),
  },
  {
    path: '/pages/modules/officeAuto/workRecord/workRecordPersonalList',
    title: '历史日记',
    load: () => import('./MonthWorkLogs.vue'),
  },
  {
    path: '/pages/modules/officeAuto/workRecord/workRecordDetail',
    title: '日报',
    load: recordPage(() => import('./details'), 'workDay'),
  },
  {
    path: '/pages/modules/officeAuto/scoreRank/index',
    title: '积分排名',
    load: () => import('./Points.vue'),
  },
  {
    path: '/pages/modules/officeAuto/scoreRank/scoreRankPersonalHistory',
    title: '申请记录',
    load: monthPage(() => import('./pointsHistory')),
  },
  {
    path: '/pages/modules/officeAuto/scoreRank/scoreRankDetail',
    title: '积分申请',
    load: recordPage(() => import('./details'), 'points'),
  },
  ...theme(() => import('./tables/planning'), 'projectFunds', '款项审核', 'month', 'day'),
  ...theme(() => import('./tables/planning'), 'purchase', '招采工作', 'month', 'day'),
  ...theme(() => import('./tables/planning'), 'assessmentWork', '考核工作', 'month', 'day'),
  ...theme(() => import('./tables/general'), 'meet', '会议工作'),
  ...theme(() => import('./tables/general'), 'article', '文宣工作', 'month', 'day'),
  ...theme(() => import('./tables/general'), 'sw', '收发文'),
  ...theme(() => import('./tables/general'), 'seal', '公章管理'),
  ...theme(() => import('./tables/general'), 'petition', '综治工作'),
  ...theme(() => import('./tables/general'), 'fileManage', '档案管理', 'month', 'day'),
  ...theme(() => import('./tables/discipline'), 'literature', '文宣工作', 'month', 'day'),
  ...theme(() => import('./tables/discipline'), 'party', '党建工作', 'month', 'day'),
  ...theme(() => import('./tables/money'), 'pay', '支付管理', 'month', 'day'),
  ...theme(() => import('./tables/money'), 'income', '收入管理', 'month', 'day'),
  ...theme(() => import('./tables/money'), 'tax', '税务管理', 'month', 'day'),
  ...theme(() => import('./tables/law'), 'sue', '起诉案件', 'month'),
  ...theme(() => import('./tables/law'), 'assist', '协助案件', 'month', 'day'),
  ...theme(() => import('./tables/law'), 'contract', '合同管理'),
  ...theme(() => import('./tables/law'), 'bidding', '招标文件'),
  ...theme(() => import('./tables/investment'), 'finance', '融资管理', 'month', 'day'),
  ...theme(() => import('./tables/investment'), 'assets', '资产管理', 'month', 'day'),
  ...theme(() => import('./tables/investment'), 'invest', '投资管理', 'month', 'day'),
  ...theme(() => import('./tables/promotion'), 'promotion', '招商引资', 'month', 'day'),
  ...theme(() => import('./tables/promotion'), 'publicity', '招商宣传'),
  ...theme(() => import('./tables/works'), 'safe', '安全管理', 'month', 'day'),
  ...theme(() => import('./tables/works'), 'visa', '签证管理', 'month', 'day'),
  ...theme(() => import('./tables/general'), 'hr', '人事工作'),
]
