import { isOk, textOf } from '@/backend/response'
import { defineApproval } from '@/engines/approval/kind'
import { section } from '@/engines/record/sections'
import { event } from '@/screens/events'
import { open } from '@/screens/stack'
import { rvCheckDetail, rvCheckedList, rvCheckHandle, rvCheckList, type Instructed } from '../api'
import {
  instructions,
  receivedCover,
  receivedLines,
  receivedList,
  commentOptions,
  type ReceivedRow,
} from '../received'

/** Identifies a row: a document is in the list once for each department that it waits for. */
const rowKey = (...keys: unknown[]) => keys.map(textOf).join()
const instructed = event<string>()

/** Received documents on which a leader writes instructions (收文审批). */
export default defineApproval<ReceivedRow, Instructed>({
  ...receivedList('t.create_time'),
  ...commentOptions,
  title: row => textOf(row.title),
  card: row => receivedLines(row, row.deptName),
  tabs: [
    { text: '待审批', load: rvCheckList },
    { text: '已审批', load: rvCheckedList },
  ],
  setup: ({ removeRows }) =>
    instructed.on(name => removeRows(row => rowKey(row.id, row.deptId, row.procId) === name)),
  open: ({ id, deptId, procId }, tab) =>
    open('/pages/modules/officeAuto/homeCollaborate/page/rvFiles/rvCheckDetail', {
      swid: id,
      deptId,
      procId,
      status: tab - 1,
    }),

  requiredParam: 'swid',
  form: ({ query: { swid, deptId, procId }, load }) =>
    load(rvCheckDetail, { swid, deptId, procId })?.data,
  detail: ({ form }) => [section('', receivedCover(form, true)), instructions(form.contents)],
  canDecide: ({ query }) => query.status === '0',
  alwaysShowComment: true,
  phrases: ({ form }) => form.shortcuts,
  agreeText: '提交',
  refuseText: '退回',
  async decide({ agree, comment }, { query: { swid, deptId, procId } }) {
    const response = await rvCheckHandle({
      swid,
      content: comment.trim(),
      procId,
      status: agree ? 2 : 3,
    })
    if (isOk(response)) instructed.emit(rowKey(swid, deptId, procId))
    return response
  },
})
