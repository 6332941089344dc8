/*
 * Answers the requests for to-do kinds, pins and messages from memory. The kinds are rebuilt from
 * `world.waiting` at each request, so their counts follow the world, while the notices are built
 * once per sandbox. Reading a notice only shrinks the `unread` list, from which the counts and
 * lists are taken. Pins and unread notices live in the closure of the default function, so each
 * sandbox starts afresh.
 */
import type { Sandbox } from '~/sandbox/app'
import { htmlPage, ok, pageOf } from '~/sandbox/responses'
import type { WaitingKind } from '~/sandbox/world'
import type { MessageItem } from '../api'

/** Default icons, by the name of the kind. */
const pictures: [RegExp, string][] = [
  [/印章|用印/, 'seal'],
  [/车/, 'car'],
  [/接待|用酒|来访|用餐/, 'reception'],
  [/报销|付款|银行|账户|费|款|结算|薪/, 'money'],
  [/合同|法务|案件|文件|公文|收文|发文/, 'contract'],
  [/请假|加班|出差|外出|考勤|核销|值班/, 'clock'],
  [/访客|会员|人事|招聘|离职|调动|岗位|员工|奖|罚|名片/, 'person'],
  [/维修|报修|机械|设备/, 'tools'],
  [/采购|物资|材料|资产|库|供应|销售/, 'box'],
  [/工程|项目|签证|施工/, 'engineering'],
  [/物业|租赁|园区|退租|商铺/, 'building'],
]
/**
 * The first matching pattern wins, so the order of `pictures` matters: a name with both 车 and 维修
 * gets the car, not the tools. A name that matches none gets `/agency/form.png`. A kind's own
 * `pic` takes precedence.
 */
const pictureOf = ({ pic, typeName }: WaitingKind) =>
  pic ?? `/agency/${pictures.find(([pattern]) => pattern.test(typeName))?.[1] ?? 'form'}.png`

/**
 * The position gives the category number, counted from 1: notices refer to it, and it is the `id`
 * sent to the app. Reordering the rows would move notices to other categories.
 */
const categories = [
  ['智慧办公', 'msgOffice', 'office', '会议、公文和人事通知'],
  ['园区运营', 'msgPark', 'park', '租赁、物业和报修'],
  ['工程管理', 'msgEngin', 'engineering', '工程进度、检查和整改'],
  ['数智产业', 'msgDigital', 'industry', '采购、生产和销售'],
  ['青梓智城通', 'msgQingzi', 'city', '停车、充电和访客'],
  ['经营简报', 'msgReport', 'report', '每日经营数据'],
] as const

/**
 * `category` counts from 1. With `news`, the notice links to a page of the app with that id,
 * otherwise to the web page of the notice itself.
 */
type Notice = [category: number, bizTypeName: string, title: string, content: string, news?: number]
const notices: Notice[] = [
  [
    1,
    '会议通知',
    '四季度经营分析会',
    '周五 14:30 在总部三楼第二会议室召开，请提前准备本部门数据。',
  ],
  [
    1,
    '公文',
    '关于元旦放假安排的通知',
    '元旦放假三天，请各部门安排好值班人员并于周四前报综合管理部。',
  ],
  [1, '考勤', '您有一次缺卡待核销', '昨日下班未打卡，请在三个工作日内提交核销申请。'],
  [1, '培训', '消防安全线上培训即将截止', '您还有两节课未完成，截止时间为本周日 24:00。'],
  [1, '系统', '移动办公新版已上线', '新增批量审批和离线草稿，点击查看说明。', 6],
  [2, '报修', 'B2 栋 1103 空调不制冷', '租户报修，已派单给维修二组，请关注处理进度。'],
  [2, '租赁', '科创园 A1-502 合同即将到期', '合同将于下月十五日到期，请联系租户确认续租意向。'],
  [
    3,
    '安全检查',
    '澜州湾综合管廊项目有三项整改',
    '临边防护缺失两处，配电箱未上锁一处，请在三日内整改并回复。',
  ],
  [3, '进度', '青梓科创园三期主体封顶', '较计划工期提前二十天，下一节点为幕墙样板验收。', 1],
  [3, '签证', '有一份工程签证待确认', '地下室降水台班增加，金额待成本合约部审核。'],
  [4, '库存', '水泥库存低于安全线', 'P.O 42.5 散装水泥剩余 86 吨，低于安全库存 120 吨。'],
  [
    6,
    '日报',
    '昨日经营简报',
    '昨日回款 <b>368.5 万元</b>，完成月度目标的 72%；新签合同 4 份，出租率 92%。',
  ],
  [6, '周报', '上周经营简报', '上周产值 2140 万元，环比上升 6%；安全隐患整改率 98%。'],
]

function createMessages() {
  // Dates the notices from newest to oldest: the first lies 3,100 seconds back (about 52 minutes),
  // the second six times that, 5 hours and 10 minutes. The Swedish format starts with year, month
  // and day, and the first 16 characters leave out the seconds.
  const sentAt = (i: number) =>
    new Date(Date.now() - (i * 5 + 1) * 3_100_000).toLocaleString('sv').slice(0, 16)
  // The link type is a number in one case and a string in the other, so the app has to accept
  // both.
  return notices.map(
    ([category, bizTypeName, title, content, news], i): MessageItem & { category: number } => ({
      category,
      uuid: `notice-${i + 1}`,
      bizTypeName,
      sendTime: sentAt(i),
      title,
      content,
      ...(news
        ? {
            link: '/pages/home/homeIndex/page/nesDsp',
            linkType: 1,
            linkParam: JSON.stringify({ id: news }),
          }
        : {
            link: 'msg/notice.html',
            linkType: '2',
            linkParam: JSON.stringify({ uuid: `notice-${i + 1}` }),
          }),
    }),
  )
}

export default function todo({ app, world }: Sandbox) {
  // In the world `count` is a function. It is called here, because a function would be lost in
  // JSON.
  const kinds = () =>
    world.waiting.map(kind => ({ ...kind, pic: pictureOf(kind), count: kind.count() }))
  app.get('/wx/api/wechat/todo/list', () => ok(kinds()))
  app.get('/dev-api/lq-smart-park/api/oa/todo_message/get_todo_count', () =>
    ok([
      {
        id: 'park-1',
        typeName: '园区事项',
        count: '0',
        pic: '/agency/park.png',
        des: '',
        appUrl: '',
      },
    ]),
  )

  // Holds ids as strings, as they arrive in the query; hence the `String(id)` in the filter of the
  // work bench.
  const pinned = new Set<string>()
  app.get('/wx/api/app/todo/get_todo_id_list', () => ok([...pinned]))
  app.get('/wx/api/app/todo/set_todo_status', c => {
    const { todo_id = '', status } = c.req.query()
    // Any status other than '1' removes the pin.
    if (status === '1') pinned.add(todo_id)
    else pinned.delete(todo_id)
    return ok()
  })
  /** The work bench shows the pinned kinds, or all if there are none. */
  app.get('/wx/api/app/todo/list', () =>
    ok(kinds().filter(({ id }) => !pinned.size || pinned.has(String(id)))),
  )

  const messages = createMessages()
  // The routes replace this array and never change it in place, so `messages` stays complete.
  let unread = messages
  // Needs a category from 1 to 6. For 3 it returns the path of `msgEngin` with `?category=3`.
  const pageFor = (category: number) => {
    const [, page] = categories[category - 1]!
    return `/pages/home/homeAgency/msgPage/${page}/${page}?category=${category}`
  }
  app.get('/msg/api/notifyContent/getUnreadNotifyListByReceiver', () =>
    ok(unread.map(({ uuid, title, category }) => ({ id: uuid, title, appUrl: pageFor(category) }))),
  )
  app.get('/msg/api/bizCategory/getBizCategoryCount', () =>
    ok(
      categories.map(([typeName, , icon, des], i) => ({
        id: i + 1,
        typeName,
        des,
        pic: `/agency/${icon}.png`,
        count: unread.filter(({ category }) => category === i + 1).length,
        appUrl: pageFor(i + 1),
      })),
    ),
  )
  app.get('/msg/api/notifyContent/getUnreadNotifyListByCategory', c => {
    const { rows, total } = pageOf(
      unread.filter(({ category }) => category === Number(c.req.query('category'))),
      c.req.query(),
    )
    return ok(rows, { total })
  })
  app.post('/msg/api/notifyContent/updateStatus', async c => {
    const { uuids } = await c.req.json<{ uuids: string[] }>()
    unread = unread.filter(({ uuid }) => !uuids.includes(uuid))
    return ok()
  })
  app.post('/msg/api/notifyContent/clearMsg', async c => {
    const { bizCategory } = await c.req.json<{ bizCategory: number | string }>()
    // The category may come as a string such as '1', so it is converted before the strict
    // comparison.
    unread = unread.filter(({ category }) => category !== Number(bizCategory))
    return ok()
  })
  app.get('/msg/notice.html', c => {
    // Searches all messages rather than the unread ones, so a notice still opens after it was
    // marked as read.
    const notice = messages.find(({ uuid }) => uuid === c.req.query('uuid'))
    if (!notice) return htmlPage('通知已撤回', '')
    const { title, bizTypeName, sendTime, content } = notice
    return htmlPage(title, `<p><small>${bizTypeName} ${sendTime}</small></p><p>${content}</p>`)
  })
}
