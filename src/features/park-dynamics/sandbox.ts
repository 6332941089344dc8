/*
 * Answers the rental collection endpoint of the sandbox with made-up amounts for ten buildings.
 * `rentOf` works out the raw figures of one building, the handler adds them up for the village,
 * and `amounts` turns both the single figures and the total into response fields.
 */
import { numbers, ok } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'

const statistics = '/dev-api/smart-park-api/api/gardenn'
const buildings = [
  'A1栋',
  'A2栋',
  'A3栋',
  'B1栋',
  'B2栋',
  'C1栋',
  '孵化中心',
  '人才公寓',
  '商业街',
  '员工食堂',
]

/** In yuan and fen. What is due is made of the rented area; most of it has been paid. */
function rentOf(building: string, i: number, villageId: number) {
  // The argument differs by village and building: village 3 and the third building give 393 + 34 +
  // 7 = 434.
  const figure = numbers(villageId * 131 + i * 17 + 7)
  figure(0, 1)
  const isLet = building !== '员工食堂'
  // An area of 0 makes the rent, the unpaid rent and the deposit 0 as well. The unpaid deposit
  // does not depend on the area, so it is cleared separately below.
  const area = isLet ? figure(3200, 18600) : 0
  const rent = area * figure(26, 48) * 12
  // The second draw is a percentage, and dividing after rounding keeps two decimals: 5 percent of
  // 1,200,000 is 60,000.
  const unpaid = figure(0, 2) ? Math.round(rent * figure(0, 18)) / 100 : 0
  const deposit = area * figure(50, 90)
  const unpaidDeposit = figure(0, 3) ? 0 : figure(1, 6) * 12_500
  return { rent, unpaid, deposit, unpaidDeposit: isLet ? unpaidDeposit : 0 }
}
type Figures = ReturnType<typeof rentOf>
const yuan = (amount: number) => Math.round(amount * 100) / 100
const amounts = ({ rent, unpaid, deposit, unpaidDeposit }: Figures) => ({
  shouldAmount: yuan(rent + deposit),
  realityAmount: yuan(rent + deposit - unpaid - unpaidDeposit),
  unAmount: yuan(unpaid + unpaidDeposit),
  rentalShouldAmount: rent,
  rentalRealityAmount: yuan(rent - unpaid),
  rentalunAmount: yuan(unpaid),
  depositShouldAmount: deposit,
  depositRealityAmount: yuan(deposit - unpaidDeposit),
  depositunAmount: unpaidDeposit,
})

export default ({ app }: Sandbox) => {
  app.get(`${statistics}/getRentalFree`, c => {
    // A missing, zero or non-numeric id becomes village 1.
    const villageId = Number(c.req.query('villageId')) || 1
    const figures = buildings.map((building, i) => rentOf(building, i, villageId))
    // There is no initial value, which works because `buildings` is not empty.
    const total = figures.reduce((sum, each) => ({
      rent: sum.rent + each.rent,
      unpaid: sum.unpaid + each.unpaid,
      deposit: sum.deposit + each.deposit,
      unpaidDeposit: sum.unpaidDeposit + each.unpaidDeposit,
    }))
    const rows = figures.map((each, i) => ({
      index: i + 1,
      buildId: villageId * 100 + i + 1,
      buildName: buildings[i],
      ...amounts(each),
    }))
    return ok({ data: [{ index: '合计', buildName: '/', ...amounts(total) }, ...rows] })
  })
}
