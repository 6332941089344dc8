/*
 * Keeps meetings, room bookings and topics in memory and serves them to the meeting pages. The
 * arrays live inside the functions, so each sandbox starts with fresh samples and its routes share
 * what was posted before. A booking is stored here and also filed as an application, and its state
 * is read back from there. Many lists answer at two paths, because the bench and the office pages
 * use different ones.
 */
import dayjs from 'dayjs'
import { addDays, now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { listed, ok, refuse } from '~/sandbox/responses'
import { applicants, departments, people } from '~/sandbox/staff'
import type {
  BenchMeeting,
  BenchRoomApplication,
  FiledRoom,
  FiledTopic,
  MeetingBody,
  RoomApplication,
  TopicApplication,
} from '../api'

/**
 * The ids run from 1 to 4, in the order of the names.
 */
const types = ['经营例会', '工程协调会', '安全例会', '专题会'].map((name, i) => ({
  id: i + 1,
  name,
}))
/**
 * The ids run from 11 to 13, so 园区路演厅 is 13.
 */
const rooms = ['集团三楼第一会议室', '集团三楼第二会议室', '园区路演厅'].map((name, i) => ({
  id: 11 + i,
  name,
}))
const leaders = people.slice(0, 2)
/**
 * Day 0 is today. Date and time are joined as text that sorts in the order of time, which the
 * comparisons below depend on.
 */
const timeIn = (days: number, time: string) => `${addDays(days)} ${time}`

/** Responds with the applications that were filed in a month. */
const respondWithMonth = <Row extends { createTime: string }>(rows: Row[], month = '') =>
  listed(rows.filter(({ createTime }) => createTime.startsWith(month)))

/** Meetings, their rooms and their topics. */
export function addMeetings({ app, world }: Sandbox) {
  // Ids are compared as text because forms may send numbers or strings. An unknown id gives an
  // empty name.
  const nameOf = (all: { id: number; name: string }[], id: unknown) =>
    all.find(each => String(each.id) === String(id))?.name ?? ''
  // The id, the type name and the creator come after the body, so a request cannot override them.
  // Empty leader names are only a default.
  const createMeeting = (id: number, body: MeetingBody, createBy: string): BenchMeeting => ({
    leaderNames: '',
    ...body,
    id,
    typeName: nameOf(types, body.typeId),
    createBy,
  })
  // The type also picks the room: type 1 gives room 11, and type 4 would give 14, which does not
  // exist, hence the fallback.
  const sampleMeeting = (typeId: number, name: string, tradeTime: string, remark: string) => ({
    typeId,
    name,
    context: '通报本周进展，研究需要协调的事项。',
    address: nameOf(rooms, 10 + typeId) || '集团三楼第二会议室',
    tradeTime,
    moderator: '叶知远',
    meetDept: '工程管理部、成本合约部',
    meetVisitor: '林若溪、陈景行',
    meetLeader: leaders.map(({ userId }) => userId).join(','),
    leaderNames: leaders.map(({ nickName }) => `${nickName},`).join(''),
    remark,
  })
  // The second meeting belongs to the signed-in user and the other two to somebody else, so both
  // cases can be tried.
  const meetings = [
    createMeeting(
      501,
      sampleMeeting(1, '十二月经营分析会', timeIn(0, '09:30:00'), ''),
      '13800002101',
    ),
    createMeeting(
      502,
      sampleMeeting(2, '鹭洲体育馆工程协调会', timeIn(0, '14:00:00'), '请带上进度表'),
      world.user.phonenumber,
    ),
    createMeeting(503, sampleMeeting(3, '年末安全例会', timeIn(1, '19:00:00'), ''), '13800002101'),
  ]
  // Each name is followed by a comma, the last one too, as in the samples. An id that nobody has
  // leaves just its comma.
  const leadersOf = ({ meetLeader }: MeetingBody) =>
    meetLeader
      .split(',')
      .map(id => `${people.find(({ userId }) => String(userId) === id)?.nickName ?? ''},`)
      .join('')

  const tmeets = '/dev-api/meet/meet/api/tmeets'
  // Matches the day as the beginning of the trade time. Without a date the "-" matches nothing,
  // since the times begin with a year.
  app.get(`${tmeets}/getTMeetsByDate`, c =>
    ok(meetings.filter(({ tradeTime }) => tradeTime.startsWith(c.req.query('date') ?? '-'))),
  )
  app.get(`${tmeets}/getTmeetsById/:id`, c => {
    const found = meetings.find(({ id }) => String(id) === c.req.param('id'))
    return found ? ok(found) : refuse('没有找到这个会议')
  })
  app.post(tmeets, async c => {
    const body: MeetingBody = await c.req.json()
    // Meetings are never removed, so the length gives a free id: with three samples the next is
    // 504.
    const id = 501 + meetings.length
    const leaderNames = leadersOf(body)
    // The names worked out from the ids come last and replace what the body may contain.
    meetings.push({ ...createMeeting(id, body, world.user.phonenumber), leaderNames })
    return ok()
  })
  app.put(tmeets, async c => {
    const body: MeetingBody = await c.req.json()
    const found = meetings.find(({ id }) => String(id) === String(body.id))
    if (!found) return refuse('没有找到这个会议')
    // Saves the id and the creator before the meeting is overwritten, so an edit changes neither.
    const { id, createBy } = found
    // Changes the object in place, so every route that reads the array sees the edit.
    Object.assign(found, createMeeting(Number(id), body, createBy), {
      leaderNames: leadersOf(body),
    })
    return ok()
  })
  for (const path of ['/dev-api/meet/tmeet_type/allList', '/meet/api/tmeet_type/allList'])
    app.get(path, () => listed(types))
  for (const path of ['/dev-api/meet/tmeets/allList', '/meet/api/tmeets/list'])
    app.get(path, () => listed(meetings))
  for (const path of ['/dev-api/meet/room/list', '/meet/api/room/list'])
    app.get(path, () => listed(rooms))

  // Codes are text here, and "0" means yes. Newer bookings are put in front.
  const bookings: FiledRoom[] = [
    {
      id: 901,
      meetRoomName: rooms[0]!.name,
      tmeetsName: '十二月经营分析会',
      peopleNumber: '16',
      startTime: timeIn(0, '09:30:00'),
      stopTime: timeIn(0, '11:30:00'),
      createTime: now(),
      isHelp: '0',
      isNoticeLeader: '1',
      procStatus: 1,
      remark: '需要投影',
    },
  ]
  /** Returns the state of a booking, which is approved together with the topics. */
  const stateOf = (booking: FiledRoom) =>
    world.applications.find(({ form }) => form?.booking === booking)?.status ?? booking.procStatus
  /** Returns the end of a booking. It lasts an hour if the start and the end are the same, as the form offers them. */
  const endOf = ({ startTime, stopTime }: Record<'startTime' | 'stopTime', string>) =>
    stopTime > startTime ? stopTime : dayjs(startTime).add(1, 'hour').format('YYYY-MM-DD HH:mm:ss')
  /** Refuses a booking if the room is taken at that time. */
  for (const path of ['/dev-api/meet/meetapply', '/meet/api/meetapply'])
    app.post(path, async c => {
      const body: RoomApplication | BenchRoomApplication = await c.req.json()
      const { meetId, tmeetsId, startTime, stopTime, peopleNumber, remark } = body
      const meetRoomName = nameOf(rooms, meetId)
      // Two bookings clash if each starts before the other ends. Against 09:30 to 11:30, a start
      // at 11:00 is refused, but one at exactly 11:30 is accepted. Rejected bookings, with state
      // 2, free the room again. The text comparison needs all times in one format.
      const isTaken = bookings.some(
        each =>
          each.meetRoomName === meetRoomName &&
          stateOf(each) !== 2 &&
          each.startTime < endOf(body) &&
          endOf(each) > startTime,
      )
      if (isTaken) return refuse('该时段会议室已被预订')
      // A new booking is pending. The bench form sends its codes as strings and the office form as
      // numbers, so both are converted to text.
      const booking: FiledRoom = {
        id: 901 + bookings.length,
        meetRoomName,
        tmeetsName: meetings.find(({ id }) => String(id) === String(tmeetsId))?.name ?? '',
        peopleNumber,
        startTime,
        stopTime,
        createTime: now(),
        isHelp: String(body.isHelp),
        isNoticeLeader: String(body.isNoticeLeader),
        procStatus: 0,
        remark,
      }
      bookings.unshift(booking)
      // Files the very object that is in the array. stateOf finds the application by identity, so
      // a copy would never show the decision.
      world.addApplication['meeting-topic']?.({ booking })
      return ok()
    })
  // Each request gets copies with the current state, which leaves the stored bookings unchanged.
  app.get('/meet/api/meetapply/list', c =>
    respondWithMonth(
      bookings.map(booking => ({ ...booking, procStatus: stateOf(booking) })),
      c.req.query('createTime'),
    ),
  )
  // Accepts the request for a meeting without storing it.
  app.post('/meet/api/tmeets', () => ok())

  addTopics(app)
}

/** The topics that staff apply for, and those on the agenda of a meeting. */
function addTopics(app: Sandbox['app']) {
  // The reporters get numeric ids from 1901 on, and the topics refer to them by these.
  const reporters = applicants.map(([nickName], i) => ({ userId: 1901 + i, nickName }))
  // The list is nested in a second data, which the topic form unwraps.
  app.get('/meet/api/gmom/user/list', () => ok({ data: reporters }))
  app.get('/meet/api/dept/treeselect', () =>
    ok([
      {
        id: 100,
        label: '岚栖集团',
        children: departments.map(({ deptId: id, deptName: label }) => ({ id, label })),
      },
    ]),
  )

  // The three names are the values of topicKinds, and each kind has its own array for its two
  // routes. The index also selects the sample's name, reporter and state, so the kinds start with
  // states 0, 1 and 2.
  for (const [i, kind] of ['tmeet', 'partycommittee', 'gmom'].entries()) {
    const topics: FiledTopic[] = [
      {
        id: 701 + i,
        name: ['鹭洲体育馆分包方案', '年度干部培训计划', '园区二期招商方案'][i]!,
        context: '方案已征求各部门意见，请审议。',
        reportName: reporters[i]!.nickName,
        createTime: now(),
        procStatus: i,
        remark: '材料见附件',
      },
    ]
    app.get(`/meet/api/${kind}/list`, c => respondWithMonth(topics, c.req.query('createTime')))
    app.post(`/meet/api/${kind}`, async c => {
      const { name, context, remark, reportId }: TopicApplication = await c.req.json()
      // The comparison is strict, so reportId has to be one of the numbers handed out above.
      const { nickName: reportName } = reporters.find(({ userId }) => userId === reportId)!
      // The first new topic gets 711, clear of the samples 701 to 703.
      const id = 710 + topics.length
      topics.unshift({ id, name, context, remark, reportName, createTime: now(), procStatus: 0 })
      return ok()
    })
  }

  const show = '/dev-api/meet/meet/api/show'
  app.post(`${show}/approvalList`, async c => {
    const { value }: { value: string } = await c.req.json()
    // Any value but gmom gets the three meetings of the party committee. Numbers count down from
    // 24, so the ids gmom-1 and gmom-2 are the 24th and 23rd.
    const [typeName, count] = value === 'gmom' ? ['总经理办公会', 2] : ['党委会', 3]
    return listed(
      Array.from({ length: count }, (_, i) => ({
        id: `${value}-${i + 1}`,
        name: `2026年第${24 - i}次${typeName}`,
        typeName,
        address: rooms[0]!.name,
      })),
    )
  })
  // Every meeting has the same two topics, with the requested id copied into each. The second has
  // no remark, so that case is covered too.
  app.get(`${show}/appMeetTopics/:id`, c =>
    listed(
      ['鹭洲体育馆分包方案', '园区二期招商方案'].map((name, i) => ({
        id: 800 + i,
        name,
        remark: i ? undefined : '续议',
        reportName: reporters[i]!.nickName,
        deptName: applicants[i]![1],
        url: `/files/documents/${name}.pdf`,
        tmeetsId: c.req.param('id'),
      })),
    ),
  )
}
