import type { Selection, Metric, Ranked, RowTap } from '@/engines/chart/board'
import type { PeriodType } from '@/engines/chart/periods'
import { toFixed, numberOf, ratio, sum, inTenThousands } from '@/platform/figures'
import { open } from '@/screens/stack'
import type { Figure } from './api'

/** The part of a metric that all boards share. Each board adds the members and the request. */
type SharedMetric = Pick<Metric<Figure>, 'name' | 'heading' | 'value' | 'unit' | 'columns'> &
  Partial<Metric<Figure>>
type Rows = (Ranked<Figure> & { outputValue?: string })[]

const batchesOf = (rows: Rows) => sum(rows, 'currentCheckNum')
const inspected = (batches: number, average: string | number) =>
  `总计督察${batches}批次，总体平均扣分${average}`
/** Returns the summary with the average over all inspections. */
const weightedMean = (rows: Rows) => {
  const batches = batchesOf(rows)
  const points = sum(
    rows,
    ({ score, currentCheckNum }) => numberOf(score) * numberOf(currentCheckNum),
  )
  return inspected(batches, batches ? toFixed(points / batches, 2) : 0)
}
/** Returns the summary with the average over the rows, regardless of their number of inspections. */
export const plainMean = (rows: Rows) =>
  inspected(batchesOf(rows), rows.length ? toFixed(sum(rows, 'score') / rows.length, 2) : 0)

export const quality = (whose: '公司' | '项目'): SharedMetric => ({
  name: '质量',
  heading: '质量排名',
  value: ['currentAverageScore', 'totalAverageScore'],
  order: 'ascending',
  unit: '平均扣分',
  columns: [
    ['排名', 'ranking', 40],
    [`${whose}名称`, 'name', 140],
    ['平均扣分', 'score', 70],
    ['督察批次', 'currentCheckNum', 70],
  ],
  cells: ({ currentCheckNum, totalCheckNum }, { time }) => ({
    currentCheckNum: time === 'total' ? totalCheckNum : currentCheckNum,
  }),
  summary: weightedMean,
})

const outputUnit = (type: PeriodType) => (type === 'day' ? '产值(万)' : '产值(亿)')
/** Boards show the total of a day with different numbers of decimals. */
export const totalOutput =
  (dayDecimals: number) =>
  (rows: Rows, { type }: Selection) => {
    const all = sum(rows, 'score')
    return `合计产值${type === 'day' ? `${toFixed(all, dayDecimals)}万元` : `${toFixed(all, 4)}亿元`}`
  }
export const output = (whose: '公司' | '项目'): SharedMetric => ({
  name: '产值',
  heading: '产值排名',
  totalPeriods: ['year', 'month'],
  value: ['currentOutputValue', 'totalOutputValue'],
  format: (yuan, type) => (type === 'day' ? inTenThousands(yuan) : toFixed(yuan / 1e8, 4)),
  unit: outputUnit,
  columns: type => [
    ['排名', 'ranking', 50],
    [`${whose}名称`, 'name', 180],
    [outputUnit(type), 'score', 90],
  ],
  summary: totalOutput(2),
})

export const sumsPerHead = (decimals: number) => (rows: Rows) => {
  const value = sum(rows, 'outputValue')
  const people = sum(rows, 'peopleNum')
  const perHead = people ? toFixed(value / people, 2) : 0
  return `合计产值${toFixed(value, decimals)}万元，总平均人数${people}，总体人均产值${perHead}万元`
}
export const outputPerHead: SharedMetric = {
  name: '人均产值',
  heading: '人均产值排名',
  periods: ['year', 'month'],
  value: ['currentAverageOutputValue', 'totalAverageOutputValue'],
  format: yuan => inTenThousands(yuan),
  unit: '人均产值(万元/人)',
  columns: [
    ['排名', 'ranking', 36],
    ['公司名称', 'name', 84],
    ['人均产值\n(万元/人)', 'score', 66],
    ['产值(万元)', 'outputValue', 74],
    ['平均人数', 'peopleNum', 60],
  ],
  cells: ({ peopleNum }, _choice, score) => ({
    outputValue: toFixed(numberOf(peopleNum) * numberOf(score), 2),
  }),
  summary: sumsPerHead(2),
}

const leaderboard: Pick<SharedMetric, 'periods' | 'value'> = {
  periods: ['month'],
  value: ['score'],
}
export const companyRanking: SharedMetric = {
  ...leaderboard,
  name: '公司排名',
  heading: '公司排名',
  unit: '项目综合平均分',
  columns: [
    ['排名', 'ranking', 50],
    ['公司名称', 'name', 170],
    ['项目综合平均分', 'score', 100],
  ],
}
export const projectRanking: SharedMetric = {
  ...leaderboard,
  name: '项目排名',
  heading: '项目排名',
  unit: '综合得分',
  columns: [
    ['排名', 'ranking', 40],
    ['项目名称', 'name', 118],
    ['综合得分', 'score', 58],
    ['质量分', 'qualityScore', 52],
    ['进度分', 'scheduleScore', 52],
  ],
}
export const ownerRanking: SharedMetric = {
  ...leaderboard,
  name: '业主代表排名',
  heading: '业主代表排名',
  unit: '项目综合平均分',
  columns: [
    ['排名', 'ranking', 36],
    ['公司名称', 'name', 100],
    ['业主代表名字', 'ownerName', 84],
    ['项目综合平均分', 'score', 100],
  ],
}

/** Returns the value of the dashed average line: points per inspection. */
export const averagePoints: Metric<Figure>['average'] = (rows, { time }) =>
  time === 'total'
    ? ratio(sum(rows, 'totalScore'), sum(rows, 'totalCheckNum'))
    : ratio(sum(rows, 'currentScore'), sum(rows, 'currentCheckNum'))

const dataTypes = [
  '-quality-info',
  '-outputValue',
  'company-ranking',
  'project-ranking',
  'representative',
]
/** Opens the projects behind a row, with the same metric, time and period selected. */
export const openProjects =
  (dataIndex: number) =>
  ({ row, timeIndex, yearMothDayIndex }: RowTap<Figure>) =>
    open('/pages/home/statisticalReport/compts/project/projectDetail', {
      companyName: row.name,
      companyId: row.companyId,
      dataIndex,
      timeIndex,
      yearMothDayIndex,
      projectNumber: row.projectNumber,
      dataType: dataTypes[dataIndex],
      ownerId: row.ownerId,
      ownerName: (row as { ownerName?: string }).ownerName,
    })
/** Opens a project. Its page finds the record by `projectNumber`; `projectId` is only a placeholder. */
export const openProject = (
  projectNumber?: string,
  projectName?: string,
  sortType = '',
  dateString = '',
) =>
  open('/pages/modules/engManage/project/projectDetail/projectDetail', {
    projectNumber,
    projectName,
    projectId: '1111',
    sortType,
    dateString,
  })
