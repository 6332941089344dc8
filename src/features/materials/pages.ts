// The forms in which construction sites submit 工程物资 and 机械: 采购申请, 入库, 使用计划, 调拨, 退货, 验收.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/control/pmTableGcwzcg/pmTableGcwzcg',
    title: '物资采购申请',
    load: formPage(() => import('./forms/purchase'), 'purchase'),
    next: ['/pages/modules/engManage/control/pmTableGcwzcg/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzcg/addWz',
    title: '新增物资',
    load: formPage(() => import('./forms/purchase'), 'purchaseRow'),
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzrkd/pmTableGcwzrkd',
    title: '物资入库单',
    load: formPage(() => import('./forms/inbound'), 'inbound'),
    next: ['/pages/modules/engManage/control/pmTableGcwzrkd/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzrkd/addWz',
    title: '新增物资',
    load: formPage(() => import('./forms/inbound'), 'inboundRow'),
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzsyjhb/pmTableGcwzsyjhb',
    title: '物资使用计划',
    load: formPage(() => import('./forms/consumptionPlan'), 'consumptionPlan'),
    next: ['/pages/modules/engManage/control/pmTableGcwzsyjhb/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzsyjhb/addWz',
    title: '新增物资',
    load: formPage(() => import('./forms/consumptionPlan'), 'consumptionRow'),
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzthd/pmTableGcwzthd',
    title: '物资退货单',
    load: formPage(() => import('./forms/materialReturn'), 'materialReturn'),
    next: ['/pages/modules/engManage/control/pmTableGcwzthd/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzthd/addWz',
    title: '新增物资',
    load: formPage(() => import('./forms/materialReturn'), 'materialReturnRow'),
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzysb/pmTableGcwzysb',
    title: '物资验收单',
    load: formPage(() => import('./forms/acceptance'), 'acceptance'),
    next: ['/pages/modules/engManage/control/pmTableGcwzysb/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/pmTableGcwzysb/addWz',
    title: '新增物资',
    load: formPage(() => import('./forms/acceptance'), 'acceptanceRow'),
  },
  {
    path: '/pages/modules/engManage/control/machineReturnCreate/machineReturnCreate',
    title: '机械退场单',
    load: formPage(() => import('./forms/machineReturn'), 'machineReturn'),
    next: ['/pages/modules/engManage/control/machineReturnCreate/addWz'],
  },
  {
    path: '/pages/modules/engManage/control/machineReturnCreate/addWz',
    title: '新增机械',
    load: formPage(() => import('./forms/machineReturn'), 'machineReturnRow'),
  },
  {
    path: '/pages/modules/engManage/control/pmTableWzdbd/pmTableWzdbd',
    title: '物资调拨单',
    load: formPage(() => import('./forms/withdrawals'), 'transfer'),
  },
  {
    path: '/pages/modules/engManage/control/constructionOut/constructionOut',
    title: '工程物资出库单',
    load: formPage(() => import('./forms/withdrawals'), 'outbound'),
  },
  {
    path: '/pages/modules/engManage/control/constructionOut/addWz',
    title: '新增物资',
    load: formPage(() => import('./forms/withdrawals'), 'freeRow'),
  },
  {
    path: '/pages/modules/engManage/control/listing-check/listing-check',
    title: '选择物资',
    load: () => import('./BillOfQuantities.vue'),
  },
  {
    path: '/pages/modules/engManage/control/goodsCheck/goodsCheck',
    title: '物资验收登记',
    load: formPage(() => import('./goods'), 'goodsCheck'),
  },
  {
    path: '/pages/modules/engManage/control/goodsCheck/selectGoods/selectGoods',
    title: '物资选择',
    load: listPage(() => import('./goods'), 'projectGoods'),
  },
  {
    path: '/pages/modules/engManage/control/projectBudget/projectBudget',
    title: '工程预算信息',
    load: formPage(() => import('./forms/projectFigures'), 'budget'),
  },
  {
    path: '/pages/modules/engManage/control/projectSettle/projectSettle',
    title: '工程结算信息',
    load: formPage(() => import('./forms/projectFigures'), 'settlement'),
  },
]
