import { recordPage } from '@/engines/approval/record'
import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { tablePage } from '@/engines/table/table'
import type { Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/quality-check/quality-check',
    load: listPage(() => import('./quality/samples')),
    next: ['/pages/modules/engManage/project/quality-issues/quality-issues'],
  },
  {
    path: '/pages/modules/engManage/project/quality-issues/quality-issues',
    load: tablePage(() => import('./quality/issues')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check',
    title: '安全检查',
    load: listPage(() => import('./safety/lists'), 'byState'),
    next: [
      '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check-detail/security-check-detail',
    ],
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/security-check/project-detail-security-check-list',
    title: '项目详情页安全检查',
    load: listPage(() => import('./safety/lists'), 'all'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/security-check/security-check-detail/security-check-detail',
    title: '安全检查明细',
    load: recordPage(() => import('./safety/detail'), 'single'),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/security-check-collect/security-check-collect',
    title: '安全检查项目列表',
    load: tablePage(() => import('./safety/collection')),
  },
  {
    path: '/pages/modules/engManage/project/projectDetail/security-check-collect/security-check-collect-detail',
    title: '安全检查项目详情',
    load: recordPage(() => import('./safety/detail'), 'collected'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/list',
    title: '问题建议列表',
    load: listPage(() => import('./problems/lists'), 'list'),
    next: [
      '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/detailInfo',
    ],
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/project-detail-list',
    load: listPage(() => import('./problems/lists'), 'cards'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/detailInfo',
    title: '问题建议详情',
    load: recordPage(() => import('./problems/detail'), 'read'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/problem-suggest-info/info',
    title: '问题建议详情',
    load: recordPage(() => import('./problems/detail'), 'edited'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/visaList',
    title: '签证列表',
    load: tablePage(() => import('./visas/list')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/visaDetail',
    title: '签证详情',
    load: recordPage(() => import('./visas/detail')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/visaApproval',
    load: formPage(() => import('./visas/decision')),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/procOwnerHistory',
    title: '审批历史',
    load: recordPage(() => import('./visas/detail'), 'ownerHistory'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/project-detail/visa/procChiefHistory',
    title: '总工办审批历史',
    load: recordPage(() => import('./visas/detail'), 'chiefHistory'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/duration-info',
    title: '工期信息',
    load: recordPage(() => import('./duration/records'), 'duration'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/effect-detail/effect-detail',
    title: '影响天数详情',
    load: recordPage(() => import('./duration/records'), 'delays'),
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/duration-examine-project/duration-examine-project',
    title: '工期信息审核',
    load: listPage(() => import('./duration/works')),
    next: [
      '/pages/modules/engManage/project/data-table/duration-info/duration-examine-detail/duration-examine-detail',
    ],
  },
  {
    path: '/pages/modules/engManage/project/data-table/duration-info/duration-examine-detail/duration-examine-detail',
    title: '工期信息审核详情',
    load: () => import('./duration/Review.vue'),
  },
]
