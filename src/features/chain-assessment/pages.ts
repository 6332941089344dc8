// 数智产业: 龙虎榜 and 数据报表, from purchases and sales to law cases.

import { leaderboardPage } from '@/engines/ranking/leaderboard'
import { tablePage, type Table } from '@/engines/table/table'
import { webPage, type ServerPage } from '@/engines/web/serverPage'
import type { Page } from '@/screens/pages'

/** Report pages get an empty `param`. */
const report = (page: ServerPage) => webPage({ devPort: 9202, param: () => '', ...page })
/** The pages of a theme: its figures by year, by month and by day. Each opens the next. */
function theme<Name extends string>(
  tables: () => Promise<Record<NoInfer<Name>, Record<'years' | 'months' | 'days', Table>>>,
  name: Name,
) {
  // Builds one page of the theme. `name` is used twice: as the folder in the path and as the
  // export that holds the tables, so renaming an export such as `sale` breaks its pages unless the
  // theme is renamed too. For 'sale' and 'year' the path ends in `sale/year`, which is what
  // `nextLevel` opens from the table by year.
  const page = (address: string, level: 'years' | 'months' | 'days'): Page => ({
    path: `/pages/chainAssess/assessRank/table/${name}/${address}`,
    title: '数据报表',
    load: tablePage(async () => (await tables())[name], level),
  })
  // An address names the period that was chosen, and the level names the columns shown for it, so
  // the two are one step apart: `year` shows the months of one year, and `month` the days of one
  // month. The first page repeats the theme's name, as in `sale/sale`, because `areaTables` links
  // to it in that form.
  return [page(name, 'years'), page('year', 'months'), page('month', 'days')]
}

/**
 * The paths are also written out where pages are opened: in `areaTables`, in the `nextLevel` calls
 * and in the table of law cases. A path changed here must be changed there as well. The produce
 * pages are listed one by one because their addresses and exports do not follow the pattern of
 * `theme`. Pages made with `report` can override its port and its empty `param`, since their own
 * options are spread last.
 */
export const pages: Page[] = [
  {
    path: '/pages/chainAssess/assessRank/assessRank',
    title: '龙虎榜',
    load: leaderboardPage({
      url: '/dev-api/psi/api/psi/show/rank',
      details: '/pages/chainAssess/assessRank/leaderboard',
    }),
  },
  {
    path: '/pages/chainAssess/assessRank/leaderboard',
    title: '排名',
    load: tablePage(() => import('./ranking'), 'ranking'),
    next: ['/pages/chainAssess/assessRank/month'],
  },
  {
    path: '/pages/chainAssess/assessRank/index',
    title: '数据报表',
    load: tablePage(() => import('./ranking'), 'index'),
    next: ['/pages/chainAssess/assessRank/month'],
  },
  {
    path: '/pages/chainAssess/assessRank/month',
    title: '数据报表',
    // The only entry that loads a component directly instead of going through a page helper. It
    // receives the company and the month in its query, and a tap on an area hands that query on to
    // the area's table: area 8 opens `power/power`.
    load: () => import('./MonthReport.vue'),
    next: ['/pages/chainAssess/assessRank/table/purchase/purchase'],
  },
  {
    path: '/pages/chainAssess/assessRank/table/check/check',
    title: '考核管理',
    load: tablePage(() => import('./figures'), 'indicators'),
  },
  ...theme(() => import('./contracts'), 'purchase'),
  ...theme(() => import('./contracts'), 'sale'),
  ...theme(() => import('./contracts'), 'stock'),
  {
    path: '/pages/chainAssess/assessRank/table/produce/produce',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'overall'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/produce/year',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'required'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/produce/month',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'producedByDay'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/produce/make',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'made'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/produce/todo',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'missing'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/produce/plan',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'plans'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/produce/time',
    title: '数据报表',
    load: tablePage(() => import('./production'), 'schedule'),
  },
  {
    path: '/pages/chainAssess/assessRank/table/asset/asset',
    title: '数据报表',
    load: tablePage(() => import('./figures'), 'assets'),
  },
  ...theme(() => import('./incomeAndExpenses'), 'expense'),
  ...theme(() => import('./incomeAndExpenses'), 'power'),
  ...theme(() => import('./incomeAndExpenses'), 'parking'),
  ...theme(() => import('./incomeAndExpenses'), 'shop'),
  {
    path: '/pages/chainAssess/summary/ioSummary',
    title: '年度采销统计',
    load: report({ path: '/psi/webView/table/ioSummary' }),
  },
  {
    path: '/pages/chainAssess/summary/monthExpend',
    title: '月度费用支出统计',
    load: report({ path: '/psi/webView/table/monthExpend' }),
  },
  {
    path: '/pages/chainAssess/summary/monthPurchase',
    title: '采购情况统计',
    load: report({ path: '/psi/webView/table/monthPurchase' }),
  },
  {
    path: '/pages/chainAssess/graph/monthGraph',
    title: '月度考核',
    load: report({ path: '/psi/webView/graph/month' }),
  },
  {
    path: '/pages/chainAssess/graph/yearGraph',
    title: '交易额走势',
    load: report({ path: '/psi/webView/graph/year' }),
  },
  {
    path: '/pages/modules/lawCaseManage/assessRank/index',
    title: '案件管理',
    load: tablePage(() => import('./lawCases')),
    next: ['/pages/modules/lawCaseManage/graph/monthGraph'],
  },
  {
    path: '/pages/modules/lawCaseManage/graph/monthGraph',
    title: '案件管理',
    load: webPage({
      path: '/law/webView/graph/monthGraph',
      devPort: 9502,
      token: false,
      // Hands on the whole query, unlike the report pages with their empty `param`, because the
      // chart depends on the cell tapped in the table of law cases. A tap on 财务部 under 202212
      // arrives as that name, the month as `date` and 120 as `deptId`.
      param: query => query,
    }),
  },
  {
    path: '/pages/modules/trzzw/report/report',
    title: '债务报表',
    load: report({ path: '/trzzw/report', silent: true }),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/trzzw/repay',
    title: '债务报表',
    load: webPage({ path: '/trzzw/repay/repay', devPort: 9202 }),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/trzzw/year',
    title: '债务报表',
    load: webPage({ path: '/trzzw/repay/year', devPort: 9202 }),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/trzzw/month',
    title: '债务报表',
    load: webPage({ path: '/trzzw/repay/month', devPort: 9202 }),
  },
  {
    path: '/pages/modules/officeAuto/homeCollaborate/page/trzzw/end',
    title: '债务报表',
    load: webPage({ path: '/trzzw/repay/end', devPort: 9202 }),
  },
]
