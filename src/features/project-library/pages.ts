// 工程管理 → 项目库: all construction projects, as a list and on a map, and the details of each.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { recordPage } from '@/engines/record/record'
import { tablePage } from '@/engines/table/table'
import { webPage } from '@/engines/web/serverPage'
import type { Page } from '@/screens/pages'
import settings from '@/settings'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/quality-check/quality-check',
    load: listPage(() => import('./quality/samples')),
    next: ['/pages/modules/engManage/project/quality-issues/quality-issues'],
  },
  {
    path: '/pages/modules/engManage/project/quality-issues/quality-issues',
    title: '质量问题',
    load: tablePage(() => import('./quality/issues')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check',
    title: '安全检查',
    load: listPage(() => import('./safety/lists'), 'byState'),
    next: [
      '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check-detail/security-check-detail',
    ],
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/security-check/project-detail-security-check-list',
    title: '项目详情页安全检查',
    load: listPage(() => import('./safety/lists'), 'all'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check-detail/security-check-detail',
    title: '安全检查明细',
    load: recordPage(() => import('./safety/detail'), 'single'),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/security-check-collect/security-check-collect',
    title: '安全检查项目列表',
    load: tablePage(() => import('./safety/collection')),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/security-check-collect/security-check-collect-detail',
    title: '安全检查项目详情',
    load: recordPage(() => import('./safety/detail'), 'collected'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/list',
    title: '问题建议列表',
    load: listPage(() => import('./problems/lists'), 'list'),
    next: [
      '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/detailInfo',
    ],
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/project-detail-list',
    title: '问题建议',
    load: listPage(() => import('./problems/lists'), 'cards'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/detailInfo',
    title: '问题建议详情',
    load: recordPage(() => import('./problems/detail'), 'read'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/info',
    title: '问题建议详情',
    load: recordPage(() => import('./problems/detail'), 'edited'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/visaList',
    title: '签证列表',
    load: tablePage(() => import('./visas/list')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/visaDetail',
    title: '签证详情',
    load: recordPage(() => import('./visas/detail')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/visaApproval',
    title: '签证审批',
    load: formPage(() => import('./visas/decision')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/procOwnerHistory',
    title: '审批历史',
    load: recordPage(() => import('./visas/detail'), 'ownerHistory'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/procChiefHistory',
    title: '总工办审批历史',
    load: recordPage(() => import('./visas/detail'), 'chiefHistory'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/duration-info',
    title: '工期信息',
    load: recordPage(() => import('./duration/records'), 'duration'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/effect-detail/effect-detail',
    title: '影响天数详情',
    load: recordPage(() => import('./duration/records'), 'delays'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/duration-examine-project/duration-examine-project',
    title: '工期信息审核',
    load: listPage(() => import('./duration/works')),
    next: [
      '/pages/modules/engManage/project/data-table/duration-info/duration-examine-detail/duration-examine-detail',
    ],
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/duration-examine-detail/duration-examine-detail',
    title: '工期信息审核详情',
    load: () => import('./duration/Review.vue'),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/projectDetail',
    title: '项目详情',
    load: () => import('./dashboard/Dashboard.vue'),
    // Prefetch all linked pages, as the connection on a construction site is unreliable.
    next: [
      '/pages/modules/engManage/project/data-table/data-table',
      '/pages/modules/engManage/project/data-table/project-detail/investment/investment',
      '/pages/modules/engManage/project/data-table/project-detail/contract/contract',
      '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/project-detail-list',
      '/pages/modules/engManage/project/data-table/project-detail/schedule-manage/schedule-manage',
      '/pages/modules/engManage/project/info-manger/info-manger',
      '/pages/modules/engManage/project/projectDetail/construction-manage/construction-manage',
      '/pages/modules/engManage/project/projectDetail/db-list/db-list',
      '/pages/modules/engManage/project/projectDetail/quality-check/quality-check',
      '/pages/modules/engManage/project/projectDetail/security-check-collect/security-check-collect',
      '/pages/modules/engManage/project/projectDetail/workProgress/workProgress',
    ],
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/db-list/db-list',
    load: listPage(() => import('./dashboard/supervisions'), 'list'),
    next: ['/pages/modules/engManage/project/projectDetail/db-list/db-detail/db-detail'],
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/db-list/db-detail/db-detail',
    load: recordPage(() => import('./dashboard/supervisions'), 'item'),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/quality-check/quality-check',
    load: tablePage(() => import('./quality/applications')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/data-table',
    title: '数据表',
    load: () => import('./tools/Tools.vue'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/project-detail',
    title: '项目详情',
    load: () => import('./tools/ProjectCard.vue'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/investment/investment',
    title: '投资详情',
    load: tablePage(() => import('./output/levels'), 'divisions'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/investment/subItemList',
    title: '分项列表',
    load: tablePage(() => import('./output/levels'), 'subItems'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/investment/inspectionList',
    title: '检验批',
    load: tablePage(() => import('./output/levels'), 'batches'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/contract/contract',
    title: '合同详情',
    load: tablePage(() => import('./contracts/tables'), 'contracts'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/contractControl/contractType',
    title: '合同控制',
    load: tablePage(() => import('./contracts/tables'), 'kinds'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/contractControl/contractControl',
    title: '合同单价',
    load: tablePage(() => import('./contracts/tables'), 'ofOneKind'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/contractControl/contractDetail',
    title: '材料清单',
    load: tablePage(() => import('./contracts/tables'), 'materials'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/goodsControlContract',
    title: '物资合同',
    load: tablePage(() => import('./goods/tables'), 'contracts'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/goodsControl',
    title: '物资控制',
    load: tablePage(() => import('./goods/tables'), 'goods'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/purchaseDetail/purchaseDetail',
    title: '采购详情',
    load: tablePage(() => import('./goods/tables'), 'bought'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/supplyDetail/supplyDetail',
    title: '供货详情',
    load: tablePage(() => import('./goods/tables'), 'supplied'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/usedDetail/usedDetail',
    title: '已用详情',
    load: tablePage(() => import('./goods/tables'), 'used'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/paidDetail/paidDetail',
    title: '已付详情',
    load: tablePage(() => import('./goods/tables'), 'paid'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/goodsControl/transferDetail/transferDetail',
    title: '调拨详情',
    load: tablePage(() => import('./goods/tables'), 'transferred'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/costControl/costControl',
    title: '成本分析',
    load: tablePage(() => import('./costs/tables'), 'control'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/costCompare/costCompare',
    title: '成本对比',
    load: tablePage(() => import('./costs/tables'), 'comparison'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/delivery/delivery',
    title: '发货情况',
    load: tablePage(() => import('./costs/tables'), 'delivery'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/purchaseDetail/purchaseDetail',
    title: '采购详情',
    load: tablePage(() => import('./costs/tables'), 'purchase'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/usedDetail/usedDetail',
    title: '用量详情',
    load: tablePage(() => import('./costs/tables'), 'usage'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/listPriceDetail/listPriceDetail',
    title: '清单价详情',
    load: tablePage(() => import('./costs/tables'), 'listPrices'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/purchasePriceDetail/purchasePriceDetail',
    title: '采购价详情',
    load: tablePage(() => import('./costs/tables'), 'purchasePrices'),
  },
  {
    path: '/pages/modules/engManage/project/project',
    title: '项目库',
    pullDown: true,
    load: listPage(() => import('./projects')),
  },
  {
    path: '/pages/modules/engManage/project/projectMaps',
    load: webPage({
      path: '/gcgl/uniapp/map',
      devPort: 9206,
      map: true,
      reloadButton: true,
      homeButton: true,
      loading: '地图加载中...',
    }),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/schedule-manage/schedule-manage',
    load: webPage({
      path: '/gcgl/api/schedule/wv/fenbugongchengNew',
      devAddress: `${settings.schedule}/api/schedule/wv/fenbugongchengNew`,
      token: false,
      query: ({ projectNumber }) => ({ projectCode: projectNumber }),
      reloadButton: true,
    }),
  },
  {
    path: '/pages/modules/engManage/pdfWebview/pdfWebview',
    title: '预览',
    load: () => import('@/engines/web/PdfPage.vue'),
  },
  {
    path: '/pages/modules/engManage/common/select-user/select-user',
    title: '人员选择',
    load: listPage(() => import('./people')),
  },
  {
    path: '/pages/modules/engManage/project/info-manger/info-manger',
    load: recordPage(() => import('./files/project')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/project-picture/project-picture',
    title: '项目照片',
    load: () => import('./files/Photos.vue'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/progress-info/progress-info',
    title: '进度信息',
    load: tablePage(() => import('./progress/nodes')),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/workProgress/workProgress',
    load: () => import('./progress/WorkPlan.vue'),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/construction-manage/construction-manage',
    load: () => import('./archive/Archive.vue'),
    next: [
      '/pages/modules/engManage/project/projectDetail/construction-manage/construction-log/construction-log',
    ],
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/construction-manage/construction-log/construction-log',
    load: recordPage(() => import('./archive/log')),
  },
]
