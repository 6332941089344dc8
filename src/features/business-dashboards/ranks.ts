import { idsOf, startFromQuery, type Board, type Metric } from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { checkLock, periodName } from '@/engines/chart/periods'
import { numberOf } from '@/platform/figures'
import { open } from '@/screens/stack'
import { assessedCompanies, assessedRanks, type RankRow } from './api'
import { drillDownQuery } from './choices'

const companies = {
  label: '公司',
  all: '区属国有企业',
  members: assessedCompanies,
  keepsPage: true,
}
const ranks = {
  name: '综合人员排名',
  heading: (period: string) =>
    `${period.length > 4 ? periodName(period) : `${period}年度`}综合人员排名情况`,
  periods: ['year', 'month'],
  member: 'companyId',
  value: ['currentAverageScore'],
  order: 'ascending',
} satisfies Partial<Metric<RankRow>>

/** The average rank of each company's employees. */
export const comprehensive = (): Board<RankRow> => ({
  ...companies,
  lock: checkLock,
  metrics: [
    {
      ...ranks,
      unit: '平均排名',
      load: choice => assessedRanks('company-comprehensive-info', choice, idsOf(choice).join(',')),
      includeRow: ({ currentAverageScore }) => numberOf(currentAverageScore) !== 0,
      columns: [
        ['排名', 'ranking', 50],
        ['公司/部门', 'name', 180],
        ['平均排名', 'score', 90],
      ],
      open: tap =>
        open('/pages/home/statisticalReport/compts/comprehensiveDetail', {
          ...drillDownQuery(tap, 0),
          dataType: 'comprehensiveRate',
        }),
    },
  ],
})

/** The employees of one company, the best first. */
export const people = defineBoard<RankRow>(query => ({
  ...companies,
  title: query.companyName,
  start: startFromQuery(query),
  metrics: [
    {
      ...ranks,
      averagesRows: true,
      unit: '得分',
      load: choice => assessedRanks('person-comprehensive-info', choice, query.companyId),
      columns: [
        ['排名', 'ranking', 50],
        ['部门', 'deptName', 130],
        ['姓名', 'name', 70],
        ['平均排名', 'score', 70],
      ],
      colorColumn: 'deptName',
      cells: ({ name }) => ({ name }), // instead of the name of the chart's line, the company
    },
  ],
}))
