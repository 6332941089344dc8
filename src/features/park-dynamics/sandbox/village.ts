import dayjs from 'dayjs'
import { allMonths, roundToCents, thisYear } from '~/sandbox/periods'
import { seededRandom } from '~/sandbox/responses'

/** The buildings, rooms and bills of a village. Every table sums them up. */
const buildings = ['A1栋', 'A2栋', 'A3栋', 'B1栋', 'B2栋', '孵化中心', '人才公寓', '商业街']
const tenants = [
  '鹿鸣智造科技有限公司',
  '澄怀光电技术有限公司',
  '青麓生物医药有限公司',
  '望潮软件有限公司',
  '北渚新材料有限公司',
  '云帆供应链有限公司',
]
const people = ['林若溪', '陈景行', '苏以宁', '何嘉树', '顾子衿', '江书遥', '温怀瑾', '许清和']

export type Fee = 'rent' | 'estate' | 'water' | 'power' | 'hotWater'
export interface Room {
  id: number
  name: string
  unitId: number
  buildId: number
  area: number
  tenant?: { name: string; person: string; idCard: string; phone: string; contract: string }
  deposit: number
  /** Returns the amounts due and paid for a month. */
  bill: (fee: Fee, month: string) => { due: number; paid: number }
}
interface Unit {
  id: number
  name: string
  buildId: number
  rooms: Room[]
}

function makeRoom(unit: Omit<Unit, 'rooms'>, i: number): Room {
  const id = unit.id * 100 + i + 1
  const random = seededRandom(id * 7919)
  random(0, 9)
  const area = random(60, 420)
  const price = random(28, 52)
  const isLet = random(0, 9) > 1
  const perMonth: Record<Fee, number> = {
    rent: area * price,
    estate: area * 3.5,
    water: random(30, 260),
    power: random(300, 4200),
    hotWater: random(0, 3) ? 0 : random(40, 180),
  }
  const isInArrears = random(0, 9) === 0
  return {
    id,
    name: `${unit.name.replace(/\D+(\d+)层/, '$1')}${String(i + 1).padStart(2, '0')}`,
    unitId: unit.id,
    buildId: unit.buildId,
    area,
    deposit: isLet ? area * price * 2 : 0,
    tenant: isLet
      ? {
          name: tenants[id % tenants.length]!,
          person: people[id % people.length]!,
          idCard: `3301********${String(1000 + (id % 9000))}`,
          phone: `138${String(10000000 + (id % 89999999))}`,
          contract: `ZL-${thisYear - 1}-${id}`,
        }
      : undefined,
    bill(fee, month) {
      const due = isLet ? roundToCents(perMonth[fee]) : 0
      // Tenants in arrears haven't paid for the last two months.
      const isLate = isInArrears && month >= dayjs().subtract(1, 'month').format('YYYY-MM')
      return { due, paid: isLate ? 0 : due }
    },
  }
}
const unitsByVillage = new Map<number, Unit[]>()
/** Returns the floors of all buildings. The ids of rooms start with the village's id. */
export function unitsOf(villageId: number) {
  const units =
    unitsByVillage.get(villageId) ??
    buildings.flatMap((building, b) =>
      [1, 2, 3].map(floor => {
        const buildId = villageId * 100 + b + 1
        const unit = { id: buildId * 10 + floor, name: `${building}${floor}层`, buildId }
        return { ...unit, rooms: Array.from({ length: 6 }, (_, i) => makeRoom(unit, i)) }
      }),
    )
  unitsByVillage.set(villageId, units)
  return units
}
export const buildingName = (buildId: number) => buildings[(buildId % 100) - 1]!
export const roomsOf = (buildId: number) =>
  unitsOf(Math.floor(buildId / 100))
    .filter(unit => unit.buildId === buildId)
    .flatMap(({ rooms }) => rooms)
export const findRoom = (id: number) => roomsOf(Math.floor(id / 1000)).find(room => room.id === id)

/** Returns the amounts due, paid and unpaid for some rooms and months. */
export function sum(rooms: Room[], fee: Fee, months: string[]) {
  let due = 0
  let paid = 0
  for (const room of rooms)
    for (const month of months) {
      const bill = room.bill(fee, month)
      due += bill.due
      paid += bill.paid
    }
  return { due: roundToCents(due), paid: roundToCents(paid), open: roundToCents(due - paid) }
}

/** A movement of assets in a village on one day. */
export interface AssetMove {
  day: string
  contract: number
  product: number
  kind: 'in' | 'out' | 'received' | 'returned'
  count: number
}
export const products = [
  { productName: '办公桌椅', specType: '1.4米', measureUnit: '套', price: 1280 },
  { productName: '空调机组', specType: '5匹', measureUnit: '台', price: 8600 },
  { productName: '监控摄像机', specType: '400万像素', measureUnit: '台', price: 460 },
]
export const contracts = [
  { contractName: '办公家具采购合同', contractType: '采购', contractNumber: 'CG-2026-011' },
  { contractName: '园区设备采购合同', contractType: '采购', contractNumber: 'CG-2026-027' },
]
export function movesOf(villageId: number): AssetMove[] {
  const random = seededRandom(villageId * 131 + 5)
  return allMonths.flatMap(month =>
    (['in', 'out', 'received', 'returned'] as const).flatMap(kind => {
      if (random(0, 3) === 0) return []
      const product = random(0, products.length - 1)
      const day = `${month}-${String(random(1, 20)).padStart(2, '0')}`
      const count = random(2, 12) * (kind === 'in' ? 3 : 1)
      return [{ day, contract: product === 0 ? 0 : 1, product, kind, count }]
    }),
  )
}

export const expenses = ['人力支出', '材料支出', '管理支出', '维修支出']
/** Expenses are paid on two days of each month. */
export const expenseOn = (villageId: number, item: number, day: string) => {
  const date = Number(day.slice(8))
  if (date !== 5 + item && date !== 20) return 0
  return seededRandom(villageId * 17 + item * 101 + Number(day.slice(0, 4)))(8, 60) * 250
}
