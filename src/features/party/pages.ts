// 红色党建: party news, activities and members.

import { listPage } from '@/engines/list/list'
import { menuPage } from '@/engines/menu/menu'
import { recordPage } from '@/engines/record/record'
import { notePage, type Page } from '@/screens/pages'

/**
 * Shared by the menu entries below. The paths in `portal` are written out in full, so a change
 * here has to be made there too.
 */
const memberPages = '/pages/modules/pt/member'
/**
 * `menu` is a position counted from 0, not a `menuId`. For example, 会议管理 passes 2 and so opens the
 * third menu, whose id is 3 in the tests.
 */
const activities = (menu: number) => `/pages/modules/pt/activity/index/index?defaultindex=${menu}`

/**
 * Other code opens these pages by path, so a path must be changed together with its callers. A
 * menu entry without a third element has no page to open.
 */
const portal: Page[] = [
  {
    path: '/pages/modules/pt/home/index/index',
    title: '红岭党务云',
    // The import sits inside a function, so the component is fetched when `load` is called, not
    // when this list is read.
    load: () => import('./Home.vue'),
  },
  {
    path: '/pages/modules/pt/news/index/index',
    title: '资讯动态',
    load: () => import('./News.vue'),
  },
  {
    path: '/pages/modules/pt/news/detail/detail',
    title: '资讯详情',
    // `openNews` in cards.ts leads here and passes the `id` of the news.
    load: () => import('./NewsDetail.vue'),
  },
  {
    path: '/pages/modules/pt/activity/index/index',
    title: '活动动态',
    // The menu page for 党政建设 links here through `activities`, with the menu to start with in
    // `defaultindex`.
    load: () => import('./Activities.vue'),
  },
  {
    path: '/pages/modules/pt/activity/detail/detail',
    title: '活动详情',
    // `openActivity` in cards.ts leads here in the same way, with the `id` of the activity.
    load: () => import('./ActivityDetail.vue'),
  },
  {
    path: '/pages/modules/pt/build/index/index',
    title: '党政建设',
    load: menuPage({
      homeButton: true,
      groups: {
        '': [
          ['党员管理', 'person', `${memberPages}/manage/manage`],
          ['党费报表', 'money'],
          ['发展对象', 'organization'],
          ['政治生日', 'calendar'],
          ['统计分析', 'report'],
          ['考核管理', 'form'],
          ['一支部一特色', 'party'],
        ],
      },
    }),
  },
  {
    path: '/pages/modules/pt/build/manage/index',
    title: '党政建设',
    load: menuPage({
      homeButton: true,
      groups: {
        '': [
          ['学习教育', 'party', activities(0)],
          ['培训管理', 'person', activities(1)],
          ['会议管理', 'organization', activities(2)],
          ['网上展馆', 'building'],
        ],
      },
    }),
  },
  {
    path: '/pages/modules/pt/member/manage/manage',
    title: '党员管理',
    load: menuPage({
      columns: 3,
      groups: {
        '': [
          ['党员基本信息', 'person', `${memberPages}/index/index`],
          ['组织关系转移', 'organization'],
          ['民主评议党员', 'suggest'],
        ],
      },
    }),
  },
  {
    path: '/pages/modules/pt/member/index/index',
    title: '党员管理',
    load: listPage(() => import('./members'), 'members'),
  },
  {
    path: '/pages/modules/pt/member/detail/detail',
    title: '党员管理',
    load: recordPage(() => import('./members'), 'member'),
  },
  { path: '/pages/modules/pt/member/comment/comment', title: '党员管理', load: notePage() },
  { path: '/pages/modules/pt/member/stats/stats', title: '党员基本信息', load: notePage() },
  { path: '/pages/modules/pt/info/index/index', title: '资讯动态', load: notePage() },
  { path: '/pages/modules/pt/info/detail/detail', title: '资讯详情', load: notePage() },
  { path: '/pages/modules/pt/mine/index/index', title: '我的', load: () => import('./Mine.vue') },
]

/**
 * Comes after the spread, so it holds for each page whatever its entry says. The entries are
 * copied, not changed. The `homeButton` given to `menuPage` is a separate option.
 */
export const pages = portal.map(page => ({ ...page, homeButton: true }))
