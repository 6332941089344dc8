import { listOf, textOf } from '@/backend/response'
import { defineMonthList } from '@/engines/list/monthList'
import { open } from '@/screens/stack'
import { getStatements, type Statement } from './api'

interface Row {
  id: Statement['id']
  year: string
  empId?: string
  userType: unknown
  statement: Statement
}

/** The pay slips of a year. */
const paySlips = defineMonthList<Row>({
  yearly: true,
  async load(year, { empId }) {
    const response = await getStatements({ year, empId })
    const { salaryList, userType } = response.data ?? {}
    const rows = listOf<Statement>(salaryList).map((statement): Row => ({
      id: statement.id,
      year,
      empId,
      userType,
      statement,
    }))
    return { ...response, data: salaryList && rows }
  },
  card: ({ statement, empId }) => ({
    title: `${textOf(statement?.year)}年${textOf(statement?.month)}月`,
    lines: [
      ['所属单位', statement?.params?.belongToCompany],
      ['员工编号', statement?.userCode],
      ['员工姓名', statement?.params?.nickName],
      ['税后实发', `￥${textOf(statement?.netPayroll)}`],
    ],
    buttons: empId
      ? [{ text: '绩效明细', tap: () => open('/pages/modules/organization/salary/kpiDetail') }]
      : [],
  }),
  /** Passes only the id, as the address, which the browser keeps in its history, must not contain salary data. */
  open: ({ id, year, empId, userType }) =>
    open('/pages/modules/officeAuto/homeCollaborate/page/hr/salarySheetDsp', {
      id,
      year,
      empId,
      userType,
    }),
})
export const own = defineMonthList<Row>({ ...paySlips, loadOnce: true })
export const ofEmployee = defineMonthList<Row>({
  ...paySlips,
  // An employee without a user account has no `empId`. The back-end would respond with the user's own pay slips.
  load: async (year, query) => (query.empId ? paySlips.load(year, query) : { code: 200, data: [] }),
})
