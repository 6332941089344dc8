import { seededRandom } from '~/sandbox/responses'

interface Article {
  title: string
  newsTypeName: string
  daysAgo: number
  text: string[]
}
const articles: Article[] = [
  {
    title: '青梓科创园三期主体结构提前二十天封顶',
    newsTypeName: '工程动态',
    daysAgo: 1,
    text: [
      '昨日下午，随着最后一方混凝土浇筑完成，由集团承建的青梓科创园三期项目主体结构顺利封顶，较计划工期提前二十天。',
      '项目总建筑面积约十一万平方米，包括四栋研发楼和一座共享实验中心。施工期间，项目部用穿插流水的办法把砌体和机电预埋提前到主体阶段，减少了工序间的等待。',
      '项目经理介绍，下一阶段将转入幕墙和机电安装，预计明年三季度交付使用，已有十七家企业签订入驻意向书。',
    ],
  },
  {
    title: '集团召开四季度安全生产例会，部署冬季施工专项检查',
    newsTypeName: '集团要闻',
    daysAgo: 2,
    text: [
      '集团四季度安全生产例会在总部召开。会议通报了前三季度的检查情况：共检查项目六十三个次，整改闭环率百分之九十八点六。',
      '会议要求，各项目部在本月底前完成冬季施工专项自查，重点是临时用电、脚手架和宿舍取暖；自查结果通过移动端上报，由安全管理部抽查。',
    ],
  },
  {
    title: '澜州湾片区综合管廊全线贯通',
    newsTypeName: '工程动态',
    daysAgo: 4,
    text: [
      '历时十四个月，全长五点二公里的澜州湾片区综合管廊全线贯通，电力、给水、通信三类管线将陆续入廊。',
      '管廊投用后，片区主干道今后十年内无需因管线检修开挖路面。',
    ],
  },
  {
    title: '岚栖产业园本月新签约企业九家，出租率升至九成二',
    newsTypeName: '园区资讯',
    daysAgo: 6,
    text: [
      '本月岚栖产业园新签约企业九家，新增租赁面积六千八百平方米，整体出租率升至百分之九十二。',
      '园区运营部推出的“拎包入驻”标准办公间受到初创团队欢迎，首批三十间已全部租出，第二批正在装修。',
    ],
  },
  {
    title: '“青年先锋岗”授牌，五个班组获表彰',
    newsTypeName: '党建工作',
    daysAgo: 9,
    text: [
      '集团党委举行“青年先锋岗”授牌仪式，来自施工一线、物业服务和实验检测的五个班组获得表彰。',
      '获奖班组代表分享了各自的做法：图纸交底前置、维修工单两小时响应、试样全程留痕。',
    ],
  },
  {
    title: '移动办公新版上线，审批平均用时缩短四成',
    newsTypeName: '数字化',
    daysAgo: 13,
    text: [
      '新版移动办公平台上线一个月以来，共处理审批一万两千余件，平均用时由二十六小时缩短到十五小时。',
      '信息中心提醒：使用中遇到问题或有改进建议，可点击页面右下角的悬浮按钮直接反馈。',
    ],
  },
  {
    title: '物业服务中心开展冬季设备联检，覆盖二十一个园区',
    newsTypeName: '园区资讯',
    daysAgo: 16,
    text: [
      '物业服务中心组织对二十一个园区的供暖、消防和电梯设备进行联合检查，发现问题四十七项，已当场处理三十九项。',
    ],
  },
]

const day = (daysAgo: number) =>
  new Date(Date.now() - daysAgo * 86_400_000).toLocaleDateString('sv')
export const news = () =>
  articles.map(({ text, daysAgo, ...article }, i) => ({
    ...article,
    id: i + 1,
    newsDate: day(daysAgo),
    picUrl: `files/news/${i + 1}.svg`,
    content: text
      .map(
        (paragraph, at) =>
          `<p>${paragraph}</p>${at ? '' : `<p><img src="/files/news/${i + 1}.svg"></p>`}`,
      )
      .join(''),
  }))

const skies = [
  ['#bcd7f7', '#f3e9dc', '#5f7fb0'],
  ['#f7c9a0', '#fbeed9', '#8a6a7c'],
  ['#a9dbd6', '#eef6ea', '#4d8a83'],
  ['#c9c6f2', '#f6e6ee', '#6b6aa6'],
]
/** Draws a town as a sample picture. */
export function townSvg(seed: number) {
  const random = seededRandom(seed * 7919)
  const [above, below, town] = skies[seed % skies.length]!
  const houses = (from: number, to: number, opacity: number) => {
    let drawing = ''
    for (let x = -10; x < 480; x += random(34, 62)) {
      const [width, height] = [random(30, 54), random(from, to)]
      const windows = Array.from(
        { length: Math.floor(height / 16) },
        (_, i) => `M${x + 7} ${330 - height + 12 + i * 16}h${width - 14}`,
      )
      drawing += `<g opacity="${opacity}"><rect x="${x}" y="${330 - height}" width="${width}" height="${height}" rx="2" fill="${town}"/><path d="${windows.join('')}" stroke="#fff" stroke-opacity=".35" stroke-width="4" stroke-dasharray="5 5"/></g>`
    }
    return drawing
  }
  const crane = `<g transform="translate(${random(90, 300)} 60)" fill="none" stroke="#e8973a" stroke-width="5"><path d="M40 260V10M-40 30H140M40 8l-60 22M40 8l90 22M110 30v60"/><path d="M98 90h24v14H98z" fill="#e8973a"/></g>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 480 320"><defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${above}"/><stop offset="1" stop-color="${below}"/></linearGradient></defs><rect width="480" height="320" fill="url(#s)"/><circle cx="${random(60, 420)}" cy="${random(50, 90)}" r="26" fill="#fff" opacity=".75"/>${houses(110, 210, 0.35)}${seed % 3 === 1 ? crane : ''}${houses(50, 130, 0.85)}<path d="M0 306q120-14 240 0t240 0v14H0z" fill="#6fa777"/></svg>`
}
