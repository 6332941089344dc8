/*
 * Answers the requests of the chain assessment's pages in the sandbox. Handlers read the company
 * and period from the query, pick lines or orders from the companies module, sum them over the
 * days of the period and shape the result for a table, chart or HTML page. The figures are
 * recomputed per request and no state is kept between requests. Most period tables share byPeriod,
 * which numbers the fields by the position of their label in col, so labels and figures must stay
 * in the same order.
 */
import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { allMonths, daysOf, roundToCents, monthsOf, years } from '~/sandbox/periods'
import { htmlPage, idOf, listed, ok } from '~/sandbox/responses'
import type { RankedCompany } from '../ranking'
import {
  assetLines,
  companies,
  contractIds,
  contractRow,
  daysIn,
  expenseLines,
  linesOf,
  orders,
  parkingLines,
  powerLines,
  shopLines,
  sumOf,
  buildingParts,
  type Deal,
  type Figures,
  type Line,
} from './companies'

const figures = '/dev-api/psi/api/psi'
/**
 * Relies on allMonths being in ascending order and not empty. As a function it looks the month up
 * at each call.
 */
const thisMonth = () => allMonths.at(-1)!
/**
 * Converts to units of 10,000, so 1,236,000 becomes 123.6. The default turns a field missing from
 * an empty sum into 0 instead of NaN.
 */
const toTenThousands = (amount = 0) => roundToCents(amount / 10000)

/**
 * Picks and renames the summed figures that a response shows. byPeriod applies one such function
 * to the periods and, if given, another to the overall sum.
 */
type ToFields = (sums: Figures) => object
/** Responds with a row for each entry and a total row, each with the figures of every period and their sum. */
function byPeriod(
  entries: { row: object; lines: Line[] }[],
  labels: string[],
  toFields: ToFields = sums => sums,
  toTotalFields: ToFields = toFields,
) {
  // Works out the figures of one row. A label may be a year, a month or a day, since daysIn
  // accepts the three.
  const figuresOf = (lines: Line[]) => {
    const parts = labels.map(label => sumOf(lines, daysIn(label)))
    // The overall sum is added up from the periods, so it covers exactly the columns shown and not
    // the whole history.
    const all: Figures = {}
    for (const part of parts)
      for (const [key, value] of Object.entries(part))
        all[key] = roundToCents((all[key] ?? 0) + value)
    // Appends the label's position, counted from 1, to the field name: the amount of the second
    // label becomes amount2.
    const fields = parts.flatMap((part, i) =>
      Object.entries(toFields(part)).map(([key, value]) => [`${key}${i + 1}`, value]),
    )
    return { ...toTotalFields(all), ...Object.fromEntries(fields) }
  }
  // The entry's own fields come last, so they win over a figure of the same name.
  const rows = entries.map(({ row, lines }, i) => ({ index: i + 1, ...figuresOf(lines), ...row }))
  // Sums the lines of the entries together rather than adding finished rows, so toTotalFields and
  // toFields also work on real sums here.
  const total = { index: '合计', ...figuresOf(entries.flatMap(({ lines }) => lines)) }
  // A single row would equal its total, so the total row is added only from two rows on.
  return ok({ col: labels, data: rows.length > 1 ? [...rows, total] : rows })
}
/**
 * Gives each line a table row of its own, where contract tables put several product lines in one
 * row.
 */
const entryPerLine = (lines: Line[]) => lines.map(line => ({ row: line.row, lines: [line] }))

export default function chainAssessment(sandbox: Sandbox) {
  addRanking(sandbox)
  addReport(sandbox)
  addDeals(sandbox)
  addIncome(sandbox)
  addProduction(sandbox)
  addHtmlPages(sandbox)
}

/**
 * Covers the company's three contracts. The result has no fields if days is empty.
 */
const dealSums = (deal: Deal, companyId: number, days: string[]) =>
  sumOf(linesOf(deal, companyId), days)
/**
 * The item is a position in expenseLines: 0 is labour, 1 is management. At least one day is needed
 * for the date field to exist.
 */
const expenseOf = (companyId: number, item: number, days: string[]) =>
  sumOf([expenseLines(companyId)[item]!], days).date!

function addRanking({ app }: Sandbox) {
  const rankedCompanies = (): RankedCompany[] => {
    // Everything up to now and this month alone; they feed the odd and even halves of the paired
    // figures.
    const [all, last] = [allMonths.flatMap(daysOf), daysOf(thisMonth())]
    return companies
      .map((name, i) => {
        // Fixed before sorting, so a company keeps its id whatever rank it gets.
        const companyId = i + 1
        const amountOf = (deal: Deal, days: string[], field: 'shouldAmount' | 'realityAmount') =>
          toTenThousands(dealSums(deal, companyId, days)[field])
        // Purchases and sales use numbers 3 and 4 for payments, whereas costs use them for
        // management. The list is then sorted by total sales, and orderNum is assigned only after
        // that. Companies with equal sales keep their original order and still get different
        // ranks.
        return {
          id: companyId,
          companyId,
          name,
          purchase1: amountOf('purchase', all, 'shouldAmount'),
          purchase2: amountOf('purchase', last, 'shouldAmount'),
          purchase3: amountOf('purchase', all, 'realityAmount'),
          purchase4: amountOf('purchase', last, 'realityAmount'),
          sale1: amountOf('sale', all, 'shouldAmount'),
          sale2: amountOf('sale', last, 'shouldAmount'),
          sale3: amountOf('sale', all, 'realityAmount'),
          sale4: amountOf('sale', last, 'realityAmount'),
          cost1: toTenThousands(expenseOf(companyId, 0, all)),
          cost2: toTenThousands(expenseOf(companyId, 0, last)),
          cost3: toTenThousands(expenseOf(companyId, 1, all)),
          cost4: toTenThousands(expenseOf(companyId, 1, last)),
        }
      })
      .sort((a, b) => b.sale1 - a.sale1)
      .map((row, i) => ({ ...row, orderNum: i + 1 }))
  }
  app.get(`${figures}/getLeaderBoard`, () => ok(rankedCompanies()))
  /** Returns a company's score in a month: the percentage of its sales that has been paid. */
  const score = (companyId: number, month: string) => {
    // Sums come back without fields when there are no days, hence the defaults.
    const { shouldAmount = 0, realityAmount = 0 } = dealSums('sale', companyId, daysOf(month))
    // Paying 300 of 400 scores 75. A month without sales scores 0, which avoids dividing by zero.
    return shouldAmount ? roundToCents((realityAmount * 100) / shouldAmount) : 0
  }
  app.get(`${figures}/show/rank`, () => {
    // Ranks the last full month, not the running one.
    const month = dayjs().subtract(1, 'month')
    const arr = companies
      .map((name, i) => ({ name, score: score(i + 1, month.format('YYYY-MM')) }))
      .sort((a, b) => b.score - a.score)
    // The company shown as the user's own is simply the second in the sorted list, so no and the
    // index into arr belong together.
    return ok({
      startDay: month.startOf('month').format('MM月DD日'),
      endDay: month.endOf('month').format('MM月DD日'),
      self: { no: 2, score: arr[1]!.score },
      arr,
    })
  })
  app.get(`${figures}/getCompanySort`, () => {
    // The latest eight months, newest first. The scores below are mapped from the same list, so
    // the first value belongs to the first column.
    const col = allMonths.slice(-8).reverse()
    return ok({
      col,
      data: companies.map((name, i) => ({
        id: i + 1,
        companyId: i + 1,
        name,
        data: col.map(month => score(i + 1, month)),
      })),
    })
  })
}

function addReport({ app }: Sandbox) {
  app.get(`${figures}/getMainShow`, c => {
    const id = idOf(c.req.query('companyId'))
    // The || also replaces an empty month, which a destructuring default would leave as it is.
    const month = c.req.query('month') || thisMonth()
    const [days, all] = [daysOf(month), allMonths.flatMap(daysOf)]
    // Turns labelled amounts into display strings. The label picks the format: one containing 电 is
    // divided by 1000 and gets MW, others are converted to 万. An amount of 4500 reads 4.5MW or
    // 0.45万, so a new label with that character changes its unit.
    const section = (code: number, name: string, items: Record<string, number | undefined>) => ({
      id: code,
      name,
      items: Object.entries(items).map(([key, amount]) => ({
        key,
        val: key.includes('电') ? `${(amount ?? 0) / 1000}MW` : `${toTenThousands(amount)}万`,
      })),
    })
    // Builds a pair of labelled sums, such as 累计采购 and 本月采购. Two pairs spread into one section
    // need different labels, or the later one overwrites the earlier.
    const totalAndMonth = (lines: Line[], field: string, label: string) => ({
      [`累计${label}`]: sumOf(lines, all)[field],
      [`本月${label}`]: sumOf(lines, days)[field],
    })
    const [bought, sold] = [linesOf('purchase', id), linesOf('sale', id)]
    // The ids are written out because they aren't positions: there is no 7, and 8 follows 6. The
    // sections with ids 0 and 3 carry no items.
    return ok([
      { id: 0, name: '考核', items: [] },
      section(1, '采购', {
        ...totalAndMonth(bought, 'shouldAmount', '采购'),
        ...totalAndMonth(bought, 'realityAmount', '付款'),
      }),
      section(2, '销售', {
        ...totalAndMonth(sold, 'shouldAmount', '销售'),
        ...totalAndMonth(sold, 'realityAmount', '回款'),
      }),
      { id: 3, name: '制造', items: [] },
      section(4, '库存', totalAndMonth(linesOf('stock', id), 'inboundAmount', '入库')),
      section(5, '资产', totalAndMonth(assetLines(id), 'inboundAmount', '入库')),
      section(6, '费用', totalAndMonth(expenseLines(id), 'date', '支出')),
      section(8, '发电', totalAndMonth(powerLines(id), 'energy', '发电量')),
      section(9, '停车', totalAndMonth(parkingLines(id), 'money', '收费')),
      section(10, '超市', totalAndMonth(shopLines(id), 'total', '收银')),
    ])
  })
  // Registers a chart whose series names serve both as legend and as keys. Each function receives
  // the company and the days of one month and returns an unconverted amount.
  const addBarChart = (
    endpoint: string,
    series: Record<string, (id: number, days: string[]) => number>,
  ) =>
    app.get(`${figures}/${endpoint}`, c => {
      const id = idOf(c.req.query('companyId'))
      const last = dayjs(c.req.query('month') || thisMonth())
      // Six months ending with the requested one, oldest first: 2024-03 gives 2023-10 to 2024-03.
      const x = [5, 4, 3, 2, 1, 0].map(monthsAgo =>
        last.subtract(monthsAgo, 'month').format('YYYY-MM'),
      )
      return ok({
        col: Object.keys(series),
        x,
        data: Object.entries(series).map(([name, seriesValue]) => ({
          name,
          data: x.map(month => toTenThousands(seriesValue(id, daysOf(month)))),
        })),
      })
    })
  // Sales and their payments are separate series, so the gap between the two bars is what is still
  // open.
  addBarChart('getBarGraphShow', {
    采购: (id, days) => dealSums('purchase', id, days).shouldAmount!,
    销售: (id, days) => dealSums('sale', id, days).shouldAmount!,
    回款: (id, days) => dealSums('sale', id, days).realityAmount!,
  })
  addBarChart('getBarGraphShow2', {
    人力: (id, days) => expenseOf(id, 0, days),
    管理: (id, days) => expenseOf(id, 1, days),
  })
  // The assessment rows are fixed; only the document's name depends on the company. The order
  // within each list must match the destructuring in the map call.
  app.get(`${figures}/getKpiDetailShow`, c =>
    ok({
      url: `/files/documents/${companies[idOf(c.req.query('companyId')) - 1]}月度考核.pdf`,
      performanceList: [
        ['营业收入(万元)', 800, 862, 30, '30%'],
        ['回款率(%)', 90, 87, 18, '20%'],
        ['成本控制率(%)', 95, 96, 20, '20%'],
        ['安全生产事故(起)', 0, 0, 30, '30%'],
      ].map(([name, targetValue, actualValue, pointValue, weight]) => ({
        name,
        targetValue,
        actualValue,
        pointValue,
        weight,
      })),
    }),
  )
}

function addDeals({ app }: Sandbox) {
  // Period figures are called amount1, amount2 and so on, but the overall sum needs the name
  // amountSum: the contract row already has an amount, which byPeriod spreads last and which would
  // hide a sum of the same name.
  const amount: ToFields = sums => ({ amount: sums.shouldAmount })
  const amountSum: ToFields = sums => ({ amountSum: sums.shouldAmount })
  // Stock tables show accepted and defective pieces per period instead of money.
  const quality: ToFields = sums => ({
    conformityNumber: sums.inboundNum,
    unConformityNumber: sums.defects,
  })
  // The first entry completes the endpoint names, the second selects the lines, and the third
  // decides the period figures.
  for (const [name, deal, toFields] of [
    ['Sale', 'sale', amount],
    ['Purchase', 'purchase', amount],
    ['Strange', 'stock', quality],
  ] as const) {
    const contracts = (companyId: number, contractId?: number) =>
      contractIds
        .filter(id => !contractId || id === contractId)
        .map(id => {
          const lines = linesOf(deal, companyId, id)
          // Summed over the whole history, not the requested period, so a contract has the same
          // amount in the yearly and the monthly table.
          const sum = sumOf(lines, allMonths.flatMap(daysOf)).shouldAmount!
          // Rounded up to the next 100,000, so the contract amount is at least the sum of its
          // deliveries: 1,230,000 becomes 1,300,000.
          const contractAmount = Math.ceil(sum / 100000) * 100000
          return { row: { ...contractRow(deal, companyId, id), amount: contractAmount }, lines }
        })
    app.get(`${figures}/get${name}ByYear`, c =>
      byPeriod(contracts(idOf(c.req.query('companyId'))), years, toFields, amountSum),
    )
    app.get(`${figures}/get${name}ByMonth`, c => {
      // The third of the years is used when none is requested, and likewise in the other yearly
      // requests below.
      const { companyId, contractId, year = years[2]! } = c.req.query()
      // Without a contract id the table lists the contracts side by side, with one it narrows to a
      // single row.
      const rows = contracts(idOf(companyId), idOf(contractId))
      return byPeriod(rows, monthsOf(year), toFields, amountSum)
    })
    // Rows are products here rather than contracts, so entryPerLine replaces the contracts helper.
    app.get(`${figures}/get${name}ByDay`, c => {
      const { companyId, contractId, yearMonth = thisMonth() } = c.req.query()
      const lines = linesOf(deal, idOf(companyId), idOf(contractId))
      // Lists two documents for a non-zero amount and none for 0 or a missing one.
      const documentsFor = (paid = 0, documentName = '') =>
        paid
          ? [`/files/documents/${documentName}.pdf`, `/files/documents/${documentName}明细.pdf`]
          : []
      // Only days on which some line has a non-zero figure become columns, so the number of
      // columns varies by month. The file lists are added per day and not to the total, which gets
      // purchaseNum from count instead. Payments show just the second document, as slice(1) drops
      // the first.
      return byPeriod(
        entryPerLine(lines),
        daysOf(yearMonth).filter(day => Object.values(sumOf(lines, [day])).some(Boolean)),
        sums => ({
          ...sums,
          shouldAmountFile: documentsFor(sums.shouldAmount, '发票'),
          realityAmountFile: documentsFor(sums.realityAmount, '付款凭证').slice(1),
          unAmountFile: [],
        }),
        sums => ({ ...sums, purchaseNum: sums.count }),
      )
    })
  }
}

function addIncome({ app }: Sandbox) {
  // The position of an endpoint in its list sets its level: first by year, then by month, then by
  // day. Thus getShopYear returns the months of a year, and getShopSummary the years.
  for (const [endpoints, lines] of [
    [['getShopSummary', 'getShopYear', 'getShopMonth'], shopLines],
    [['getFeeYear', 'getFeeMonth', 'getFeeDay'], expenseLines],
    [['getParkingByYear', 'getParkingByMonth', 'getParkingByDay'], parkingLines],
    [['getPowerByYear', 'getPowerByMonth', 'getPowerByDay'], powerLines],
  ] as const) {
    // One label function per level, in the order of the endpoints. The first ignores the query;
    // the others fall back to a default period when theirs is absent.
    const labels = [
      () => years,
      ({ year = years[2]! }) => monthsOf(year),
      ({ month = thisMonth() }) => daysOf(month),
    ] satisfies ((query: Record<string, string>) => string[])[]
    endpoints.forEach((endpoint, level) =>
      app.get(`${figures}/${endpoint}`, c => {
        const query = c.req.query()
        return byPeriod(entryPerLine(lines(idOf(query.companyId))), labels[level]!(query))
      }),
    )
  }
  // The company arrives as villageId here, and assets are offered by year only.
  app.get('/dev-api/psi/api/gardenn/getAllAssetByVillageId', c =>
    byPeriod(entryPerLine(assetLines(idOf(c.req.query('villageId')))), years),
  )
}

function addProduction({ app }: Sandbox) {
  // Quantities are whole numbers, so a plain sum is enough without rounding.
  const producedIn = (order: ReturnType<typeof orders>[number], days: string[]) =>
    days.reduce((total, day) => total + order.quantityOn(day), 0)
  /** This month's quantities aren't produced yet. */
  const monthsLeft = (year: string) => monthsOf(year).filter(month => month === thisMonth())
  // The exact complement of monthsLeft within a year, so no month is counted twice or lost.
  const monthsDone = (year: string) => monthsOf(year).filter(month => month !== thisMonth())
  // Required quantities are those of the whole year and split into made and unmade. If a year
  // requires 300, of which 40 fall in this month, 260 are made and 40 are missing; for a year
  // without this month nothing is missing.
  const quantities = (companyId: number, productionId: number, year: string) => {
    const quantityIn = (months: string[]) =>
      orders(companyId, productionId).reduce(
        (total, order) => total + producedIn(order, months.flatMap(daysOf)),
        0,
      )
    return {
      requireQuantity: quantityIn(monthsOf(year)),
      produceQuantity: quantityIn(monthsDone(year)),
      unProduceQuantity: quantityIn(monthsLeft(year)),
    }
  }
  app.get(`${figures}/produce/produceStatistics`, c => {
    const companyId = idOf(c.req.query('companyId'))
    return ok({
      col: years,
      data: buildingParts.map((buildingPart, i) => {
        // One set of quantities per year, in the order of col. They appear numbered in the row,
        // and their sums under the plain names.
        const parts = years.map(year => quantities(companyId, buildingPart.productionId, year))
        const sum = (key: keyof (typeof parts)[number]) =>
          parts.reduce((total, part) => total + part[key], 0)
        const requireQuantity = sum('requireQuantity')
        // The values derive from pieces at fixed prices, the contract from required ones and the
        // output from made ones: 1000 of each give 102 and 89 in units of 10,000.
        return {
          ...buildingPart,
          index: i + 1,
          contractId: 1,
          actualDay: 20 + i * 4,
          planQuantity: requireQuantity,
          contractValue: toTenThousands(requireQuantity * 1020),
          outputValue: toTenThousands(sum('produceQuantity') * 890),
          requireQuantity,
          produceQuantity: sum('produceQuantity'),
          unProduceQuantity: sum('unProduceQuantity'),
          ...Object.fromEntries(
            parts.flatMap((part, n) =>
              Object.entries(part).map(([key, value]) => [`${key}${n + 1}`, value]),
            ),
          ),
        }
      }),
    })
  })
  app.get(`${figures}/produce/productRequire`, c => {
    const { companyId, productionId, year = years[2]! } = c.req.query()
    const months = monthsOf(year)
    // The columns are plain month numbers, so 2024-03 becomes 3. The quantities are numbered by
    // position in the same list, which keeps them under the right month.
    return ok({
      col: months.map(month => Number(month.slice(5))),
      data: orders(idOf(companyId), idOf(productionId)).map((order, i) => ({
        ...order,
        index: i + 1,
        startTime: `${year}-01-05`,
        endTime: `${year}-12-20`,
        ...Object.fromEntries(
          months.map((month, n) => [`quantity${n + 1}`, producedIn(order, daysOf(month))]),
        ),
      })),
    })
  })
  app.get(`${figures}/produce/produceDay`, c => {
    const { companyId, productionId, contractNo, yearMonth = thisMonth() } = c.req.query()
    const days = daysOf(yearMonth)
    // Day numbers are cut from the full dates, so 2024-03-05 becomes 5. Without a contract number
    // both orders of the product are listed. Pieces count as qualified throughout, so the monthly
    // quantity equals the qualified one.
    return ok({
      col: days.map(day => Number(day.slice(8))),
      data: orders(idOf(companyId), idOf(productionId))
        .filter(order => !contractNo || order.contractNo === contractNo)
        .map((order, i) => ({
          ...order,
          index: i + 1,
          productionUnit: '块',
          monthQuantity: producedIn(order, days),
          monthQualifiedQuantity: producedIn(order, days),
          monthUnqualifiedQuantity: 0,
          ...Object.fromEntries(
            days.flatMap((day, n) => [
              [`qualifiedQuantity${n + 1}`, order.quantityOn(day)],
              [`unqualifiedQuantity${n + 1}`, 0],
            ]),
          ),
        })),
    })
  })
  // The two lists differ only in which months of the year they count.
  const addBatchList = (endpoint: string, monthsIn: (year: string) => string[]) =>
    app.get(`${figures}/produce/${endpoint}`, c => {
      const { companyId, productionId, year = years[2]! } = c.req.query()
      // Undefined for an unknown product, in which case spreading it adds no fields.
      const buildingPart = buildingParts[idOf(productionId) - 1]
      // The first batch is on time and the second is two days late: 27 instead of 25 days, with a
      // penalty of 0.4. Batches without quantity are dropped after numbering, so an index can be
      // skipped.
      return ok(
        orders(idOf(companyId), idOf(productionId))
          .map((order, i) => ({
            ...buildingPart,
            ...order,
            index: i + 1,
            quantity: producedIn(order, monthsIn(year).flatMap(daysOf)),
            planDay: 25,
            actualDay: 25 + i * 2,
            breakDay: i * 2,
            breakAmount: i * 0.4,
          }))
          .filter(({ quantity }) => quantity),
      )
    })
  addBatchList('produce', monthsDone)
  // Only the year containing this month has months left; for others the quantities are 0 and the
  // list is empty.
  addBatchList('uNProduceByGroupByContract', monthsLeft)
  app.get('/dev-api/psi/applyProducePlan/list', c => {
    const { contractNo } = c.req.query()
    // Two fixed plans, of 480 and 600 pieces with 350 and 410 completed. The requested contract
    // number is echoed in the rows, because the plans table passes it on when it opens the
    // schedule.
    const rows = ['一号车间', '二号车间'].map((workshop, i) => ({
      index: i + 1,
      contractNo,
      project: '滨江三期',
      workshop,
      productionType: buildingParts[i]!.productionName,
      quantities: 480 + i * 120,
      completedQuantity: 350 + i * 60,
      estimatedCompletionTime: `${thisMonth()}-28`,
      planDay: 25 + i * 5,
      dailyProduction: 22,
      structureType: '板类构件',
      produceStartTime: `${thisMonth()}-03`,
      produceEndTime: `${thisMonth()}-28`,
      qualifiedWarehousingOutput: 345 + i * 60,
    }))
    return listed(rows)
  })
  app.get('/dev-api/psi/productionSchedule/list', () => {
    // Six planned pieces on the 11th to 16th of this month, whatever contract is asked for. The 0
    // in the mold number assumes single digits.
    const rows = [1, 2, 3, 4, 5, 6].map(n => ({
      index: n,
      moldNumber: `M-0${n}`,
      number: `YZ-${100 + n}`,
      floor: `${n + 2}层`,
      planProduceTime: `${thisMonth()}-${10 + n}`,
    }))
    return listed(rows)
  })
}

function addHtmlPages({ app }: Sandbox) {
  // Amounts are converted like those in the tables, so 120,000,000 reads 12000万元 and a missing
  // amount reads 0.
  const list = (rows: [string, number | undefined][]) =>
    rows.map(([name, amount]) => `<p>${name}：${toTenThousands(amount)}万元</p>`).join('')
  // Returns a handler rather than a page, so the amounts are worked out when the page is
  // requested.
  const perCompany = (title: string, amountOf: (companyId: number) => number | undefined) => () =>
    htmlPage(title, list(companies.map((name, i) => [name, amountOf(i + 1)])))
  // Kept as functions so that the days are determined per request and not when the routes are
  // registered.
  const [year, month] = [() => daysIn(years[2]!), () => daysOf(thisMonth())]
  const reports = '/psi/webView'
  for (const [path, title, amountOf] of [
    ['table/ioSummary', '年度采销统计', id => dealSums('sale', id, year()).shouldAmount],
    ['table/monthExpend', '月度费用支出统计', id => sumOf(expenseLines(id), month()).date],
    ['table/monthPurchase', '采购情况统计', id => dealSums('purchase', id, month()).shouldAmount],
    ['graph/month', '月度考核', id => dealSums('sale', id, month()).realityAmount],
    ['graph/year', '交易额走势', id => dealSums('sale', id, year()).realityAmount],
  ] satisfies [string, string, (id: number) => number | undefined][])
    app.get(`${reports}/${path}`, perCompany(title, amountOf))
  // Name and date come packed as JSON in the single param field. If it is absent or empty, the
  // page is shown with both left blank.
  app.get('/law/webView/graph/monthGraph', c => {
    const { name = '', date = '' } = JSON.parse(c.req.query('param') || '{}')
    return htmlPage('案件管理', `<p>${name} ${date}</p><p>新收案件 0 件，结案 0 件</p>`)
  })
  // The debt pages differ in path and title only and share the same fixed amounts.
  for (const [path, title] of [
    ['report', '债务报表'],
    ['repay/repay', '还款计划'],
    ['repay/year', '年度还款'],
    ['repay/month', '月度还款'],
    ['repay/end', '期末债务'],
  ])
    app.get(`/trzzw/${path}`, () =>
      htmlPage(
        title!,
        list([
          ['应还本金', 120000000],
          ['应还利息', 8600000],
          ['已还', 96000000],
        ]),
      ),
    )
}
