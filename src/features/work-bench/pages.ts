// The tab 工作台: tools, 待办事项 between colleagues, pending approvals and messages.

import { formPage } from '@/engines/form/form'
import type { Page } from '@/screens/pages'
import { pages as tab } from './tab'

/**
 * The routes from `tab` stay first in the list, followed by the ones declared here. Each `load` is
 * a function, so its dynamic import starts only once something calls it.
 */
export const pages: Page[] = [
  ...tab,
  {
    path: '/pages/home/workBench/approvalDone',
    title: '待办审批',
    load: () => import('./PendingKinds.vue'),
  },
  {
    path: '/pages/home/workBench/allTools',
    title: '全部工具',
    load: () => import('./AllTools.vue'),
  },
  {
    path: '/pages/home/workBench/pending/page/pendingDetail/pendingDetail',
    title: '新增待办',
    load: formPage(() => import('./tasks/editor')),
  },
  {
    path: '/pages/home/workBench/pending/page/pickUserPage/pickUserPage',
    title: '选择人员',
    // This entry passes a Vue component straight to the router, whereas modules such as
    // `tasks/editor` export the result of `defineForm` and need `formPage` around the import.
    // Mixing the two up would hand over the wrong kind of module.
    load: () => import('./tasks/StaffPicker.vue'),
  },
  {
    path: '/pages/home/workBench/pending/page/pendingUserDetail/pendingUserDetail',
    title: '待办任务',
    load: formPage(() => import('./tasks/share')),
  },
  {
    path: '/pages/home/workBench/pending/page/pendingList/pendingList',
    title: '待办事项',
    load: () => import('./tasks/TaskLists.vue'),
  },
  {
    path: '/pages/home/workBench/pending/page/pendingUserList/pendingUserList',
    title: '办理人员',
    load: () => import('./tasks/HandlerList.vue'),
  },
  {
    path: '/pages/home/workBench/pending/page/diyForm/diyForm',
    title: '填写表单',
    load: formPage(() => import('./tasks/customForm')),
  },
]
