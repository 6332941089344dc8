// 组织架构: departments with their 职责 and 制度, and staff with their 人事, 薪酬, 资产 and 档案.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { monthPage } from '@/engines/list/monthList'
import { recordPage } from '@/engines/record/record'
import { tablePage } from '@/engines/table/table'
import type { Page } from '@/screens/pages'
import { treePage } from './tree'

/**
 * An entry joins a path to a title and a loader. The import calls sit inside functions, so a
 * module is fetched when its page is loaded and not when this array is built. Where a module
 * defines several pages, the string after the import names the export, such as 'salaries' in
 * ./lists; renaming that export means changing the string too. Modules with a default export, such
 * as ./contracts, need no name. Paths are also written out in the `open` calls of lists, records
 * and forms and in the tests, so a changed path must change there as well.
 */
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
    // Imports a Vue component directly, whereas the four other trees go through treePage with a
    // named export of ./trees. The component is the module's default export, so there is no name
    // to give. A change to treePage or to the definitions in ./trees therefore doesn't reach this
    // page through its loader, and behaviour that the trees should share has to be checked here
    // separately.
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
  {
    path: '/pages/modules/organization/structure/dutyInfo',
    title: '工作职责',
    load: recordPage(() => import('./records'), 'duty'),
  },
  {
    path: '/pages/modules/organization/structure/dutySettingInfo',
    title: '权限管理',
    load: formPage(() => import('./dutySettings')),
  },
  {
    path: '/pages/modules/organization/structure/dutyAttrCfg',
    title: '职责配置',
    load: formPage(() => import('./dutyScopes')),
  },
  {
    path: '/pages/modules/organization/power/index',
    title: '合同',
    load: listPage(() => import('./contracts')),
  },
  {
    path: '/pages/modules/organization/personnel/personInfo',
    title: '员工信息',
    load: recordPage(() => import('./profile')),
  },
  {
    path: '/pages/modules/organization/asset/employAssetList',
    title: '员工资产',
    load: listPage(() => import('./lists'), 'employeeAssets'),
  },
  {
    path: '/pages/modules/organization/salary/employSalary',
    title: '薪酬体系',
    load: monthPage(() => import('./statements'), 'ofEmployee'),
  },
  {
    path: '/pages/modules/organization/salary/kpiDetail',
    title: '绩效明细',
    load: tablePage(() => import('./performance')),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/hr/salarySheet',
    title: '我的工资单',
    load: monthPage(() => import('./statements'), 'own'),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/hr/salarySheetDsp',
    title: '工资明细',
    load: recordPage(() => import('./statement')),
  },
]
