/*
 * Serves made-up office statistics: a table by department and month for each entry in statistics,
 * summary reports, and lawsuits by company. Numbers come from stableRandom, seeded with text that
 * names the exact figure, so nothing is stored. Tables and reports draw through the same function,
 * which makes a report match the sum of its table's rows for the same date. The lawsuit routes
 * likewise rebuild one list of cases per company and year.
 */
import type { Sandbox } from '~/sandbox/app'
import { stableRandom } from '~/sandbox/periods'
import { ok } from '~/sandbox/responses'

const departments =
  '党政综合部 计划统计部 纪检监察室 督察部 财务部 法务部 投融资部 招商部 总工办 战略架构部'.split(
    ' ',
  )

/** The fields of a table with their highest values per department and month, and the fields that each total sums up. */
interface Statistic {
  /**
   * The keys are also the field names sent to the client, with a month number added.
   */
  maximums: Record<string, number>
  /**
   * Each listed field must be a key of maximums, or its figures become NaN.
   */
  totals: Record<string, string[]>
}
/**
 * Shared by lawDetail and purchaseDetail, whose figures still differ because the statistic's name
 * is part of the seed.
 */
const reviews: Statistic = {
  maximums: { checkCount: 12, money: 860 },
  totals: { totalCheckNum: ['checkCount'], totalMoneyNum: ['money'] },
}
/**
 * Each key becomes the last part of a route and also feeds the seeds, so renaming one changes its
 * figures too.
 */
const statistics = {
  meetMonth: {
    maximums: { meetWorkNum: 6, meetBusinessNum: 5 },
    totals: { totalNum: ['meetWorkNum', 'meetBusinessNum'] },
  },
  sw: {
    maximums: { swNum: 28, fwNum: 9 },
    totals: { totalSwNum: ['swNum'], totalFwNum: ['fwNum'] },
  },
  sealMonth: {
    maximums: { sealNum: 24, subSealNum: 15 },
    totals: { totalNum: ['sealNum', 'subSealNum'] },
  },
  hrInfoDetail: {
    maximums: { addCount: 3, reduceCount: 2, transferCount: 2 },
    totals: {
      totalAddCount: ['addCount'],
      totalReduceCount: ['reduceCount'],
      totalTransferCount: ['transferCount'],
    },
  },
  lawDetail: reviews,
  purchaseDetail: reviews,
  moneyCheckDetail: {
    maximums: { checkCount: 14, moneyNum: 1250 },
    totals: { totalNum: ['moneyNum'] },
  },
  assessDetail: {
    maximums: { projectCount: 3, startCount: 2, completionCount: 2 },
    totals: {
      totalProjectCount: ['projectCount'],
      totalStartCount: ['startCount'],
      totalCompletionCount: ['completionCount'],
    },
  },
  safeDetail: { maximums: { safeNum: 8, trzNum: 3 }, totals: { totalNum: ['safeNum'] } },
  visaDetail: { maximums: { visaNum: 6, trzNum: 180 }, totals: { totalNum: ['visaNum'] } },
  trzDetail: { maximums: { checkCount: 2, trzNum: 5200 }, totals: { totalNum: ['trzNum'] } },
} satisfies Record<string, Statistic>
type Name = keyof typeof statistics

/** Returns the months of a year up to the given one, such as 202405. */
const monthsTo = (date = '') =>
  Array.from(
    { length: Number(date.slice(4, 6)) || 0 },
    (_, i) => `${date.slice(0, 4)}-${String(i + 1).padStart(2, '0')}`,
  )
/**
 * The + 1 lets the highest value occur, given draws from 0 up to but not including 1: for a
 * maximum of 12, a draw of 0.5 gives floor(6.5) = 6 and 0.99 gives 12.
 */
const figure = (name: Name, field: string, department: string, month: string) =>
  Math.floor(
    stableRandom(name + field + department + month) *
      ((statistics[name] as Statistic).maximums[field]! + 1),
  )
const sum = (numbers: number[]) => numbers.reduce((all, each) => all + each, 0)
/** Returns the sums of all departments, for the year up to the given month and for that month. */
function sumsOf(name: Name, field: string, date?: string) {
  // For 202403 this holds three sums, January to March, each over all departments.
  const byMonth = monthsTo(date).map(month =>
    sum(departments.map(department => figure(name, field, department, month))),
  )
  // The last sum is that of the given month, as monthsTo counts upwards. Without a date there are
  // no months and both results are 0.
  return { total: sum(byMonth), month: byMonth.at(-1) ?? 0 }
}

const companies = ['筑营公司', '峦石公司', '东岭公司', '春圃公司', '智谷城公司']
/**
 * The position is the stage number that a case draws, 0 to 3; lawIndict passes its stage names in
 * the same order.
 */
const stages = ['ja', 'zx', 'sl', 'qs']
const causes = ['建设工程施工合同纠纷', '买卖合同纠纷', '房屋租赁合同纠纷', '物业服务合同纠纷']
const opponents = ['海棠建材商行', '云锦装饰工程部', '青禾物流服务社', '南汀餐饮店']
const lawyers = ['沈知夏', '陆景和', '顾清越']
/** Returns the lawsuits of a company in a year, sorted by month. */
const casesOf = (company: number, year: string) =>
  Array.from({ length: 3 + Math.floor(stableRandom(`cases${company}${year}`) * 6) }, (_, i) => {
    // Seeds each property with its own key, the company, the year and the case's index, and
    // returns a whole number from 0 to limit - 1. Routes can therefore draw further details later
    // and still describe the same case.
    const numberOf = (key: string, limit: number) =>
      Math.floor(stableRandom(key + company + year + i) * limit)
    // Keeps i because sorting changes the positions, while the seeds and the case number depend on
    // the original one. The month runs from 0 to 11.
    return { i, numberOf, month: numberOf('month', 12), stage: numberOf('stage', 4) }
  }).sort((a, b) => a.month - b.month)

const base = '/dev-api/smart-office/statistic'

export function addStatistics({ app }: Sandbox) {
  for (const name of Object.keys(statistics) as Name[]) {
    const { maximums, totals }: Statistic = statistics[name]
    app.get(`${base}/${name}`, c => {
      const col = monthsTo(c.req.query('date'))
      const data = departments.map((deptName, d) => {
        // One value per month in col, in the same order; the totals and the monthly fields both
        // use it and so agree.
        const valuesOf = (field: string) => col.map(month => figure(name, field, deptName, month))
        // A total adds up all its fields over all months: totalNum of meetMonth for two months
        // sums four values.
        const all = Object.entries(totals).map(([total, fields]) => [
          total,
          sum(fields.flatMap(valuesOf)),
        ])
        // Numbers the months from 1, so col[0] goes with meetWorkNum1 and col[1] with
        // meetWorkNum2.
        const each = Object.keys(maximums).flatMap(field =>
          valuesOf(field).map((value, i) => [`${field}${i + 1}`, value]),
        )
        return { deptName, no: d + 1, ...Object.fromEntries([...all, ...each]) }
      })
      return ok({ col, data })
    })
  }

  // Works only for statistics that have both checkCount and money, as the entries sharing reviews
  // do.
  const reviewTotals = (name: Name, date?: string) => {
    const [checks, money] = [sumsOf(name, 'checkCount', date), sumsOf(name, 'money', date)]
    return {
      totalCheckNum: checks.total,
      monthCheckNum: checks.month,
      totalMoneyNum: money.total,
      monthMoneyNum: money.month,
    }
  }
  // The keys are route names and each function receives the raw date, such as 202405. A report is
  // computed on request, so it follows whatever month is asked for.
  const reports: Record<string, (date?: string) => object> = {
    moneyCheck: date => ({
      report: sumsOf('moneyCheckDetail', 'moneyNum', date).month,
      rate: '6.8%',
    }),
    purchase: date => reviewTotals('purchaseDetail', date),
    law: date => reviewTotals('lawDetail', date),
    assess: date => ({
      project: sumsOf('assessDetail', 'projectCount', date).total,
      start: sumsOf('assessDetail', 'startCount', date).total,
      completion: sumsOf('assessDetail', 'completionCount', date).total,
    }),
    sfw(date) {
      const [received, sent] = [sumsOf('sw', 'swNum', date), sumsOf('sw', 'fwNum', date)]
      return {
        totalSwNum: received.total,
        swNumMonth: received.month,
        totalFwNum: sent.total,
        fwNumMonth: sent.month,
      }
    },
    hrInfo: date => ({
      total: 386,
      add: sumsOf('hrInfoDetail', 'addCount', date).month,
      reduce: sumsOf('hrInfoDetail', 'reduceCount', date).month,
      transfer: sumsOf('hrInfoDetail', 'transferCount', date).month,
    }),
    seal(date) {
      // Both sums are kept apart because the answer needs the month split into bloc and sub as
      // well as added together.
      const [group, others] = [
        sumsOf('sealMonth', 'sealNum', date),
        sumsOf('sealMonth', 'subSealNum', date),
      ]
      return {
        total: group.total + others.total,
        month: group.month + others.month,
        bloc: group.month,
        sub: others.month,
      }
    },
    // The year total and the month total each join both kinds of meeting, so workNum and
    // businessNum add up to monthNum.
    meet(date) {
      const [work, business] = [
        sumsOf('meetMonth', 'meetWorkNum', date),
        sumsOf('meetMonth', 'meetBusinessNum', date),
      ]
      return {
        totalNum: work.total + business.total,
        monthNum: work.month + business.month,
        workNum: work.month,
        businessNum: business.month,
      }
    },
    pt: () => ({ totalNum: 128, monthNum: 3276.5, workNum: 4, businessNum: 2 }),
    trz(date) {
      const { total, month } = sumsOf('trzDetail', 'trzNum', date)
      return { totalNum: total, monthNum: month }
    },
    safe(date) {
      const { total, month } = sumsOf('safeDetail', 'safeNum', date)
      return { totalNum: total, monthNum: month }
    },
    visa: date => ({
      totalNum: sumsOf('visaDetail', 'visaNum', date).total,
      monthNum: sumsOf('visaDetail', 'trzNum', date).total,
    }),
  }
  for (const [name, reportFor] of Object.entries(reports))
    app.get(`${base}/${name}`, c => ok(reportFor(c.req.query('date'))))
  addLawCases(app)
}

/** The lawsuits of the companies: how many there are in each stage, and their details. */
function addLawCases(app: Sandbox['app']) {
  app.get(`${base}/lawIndict`, c => {
    const year = c.req.query('date')?.slice(0, 4) ?? ''
    // Pools the cases of all companies, so these counts equal the sums over the rows of
    // statisticYearMonth for the same year.
    const cases = companies.flatMap((_, company) => casesOf(company, year))
    const card = (name: string, figures: Record<string, string>) => ({
      name,
      items: Object.entries(figures).map(([key, val]) => ({ key, val })),
    })
    // Matches names to stages by position: the first name counts the cases with stage 0. A stage
    // without cases shows 0件.
    const counts = (...stageNames: string[]) =>
      Object.fromEntries(
        stageNames.map((stageName, i) => [
          stageName,
          `${cases.filter(({ stage }) => stage === i).length}件`,
        ]),
      )
    const review = { 累计审核: '0件', 本月审核: '0件', 累计金额: '0万元', 本月金额: '0万元' }
    return ok([
      card('起诉案件', counts('已结案', '已执行', '已审理', '已起诉')),
      card('应诉案件', { 已结案: '2件', 已执行: '1件', 已审理: '1件', 已应诉: '3件' }),
      card('协助执行', { 已受理: '6件', 已处理: '5件', 已协助: '4件', 未协助: '1件' }),
      card('合同管理', review),
      card('招标文件', review),
    ])
  })

  const law = '/dev-api/law/lawStatistics'
  app.get(`${law}/statisticYearMonth`, c => {
    const year = c.req.query('vYear') ?? ''
    // Month 12 asks for the whole year: 202412 gives twelve months. Without a year the text is
    // just 12, which has no month part, and col is empty.
    const col = monthsTo(`${year}12`)
    const data = companies.map((deptName, company) => {
      const cases = casesOf(company, year)
      // Months count from 0 here, unlike the fields of the other tables: January gives jaNum0 and
      // December jaNum11. The same base is used for each.month, so no shift is needed.
      const counts = col.flatMap((_, month) =>
        stages.map((stage, s) => [
          `${stage}Num${month}`,
          cases.filter(each => each.month === month && each.stage === s).length,
        ]),
      )
      // The deptId encodes the company's index, which statisticCaeseDetail recovers by subtracting
      // 201.
      return {
        deptName,
        no: company + 1,
        deptId: 201 + company,
        totalNum: cases.length,
        ...Object.fromEntries(counts),
      }
    })
    return ok({ col, data })
  })
  app.get(`${law}/statisticCaeseDetail`, c => {
    const { date: year = '', deptId } = c.req.query()
    // A missing or unknown deptId gives NaN or an index outside companies, and the answer is then
    // an empty list.
    const company = Number(deptId) - 201
    if (!companies[company]) return ok([])
    // Case numbers leave 40 per company, more than the at most eight cases need: company 2 with i
    // = 5 gets 1085. Days run from 10 to 27, which exist in each month and need no padding.
    return ok(
      casesOf(company, year).map(({ i, numberOf, month, stage }, at) => ({
        no: at + 1,
        causeOfAction: causes[numberOf('cause', causes.length)],
        plaintiff: companies[company],
        defendant: opponents[numberOf('opponent', opponents.length)],
        typeName: '民事',
        money: 8 + numberOf('money', 240),
        caseId: `（${year}）澜民初${1000 + company * 40 + i}号`,
        lawFirm: '澜州听潮律师事务所',
        lawyer: lawyers[numberOf('lawyer', lawyers.length)],
        lawyerFee: 1 + numberOf('fee', 8),
        style: numberOf('style', 2) ? '按件' : '按标的比例',
        createTime: `${year}-${String(month + 1).padStart(2, '0')}-${10 + numberOf('day', 18)} 09:30:00`,
        second: stage < 2 && numberOf('second', 2) ? '维持原判' : '',
        appeal: '',
        fileList: [{ fileUrl: `/files/documents/判决书${company}${i}.pdf` }],
      })),
    )
  })
}
