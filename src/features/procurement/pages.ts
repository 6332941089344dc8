// 招采: approvals for suppliers, 询价 and changes of tenders, and the progress of enquiries.

import { approval } from '@/engines/approval/pages'
import { listPage } from '@/engines/list/list'
import { recordPage } from '@/engines/record/record'
import type { Page } from '@/screens/pages'

/**
 * The tests, the sandbox and the list of enquiry applications spell out paths below this prefix
 * themselves, so a change here must be repeated there.
 */
const home = '/pages/home/homeAgency/page/purchase'

/**
 * The imports are dynamic, so the code of a kind is requested when its loader runs. The two
 * enquiryApply pages take different exports of one module, named by the second argument. The final
 * flat() merges the results of approval() with these plain pages into one list.
 */
export const pages: Page[] = [
  approval(() => import('./kinds/supplier'), {
    list: { path: `${home}/company/list`, title: '公司信息审批' },
    detail: { path: `${home}/company/detail` },
  }),
  approval(() => import('./kinds/enquiry'), {
    list: { path: `${home}/enquiry/list`, title: '询价审批' },
    detail: { path: `${home}/enquiry/detail` },
  }),
  approval(() => import('./kinds/tenderNotice'), {
    list: { path: `${home}/postscript/list`, title: '招标变更、澄清补遗审批' },
    detail: { path: `${home}/postscript/detail` },
  }),
  {
    path: `${home}/enquiryApply/list`,
    title: '询价申请',
    next: [`${home}/enquiryApply/detail`],
    load: listPage(() => import('./enquiryApplications'), 'list'),
  } satisfies Page,
  {
    path: `${home}/enquiryApply/detail`,
    title: '询价申请详情',
    load: recordPage(() => import('./enquiryApplications'), 'application'),
  } satisfies Page,
].flat()
