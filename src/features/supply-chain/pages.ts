// 数智产业: approvals for 采购单, 销售单, 入库, 出库, 调拨 and 生产. Their forms are in `stock`.

import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const home = '/pages/home/homeAgency/page/supplyChain'

export const pages: Page[] = [
  approval(() => import('./kinds/purchase'), {
    list: { path: `${home}/purchase/purchase`, title: '采购单待办', reachBottom: 30 },
    detail: { path: `${home}/purchase/dsp`, title: '采购单详情' },
  }),
  approval(() => import('./kinds/purchaseStatement'), {
    list: {
      path: `${home}/purchaseStatement/purchaseStatement`,
      title: '采购结算单',
      reachBottom: 30,
    },
    detail: { path: `${home}/purchaseStatement/dsp`, title: '采购结算单审批详情' },
  }),
  approval(() => import('./kinds/salesOrder'), {
    list: { path: `${home}/salesOrder/salesOrder`, title: '销售单待办', reachBottom: 30 },
    detail: { path: `${home}/salesOrder/dsp`, title: '销售单详情' },
  }),
  approval(() => import('./kinds/salesSettlement'), {
    list: { path: `${home}/settlement/settlement`, title: '销售结算单', reachBottom: 30 },
    detail: { path: `${home}/settlement/dsp`, title: '销售结算单详情' },
  }),
  approval(() => import('./kinds/inbound'), {
    list: { path: `${home}/inbound/inbound`, title: '入库管理待办' },
    detail: { path: `${home}/inbound/dsp`, title: '入库管理详情' },
  }),
  approval(() => import('./kinds/outbound'), {
    list: { path: `${home}/outbound/outbound`, title: '出库管理待办' },
    detail: { path: `${home}/outbound/dsp`, title: '出库管理详情' },
  }),
  approval(() => import('./kinds/transfer'), {
    list: {
      path: `${home}/materialTransfer/materialTransfer`,
      title: '原材料调拨单审批',
      reachBottom: 30,
    },
    detail: { path: `${home}/materialTransfer/dsp`, title: '原材料调拨单审批详情' },
  }),
  approval(() => import('./kinds/productInbound'), {
    list: { path: `${home}/finishedProducts/finishedProducts`, title: '成品入库单待审批' },
    detail: { path: `${home}/finishedProducts/dsp`, title: '成品入库单审批详情' },
  }),
  approval(() => import('./kinds/productOutbound'), {
    list: { path: `${home}/finiProdOutbound/finiProdOutbound`, title: '成品出库单待审批' },
    detail: { path: `${home}/finiProdOutbound/dsp`, title: '成品出库单待审批详情' },
  }),
  approval(() => import('./kinds/productionPlan'), {
    list: { path: `${home}/productionPlan/productionPlan`, title: '生产计划单待审批' },
    detail: { path: `${home}/productionPlan/dsp`, title: '生产计划单待审批详情' },
  }),
  approval(() => import('./kinds/productionSchedule'), {
    list: { path: `${home}/planningScheduling/planningScheduling`, title: '排产计划单待审批' },
    detail: { path: `${home}/planningScheduling/dsp`, title: '排产计划单待审批详情' },
  }),
  approval(() => import('./kinds/productionRecord'), {
    list: { path: `${home}/production/production`, title: '生产单待审批' },
    detail: { path: `${home}/production/dsp`, title: '生产单待审批详情' },
  }),
  approval(() => import('./kinds/productRequirement'), {
    list: { path: `${home}/productRequire/productRequire`, title: '产品需求单待审批' },
    detail: { path: `${home}/productRequire/dsp`, title: '产品需求单待审批详情' },
  }),
  approval(() => import('./kinds/benefitAssessment'), {
    list: { path: `${home}/benefitAssessment/benefitAssessment`, title: '效益考核单待审批' },
    detail: { path: `${home}/benefitAssessment/dsp`, title: '效益考核单待审批详情' },
  }),
].flat()
