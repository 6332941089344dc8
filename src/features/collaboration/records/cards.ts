import { textOf } from '@/backend/wire'
import { linesOf, type Card, type Line } from '@/engines/list/list'
import type { KqOwnRecord, KqRecordType } from '../api'

/** How the record of each kind of attendance application looks in the applicant's list. */
type ToCard = (record: KqOwnRecord) => Card
const card =
  (
    head: (record: KqOwnRecord) => [title?: string | number, aside?: string | number],
    ...lines: Line<KqOwnRecord>[]
  ): ToCard =>
  record => {
    const [title = '', aside = ''] = head(record).map(textOf)
    return { title, aside, lines: linesOf(record, lines) }
  }
const state = ['审核状态', 'procStatusName'] as const
const filed = ['申请时间', 'createTime'] as const
const period = [
  ['开始时间', 'startDate'],
  ['结束时间', 'endDate'],
] as const

export const cards: Record<KqRecordType, ToCard> = {
  overtime: card(
    ({ typeName, date }) => [typeName, date],
    state,
    filed,
    ['加班事由', 'reason'],
    ['加班时长', 'day'],
    ['加班类型', 'dayTypeName'],
  ),
  leave: card(
    ({ typeName, day }) => [typeName, `${day ?? ''}天`],
    ...period,
    ['请假时间', ({ day, halfDayName }) => (Number(day) === 0.5 ? (halfDayName ?? '') : undefined)],
    state,
    filed,
    ['请假原因', 'reason'],
  ),
  travel: card(
    ({ date }) => ['出差', `${date ?? ''}天`],
    ...period,
    state,
    filed,
    ['出差事由', 'reason'],
    ['陪同人员', ({ userList, nickNameStr }) => (userList?.length ? nickNameStr : '无')],
  ),
  epidemic: card(() => ['外出审批'], ...period, state, filed, ['事由', 'reason']),
  writeoff: card(({ typeName, date }) => [typeName, date], state, filed, ['核销原因', 'reason']),
  out: card(
    () => ['外出审批'],
    ['外出出发时间', 'startDate'],
    ['外出返回时间', 'endDate'],
    state,
    filed,
    ['事由', 'reason'],
    ['出发地点', 'startPlace'],
    ['途径地点', 'routePlace'],
    ['到达地点', 'endPlace'],
    ['交通方式', 'transport'],
    ['用餐方式', 'meals'],
  ),
  onduty: card(
    ({ params }) => [params?.type],
    ['申请人', ({ params }) => params?.userName ?? ''],
    ['值班日期', 'date'],
    ['换班日期', ({ toDate }) => toDate || undefined],
    ['更换类型', ({ params }) => params?.type ?? ''],
    ['审核状态', ({ params }) => params?.state ?? ''],
    filed,
    ['申请理由', 'reason'],
  ),
}
