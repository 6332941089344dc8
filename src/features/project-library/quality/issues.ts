/*
 * Builds a page of three tables stacked below the site pictures, all filled from one quality
 * response. issueTable makes each table from a key of that response, which selects its rows and
 * sets the type that its columns are checked against. Status codes become labels, and dates are
 * formatted as the cells are drawn.
 */
import { shareInFlight } from '@/backend/loading'
import { listOf, textOf, labelAt } from '@/backend/response'
import { defineTable, type Columns, type StackedTables } from '@/engines/table/table'
import { formatDateTime } from '@/platform/dates'
import { getQualityDetail, type QualityDetail } from '../api'
import SitePictures from './SitePictures.vue'

/**
 * The position is the status code: 0 is 已报验 and 5 is 等待复查. Changing the order would mislabel the
 * rows of two tables.
 */
const states = [
  '已报验',
  '报验不合格',
  '报验合格,等待现场检查',
  '现场检查不合格',
  '现场检查合格',
  '等待复查',
]

/** All tables need this response at the same time, so they share one request. */
const getIssues = shareInFlight(getQualityDetail)
/**
 * A query without a project number gives an empty string, so getIssues gets a string in either
 * case.
 */
const loadIssues = ({ projectNumber = '' }: Record<string, string | undefined>) =>
  getIssues(projectNumber)

const issueTable = <Key extends keyof QualityDetail>(
  key: Key,
  heading: string,
  columns: Columns<QualityDetail[Key][number]>,
) =>
  defineTable<QualityDetail[Key][number]>({
    heading,
    request: loadIssues,
    loadOnce: true,
    // Both the data and the list under the key may be null. The table then has no rows and shows
    // its empty text.
    rows: ({ data }) => listOf((data as QualityDetail | null | undefined)?.[key]),
    columns,
    empty: '暂无更多数据',
  })

const page: StackedTables = {
  rotation: 'none',
  above: SitePictures,
  stack: [
    issueTable('tenInspection', '最新十条报验记录', [
      ['报验时间', 'applyTime', { template: row => formatDateTime(row.applyTime), width: 136 }],
      ['报验内容', 'comment', { width: 160 }],
      ['本次报验造价信息', 'costTotal'],
      ['当前状态', 'status', { template: row => labelAt(row.status, ...states) }],
      ['是否抽检', 'examinerName', { template: row => (textOf(row.examinerName) ? '是' : '否') }],
    ]),
    issueTable('tenCheck', '最新十条抽检记录', [
      [
        '抽检时间',
        'dataExamTime',
        { template: row => formatDateTime(row.dataExamTime), width: 136 },
      ],
      ['抽检内容', 'comment', { width: 160 }],
      ['抽检问题', 'onSiteInspectionDesc', { width: 160 }],
      ['问题总分', 'finalScore'],
      ['当前状态', 'status', { template: row => labelAt(row.status, ...states) }],
    ]),
    issueTable('commonProblem', '常见问题排行榜', [
      ['累计次数', 'problemCodeNum', { width: 56 }],
      ['问题编号', 'problemCode'],
      ['分部分项工程名称', 'segmentPartName', { width: 120 }],
      ['检验批/关键工序', 'inspectionLotAndKeyProcess', { width: 120 }],
      ['重要指标', 'keyIndicator', { width: 120 }],
      ['问题详细描述', 'problemDesc', { width: 200 }],
    ]),
  ],
}
export default page
