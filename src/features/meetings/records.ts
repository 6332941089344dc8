/*
 * Turns filed topics and room bookings into cards for the lists of one month. Both kinds of card
 * take their state from the same table of labels, and both lists can share the monthly total.
 */
import { textOf, labelAt, type Unchecked } from '@/backend/response'
import type { Card } from '@/engines/list/list'
import { defineMonthList } from '@/engines/list/monthList'
import { getBookings, topicStates, type FiledRoom, type FiledTopic } from './api'

/**
 * The numeric state is a position in topicStates, so the order of those labels matters.
 */
const stateOf = ({ procStatus }: { procStatus?: unknown }) => labelAt(procStatus, ...topicStates)
/** "1" means no, any other value yes. */
const yesOrNo = (value: unknown) => (textOf(value) === '1' ? '否' : '是')

export const topicCard = (topic: Unchecked<FiledTopic>): Card => ({
  title: topic.name,
  lines: [
    ['议题内容', topic.context],
    ['汇报人员', topic.reportName],
    ['申请时间', topic.createTime],
    ['审核状态', stateOf(topic)],
    ['议题备注', topic.remark],
  ],
})
export const monthTotal = {
  // Three rows give 3, while an empty month gives the text 待核算 instead of 0.
  of: (rows: object[]) => rows.length || '待核算',
  caption: '当月累计申请数',
}

export const rooms = defineMonthList<FiledRoom>({
  // The month is passed on as createTime, which the service matches against the filing time.
  load: createTime => getBookings({ createTime }),
  total: monthTotal,
  card: room => ({
    title: room.meetRoomName,
    lines: [
      ['所属会议', room.tmeetsName],
      ['参会人数', room.peopleNumber],
      ['开始时间', room.startTime],
      ['结束时间', room.stopTime],
      ['申请时间', room.createTime],
      ['是否需要综合管理部协助', yesOrNo(room.isHelp)],
      ['是否需要提前通知分管领导', yesOrNo(room.isNoticeLeader)],
      ['审核状态', stateOf(room)],
      ['议题备注', room.remark],
    ],
  }),
})
