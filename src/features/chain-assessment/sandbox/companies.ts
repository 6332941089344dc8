/*
 * Generates the sandbox's business figures for a few companies without storing any. A Line couples
 * the fixed fields of a table row with a function that yields its figures for one day, and sumOf
 * adds such lines over a list of days. Since figures are worked out from a key and the day,
 * yearly, monthly and daily tables agree as long as they sum the same lines.
 */
import { stableRandom, daysOf, roundToCents, monthsOf, thisYear } from '~/sandbox/periods'

/** Daily figures of the sandbox's companies. Every table sums them up. */
export const companies = [
  '岚栖建材供应链有限公司',
  '云麓装配建筑有限公司',
  '澄川能源科技有限公司',
  '澜州湾商业服务有限公司',
]
export type Figures = Record<string, number>
export interface Line {
  /** The fields of the row besides its figures. */
  row: Record<string, unknown>
  /**
   * Has to return the same figures whenever it is asked for the same day, because totals and
   * details call it separately.
   */
  figuresOn: (day: string) => Figures
}

/** Returns a number in the range on some days, otherwise 0. */
function figureOn(key: string, day: string, [from, to]: [number, number], probability = 0.12) {
  // One number decides both whether the day has a figure and how large it is. With probability
  // 0.12 and range 10 to 20, a chance of 0.06 gives 10 + 0.5 × 10 = 15, and a chance of 0.12 or
  // more gives 0.
  const chance = stableRandom(`${key}${day}`)
  return chance < probability ? Math.round(from + (chance / probability) * (to - from)) : 0
}
const goods = [
  { productName: '螺纹钢', specType: 'HRB400', measureUnit: '吨', unitPrice: 3680 },
  { productName: '商品混凝土', specType: 'C30', measureUnit: '立方米', unitPrice: 460 },
  { productName: '预制叠合板', specType: '60mm', measureUnit: '块', unitPrice: 890 },
]
/**
 * Titles are looked up by contractId - 1, so a kind needs as many titles as there are contractIds.
 */
const deals = {
  sale: ['滨江三期构件供应', '地铁二号线材料供应', '科创园二期钢材供应'],
  purchase: ['年度钢材采购', '水泥砂石采购', '模具与配件采购'],
  stock: ['年度钢材采购', '构件成品入库', '周转材料入库'],
}
export type Deal = keyof typeof deals

/** The products of one contract, with their quantities and amounts per day. */
const productLines = (deal: Deal, companyId: number, contractId: number): Line[] =>
  goods.map((product, i) => ({
    row: product,
    // The key holds kind, company, contract and product position, which keeps the lines
    // independent; reordering goods changes their figures.
    figuresOn(day) {
      const key = `${deal}${companyId}-${contractId}-${i}`
      const count = figureOn(key, day, [4, 60], 0.05)
      const shouldAmount = count * product.unitPrice
      // 80 % of the amounts are paid.
      const isPaid = stableRandom(`${key}${day}paid`) < 0.8
      // Drawn with a key of its own, so goods can leave on days when none arrive.
      const outboundNum = figureOn(`${key}out`, day, [2, 40], 0.04)
      // A day's amount is either paid in full or wholly open, so realityAmount plus unAmount
      // equals shouldAmount. Defects occur only above 40 pieces: 43 gives 43 % 4 = 3, while 44
      // gives 0.
      return {
        count,
        shouldAmount,
        realityAmount: isPaid ? shouldAmount : 0,
        unAmount: isPaid ? 0 : shouldAmount,
        inboundNum: count,
        outboundNum,
        inboundAmount: shouldAmount,
        outboundAmount: outboundNum * product.unitPrice,
        defects: count > 40 ? count % 4 : 0,
      }
    },
  }))
export const contractIds = [1, 2, 3]
/**
 * Without a contractId, or with 0, the lines of the three contracts are joined, nine in all; an
 * unknown id gives an empty list.
 */
export const linesOf = (deal: Deal, companyId: number, contractId?: number) =>
  contractIds
    .filter(id => !contractId || id === contractId)
    .flatMap(id => productLines(deal, companyId, id))

/**
 * The serial number joins company and contract around a 0: company 1 and contract 2 end in 102.
 */
export const contractRow = (deal: Deal, companyId: number, contractId: number) => ({
  contractId,
  projectName: `${deals[deal][contractId - 1]}合同`,
  contractTypeName: deal === 'sale' ? '销售合同' : '采购合同',
  contract_sn: `${deal === 'sale' ? 'XS' : 'CG'}-${thisYear - 1}-${companyId}0${contractId}`,
  context: deals[deal][contractId - 1],
  file_url: '/files/documents/合同.pdf',
})

const linesByName = (
  names: string[],
  field: string,
  figuresOf: (key: string, day: string) => Figures,
) => names.map((name): Line => ({ row: { [field]: name }, figuresOn: day => figuresOf(name, day) }))
export const shopLines = (companyId: number) =>
  linesByName(['生活超市', '园区便利店', '食堂小卖部'], 'name', (shop, day) => ({
    total: figureOn(`${shop}${companyId}`, day, [800, 9600], 0.9),
  }))
/**
 * The amount is stored under date, and readers must use that name. The order of the items matters
 * too, as labour and management are fetched by positions 0 and 1.
 */
export const expenseLines = (companyId: number) =>
  linesByName(['人力支出', '管理支出', '材料支出', '运输支出'], 'name', (item, day) => ({
    date: figureOn(`${item}${companyId}`, day, [2000, 48000], 0.08),
  }))
export const parkingLines = (companyId: number) =>
  linesByName(['科创园停车场', '滨江停车场', '人才公寓地库'], 'name', (lot, day) => {
    // A probability of 1 gives a figure for every day; the fee is 6 per car.
    const car = figureOn(`${lot}${companyId}`, day, [60, 420], 1)
    return { car, money: car * 6 }
  })
export const powerLines = (companyId: number) =>
  linesByName(['一号厂房屋顶电站', '二号厂房屋顶电站'], 'stationName', (station, day) => {
    const energy = figureOn(`${station}${companyId}`, day, [300, 1900], 1)
    return { energy, money: roundToCents(energy * 0.62) }
  })
export const assetLines = (companyId: number): Line[] =>
  ['办公设备采购', '生产设备采购'].map((name, i) => ({
    row: {
      contractName: `${name}合同`,
      contractType: '采购',
      contractNumber: `ZC-${thisYear - 2}-${companyId}0${i + 1}`,
      productName: name.replace('采购', ''),
    },
    figuresOn(day) {
      const inboundAmount = figureOn(`${name}${companyId}`, day, [10000, 90000], 0.06)
      const userAmount = Math.round(inboundAmount * 0.6)
      const handleAmount = Math.round(inboundAmount * 0.1)
      // Takes the remainder instead of rounding a third share, so the parts add up: 10001 splits
      // into 6001, 1000 and 3000.
      const storageAmount = inboundAmount - userAmount - handleAmount
      return { inboundAmount, handleAmount, userAmount, storageAmount }
    },
  }))

/**
 * The ids start at 1 and follow the list, so a part is found at productionId - 1.
 */
export const buildingParts = ['预制叠合板', '预制楼梯', '预制外墙板'].map((productionName, i) => ({
  productionId: i + 1,
  productionName,
  productionUnit: '块',
}))
/** Returns the two contracts for which a product is made. */
export const orders = (companyId: number, productionId: number) =>
  [1, 2].map(n => ({
    contractNo: `SC-${companyId}${productionId}-${n}`,
    projectName: n === 1 ? '滨江三期构件供应合同' : '地铁二号线构件供应合同',
    clientName: n === 1 ? '滨江建设有限公司' : '澜州轨道交通有限公司',
    batch: `第${n}批`,
    file_url: '/files/documents/合同.pdf',
    productionId,
    quantityOn: (day: string) => figureOn(`ware${companyId}${productionId}${n}`, day, [5, 45], 0.3),
  }))

/** Returns the days of a year, a month or a day. */
export function daysIn(period: string): string[] {
  // The length tells the kind of period: 2024-03-05 has 10 characters, 2024-03 has 7, and anything
  // else is treated as a year.
  if (period.length === 10) return [period]
  return period.length === 7 ? daysOf(period) : monthsOf(period).flatMap(daysOf)
}
/**
 * Adds fields of the same name across lines and days, rounding at each step so that binary
 * fractions don't pile up. Without lines or days the result is empty, so a field may be undefined.
 */
export function sumOf(lines: Line[], days: string[]) {
  const sums: Figures = {}
  for (const line of lines)
    for (const day of days)
      for (const [key, value] of Object.entries(line.figuresOn(day)))
        sums[key] = roundToCents((sums[key] ?? 0) + value)
  return sums
}
