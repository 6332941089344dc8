import type { Context } from 'hono'
import { addDays, now } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { ok, refuse } from '~/sandbox/responses'
import { people } from '~/sandbox/staff'
import type { KqOwnRecord, KqRecordType } from '../api'
import { addRecords } from './records'

const nameAt = (names: string[], number: unknown) => names[Number(number) - 1] ?? ''
const leaves = ['事假', '年假', '病假', '产假', '哺乳假', '陪产假', '丧假', '婚假', '育儿假']
const overtimes = ['普通加班', '值班加班']
const punches = ['上午上班卡', '下午下班卡', '', '上午下班卡', '下午上班卡']

type Body = Record<string, never>
/** The endpoint of each type of application, and the fields that its record has besides the common ones. */
const applications: Record<
  Exclude<KqRecordType, 'onduty'>,
  [path: string, more: (body: Body) => object]
> = {
  writeoff: [
    'personalBusiness/writeoff/addWriteoff',
    ({ type, date }) => ({ typeName: nameAt(punches, type), date }),
  ],
  leave: [
    'leave/addLeave',
    ({ type, halfDay }) => ({
      typeName: nameAt(leaves, type),
      halfDayName: ['', '上午', '下午'][Number(halfDay)],
    }),
  ],
  overtime: [
    'personalBusiness/overtime',
    ({ dayType }) => ({ typeName: '加班', day: 1, dayTypeName: nameAt(overtimes, dayType) }),
  ],
  travel: [
    'travel/addTravel',
    ({ day: length, userIds }) => {
      const userList = people.filter(({ userId }) => [userIds].flat().includes(userId as never))
      return {
        date: length,
        userList,
        nickNameStr: userList.map(({ nickName }) => nickName).join('、'),
      }
    },
  ],
  epidemic: ['epidemic/addEpidemic', () => ({})],
  out: ['out/submit', () => ({})],
}
const revocations: [path: string, kind: KqRecordType][] = [
  ['personalBusiness/overtime/cancelOvertime/:id', 'overtime'],
  ['personalBusiness/writeoff/cancelWriteoff/:id', 'writeoff'],
  ['leave/revertLeave', 'leave'],
  ['travel/revertTravel', 'travel'],
  ['epidemic/revertEpidemic', 'epidemic'],
  ['out/revertOut', 'out'],
]

export default function attendance({ app, world }: Sandbox) {
  addRecords({ app, world })
  let nextId = 700
  const recordsOf = (kind: string) =>
    (world.submittedForms[kind] ??= []) as unknown as KqOwnRecord[]
  function addRecord(kind: KqRecordType, record: object) {
    const id = nextId++
    recordsOf(kind).unshift({
      id,
      userId: world.user.userId,
      procInstId: `kq-${id}`,
      procStatus: 1,
      procStatusName: '审批中',
      createTime: now(),
      ...record,
    })
  }
  for (const [kind, [path, fieldsOf]] of Object.entries(applications))
    app.post(`/kq/api/${path}`, async c => {
      const body = (await c.req.json()) as Body
      if (!body.reason) return refuse('请填写事由')
      addRecord(kind as KqRecordType, { ...body, ...fieldsOf(body) })
      return ok()
    })

  const recordsOfMonth = (kind: KqRecordType, month = '') => {
    const records = recordsOf(kind).filter(({ createTime }) => createTime?.startsWith(month))
    const totalDay = records
      .filter(({ procStatus }) => procStatus !== 4)
      .reduce((sum, { day: length, date }) => sum + Number(length ?? date ?? 0), 0)
    return records.map(record => ({ ...record, params: { totalDay, ...record.params } }))
  }
  for (const kind of ['overtime', 'writeoff'] as const)
    app.get(`/dev-api/kq/uni_app/${kind}Record/list`, c => {
      const { date, userId = world.user.userId } = c.req.query()
      return ok(undefined, {
        rows: String(userId) === String(world.user.userId) ? recordsOfMonth(kind, date) : [],
      })
    })
  for (const kind of ['leave', 'travel', 'epidemic', 'out', 'onduty'] as const)
    app.get(`/kq/api/${kind}/list`, c => ok(recordsOfMonth(kind, c.req.query('date'))))
  app.get('/kq/api/process/getProcessHistory', () =>
    ok([
      { taskId: 't1', taskName: '部门负责人审批', userName: '林知远' },
      { taskId: 't2', taskName: '人力资源部备案', userName: '许以宁' },
    ]),
  )
  const updateRecord = (kind: KqRecordType, changes: object) => (c: Context) => {
    const record = recordsOf(kind).find(
      ({ id }) => id === Number(c.req.param('id') ?? c.req.query('id')),
    )
    if (!record) return refuse('没有找到这条申请')
    Object.assign(record, { updateTime: now(), ...changes })
    return ok()
  }
  for (const [path, kind] of revocations)
    app.get(`/kq/api/${path}`, updateRecord(kind, { procStatus: 4, procStatusName: '已撤销' }))

  app.get('/kq/api/ruleConfig/list', () =>
    ok({ clockFrequency: 4, enableWriteoffUploadFile: 1, enableWriteoffPosition: 1 }),
  )
  app.get('/kq/api/common/getLocation', () =>
    ok({
      status: 0,
      result: {
        formatted_address_poi: '澜州市青梓区岚栖大道88号科创园A座',
        addressComponent: { province: '东澜省', city: '澜州市', district: '青梓区' },
        pois: [
          { name: '岚栖科创园东门', addr: '岚栖大道86号' },
          { name: '青梓地铁站B口', addr: '青梓路与岚栖大道交叉口' },
        ],
      },
    }),
  )
  app.post('/kq/api/leave/countYear', () =>
    ok({ totalAnnualDays: 10, takenAnnualDays: 4, annualTimes: 2, totalAnnualTimes: 3 }),
  )
  app.post('/kq/api/leave/countChild', () =>
    ok({ totalChildDays: 10, takenChildDays: 2, childTimes: 1 }),
  )
  app.get('/kq/api/travel/listTravelUsers', () => ok(people))
  app.get('/kq/api/out/userList', () => ok(people))

  const duties = (userId: number) =>
    [3, 10, 17].map((from, i) => ({
      id: userId * 10 + i,
      date: addDays(from + (userId % 5)),
      state: 0,
    }))
  app.get('/kq/api/onduty/getCurUserTimes', () =>
    ok([...duties(world.user.userId), { id: 1, date: addDays(1), state: 1 }]),
  )
  app.post('/kq/api/onduty/search', () => ok(people.slice(0, 8)))
  app.get('/kq/api/onduty/ondutyTimes', c => ok(duties(Number(c.req.query('userId')))))
  app.post('/kq/api/onduty/add', async c => {
    const { type, ...body } = await c.req.json()
    const params = {
      type: type === 1 ? '换班' : '替班',
      userName: world.user.nickName,
      state: '待对方同意',
    }
    addRecord('onduty', { ...body, state: 3, params })
    return ok()
  })
  const decisions = [
    ['agree', 1, '已同意'],
    ['reject', 2, '已拒绝'],
    ['revoke', 4, '已撤销'],
  ] as const
  for (const [path, state, text] of decisions)
    app.post(`/kq/api/onduty/${path}`, c => {
      const record = recordsOf('onduty').find(({ id }) => id === Number(c.req.query('id')))
      return updateRecord('onduty', { state, params: { ...record?.params, state: text } })(c)
    })

  addRecord('leave', {
    typeName: '年假',
    day: 1,
    startDate: addDays(-2),
    endDate: addDays(-2),
    reason: '家中有事',
    createTime: now(),
  })
  addRecord('overtime', {
    typeName: '加班',
    day: 1,
    dayTypeName: '值班加班',
    date: addDays(-1),
    reason: '汛期值班',
  })
}
