import dayjs from 'dayjs'
import { allMonths, daysOf, roundToCents } from '~/sandbox/periods'
import { companyVillages, villages } from '~/sandbox/villages'
import type { RankedCompany, RankedVillage } from '../ranking'
import { expenseOn, movesOf, products, sum, unitsOf, type AssetMove, type Fee } from './village'

const toTenThousands = (amount: number) => Math.round(amount / 100) / 100
const percent = (part: number, whole: number) => (whole ? roundToCents((part * 100) / whole) : 0)

/** Returns the totals of a village's pages, in yuan and square metres. */
function sumsOf(villageId: number) {
  const rooms = unitsOf(villageId).flatMap(unit => unit.rooms)
  const areaOf = (selected: typeof rooms) => selected.reduce((all, { area }) => all + area, 0)
  const billTotals = (...fees: Fee[]) => {
    const sums = fees.map(fee => sum(rooms, fee, allMonths))
    return [
      sums.reduce((all, { due }) => all + due, 0),
      sums.reduce((all, { paid }) => all + paid, 0),
    ]
  }
  const [shouldRental, realityRental] = billTotals('rent')
  const [shouldEstate, realityEstate] = billTotals('estate', 'water', 'power', 'hotWater')
  const moves = movesOf(villageId)
  const assetValue = (kind: AssetMove['kind']) =>
    moves
      .filter(move => move.kind === kind)
      .reduce((all, { product, count }) => all + products[product]!.price * count, 0)
  const expensesIn = (item: number, months: string[]) =>
    months.flatMap(daysOf).reduce((all, day) => all + expenseOn(villageId, item, day), 0)
  const thisMonth = allMonths.slice(-1)
  return {
    area: areaOf(rooms),
    rentArea: areaOf(rooms.filter(({ tenant }) => tenant)),
    shouldRental: shouldRental!,
    realityRental: realityRental!,
    shouldEstate: shouldEstate!,
    realityEstate: realityEstate!,
    inboundAmount: assetValue('in'),
    handleAmount: assetValue('out'),
    userAmount: assetValue('received') - assetValue('returned'),
    fee1: expensesIn(0, allMonths),
    fee2: expensesIn(0, thisMonth),
    fee3: expensesIn(2, allMonths),
    fee4: expensesIn(2, thisMonth),
  }
}
type Sums = ReturnType<typeof sumsOf>

function toRow({ area, rentArea, ...amounts }: Sums) {
  const { inboundAmount, handleAmount, userAmount } = amounts
  const { shouldRental, realityRental, shouldEstate, realityEstate } = amounts
  const all = {
    ...amounts,
    unRental: shouldRental - realityRental,
    unEstate: shouldEstate - realityEstate,
    storageAmount: inboundAmount - handleAmount - userAmount,
  }
  const inTenThousands = Object.entries(all).map(([key, yuan]) => [key, toTenThousands(yuan)])
  return {
    ...(Object.fromEntries(inTenThousands) as typeof all),
    floorage: Math.round(area * 1.3),
    needArea: area - rentArea,
    area,
    rentArea,
    unRentArea: area - rentArea,
    projectNumber: percent(rentArea, area),
    rentalRate: percent(realityRental, shouldRental),
    estateRate: percent(realityEstate, shouldEstate),
  }
}
const withRanks = <Row extends { projectNumber: number }>(rows: Row[]) =>
  rows
    .sort((a, b) => b.projectNumber - a.projectNumber)
    .map((row, i) => ({ ...row, orderNum: i + 1 }))

export const villageRanking = (): RankedVillage[] =>
  withRanks(villages.map(({ id, name }) => ({ name, villageId: id, ...toRow(sumsOf(id)) })))

export const ranking = (): RankedCompany[] =>
  withRanks(
    Object.entries(companyVillages).map(([villageName, names]) => {
      const sums = villages.filter(({ name }) => names.includes(name)).map(({ id }) => sumsOf(id))
      const total = { ...sums[0]! }
      for (const key of Object.keys(total) as (keyof Sums)[])
        total[key] = sums.reduce((all, each) => all + each[key], 0)
      return { villageName, ...toRow(total) }
    }),
  )

/** Returns the companies by their average rate, for the previous month. */
export function standings() {
  const arr = ranking()
    .map(({ villageName, projectNumber, rentalRate, estateRate }) => ({
      name: villageName,
      score: roundToCents((projectNumber + rentalRate + estateRate) / 3),
    }))
    .sort((a, b) => b.score - a.score)
  const month = dayjs().subtract(1, 'month')
  return {
    startDay: month.startOf('month').format('MM月DD日'),
    endDay: month.endOf('month').format('MM月DD日'),
    self: { no: 2, score: arr[1]!.score },
    arr,
  }
}
