import dayjs, { type Dayjs } from 'dayjs'
import { sum } from '@/platform/figures'
import type { Sandbox } from '~/sandbox/app'
import { roundToCents, periodStarts, type PageOfPeriods } from '~/sandbox/periods'
import { includesId, ok } from '~/sandbox/responses'
import type { DebtReport, DebtReportRow } from '../api'

const companies = [
  { id: 11, name: '岚栖投资控股有限公司', deptAlias: '岚栖控股' },
  { id: 12, name: '云麓产业园开发有限公司', deptAlias: '云麓园区' },
  { id: 13, name: '北渚新城建设有限公司', deptAlias: '北渚新城' },
  { id: 14, name: '青屿水务有限公司', deptAlias: '' },
  { id: 15, name: '鹿鸣融资租赁有限公司', deptAlias: '鹿鸣租赁' },
]
/** Company, name, month of the contract, amount in 万元, term in years, interest rate in %. */
const loans = (
  [
    [11, '中期票据一期', '2020-04', 150_000, 5, 3.4],
    [11, '中期票据二期', '2022-09', 200_000, 7, 3.1],
    [11, '流动资金贷款', '2024-03', 60_000, 3, 3.6],
    [12, '科创园A区项目贷款', '2020-02', 120_000, 10, 4.3],
    [12, '科创园B区项目贷款', '2023-06', 86_000, 10, 3.9],
    [13, '棚改专项借款', '2020-07', 240_000, 15, 4.1],
    [13, '滨江片区开发贷款', '2022-03', 135_500, 8, 4.2],
    [13, '绿色债券', '2025-05', 100_000, 5, 2.8],
    [14, '第二水厂扩建贷款', '2021-01', 42_300, 12, 4],
    [14, '管网改造贷款', '2024-08', 28_650, 8, 3.5],
    [15, '保理融资', '2022-11', 35_000, 5, 4.6],
    [15, '资产支持票据', '2025-02', 50_000, 4, 3.2],
  ] as const
).map(([companyId, name, start, amount, years, rate], i) => ({
  id: 700 + i,
  companyId,
  name,
  start: dayjs(`${start}-01`),
  amount,
  rate,
  months: years * 12,
  contractNo: `RZ${start.slice(2, 4)}-${String(i + 1).padStart(3, '0')}`,
}))
type Loan = (typeof loans)[number]

/** A loan is paid out over six months, then repaid in equal instalments. */
function state(loan: Loan, at: Dayjs) {
  const age = at.diff(loan.start, 'month') + 1
  const within = (from: number, months: number) => Math.min(1, Math.max(0, (age - from) / months))
  const issued = loan.amount * within(0, 6)
  const repaid = loan.amount * within(6, loan.months - 6)
  return { age, issued, repaid, balance: issued - repaid }
}
function figuresOf(
  loan: Loan,
  from: Dayjs,
  { type, range }: { type: 'year' | 'month'; range: string },
) {
  const last = from.endOf(type).isAfter(dayjs()) ? dayjs() : from.endOf(type)
  const now = state(loan, last)
  const before = range === 'all' ? { issued: 0, repaid: 0 } : state(loan, from.subtract(1, 'day'))
  const months = range === 'all' ? Math.max(0, now.age) : last.diff(from, 'month') + 1
  const principal = now.repaid - before.repaid
  const interest = now.age > 0 ? ((now.balance + principal / 2) * loan.rate * months) / 1200 : 0
  // Round each loan, so that a company's figures are the exact sums of its loans.
  return {
    contract: now.age > 0 ? loan.amount : 0,
    balance: roundToCents(now.balance),
    issue: roundToCents(now.issued - before.issued),
    principal: roundToCents(principal),
    interest: roundToCents(interest),
  }
}

type Body = PageOfPeriods & {
  type: 'year' | 'month'
  range: string
  companyId: number[]
  dataType: DebtReport
}
function rowsOf(
  body: Body,
  report: DebtReport,
  members: { ownLoans: Loan[]; fields: Partial<DebtReportRow> }[],
) {
  return periodStarts(body).flatMap(from =>
    members.map(({ ownLoans, fields }) => {
      const all = ownLoans.map(loan => figuresOf(loan, from, body))
      const [principal, interest] = [sum(all, 'principal'), sum(all, 'interest')]
      return {
        ...fields,
        date: from.format(body.type === 'year' ? 'YYYY' : 'YYYYMM'),
        amount: report === 'debtorPay' ? roundToCents(principal + interest) : sum(all, 'contract'),
        balance: sum(all, 'balance'),
        issue: sum(all, 'issue'),
        principal,
        interest,
      }
    }),
  )
}

export function addDebts({ app, world }: Sandbox) {
  const base = '/dev-api/trzzw/api/v2/report'
  world.permissions.push('app:reportForm:investAndFinance')
  app.post(`${base}/debtorList`, () => ok(companies))
  for (const report of ['debtorRepay', 'debtorIssue', 'debtorPay'] as const)
    app.post(`${base}/${report}`, async c => {
      const body = await c.req.json<Body>()
      const members = companies
        .filter(({ id }) => includesId(body.companyId, id))
        .map(({ id }) => ({
          ownLoans: loans.filter(({ companyId }) => companyId === id),
          fields: { id },
        }))
      return ok(rowsOf(body, report, members))
    })
  app.post(`${base}/debtorProject`, async c => {
    const body = await c.req.json<Body>()
    const members = loans
      .filter(({ companyId }) => includesId(body.companyId, companyId))
      .map(loan => ({
        ownLoans: [loan],
        fields: { id: loan.id, name: loan.name, contractNo: loan.contractNo },
      }))
    return ok(rowsOf(body, body.dataType, members).filter(({ amount }) => amount))
  })
}
