import { post } from '@/backend/request'
import { idsOf, rowsOrThrow, type Choice, type Dated } from '@/engines/chart/board'

/** Of a financing company, or of one of its projects; amounts in 万元. */
export interface DebtReportRow extends Dated {
  id: string | number
  name?: string
  contractNo?: string
  amount?: number
  balance?: number
  issue?: number
  principal?: number
  interest?: number
}
export type DebtReport = 'debtorRepay' | 'debtorIssue' | 'debtorPay'

const report = '/dev-api/trzzw/api/v2/report'
const bodyOf = (choice: Choice) => ({
  type: choice.type,
  range: choice.time === 'total' ? 'all' : 'current',
  pageNum: choice.pageNum,
  pageSize: choice.pageSize,
  companyId: idsOf(choice),
})

export async function debtorList() {
  const companies = rowsOrThrow(
    await post<{ id: number; name: string; deptAlias?: string }[]>(`${report}/debtorList`),
  )
  return companies.map(({ id, name, deptAlias }) => ({ id, name: deptAlias || name }))
}
export const debtorReport = (word: DebtReport, choice: Choice) =>
  post<DebtReportRow[]>(`${report}/${word}`, bodyOf(choice))
export async function debtorProject(dataType: DebtReport, choice: Choice, period: string) {
  const projects = rowsOrThrow(
    await post<DebtReportRow[]>(`${report}/debtorProject`, { ...bodyOf(choice), dataType }),
  )
  return projects.filter(({ date }) => String(date) === period)
}
