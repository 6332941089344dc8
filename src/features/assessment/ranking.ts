/*
 * Sets up the ranking screens: fixed standings for a leaderboard, a table of departments with
 * their own figure columns, and a table of departments by month. Rows and figures are built here,
 * not fetched. Both tables lead to the same report route with a department name and a date, and
 * the monthly one adds companyId.
 */
import dayjs from 'dayjs'
import type { Standings } from '@/engines/ranking/leaderboard'
import { defineTable } from '@/engines/table/table'
import { open } from '@/screens/stack'

const report = '/pages/modules/officeAuto/blocAssess/assessRank/month'

// Sample data: no service has these figures yet.
const ranked =
  '党政综合部 集团计划统计部 集团法务部 集团财务部 集团党群纪检部 集团督察部 集团投融资部 集团招商一部 集团招商二部 集团总工办 集团战略架构部'
/**
 * Scores fall by one from 100 in the order of the names, so the eleventh gets 90. The self entry
 * repeats the first name, place and score by hand, so a change to one needs a change to the other.
 */
export const board = {
  details: '/pages/modules/officeAuto/blocAssess/assessRank/leaderboard',
  standings: {
    startDay: '03月01日',
    endDay: '03月31日（示例）',
    self: { name: '党政综合部', no: 1, score: 100 },
    arr: ranked.split(' ').map((name, i) => ({ name, score: 100 - i })),
  } satisfies Standings,
}

/** The titles of each department's figures. */
const figureTitles: Record<string, string[]> = {
  计划统计部: ['累计审核', '本月申报', '本月审核', '审减率'],
  党政综合部: ['累计会议', '本月会议', '工作会议', '业务会议'],
  党群纪检部: ['党员总数', '本月党费', '本月党日', '本月培训'],
  督察部: [],
  财务部: ['累计支付', '本月支付', '累计收入', '本月收入'],
  法务部: ['起诉数', '审理数', '执行数', '结案数'],
  投融资部: ['累计融资', '本月融资', '银行债券', '租赁信托'],
  招商部: [],
  总工办: [],
  战略架构部: [],
}
interface RankedDepartment {
  name: string
  orderNum: number
  /** A department has only its own figures. */
  [figure: `${string}-${number}`]: number
}
/**
 * Keeps the order of figureTitles, because sampleData pairs fields[i] with the i-th name. 审减率 of
 * 计划统计部 becomes the field 计划统计部-3; the name in it keeps departments apart. An empty title list
 * adds no columns.
 */
const fields = Object.entries(figureTitles).map(([name, titles]) =>
  titles.map((title, i) => [title, `${name}-${i}`, { sort: true }] as const),
)

export const leaderboard = defineTable<RankedDepartment>({
  heading: '部门排名',
  rotation: 'portrait',
  sampleData: {
    data: Object.keys(figureTitles).map((name, i) => ({
      name,
      orderNum: i + 1,
      ...Object.fromEntries(fields[i]!.map(([, field]) => [field, 0])),
    })),
  },
  columns: [
    [
      '部门名称',
      'name',
      {
        green: 'always',
        // The previous month.
        open: ({ row: { name } }) =>
          open(report, { name, date: dayjs().subtract(1, 'month').format('YYYY-MM') }),
      },
    ],
    ['排名', 'orderNum', { sort: true, width: 60 }],
    ...fields.flat(),
  ],
})

const departments = {
  计划统计部: 119,
  党政综合部: 115,
  纪检监察室: 117,
  督察部: 118,
  财务部: 120,
  法务部: 121,
  投融资部: 122,
  招商部: 123,
  总工办: 125,
  战略架构部: 124,
}
interface Department {
  name: string
  companyId: number
}
/** Opens the report of each department and month. */
export const index = defineTable<Department>({
  heading: '集团部门年度排名情况',
  homeButton: true,
  reloadButton: true,
  floatButton: true,
  rotation: 'portrait',
  // Created each time the page opens, as a new month may have begun.
  get sampleData() {
    // Thirteen months, newest first: in May 2024 they run from 2024-05 back to 2023-05.
    const col = Array.from({ length: 13 }, (_, i) =>
      dayjs().startOf('month').subtract(i, 'month').format('YYYY-MM'),
    )
    // Gives data1 to data13 the values 1 to 13, alike for each department; data1 belongs to the
    // newest month.
    const places = Object.fromEntries(col.map((_, i) => [`data${i + 1}`, i + 1]))
    const data = Object.entries(departments).map(([name, companyId]) => ({
      name,
      companyId,
      ...places,
    }))
    return { col, data }
  },
  columns: [['部门', 'name', { green: 'always' }]],
  periods: [
    'data',
    {
      width: 80,
      green: 'above 0',
      open: ({ row: { name, companyId }, label }) => open(report, { name, date: label, companyId }),
    },
  ],
})
