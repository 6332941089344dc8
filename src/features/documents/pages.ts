// Reading, forwarding and approving 收文, 发文, 招标文件, 合同 and 报销.

import { approval } from '@/engines/approval/pages'
import { listPage } from '@/engines/list/list'
import { recordPage } from '@/engines/record/record'
import { notePage, type Page } from '@/screens/pages'

/**
 * Other modules open these pages by their full path as a text, so a changed folder has to be
 * changed there too.
 */
const folder = '/pages/modules/officeAuto/homeCollaborate/page'
const official = `${folder}/rvFiles`
/**
 * Two entries share this detail page. The entry for 发文审批 gives it a title; the one for 发文管理 refers
 * to it by its path alone.
 */
const issued = `${official}/fwItemDetail`

/**
 * Each `import()` sits in a function, so a module is fetched when its page is loaded, not when
 * this table is read. `satisfies Page` checks each literal where it stands. `flat()` at the end
 * lifts the entries of nested arrays to the level of the plain ones.
 */
export const pages: Page[] = [
  approval(() => import('./kinds/bidFile'), {
    list: { path: `${folder}/recruit/bidDoc`, title: '招标文件审批' },
    detail: { path: `${folder}/recruit/bidDocDsp`, title: '招标文件审批详情' },
  }),
  approval(() => import('./kinds/internalBidFile'), {
    list: { path: `${folder}/recruit/insetBidDoc`, title: '内部招标文件' },
    detail: { path: `${folder}/recruit/insetBidDocDsp`, title: '内部招标文件审批详情' },
  }),
  approval(() => import('./kinds/listing'), {
    list: { path: `${folder}/recruit/checkList`, title: '清单审批' },
    detail: { path: `${folder}/recruit/checkDsp`, title: '清单审批详情' },
  }),
  {
    path: `${folder}/legal/contractApproval`,
    title: '合同审批',
    next: [`${folder}/legal/cappDsp`],
    // This list has a component of its own, so the approval that follows declares a detail page
    // only. `next` names the path of that page.
    load: () => import('./Contracts.vue'),
  } satisfies Page,
  approval(() => import('./kinds/contract'), {
    detail: { path: `${folder}/legal/cappDsp`, title: '合同审批详情' },
  }),
  approval(() => import('./kinds/organizationContract'), {
    detail: { path: '/pages/modules/organization/power/cappDsp', title: '合同详情' },
  }),
  approval(() => import('./kinds/reimbursement'), {
    list: {
      path: `${folder}/Reimbursement/check`,
      title: '财务报销审批',
      pullDown: true,
      reachBottom: 50,
    },
    detail: { path: `${folder}/Reimbursement/rmDsp`, title: '财务报销审批详情' },
  }),
  {
    path: '/pages/home/wps/wpsWorkflowComponent/wpsParamsView',
    title: '文件参数',
    // Opened by `onlineDocument` with `wpsFileId` and `type` in the query.
    load: () => import('./Parameters.vue'),
  } satisfies Page,
  {
    path: '/pages/home/statisticalReport/compts/industry/contractDetail',
    title: '合同申请',
    load: recordPage(() => import('./purchaseContract')),
  } satisfies Page,
  {
    path: `${folder}/legal/groupContract`,
    title: '集团合同',
    load: notePage('暂无集团合同'),
  } satisfies Page,
  {
    path: `${folder}/legal/childContract`,
    title: '子公司合同',
    load: notePage('暂无子公司合同'),
  } satisfies Page,
  {
    path: `${official}/rvCheck`,
    title: '收文审批',
    next: [`${official}/rvCheckDetail`],
    // As with the contracts, the list is a separate component and `kinds/instruction` supplies
    // just the detail page named in `next`.
    load: () => import('./Instructions.vue'),
  } satisfies Page,
  approval(() => import('./kinds/instruction'), {
    detail: { path: `${official}/rvCheckDetail`, title: '收文审批详情' },
  }),
  approval(() => import('./kinds/handling'), {
    list: { path: `${official}/rvHandle`, title: '收文办理' },
    detail: { path: `${official}/rvHandleDetail`, title: '收文办理详情' },
  }),
  {
    path: `${official}/receive`,
    title: '收文记录',
    reachBottom: 30,
    next: [`${official}/rvDetails`],
    load: listPage(() => import('./receivedDocuments'), 'toRead'),
  } satisfies Page,
  {
    path: `${official}/rvRecord`,
    title: '收文登记',
    next: [`${official}/rvDetails`],
    load: listPage(() => import('./receivedDocuments'), 'records'),
  } satisfies Page,
  {
    path: `${official}/rvDetails`,
    title: '收文查看',
    // Both 收文记录 and 收文登记 lead here. Their rows open it with `swid`, `deptId` and `createDeptId`,
    // the names under which the document is then requested.
    load: () => import('./ReceivedDocument.vue'),
  } satisfies Page,
  approval(() => import('./kinds/issued'), {
    list: { path: `${official}/fwUnapproved`, title: '发文审批' },
    detail: { path: issued, title: '发文审批详情' },
  }),
  approval(
    () => import('./kinds/issued'),
    { list: { path: `${official}/fwAdminList`, title: '发文管理' }, detail: issued },
    'all',
  ),
  approval(() => import('./kinds/opinions'), {
    list: { path: `${official}/fwOpinionCollectionUnapproved`, title: '意见征询审批列表' },
    detail: { path: `${official}/fwOpinionCollectionItemDetail`, title: '意见征询审批' },
  }),
].flat()
