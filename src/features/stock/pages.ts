// 数智产业 → 操作台: the forms for 采购单, 销售单, 入库, 出库, 调拨 and 生产. Their approvals are in `supply-chain`.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { menuPage } from '@/engines/menu/menu'
import { recordPage } from '@/engines/record/record'
import { notePage, type Page } from '@/screens/pages'

/**
 * The forms open their pickers by paths that are written out in full, so a change here must be
 * repeated in `forms/purchase.ts` and `forms/settlements.ts`.
 */
const control = '/pages/modules/psi/control'
/**
 * The spelling `smpart-park` is part of the path. The test of the orders contains the same text,
 * so both must change together.
 */
const orders = '/pages/modules/officeAuto/homeCollaborate/page/smpart-park/order-contract'
/**
 * Builds a menu item as text, icon and path, in an order that differs from the parameters. The
 * name is used for both the folder and the file: `form('采购单', 'purchase', 'form')` gives ['采购单',
 * 'form', '/pages/modules/psi/control/purchase/purchase']. Pages whose folder and file names
 * differ, such as `purchase/finishedProduct`, can't be written this way. `as const` keeps the
 * result a tuple of three instead of an array of strings.
 */
const form = (text: string, name: string, icon: string) =>
  [text, icon, `${control}/${name}/${name}`] as const

/**
 * Each form in the menu needs an entry below with the same path. The modules are imported inside
 * functions, so their code is loaded only when a page asks for it. The second argument of a helper
 * names the export to use, and it can differ from the path: `applyProducePlan` uses
 * `productionPlan`, and `produce` uses `productionRecord`. Without that argument, as for the
 * purchase form, the module has a default export. Two paths use `outboundLines`, and the forms for
 * sales open the one below `common`. The path `purchase/finishedProduct` selects a product, while
 * `finishedProduct/finishedProduct` is the form for adding one.
 */
export const pages: Page[] = [
  {
    path: '/pages/modules/psi/index',
    title: '控制台',
    load: menuPage({
      homeButton: true,
      floatButton: true,
      columns: 3,
      groups: {
        采购表单: [
          form('采购单', 'purchase', 'form'),
          form('采购结算单', 'purchaseStatement', 'contract'),
        ],
        销售表单: [
          form('销售单', 'salesOrder', 'money'),
          form('销售单结算', 'settlement', 'contract'),
        ],
        制造表单: [
          form('生产计划单', 'applyProducePlan', 'calendar'),
          form('生产表', 'produce', 'engineering'),
          form('产品需求单', 'productRequire', 'form'),
          form('排期计划表', 'productionSchedule', 'clock'),
          form('效益考核表', 'benefitAssessment', 'report'),
          form('成品管理', 'finishedProduct', 'box'),
        ],
        库存表单: [
          form('入库单', 'inbound', 'box'),
          form('出库单', 'outbound', 'box'),
          form('原材料调拨单', 'transfer', 'car'),
        ],
      },
    }),
  },
  {
    path: `${control}/purchase/purchase`,
    title: '采购单',
    load: formPage(() => import('./forms/purchase')),
  },
  {
    path: `${control}/purchaseStatement/purchaseStatement`,
    title: '采购结算单',
    load: formPage(() => import('./forms/settlements'), 'purchaseStatement'),
  },
  {
    path: `${control}/salesOrder/salesOrder`,
    title: '销售单',
    load: formPage(() => import('./forms/settlements'), 'salesOrder'),
  },
  {
    path: `${control}/settlement/settlement`,
    title: '销售结算单',
    load: formPage(() => import('./forms/settlements'), 'settlement'),
  },
  {
    path: `${control}/inbound/inbound`,
    title: '入库单',
    load: formPage(() => import('./forms/movements'), 'inbound'),
  },
  {
    path: `${control}/outbound/outbound`,
    title: '出库单',
    load: formPage(() => import('./forms/movements'), 'outbound'),
  },
  {
    path: `${control}/transfer/transfer`,
    title: '原材料调拨单',
    load: formPage(() => import('./forms/movements'), 'transfer'),
  },
  {
    path: `${control}/applyProducePlan/applyProducePlan`,
    title: '生产计划表',
    load: formPage(() => import('./forms/production'), 'productionPlan'),
  },
  {
    path: `${control}/produce/produce`,
    title: '生产表',
    load: formPage(() => import('./forms/production'), 'productionRecord'),
  },
  {
    path: `${control}/productRequire/productRequire`,
    title: '产品需求单',
    load: formPage(() => import('./forms/production'), 'productRequirement'),
  },
  {
    path: `${control}/productionSchedule/productionSchedule`,
    title: '排期计划管理',
    load: formPage(() => import('./forms/production'), 'productionSchedule'),
  },
  {
    path: `${control}/benefitAssessment/benefitAssessment`,
    title: '效益考核',
    load: formPage(() => import('./forms/production'), 'benefitAssessment'),
  },
  {
    path: `${control}/finishedProduct/finishedProduct`,
    title: '新增成品管理',
    load: formPage(() => import('./forms/finishedProduct')),
  },
  {
    path: `${control}/purchase/finishedProduct`,
    title: '选择成品',
    load: listPage(() => import('./pickers'), 'finishedProducts'),
  },
  {
    path: `${control}/common/inbound/inbound`,
    title: '选择入库单',
    load: listPage(() => import('./pickers'), 'inboundLines'),
  },
  {
    path: `${control}/common/outbound/outbound`,
    title: '选择出库单',
    load: listPage(() => import('./pickers'), 'outboundLines'),
  },
  {
    path: `${control}/salesOrder/outbound`,
    title: '选择出库单',
    load: listPage(() => import('./pickers'), 'outboundLines'),
  },
  { path: `${control}/purchaseSales/purchaseSales`, title: '销售结算单', load: notePage() },
  { path: '/pages/modules/psi/components/commodity_dialog/commodity_dialog', load: notePage() },
  {
    path: `${orders}/order-list/order-list`,
    title: '销售订单',
    load: listPage(() => import('./contractOrders'), 'contractOrders'),
  },
  {
    path: `${orders}/order-detail/order-detail`,
    title: '销售订单',
    // This page is a component of its own, so it is imported directly instead of through one of
    // the helpers for forms, lists and records.
    load: () => import('./ContractOrder.vue'),
  },
  {
    path: `${orders}/sale-order/sale-order`,
    title: '销售订单',
    load: recordPage(() => import('./contractOrders'), 'salesOrder'),
  },
]
