import type { Sandbox } from '~/sandbox/app'
import { chance } from '~/sandbox/periods'
import { ok } from '~/sandbox/responses'

const departments =
  '党政综合部 计划统计部 纪检监察室 督察部 财务部 法务部 投融资部 招商部 总工办 战略架构部'.split(
    ' ',
  )

/** The fields of a table with their highest values per department and month, and the fields that each total sums up. */
interface Statistic {
  most: Record<string, number>
  totals: Record<string, string[]>
}
const reviews: Statistic = {
  most: { checkCount: 12, money: 860 },
  totals: { totalCheckNum: ['checkCount'], totalMoneyNum: ['money'] },
}
const statistics = {
  meetMonth: {
    most: { meetWorkNum: 6, meetBusinessNum: 5 },
    totals: { totalNum: ['meetWorkNum', 'meetBusinessNum'] },
  },
  sw: {
    most: { swNum: 28, fwNum: 9 },
    totals: { totalSwNum: ['swNum'], totalFwNum: ['fwNum'] },
  },
  sealMonth: {
    most: { sealNum: 24, subSealNum: 15 },
    totals: { totalNum: ['sealNum', 'subSealNum'] },
  },
  hrInfoDetail: {
    most: { addCount: 3, reduceCount: 2, transferCount: 2 },
    totals: {
      totalAddCount: ['addCount'],
      totalReduceCount: ['reduceCount'],
      totalTransferCount: ['transferCount'],
    },
  },
  lawDetail: reviews,
  purchaseDetail: reviews,
  moneyCheckDetail: {
    most: { checkCount: 14, moneyNum: 1250 },
    totals: { totalNum: ['moneyNum'] },
  },
  assessDetail: {
    most: { projectCount: 3, startCount: 2, completionCount: 2 },
    totals: {
      totalProjectCount: ['projectCount'],
      totalStartCount: ['startCount'],
      totalCompletionCount: ['completionCount'],
    },
  },
  safeDetail: { most: { safeNum: 8, trzNum: 3 }, totals: { totalNum: ['safeNum'] } },
  visaDetail: { most: { visaNum: 6, trzNum: 180 }, totals: { totalNum: ['visaNum'] } },
  trzDetail: { most: { checkCount: 2, trzNum: 5200 }, totals: { totalNum: ['trzNum'] } },
} satisfies Record<string, Statistic>
type Name = keyof typeof statistics

/** Returns the months of a year up to the given one, such as 202405. */
const monthsTo = (date = '') =>
  Array.from(
    { length: Number(date.slice(4, 6)) || 0 },
    (_, i) => `${date.slice(0, 4)}-${String(i + 1).padStart(2, '0')}`,
  )
const figure = (name: Name, field: string, department: string, month: string) =>
  Math.floor(
    chance(name + field + department + month) * ((statistics[name] as Statistic).most[field]! + 1),
  )
const sum = (numbers: number[]) => numbers.reduce((all, each) => all + each, 0)
/** Returns the sums of all departments, for the year up to the given month and for that month. */
function sums(name: Name, field: string, date?: string) {
  const byMonth = monthsTo(date).map(month =>
    sum(departments.map(department => figure(name, field, department, month))),
  )
  return { total: sum(byMonth), month: byMonth.at(-1) ?? 0 }
}

const companies = ['筑营公司', '峦石公司', '东岭公司', '春圃公司', '智谷城公司']
const stages = ['ja', 'zx', 'sl', 'qs']
const causes = ['建设工程施工合同纠纷', '买卖合同纠纷', '房屋租赁合同纠纷', '物业服务合同纠纷']
const opponents = ['海棠建材商行', '云锦装饰工程部', '青禾物流服务社', '南汀餐饮店']
const lawyers = ['沈知夏', '陆景和', '顾清越']
/** Returns the lawsuits of a company in a year, sorted by month. */
const casesOf = (company: number, year: string) =>
  Array.from({ length: 3 + Math.floor(chance(`cases${company}${year}`) * 6) }, (_, i) => {
    const of = (what: string, many: number) => Math.floor(chance(what + company + year + i) * many)
    return { i, of, month: of('month', 12), stage: of('stage', 4) }
  }).sort((a, b) => a.month - b.month)

export function addStatistics({ app }: Sandbox) {
  const base = '/dev-api/smart-office/statistic'
  for (const name of Object.keys(statistics) as Name[]) {
    const { most, totals }: Statistic = statistics[name]
    app.get(`${base}/${name}`, c => {
      const col = monthsTo(c.req.query('date'))
      const data = departments.map((deptName, d) => {
        const valuesOf = (field: string) => col.map(month => figure(name, field, deptName, month))
        const all = Object.entries(totals).map(([total, fields]) => [
          total,
          sum(fields.flatMap(valuesOf)),
        ])
        const each = Object.keys(most).flatMap(field =>
          valuesOf(field).map((value, i) => [`${field}${i + 1}`, value]),
        )
        return { deptName, no: d + 1, ...Object.fromEntries([...all, ...each]) }
      })
      return ok({ col, data })
    })
  }

  const reviewed = (name: Name, date?: string) => {
    const [checks, money] = [sums(name, 'checkCount', date), sums(name, 'money', date)]
    return {
      totalCheckNum: checks.total,
      monthCheckNum: checks.month,
      totalMoneyNum: money.total,
      monthMoneyNum: money.month,
    }
  }
  const reports: Record<string, (date?: string) => object> = {
    moneyCheck: date => ({
      report: sums('moneyCheckDetail', 'moneyNum', date).month,
      rate: '6.8%',
    }),
    purchase: date => reviewed('purchaseDetail', date),
    law: date => reviewed('lawDetail', date),
    assess: date => ({
      project: sums('assessDetail', 'projectCount', date).total,
      start: sums('assessDetail', 'startCount', date).total,
      completion: sums('assessDetail', 'completionCount', date).total,
    }),
    sfw(date) {
      const [received, sent] = [sums('sw', 'swNum', date), sums('sw', 'fwNum', date)]
      return {
        totalSwNum: received.total,
        swNumMonth: received.month,
        totalFwNum: sent.total,
        fwNumMonth: sent.month,
      }
    },
    hrInfo: date => ({
      total: 386,
      add: sums('hrInfoDetail', 'addCount', date).month,
      reduce: sums('hrInfoDetail', 'reduceCount', date).month,
      transfer: sums('hrInfoDetail', 'transferCount', date).month,
    }),
    seal(date) {
      const [group, others] = [
        sums('sealMonth', 'sealNum', date),
        sums('sealMonth', 'subSealNum', date),
      ]
      return {
        total: group.total + others.total,
        month: group.month + others.month,
        bloc: group.month,
        sub: others.month,
      }
    },
    meet(date) {
      const [work, business] = [
        sums('meetMonth', 'meetWorkNum', date),
        sums('meetMonth', 'meetBusinessNum', date),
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
      const { total, month } = sums('trzDetail', 'trzNum', date)
      return { totalNum: total, monthNum: month }
    },
    safe(date) {
      const { total, month } = sums('safeDetail', 'safeNum', date)
      return { totalNum: total, monthNum: month }
    },
    visa: date => ({
      totalNum: sums('visaDetail', 'visaNum', date).total,
      monthNum: sums('visaDetail', 'trzNum', date).total,
    }),
  }
  for (const [name, answer] of Object.entries(reports))
    app.get(`${base}/${name}`, c => ok(answer(c.req.query('date'))))

  app.get(`${base}/lawIndict`, c => {
    const year = c.req.query('date')?.slice(0, 4) ?? ''
    const cases = companies.flatMap((_, company) => casesOf(company, year))
    const card = (name: string, figures: Record<string, string>) => ({
      name,
      items: Object.entries(figures).map(([key, val]) => ({ key, val })),
    })
    const counts = (...words: string[]) =>
      Object.fromEntries(
        words.map((word, i) => [word, `${cases.filter(({ stage }) => stage === i).length}件`]),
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
    const col = monthsTo(`${year}12`)
    const data = companies.map((deptName, company) => {
      const cases = casesOf(company, year)
      const counts = col.flatMap((_, month) =>
        stages.map((stage, s) => [
          `${stage}Num${month}`,
          cases.filter(each => each.month === month && each.stage === s).length,
        ]),
      )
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
    const company = Number(deptId) - 201
    if (!companies[company]) return ok([])
    return ok(
      casesOf(company, year).map(({ i, of, month, stage }, at) => ({
        no: at + 1,
        causeOfAction: causes[of('cause', causes.length)],
        plaintiff: companies[company],
        defendant: opponents[of('opponent', opponents.length)],
        typeName: '民事',
        money: 8 + of('money', 240),
        caseId: `（${year}）澜民初${1000 + company * 40 + i}号`,
        lawFirm: '澜州听潮律师事务所',
        lawyer: lawyers[of('lawyer', lawyers.length)],
        lawyerFee: 1 + of('fee', 8),
        style: of('style', 2) ? '按件' : '按标的比例',
        createTime: `${year}-${String(month + 1).padStart(2, '0')}-${10 + of('day', 18)} 09:30:00`,
        second: stage < 2 && of('second', 2) ? '维持原判' : '',
        appeal: '',
        fileList: [{ fileUrl: `/files/documents/判决书${company}${i}.pdf` }],
      })),
    )
  })
}
