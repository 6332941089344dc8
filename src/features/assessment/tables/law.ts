import { listOf, recordOf, textOf } from '@/backend/response'
import { defineTable, drillDown } from '@/engines/table/table'
import { formatDate } from '@/platform/dates'
import { open } from '@/screens/stack'
import { previewPdf } from '@/widgets/preview'
import { liveTable, reviewTable, sampleTables } from '../statistics'

const heading = '集团起诉案件管理统计表'

interface Company {
  deptName: string
  no: string
  totalNum: number
  deptId: number
  /** The number of cases at a stage in a period. Periods are numbered from 0. */
  [count: `${'ja' | 'zx' | 'sl' | 'qs'}Num${number}`]: number
}
const stages = [
  ['已结案', 'jaNum'],
  ['已执行', 'zxNum'],
  ['已审理', 'slNum'],
  ['已起诉', 'qsNum'],
] as const

const companies = liveTable<Company>(heading, '', {
  request: ({ date }) =>
    date
      ? ['/dev-api/law/lawStatistics/statisticYearMonth', { vYear: date.slice(0, 4) }]
      : undefined,
  isTotal: undefined,
  columns: (_query, labels) => [
    ['公司名称', 'deptName'],
    ['序号', 'no'],
    ['案件数', 'totalNum'],
    ...labels.map((label, i) => {
      const more = drillDown<Company>(({ row: { deptId }, query: { date, name } }) =>
        open('/pages/modules/officeAuto/blocAssess/assessRank/table/sue/month', {
          year: label,
          date: date?.slice(0, 4),
          name,
          deptId,
        }),
      )
      return [
        label,
        stages.map(([title, field]) => [title, `${field}${i}`, more] as const),
      ] as const
    }),
  ],
})

interface LawCase {
  causeOfAction: string
  no: string
  plaintiff: string
  defendant: string
  typeName: string
  money: number
  caseId: string
  lawFirm: string
  lawyer: string
  lawyerFee: number
  /** How the fee is charged. */
  style: string
  createTime: string
  second: string
  appeal: string
  fileList: { fileUrl: string }[]
}
/** The cases of one company in a year. */
const cases = defineTable<LawCase>({
  heading,
  loadOnce: true,
  rotation: 'portrait',
  scrollFirstColumn: true,
  onlyOk: true,
  request: ({ date, deptId }) => [
    '/dev-api/law/lawStatistics/statisticCaeseDetail',
    { date, deptId },
  ],
  columns: [
    [
      '基本信息',
      [
        ['案件', 'causeOfAction'],
        ['序号', 'no'],
      ],
    ],
    [
      '案件当事人',
      [
        ['原告', 'plaintiff'],
        ['被告', 'defendant'],
      ],
    ],
    [
      '案件性质',
      [
        ['类型', 'typeName'],
        ['标的金额', 'money'],
        ['案件号', 'caseId'],
      ],
    ],
    [
      '代理律师',
      [
        ['律所名称', 'lawFirm'],
        ['律师名字', 'lawyer'],
        ['费用', 'lawyerFee'],
        ['计费方式', 'style'],
      ],
    ],
    [
      '案件阶段',
      [
        [
          '一审',
          'createTime',
          {
            green: 'always',
            template: ({ createTime }) => formatDate(createTime),
            open({ row }) {
              const file = textOf(recordOf(listOf(row.fileList)[0])?.fileUrl)
              if (file) previewPdf(file)
            },
          },
        ],
        ['二审', 'second'],
        ['申诉', 'appeal'],
      ],
    ],
  ],
})

export const sue = { ...companies, month: cases }

export const assist = sampleTables('assist', {
  heading: '集团协助案件管理统计表',
  columns: ['公司名称', '案件数'],
  parts: ['已受理', '已处理', '已协助', '未协助'],
  companies: 2,
  periods: 1,
  leads: 'cell',
})

export const contract = reviewTable('合同管理统计表', 'lawDetail')

export const bidding = reviewTable('招标文件统计表', 'purchaseDetail')
