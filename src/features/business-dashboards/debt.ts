import { startFromQuery, type Board, type BoardColumn, type Metric } from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { toFixed, numberOf, inTenThousandsShort, sum, toRounded } from '@/platform/figures'
import { open } from '@/screens/stack'
import { debtorList, debtorProject, debtorReport, type DebtReport, type DebtReportRow } from './api'

/** Converts amounts from 万元 to 亿元. Interest stays in 万元. */
const figures = (row: DebtReportRow, decimals: number) => ({
  ...Object.fromEntries(
    (['amount', 'balance', 'issue', 'principal'] as const).map(key => [
      key,
      toRounded(numberOf(row[key]) / 1e4, decimals),
    ]),
  ),
  interest: toRounded(numberOf(row.interest), decimals),
})

type Field = 'amount' | 'balance' | 'issue' | 'principal' | 'interest'
interface ReportDefinition {
  name: string
  report: DebtReport
  /** The field for the chart. */
  value: Field
  unit: string
  /** The fields of the table, with the labels of their sums. */
  fields: [field: Field, title: string, total: string][]
}
function kind(
  { name, report, value, unit, fields }: ReportDefinition,
  projects: boolean,
): Metric<DebtReportRow> {
  const subject: BoardColumn[] = projects
    ? [
        ['融资主体', 'name', 60],
        ['合同编号', 'contractNo', 62],
      ]
    : [['融资主体', 'name', 100]]
  const fieldsWidth = projects ? 160 : 182
  const interestWidth = projects ? 60 : 72
  function width(field: Field) {
    if (fields.length === 2) return fieldsWidth / 2
    return field === 'interest' ? interestWidth : (fieldsWidth - interestWidth) / 2
  }
  return {
    name,
    heading: name,
    periods: ['year', 'month'],
    member: 'id',
    value: [value, value],
    unit,
    load: choice => debtorReport(report, choice),
    format: inTenThousandsShort,
    columns: [
      ['排名', 'ranking', 38],
      ...subject,
      ...fields.map(([field, title]): BoardColumn => [
        title.replace('(', '\n('),
        field,
        width(field),
      ]),
    ],
    cells: row => figures(row, projects ? 2 : 4),
    summary: rows =>
      fields
        .map(
          ([field, title, total]) =>
            `${total}${toFixed(sum(rows, field), 2)}${/\((.+)\)/.exec(title)![1]}`,
        )
        .join('，'),
    ...(projects && {
      // Clear the ids of the projects, which would be taken for ids of companies.
      loadRows: async choice =>
        (await debtorProject(report, choice)).map(project => ({ ...project, id: '' })),
    }),
  }
}
const reports: ReportDefinition[] = [
  {
    name: '融资余额',
    report: 'debtorRepay',
    value: 'balance',
    unit: '债务余额(亿元)',
    fields: [
      ['amount', '债务金额(亿元)', '总债务金额'],
      ['balance', '债务余额(亿元)', '总债务余额'],
    ],
  },
  {
    name: '到账金额',
    report: 'debtorIssue',
    value: 'issue',
    unit: '到位余额(亿元)',
    fields: [
      ['amount', '协议金额(亿元)', '总协议金额'],
      ['issue', '到位金额(亿元)', '总到位金额'],
    ],
  },
  {
    name: '还本付息',
    report: 'debtorPay',
    value: 'amount',
    unit: '还款(亿元)',
    fields: [
      ['amount', '还款(亿元)', '总还款'],
      ['principal', '本金(亿元)', '总本金'],
      ['interest', '利息(万元)', '总利息'],
    ],
  },
]
const kinds = (projects: boolean) => reports.map(each => kind(each, projects))
const companies = { label: '公司', all: '全集团', members: debtorList }

export const debt = (): Board<DebtReportRow> => ({
  ...companies,
  metrics: kinds(false).map((kind, dataIndex) => ({
    ...kind,
    open: ({ row, timeIndex, yearMothDayIndex }) =>
      open('/pages/home/statisticalReport/compts/deptDetail', {
        companyName: row.name,
        companyId: row.id,
        dataIndex,
        timeIndex,
        yearMothDayIndex,
      }),
  })),
})

/** The same chart for one company, with a table of its financing projects. */
export const debtOfProjects = defineBoard<DebtReportRow>(query => ({
  ...companies,
  start: { ...startFromQuery(query), member: query.companyId },
  metrics: kinds(true),
}))
