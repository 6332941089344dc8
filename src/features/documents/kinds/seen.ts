/*
 * Defines two lists of received documents and the detail page behind them, built as approvals
 * without a decision. A tapped row passes its ids to the detail page as the query from which
 * `form` requests the document. The cover, the leaders' instructions and the handlers' opinions
 * are drawn from that answer. The two exports differ in their request, their heading and the
 * number of readers.
 */
import { isCode } from '@/backend/wire'
import { approvalKind, type Load } from '@/engines/approval/kind'
import { own, remarks, section } from '@/engines/record/sections'
import { on } from '@/screens/events'
import { open } from '@/screens/stack'
import Distribution from '../Distribution.vue'
import { receiveList, rFileDetail, rvRecordList, type Seen } from '../api'
import {
  instructions,
  opinion,
  receivedCover,
  receivedLines,
  receivedList,
  type ReceivedRow,
} from '../received'

/** Documents to read, and to give to further people. */
const seen = (load: Load, what: string, countsReaders: boolean) =>
  approvalKind<ReceivedRow, Seen>({
    ...receivedList('s.create_time'),
    tabs: [{ text: '', load }],
    heading: count => `当前累计${what}(条):${count}`,
    // A document given to somebody changes the number of readers, so the list reloads on this
    // event.
    setup: ({ refresh }) => on('documentGiven', refresh),
    card: row => [...receivedLines(row, row.deptName), countsReaders && ['已分发数', row.allotNum]],
    open: ({ id, deptId, createDept }) =>
      open('/pages/modules/officeAuto/homeCollaborate/page/rvFiles/rvDetails', {
        swid: id,
        deptId,
        createDeptId: createDept,
      }),

    key: 'swid',
    form: ({ query: { swid, deptId, createDeptId }, ask }) =>
      ask(rFileDetail, { swid, deptId, createDeptId })?.data,
    detail: ({ form }) => [
      section('', receivedCover(form), own(Distribution)),
      instructions(form.instructionContents),
      remarks('负责人意见', form.manageContents, each =>
        opinion(each, isCode(each.status, 1) ? each.content || '""' : '未办理'),
      ),
    ],
    canDecide: () => true,
    buttonsOnly: () => true,
    agreeText: false,
    refuseText: false,
    buttons: ({ extra }) => [{ text: '分发', open: () => (extra.distributes = true) }],
    // Nothing is sent: the one button only sets `extra.distributes`.
    decide: async () => undefined,
  })

export default seen(receiveList, '可查看文件', true)
export const records = seen(rvRecordList, '文件', false)
