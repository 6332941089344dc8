import { approval } from '@/engines/approval/pages'
import type { Page } from '@/screens/pages'

const here = '/pages/modules/officeAuto/homeCollaborate/page/rvFiles'
const issued = `${here}/fwItemDetail`

const instructions: Page = {
  path: `${here}/rvCheck`,
  title: '收文审批',
  next: [`${here}/rvCheckDetail`],
  load: () => import('./Instructions.vue'),
}

export const pages: Page[] = [
  instructions,
  approval(() => import('./kinds/instruction'), {
    detail: { path: `${here}/rvCheckDetail`, title: '收文审批详情' },
  }),
  approval(() => import('./kinds/handling'), {
    list: { path: `${here}/rvHandle`, title: '收文办理' },
    detail: { path: `${here}/rvHandleDetail`, title: '收文办理详情' },
  }),
  approval(() => import('./kinds/seen'), {
    list: { path: `${here}/receive`, title: '收文记录', reachBottom: 30 },
    detail: { path: `${here}/rvDetails`, title: '收文查看' },
  }),
  approval(
    () => import('./kinds/seen'),
    { list: { path: `${here}/rvRecord`, title: '收文登记' }, detail: `${here}/rvDetails` },
    'records',
  ),
  approval(() => import('./kinds/issued'), {
    list: { path: `${here}/fwUnapproved`, title: '发文审批' },
    detail: { path: issued, title: '发文审批详情' },
  }),
  approval(
    () => import('./kinds/issued'),
    { list: { path: `${here}/fwAdminList`, title: '发文管理' }, detail: issued },
    'all',
  ),
  approval(() => import('./kinds/opinions'), {
    list: { path: `${here}/fwOpinionCollectionUnapproved`, title: '意见征询审批列表' },
    detail: { path: `${here}/fwOpinionCollectionItemDetail`, title: '意见征询审批' },
  }),
].flat()
