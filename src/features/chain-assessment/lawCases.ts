/*
 * Shows a fixed table of departments by month, filled with zeros, whose cells open the chart of
 * the tapped department and month.
 */
import { defineTable } from '@/engines/table/table'
import { open } from '@/screens/stack'

/**
 * The position of a month decides its field: 202212 comes first and fills `count1`, 202206 comes
 * last and fills `count7`.
 */
const months = [202212, 202211, 202210, 202209, 202208, 202207, 202206]
const departments = {
  计划统计部: '119',
  党政综合部: '115',
  党群纪检部: '117',
  督察部: '118',
  财务部: '120',
  法务部: '121',
  投融资部: '122',
  招商一部: '123',
  招商二部: '221',
  总工办: '125',
  战略架构办: '124',
}
interface Department {
  name: string
  deptId: string
}

/** Sample data that leads to the charts: no service has these figures. */
export default defineTable<Department>({
  heading: '集团部门年度排名情况统计',
  sampleData: {
    col: months,
    data: Object.entries(departments).map(([name, deptId]) => ({
      name,
      deptId,
      ...Object.fromEntries(months.map((_, i) => [`count${i + 1}`, 0])),
    })),
  },
  columns: [['公司', 'name']],
  periods: [
    'count',
    {
      width: 70,
      green: 'always',
      open: ({ row: { name, deptId }, label }) =>
        open('/pages/modules/lawCaseManage/graph/monthGraph', { name, date: label, deptId }),
    },
  ],
  rotation: 'none',
})
