import { monthPage } from '@/engines/list/monthList'
import { parsed } from '@/backend/wire'
import { recordPage } from '@/engines/record/record'
import { menuPage } from '@/engines/menu/menu'
import { tablePage } from '@/engines/table/table'
import { webPage } from '@/engines/web/serverPage'
import { notePage, withProps, type Page } from '@/screens/pages'
import { HR_BASE_URL } from '@/settings'

const rankChart = (by: 'year' | 'month') =>
  withProps(
    () => import('./RankChart.vue'),
    async () => ({ by }),
  )
/** A page of the HR back-end about what was chosen. */
const assessment = (path: string) =>
  webPage({ path, origin: HR_BASE_URL, param: ({ param }) => parsed(param) })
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
    load: () => import('./WorkDepartment.vue'),
  },
  {
    path: '/pages/modules/officeAuto/workRecord/workRecordPersonalList',
    title: '历史日记',
    load: () => import('./WorkMonth.vue'),
  },
  {
    path: '/pages/modules/officeAuto/workRecord/workRecordDetail',
    title: '日报',
    load: recordPage(() => import('./sheets'), 'workDay'),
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
    load: recordPage(() => import('./sheets'), 'points'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/projectFunds/projectFunds',
    title: '款项审核',
    load: tablePage(() => import('./tables/planning'), 'projectFunds'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/projectFunds/month',
    title: '款项审核',
    load: tablePage(() => import('./tables/planning'), 'projectFundsMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/projectFunds/day',
    title: '款项审核',
    load: tablePage(() => import('./tables/planning'), 'projectFundsDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/purchase/purchase',
    title: '招采工作',
    load: tablePage(() => import('./tables/planning'), 'purchase'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/purchase/month',
    title: '招采工作',
    load: tablePage(() => import('./tables/planning'), 'purchaseMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/purchase/day',
    title: '招采工作',
    load: tablePage(() => import('./tables/planning'), 'purchaseDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assessmentWork/assessmentWork',
    title: '考核工作',
    load: tablePage(() => import('./tables/planning'), 'assessmentWork'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assessmentWork/month',
    title: '考核工作',
    load: tablePage(() => import('./tables/planning'), 'assessmentWorkMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assessmentWork/day',
    title: '考核工作',
    load: tablePage(() => import('./tables/planning'), 'assessmentWorkDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/meet/meet',
    title: '会议工作',
    load: tablePage(() => import('./tables/general'), 'meet'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/article/article',
    title: '文宣工作',
    load: tablePage(() => import('./tables/general'), 'article'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/article/month',
    title: '文宣工作',
    load: tablePage(() => import('./tables/general'), 'articleMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/article/day',
    title: '文宣工作',
    load: tablePage(() => import('./tables/general'), 'articleDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/sw/sw',
    title: '收发文',
    load: tablePage(() => import('./tables/general'), 'sw'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/seal/seal',
    title: '公章管理',
    load: tablePage(() => import('./tables/general'), 'seal'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/petition/petition',
    title: '综治工作',
    load: tablePage(() => import('./tables/general'), 'petition'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/fileManage/fileManage',
    title: '档案管理',
    load: tablePage(() => import('./tables/general'), 'fileManage'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/fileManage/month',
    title: '档案管理',
    load: tablePage(() => import('./tables/general'), 'fileManageMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/fileManage/day',
    title: '档案管理',
    load: tablePage(() => import('./tables/general'), 'fileManageDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/literature/literature',
    title: '文宣工作',
    load: tablePage(() => import('./tables/discipline'), 'literature'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/literature/month',
    title: '文宣工作',
    load: tablePage(() => import('./tables/discipline'), 'literatureMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/literature/day',
    title: '文宣工作',
    load: tablePage(() => import('./tables/discipline'), 'literatureDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/party/party',
    title: '党建工作',
    load: tablePage(() => import('./tables/discipline'), 'party'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/party/month',
    title: '党建工作',
    load: tablePage(() => import('./tables/discipline'), 'partyMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/party/day',
    title: '党建工作',
    load: tablePage(() => import('./tables/discipline'), 'partyDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/pay/pay',
    title: '支付管理',
    load: tablePage(() => import('./tables/money'), 'pay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/pay/month',
    title: '支付管理',
    load: tablePage(() => import('./tables/money'), 'payMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/pay/day',
    title: '支付管理',
    load: tablePage(() => import('./tables/money'), 'payDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/income/income',
    title: '收入管理',
    load: tablePage(() => import('./tables/money'), 'income'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/income/month',
    title: '收入管理',
    load: tablePage(() => import('./tables/money'), 'incomeMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/income/day',
    title: '收入管理',
    load: tablePage(() => import('./tables/money'), 'incomeDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/tax/tax',
    title: '税务管理',
    load: tablePage(() => import('./tables/money'), 'tax'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/tax/month',
    title: '税务管理',
    load: tablePage(() => import('./tables/money'), 'taxMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/tax/day',
    title: '税务管理',
    load: tablePage(() => import('./tables/money'), 'taxDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/sue/sue',
    title: '起诉案件',
    load: tablePage(() => import('./tables/law'), 'sue'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/sue/month',
    title: '起诉案件',
    load: tablePage(() => import('./tables/law'), 'sueMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assist/assist',
    title: '协助案件',
    load: tablePage(() => import('./tables/law'), 'assist'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assist/month',
    title: '协助案件',
    load: tablePage(() => import('./tables/law'), 'assistMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assist/day',
    title: '协助案件',
    load: tablePage(() => import('./tables/law'), 'assistDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/contract/contract',
    title: '合同管理',
    load: tablePage(() => import('./tables/law'), 'contract'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/bidding/bidding',
    title: '招标文件',
    load: tablePage(() => import('./tables/law'), 'bidding'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/finance/finance',
    title: '融资管理',
    load: tablePage(() => import('./tables/investment'), 'finance'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/finance/month',
    title: '融资管理',
    load: tablePage(() => import('./tables/investment'), 'financeMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/finance/day',
    title: '融资管理',
    load: tablePage(() => import('./tables/investment'), 'financeDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assets/assets',
    title: '资产管理',
    load: tablePage(() => import('./tables/investment'), 'assets'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assets/month',
    title: '资产管理',
    load: tablePage(() => import('./tables/investment'), 'assetsMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/assets/day',
    title: '资产管理',
    load: tablePage(() => import('./tables/investment'), 'assetsDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/invest/invest',
    title: '投资管理',
    load: tablePage(() => import('./tables/investment'), 'invest'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/invest/month',
    title: '投资管理',
    load: tablePage(() => import('./tables/investment'), 'investMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/invest/day',
    title: '投资管理',
    load: tablePage(() => import('./tables/investment'), 'investDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/promotion/promotion',
    title: '招商引资',
    load: tablePage(() => import('./tables/promotion'), 'promotion'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/promotion/month',
    title: '招商引资',
    load: tablePage(() => import('./tables/promotion'), 'promotionMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/promotion/day',
    title: '招商引资',
    load: tablePage(() => import('./tables/promotion'), 'promotionDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/publicity/publicity',
    title: '招商宣传',
    load: tablePage(() => import('./tables/promotion'), 'publicity'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/safe/safe',
    title: '安全管理',
    load: tablePage(() => import('./tables/works'), 'safe'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/safe/month',
    title: '安全管理',
    load: tablePage(() => import('./tables/works'), 'safeMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/safe/day',
    title: '安全管理',
    load: tablePage(() => import('./tables/works'), 'safeDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/visa/visa',
    title: '签证管理',
    load: tablePage(() => import('./tables/works'), 'visa'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/visa/month',
    title: '签证管理',
    load: tablePage(() => import('./tables/works'), 'visaMonth'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/visa/day',
    title: '签证管理',
    load: tablePage(() => import('./tables/works'), 'visaDay'),
  },
  {
    path: '/pages/modules/officeAuto/blocAssess/assessRank/table/hr/hr',
    title: '人事工作',
    load: tablePage(() => import('./tables/general'), 'hr'),
  },
]
