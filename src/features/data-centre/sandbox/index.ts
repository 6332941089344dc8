import dayjs, { type Dayjs } from 'dayjs'
import type { PeriodType } from '@/engines/chart/periods'
import { sum } from '@/platform/figures'
import type { Sandbox } from '~/sandbox/app'
import { stableRandom, periodStarts, type PageOfPeriods } from '~/sandbox/periods'
import { ok } from '~/sandbox/responses'

const companies = [
  [131, '岚栖建工集团有限公司', '岚栖建工'],
  [132, '云麓市政工程有限公司', '云麓市政'],
  [137, '澄川园林建设有限公司', '澄川园林'],
  [138, '青屿建筑工程有限公司', '青屿建筑'],
  [139, '望舒装饰工程有限公司', '望舒装饰'],
  [201, '岚栖物业服务有限公司', '岚栖物业'],
  [141, '砚溪机电安装有限公司', '砚溪机电'],
  [142, '松隐交通建设有限公司', ''],
  [256, '鹿鸣智造科技有限公司', '鹿鸣智造'],
  [368, '北渚路桥工程有限公司', '北渚路桥'],
] as const
const nameOf = (company: number) => {
  const [, name, alias] = companies.find(([id]) => id === company)!
  return alias || name
}
const owners = '顾念安 沈书禾 陆景澄 苏望舟 程以宁 江知夏 傅云笙 叶怀谷 方既明 温以澜'.split(' ')

/** Company, name, short name, first year, and output of a normal year in 亿. */
const sites = (
  [
    [131, '望潮湾人才公寓一期工程', '望潮湾公寓', 2020, 3.6],
    [131, '云栖科创园A区厂房', '科创园A区', 2020, 4.8],
    [131, '岚栖中学迁建工程', '', 2022, 2.1],
    [131, '梧桐里保障性住房', '梧桐里', 2023, 5.4],
    [132, '澄湖路综合管廊工程', '澄湖管廊', 2020, 2.7],
    [132, '青麓隧道及接线工程', '青麓隧道', 2021, 3.9],
    [132, '老城区雨污分流改造', '', 2023, 1.2],
    [137, '浅水湾湿地公园', '', 2020, 0.8],
    [137, '松风绿道二期工程', '松风绿道', 2022, 0.5],
    [138, '青屿医院门诊综合楼', '青屿医院', 2020, 2.4],
    [138, '海棠苑安置房', '', 2021, 3.1],
    [138, '鹭洲体育馆', '', 2024, 2.2],
    [139, '集团总部室内装修', '', 2020, 0.4],
    [139, '云帆酒店改造工程', '云帆酒店', 2023, 0.7],
    [201, '岚栖里小区维修', '', 2021, 0.1],
    [141, '科创园机电安装工程', '科创园机电', 2020, 1.1],
    [141, '冷链物流中心机电安装', '冷链机电', 2022, 0.9],
    [142, '环湖公路三标段', '', 2020, 3.3],
    [142, '松隐大桥', '', 2021, 2.8],
    [256, '装配式构件厂二期', '构件厂二期', 2020, 1.6],
    [256, '智能仓储中心', '', 2023, 1.3],
    [368, '北渚特大桥', '', 2020, 4.1],
    [368, '滨江快速路二标段', '滨江二标', 2021, 2.6],
    [368, '渡口互通立交', '', 2024, 1.9],
  ] as const
).map(([companyId, projectName, projectShortName, since, size], i) => ({
  companyId,
  projectName,
  projectShortName,
  since,
  size,
  projectNumber: `LQ${since}-${String(i + 1).padStart(3, '0')}`,
  projectId: 4100 + i,
  ownerId: 900 + (companies.findIndex(([id]) => id === companyId) % owners.length),
}))
type Site = (typeof sites)[number]
const peopleOf = ({ size, projectNumber }: Site) =>
  Math.round(size * (30 + 30 * stableRandom(`${projectNumber}people`)))

interface Work {
  output: number
  checks: number
  points: number
}
const firstMonth = dayjs('2020-01-01')
const add = (a: Work, b: Work, sign = 1): Work => ({
  output: a.output + sign * b.output,
  checks: a.checks + sign * b.checks,
  points: a.points + sign * b.points,
})
const noWork: Work = { output: 0, checks: 0, points: 0 }

/** Returns the figures of a site for a month or a day. */
function workIn(site: Site, from: Dayjs, isDay = false): Work {
  const name = `${site.projectNumber} ${from.format('YYMMDD')} ${isDay}`
  const age = from.diff(`${site.since}-03-01`, 'month')
  if (age < 0) return noWork
  const season = [0.5, 0.4, 0.9, 1.1, 1.2, 1.1, 0.9, 0.9, 1.1, 1.2, 1.3, 1.4][from.month()]!
  const pace = Math.min(1, 0.3 + age / 12) * season * (0.8 + 0.4 * stableRandom(name))
  const checks = Math.round((isDay ? 1.5 : 3) * (0.4 + stableRandom(`${name}c`) * 1.2))
  const strictness = 2 + 3 * stableRandom(site.projectNumber) - age / 60
  return {
    output: (site.size * 1e8 * pace) / 12 / (isDay ? 30 : 1),
    checks,
    points: checks * Math.max(0.6, strictness + 2 * stableRandom(`${name}p`)),
  }
}
/** The totals of each site by the end of each month since 2020. Other periods are differences of these. */
const monthlyTotals = new Map<Site, Work[]>()
function totalsUntil(site: Site, month: number) {
  const totals = monthlyTotals.get(site) ?? [noWork]
  monthlyTotals.set(site, totals)
  while (totals.length < month + 2)
    totals.push(add(totals.at(-1)!, workIn(site, firstMonth.add(totals.length - 1, 'month'))))
  return totals[month + 1]!
}
function totalsOf(ownSites: Site[], from: Dayjs, type: PeriodType) {
  const [first, last] = [from, from.endOf(type).isAfter(dayjs()) ? dayjs() : from.endOf(type)].map(
    day => day.diff(firstMonth, 'month'),
  )
  const total = ownSites.map(site => totalsUntil(site, last!)).reduce((a, b) => add(a, b))
  const before = ownSites.map(site => totalsUntil(site, first! - 1)).reduce((a, b) => add(a, b))
  const today = ownSites.map(site => workIn(site, from, true)).reduce((a, b) => add(a, b))
  return { total, current: type === 'day' ? today : add(total, before, -1) }
}

const labels = { year: 'YYYY', month: 'YYYY-M', day: 'YYYY-MM-DD' }
const round = (value: number, decimals = 2) => Number(value.toFixed(decimals))
/** Responds with the rows of each period, the latest first: one for each member that has sites. */
function respond(body: PageOfPeriods, members: { ownSites: Site[]; fields: object }[]) {
  const rows = periodStarts(body).flatMap(from =>
    members
      .filter(({ ownSites }) => ownSites.length)
      .map(({ ownSites, fields }) => {
        const { current, total } = totalsOf(ownSites, from, body.type)
        const peopleNum = sum(ownSites, peopleOf)
        // Each site has its own basic score, which varies by month.
        const [site, month] = [ownSites[0]!.projectNumber, from.format('YYYYMM')]
        const points = (topic: string) =>
          80 + 13 * stableRandom(site + topic) + 5 * stableRandom(site + topic + month)
        const [qualityScore, scheduleScore] = [points('quality'), points('schedule')]
        return {
          ...fields,
          date: from.format(labels[body.type]),
          currentAverageScore: round(current.checks ? current.points / current.checks : 0),
          totalAverageScore: round(total.checks ? total.points / total.checks : 0),
          currentScore: round(current.points),
          totalScore: round(total.points),
          currentCheckNum: current.checks,
          totalCheckNum: total.checks,
          currentOutputValue: round(current.output),
          totalOutputValue: round(total.output),
          currentAverageOutputValue: round(current.output / peopleNum),
          totalAverageOutputValue: round(total.output / peopleNum),
          peopleNum,
          qualityScore: round(qualityScore),
          scheduleScore: round(scheduleScore),
          score: round(qualityScore * 0.6 + scheduleScore * 0.4),
        }
      })
      .sort((a, b) => b.score - a.score),
  )
  return ok(rows)
}

export default function ({ app }: Sandbox) {
  const base = '/gcgl/api/data-common'
  const includes = (list: unknown[] | undefined, value: unknown) =>
    (list ?? []).map(String).includes(String(value))

  app.get(`${base}/construction-company`, () =>
    ok(companies.map(([deptId, deptName, deptAlias]) => ({ deptId, deptName, deptAlias }))),
  )
  app.get(`${base}/project-list`, c => {
    const { companyId, ownerUserId } = c.req.query()
    const found = sites.filter(
      site =>
        (!companyId || String(site.companyId) === companyId) &&
        (!ownerUserId || String(site.ownerId) === ownerUserId),
    )
    return ok(found.map(({ since: _since, size: _size, ...project }) => project))
  })
  app.get(`${base}/owner-list`, c => {
    const ids = new Set(
      sites.filter(site => String(site.companyId) === c.req.query('companyId')).map(s => s.ownerId),
    )
    return ok([...ids].map(ownerId => ({ ownerId, ownerName: owners[ownerId - 900] })))
  })

  for (const endpoint of ['company-quality-info', 'company-outputValue', 'company-leadboard-info'])
    app.post(`${base}/${endpoint}`, async c => {
      const body = await c.req.json<PageOfPeriods & { companyId: number[] }>()
      const selected = companies.filter(([id]) => includes(body.companyId, id))
      const members = selected.map(([id]) => ({
        ownSites: sites.filter(({ companyId }) => companyId === id),
        fields: { companyId: id, companyName: nameOf(id) },
      }))
      return respond(body, members)
    })
  for (const endpoint of ['project-quality-info', 'project-outputValue', 'project-leadboard-info'])
    app.post(`${base}/${endpoint}`, async c => {
      const body = await c.req.json<PageOfPeriods & { projectNumber: string[] }>()
      const members = sites
        .filter(({ projectNumber }) => includes(body.projectNumber, projectNumber))
        .map(site => ({
          ownSites: [site],
          fields: {
            projectNumber: site.projectNumber,
            projectId: site.projectId,
            companyId: site.companyId,
            cid: site.companyId,
            companyName: nameOf(site.companyId),
          },
        }))
      return respond(body, members)
    })
  app.post(`${base}/owner-leadboard-info`, async c => {
    const body = await c.req.json<PageOfPeriods & { ownerIds: number[] }>()
    const members = (body.ownerIds ?? []).map(ownerId => ({
      ownSites: sites.filter(site => site.ownerId === ownerId),
      fields: { ownerId },
    }))
    return respond(body, members)
  })
}
