import { useStepList } from '@/backend/approvalCentre'
import { queryOf } from '@/backend/request'
import { isCode, textOf, type Wire } from '@/backend/wire'
import { stepFrom } from '@/engines/approval/history'
import { waitingAndDone, type Application, type Backend, type Load } from '@/engines/approval/kind'
import type { Link } from '@/engines/approval/sections'
import { previewForm } from '@/widgets/viewing'

const words: Record<string, string> = { 1: '待审批', 2: '已通过', 3: '已驳回' }
export const statusText = ({ aStatus }: Wire) => words[textOf(aStatus)]

/** The back-end of the fixed assets. The row is the form; only its items are asked for. */
export const fixedAssets = (
  type: 'use' | 'check' | 'buy' | 'scrap',
  { todoList, doneList, approval }: Record<'todoList' | 'doneList' | 'approval', Load>,
): Backend => ({
  type,
  tabs: waitingAndDone(todoList, doneList),
  title: row => `${textOf(row.deptName)} ${textOf(row.applyUserName)}的申请`,
  card: [],
  ticks: true,
  canDecide: ({ row }) => isCode(row.aStatus, 1),
  history: ({ row, ask }) => ask('history', () => useStepList({ bzId: row.id, type }))?.rows,
  step: stepFrom({ title: 'deptName', time: 'time', outcome: 'type', remark: 'des' }),
  decide: ({ agree, comment }, { row }) =>
    approval({ ids: [row.id], approvalDes: comment, approvalStatus: agree ? 2 : 3 }),
})

export const items =
  (list: Load) =>
  ({ row, ask }: Application) =>
    ask('items', () => list({ id: row.id }))?.rows
export const printed =
  (path: string) =>
  ({ row }: Application): Link[] => [
    { text: '查看审批单', open: () => previewForm(`${path}?${queryOf({ id: row.id ?? '' })}`) },
  ]
