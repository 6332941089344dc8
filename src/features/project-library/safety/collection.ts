/*
 * Shows the safety checks of one project as a table. The rows are fetched by project number, then
 * each gets a computed `left` before the columns read it. Three of the count columns lead to the
 * detail page of their check.
 */
import { defineTable, type CellHandler } from '@/engines/table/table'
import { formatDate } from '@/platform/dates'
import { remaining } from '@/platform/figures'
import { open } from '@/screens/stack'
import { listSafetyChecks, type SafetyCheck } from '../api'
import { projectOf, projectTitle } from '../shownProject'

interface Row extends SafetyCheck {
  left: string
}
const detailLink: { green: 'always'; open: CellHandler<Row> } = {
  green: 'always',
  // The project's fields go along with the id, so that the next page still knows which project it
  // belongs to.
  open: ({ row, query }) =>
    open(
      '/pages/modules/engManage/project/projectDetail/security-check-collect/security-check-collect-detail',
      { ...projectOf(query), id: row.id },
    ),
}

/** The safety checks of a project, with the number of problems found and fixed. */
export default defineTable<Row>({
  title: query => projectTitle('安全检查', query),
  rotation: 'none',
  request: query => listSafetyChecks({ projectNumber: projectOf(query).projectNumber }),
  // Copies each row, because `left` doesn't come with the response but is worked out from
  // `problemNum` and `downNum`.
  prepare: rows => rows.map(row => ({ ...row, left: remaining(row.problemNum, row.downNum) })),
  columns: [
    ['检查时间', 'commitTime', { width: 52, template: row => formatDate(row.commitTime).slice(5) }],
    ['检查总数', 'problemNum', { width: 52, ...detailLink }],
    ['总得分', 'score', { width: 52 }],
    ['整改时间', 'updateTime', { width: 52, template: row => formatDate(row.updateTime).slice(5) }],
    ['整改数', 'downNum', { width: 52, ...detailLink }],
    ['未整改', 'left', { width: 52, ...detailLink }],
  ],
})
