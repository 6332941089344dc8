/*
 * Plays the server for meters, inspections and the acceptance of rooms. Meters and rooms come from
 * one tree of villages, buildings and units, and the sample data stays in memory. Posted readings,
 * inspections and replies change the objects that the lists and details are read from, so later
 * requests show them. Submitted acceptances go to the world's applications instead, and
 * `acceptanceOf` turns such a form into the fields that its approval shows.
 */
import dayjs from 'dayjs'
import { addDays } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { seededRandom, ok, pageOf, refuse } from '~/sandbox/responses'
import { departments } from '~/sandbox/staff'
import { villages } from '~/sandbox/villages'
import type {
  InspectionRow,
  KnownProblem,
  LeaseContract,
  LeaseRoom,
  Meter,
  MeterDetail,
  MeterReading,
  ParkInspection,
  ParkProblem,
  Tenant,
} from '../api'

/** Meters, inspections and acceptances of rooms. */
const park = '/dev-api/smart-park-api'
/**
 * The ids grow by digits: village 3 has the buildings 30 to 32, building 31 the units 310 and 311,
 * and unit 310 the rooms 31000 to 31021. Each level keeps its parent object, so a room leads back
 * to its village.
 */
const buildings = villages.flatMap(village =>
  ['1号楼', '2号楼', '3号楼'].map((name, i) => ({ id: village.id * 10 + i, name, village })),
)
const units = buildings.flatMap(building =>
  ['1单元', '2单元'].map((name, i) => ({ id: building.id * 10 + i, name, building })),
)
/**
 * Four rooms to a floor: `i` = 0 is room 101, 5 is 202, and the last, 21, is 602.
 */
const rooms = units.flatMap(unit =>
  Array.from({ length: 22 }, (_, i) => ({
    id: unit.id * 100 + i,
    name: `${101 + Math.floor(i / 4) * 100 + (i % 4)}`,
    unit,
  })),
)
/**
 * Leaves out the parent object that buildings and units carry, so that only the id and the name
 * are sent.
 */
const toOptions = (list: { id: number; name: string }[]) =>
  list.map(({ id, name }) => ({ id, name }))
/**
 * Without a wanted id anything matches, so a filter that isn't set lets the whole list through.
 * Query values are text, hence the comparison as strings.
 */
const matchesId = (id: number, wanted = '') => !wanted || String(id) === wanted
/**
 * A negative number gives a day to come: `dayAgo(-25)` is 25 days ahead.
 */
const dayAgo = (days: number) => addDays(-days)

/**
 * The generator is shared by both calls of `metersOf`, so an extra draw or a change in their order
 * shifts the values that come later.
 */
const random = seededRandom(20261223)
/**
 * Makes one meter per room. The last digit of `roomMeterId` keeps the two sets apart: room 31000
 * has 310001 for the letter S and 310002 for the other. `unitId` is added for the filters of the
 * list.
 */
const metersOf = (letter: string, limit: number) =>
  rooms.map(({ id, name, unit }): MeterDetail & { unitId: number } => {
    // Kept in a constant because the history counts back from it: with a limit of 900, the older
    // readings are 23 and 45 lower. That stays above zero, since the draw starts at a tenth of the
    // limit and the largest step back is a twentieth.
    const lastDegree = random(limit / 10, limit)
    return {
      roomId: id,
      roomNum: name,
      roomMeterId: id * 10 + (letter === 'S' ? 1 : 2),
      meterNum: `${letter}-${id}`,
      lastDegree,
      lastTradeDate: dayAgo(30),
      villageName: unit.building.village.name,
      buildName: unit.building.name,
      unitName: unit.name,
      unitId: unit.id,
      roomMeterEditList: [0, 1, 2].map(i => ({
        editDate: dayAgo(30 * (i + 1)),
        meterDegree: lastDegree - Math.round((i * limit) / 40),
        meterPic: i ? '' : `/files/documents/${letter}-${id}.jpg`,
      })),
    }
  })

/**
 * The ids follow the order of the entries and decide the project type of a problem, so a new entry
 * belongs at the end. `String` and `Number` are needed because TypeScript sees each pair as an
 * array of mixed values.
 */
const catalogue: KnownProblem[] = [
  ['消防通道堆放杂物', 5],
  ['灭火器压力不足或过期', 5],
  ['楼道照明损坏', 2],
  ['垃圾未及时清运', 2],
  ['电动车在楼道内充电', 10],
  ['绿化带有枯枝', 1],
].map(([text, score], i) => ({
  id: i + 1,
  inspectContent: String(text),
  number: `WY-${String(i + 1).padStart(2, '0')}`,
  score: Number(score),
}))
const people = ['陈景行', '许清和', '林若溪']
const tenants: Tenant[] = [
  '鹿鸣智造科技有限公司',
  '沈知秋',
  '青屿餐饮管理有限公司',
  '望潮软件有限公司',
  '顾晚晴',
  '云帆供应链有限公司',
].map((name, i) => ({ name, phone: `1380000${3316 + i}`, idCard: `3301********24${10 + i}` }))

/**
 * A higher `i` means an older inspection with a lower id.
 */
const sampleInspection = (i: number) => {
  // Takes two or three problems from a moving start: `i` = 3 takes the last three, `i` = 4 the
  // first two. The slice never reaches beyond the six entries of the catalogue.
  const found = catalogue.slice(i % 4, (i % 4) + 2 + (i % 2))
  // The five newest inspections, 0 to 4, are still open; the others were answered three days after
  // the visit.
  const isAnswered = i > 4
  const village = villages[i % villages.length]!
  const inspect: InspectionRow = {
    id: 700 - i,
    inspectDay: dayAgo(i * 4 + 1),
    villageId: village.id,
    villageName: village.name,
    inspectNo: `XC-${dayjs().year()}-${String(96 - i).padStart(3, '0')}`,
    inspectSituation: '例行巡查，整体情况良好。',
    inspectNum: found.length,
    inspectScore: found.reduce((sum, { score }) => sum + score, 0),
    status: isAnswered ? '2' : '1',
    updateTime: isAnswered ? dayAgo(i * 4 - 2) : '',
    downNum: isAnswered ? found.length : 0,
  }
  // Only the first problem has a deadline, eight days after the inspection. The pictures are sent
  // as JSON text, so having none is written '[]'.
  const detail = found.map(({ id, inspectContent, number, score }, j): ParkProblem => ({
    problemDes: inspectContent,
    inspectContentId: id,
    problemNumber: number,
    score,
    inspectDeadline: j ? undefined : dayAgo(i * 4 - 7),
    imgUrl: JSON.stringify([`/files/documents/${encodeURIComponent(inspectContent)}.jpg`]),
    problemReply: isAnswered ? '已安排物业处理完毕。' : '',
    imgReplyUrl: '[]',
  }))
  return { inspect, detail }
}

export function addRounds(sandbox: Sandbox) {
  addMeters(sandbox)
  addInspections(sandbox)
  addAcceptances(sandbox)
  // Reports success and keeps nothing of the posted scene.
  sandbox.app.post(`${park}/api/villageScence/commitVillageScence`, () => ok())
}

function addMeters({ app }: Sandbox) {
  const dictionary = `${park}/api/dict`
  app.get(`${dictionary}/listVillage`, () => ok(villages))
  app.get(`${dictionary}/listBuild`, c =>
    ok(
      toOptions(buildings.filter(({ village }) => matchesId(village.id, c.req.query('villageId')))),
    ),
  )
  app.get(`${dictionary}/listUnit`, c =>
    ok(toOptions(units.filter(({ building }) => matchesId(building.id, c.req.query('buildId'))))),
  )

  const meters = { 1: metersOf('S', 900), 2: metersOf('D', 9000) }
  // Holds the same objects as `meters`, so a reading stored through this list also shows in the
  // filtered one.
  const all = [...meters[1], ...meters[2]]
  app.get(`${park}/api/meterInfo/listMeter`, c => {
    const query = c.req.query()
    const found = meters[query.meterType === '2' ? 2 : 1].filter(meter => {
      // A meter carries only the id of its unit; building and village are reached through the
      // unit.
      const { building } = units.find(({ id }) => id === meter.unitId)!
      return (
        matchesId(building.village.id, query.villageId) &&
        matchesId(building.id, query.buildId) &&
        matchesId(meter.unitId, query.unitId) &&
        meter.meterNum.includes(query.meterNum ?? '') &&
        meter.roomNum.includes(query.roomNum ?? '')
      )
    })
    // The request counts pages in `pageNo`, while `pageOf` is given `pageNum`; the rows are
    // renamed to `list` on the way out.
    const { rows: list, total } = pageOf<Meter>(found, { ...query, pageNum: query.pageNo })
    return ok({ list, total })
  })
  // The '-' takes the place of an id that wasn't sent: `matchesId` would accept undefined for any
  // meter and return the first, whereas no id equals '-'.
  app.get(`${park}/api/meterInfo/roomMeterDetail`, c =>
    ok(all.find(({ roomMeterId }) => matchesId(roomMeterId, c.req.query('roomMeterId') ?? '-'))),
  )
  app.post(`${park}/api/meterInfo/roomMeterEdit`, async c => {
    const { roomMeterId, meterDegree, editDate, meterPic }: MeterReading = await c.req.json()
    const meter = all.find(each => each.roomMeterId === roomMeterId)
    if (!meter) return refuse('没有找到这块表')
    // The form sends the degree as text, but the meter keeps a number.
    Object.assign(meter, { lastDegree: Number(meterDegree), lastTradeDate: editDate })
    // Goes to the front, because the history runs from the newest reading to the oldest.
    meter.roomMeterEditList.unshift({ editDate, meterDegree, meterPic })
    return ok()
  })
}

function addInspections({ app }: Sandbox) {
  app.get(`${park}/api/dict/listDict/zc_project_type`, () =>
    ok(['消防', '环境', '设施'].map((dictLabel, i) => ({ dictValue: String(i + 1), dictLabel }))),
  )
  // Runs from the newest, with id 700, to the oldest, with 677; submitted inspections join at the
  // front.
  const inspections = Array.from({ length: 24 }, (_, i) => sampleInspection(i))
  const inspect = `${park}/api/inspect`
  app.get(`${inspect}/initVillageList`, () => ok(villages))
  app.get(`${inspect}/getVillageUser/:id`, c => {
    const id = Number(c.req.param('id'))
    // The names wrap around: id 4 gives (4 - 1) % 3 = 0, the first name again.
    return ok([{ id, userName: people[(id - 1) % people.length] }])
  })
  app.get(`${inspect}/initProblemDesList`, c => {
    const type = Number(c.req.query('projectType'))
    // Two problems belong to each type: ids 1 and 2 to type 1, 3 and 4 to type 2, 5 and 6 to type
    // 3. A missing type becomes NaN, which is falsy and lets the whole catalogue through.
    return ok(catalogue.filter(({ id }) => !type || Math.ceil(id / 2) === type))
  })
  app.get(`${inspect}/listInspect`, c => {
    // What remains after taking out the filters is the paging. The empty defaults match any row,
    // since each text includes ''.
    const { villageId, inspectDay = '', inspectNo = '', ...page } = c.req.query()
    const found = inspections
      .map(each => each.inspect)
      .filter(
        each =>
          matchesId(each.villageId, villageId) &&
          each.inspectDay.includes(inspectDay) &&
          each.inspectNo.includes(inspectNo),
      )
    const { rows: list, total } = pageOf(found, page)
    return ok({ list, total })
  })
  // Unlike listInspect, this sends the inspections of a village in one piece, without paging.
  app.get(`${inspect}/listInspectShow/:id`, c =>
    ok(
      inspections
        .map(each => each.inspect)
        .filter(({ villageId }) => matchesId(villageId, c.req.param('id'))),
    ),
  )
  // Compares as text, because the id comes from the path in one route and from a JSON body in the
  // other.
  const findInspection = (id: unknown) =>
    inspections.find(each => String(each.inspect.id) === String(id))
  app.get(`${inspect}/getInspect/:id`, c => {
    const found = findInspection(c.req.param('id'))
    return found ? ok(found) : refuse('没有找到这次巡查')
  })
  app.post(`${inspect}/commitInspect`, async c => {
    const body: { inspect: ParkInspection; inspectDetailList: ParkProblem[] } = await c.req.json()
    const { name: villageName } = villages.find(({ id }) => id === body.inspect.villageId)!
    // The id grows with the list: after the 24 samples the first new one is 725, clear of their
    // 677 to 700. The fields after the spread win over posted ones, so a new inspection starts
    // open.
    inspections.unshift({
      inspect: {
        ...body.inspect,
        id: 701 + inspections.length,
        villageName,
        status: '1',
        updateTime: '',
        downNum: 0,
      },
      detail: body.inspectDetailList,
    })
    return ok()
  })
  app.post(`${inspect}/commitInspectReply`, async c => {
    const body: { inspect: ParkInspection; inspectDetailList: ParkProblem[] } = await c.req.json()
    const found = findInspection(body.inspect.id)
    if (!found) return refuse('没有找到这次巡查')
    // The posted list replaces the problems as a whole, so a reply has to send each of them, and
    // `downNum` counts whatever was sent.
    found.detail = body.inspectDetailList
    Object.assign(found.inspect, {
      status: '2',
      updateTime: dayAgo(0),
      downNum: found.detail.length,
    })
    return ok()
  })
}

/** The hand-over of rooms, with the tenants, rooms and contracts to select. */
function addAcceptances({ app, world }: Sandbox) {
  app.get(`${park}/system/customer/list`, c => {
    const { name = '', ...page } = c.req.query()
    return ok(
      undefined,
      pageOf(
        tenants.filter(each => each.name.includes(name)),
        page,
      ),
    )
  })
  app.get(`${park}/system/room/lists`, c => {
    const list = rooms.map(({ id, name, unit }): LeaseRoom => ({
      id,
      villageName: unit.building.village.name,
      buildName: unit.building.name,
      unitName: unit.name,
      roomName: name,
    }))
    return ok(undefined, pageOf(list, c.req.query()))
  })
  // Each contract has its own tenant, at the same index. The lease began almost a year ago and
  // ends 25 or more days from now, so it is running whenever the sandbox starts.
  const contracts = tenants.map(({ name, phone, idCard }, i): LeaseContract => ({
    contractId: 9100 + i,
    contractNum: `ZL-2025-${310 + i}`,
    customerId: 40 + i,
    customerName: name,
    area: `${56 + i * 12}.20`,
    telephone: phone,
    idCard,
    leaseStartTime: dayAgo(340 - i),
    leaseEndTime: dayAgo(-25 - i),
    startTime: dayAgo(340 - i),
    endTime: dayAgo(-25 - i),
  }))
  app.get(`${park}/contract/contract/list`, c => {
    const { customerName = '', ...page } = c.req.query()
    const found = contracts.filter(each => each.customerName.includes(customerName))
    return ok(undefined, pageOf(found, page))
  })
  app.get(`${park}/houseconfirm/getContractInfol`, c => {
    const contract = contracts.find(({ contractId }) =>
      matchesId(contractId, c.req.query('contractId')),
    )
    // For an unknown contract the amounts are still sent, while `idCard` and `telephone` are
    // undefined.
    return ok({
      idCard: contract?.idCard,
      telephone: contract?.telephone,
      waterAmount: 46.5,
      powerAmount: 128.3,
      rentalAmount: 0,
      estateAmount: 0,
    })
  })
  app.get(`${park}/dict/data/type/bill_cycle`, () =>
    ok(payWays.map((dictLabel, i) => ({ dictValue: String(i + 1), dictLabel }))),
  )
  // The type is both the endpoint and the key in `addApplication`, which is read only when a
  // request comes in, not while the route is registered.
  for (const type of ['shopconfirm', 'houseconfirm'])
    app.post(`${park}/${type}`, async c => {
      const form: { dept?: number } = await c.req.json()
      const department = departments.find(({ deptId }) => deptId === form.dept)
      // The form names its department only by id. `form` is spread last, so a name it brings
      // itself wins; for an unknown id the name stays undefined, and the approval list uses the
      // application's own department.
      world.addApplication[type]!({ deptName: department?.deptName, ...form })
      return ok()
    })
}

/**
 * The order carries the meaning: dictionary value '2' is the second entry, at index 1. The handler
 * above can read this constant because it runs after the module has loaded.
 */
const payWays = ['月付', '季付', '年付']
/** Returns the data of a submitted acceptance form as its approval shows it. */
export function acceptanceOf(form?: Record<string, unknown>) {
  // An application without a submitted form adds nothing, so the caller's sample values stand.
  if (!form) return {}
  // An empty list leaves `tenant` undefined, and the spread below then adds no tenant fields.
  const [tenant] = (form.customerList ?? []) as Tenant[]
  const leasedRooms = (form.roomList ?? []) as LeaseRoom[]
  // The raw form goes first, so that the readable values replace its codes. A missing `payWay`
  // finds no entry and becomes an empty text. The empty file list also displaces the sample's
  // files in the caller, which would otherwise appear on a real submission.
  return {
    ...form,
    typeName: form.type,
    payWayName: payWays[Number(form.payWay) - 1] ?? '',
    attachedFileList: [],
    ...(tenant && { customerName: tenant.name, telephone: tenant.phone, idCard: tenant.idCard }),
    ...(leasedRooms.length && {
      rentalLocation: leasedRooms
        .map(room => `${room.villageName} ${room.buildName} ${room.unitName} ${room.roomName}`)
        .join('，'),
    }),
  }
}
