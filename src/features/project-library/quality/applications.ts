/*
 * Shows the inspection applications of one project in a table whose rows open a detail screen.
 * projectOf finds the project for the query, and its number selects the applications to load. A
 * tap calls it again for the project's name.
 */
import { textOf } from '@/backend/response'
import { defineTable } from '@/engines/table/table'
import { formatDate } from '@/platform/dates'
import { open } from '@/screens/stack'
import { projectOf, projectTitle } from '../shownProject'

interface Application {
  applyTime: string
  /** The inspector who has claimed the application. */
  examinerId?: number
  problemNum: number
  totalScore: number
  statusString: string
}

/** The applications of a site for an inspection (报验). */
export default defineTable<Application>({
  title: query => projectTitle('质量检查', query),
  rotation: 'none',
  loadOnce: true,
  request: query => [
    '/gcgl/api/kestrel/common/getAllInspectionByProjectNumber',
    { projectNumber: projectOf(query).projectNumber },
  ],
  columns: [
    ['报验时间', 'applyTime', { width: 90, template: row => formatDate(row.applyTime) }],
    [
      '是否认领',
      'examinerId',
      { width: 42, template: row => (textOf(row.examinerId) ? '是' : '否') },
    ],
    ['问题个数', 'problemNum', { width: 42 }],
    ['总扣分', 'totalScore', { width: 56 }],
    ['状态', 'statusString', { width: 90 }],
  ],
  // Passes the whole row on, and the project's name beside it because an application doesn't
  // contain one.
  open: ({ row, query }) =>
    open('/pages/modules/engManage/project/projectDetail/quality-check/quality-check-detail', {
      qualityInfo: row,
      projectName: projectOf(query).projectName,
    }),
})
