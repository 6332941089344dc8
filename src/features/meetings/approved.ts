import { expectRows } from '@/backend/loading'
import { textOf } from '@/backend/response'
import { defineList } from '@/engines/list/list'
import { open } from '@/screens/stack'
import { previewFile } from '@/widgets/preview'
import {
  getApprovedMeetings,
  getApprovedTopics,
  type ApprovedTopic,
  type Meeting,
  type TopicKind,
} from './api'
import { meetingPages } from './topicKinds'

const kinds: TopicKind[] = [
  { id: 1, name: '党委会议议题', value: 'partycommittee' },
  { id: 2, name: '总经理办公会议议题', value: 'gmom' },
]
const counted = (count: number | '…') => (count === 0 ? '待核算' : count)

export const meetings = defineList<Meeting>({
  load: (_query, tab) => getApprovedMeetings(kinds[tab - 1]!),
  pageSize: 0,
  loadOnce: true,
  tabs: [{ text: '党委会' }, { text: '总经理办公会' }],
  heading: count => `当前会议数：${counted(count)}`,
  card: ({ name, typeName, address }) => ({
    title: name,
    lines: [
      ['会议类型', typeName],
      ['会议地点', address],
    ],
  }),
  open: ({ id }) => open(`${meetingPages}/topicApprovaled/showMeetTopics`, { id }),
})

/** The approved topics of one meeting, in their order. */
export const topics = defineList<ApprovedTopic & { place: number }>({
  async load(_query, _tab, { id = '' }) {
    if (!id) return { code: 200, rows: [] }
    const { rows } = expectRows<ApprovedTopic>(await getApprovedTopics(id))
    return { code: 200, rows: rows.map((row, i) => ({ ...row, place: i + 1 })) }
  },
  pageSize: 0,
  loadOnce: true,
  heading: count => `已审批通过议题数：${counted(count)}`,
  card: ({ place, name, remark, reportName, deptName }) => ({
    title: `${place}. ${textOf(name)}${remark ? `（${remark}）` : ''}`,
    lines: [
      ['汇报人', reportName],
      ['汇报部门', deptName],
    ],
  }),
  open: ({ url }) => url && previewFile(textOf(url)),
})
