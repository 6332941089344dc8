import type { TopicKind } from './api'

export const meetingPages = '/pages/modules/officeAuto/homeCollaborate/page/meet'
/** `value` is the path segment of the kind's endpoints. */
export const topicKinds: TopicKind[] = [
  { id: 0, name: '普通会议议题', value: 'tmeet' },
  { id: 1, name: '党委会议议题', value: 'partycommittee' },
  { id: 2, name: '总经办会议议题', value: 'gmom' },
]
