/*
 * Requests the progress nodes of the project whose number is in the query, and shows the name,
 * dates and percentage of each in a table.
 */
import { defineTable } from '@/engines/table/table'

interface Node {
  progressName: string
  actBeginDate: string
  actEndDate: string
  progressValue: number
}
export default defineTable<Node>({
  rotation: 'none',
  loadOnce: true,
  request: ({ projectNumber }) => [
    '/gcgl/api/pmProcessNodePercent/uniApp/progressInfo',
    { projectNumber },
  ],
  columns: [
    ['节点名称', 'progressName', { width: 84 }],
    ['开始时间', 'actBeginDate', { width: 90 }],
    ['结束时间', 'actEndDate', { width: 90 }],
    ['百分比', 'progressValue', { width: 56 }],
  ],
})
