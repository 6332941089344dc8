import { oneAtATime } from '@/backend/loading'
import { isOk, textOf } from '@/backend/response'
import {
  idsOf,
  startFromQuery,
  type Board,
  type Selection,
  type Metric,
  type Member,
  type RowTap,
} from '@/engines/chart/board'
import { defineBoard } from '@/engines/chart/dashboards'
import { checkDigitLock, checkLock } from '@/engines/chart/periods'
import { toFixed, numberOf, inTenThousands } from '@/platform/figures'
import { toast } from '@/platform/notices'
import { open, rememberScreen } from '@/screens/stack'
import {
  financeReport,
  partnerList,
  reviewedContract,
  tradeEndpoints,
  tradeContracts,
  tradedContract,
  tradeReport,
  tradingCompanies,
  type TradeRow,
} from './api'
import { drillDownQuery } from './choices'

const trades = [
  {
    ...tradeEndpoints.purchase,
    name: '采购',
    partnerTitle: '供应商名称',
    titles: ['采购额\n(万元)', '已付款额\n(万元)', '剩余付款额'],
  },
  {
    ...tradeEndpoints.sale,
    name: '销售',
    partnerTitle: '需求单位名称',
    titles: ['销售额\n(万元)', '已回款额\n(万元)', '剩余回款额'],
  },
] as const
type Trade = (typeof trades)[number]
const tradeOf = ({ dataIndex }: Record<string, string>) => trades[Number(dataIndex)] ?? trades[0]

const ordered = ({ shouldAmount, totalShouldAmount }: TradeRow, { time }: Selection) =>
  time === 'total' ? totalShouldAmount : shouldAmount
const paid = ({ realityAmount, totalRealityAmount }: TradeRow, { time }: Selection) =>
  time === 'total' ? totalRealityAmount : realityAmount

/** A metric with columns for the ordered, the paid and the remaining amount. */
const turnover = ({ name, titles }: Trade, nameTitle: string) => ({
  name,
  heading: `${name}排名`,
  value: ['shouldAmount', 'totalShouldAmount'] satisfies Metric<TradeRow>['value'],
  format: inTenThousands,
  unit: '金额(万元)',
  columns: [
    ['排名', 'ranking', 38],
    [nameTitle, 'name', 88],
    [titles[0], 'score', 64],
    [titles[1], 'paid', 64],
    [titles[2], 'rest', 66],
  ] satisfies Metric<TradeRow>['columns'],
  cells(row: TradeRow, choice: Selection, score: string | number) {
    const amount = inTenThousands(paid(row, choice))
    return { paid: amount, rest: toFixed(Number(score) - Number(amount), 2) }
  },
})

const finances = [
  ['营业收入', 'maoliYingyeInput', '营业收入(万元)'],
  ['回款', 'maoliBenqiHuikuane', '回款金额(万元)'],
  ['净利润', 'yingyinxiaoyiLirun', '净利润(万元)'],
  ['人均效益', 'yingyefeiPrenjunchanzhi', '人均效益(万元)'],
] as const

export function industry(): Board<TradeRow> {
  let lists: Promise<Member[][]> | undefined
  /** Loads all lists at once, and again only after a failure. */
  const companies = (index: number) => async () => {
    lists ??= tradingCompanies()
    try {
      return (await lists)[index]!
    } catch (failure) {
      lists = undefined
      throw failure
    }
  }
  return {
    label: '公司',
    all: '全集团',
    members: companies(0),
    lock: checkLock,
    keepsWhenEmpty: true,
    metrics: [
      ...trades.map((trade, dataIndex): Metric<TradeRow> => ({
        ...turnover(trade, '公司名称'),
        member: 'companyId',
        members: companies(dataIndex),
        load: choice => tradeReport(trade.byCompany, choice, { companyId: idsOf(choice) }),
        open: tap =>
          open('/pages/home/statisticalReport/compts/industry/industryDetail', {
            ...drillDownQuery(tap, dataIndex),
            currentTimeIndex: tap.currentTimeIndex,
            date: tap.period,
          }),
      })),
      ...finances.map(([name, endpoint, title]): Metric<TradeRow> => ({
        name,
        heading: `${name}排名`,
        periods: ['year', 'month'],
        member: 'companyId',
        members: companies(2),
        load: choice => financeReport(endpoint, choice),
        value: ['currentAmount', 'totalAmount'],
        unit: name === '人均效益' ? '金额(万元/人）' : '金额(万元)',
        columns: [
          ['排名', 'ranking', 50],
          ['公司名称', 'name', 150],
          [title, 'score', 120],
        ],
      })),
    ],
  }
}

/**
 * Starts with the period whose ranking was shown on the previous board. Its index isn't enough: this board can show more
 * or fewer periods.
 */
const startAt = (query: Record<string, string>) => ({
  ...startFromQuery(query),
  metric: 0,
  shownPeriod: Number(query.currentTimeIndex ?? -1),
  shownDate: query.date,
})

/** The trading partners of a company. */
export const partners = defineBoard<TradeRow>(query => {
  const trade = tradeOf(query)
  const { partner } = trade
  return {
    title: query.companyName,
    label: '公司',
    all: '全公司',
    members: () => partnerList(trade, query.companyId),
    start: startAt(query),
    lock: checkDigitLock,
    keepsWhenEmpty: true,
    metrics: [
      {
        ...turnover(trade, trade.partnerTitle),
        member: partner,
        load: choice =>
          tradeReport(trade.byPartner, choice, {
            companyId: [Number(query.companyId)],
            [partner]: idsOf(choice),
          }),
        includeRow: (row, choice) => numberOf(ordered(row, choice)) > 0,
        open: ({ row, timeIndex, yearMothDayIndex, currentTimeIndex, period }) =>
          open('/pages/home/statisticalReport/compts/industry/purchaseContract', {
            name: row.name,
            companyId: query.companyId,
            supplierId: row[partner],
            dataIndex: trades.indexOf(trade),
            timeIndex,
            yearMothDayIndex,
            currentTimeIndex,
            date: period,
          }),
      },
    ],
  }
})

async function openContract({ row, column }: RowTap<TradeRow>) {
  if (column !== '合同名称') return
  const isHere = rememberScreen()
  const response = await tradedContract(row.contractId)
  if (!isOk(response) || !response.data) return void toast(response.msg || '没有查到这份合同')
  const reviewed = await reviewedContract(response.data.contractSn)
  if (!isHere()) return
  if (reviewed) open('/pages/modules/organization/power/cappDsp', { record: reviewed })
  else
    open('/pages/home/statisticalReport/compts/industry/contractDetail', { record: response.data })
}

/** The contracts of a company with one partner, and the payments on them. */
export const contractsWithPartner = defineBoard<TradeRow>(query => {
  const trade = tradeOf(query)
  return {
    title: query.name,
    label: '合同',
    all: '全部合同',
    members: () => tradeContracts(trade, query.companyId, query.supplierId),
    start: startAt(query),
    resetsPeriod: true,
    lock: checkDigitLock,
    keepsWhenEmpty: true,
    slider: true,
    metrics: [
      {
        name: trade.name,
        heading: `${trade.name}排名`,
        member: 'contractId',
        load: choice =>
          tradeReport(trade.byContract, choice, {
            companyId: [Number(query.companyId)],
            contractId: idsOf(choice),
            [trade.partner]: [Number(query.supplierId)],
          }),
        value: ['realityAmount', 'totalRealityAmount'],
        format: inTenThousands,
        unit: '金额(万元)',
        columns: [
          ['合同名称', 'name', 112],
          ['合同时间', 'contractTime', 80],
          ['合同金额\n(万元)', 'amount', 64],
          ['已付\n(万元)', 'score', 64],
        ],
        cells: ({ contractTime, contractAmount }) => ({
          contractTime: textOf(contractTime) || '-',
          amount: inTenThousands(contractAmount),
        }),
        open: oneAtATime(openContract).run,
      },
    ],
  }
})
