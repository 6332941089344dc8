// 工程管理 → 操作台: the forms in which construction sites report, such as 项目信息, 工期, 签证, 安全检查 and 工作日志.

import { formPage } from '@/engines/form/form'
import { listPage } from '@/engines/list/list'
import { recordPage } from '@/engines/record/record'
import { tablePage } from '@/engines/table/table'
import { webPage } from '@/engines/web/serverPage'
import { notePage, type Page } from '@/screens/pages'
import { hubPage } from './information/hubPage'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/control/control',
    title: '操作台',
    pullDown: true,
    load: () => import('./desk/Desk.vue'),
    next: [
      '/pages/modules/engManage/control/fill-info-archive/fill-info-archive',
      '/pages/modules/engManage/control/fill-safety-check/fill-safety-check',
      '/pages/modules/engManage/control/fill-project-department/submit-problem-suggest/submit-problem-suggest',
    ],
  },
  {
    path: '/pages/modules/engManage/mine/mine',
    title: '我的',
    load: () => import('./desk/Mine.vue'),
  },
  {
    path: '/pages/modules/engManage/information/information',
    title: '消息',
    load: listPage(() => import('./desk/notices')),
  },
  {
    path: '/pages/modules/engManage/search/search',
    title: '搜索项目',
    load: listPage(() => import('./projects')),
  },
  {
    path: '/pages/modules/engManage/control/process-approval/processApproval',
    title: '进度审核',
    load: notePage('移动端审核功能暂未开放，请移步PC端审核。'),
  },
  {
    path: '/pages/modules/engManage/control/process-check/processCheck',
    title: '进度复核',
    load: notePage('移动端复核功能暂未开放，请移步PC端复核。'),
  },

  {
    path: '/pages/modules/engManage/leaderboard/leaderboard',
    title: '龙虎榜',
    load: () => import('./ranking/Board.vue'),
    next: ['/pages/modules/engManage/leaderboard/leaderboard-detail'],
  },
  {
    path: '/pages/modules/engManage/leaderboard/leaderboard-detail',
    title: '排名详情',
    load: tablePage(() => import('./ranking/ranks')),
  },
  {
    path: '/pages/modules/engManage/leaderboard/complex',
    title: '综合排名',
    load: webPage({
      path: '/gcgl/leadboard/index',
      devPort: 9206,
      reloadButton: '公司排名',
      bypassesCache: true,
    }),
  },

  {
    path: '/pages/modules/engManage/control/fill-project-information/select-project/select-project',
    title: '选择项目',
    load: listPage(() => import('./projects'), 'withButton'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/fill-project-information',
    title: '填写项目信息',
    load: hubPage(() => import('./information/hubs'), 'progress'),
    next: ['/pages/modules/engManage/control/fill-project-information/plan/plan'],
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/duration-info/duration-info',
    title: '工期信息',
    load: hubPage(() => import('./information/hubs'), 'duration'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/project-info/project-info',
    title: '项目信息',
    load: hubPage(() => import('./information/hubs'), 'information'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/project-info/basic-info/basic-info',
    title: '基本信息',
    load: formPage(() => import('./information/sheets'), 'basics'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/project-info/five-parties-info/five-parties-info',
    title: '五方信息',
    load: formPage(() => import('./information/sheets'), 'parties'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/project-info/capital-info/capital-info',
    title: '资金信息',
    load: formPage(() => import('./information/sheets'), 'funds'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/project-info/monomer-condition/monomer-condition',
    title: '单体情况',
    load: listPage(() => import('./information/buildings')),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/plan/plan',
    title: '计划信息',
    load: () => import('./plan/Periods.vue'),
    next: [
      '/pages/modules/engManage/control/fill-project-information/plan/fill-plan-info/fill-plan-info',
    ],
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/plan/fill-plan-info/fill-plan-info',
    title: '计划信息填报',
    load: formPage(() => import('./plan/plan')),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/duration-info/duration-manage/duration-manage',
    title: '工期管理',
    load: formPage(() => import('./duration/schedule')),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/duration-info/start-operation-info/start-operation-info',
    title: '开工信息',
    load: () => import('./duration/Starts.vue'),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/duration-info/time-project-affect/time-project-affect',
    title: '工期影响',
    load: () => import('./duration/Effects.vue'),
  },

  {
    path: '/pages/modules/engManage/search/selectContract',
    title: '合同选择',
    load: listPage(() => import('./visas/contracts')),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-department/submit-visa-approve/submit-visa-approve',
    title: '提交签证审批',
    load: formPage(() => import('./visas/form')),
    next: ['/pages/modules/engManage/search/selectContract'],
  },
  {
    path: '/pages/modules/engManage/control/visa-approve/visa-approve-list',
    title: '签证审批列表',
    load: tablePage(() => import('./visas/lists'), 'site'),
  },
  {
    path: '/pages/modules/engManage/control/visa-approve/visa-approve-chief-list',
    title: '总工办签证审批',
    load: tablePage(() => import('./visas/lists'), 'chief'),
  },
  {
    path: '/pages/modules/engManage/control/visa-approve/audit-visa-approve',
    title: '审核签证',
    load: recordPage(() => import('./visas/audit')),
  },

  {
    path: '/pages/modules/engManage/control/fill-project-department/submit-problem-suggest/submit-problem-suggest',
    title: '提交问题建议',
    load: formPage(() => import('./site/problem')),
    next: ['/pages/modules/engManage/search/search'],
  },
  {
    path: '/pages/modules/engManage/control/fill-chief-engineer-office/submit-picture/submit-picture',
    title: '提交图片图像',
    load: formPage(() => import('./site/pictures')),
    next: ['/pages/modules/engManage/search/search'],
  },
  {
    path: '/pages/modules/engManage/control/fill-quality-check/fill-quality-check',
    title: '提交质量检查',
    load: formPage(() => import('./site/quality')),
  },

  {
    path: '/pages/modules/engManage/control/fill-safety-check/fill-safety-check',
    title: '提交安全检查',
    load: formPage(() => import('./safety/form')),
    next: ['/pages/modules/engManage/control/fill-safety-check/safe-month-check-plan-list'],
  },
  {
    path: '/pages/modules/engManage/control/fill-safety-check/safe-month-check-plan-list',
    title: '选择月度安全检查计划',
    load: () => import('./safety/Plans.vue'),
  },
  {
    path: '/pages/modules/engManage/control/reply-safety-check/list-safety-check',
    title: '安全检查列表',
    load: listPage(() => import('./safety/list')),
    next: ['/pages/modules/engManage/control/reply-safety-check/reply-safety-check'],
  },
  {
    path: '/pages/modules/engManage/control/reply-safety-check/reply-safety-check',
    title: '安全检查回复',
    load: recordPage(() => import('./safety/reply')),
  },

  {
    path: '/pages/modules/engManage/control/fill-info-archive/fill-info-archive',
    title: '提交工作日志',
    load: formPage(() => import('./log/form')),
    next: ['/pages/modules/engManage/control/fill-info-archive/archive-record/archive-record'],
  },
  {
    path: '/pages/modules/engManage/control/fill-info-archive/archive-record/archive-record',
    title: '工作日志申请记录',
    load: listPage(() => import('./log/records')),
    next: ['/pages/modules/engManage/control/fill-info-archive/archive-detail/archive-detail'],
  },
  {
    path: '/pages/modules/engManage/control/fill-info-archive/archive-detail/archive-detail',
    title: '工作日志详情',
    load: recordPage(() => import('./log/detail')),
  },
]
