import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  approval(() => import('./kinds/purchase'), {
    list: {
      path: '/pages/home/homeAgency/page/supplyChain/purchase/purchase',
      title: '采购单待办',
      reachBottom: 30,
    },
    detail: { path: '/pages/home/homeAgency/page/supplyChain/purchase/dsp', title: '采购单详情' },
  }),
  approval(() => import('./kinds/productInbound'), {
    list: {
      path: '/pages/home/homeAgency/page/supplyChain/finishedProducts/finishedProducts',
      title: '成品入库单待审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/supplyChain/finishedProducts/dsp',
      title: '成品入库单审批详情',
    },
  }),
  approval(() => import('./kinds/productOutbound'), {
    list: {
      path: '/pages/home/homeAgency/page/supplyChain/finiProdOutbound/finiProdOutbound',
      title: '成品出库单待审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/supplyChain/finiProdOutbound/dsp',
      title: '成品出库单待审批详情',
    },
  }),
].flat()
