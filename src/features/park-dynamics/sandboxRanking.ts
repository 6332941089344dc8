import dayjs from 'dayjs'
import { numbers } from '~/sandbox/answers'
import type { RankedCompany, RankedVillage } from './ranking'

const parks = {
  岚栖园区运营有限公司: ['云栖科创园', '青梓科创园', '栖霞里'],
  云麓产业发展有限公司: ['云麓产业园', '麓谷孵化中心'],
  澄川物业服务有限公司: ['澄川国际社区', '澄川人才公寓', '滨江商业街'],
  澜州湾置业有限公司: ['澜州湾一期', '澜州湾二期'],
}
const share = (part: number, whole: number) =>
  whole ? Math.round((part / whole) * 10_000) / 100 : 0
const round = (value: number) => Math.round(value * 100) / 100

/** Areas in square metres, amounts in 万元. */
function figuresOf(seed: number) {
  const figure = numbers(seed)
  figure(0, 1)
  const floorage = figure(24_000, 160_000)
  const area = Math.round((floorage * figure(70, 90)) / 100)
  const rentArea = Math.round((area * figure(58, 100)) / 100)
  const shouldRental = round((rentArea * figure(26, 48) * 12) / 10_000)
  const realityRental = round((shouldRental * figure(80, 100)) / 100)
  const shouldEstate = round((rentArea * figure(3, 6) * 12) / 10_000)
  const realityEstate = round((shouldEstate * figure(85, 100)) / 100)
  const inboundAmount = figure(300, 2600)
  const handleAmount = figure(0, 60)
  const storageAmount = figure(20, 200)
  return {
    floorage,
    needArea: area - rentArea,
    area,
    rentArea,
    shouldRental,
    realityRental,
    shouldEstate,
    realityEstate,
    inboundAmount,
    storageAmount,
    userAmount: inboundAmount - handleAmount - storageAmount,
    handleAmount,
    fee1: figure(200, 700),
    fee2: figure(18, 60),
    fee3: figure(60, 260),
    fee4: figure(4, 22),
  }
}
type Figures = ReturnType<typeof figuresOf>
const withRates = (each: Figures) => ({
  ...each,
  unRentArea: each.area - each.rentArea,
  projectNumber: share(each.rentArea, each.area),
  unRental: round(each.shouldRental - each.realityRental),
  rentalRate: share(each.realityRental, each.shouldRental),
  unEstate: round(each.shouldEstate - each.realityEstate),
  estateRate: share(each.realityEstate, each.shouldEstate),
})
function sumOf(all: Figures[]) {
  const sum = { ...all[0]! }
  for (const key of Object.keys(sum) as (keyof Figures)[])
    sum[key] = round(all.reduce((total, each) => total + each[key], 0))
  return sum
}
const ranked = <Row extends { projectNumber: number }>(rows: Row[]) =>
  rows
    .sort((a, b) => b.projectNumber - a.projectNumber)
    .map((row, i) => ({ ...row, orderNum: i + 1 }))

/** The villages, the companies that they add up to, and the ranking of these for the month before. */
export function standings() {
  const figures = Object.values(parks)
    .flat()
    .map((name, i) => ({ name, villageId: i + 1, own: figuresOf(i * 97 + 11) }))
  const villages: RankedVillage[] = ranked(
    figures.map(({ own, ...village }) => ({ ...village, ...withRates(own) })),
  )
  const companies: RankedCompany[] = ranked(
    Object.entries(parks).map(([villageName, names]) => ({
      villageName,
      ...withRates(sumOf(figures.filter(({ name }) => names.includes(name)).map(({ own }) => own))),
    })),
  )
  const arr = companies
    .map(({ villageName, projectNumber, rentalRate, estateRate }) => ({
      name: villageName,
      score: round((projectNumber + rentalRate + estateRate) / 3),
    }))
    .sort((a, b) => b.score - a.score)
  const month = dayjs().subtract(1, 'month')
  const board = {
    startDay: month.startOf('month').format('MM月DD日'),
    endDay: month.endOf('month').format('MM月DD日'),
    self: { no: 2, score: arr[1]!.score },
    arr,
  }
  return { companies, villages, board }
}
