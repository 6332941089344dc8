// 工具借用: staff borrow tools from the group's stores.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { recordPage } from '@/engines/record/record'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  { path: '/pages/tools/borrow', title: '借用申请', load: formPage(() => import('./borrow')) },
  { path: '/pages/tools/loans', title: '借用记录', load: listPage(() => import('./loans')) },
  { path: '/pages/tools/loan', title: '借用详情', load: recordPage(() => import('./loan')) },
]
