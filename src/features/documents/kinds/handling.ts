import { isOk, textOf } from '@/backend/response'
import { storedUserId } from '@/backend/user'
import { addPhrase } from '@/engines/approval/application'
import { defineApproval } from '@/engines/approval/kind'
import { section } from '@/engines/record/sections'
import { event } from '@/screens/events'
import { open } from '@/screens/stack'
import {
  rvHandleDetail,
  rvHandledList,
  rvHandleList,
  rvHandleUpdate,
  type Instructed,
} from '../api'
import Distribution from '../Distribution.vue'
import {
  instructions,
  receivedCover,
  receivedLines,
  receivedList,
  commentOptions,
  type ReceivedRow,
} from '../received'

interface SelectedPhrases {
  /** The ids of the selected phrases, comma-separated. */
  contentIds: string
}

const handled = event<string>()

/** Received documents to be handled as the leaders have instructed (收文办理). */
export default defineApproval<ReceivedRow, Instructed, SelectedPhrases>({
  ...receivedList('m.create_time'),
  ...commentOptions,
  tabs: [
    { text: '待办理', load: rvHandleList },
    { text: '已办理', load: rvHandledList },
  ],
  setup: ({ removeRows }) =>
    handled.on(manageId => removeRows(row => textOf(row.manageId) === manageId)),
  title: row => textOf(row.title),
  card: row => receivedLines(row, row.manageDeptName),
  open: ({ deptId, swId, manageId, status }) =>
    open('/pages/modules/officeAuto/homeCollaborate/page/rvFiles/rvHandleDetail', {
      deptId,
      createDeptId: deptId,
      swid: swId,
      manageId,
      status,
    }),

  requiredParam: 'manageId',
  form: ({ query: { manageId }, load }) => manageId && load(rvHandleDetail, manageId)?.data,
  detail: ({ form }) => [section('', receivedCover(form)), instructions(form.contents)],
  canDecide: ({ query }) => query.status === '0',
  initialValues: () => ({ contentIds: '' }),
  phrases: ({ form }) => form.shortcuts,
  /** Adds a phrase to the comment. A second tap removes it. The server also gets the ids of the phrases. */
  onPhraseTap({ dictLabel, dictValue }, { decisionForm }) {
    const [words, id] = [`${textOf(dictLabel)}。`, textOf(dictValue)]
    const ids = textOf(decisionForm.entered.contentIds).split(',').filter(Boolean)
    const isSelected = ids.includes(id)
    const selectedIds = isSelected ? ids.filter(each => each !== id) : [...ids, id]
    decisionForm.entered.contentIds = selectedIds.join()
    const { comment } = decisionForm
    decisionForm.comment = isSelected
      ? comment.replace(words, () => '')
      : addPhrase(comment, dictLabel)
  },
  agreeText: '办理',
  refuseText: false,
  buttons: () => [{ component: Distribution, props: { ticksAll: true } }],
  async decide({ comment, entered }, { query: { manageId } }) {
    const response = await rvHandleUpdate({
      userId: storedUserId(),
      content: comment.trim(),
      contentIds: entered.contentIds ?? '',
      manageId,
    })
    if (isOk(response)) handled.emit(textOf(manageId))
    return response
  },
})
