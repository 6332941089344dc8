import { get, post, queryOf, quietly } from '@/backend/request'
import { isCode, textOf, type Wire } from '@/backend/wire'
import { stepFrom } from '@/engines/approval/history'
import { waitingAndDone, type Application, type Backend } from '@/engines/approval/kind'
import type { Link } from '@/engines/approval/sections'
import { previewForm } from '@/widgets/viewing'

interface Paths {
  todoList: string
  doneList: string
  approval: string
}
const words: Record<string, string> = { 1: '待审批', 2: '已通过', 3: '已驳回' }
export const statusText = ({ aStatus }: Wire) => words[textOf(aStatus)]

/** The back-end of the fixed assets. The row is the form; only its items are asked for. */
export const fixedAssets = (type: 'use' | 'check' | 'buy' | 'scrap', paths: Paths): Backend => ({
  type,
  tabs: waitingAndDone(
    query => get(paths.todoList, query, ...quietly),
    query => get(paths.doneList, query, ...quietly),
  ),
  title: row => `${textOf(row.deptName)} ${textOf(row.applyUserName)}的申请`,
  card: [],
  ticks: true,
  canDecide: ({ row }) => isCode(row.aStatus, 1),
  history: ({ row, ask }) =>
    ask('history', () => get('/gdzc/api/approvalList', { bzId: row.id, type }, ...quietly))?.rows,
  step: stepFrom({ title: 'deptName', time: 'time', outcome: 'type', remark: 'des' }),
  decide: ({ agree, comment }, { row }) =>
    post(paths.approval, { ids: [row.id], approvalDes: comment, approvalStatus: agree ? 2 : 3 }),
})

export const items =
  (path: string) =>
  ({ row, ask }: Application) =>
    ask('items', () => get(path, { id: row.id }, ...quietly))?.rows
export const printed =
  (path: string) =>
  ({ row }: Application): Link[] => [
    { text: '查看审批单', open: () => previewForm(`${path}?${queryOf({ id: row.id ?? '' })}`) },
  ]
