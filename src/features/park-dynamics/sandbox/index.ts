/*
 * Registers the sandbox endpoints for the village pages, from rankings and rooms to collections,
 * assets and expenses. The handlers keep no state of their own: they read ids and periods from the
 * query, fetch rooms, moves or expenses from `./village`, and add them up for the response. Many
 * tables share one layout, where `col` lists the period labels and the fields of a row end in the
 * number of their period. `fieldsByPeriod` builds those fields, so labels and numbers must come
 * from the same list.
 */
import dayjs from 'dayjs'
import { addDays } from '@/platform/dates'
import { inTenThousands } from '@/platform/figures'
import type { Sandbox } from '~/sandbox/app'
import { allMonths, daysOf, roundToCents, monthsOf, years } from '~/sandbox/periods'
import { htmlPage, idOf, ok, refuse } from '~/sandbox/responses'
import { villages } from '~/sandbox/villages'
import { ranking, standings, villageRanking } from './ranking'
import {
  buildingName,
  contracts,
  expenseOn,
  expenses,
  findRoom,
  movesOf,
  products,
  roomsOf,
  sum,
  unitsOf,
  type AssetMove,
  type Fee,
  type Room,
} from './village'

const statistics = '/dev-api/smart-park-api/api/gardenn'
/**
 * Without `n` the names are plain, as for a row's total; with `n` = 2 they become `shouldAmount2`
 * and so on. Room counts use the same fields as amounts.
 */
const amountFields = ({ due, paid, open }: ReturnType<typeof sum>, n: number | '' = '') => ({
  [`shouldAmount${n}`]: due,
  [`realityAmount${n}`]: paid,
  [`unAmount${n}`]: open,
})
/** The fields of each period, numbered from 1. */
const fieldsByPeriod = (labels: string[], fieldsOf: (label: string, n: number) => object) =>
  Object.assign({}, ...labels.map((label, i) => fieldsOf(label, i + 1))) as object

export default function parkDynamics(sandbox: Sandbox) {
  addRanking(sandbox)
  addVillages(sandbox)
  addRooms(sandbox)
  addCollections(sandbox)
  addAssets(sandbox)
  addExpenses(sandbox)
}

function addRanking({ app }: Sandbox) {
  app.get(`${statistics}/rank`, () => ok(standings()))
  app.get(`${statistics}/getTotalByVillageId`, () => ok(ranking()))
  app.get(`${statistics}/getRankByVillageId`, () => ok(villageRanking()))
}

function addVillages({ app }: Sandbox) {
  app.get('/smart-park/uniapp/map', () =>
    htmlPage('园区地图', `<p>${villages.map(({ name }) => name).join('、')}</p>`),
  )
  app.get(`${statistics}/getVillageImage`, c => {
    // Village ids start at 1 and positions at 0, so id 3 is the entry at position 2.
    const village = villages[idOf(c.req.query('villageId')) - 1]
    const picture = (name: string) => ({ url: `/files/documents/${village?.name}${name}.jpg` })
    return ok({
      fileObjs2: picture('正门'),
      fileObjs: ['中央广场', '研发楼', '人才公寓'].map(picture),
      fileObjs3: ['标准厂房', '办公单元'].map(picture),
    })
  })
  app.get(`${statistics}/getVillage`, c =>
    ok({
      companyName: '岚栖园区运营有限公司',
      estatePeople: '许清和',
      telephone: '0571-88001234',
      floorSpace: 86000,
      buildSpace: 214000,
      roomNumber: unitsOf(idOf(c.req.query('villageId'))).flatMap(unit => unit.rooms).length,
      parkingPlaceNumber: 1280,
      url: '/files/documents/园区全景.jpg',
    }),
  )
  app.get(`${statistics}/getAreas`, c => {
    const rooms = unitsOf(idOf(c.req.query('villageId'))).flatMap(unit => unit.rooms)
    const areaOf = (selected: Room[]) => selected.reduce((total, { area }) => total + area, 0)
    const area = areaOf(rooms)
    // A room counts as let when it has a tenant; the vacant area is what remains of the total.
    const rentArea = areaOf(rooms.filter(({ tenant }) => tenant))
    // `projectNumber` is the let share in percent, as text with two decimals: 1500 of 2000 gives
    // "75.00".
    return ok({
      area,
      rentArea,
      unRentArea: area - rentArea,
      projectNumber: ((rentArea / area) * 100).toFixed(2),
      estateManage: 95,
    })
  })
  // Takes the fees first and the village second, so both endpoints below share it. The fees are
  // added up over all months, and the rate is taken from the full amounts, before they are
  // converted to ten thousands.
  const respondWithRate = (fees: Fee[]) => (villageId: string | undefined) => {
    const rooms = unitsOf(idOf(villageId)).flatMap(unit => unit.rooms)
    const sums = fees.map(fee => sum(rooms, fee, allMonths))
    const [due, paid] = (['due', 'paid'] as const).map(key =>
      sums.reduce((total, each) => total + each[key], 0),
    ) as [number, number]
    return ok({
      shouldRental: inTenThousands(due),
      realityRental: inTenThousands(paid),
      unRental: inTenThousands(due - paid),
      rate: ((paid / due) * 100).toFixed(2),
    })
  }
  app.get(`${statistics}/getRental`, c => respondWithRate(['rent'])(c.req.query('villageId')))
  app.get(`${statistics}/getEstate`, c =>
    respondWithRate(['estate', 'water', 'power', 'hotWater'])(c.req.query('villageId')),
  )
  app.get('/dev-api/smart-park-api/api/hardware/village/monitor/device-list/:id', () =>
    ok(
      ['东门', '中央广场', '地下车库入口'].map((name, i) => ({
        id: i + 1,
        deviceNo: `D${i}`,
        name,
      })),
    ),
  )
}

function addRooms({ app }: Sandbox) {
  app.get(`${statistics}/getBuild`, c => {
    const units = unitsOf(idOf(c.req.query('villageId')))
    const rows = units.map(({ id, name, rooms }, i) => {
      // Splits the rooms into let and vacant, in that order. `areas`, `house` and `area` below
      // rely on it, with let at position 0 and vacant at position 1.
      const [rented, vacant] = [true, false].map(isLet =>
        rooms.filter(({ tenant }) => Boolean(tenant) === isLet),
      ) as [Room[], Room[]]
      const areas = [rented, vacant].map(selected =>
        selected.reduce((total, { area }) => total + area, 0),
      )
      // `col` has a single group, so `rent1`, `unrent1` and the one entry in `unitIds` belong to
      // it and the counts equal the totals.
      return {
        name,
        index: i + 1,
        rent: rented.length,
        unrent: vacant.length,
        rent1: rented.length,
        unrent1: vacant.length,
        unitIds: [id],
        rentTotal: rented.length,
        unrentTotal: vacant.length,
        rentAreaTotal: areas[0],
        unrentAreaTotal: areas[1],
        house: [rented.length, vacant.length],
        area: areas,
      }
    })
    return ok({ col: ['房屋及配套'], data: rows })
  })
  // A unit's id carries its village in the thousands: 3012 is looked up in village 3. The ids are
  // compared as text, and an unknown unit gives an empty list.
  const roomsOfUnit = (id: string | undefined) =>
    unitsOf(Math.floor(idOf(id) / 1000)).find(each => String(each.id) === id)?.rooms ?? []
  // Vacant rooms are dropped before the rows are numbered, so `index` has no gaps.
  app.get(`${statistics}/getRent`, c =>
    ok(
      roomsOfUnit(c.req.query('unitId'))
        .flatMap(({ id, name, tenant }) =>
          tenant
            ? [
                {
                  roomId: id,
                  roomName: name,
                  contractNum: tenant.contract,
                  url: `/files/documents/${tenant.contract}.pdf`,
                  contractTypeName: '租赁',
                  customerName: tenant.name,
                  idCard: tenant.idCard,
                  phoneNumber: tenant.phone,
                },
              ]
            : [],
        )
        .map((row, i) => ({ index: i + 1, ...row })),
    ),
  )
  app.get(`${statistics}/getUnRent`, c =>
    ok({
      data: roomsOfUnit(c.req.query('unitId')).flatMap(({ id, name, area, tenant }) => {
        // Derived from the room's id, so the number of days is the same for each request: id 305
        // gives 20 + 105 = 125. The date goes back by the same number of days.
        const day = 20 + (id % 200)
        const date = addDays(-day)
        return tenant
          ? []
          : [{ roomId: id, roomName: name, floorage: area, date, day, remark: '可随时看房' }]
      }),
    }),
  )
  app.get(`${statistics}/getRoom`, c => {
    // The room comes in a list, which is empty for an unknown id. `layoutImg` holds two paths, of
    // which `floorPlan` in `pictures.ts` shows the first.
    const room = findRoom(idOf(c.req.query('roomId')))
    return ok(
      room
        ? [
            {
              assetNum: `不动产权第${room.id}号`,
              name: `${buildingName(room.buildId)}${room.name}`,
              assetTypeName: '工业用房',
              floorage: room.area,
              rentTypeName: room.tenant ? '已租' : '空置',
              layoutImg: '/files/documents/平面图.jpg,/files/documents/产证.jpg',
            },
          ]
        : [],
    )
  })
  app.get(`${statistics}/getCustomerList`, c => {
    // An unknown room and a vacant one give the same empty list.
    const tenant = findRoom(idOf(c.req.query('roomId')))?.tenant
    return ok(
      tenant
        ? [
            {
              name: tenant.name,
              idCard: tenant.idCard,
              phone: tenant.phone,
              contractNum: tenant.contract,
              startTime: `${years[0]}-01-01`,
              endTime: `${years[2]}-12-31`,
              month: 36,
              contractTypeName: '租赁',
              freeRentPeriod: '1个月',
              contractStateName: '履行中',
              powerWayName: '按表计量',
              waterWayName: '按表计量',
            },
          ]
        : [],
    )
  })
  app.get(`${statistics}/getCustomer`, c => {
    const tenant = findRoom(idOf(c.req.query('roomId')))?.tenant
    // Gives the tenant's `person`, whereas `getCustomerList` gives the tenant's `name`. Without a
    // tenant the response carries no data.
    return ok(tenant && { name: tenant.person, idCard: tenant.idCard, phone: tenant.phone })
  })
}

function addCollections({ app }: Sandbox) {
  // Builds a table with one row per building under a total row. `row` is called with all rooms for
  // the total and with one building's rooms for the rest, so the columns match throughout.
  const village = (id: string | undefined, row: (rooms: Room[]) => Record<string, number>) => {
    const units = unitsOf(idOf(id))
    // Several units can belong to one building, and the set leaves one row for each.
    const ids = [...new Set(units.map(({ buildId }) => buildId))]
    const total = row(units.flatMap(({ rooms }) => rooms))
    // The totals are sent a second time under names ending in `Sum`. The pattern needs a character
    // before `unAmount`, so `rentalunAmount` becomes `rentalUnAmountSum` while `unAmount` becomes
    // `unAmountSum`.
    const sums = Object.entries(total).map(([key, value]) => [
      `${key.replace(/(\w)unAmount$/, '$1UnAmount')}Sum`,
      value,
    ])
    return ok({
      total: Object.fromEntries(sums),
      data: [
        { index: '合计', buildName: '/', ...total },
        ...ids.map((buildId, i) => ({
          index: i + 1,
          buildId,
          roomId: roomsOf(buildId)[0]!.id,
          buildName: buildingName(buildId),
          ...row(roomsOf(buildId)),
        })),
      ],
    })
  }
  // The lower-case "u" in the third name matters, since the pattern in `village` looks for it.
  const feeFields = (name: string, { due, paid, open }: ReturnType<typeof sum>) => ({
    [`${name}ShouldAmount`]: due,
    [`${name}RealityAmount`]: paid,
    [`${name}unAmount`]: open,
  })
  // Adds up several fees for the unprefixed columns. Rounding comes after the addition because
  // sums of decimals can leave tiny remainders, as 0.1 + 0.2 does.
  const total = (...sums: ReturnType<typeof sum>[]) => {
    const add = (key: 'due' | 'paid' | 'open') =>
      roundToCents(sums.reduce((total, each) => total + each[key], 0))
    return amountFields({ due: add('due'), paid: add('paid'), open: add('open') })
  }
  // Deposits count as paid in full, so nothing is ever open.
  const depositsOf = (rooms: Room[]) => {
    const due = roundToCents(rooms.reduce((total, { deposit }) => total + deposit, 0))
    return { due, paid: due, open: 0 }
  }
  app.get(`${statistics}/getRentalFree`, c =>
    village(c.req.query('villageId'), rooms => {
      const rent = sum(rooms, 'rent', allMonths)
      const deposit = depositsOf(rooms)
      return {
        ...total(rent, deposit),
        ...feeFields('rental', rent),
        ...feeFields('deposit', deposit),
      }
    }),
  )
  app.get(`${statistics}/getEstateFree`, c =>
    village(c.req.query('villageId'), rooms => {
      const sumFor = (fee: Fee) => sum(rooms, fee, allMonths)
      // The hot water sums go out under the prefix `waterCold`, so that name in a response stands
      // for the `hotWater` fee.
      const [estate, water, power, hot] = [
        sumFor('estate'),
        sumFor('water'),
        sumFor('power'),
        sumFor('hotWater'),
      ]
      return {
        ...total(estate, water, power, hot),
        ...feeFields('estate', estate),
        ...feeFields('water', water),
        ...feeFields('power', power),
        ...feeFields('waterCold', hot),
      }
    }),
  )

  /** Responds with the rooms of a building by period, after two rows with the number of rooms and the totals. */
  function respondByPeriod(
    buildId: number,
    fee: Fee,
    labels: string[],
    monthsIn: (label: string) => string[],
  ) {
    const rooms = roomsOf(buildId)
    // The totals cover exactly the months behind the labels, whether a label is a year or a single
    // month.
    const months = labels.flatMap(monthsIn)
    const row = (selected: Room[]) => ({
      ...amountFields(sum(selected, fee, months)),
      ...fieldsByPeriod(labels, (label, n) => amountFields(sum(selected, fee, monthsIn(label)), n)),
    })
    // Counts rooms instead of money. Due, paid and open are tested separately, so a partly paid
    // room can count as both paid and open.
    const countRow = (months: string[], n: number | '' = '') => {
      const roomSums = rooms.map(room => sum([room], fee, months))
      const count = (key: 'due' | 'paid' | 'open') => roomSums.filter(each => each[key] > 0).length
      return amountFields({ due: count('due'), paid: count('paid'), open: count('open') }, n)
    }
    // The `contractId` of a let room is the room's own id, which `getFreeByContractId` looks up
    // again; vacant rooms have none. Bill ids append the period to the room: room 3101 in period 2
    // gives 310102.
    return ok({
      col: labels,
      data: [
        {
          index: '合计',
          roomName: '户数',
          ...countRow(months),
          ...fieldsByPeriod(labels, (label, n) => countRow(monthsIn(label), n)),
        },
        { index: '合计', roomName: '金额', ...row(rooms) },
        ...rooms.map((room, i) => ({
          index: i + 1,
          roomId: room.id,
          roomName: room.name,
          contractId: room.tenant && room.id,
          ...row([room]),
          ...fieldsByPeriod(labels, (_, n) => ({
            [`contractBillId${n}`]: room.id * 100 + n,
            [`meterBillId${n}`]: room.id * 100 + n,
          })),
        })),
      ],
    })
  }
  const meters: Record<string, Fee> = { 1: 'water', 2: 'power', 3: 'hotWater' }
  // Maps the query's `type` to a fee, and the same number means different things in the two
  // families: 2 is power for meters and estate otherwise. A missing or unknown type gives water or
  // rent.
  const feeFor = (isMeter: boolean, type = '1'): Fee => {
    if (isMeter) return meters[type] ?? 'water'
    return type === '2' ? 'estate' : 'rent'
  }
  // Registers a yearly and a monthly endpoint for each family.
  for (const name of ['Free', 'WaterAndPower']) {
    const isMeter = name === 'WaterAndPower'
    app.get(`${statistics}/getYear${name}ByBuild`, c => {
      const { buildId, type } = c.req.query()
      return respondByPeriod(idOf(buildId), feeFor(isMeter, type), years, monthsOf)
    })
    app.get(`${statistics}/get${name}ByBuild`, c => {
      const { buildId, type, year } = c.req.query()
      const fee = feeFor(isMeter, type)
      // With a year, the periods are its months and each label stands for itself. Without one, the
      // older grid format is sent.
      if (year) return respondByPeriod(idOf(buildId), fee, monthsOf(year), month => [month])
      return respondWithGrid(idOf(buildId), fee)
    })
  }
  /** The same data in an older format, with the values of a room in one list. */
  function respondWithGrid(buildId: number, fee: Fee) {
    const month = monthsOf(years[2]!)
    const rooms = roomsOf(buildId)
    // Returns one flat list of due, paid and open: first for all the months together, then for
    // each month. With 12 months that makes 39 values, and the first month takes positions 3 to 5.
    const values = (selected: Room[]) =>
      [month, ...month.map(each => [each])].flatMap(months => {
        const { due, paid, open } = sum(selected, fee, months)
        return [due, paid, open]
      })
    const each = rooms.map(room => values([room]))
    // `number` counts the rooms with a value above 0 at the same position, so the rooms' lists and
    // the list of totals must keep the same order.
    return ok({
      month,
      total: values(rooms).map((amount, i) => ({
        number: each.filter(row => row[i]! > 0).length,
        amount,
      })),
      col: month,
      data: rooms.map((room, i) => ({
        roomId: room.id,
        roomName: room.name,
        contractId: room.tenant ? room.id : null,
        roomDataList: each[i],
      })),
    })
  }
  app.get(`${statistics}/getDeposit`, c => {
    const rooms = roomsOf(idOf(c.req.query('buildId')))
    const paying = rooms.filter(({ deposit }) => deposit)
    const { due, paid } = depositsOf(rooms)
    const count = { due: paying.length, paid: paying.length, open: 0 }
    // The first two rows hold the number of rooms and the amounts, so the rooms are numbered from
    // 3.
    return ok({
      total: {
        shouldRoomNum: count.due,
        shouldAmountSum: due,
        realityRoomNum: count.paid,
        realityAmountSum: paid,
        unRoomNum: 0,
        unAmountSum: 0,
      },
      data: [
        { index: 1, roomName: '/', ...amountFields(count) },
        { index: 2, roomName: '/', ...amountFields({ due, paid, open: 0 }) },
        ...rooms.map((room, i) => ({
          index: i + 3,
          roomId: room.id,
          roomName: room.name,
          contractId: room.id,
          ...amountFields(depositsOf([room])),
        })),
      ],
    })
  })
  app.get(`${statistics}/getCollectRentalDetail`, c => {
    const { roomId, yearMonth = '', type } = c.req.query()
    const room = findRoom(idOf(roomId))
    if (!room) return ok([])
    // Type 3 asks for the deposit, which belongs to no month, so its label takes the place of
    // `yearMonth`.
    if (type === '3')
      return ok([{ yearMonth: '押金', area: room.area, ...amountFields(depositsOf([room])) }])
    return ok([{ yearMonth, area: room.area, ...amountFields(sum([room], 'rent', [yearMonth])) }])
  })
  // The path is wrapped in an object of its own because `voucher` in `pictures.ts` reads it from
  // `data.data`.
  for (const name of ['ShouldUrl', 'RentalAndEstateShouldFreeUrl', 'WaterAndPowerShouldFreeUrl'])
    app.get(`${statistics}/get${name}`, () => ok({ data: '/files/documents/收缴凭证.jpg' }))
  app.get(`${statistics}/getFreeByContractId`, c => {
    // Contract ids are room ids here, so a vacant room is refused just like an unknown one.
    const room = findRoom(idOf(c.req.query('contractId')))
    if (!room?.tenant) return refuse('合同不存在')
    // Selects the months in which no rent at all was paid; a partly paid month is left out. The
    // power bills below use the same months, whatever was paid for power.
    const unpaidMonths = allMonths.filter(month => room.bill('rent', month).paid === 0)
    // Gives the first and last day of a month: 2024-02 becomes 2024-02-01 and 2024-02-29.
    const datesOf = (month: string) => [
      `${month}-01`,
      dayjs(month).endOf('month').format('YYYY-MM-DD'),
    ]
    const rentalList = unpaidMonths.map(month => {
      const { due, paid } = room.bill('rent', month)
      const [startTime, endTime] = datesOf(month)
      return {
        startTime,
        endTime,
        shouldFree: due,
        realityFree: paid,
        unAmount: roundToCents(due - paid),
      }
    })
    const meterBillList = unpaidMonths.map(month => {
      const { due, paid } = room.bill('power', month)
      const [dateStart, dateEnd] = datesOf(month)
      return { dateStart, dateEnd, shouldAmount: due, realAmount: paid }
    })
    // Joins what is open from both lists, and `amountSum` rounds only once, after adding
    // everything.
    const open = [
      ...rentalList.map(({ unAmount }) => unAmount),
      ...meterBillList.map(bill => bill.shouldAmount - bill.realAmount),
    ]
    return ok({
      customerName: room.tenant.name,
      amountSum: roundToCents(open.reduce((total, amount) => total + amount, 0)),
      rentalList,
      meterBillList,
    })
  })
  app.get('/dev-api/smart-park-api/api/oa/message/sent_collection', () => ok())
}

function addAssets({ app }: Sandbox) {
  // A move refers to its product by position in `products`: 3 pieces at a price of 200 add 600.
  const amountOf = (moves: AssetMove[]) =>
    moves.reduce((total, { product, count }) => total + products[product]!.price * count, 0)
  const countOf = (moves: AssetMove[]) => moves.reduce((total, { count }) => total + count, 0)
  /** Assets in use are those received and not returned. */
  const sums = (moves: AssetMove[], kind: 'in' | 'out' | 'use') => {
    if (kind !== 'use') {
      const selected = moves.filter(move => move.kind === kind)
      return { amount: amountOf(selected), number: countOf(selected) }
    }
    // With 5 received and 2 returned, 3 are in use. The amount is worked out the same way from the
    // prices.
    const received = moves.filter(move => move.kind === 'received')
    const returned = moves.filter(move => move.kind === 'returned')
    return {
      amount: amountOf(received) - amountOf(returned),
      number: countOf(received) - countOf(returned),
    }
  }
  // Compares the start of the day's text, so one function serves a year, a month or a single day:
  // "2024-03" selects the whole of March.
  const movesIn = (moves: AssetMove[], period: string) =>
    moves.filter(({ day }) => day.startsWith(period))

  const totals = (moves: AssetMove[], n: number | '' = '') => {
    // What is neither disposed of nor in use is in storage: 100 in, 20 out and 30 in use leave 50.
    const [into, out, use] = (['in', 'out', 'use'] as const).map(kind => sums(moves, kind).amount)
    return {
      [`inboundAmount${n}`]: into,
      [`handleAmount${n}`]: out,
      [`userAmount${n}`]: use,
      [`storageAmount${n}`]: into! - out! - use!,
    }
  }
  app.get(`${statistics}/getAllByVillageId`, c => {
    const all = totals(movesOf(idOf(c.req.query('villageId'))))
    // This endpoint sends the storage value as `storageAmout`, unlike `getAllAssetByVillageId`,
    // which uses the spelling from `totals`.
    const { storageAmount, ...rest } = all
    return ok(
      Object.fromEntries(
        Object.entries({ ...rest, storageAmout: storageAmount }).map(([key, value]) => [
          key,
          inTenThousands(value!),
        ]),
      ),
    )
  })
  const ofContract = (moves: AssetMove[], i: number) => moves.filter(move => move.contract === i)
  // The first contract lists the first product, and the second contract lists all the others.
  const contractRow = (i: number) => ({
    ...contracts[i],
    productName: products
      .filter((_, product) => (product === 0 ? 0 : 1) === i)
      .map(({ productName }) => productName)
      .join('、'),
  })
  app.get(`${statistics}/getAllAssetByVillageId`, c => {
    const moves = movesOf(idOf(c.req.query('villageId')))
    return ok({
      col: years,
      data: contracts.map((_, i) => {
        const ownMoves = ofContract(moves, i)
        return {
          ...contractRow(i),
          ...totals(ownMoves),
          ...fieldsByPeriod(years, (year, n) => totals(movesIn(ownMoves, year), n)),
        }
      }),
    })
  })
  // Each pass registers a table by year and one by month for one kind of move.
  for (const [name, kind] of [
    ['Inbound', 'in'],
    ['Handle', 'out'],
    ['Exist', 'use'],
  ] as const) {
    const period = (moves: AssetMove[], n: number) => {
      const { amount, number } = sums(moves, kind)
      // Receipts and returns are counted for each of the three tables, independent of the `kind`
      // that decides `amount` and `number`.
      const countOfKind = (moveKind: AssetMove['kind']) =>
        countOf(moves.filter(move => move.kind === moveKind))
      return {
        [`amount${n}`]: amount,
        [`number${n}`]: number,
        [`receiveNumber${n}`]: countOfKind('received'),
        [`returnNumber${n}`]: countOfKind('returned'),
      }
    }
    app.get(`${statistics}/get${name}ByYear`, c => {
      const { villageId, year = years[2]! } = c.req.query()
      // Narrowing the moves to the year first makes the unnumbered sums cover that year only.
      const moves = movesIn(movesOf(idOf(villageId)), year)
      const labels = monthsOf(year)
      return ok({
        col: labels,
        data: contracts.map((_, i) => {
          const ownMoves = ofContract(moves, i)
          return {
            ...contractRow(i),
            ...sums(ownMoves, kind),
            ...fieldsByPeriod(labels, (label, n) => period(movesIn(ownMoves, label), n)),
          }
        }),
      })
    })
    app.get(`${statistics}/get${name}ByMonth`, c => {
      const { villageId, yearMonth = `${years[2]}-01` } = c.req.query()
      const moves = movesIn(movesOf(idOf(villageId)), yearMonth)
      // Only days with a move get a column, so the numbers are positions and not days of the
      // month: moves on the 5th and the 9th become 1 and 2. Sorting the text puts the days in date
      // order. Moves of all kinds count, so a column can be zero for this `kind`.
      const labels = [...new Set(moves.map(({ day }) => day))].sort()
      return ok({
        col: labels,
        data: products.map((product, i) => {
          const ownMoves = moves.filter(move => move.product === i)
          return {
            ...product,
            ...sums(ownMoves, kind),
            ...fieldsByPeriod(labels, (label, n) => period(movesIn(ownMoves, label), n)),
          }
        }),
      })
    })
  }
  // The four lists differ in the kind of move and in the field that carries the count, whose
  // spelling varies by endpoint.
  for (const [endpoint, kind, field] of [
    ['getInboundByDay', 'in', 'inboundNum'],
    ['getHandleByDay', 'out', 'outbound_num'],
    ['getExitReciveByDay', 'received', 'outbound_num'],
    ['getExitReturnByDay', 'returned', 'inbound_num'],
  ] as const)
    app.get(`${statistics}/${endpoint}`, c => {
      const { villageId, yearMonthDay = '' } = c.req.query()
      // Without a day the prefix is empty, and all moves of the village match.
      const moves = movesIn(movesOf(idOf(villageId)), yearMonthDay)
      return ok(
        moves
          .filter(move => move.kind === kind)
          .map(({ product, count }) => {
            const { productName, specType, measureUnit, price } = products[product]!
            return {
              name: productName,
              spec_type: specType,
              measure_unit: measureUnit,
              price,
              amount: price * count,
              [field]: count,
            }
          }),
      )
    })
}

function addExpenses({ app }: Sandbox) {
  // `item` is the position of an expense in `expenses`. Each table adds up single days, so the
  // yearly, monthly and daily views agree.
  const expensesIn = (villageId: number, item: number, days: string[]) =>
    days.reduce((total, day) => total + expenseOn(villageId, item, day), 0)
  const respondWithTable = (
    id: string | undefined,
    labels: string[],
    daysIn: (label: string) => string[],
  ) => {
    const villageId = idOf(id)
    const rows = expenses.map((name, item) => {
      const values = labels.map(label => expensesIn(villageId, item, daysIn(label)))
      return { name, values }
    })
    // Adds up each column over all the expenses for the total row.
    const sums = labels.map((_, i) => rows.reduce((total, { values }) => total + values[i]!, 0))
    // `date` is the total of the row, and `date1`, `date2` and so on are its periods. Periods
    // count from 1, hence the `n - 1`.
    const row = ({ name, values }: (typeof rows)[number], index: number | string) => ({
      name,
      index,
      date: values.reduce((total, value) => total + value, 0),
      ...fieldsByPeriod(labels, (_, n) => ({ [`date${n}`]: values[n - 1] })),
    })
    return ok({
      col: labels,
      data: [row({ name: '/', values: sums }, '合计'), ...rows.map((each, i) => row(each, i + 1))],
    })
  }
  // The parameter is called `companyId`, but its value is used as a village id, here and in the
  // next two endpoints.
  app.get(`${statistics}/getFeeYear`, c =>
    respondWithTable(c.req.query('companyId'), years, year => monthsOf(year).flatMap(daysOf)),
  )
  app.get(`${statistics}/getFeeMonth`, c => {
    const { companyId, year = years[2]! } = c.req.query()
    return respondWithTable(companyId, monthsOf(year), daysOf)
  })
  app.get(`${statistics}/getFeeDay`, c => {
    const { companyId, month = `${years[2]}-01` } = c.req.query()
    return respondWithTable(companyId, daysOf(month), day => [day])
  })
  app.get(`${statistics}/getFree`, c => {
    // This endpoint receives the village's name, so the id has to be found first.
    const villageId = idOf(villages.find(({ name }) => name === c.req.query('villageName'))?.id)
    const thisMonth = allMonths.at(-1)!
    const amountOf = (item: number, months: string[]) =>
      inTenThousands(expensesIn(villageId, item, months.flatMap(daysOf)))
    // `fee1` and `fee2` belong to the first expense, `fee3` and `fee4` to the third. The odd ones
    // cover all months and the even ones only the last.
    return ok({
      fee1: amountOf(0, allMonths),
      fee2: amountOf(0, [thisMonth]),
      fee3: amountOf(2, allMonths),
      fee4: amountOf(2, [thisMonth]),
    })
  })
}
