import dayjs, { type Dayjs } from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { pdfPage } from '~/sandbox/documents'
import { includesId, listed, seededRandom, ok } from '~/sandbox/responses'
import { companies, stepsOf } from './companies'
import { tradedContracts } from './trade'

const types = ['采购合同', '销售合同', '工程合同', '服务合同', '租赁合同']
const subjects: Record<string, string[]> = {
  工程合同: ['澄湖路管廊施工', '海棠苑安置房施工', '环湖公路三标段施工'],
  服务合同: ['造价咨询', '监理服务', '法律顾问'],
  租赁合同: ['项目部办公用房租赁', '仓库租赁', '车辆租赁'],
}
const partners: Record<string, string> = {
  工程合同: '望潮建筑劳务有限公司',
  服务合同: '澜州工程咨询有限公司',
  租赁合同: '云麓资产租赁有限公司',
}
const random = seededRandom(731)

/** The legal department has most of the contracts with trading partners, and others. */
const contracts = [
  ...tradedContracts
    .filter(({ id }) => id % 5)
    .map(({ companyId, name, contractSn, signed, amount, side, partnerName }) => ({
      companyId,
      partner: partnerName,
      isBuyer: side === 'purchase',
      name,
      number: contractSn,
      type: String(types.indexOf(name.slice(-4)) + 1),
      at: signed,
      amount,
      status: 2,
    })),
  ...companies.flatMap(({ deptId: companyId }) =>
    Array.from({ length: random(24, 44) }, (_, i) => {
      const type = random(2, 4)
      const list = subjects[types[type]!]!
      const isWaiting = random(0, 2) === 0
      const months = random(0, isWaiting ? 16 : (dayjs().year() - 2020) * 12)
      const at = dayjs().subtract(months, 'month').subtract(random(0, 25), 'day')
      return {
        companyId,
        partner: partners[types[type]!]!,
        isBuyer: true,
        name: `${list[random(0, list.length - 1)]}合同`,
        number: `HT${at.format('YYYYMM')}-${companyId}${i}`,
        type: String(type + 1),
        at,
        // Contracts settled by actual quantities (据实结算) have no amount.
        amount: i % 7 ? random(3, 1200) * 1e4 + random(0, 9) * 500 : 0,
        status: isWaiting ? 1 : 2,
      }
    }),
  ),
].map(({ partner, isBuyer, ...contract }, i) => {
  const company = companies.find(({ deptId }) => deptId === contract.companyId)!.deptName
  return {
    id: 310_000 + i,
    ...contract,
    typeName: types[Number(contract.type) - 1]!,
    uuid: `law-${310_000 + i}`,
    procInstId: `law-${310_000 + i}`,
    partyaName: isBuyer ? company : partner,
    partybName: isBuyer ? partner : company,
    deptName: ['工程管理部', '供应链中心', '成本合约部'][i % 3]!,
    userName: ['林若溪', '陈景行', '苏以宁', '何嘉树'][i % 4]!,
    way: '1',
    remark: '经询价比选，拟与该单位签订合同。',
    lawContractLists: [],
    currentAssigneeIsApproval: 1,
  }
})
type Contract = (typeof contracts)[number]

interface Query {
  startDate?: string
  endDate: string
  dateType: 1 | 2 | 3
  indicatorType: 1 | 2
  contractStatus: 1 | 2
  companyIdList?: number[]
  companyId?: string
  typeList?: string[]
  number?: string
}
const units = { 1: ['year', 'YYYY'], 2: ['month', 'YYYYMM'], 3: ['day', 'YYYYMMDD'] } as const
const isWithin = (at: Dayjs, from: Dayjs | undefined, to: Dayjs) =>
  (!from || !at.isBefore(from)) && !at.isAfter(to)

/** Returns a point for each period between the dates, up to today. */
function pointsOf(selected: Contract[], { startDate, endDate, dateType, indicatorType }: Query) {
  const [unit, form] = units[dateType]
  const points = []
  const end = dayjs(endDate).endOf('day')
  for (let from = dayjs(startDate).startOf(unit); ; from = from.add(1, unit)) {
    if (from.isAfter(end) || from.isAfter(dayjs())) return points
    const since = indicatorType === 1 ? from : undefined
    points.push({
      dateStr: from.format(form),
      totalNum: selected.filter(({ at }) => isWithin(at, since, from.endOf(unit))).length,
    })
  }
}

export function addContracts({ app }: Sandbox) {
  const base = '/dev-api/law/statis'
  app.get(`${base}/findAllCompany`, () =>
    ok(
      companies.map(({ deptId, deptName, deptAlias }) => ({
        companyId: deptId,
        companyName: deptAlias || deptName,
      })),
    ),
  )
  app.get(`${base}/findContractTypeListByCompanyId/*`, c =>
    ok(
      types
        .map((typeName, i) => ({ type: String(i + 1), typeName }))
        .filter(({ type }) =>
          contracts.some(
            each => each.type === type && each.companyId === Number(c.req.path.split('/').at(-1)),
          ),
        ),
    ),
  )
  const selectContracts = ({ startDate, endDate, companyIdList, companyId, ...query }: Query) =>
    contracts.filter(
      each =>
        each.status === query.contractStatus &&
        includesId(companyIdList ?? [companyId], each.companyId) &&
        isWithin(each.at, startDate ? dayjs(startDate) : undefined, dayjs(endDate).endOf('day')),
    )
  const all = { startDate: undefined, endDate: '2099-12-31' }
  app.post(`${base}/findContractStatisList`, async c => {
    const query = await c.req.json<Query>()
    const selected = selectContracts({ ...query, ...all })
    const lines = query.companyIdList!.map(companyId => ({
      companyId,
      lineList: pointsOf(
        selected.filter(each => each.companyId === companyId),
        query,
      ),
    }))
    return ok(lines.filter(({ lineList }) => lineList.length))
  })
  app.post(`${base}/findContractStatisListGroupByType`, async c => {
    const query = await c.req.json<Query>()
    const selected = selectContracts({ ...query, ...all })
    const lines = query.typeList!.map(type => ({
      type,
      lineList: pointsOf(
        selected.filter(each => each.type === type),
        query,
      ),
    }))
    return ok(lines.filter(({ lineList }) => lineList.length))
  })
  app.post(`${base}/findAddUpList`, async c => {
    const query = await c.req.json<Query>()
    const selected = selectContracts(query)
    const sums = query.companyIdList!.map(companyId => {
      const ownContracts = selected.filter(each => each.companyId === companyId)
      return {
        companyId,
        totalNum: ownContracts.length,
        totalAmount: ownContracts.reduce((sum, { amount }) => sum + amount, 0),
      }
    })
    return ok(sums.filter(({ totalNum }) => totalNum))
  })
  app.post(`${base}/contractList`, async c => {
    const query = await c.req.json<Query>()
    const found = query.number
      ? contracts.filter(({ number }) => number === query.number)
      : selectContracts(query)
    const rows = found.map(({ at, ...contract }) => ({
      ...contract,
      createTime: at.format('YYYY-MM-DD'),
    }))
    return listed(rows)
  })

  // The requests of a contract's detail page. Contracts of other features are handled by their own sandboxes.
  const find = (id?: string) =>
    contracts.find(each => String(each.id) === id || each.procInstId === id)
  app.get('/dev-api/law/law/api/contract_new/:id', (c, next) => {
    const found = find(c.req.param('id'))
    return found ? Promise.resolve(ok(found)) : next()
  })
  app.get('/dev-api/law/process/getProcessHistoryAndNext/:id', (c, next) => {
    const found = find(c.req.param('id'))
    return found ? Promise.resolve(ok(stepsOf(found.at, found.status === 2))) : next()
  })
  app.get('/law/api/contractApproval/previewById', (c, next) => {
    const found = find(c.req.query('id'))
    if (!found) return next()
    const parties = [`甲方：${found.partyaName}`, `乙方：${found.partybName}`]
    return Promise.resolve(pdfPage('法务合同审批表', [`${found.number} ${found.name}`, ...parties]))
  })
}
