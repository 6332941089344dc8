import { defineTable, labelsOf, rowsOf, type Table } from '@/engines/table/table'

/** A statistic table of one theme, with the months that the back-end names. */
const live = <Row extends object>(
  heading: string,
  endpoint: string,
  { columns, periods }: Pick<Table<Row>, 'columns' | 'periods'>,
) =>
  defineTable<Row>({
    heading,
    once: true,
    turning: 'upright',
    request: ({ date }) =>
      date
        ? [`/dev-api/smart-office/statistic/${endpoint}`, { date: date.replace('-', '') }]
        : undefined,
    onlyOk: true,
    rows: answer => (labelsOf(answer).length ? rowsOf<Row>(answer) : []),
    empty: '数据为空',
    columns,
    periods,
  })

export const meet = live<{ deptName: string; totalNum: number }>('会议每日统计表', 'meetMonth', {
  columns: [
    ['主办部门', 'deptName'],
    ['会议总次数', 'totalNum'],
  ],
  periods: [
    ['工作会议', 'meetWorkNum'],
    ['业务会议', 'meetBusinessNum'],
  ],
})
