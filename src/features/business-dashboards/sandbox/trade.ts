/*
 * Builds made-up purchase and sale contracts with monthly bills when the module loads, and answers
 * the sandbox's report requests from them. The partner and contract lists hand out ids that the
 * reports take back, so both read the same `tradedContracts`. A report narrows these by side,
 * company, partner or contract, and `figuresOf` sums their bills for each requested period. The
 * finance reports use the sale contracts alone.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { numberOf, sum } from '@/platform/figures'
import type { Sandbox } from '~/sandbox/app'
import { roundToCents, type PageOfPeriods } from '~/sandbox/periods'
import { includesId, ok, seededRandom } from '~/sandbox/responses'
import { companies, roundToHundreds, periodRanges, type PeriodRange } from './companies'

const sides = {
  purchase: {
    partners: [
      '鹿鸣建材有限公司',
      '望潮钢铁贸易有限公司',
      '北渚水泥股份有限公司',
      '松风机械租赁有限公司',
      '青麓电缆有限公司',
      '海棠苗木合作社',
    ],
    goods: ['钢筋', '商品混凝土', '电缆', '塔吊租赁', '苗木', '防水材料', '管材'],
    label: '采购合同',
  },
  sale: {
    partners: [
      '岚州市城建中心',
      '云栖科创园运营有限公司',
      '浅水湾置业有限公司',
      '鹭洲文体发展有限公司',
      '青屿医院',
    ],
    goods: ['道路养护', '机电安装', '绿化养护', '装配式构件', '物业服务', '管网维护'],
    label: '销售合同',
  },
}
export type SideName = keyof typeof sides

/** Deliveries are billed monthly. Most bills are paid after six weeks. */
interface Bill {
  at: Dayjs
  amount: number
  paid: number
}
export interface TradedContract {
  id: number
  side: SideName
  companyId: number
  partner: number
  partnerName: string
  name: string
  contractSn: string
  signed: Dayjs
  amount: number
  bills: Bill[]
}
/**
 * All draws share this one sequence, so a draw added, removed or moved changes the contracts
 * created after it.
 */
const random = seededRandom(20_260)
const randomItem = <Item>(list: readonly Item[]) => list[random(0, list.length - 1)]!

/**
 * The amount is built up from the rounded bills, so they add up to it exactly: 1,000,000 over 30
 * months gives bills of 33,300 and an amount of 999,000.
 */
function createContract(side: SideName, companyId: number, i: number): TradedContract {
  const { partners, goods, label } = sides[side]
  const signed = dayjs('2020-01-10').add(random(0, (dayjs().year() - 2020) * 12), 'month')
  const value = random(30, 900) * 1e4 + random(0, 99) * 100
  const months = random(8, 30)
  const bill = roundToHundreds(value / months)
  const bills = Array.from({ length: months }, (_, month) => {
    // Days stop at 28 because every month has that day, so a bill cannot slip into the next month.
    const at = signed.add(month, 'month').date(random(1, 28))
    // The draw stands before the date check so that it happens for every bill. The other way
    // round, `&&` would skip it for recent bills, and later contracts would change from day to
    // day.
    const isPaid = random(0, 7) > 0 && at.isBefore(dayjs().subtract(6, 'week'))
    return { at, amount: bill, paid: isPaid ? bill : 0 }
  })
  const partner = random(0, partners.length - 1)
  return {
    id: 5000 + i,
    side,
    companyId,
    partner,
    partnerName: partners[partner]!,
    name: `${randomItem(goods)}${label}`,
    contractSn: `${side === 'purchase' ? 'CG' : 'XS'}${signed.format('YYYYMM')}-${100 + i}`,
    signed,
    amount: bill * months,
    bills,
  }
}
/**
 * `i` counts on across companies and sides, which keeps the ids unique: the first company has
 * purchases 5000 to 5008 and sales 5009 to 5017.
 */
export const tradedContracts = companies
  .flatMap(({ deptId }) =>
    (['purchase', 'sale'] as const).flatMap(side =>
      Array.from({ length: 9 }, () => [side, deptId] as const),
    ),
  )
  .map(([side, companyId], i) => createContract(side, companyId, i))

/** Returns the figures of the given contracts for a period. */
function figuresOf(contracts: TradedContract[], { dateStr, from, to }: PeriodRange) {
  // Holds the bills of the period as well as the earlier ones, and both limits count as inside.
  // For May, a bill of 12 April adds to the totals only, one of 20 May also to the period's own
  // sums. Payments count on the date of their bill.
  const before = contracts.flatMap(({ bills }) => bills).filter(({ at }) => !at.isAfter(to))
  const now = before.filter(({ at }) => !at.isBefore(from))
  return {
    dateStr,
    shouldAmount: roundToCents(sum(now, 'amount')),
    totalShouldAmount: roundToCents(sum(before, 'amount')),
    realityAmount: roundToCents(sum(now, 'paid')),
    totalRealityAmount: roundToCents(sum(before, 'paid')),
  }
}

type Body = PageOfPeriods & {
  companyId: number[]
  supplierId?: number[]
  clientId?: number[]
  contractId?: number[]
}
/**
 * Turns an index in `partners` into the id that clients see: index 2 is 302 as a supplier and 402
 * as a client.
 */
const partnerId = (side: SideName, partner: number) => (side === 'purchase' ? 300 : 400) + partner

function addSide(app: Sandbox['app'], side: SideName) {
  const isPurchase = side === 'purchase'
  const field = isPurchase ? 'supplierId' : 'clientId'
  const base = `/dev-api/psi/api/${isPurchase ? 'purchaseReport' : 'salesOrderReport'}`
  const report = isPurchase ? 'getPurchaseReportByCompany' : 'getTSalesOrderReportByCompany'
  const byPartner = `${report}${isPurchase ? 'Supplier' : 'Client'}`
  const contractsOf = (companyId: unknown) =>
    tradedContracts.filter(each => each.side === side && each.companyId === numberOf(companyId))

  app.get(`${base}/getCompanyList`, () => ok(companies))
  app.get(`${base}/${isPurchase ? 'getSupplierList' : 'getClientList'}`, c => {
    const partners = [
      ...new Set(contractsOf(c.req.query('companyId')).map(({ partner }) => partner)),
    ]
    return ok(
      partners.map(partner => ({
        [field]: partnerId(side, partner),
        [isPurchase ? 'supplierName' : 'clientName']: sides[side].partners[partner],
      })),
    )
  })
  app.get(`${base}/getContractList`, c => {
    // Both sides read the partner from `supplierId`, so a sales request sends a client's id, such
    // as 402, under that name.
    const { companyId, supplierId } = c.req.query()
    return ok(
      contractsOf(companyId)
        .filter(({ partner }) => partnerId(side, partner) === Number(supplierId))
        .map(({ id, name, contractSn }) => ({
          contractId: id,
          contractName: `${name}(${contractSn.slice(-3)})`,
        })),
    )
  })

  app.post(`${base}/${report}`, async c => {
    const body = await c.req.json<Body>()
    return ok(
      body.companyId.flatMap(companyId =>
        periodRanges(body).map(range => ({
          companyId,
          ...figuresOf(contractsOf(companyId), range),
        })),
      ),
    )
  })
  app.post(`${base}/${byPartner}`, async c => {
    const body = await c.req.json<Body>()
    return ok(
      body[field]!.flatMap(partner => {
        // Only the first company counts here. A partner without contracts there still gets a row
        // for each period.
        const contracts = contractsOf(body.companyId[0]).filter(
          each => partnerId(side, each.partner) === Number(partner),
        )
        return periodRanges(body).map(range => ({
          [field]: partner,
          ...figuresOf(contracts, range),
        }))
      }),
    )
  })
  // A contract must be in the requested list and belong to a requested partner. It then gets one
  // row per period.
  app.post(`${base}/${byPartner}Contract`, async c => {
    const body = await c.req.json<Body>()
    return ok(
      contractsOf(body.companyId[0])
        .filter(
          ({ id, partner }) =>
            includesId(body.contractId!, id) && includesId(body[field]!, partnerId(side, partner)),
        )
        .flatMap(contract =>
          periodRanges(body).map(range => ({
            contractId: contract.id,
            contractTime: contract.signed.format('YYYY-MM-DD'),
            contractAmount: contract.amount,
            ...figuresOf([contract], range),
          })),
        ),
    )
  })
}

/** The finance reports, in 万元. Sales count as income, and 人均效益 is the profit per employee. */
function addFinance(app: Sandbox['app']) {
  const base = '/ycyth/api/cwbb/report'
  app.get(`${base}/getCompanyList`, () => ok(companies))
  app.post(`${base}/getCwbbReportAndCount/:word`, async c => {
    const body = await c.req.json<Body>()
    // Margin and headcount follow from the company's id, so they stay the same between requests.
    // Company 10 has a margin of 8% and 160 employees: an income of 2,000,000 gives a profit of
    // 160,000, or 1,000 per employee, which is sent as 0.1.
    const reportValue = (companyId: number, income: number, returned: number) => {
      const profit = income * (0.05 + (companyId % 7) / 100)
      const people = 40 + (companyId % 11) * 12
      const values: Record<string, number> = {
        maoliYingyeInput: income,
        maoliBenqiHuikuane: returned,
        yingyinxiaoyiLirun: profit,
        yingyefeiPrenjunchanzhi: profit / people,
      }
      return roundToCents(values[c.req.param('word')]! / 1e4)
    }
    return ok(
      body.companyId.flatMap(companyId => {
        const sold = tradedContracts.filter(
          each => each.side === 'sale' && each.companyId === companyId,
        )
        return periodRanges(body).map(range => {
          const sums = figuresOf(sold, range)
          return {
            companyId,
            dateStr: sums.dateStr,
            currentAmount: reportValue(companyId, sums.shouldAmount, sums.realityAmount),
            totalAmount: reportValue(companyId, sums.totalShouldAmount, sums.totalRealityAmount),
          }
        })
      }),
    )
  })
}

export function addTrade({ app }: Sandbox) {
  addSide(app, 'purchase')
  addSide(app, 'sale')
  addFinance(app)
  app.get('/dev-api/psi/api/contract/getInfo/:id', (c, next) => {
    const found = tradedContracts.find(({ id }) => id === Number(c.req.param('id')))
    // An unknown id is passed on, so that a later handler can still answer it.
    if (!found) return next()
    return Promise.resolve(
      ok({
        id: found.id,
        context: found.name,
        contractSn: found.contractSn,
        amount: found.amount,
        projectName: '',
        fileName: `${found.name}.pdf`,
        fileUrl: `/files/documents/${found.name}.pdf`,
      }),
    )
  })
}
