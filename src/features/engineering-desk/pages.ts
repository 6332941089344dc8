import { listPage } from '@/engines/list/list'
import { tablePage } from '@/engines/table/table'
import { webPage } from '@/engines/web/serverPage'
import { notePage, type Page } from '@/screens/pages'

export const pages: Page[] = [
  {
    path: '/pages/modules/engManage/control/control',
    title: '操作台',
    pullDown: true,
    load: () => import('./desk/Desk.vue'),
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
    load: webPage({ path: '/gcgl/leadboard/index', devPort: 9206, reloads: '公司排名' }),
  },
  {
    path: '/pages/modules/engManage/control/fill-project-information/select-project/select-project',
    title: '选择项目',
    load: listPage(() => import('./projects')),
  },
]
