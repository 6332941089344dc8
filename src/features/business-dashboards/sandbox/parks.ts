import dayjs from 'dayjs'
import { numberOf, ratio } from '@/platform/figures'
import type { Sandbox } from '~/sandbox/app'
import { stableRandom, roundToCents } from '~/sandbox/periods'
import { existing, seededRandom, ok, paged } from '~/sandbox/responses'
import camera from './camera.webm?inline'
import { roundToHundreds } from './companies'

const classes = ['标准厂房', '办公用房', '商铺', '人才公寓']
const companies = [
  ['岚栖园区运营有限公司', '岚栖园区', ['云栖科创园', '青梓科创园']],
  ['云麓产业发展有限公司', '云麓产业', ['云麓产业园']],
  ['澄川物业服务有限公司', '澄川物业', ['澄川人才公寓', '滨江商业街']],
  ['澜州湾置业有限公司', '', ['澜州湾智造园', '澜州湾总部楼']],
  ['北渚智造园管理有限公司', '北渚智造', ['北渚智造园']],
  ['望潮湾资产管理有限公司', '望潮资产', ['望潮湾产业园', '望潮湾公寓']],
  ['梧桐里商业管理有限公司', '梧桐里', ['梧桐里邻里中心']],
].map(([deptName, deptAlias, parks], i) => ({ deptId: 501 + i, deptName, deptAlias, parks })) as {
  deptId: number
  deptName: string
  deptAlias: string
  parks: string[]
}[]
const tenants = [
  '鹿鸣智造科技',
  '澄怀光电技术',
  '青麓生物医药',
  '望潮软件',
  '云帆供应链',
  '松风餐饮',
]
const people = ['林若溪', '陈景行', '苏以宁', '何嘉树', '顾子衿', '江书遥']

type Fee = 'rent' | 'estate' | 'water' | 'power'
const random = seededRandom(5117)
const parks = companies.flatMap(({ deptId, parks }, c) =>
  parks.map((name, p) => {
    const id = 700 + c * 10 + p
    const rooms = Array.from({ length: 26 }, (_, i) => {
      const area = random(60, 900)
      const type = random(0, classes.length - 1)
      const number = id * 100 + i
      return {
        id: number,
        name: `${1 + Math.floor(i / 9)}0${1 + (i % 9)}`,
        building: `${1 + (i % 3)}号楼`,
        type: String(type + 1),
        area,
        // Some rooms are let only in the coming months, and vacant until then.
        letSince: dayjs('2019-06-01')
          .add(random(0, dayjs().diff('2019-06-01', 'month') + 10), 'month')
          .format('YYYYMM'),
        tenant: `${tenants[number % tenants.length]}有限公司`,
        person: people[number % people.length]!,
        perMonth: {
          rent: roundToHundreds(area * random(26, 48)),
          estate: roundToHundreds(area * 3.5),
          water: random(40, 300),
          power: random(300, 5200),
        } satisfies Record<Fee, number>,
      }
    })
    return { id, companyId: deptId, name, rooms }
  }),
)
type Room = (typeof parks)[number]['rooms'][number]

const thisMonth = () => dayjs().format('YYYYMM')
const isLet = ({ letSince }: Room, month: string) => letSince <= month
const monthsBetween = (from: string, to: string) => {
  const months = []
  for (let day = dayjs(from); day.format('YYYYMM') <= to; day = day.add(1, 'month'))
    months.push(day.format('YYYYMM'))
  return months
}
/** 5 % of the bills are never paid, and 25 % of this month's not yet. */
const isPaid = (room: Room, fee: Fee, month: string) =>
  stableRandom(`${room.id}${fee}${month}`) > (month === thisMonth() ? 0.25 : 0.05)

interface Sums {
  due: number
  paid: number
}
const cache = new Map<string, Sums>()
function sumsOf(room: Room, fee: Fee, month: string): Sums {
  const key = `${room.id}${fee}${month}`
  const due = isLet(room, month) ? room.perMonth[fee] : 0
  const sums = cache.get(key) ?? { due, paid: isPaid(room, fee, month) ? due : 0 }
  cache.set(key, sums)
  return sums
}
function sum(rooms: Room[], fee: Fee, months: string[]): Sums {
  let [due, paid] = [0, 0]
  for (const room of rooms)
    for (const month of months) {
      const sums = sumsOf(room, fee, month)
      due += sums.due
      paid += sums.paid
    }
  return { due, paid }
}
const rateOf = ({ due, paid }: Sums) => ratio(paid * 100, due)

interface Body {
  type: 'year' | 'month'
  startDate: string
  endDate: string
  dataTypes: string[] | null
  companyId?: number[]
  villageId?: number[]
}
/** Returns the periods between two dates. The current year ends with this month. */
function periodsIn({ type, startDate, endDate }: Body) {
  const periods = []
  const form = type === 'year' ? 'YYYY' : 'YYYYMM'
  for (let day = dayjs(startDate); day.format(form) <= endDate; day = day.add(1, type)) {
    if (day.isAfter(dayjs())) break
    const last = [day.endOf(type).format('YYYYMM'), thisMonth()].sort()[0]!
    periods.push({ yearMonths: day.format(form), first: day.format('YYYYMM'), last })
  }
  return periods
}
type Period = ReturnType<typeof periodsIn>[number]

function collection(rooms: Room[], fee: Fee, { first, last }: Period) {
  // Rents and property fees are in 万元, water and electricity in yuan.
  const inUnit = (yuan: number) =>
    roundToCents(fee === 'rent' || fee === 'estate' ? yuan / 1e4 : yuan)
  const yearBefore = (month: string) => String(Number(month) - 100)
  const [now, all] = [monthsBetween(first, last), monthsBetween('202001', last)].map(months =>
    sum(rooms, fee, months),
  ) as [Sums, Sums]
  const before = sum(rooms, fee, monthsBetween(yearBefore(first), yearBefore(last)))
  const allBefore = sum(rooms, fee, monthsBetween('202001', yearBefore(last)))
  return {
    shouldFee: inUnit(now.due),
    realityFee: inUnit(now.paid),
    rate: rateOf(now),
    yoy: before.due ? roundToCents(rateOf(now) - rateOf(before)) : 0,
    totalShouldFee: inUnit(all.due),
    totalRealityFee: inUnit(all.paid),
    totalRate: rateOf(all),
    totalYoy: allBefore.due ? roundToCents(rateOf(all) - rateOf(allBefore)) : 0,
  }
}
function vacancy(rooms: Room[], { last }: Period) {
  const areaOf = (selected: Room[]) => selected.reduce((all, { area }) => all + area, 0)
  const [area, unRent] = [areaOf(rooms), areaOf(rooms.filter(room => !isLet(room, last)))]
  return { area, unRent, rate: ratio(unRent * 100, area) }
}

const base = '/dev-api/smart-park-api/api/report'
function addReports(app: Sandbox['app']) {
  const reports: [byCompany: string, byPark: string, fee?: Fee][] = [
    ['companyRentalRate', 'villageRentalRate'],
    ['companyRentCollectionRate', 'companyRentCollectionRateByVillageId', 'rent'],
    ['companyEstateCollectionRate', 'companyEstateCollectionRateByVillageId', 'estate'],
    ['companyWaterCollectionRate', 'companyWaterCollectionRateByVillageId', 'water'],
    ['companyPowerCollectionRate', 'companyPowerCollectionRateByVillageId', 'power'],
  ]
  for (const [byCompany, byPark, fee] of reports)
    for (const [endpoint, field] of [
      [byCompany, 'companyId'],
      [byPark, 'villageId'],
    ] as const)
      app.post(`${base}/${endpoint}`, async c => {
        const body = await c.req.json<Body>()
        return ok(
          body[field]!.flatMap(id => {
            const rooms = parks
              .filter(park => (field === 'companyId' ? park.companyId : park.id) === Number(id))
              .flatMap(park => park.rooms)
              .filter(({ type }) => !body.dataTypes || body.dataTypes.includes(type))
            return periodsIn(body).map(period => ({
              [field]: id,
              yearMonths: period.yearMonths,
              ...(fee ? collection(rooms, fee, period) : vacancy(rooms, period)),
            }))
          }),
        )
      })
}

function addRooms(app: Sandbox['app']) {
  const months = monthsBetween('202001', thisMonth())
  const unpaid = (room: Room, fee: Fee) => {
    const { due, paid } = sum([room], fee, months)
    return roundToCents(due - paid)
  }
  const lists: Record<string, (room: Room) => object | false> = {
    villageUnRent: room => ({
      acreage: room.area,
      rentTypeName: isLet(room, thisMonth()) ? '已出租' : '空置',
    }),
    getContractAssetReceipt: room =>
      unpaid(room, 'rent') + unpaid(room, 'estate') > 0 && {
        area: room.area,
        customerName: room.tenant,
        customerPhone: `138${10_000_000 + room.id}`,
        contractNum: `ZL-${room.letSince}-${room.id % 1000}`,
        contractId: room.id,
        unRental: unpaid(room, 'rent'),
        unEstate: unpaid(room, 'estate'),
      },
    getWaterPowerFee: room =>
      unpaid(room, 'water') + unpaid(room, 'power') > 0 && {
        roomId: room.id,
        unWaterFee: unpaid(room, 'water'),
        unPowerFee: unpaid(room, 'power'),
      },
  }
  for (const [endpoint, fieldsOf] of Object.entries(lists))
    app.get(`${base}/${endpoint}`, c => {
      const park = existing(parks.find(({ id }) => String(id) === c.req.query('villageId')))
      const rows = park.rooms.flatMap(room => {
        const figures = fieldsOf(room)
        const location = { villageName: park.name, buildName: room.building, roomName: room.name }
        return figures ? [{ ...location, ...figures }] : []
      })
      return paged(rows, c.req.query())
    })
}

function addCameras(app: Sandbox['app']) {
  const hardware = '/dev-api/smart-park-api/api/oa/hardware/village'
  app.get(`${hardware}/list`, () =>
    ok(parks.slice(0, 6).map(({ id, name }) => ({ villageId: id, name }))),
  )
  // All streams show the same video of a passing car.
  for (const endpoint of ['url', 'back/url'])
    app.post(`${hardware}/monitor/${endpoint}`, () => ok(camera))
}

export function addParks({ app }: Sandbox) {
  app.get(`${base}/getTypes`, () =>
    ok(classes.map((dictLabel, i) => ({ dictLabel, dictValue: String(i + 1) }))),
  )
  app.get(`${base}/getCompanyList`, () => ok(companies))
  app.get(`${base}/getVillageList`, c =>
    ok(
      parks
        .filter(({ companyId }) => companyId === numberOf(c.req.query('companyId')))
        .map(({ id, name }) => ({ id, name, abbreviation: '' })),
    ),
  )
  addReports(app)
  addRooms(app)
  addCameras(app)
}
