import { recordPage } from '@/engines/approval/record'
import { listPage } from '@/engines/list/list'
import type { Page } from '@/screens/pages'
import { treePage } from './tree'

export const pages: Page[] = [
  {
    path: '/pages/modules/organization/structure/index',
    title: '权责',
    load: treePage(() => import('./trees'), 'duties'),
  },
  {
    path: '/pages/modules/organization/personnel/index',
    title: '人事',
    load: treePage(() => import('./trees'), 'personnel'),
  },
  {
    path: '/pages/modules/organization/salary/index',
    title: '薪酬',
    load: () => import('./SalaryTree.vue'),
  },
  {
    path: '/pages/modules/organization/asset/index',
    title: '资产',
    load: treePage(() => import('./trees'), 'assets'),
  },
  {
    path: '/pages/modules/organization/dangAn/index',
    title: '档案',
    load: treePage(() => import('./trees'), 'archives'),
  },
  {
    path: '/pages/modules/organization/info',
    title: '详情页面',
    load: recordPage(() => import('./records'), 'department'),
  },
  {
    path: '/pages/modules/organization/personnel/personList',
    title: '员工列表',
    pullDown: true,
    load: listPage(() => import('./lists'), 'personnel'),
  },
  {
    path: '/pages/modules/organization/salary/deptSalary',
    title: '薪酬体系',
    load: listPage(() => import('./lists'), 'salaries'),
  },
  {
    path: '/pages/modules/organization/asset/deptEmployList',
    title: '员工列表',
    load: listPage(() => import('./lists'), 'assets'),
  },
  {
    path: '/pages/modules/organization/structure/dutySetting',
    title: '权限管理',
    load: listPage(() => import('./lists'), 'permissions'),
  },
  {
    path: '/pages/modules/organization/dangAn/tooltipNavigate',
    title: '档案管理',
    load: listPage(() => import('./lists'), 'archives'),
  },
  {
    path: '/pages/modules/organization/dangAn/dangAnInfoAndOption',
    title: '档案管理',
    load: recordPage(() => import('./records'), 'archive'),
  },
  {
    path: '/pages/modules/organization/structure/homeInstitutionList',
    title: '制度建设',
    load: listPage(() => import('./lists'), 'institutionDepartments'),
  },
  {
    path: '/pages/modules/organization/structure/deptInstitutionList',
    title: '制度建设',
    load: listPage(() => import('./lists'), 'institutions'),
  },
  {
    path: '/pages/modules/organization/structure/institutionInfo',
    title: '制度建设',
    load: recordPage(() => import('./records'), 'institution'),
  },
]
