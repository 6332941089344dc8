// 园区运营 → 园区: rooms, income and assets of each park, 龙虎榜, maps and videos.

import { leaderboardPage } from '@/engines/ranking/leaderboard'
import { tablePage } from '@/engines/table/table'
import { webPage } from '@/engines/web/serverPage'
import { definePageType, type Page } from '@/screens/pages'
import type { PicturePage } from './pictures'

const picturePage = definePageType<PicturePage>(() => import('./PicturePage.vue'), 'sheet')

export const pages: Page[] = [
  {
    path: '/pages/modules/smartPark/index/index',
    load: webPage({
      path: '/smart-park/uniapp/map',
      devPort: 9000,
      map: true,
      homeButton: true,
      loading: '地图加载中...',
    }),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/parkDynamics',
    load: () => import('./Overview.vue'),
    next: [
      '/pages/modules/smartPark/index/parkDynamics/zlManage',
      '/pages/modules/smartPark/index/parkDynamics/zjManage',
    ],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage',
    title: '资产情况统计',
    load: tablePage(() => import('./tables/statistics'), 'lease'),
    next: ['/pages/modules/smartPark/index/parkDynamics/zlManage/zlDetail/zlDetail'],
  },
  {
    path: '/pages/modules/smartPark/ranking/ranking',
    title: '龙虎榜',
    load: leaderboardPage({
      url: '/dev-api/smart-park-api/api/gardenn/rank',
      details: '/pages/modules/smartPark/ranking/leaderboard/leaderboard',
    }),
  },
  {
    path: '/pages/modules/smartPark/ranking/leaderboard/leaderboard',
    title: '排名',
    load: tablePage(() => import('./ranking')),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zjManage',
    title: '租金管理统计',
    load: tablePage(() => import('./tables/statistics'), 'rent'),
    next: ['/pages/modules/smartPark/index/parkDynamics/zjManageDetail'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/wyManage',
    title: '物业管理统计',
    load: tablePage(() => import('./tables/statistics'), 'estate'),
    next: ['/pages/modules/smartPark/index/parkDynamics/wyManage/wyfsjSummary/wyfsjSummary'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/asset',
    title: '资产情况统计',
    load: tablePage(() => import('./tables/statistics'), 'assets'),
    next: ['/pages/modules/smartPark/index/parkDynamics/assetYearIn'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/fyManage',
    title: '费用管理统计',
    load: tablePage(() => import('./tables/statistics'), 'fees'),
    next: ['/pages/modules/smartPark/index/parkDynamics/fyManageYear'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/zlDetail/zlDetail',
    title: '已租售情况统计表',
    load: tablePage(() => import('./tables/rooms'), 'rented'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/wzlDetail/wzlDetail',
    title: '园区运营',
    load: tablePage(() => import('./tables/rooms'), 'vacant'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/czxx/czxx',
    title: '产证信息',
    load: tablePage(() => import('./tables/rooms'), 'certificates'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/czxx/czfj/czfj',
    title: '产证附件',
    load: picturePage(() => import('./pictures'), 'certificates'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManageRoomInfo',
    title: '产证信息',
    load: tablePage(() => import('./tables/rooms'), 'certificateList'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zhlb',
    title: '园区运营',
    load: tablePage(() => import('./tables/rooms'), 'tenants'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManagePdfView',
    title: '合同附件',
    load: () => import('@/engines/web/PdfPage.vue'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/yqManage/yqManage',
    title: '查看平面图',
    load: picturePage(() => import('./pictures'), 'floorPlan'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/cksp/cksp',
    title: '合同内容管理清单项',
    load: tablePage(() => import('./tables/rooms'), 'contractItem'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/htfj/htfj',
    title: '查看合同附件',
    load: () => import('./SampleContract.vue'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/htxxb/htxxb',
    title: '租房合同信息统计表',
    load: tablePage(() => import('./tables/samples'), 'contracts'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zjManageDetail',
    title: '租金管理',
    load: tablePage(() => import('./tables/rent'), 'years'),
    next: ['/pages/modules/smartPark/index/parkDynamics/zjManageMonthDetail'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zjManageMonthDetail',
    title: '租金管理',
    load: tablePage(() => import('./tables/rent'), 'months'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zjManageRoomInfo',
    title: '租户信息表',
    load: tablePage(() => import('./tables/rooms'), 'user'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/wyManage/wyfsjSummary/wyfsjSummary',
    title: '物业管理',
    load: tablePage(() => import('./tables/estateFees'), 'years'),
    next: ['/pages/modules/smartPark/index/parkDynamics/wyManage/wyfsjDetail/wyfsjDetail'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/wyManage/wyfsjDetail/wyfsjDetail',
    title: '物业费收缴',
    load: tablePage(() => import('./tables/estateFees'), 'months'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/wyManage/wysjmx/wysjmx',
    title: '物业管理',
    load: tablePage(() => import('./tables/rooms'), 'estateCollection'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/wyfsj/zhxxb/zhxxb',
    title: '租户信息表',
    load: tablePage(() => import('./tables/rooms'), 'tenant'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/wyfsj/zjsjmx/zjsjmx',
    title: '租金收缴明细',
    load: tablePage(() => import('./tables/rooms'), 'rentCollection'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/wyfsj/jftzd/jftzd',
    title: '缴费通知单',
    load: () => import('./ArrearsNotice.vue'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/wyfsjpz/wyfsjpz',
    title: '查看附件',
    load: picturePage(() => import('./pictures'), 'attachment'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/sjpz',
    title: '租金管理',
    load: picturePage(() => import('./pictures'), 'collectionVoucher'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetYearIn',
    title: '资产管理',
    load: tablePage(() => import('./tables/assets'), 'yearIn'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetYearOut',
    title: '资产管理',
    load: tablePage(() => import('./tables/assets'), 'yearOut'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetYearUse',
    title: '资产管理',
    load: tablePage(() => import('./tables/assets'), 'yearInUse'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetMonthIn',
    title: '资产管理',
    load: tablePage(() => import('./tables/assets'), 'monthIn'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetMonthOut',
    title: '资产管理',
    load: tablePage(() => import('./tables/assets'), 'monthOut'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetMonthUse',
    title: '资产管理',
    load: tablePage(() => import('./tables/assets'), 'monthInUse'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetDayIn',
    title: '园区运营',
    load: tablePage(() => import('./tables/assets'), 'dayIn'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetDayOut',
    title: '园区运营',
    load: tablePage(() => import('./tables/assets'), 'dayOut'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetDayUse',
    title: '园区运营',
    load: tablePage(() => import('./tables/assets'), 'dayReceived'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/assetDayBack',
    title: '园区运营',
    load: tablePage(() => import('./tables/assets'), 'dayReturned'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/fyManageYear',
    title: '费用管理',
    load: tablePage(() => import('./tables/expenses'), 'year'),
    next: ['/pages/modules/smartPark/index/parkDynamics/fyManageMonth'],
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/fyManageMonth',
    title: '费用管理',
    load: tablePage(() => import('./tables/expenses'), 'month'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zlManage/zlManage',
    title: '租赁管理',
    load: tablePage(() => import('./tables/legacy'), 'lease'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/zJManage',
    title: '租金管理',
    load: tablePage(() => import('./tables/legacy'), 'rent'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/wyManage/wyManage',
    title: '物业管理',
    load: tablePage(() => import('./tables/legacy'), 'estate'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/fyManage/fyManage',
    title: '费用支出',
    load: tablePage(() => import('./tables/samples'), 'expenses'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/wyfsj/wyfsj',
    title: '租金收缴',
    load: tablePage(() => import('./tables/legacy'), 'rentSheet'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/wyfsj/yjxxb/yjxxb',
    title: '押金信息表',
    load: tablePage(() => import('./tables/legacy'), 'depositSheet'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/zJManage/ycsqk/ycsqk',
    title: '已租售情况统计表',
    load: tablePage(() => import('./tables/samples'), 'rentedAndSold'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/video/video',
    title: '园区视频',
    load: () => import('./Video.vue'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/investment-policy/investment-policy',
    title: '招商政策',
    load: () => import('./Policies.vue'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/investment-policy/detail/detail',
    title: '政策详情',
    load: () => import('./Policy.vue'),
  },
]
