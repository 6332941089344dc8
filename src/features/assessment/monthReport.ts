import { textOf, type Unchecked, type ApiRecord } from '@/backend/response'
import type { BarGraph } from '@/engines/chart/barChart'

/** A figure with its unit, and its field in the response. */
type Figure = readonly [caption: string, unit: string, field?: string]
export interface Theme {
  name: string
  /** The path segment of its table. */
  table?: string
  /** The endpoint of its figures. */
  endpoint?: string
  figures: Figure[]
}

/** Returns figures that have the same unit. */
const inUnit = (unit: string, ...captions: string[]): Figure[] =>
  captions.map(caption => [caption, unit])
const reviewed: Figure[] = [
  ['累计审核', '件', 'totalCheckNum'],
  ['本月审核', '件', 'monthCheckNum'],
  ['累计金额', '万元', 'totalMoneyNum'],
  ['本月金额', '万元', 'monthMoneyNum'],
]

/** The themes by which each department is assessed. */
export const reports: Record<string, Theme[]> = {
  计划统计部: [
    {
      name: '款项审核',
      table: 'projectFunds',
      endpoint: 'moneyCheck',
      figures: [
        ['累计审核', '万元'],
        ['本月申报', '万元', 'report'],
        ['本月审核', '万元'],
        ['审减率', '%', 'rate'],
      ],
    },
    {
      name: '招采工作',
      table: 'purchase',
      endpoint: 'purchase',
      figures: [
        ['审核招采', '万元', 'totalMoneyNum'],
        ['本月招采', '万元', 'monthMoneyNum'],
        ['中标金额', '万元'],
        ['下浮率', '%'],
      ],
    },
    {
      name: '考核工作',
      table: 'assessmentWork',
      endpoint: 'assess',
      figures: [
        ['已立项', '个', 'project'],
        ['已开工', '个', 'start'],
        ['已竣工', '个', 'completion'],
        ['已决算', '个'],
      ],
    },
  ],
  党政综合部: [
    {
      name: '会议工作',
      table: 'meet',
      endpoint: 'meet',
      figures: [
        ['累计会议', '次', 'totalNum'],
        ['本月会议', '次', 'monthNum'],
        ['工作会议', '次', 'workNum'],
        ['业务会议', '次', 'businessNum'],
      ],
    },
    {
      name: '文宣工作',
      table: 'article',
      figures: inUnit('份', '累计文宣', '本月文宣', '对外文宣', '对内文宣'),
    },
    {
      name: '收发文',
      table: 'sw',
      endpoint: 'sfw',
      figures: [
        ['累计收文', '份', 'totalSwNum'],
        ['本月收文', '份', 'swNumMonth'],
        ['累计发文', '份', 'totalFwNum'],
        ['本月发文', '份', 'fwNumMonth'],
      ],
    },
    {
      name: '公章管理',
      table: 'seal',
      endpoint: 'seal',
      figures: [
        ['累计用章', '次', 'total'],
        ['本月用章', '次', 'month'],
        ['集团用章', '次', 'bloc'],
        ['子公司用章', '次', 'sub'],
      ],
    },
    { name: '薪酬工作', figures: inUnit('人', '加班复审', '薪酬复审', '本月新增', '本月调薪') },
    {
      name: '人事工作',
      table: 'hr',
      endpoint: 'hrInfo',
      figures: [
        ['人事总数', '人', 'total'],
        ['本月新增', '人', 'add'],
        ['本月新减', '人', 'reduce'],
        ['本月调岗', '人', 'transfer'],
      ],
    },
    {
      name: '综治工作',
      table: 'petition',
      figures: [...inUnit('件', '信访总量', '本月新增', '已处理量'), ['处理率', '%']],
    },
    {
      name: '工会工作',
      figures: [...inUnit('人', '会员总数', '本月新增', '本月新减'), ['本月慰问', '元']],
    },
    {
      name: '档案管理',
      table: 'fileManage',
      figures: inUnit('份', '档案总量', '本月入库', '本月出库', '已借未还'),
    },
  ],
  纪检监察室: [
    {
      name: '党建工作',
      table: 'party',
      endpoint: 'pt',
      figures: [
        ['党员总数', '人', 'totalNum'],
        ['本月党费', '元', 'monthNum'],
        ['本月党日', '次', 'workNum'],
        ['本月培训', '次', 'businessNum'],
      ],
    },
  ],
  财务部: [
    { name: '资金管理', figures: inUnit('万元', '累计支付', '本月支付', '累计收入', '本月收入') },
    {
      name: '支付管理',
      table: 'pay',
      figures: inUnit('万元', '征拆资金', '工程费用', '管理费用', '业务费用'),
    },
    {
      name: '收入管理',
      table: 'income',
      figures: inUnit('万元', '上级资金', '财政资金', '融资资金', '市场资金'),
    },
    {
      name: '税务管理',
      table: 'tax',
      figures: inUnit('万元', '企业所得', '个人所得', '增值税', '印发附加'),
    },
  ],
  // The back-end sends the names of these themes, and the figures of the first three.
  法务部: [
    { name: '起诉案件', table: 'sue', figures: [] },
    { name: '应诉案件', table: 'sue', figures: [] },
    { name: '协助执行', table: 'assist', figures: [] },
    { name: '合同管理', table: 'contract', endpoint: 'law', figures: reviewed },
    { name: '招标文件', table: 'bidding', endpoint: 'purchase', figures: reviewed },
  ],
  投融资部: [
    {
      name: '融资管理',
      table: 'finance',
      endpoint: 'trz',
      figures: [
        ['累计融资', '万元', 'totalNum'],
        ['本月融资', '万元', 'monthNum'],
        ['银行债券', '万元'],
        ['租赁信托', '万元'],
      ],
    },
    {
      name: '资产管理',
      table: 'assets',
      figures: inUnit('万元', '资产总额', '本月新增', '资产抵押', '本月抵押'),
    },
    {
      name: '投资管理',
      table: 'invest',
      figures: inUnit('万元', '已立项', '已开工', '已竣工', '已决算'),
    },
  ],
  招商部: [
    {
      name: '招商引资',
      table: 'promotion',
      figures: inUnit('项', '累计洽谈', '本月洽谈', '累计签约', '本月签约'),
    },
    {
      name: '招商宣传',
      table: 'publicity',
      figures: inUnit('份', '累计文宣', '本月文宣', '对外推广', '对内发布'),
    },
  ],
  总工办: [
    {
      name: '安全管理',
      table: 'safe',
      endpoint: 'safe',
      figures: [
        ['累计检查', '项', 'totalNum'],
        ['本月检查', '项', 'monthNum'],
        ['累计会议', '次'],
        ['本月会议', '次'],
      ],
    },
    {
      name: '招标采购',
      table: 'purchase',
      figures: [...inUnit('万元', '累计金额', '中标金额', '本月金额'), ['中标下浮率', '%']],
    },
    {
      name: '签证管理',
      table: 'visa',
      endpoint: 'visa',
      figures: [
        ['累计签证', '份', 'totalNum'],
        ['累计金额', '万元', 'monthNum'],
        ['累计审检', '万元'],
        ['审减率', '%'],
      ],
    },
  ],
}

/** Sample data: no service has these figures yet. */
export const sampleGraph = {
  col: ['去年当月', '当月', '上月'],
  x: ['审工程款', '招采工作', '考核工作'],
  data: [
    { name: '去年当月', data: [320, 332, 301] },
    { name: '当月', data: [150, 232, 201] },
    { name: '上月', data: [98, 77, 101] },
  ],
} satisfies BarGraph as unknown as Unchecked<BarGraph>

/** Returns a figure with its unit. Numbers are rounded up. Rates are sent with their % sign. */
export function figureOf([, unit, field]: Figure, response: ApiRecord = {}) {
  const value = textOf(field && response[field])
  if (unit === '%') return value || '0%'
  return `${Math.ceil(Number(value)) || 0}${unit}`
}
/** Returns all figures of a theme. `items` are those sent with its name, shown until `response` has loaded. */
export const figuresOf = ({ figures }: Theme, response?: ApiRecord, items: ApiRecord[] = []) =>
  Array.from({ length: Math.max(figures.length, items.length) }, (_, i) => {
    const [figure, item] = [figures[i], items[i]]
    const caption = textOf(item?.key) || figure?.[0] || ''
    const shown = figure && (response || !item) ? figureOf(figure, response) : textOf(item?.val)
    return [caption, shown] as const
  })
