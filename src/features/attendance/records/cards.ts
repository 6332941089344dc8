import { listOf, textOf, type Unchecked } from '@/backend/response'
import type { Card, CardLine } from '@/engines/list/list'
import { withUnit } from '@/platform/figures'
import type { KqOwnRecord, KqRecordType } from '../api'

type Filed = Unchecked<KqOwnRecord>

const state = ({ procStatusName }: Filed): CardLine => ['审核状态', procStatusName]
const filed = ({ createTime }: Filed): CardLine => ['申请时间', createTime]
const period = ({ startDate, endDate }: Filed): CardLine[] => [
  ['开始时间', startDate],
  ['结束时间', endDate],
]

/** The list cards of the attendance applications, by type. */
export const cards: Record<KqRecordType, (record: Filed) => Card> = {
  overtime: record => ({
    title: textOf(record.typeName),
    aside: textOf(record.date),
    lines: [
      state(record),
      filed(record),
      ['加班事由', record.reason],
      ['加班时长', record.day],
      ['加班类型', record.dayTypeName],
    ],
  }),
  leave: record => ({
    title: textOf(record.typeName),
    aside: withUnit(record.day, '天'),
    lines: [
      ...period(record),
      Number(record.day) === 0.5 && ['请假时间', record.halfDayName],
      state(record),
      filed(record),
      ['请假原因', record.reason],
    ],
  }),
  travel: record => ({
    title: '出差',
    aside: withUnit(record.date, '天'),
    lines: [
      ...period(record),
      state(record),
      filed(record),
      ['出差事由', record.reason],
      ['陪同人员', listOf(record.userList).length ? record.nickNameStr : '无'],
    ],
  }),
  epidemic: record => ({
    title: '外出审批',
    lines: [...period(record), state(record), filed(record), ['事由', record.reason]],
  }),
  writeoff: record => ({
    title: textOf(record.typeName),
    aside: textOf(record.date),
    lines: [state(record), filed(record), ['核销原因', record.reason]],
  }),
  out: record => ({
    title: '外出审批',
    lines: [
      ['外出出发时间', record.startDate],
      ['外出返回时间', record.endDate],
      state(record),
      filed(record),
      ['事由', record.reason],
      ['出发地点', record.startPlace],
      ['途径地点', record.routePlace],
      ['到达地点', record.endPlace],
      ['交通方式', record.transport],
      ['用餐方式', record.meals],
    ],
  }),
  onduty: ({ params, date, toDate, reason, ...record }) => ({
    title: textOf(params?.type),
    lines: [
      ['申请人', params?.userName],
      ['值班日期', date],
      toDate && ['换班日期', toDate],
      ['更换类型', params?.type],
      ['审核状态', params?.state],
      filed(record),
      ['申请理由', reason],
    ],
  }),
}
