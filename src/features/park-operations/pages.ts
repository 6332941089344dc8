// 园区运营 → 操作台: 抄表, 巡查, 交房 and 退房验收, and the approvals of the parks.

import { approval } from '@/engines/approval/pages'
import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { menuPage } from '@/engines/menu/menu'
import { recordPage } from '@/engines/record/record'
import { tablePage } from '@/engines/table/table'
import { notePage, withProps, type Page } from '@/screens/pages'

/**
 * The water and electricity pages share this one component and differ in the props that
 * `withProps` hands it: the meter type, '1' for water and '2' for electricity, and the path of the
 * detail page. Type and path have to be changed together, because the detail pages take the
 * `water` or `electricity` export of './meters/detail', and that choice sets the unit shown after
 * each reading. The import sits in a function, so the component isn't fetched until a page's
 * loader runs.
 */
const meters = () => import('./meters/Meters.vue')

/**
 * Each entry ties a path to a loader from the engine that suits it: menu, form, list, table or
 * record. Where one module serves several pages, the second argument names the export to use:
 * './inspections/details' gives `detail`, `toAnswer` and `answered`, and './acceptance/pickers'
 * gives `tenants`, `rooms` and `contracts`. The menu entries repeat the page paths as plain
 * strings that nothing compares with the entries below, so renaming a path means changing it in
 * both places. In the second menu the entries have no path at all.
 */
const work: Page[] = [
  {
    path: '/pages/modules/smartPark/operate/operate',
    title: '控制台',
    load: menuPage({
      homeButton: true,
      floatButton: true,
      columns: 3,
      groups: {
        信息填报: [
          ['抄水表', 'report', '/pages/modules/smartPark/operate/meter/waterMeter/waterMeter'],
          ['抄电表', 'tools', '/pages/modules/smartPark/operate/meter/electricMeter/electricMeter'],
          ['园区实景', 'park', '/pages/modules/smartPark/operate/zcVillageScence/zcVillageScence'],
          ['巡查回复', 'mailbox', '/pages/modules/smartPark/operate/inspectReply/inspectReply'],
          [
            '房屋交房验收',
            'building',
            '/pages/modules/smartPark/operate/deliveryAccept/deliveryAccept',
          ],
          [
            '房屋退房验收',
            'contract',
            '/pages/modules/smartPark/operate/checkoutAccept/checkoutAccept',
          ],
        ],
        督察部: [['园区巡查', 'seal', '/pages/modules/smartPark/operate/zcInspect/zcInspect']],
      },
    }),
  },
  {
    path: '/pages/modules/smartPark/news/news',
    title: '操作台',
    load: menuPage({
      columns: 3,
      groups: {
        信息填报: [
          ['抄表', 'report'],
          ['园区实景', 'park'],
        ],
        督察部: [['园区巡查', 'seal']],
      },
    }),
  },
  { path: '/pages/modules/smartPark/mine/mine', title: '我的', load: notePage('我的') },
  {
    path: '/pages/modules/smartPark/operate/meter/waterMeter/waterMeter',
    title: '抄水表',
    reachBottom: 3000,
    load: withProps(meters, async () => ({
      meterType: '1',
      detail: '/pages/modules/smartPark/operate/meter/waterMeter/waterMeterDetail',
    })),
  },
  {
    path: '/pages/modules/smartPark/operate/meter/electricMeter/electricMeter',
    title: '抄电表',
    load: withProps(meters, async () => ({
      meterType: '2',
      detail: '/pages/modules/smartPark/operate/meter/electricMeter/electricMeterDetail',
    })),
  },
  {
    path: '/pages/modules/smartPark/operate/meter/waterMeter/waterMeterDetail',
    title: '水表详情',
    load: recordPage(() => import('./meters/detail'), 'water'),
  },
  {
    path: '/pages/modules/smartPark/operate/meter/electricMeter/electricMeterDetail',
    title: '电表详情',
    load: recordPage(() => import('./meters/detail'), 'electricity'),
  },
  {
    path: '/pages/modules/smartPark/operate/zcInspect/zcInspect',
    title: '园区巡查',
    load: formPage(() => import('./inspections/form')),
  },
  {
    path: '/pages/modules/smartPark/operate/inspectReply/inspectReply',
    title: '巡查回复',
    load: listPage(() => import('./inspections/list')),
  },
  {
    path: '/pages/modules/smartPark/operate/inspectDetail/inspectDetail',
    title: '巡查详情',
    load: recordPage(() => import('./inspections/details'), 'detail'),
  },
  {
    path: '/pages/modules/smartPark/operate/inspectReplyEdit/inspectReplyEdit',
    title: '回复巡查问题',
    load: recordPage(() => import('./inspections/details'), 'toAnswer'),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/inspectShow/inspectShow',
    title: '巡查情况',
    load: tablePage(() => import('./inspections/summary')),
  },
  {
    path: '/pages/modules/smartPark/index/parkDynamics/inspectReplyShow/inspectReplyShow',
    title: '巡查详情',
    load: recordPage(() => import('./inspections/details'), 'answered'),
  },
  {
    path: '/pages/modules/smartPark/operate/deliveryAccept/deliveryAccept',
    title: '房屋交房验收',
    load: formPage(() => import('./acceptance/moveIn')),
  },
  {
    path: '/pages/modules/smartPark/operate/deliveryAccept/compts/tenantList',
    title: '租户列表',
    load: listPage(() => import('./acceptance/pickers'), 'tenants'),
  },
  {
    path: '/pages/modules/smartPark/operate/deliveryAccept/compts/selAddress',
    title: '租赁位置',
    load: listPage(() => import('./acceptance/pickers'), 'rooms'),
  },
  {
    path: '/pages/modules/smartPark/operate/checkoutAccept/checkoutAccept',
    title: '商铺退房验收',
    load: formPage(() => import('./acceptance/moveOut')),
  },
  {
    path: '/pages/modules/smartPark/operate/checkoutAccept/pages/contractList',
    title: '关联合同',
    load: listPage(() => import('./acceptance/pickers'), 'contracts'),
  },
  {
    path: '/pages/modules/smartPark/operate/zcVillageScence/zcVillageScence',
    title: '园区实景',
    load: formPage(() => import('./scenes')),
  },
]

/**
 * Joins the working pages with the approvals, each of which pairs a list page with a detail page.
 * `work` is itself an array, so `flat()` is needed to bring the pages to one level. Both hand-over
 * approvals come from one module and therefore name their export, `checkOut` or `moveIn`; kinds
 * such as './kinds/roomUpdate' have a default export and need no name. The sandbox builds the
 * address of each inbox from the same list paths, for example 'zcbgdsp/zcbgdsp', so a list path
 * that changes here has to change in its `kinds` as well.
 */
export const pages: Page[] = [
  work,
  approval(
    () => import('./kinds/handOvers'),
    {
      list: {
        path: '/pages/home/homeAgency/page/houseCheckoutConfirmApproval/houseCheckoutConfirmApproval',
        title: '退房验收审批',
      },
      detail: {
        path: '/pages/home/homeAgency/page/houseCheckoutConfirmApproval/dsp',
        title: '退租审批详情',
      },
    },
    'checkOut',
  ),
  approval(
    () => import('./kinds/handOvers'),
    {
      list: {
        path: '/pages/home/homeAgency/page/shopAcceptConfirmApproval/shopAcceptConfirmApproval',
        title: '入住验房审批',
      },
      detail: {
        path: '/pages/home/homeAgency/page/shopAcceptConfirmApproval/dsp',
        title: '入住验收审批详情',
      },
    },
    'moveIn',
  ),
  approval(() => import('./kinds/contractChange'), {
    list: {
      path: '/pages/home/homeAgency/page/houseContractChange/houseContractChange',
      title: '公租房合同变更审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/houseContractChange/dsp',
      title: '公租房合同变更审批详情',
    },
  }),
  approval(() => import('./kinds/feeChange'), {
    list: {
      path: '/pages/home/homeAgency/page/contractFeeChange/contractFeeChange',
      title: '合同费用变更审批',
    },
    detail: {
      path: '/pages/home/homeAgency/page/contractFeeChange/dsp',
      title: '合同费用变更审批详情',
    },
  }),
  approval(() => import('./kinds/villageTransfer'), {
    list: {
      path: '/pages/home/homeAgency/page/villageTransfer/villageTransfer',
      title: '区域移交审批',
    },
    detail: { path: '/pages/home/homeAgency/page/villageTransfer/dsp', title: '区域移交审批详情' },
  }),
  approval(() => import('./kinds/roomUpdate'), {
    list: { path: '/pages/home/homeAgency/page/zcbgdsp/zcbgdsp', title: '资产变更审批' },
    detail: {
      path: '/pages/home/homeAgency/page/zcbgdsp/zcbgdspDetail',
      title: '资产变更审批详情',
    },
  }),
  approval(() => import('./kinds/roomAddition'), {
    list: { path: '/pages/home/homeAgency/page/zcxzdsp/zcxzdsp', title: '资产新增审批' },
    detail: {
      path: '/pages/home/homeAgency/page/zcxzdsp/zcxzdspDetail',
      title: '资产新增审批详情',
    },
  }),
].flat()
