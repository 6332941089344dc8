import type { Sandbox } from '~/sandbox/app'
import { listed, ok, refuse } from '~/sandbox/responses'
import type {
  ActivityMenu,
  NewsType,
  PartyBranch,
  PartyMember,
  PortalActivity,
  PortalNews,
} from '../api'

const day = (daysAgo: number) =>
  new Date(Date.now() - daysAgo * 86_400_000).toLocaleDateString('sv')
const pictures = (...numbers: number[]) => numbers.map(i => `files/news/${i}.svg`).join(',') || null

const types: NewsType[] = ['党建要闻', '学习园地', '基层动态', '通知公告'].map(
  (newsTypeName, i) => ({ id: i + 1, newsTypeName }),
)
const articles: [title: string, type: number, pictures: number[], text: string][] = [
  [
    '集团党委召开四季度党建工作例会',
    0,
    [1],
    '会议总结了前三季度支部工作，部署年终民主评议和困难职工走访。',
  ],
  [
    '青梓科创园项目部党支部开展“工地夜校”第十二期',
    2,
    [2, 3, 4],
    '本期由技术质量部讲解幕墙防渗漏要点，四十余名工友参加。',
  ],
  ['本周学习篇目：把调查研究落到一线', 1, [], '请各支部在周五前组织集中学习，并上传学习记录。'],
  [
    '物业服务公司党员先锋岗二十四小时抢修供暖管网',
    2,
    [5],
    '凌晨两点接到报修，抢修小组四小时内恢复供暖。',
  ],
  ['关于缴纳第四季度党费的通知', 3, [], '请于本月二十八日前完成缴纳，逾期由支部书记逐一提醒。'],
  [
    '“红色运动会”圆满落幕，六支代表队同场竞技',
    0,
    [6, 7, 1, 2],
    '比赛设接力、拔河等五个项目，试验检测中心代表队获团体第一。',
  ],
  ['党史小课堂：一座桥的故事', 1, [3, 5], '老党员讲述四十年前架桥时的抢险经历。'],
  [
    '澜州湾管廊项目部：把支部建在作业面上',
    2,
    [4],
    '项目部把党员名单挂在每个作业面，问题当场认领、当天回复。',
  ],
]
const news = (): PortalNews[] =>
  articles.map(([title, type, pictureNumbers, text], i) => ({
    id: i + 1,
    title,
    picUrl: pictures(...pictureNumbers),
    typeTop: i ? 0 : 1,
    newsTypeName: types[type]!.newsTypeName,
    params: {},
    newsDate: day(i * 2 + 1),
    content: `<p>  ${text}</p>${pictureNumbers.map(at => `<p><img src="/files/news/${at}.svg"></p>`).join('')}`,
  }))
const withoutContent = ({ content: _content, ...article }: PortalNews) => article

const menus: ActivityMenu[] = ['学习教育', '培训管理', '会议管理', '志愿服务'].map(
  (menuName, i) => ({
    menuId: i + 1,
    menuName,
  }),
)
const branches: PartyBranch[] = [
  '机关第一支部',
  '机关第二支部',
  '建工支部',
  '物业支部',
  '园区支部',
].map((deptName, i) => ({ deptId: 501 + i, deptName }))
const plans: [title: string, menu: number, branch: number, text: string][] = [
  ['十二月主题党日：参观城市建设展馆', 0, 0, '上午九点在总部南门集合，请着正装、佩戴党徽。'],
  ['入党积极分子培训班（第三期）', 1, 1, '为期两天，内容包括党章学习、公文写作和现场教学。'],
  ['支部委员会：讨论预备党员转正', 2, 2, '请委员提前审阅两份转正材料。'],
  ['读书分享会：从图纸到工地', 0, 3, '每人分享一本书，时间八分钟。'],
  ['年度组织生活会', 2, 4, '会前开展谈心谈话，会上逐一对照检查。'],
]
const activities = (): PortalActivity[] =>
  plans.map(([activityTitle, menu, branch, text], i) => ({
    id: i + 1,
    activityTitle,
    activityValue: `<p>${text}</p><p>联系人：<b>沈若溪</b></p>`,
    menuName: menus[menu]!.menuName,
    ptDeptName: branches[branch]!.deptName,
    recommendTop: i ? 0 : 1,
    activityDate: day(i * 3 - 2),
    beforeInfoList: [{ url: '/files/documents/活动方案.docx', title: '活动方案.docx' }],
    afterInfoList: i % 2 ? [{ url: '/files/documents/活动纪要.pdf', title: '活动纪要.pdf' }] : [],
  }))

const states = ['入党申请人', '入党积极分子', '发展对象', '预备党员', '正式党员', '流动党员']
const members: (PartyMember & { ptDeptId: number; status: number })[] = Array.from(
  '周青 沈若溪 叶书遥 许静姝 陈知远 顾怀瑾 何清和 江云舟 温以宁 方嘉树 黄明澈 邱思齐'.split(' '),
  (name, i) => {
    const status = [5, 5, 4, 5, 6, 5, 2, 5, 3, 5, 1, 5][i]!
    const branch = branches[i % branches.length]!
    return {
      id: i + 1,
      name,
      status,
      statusName: states[status - 1],
      ptDeptId: Number(branch.deptId),
      ptDeptName: branch.deptName,
      genderName: i % 3 ? '男' : '女',
      educationBackgroundName: ['本科', '研究生', '大专'][i % 3],
      nativePlace: ['青梓', '澜州', '清和'][(i * 2) % 3],
      regularizationTime: status >= 5 ? `20${10 + i}-07-01` : null,
    }
  },
)

export default function party({ app }: Sandbox) {
  const findById = <Row extends { id: unknown }>(list: Row[], id: string) =>
    list.find(each => String(each.id) === id)

  app.get('/public/lq-pt-xcx/:file', c =>
    c.redirect(`/files/news/${/\d/.exec(c.req.param('file'))?.[0] ?? 1}.svg`),
  )
  app.get('/pt/api/news/listHotNews', () => listed(news().slice(0, 5).map(withoutContent)))
  app.get('/pt/api/news/listRecommendNews', () => listed(news().map(withoutContent)))
  app.get('/pt/api/news/listNewsType', () => listed(types))
  app.get('/pt/api/news/listNewsByType/:id', c => {
    const type = findById(types, c.req.param('id'))
    return listed(
      news()
        .filter(({ newsTypeName }) => !type || newsTypeName === type.newsTypeName)
        .map(withoutContent),
    )
  })
  app.get('/pt/api/news/getNewsDetail/:id', c => {
    const found = findById(news(), c.req.param('id'))
    return found ? ok(undefined, found) : refuse('资讯不存在')
  })

  app.get('/pt/api/activity/listActivity', () => listed(activities()))
  app.get('/pt/api/activity/getActivityMenuList', () => ok(menus))
  app.get('/pt/api/activity/listActivityByMenuId', c => {
    const menu = menus.find(({ menuId }) => String(menuId) === c.req.query('menuId'))
    return listed(activities().filter(({ menuName }) => menuName === menu?.menuName))
  })
  app.get('/pt/api/activity/getActivityDetail/:id', c => {
    const found = findById(activities(), c.req.param('id'))
    return found ? ok(undefined, found) : refuse('活动不存在')
  })

  app.get('/pt/api/memberInfo/listDept', () => ok(branches))
  app.get('/pt/api/memberInfo/list', c => {
    const query = c.req.query()
    const from = query.regularizationTimeSt || '0'
    const to = query.regularizationTimeEd || '9'
    return listed(
      members.filter(
        ({ name, ptDeptId, status, educationBackgroundName, regularizationTime }) =>
          name.includes(query.name ?? '') &&
          (!query.ptDeptId || query.ptDeptId === String(ptDeptId)) &&
          (!query.status || query.status === String(status)) &&
          (!query.educationBackground || query.educationBackground === educationBackgroundName) &&
          (regularizationTime ?? '1') >= from &&
          (regularizationTime ?? '1') <= to,
      ),
    )
  })
  app.get('/pt/api/memberInfo/getMemberInfo/:id', c => ok(findById(members, c.req.param('id'))))
}
