// 工程管理 → 报验: inspections of construction work and deliveries, with pages for the inspectors and their manager, the
// owners, and the chief engineer's office.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { recordPage } from '@/engines/record/record'
import { withProps, type Page } from '@/screens/pages'
import type { Kind, Role } from './rights'

/**
 * Builds the loader of a detail page. `kind` picks the export of the same name in `./records`, so
 * the exports `important`, `random` and `supply` there have to keep the names that `Kind` lists.
 * For example, `inspection('supply', 'owner')` gives the component the definition `supply`, the
 * kind 'supply' and the role 'owner'. Both imports stand inside functions, so neither the
 * component nor the definitions are pulled in when this module itself is evaluated.
 */
const inspection = (kind: Kind, role: Role) =>
  withProps(
    () => import('./Inspection.vue'),
    async () => ({ definition: (await import('./records'))[kind], kind, role }),
  )
/**
 * The inspector, the owner and the chief engineer's office share one component for their pending
 * records and differ only in the `role` prop. The manager isn't a `Role`, so that pending page
 * can't be built with this helper: it passes `waiting: true` to `ManagerList.vue` instead.
 */
const waiting = (role: Role) =>
  withProps(
    () => import('./PendingSteps.vue'),
    async () => ({ role }),
  )

/**
 * Titles repeat, for instance '待处理' on the pending page of four groups of users, so only the path
 * tells entries apart. Paths are plain strings that are repeated elsewhere: in the `next` lists of
 * this array, and in `./records`, where the delivery record opens the history page. A changed path
 * must be changed there as well. The names passed to `recordPage` are exports of `./records`, so
 * they can't be renamed on one side only. A form without a name, such as `./randomForm`, has its
 * definition as the default export.
 */
export const pages: Page[] = [
  // The inspector
  {
    path: '/pages/modules/engManage/control/kestrel/exam/pending',
    title: '待处理',
    // Prefetches the pages that an inspector needs offline.
    next: [
      '/pages/modules/engManage/control/kestrel/exam/exam-projectDetail/exam-projectDetail',
      '/pages/modules/engManage/control/kestrel/exam/exam-projectDetail/exam-check/exam-check',
      '/pages/modules/engManage/control/kestrel/exam/exam-random-check/exam-random-check',
    ],
    load: waiting('inspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/free',
    title: '空闲工序',
    pullDown: true,
    load: listPage(() => import('./lists'), 'free'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/important',
    title: '重要工序',
    pullDown: true,
    reachBottom: 60,
    load: listPage(() => import('./lists'), 'importantForInspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/random',
    title: '随机检查',
    load: listPage(() => import('./lists'), 'randomForInspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/supply',
    title: '甲供材检查',
    pullDown: true,
    load: listPage(() => import('./lists'), 'supplyForInspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-projectDetail/exam-projectDetail',
    title: '报验详情',
    load: inspection('important', 'inspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-projectDetail/exam-check/exam-check',
    title: '现场检查',
    load: formPage(() => import('./checkForms'), 'important'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-random-check/exam-random-check',
    title: '新增随机检查',
    load: formPage(() => import('./randomForm')),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-random-projectDetail/exam-random-projectDetail',
    title: '随机检查详情',
    load: inspection('random', 'inspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-random-projectDetail/exam-random-recheck/exam-random-recheck',
    title: '随机检查复查信息填写',
    load: formPage(() => import('./checkForms'), 'random'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-supply-detail/exam-supply-detail',
    title: '甲供材详情',
    load: inspection('supply', 'inspector'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam/exam-supply-detail/exam-supply-check/exam-supply-check',
    title: '现场检查',
    load: formPage(() => import('./checkForms'), 'supply'),
  },

  // The owner
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-pending',
    title: '待处理',
    next: [
      '/pages/modules/engManage/control/kestrel/owner/own-projectDetail/own-projectDetail',
      '/pages/modules/engManage/control/kestrel/owner/own-add-inspection/own-add-inspection',
    ],
    load: waiting('owner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-important',
    title: '重要工序',
    pullDown: true,
    reachBottom: 60,
    load: listPage(() => import('./lists'), 'importantForOwner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-random',
    title: '随机检查',
    load: listPage(() => import('./lists'), 'randomForOwner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-supply',
    title: '甲供材报验',
    pullDown: true,
    load: listPage(() => import('./lists'), 'supplyForOwner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-add-inspection/own-add-inspection',
    title: '新增报验信息',
    load: formPage(() => import('./declaration')),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-add-inspection/own-list-item/own-list-item',
    title: '申报清单项',
    load: formPage(() => import('./billItems')),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-projectDetail/own-projectDetail',
    title: '报验详情',
    load: inspection('important', 'owner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-random-projectDetail/own-random-projectDetail',
    title: '随机报验详情',
    load: inspection('random', 'owner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-add-supply',
    title: '甲供材报验',
    load: formPage(() => import('./supplyForm')),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-select-contract/own-select-contract',
    title: '合同选择',
    load: listPage(() => import('./lists'), 'contracts'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-add-supply/own-fill-goods/own-fill-goods',
    title: '进货量填报',
    load: formPage(() => import('./goods')),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-supply-detail/own-supply-detail',
    title: '甲供材详情',
    load: inspection('supply', 'owner'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/owner/own-supply-history/own-supply-history',
    title: '历史填报记录',
    // Although the path lies below `owner`, the link to it is part of the `supply` definition in
    // `./records`, which inspectors and the office use too, so this page isn't for owners alone.
    // It depends on `supplyFlowNo` in the query, which that link passes, and gets no props from
    // here.
    load: () => import('./SupplyHistory.vue'),
  },

  // The chief engineer's office
  {
    path: '/pages/modules/engManage/control/kestrel/engine/engine-pending',
    title: '待处理',
    load: waiting('office'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/engine/engine-supply',
    title: '甲供材检查',
    pullDown: true,
    load: listPage(() => import('./lists'), 'supplyForOffice'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/engine/engine-supply-detail/engine-supply-detail',
    title: '甲供材详情',
    load: inspection('supply', 'office'),
  },

  // The inspectors' manager
  {
    path: '/pages/modules/engManage/control/kestrel/exam-manager/mana-pending',
    title: '待处理',
    load: withProps(
      () => import('./ManagerList.vue'),
      async () => ({ waiting: true }),
    ),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam-manager/mana-free',
    title: '空闲工序',
    pullDown: true,
    load: listPage(() => import('./lists'), 'freeForManager'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam-manager/mana-important',
    title: '重要工序',
    pullDown: true,
    reachBottom: 60,
    // This is the component of the manager's pending page, but without the `waiting` prop, which
    // is therefore undefined here. A change to `ManagerList.vue` affects both pages, and a new
    // required prop would have to be added to both entries.
    load: () => import('./ManagerList.vue'),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam-manager/mana-random',
    title: '随机检查',
    load: withProps(
      () => import('./EmptyState.vue'),
      async () => ({ button: '筛选' }),
    ),
  },
  {
    path: '/pages/modules/engManage/control/kestrel/exam-manager/exam-mana-projectDetail/exam-mana-projectDetail',
    title: '报验详情',
    load: recordPage(() => import('./records'), 'importantForManager'),
  },

  // No page links to this one.
  {
    path: '/pages/modules/engManage/control/kestrel/index',
    // The path is the parent of the `exam`, `owner`, `engine` and `exam-manager` paths above. The
    // entry itself passes neither a role nor a kind.
    load: () => import('./TabBarPage.vue'),
  },

  // The project library
  {
    path: '/pages/modules/engManage/project/projectDetail/quality-check/quality-check-detail',
    title: '报验详情',
    load: recordPage(() => import('./records'), 'importantForLibrary'),
  },
]
