/*
 * Answers the work log and points requests of the sandbox from made-up data. Past logs and scores
 * are not stored: they are worked out again on each request from the user id and the day number,
 * so lists, details and rankings agree as long as stableRandomOf repeats its results. What the
 * user submits is held in memory, in a map of logs and an array of applications, and is merged
 * with the generated data when read.
 */
import type { Sandbox } from '~/sandbox/app'
import { ok, refuse } from '~/sandbox/responses'
import {
  createStaff,
  msPerDay,
  daysFrom,
  duties,
  stableRandomOf,
  percent,
  today,
} from '~/sandbox/staff'
import type { DutyRecordMap, ScoreApplication, WorkRecord } from '../api'

/**
 * Days are counted from 1970-01-01 in UTC, so day 0 gives that date; toISOString keeps the local
 * time zone from shifting it.
 */
const formatDay = (day: number) => new Date(day * msPerDay).toISOString().slice(0, 10)
interface Colleague {
  userId: number
  eager: number
}
/**
 * Day 0 was a Thursday, so the remainders 2 and 3 are Saturday and Sunday.
 */
const isWorkday = (day: number) => ![2, 3].includes(day % 7)
/**
 * A higher eager value makes a log likelier: 80 sets the limit at 85, 20 at 55. The last argument,
 * 3, keeps this draw apart from the others made for the same person and day.
 */
const hasFiled = ({ userId, eager }: Colleague, day: number) =>
  isWorkday(day) && stableRandomOf(userId, day, 3) < 45 + eager / 2

/** Sample entries for each duty. */
const sampleEntries = [
  ['汇总各部门明年计划', '核对四季度计划完成率'],
  ['整理周例会纪要并下发', '催办逾期督办事项'],
  ['与审图单位核对意见', '登记主管部门来文'],
  ['核对上月用印登记', '移交两份合同原件归档'],
]

export function addWorkRecords({ app, world }: Sandbox) {
  const { userId: ownId } = world.user
  const staff = createStaff(world.user)
  const people = staff.flatMap(({ users }) => users)
  world.dictionaries.hr_work_record_additional = { 1: '允许补填' }

  /** The logs that the user has filed since the sandbox started, by day. */
  const filed = new Map<string, WorkRecord>()
  // Builds a log from the user and day alone. Each duty takes its own draws, 10 + i for whether it
  // has an entry and 20 + i for which of the two texts, so sampleEntries needs a pair at the index
  // of each duty. The id stays unique while user ids are below 10,000: day 20000 and user 105 give
  // 200000105.
  const sampleLog = (day: number, userId: number): WorkRecord => {
    const map: DutyRecordMap = {}
    for (const [i, { id }] of duties.entries())
      if (stableRandomOf(userId, day, 10 + i) < 55)
        map[id] = [
          { content: sampleEntries[i]![stableRandomOf(userId, day, 20 + i) % 2]!, filesList: [] },
        ]
    return {
      id: day * 10_000 + userId,
      userId,
      recordDate: formatDay(day),
      morningDone: '处理日常公文，回复部门来电。',
      afternoonDone: '参加部门例会，跟进会议事项。',
      overtimeDone: '',
      recordJson: JSON.stringify(map),
    }
  }
  // Ids are compared as text because query values are strings. The user's own filed log comes
  // first and so replaces a sample for the same day. Samples exist only for days before today,
  // which leaves today open for filing; the date must be YYYY-MM-DD for both the text comparison
  // and the map key.
  function recordOf(userId: unknown, date = '') {
    const day = Date.parse(date) / msPerDay
    const person = people.find(each => String(each.userId) === String(userId))
    if (person?.userId === ownId && filed.has(date)) return filed.get(date)
    const hasRecord = person && date < today() && hasFiled(person, day)
    return hasRecord ? sampleLog(day, person.userId) : undefined
  }
  // Joins both sources with an "or", so a day that has a sample log and a filed one counts once.
  const isCounted = (person: Colleague, day: number) =>
    hasFiled(person, day) || (person.userId === ownId && filed.has(formatDay(day)))

  const service = '/dev-api/hr/workRecord'
  app.get(`${service}/getDeptWorkRecordRankList`, c => {
    const workdays = daysFrom(c.req.query('startDate'), c.req.query('endDate')).filter(isWorkday)
    const ranks = staff.map(({ deptId, deptName, users }) => {
      // One log is due per person and workday: 4 people over 20 workdays make 80, and 60 logs
      // found are then set against that 80.
      const reportTotal = users.length * workdays.length
      const reportNum = workdays.flatMap(day => users.filter(user => isCounted(user, day))).length
      return { deptId, deptName, reportNum, reportTotal, pct: percent(reportNum, reportTotal) }
    })
    return ok(ranks.sort((a, b) => b.pct - a.pct))
  })
  app.get(`${service}/getUserWorkRecordRankList`, c => {
    // The minute is 10 to 59, so it has two digits without padding: user 123 gets 17:33:00.
    // Without a record createTime is undefined and drops out of the JSON.
    const { deptId, recordDate } = c.req.query()
    const users = staff.find(each => String(each.deptId) === deptId)?.users ?? []
    return ok(
      users.map(({ userId, nickName }) => ({
        userId,
        nickName,
        createTime: recordOf(userId, recordDate) && `${recordDate} 17:${10 + (userId % 50)}:00`,
      })),
    )
  })
  app.get(`${service}/getDutyMapByUser/:userId`, () =>
    ok({ postDuty: duties.slice(0, 2), deptDuty: duties.slice(2) }),
  )
  app.get(`${service}/getWorkRecordByDateAndUserId`, c =>
    ok(recordOf(c.req.query('userId'), c.req.query('date'))),
  )
  // Gives the same answer as getWorkRecordByDateAndUserId, but reads the day from recordDate
  // instead of date.
  app.get(`${service}/getWordRecordDetail`, c =>
    ok(recordOf(c.req.query('userId'), c.req.query('recordDate'))),
  )
  app.get(`${service}/checkSubmittedToday`, c =>
    ok(recordOf(c.req.query('userId'), c.req.query('date')) !== undefined),
  )
  app.get(`${service}/getWorkRecordList`, c => {
    const { userId, startDate, endDate } = c.req.query()
    // Days without a record become an empty array, which flatMap removes.
    const records = daysFrom(startDate, endDate).flatMap(
      day => recordOf(userId, formatDay(day)) ?? [],
    )
    // Unpacks recordJson, which is keyed by duty, into one flat recordList, and turns round the
    // order that daysFrom gave.
    return ok(
      records.reverse().map(record => ({
        ...record,
        params: {
          recordList: Object.values(JSON.parse(record.recordJson ?? '{}') as DutyRecordMap).flat(),
        },
      })),
    )
  })
  for (const [endpoint, isNew] of [
    ['add', true],
    ['update', false],
  ] as const)
    app.post(`${service}/${endpoint}`, async c => {
      const { params, ...record }: WorkRecord = await c.req.json()
      // One comparison covers both endpoints: add is refused if the day has a record, update if it
      // has none. A sample log counts as a record, so it can be updated but not added again.
      if (isNew === Boolean(recordOf(ownId, record.recordDate)))
        return refuse(isNew ? '当日日志已提交' : '当日日志不存在')
      const recordJson = JSON.stringify(params?.dutyRecordMap ?? {})
      // The duty map moves from params into recordJson, the form in which sample logs hold it, so
      // readers need not tell the two apart.
      filed.set(record.recordDate, { ...record, recordJson })
      return ok()
    })
}

const rules = [
  ['A101', '工作类', '合理化建议', '提出的建议被部门采纳', 2],
  ['A102', '工作类', '急难任务', '按期完成临时交办的重要任务', 3],
  ['B401', '活动类', '文体活动', '代表集团参加文体活动', 2],
  ['B403', '活动类', '技能竞赛', '代表集团参加市级以上竞赛，获奖按等级另加基础分的一成至六成', 5],
  ['C201', '学习类', '取得证书', '取得与岗位有关的执业资格证书', 5],
] as const

export function addPoints({ app, world }: Sandbox) {
  const staff = createStaff(world.user)
  world.dictionaries.score_rank_prize_type = {
    0: '未获奖',
    1: '一等奖',
    2: '二等奖',
    3: '三等奖',
    4: '鼓励奖',
  }
  /** Returns the points that a person has gained or lost on a day. */
  function scoreOf({ userId, eager }: Colleague, day: number) {
    // With eager at 60, a draw below 5 gains 2 points and one above about 96.3 loses 1; the rest
    // score 0.
    const chance = stableRandomOf(userId, day, 4)
    if (chance < eager / 12) return 2
    return chance > 97 - (100 - eager) / 60 ? -1 : 0
  }
  const service = '/dev-api/hr/scoreRank'
  app.get(`${service}/getScoreRankList`, c => {
    const days = daysFrom(c.req.query('startDate'), c.req.query('endDate'))
    const totals = staff.flatMap(({ deptName, users }) =>
      users.map(user => ({
        nickName: user.nickName,
        deptName,
        scoreSum: days.reduce((sum, day) => sum + scoreOf(user, day), 0),
      })),
    )
    // The descending order serves both lists: redList takes the ten highest from the front,
    // blackList the five lowest from the end, with the lowest last.
    totals.sort((a, b) => b.scoreSum - a.scoreSum)
    return ok({
      redList: totals.filter(each => each.scoreSum > 0).slice(0, 10),
      blackList: totals.filter(each => each.scoreSum < 0).slice(-5),
    })
  })

  const options = rules.map(([optionCode, optionType, optionSubType, context, score]) => ({
    optionCode,
    optionType,
    optionSubType,
    context,
    score,
  }))
  app.get(`${service}/getScoreOption`, c => {
    const code = c.req.query('optionCode')
    return ok(options.filter(({ optionCode }) => !code || optionCode === code))
  })

  // Newest first. Nothing is removed, so the length plus one is a fresh id for each application.
  const applications: object[] = []
  app.post(`${service}/addScoreDetailPersonal`, async c => {
    const { optionCode, ...application }: ScoreApplication = await c.req.json()
    const option = options.find(each => each.optionCode === optionCode)
    if (!option) return refuse('积分项不存在')
    const id = applications.length + 1
    applications.unshift({
      ...option,
      ...application,
      id,
      applyUid: `points-${id}`,
      approvalStatus: 0,
      createTime: new Date().toLocaleString('sv'),
    })
    return ok()
  })
  app.get(`${service}/getScoreRankDetailList`, c => {
    const { userId, startDate = '', endDate = '' } = c.req.query()
    const person = staff.flatMap(({ users }) => users).find(each => String(each.userId) === userId)
    if (!person) return ok([])
    // Dates are compared as text, which works for YYYY-MM-DD; both ends of the range are included.
    const ownApplications = applications.filter(each => {
      const { businessDate, userId: applicant } = each as ScoreApplication
      return String(applicant) === userId && businessDate >= startDate && businessDate <= endDate
    })
    // Recreates a scored entry for each day whose score is not 0. A gain borrows the texts of
    // options[2], the B401 rule, so the order of rules matters here; the fields after the spread
    // override its own.
    const earlier = daysFrom(startDate, endDate).flatMap(day => {
      const score = scoreOf(person, day)
      if (!score) return []
      const date = formatDay(day)
      return {
        ...(score > 0
          ? options[2]
          : { optionType: '工作类', optionSubType: '逾期扣分', context: '交办事项逾期未办结' }),
        id: day,
        applyUid: `points-day-${day}`,
        businessDate: date,
        createTime: `${date} 16:20:00`,
        approvalStatus: 1,
        prizeType: 0,
        score,
        remark: score > 0 ? '参加集团职工文体活动' : '督办事项逾期一天',
      }
    })
    return ok([...ownApplications, ...earlier.reverse()])
  })
  for (const prefix of ['/dev-api', ''])
    app.get(`${prefix}/hr/api/hrApproval/getProcessHistory/:uid`, (c, next) => {
      // The id of a generated entry carries its day: points-day-19800 yields 19800 and shows both
      // steps approved on that date. An id such as points-3 yields no day, so its steps stay open.
      // Ids without the points- prefix go on to the next handler.
      const [, day] = /^points-(?:day-(\d+)|\d+)$/.exec(c.req.param('uid')) ?? []
      if (!c.req.param('uid').startsWith('points-')) return next()
      const at = day && formatDay(Number(day))
      const step = (name: string, userName: string, time: string) => ({
        name,
        userName,
        approveTime: at && `${at} ${time}`,
        approveStatus: at ? 1 : 0,
        approveDesc: at ? '同意。' : '',
      })
      return ok([
        step('部门负责人', '叶知远', '17:05:00'),
        step('人力资源部负责人', '顾子衿', '17:40:00'),
      ])
    })
}
