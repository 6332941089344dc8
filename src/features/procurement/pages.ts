import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const home = '/pages/home/homeAgency/page/purchase'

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
  approval(() => import('./kinds/enquiryApplication'), {
    list: { path: `${home}/enquiryApply/list`, title: '询价申请' },
    detail: { path: `${home}/enquiryApply/detail` },
  }),
].flat()
