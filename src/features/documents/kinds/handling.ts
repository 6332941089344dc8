import { useUser } from '@/backend/user'
import { isOk, textOf } from '@/backend/wire'
import type { Deciding } from '@/engines/approval/application'
import { approvalKind } from '@/engines/approval/kind'
import { own, section } from '@/engines/record/sections'
import { emit, on } from '@/screens/events'
import { open } from '@/screens/stack'
import Distribution from '../Distribution.vue'
import {
  rvHandleDetail,
  rvHandledList,
  rvHandleList,
  rvHandleUpdate,
  type Instructed,
} from '../api'
import {
  instructions,
  receivedCover,
  receivedLines,
  receivedList,
  written,
  type ReceivedRow,
} from '../received'

const chosenIn = ({ entered }: Deciding) => (entered.phrases ?? []) as string[]

/** Documents that somebody has to handle as the leaders have instructed. */
export default approvalKind<ReceivedRow, Instructed>({
  ...receivedList('m.create_time'),
  ...written,
  tabs: [
    { text: '待办理', load: rvHandleList },
    { text: '已办理', load: rvHandledList },
  ],
  setup: ({ drop }) =>
    on<string>('documentHandled', manageId => drop(row => textOf(row.manageId) === manageId)),
  card: row => receivedLines(row, row.manageDeptName),
  open: ({ deptId, swId, manageId, status }) =>
    open('/pages/modules/officeAuto/homeCollaborate/page/rvFiles/rvHandleDetail', {
      deptId,
      createDeptId: deptId,
      swid: swId,
      manageId,
      status,
    }),

  key: 'manageId',
  form: ({ query: { manageId }, ask }) => manageId && ask(rvHandleDetail, manageId)?.data,
  detail: ({ form }) => [
    section('', receivedCover(form), own(Distribution)),
    instructions(form.contents),
  ],
  canDecide: ({ query }) => query.status === '0',
  extra: { ticksAll: true },
  phrases: ({ form }) => form.shortcuts,
  /** The server wants to know which phrases were chosen. A second tap takes one back. */
  tapPhrase({ dictLabel, dictValue }, { deciding }) {
    const [words, id] = [`${textOf(dictLabel)}。`, textOf(dictValue)]
    const ids = chosenIn(deciding)
    const isChosen = ids.includes(id)
    deciding.entered = { phrases: isChosen ? ids.filter(each => each !== id) : [...ids, id] }
    const { comment } = deciding
    deciding.comment = (isChosen ? comment.replace(words, () => '') : comment + words).slice(0, 180)
  },
  agreeText: '办理',
  refuseText: false,
  buttons: ({ extra }) => [{ text: '分发', open: () => (extra.distributes = true) }],
  async decide({ comment }, { query: { manageId }, deciding }) {
    const answer = await rvHandleUpdate({
      userId: useUser().userId,
      content: comment.trim(),
      contentIds: chosenIn(deciding).join(','),
      manageId,
    })
    if (isOk(answer)) emit('documentHandled', manageId)
    return answer
  },
})
