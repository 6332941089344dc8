import type { Context } from 'hono'
import { ok, refuse } from '~/sandbox/answers'
import type { Sandbox } from '~/sandbox/app'
import type { KqOwnRecord, KqRecordType } from './attendance'
import { addStandIns } from './standIns'

const departments = [
  '综合管理部',
  '工程管理部',
  '成本合约部',
  '园区运营部',
  '财务部',
  '安全质量部',
].map((deptName, i) => ({ deptId: 131 + i, deptName }))
const people = [
  ...[
    '陈若溪',
    '林知远',
    '黄景行',
    '许以宁',
    '谢嘉树',
    '郑明澈',
    '苏子衿',
    '叶书遥',
    '方怀瑾',
    '何清和',
  ],
  ...[
    '沈云舟',
    '江思齐',
    '温望舒',
    '尤静姝',
    '邱一诺',
    '汪向晚',
    '顾南乔',
    '孟初晴',
    '贺长风',
    '韦安澜',
  ],
].map((nickName, i) => ({ userId: 3001 + i, nickName }))
const staffOf = (deptId: number) => people.filter((_, i) => i % 3 === deptId % 3)

const day = (from: number) => new Date(Date.now() + from * 86_400_000).toLocaleDateString('sv')
const now = () => new Date().toLocaleString('sv').slice(0, 19)
const nameIn = (names: string[], number: unknown) => names[Number(number) - 1] ?? ''
const leaves = ['事假', '年假', '病假', '产假', '哺乳假', '陪产假', '丧假', '婚假', '育儿假']
const overtimes = ['普通加班', '值班加班']
const punches = ['上班卡', '下班卡', '', '上午下班卡', '下午上班卡']

type Body = Record<string, never>
/** Where each kind of attendance application is filed, and what its record shows beyond the common fields. */
const applications: Record<
  Exclude<KqRecordType, 'onduty'>,
  [path: string, more: (body: Body) => object]
> = {
  writeoff: [
    'personalBusiness/writeoff/addWriteoff',
    ({ type, date }) => ({ typeName: nameIn(punches, type), date }),
  ],
  leave: [
    'leave/addLeave',
    ({ type, halfDay }) => ({
      typeName: nameIn(leaves, type),
      halfDayName: ['', '上午', '下午'][Number(halfDay)],
    }),
  ],
  overtime: [
    'personalBusiness/overtime',
    ({ dayType }) => ({ typeName: '加班', day: 1, dayTypeName: nameIn(overtimes, dayType) }),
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

function attendance({ app, world }: Sandbox) {
  let nextId = 700
  const filed = (kind: string) => (world.filed[kind] ??= []) as unknown as KqOwnRecord[]
  function file(kind: KqRecordType, record: object) {
    const id = nextId++
    filed(kind).unshift({
      id,
      userId: world.user.userId,
      procInstId: `kq-${id}`,
      procStatus: 1,
      procStatusName: '审批中',
      createTime: now(),
      ...record,
    })
  }
  for (const [kind, [path, more]] of Object.entries(applications))
    app.post(`/kq/api/${path}`, async c => {
      const body = (await c.req.json()) as Body
      if (!body.reason) return refuse('请填写事由')
      file(kind as KqRecordType, { ...body, ...more(body) })
      return ok()
    })

  const inMonth = (kind: KqRecordType, month = '') => {
    const records = filed(kind).filter(({ createTime }) => createTime?.startsWith(month))
    const totalDay = records.reduce(
      (sum, { day: length, date }) => sum + Number(length ?? date ?? 0),
      0,
    )
    return records.map(record => ({ ...record, params: { totalDay, ...record.params } }))
  }
  for (const kind of ['overtime', 'writeoff'] as const)
    app.get(`/dev-api/kq/uni_app/${kind}Record/list`, c => {
      const { date, userId = world.user.userId } = c.req.query()
      return ok(undefined, {
        rows: String(userId) === String(world.user.userId) ? inMonth(kind, date) : [],
      })
    })
  for (const kind of ['leave', 'travel', 'epidemic', 'out', 'onduty'] as const)
    app.get(`/kq/api/${kind}/list`, c => ok(inMonth(kind, c.req.query('date'))))
  app.get('/kq/api/process/getProcessHistory', () =>
    ok([
      { taskId: 't1', taskName: '部门负责人审批', userName: '林知远' },
      { taskId: 't2', taskName: '人力资源部备案', userName: '许以宁' },
    ]),
  )
  const change = (kind: KqRecordType, to: object) => (c: Context) => {
    const record = filed(kind).find(
      ({ id }) => id === Number(c.req.param('id') ?? c.req.query('id')),
    )
    if (!record) return refuse('没有找到这条申请')
    Object.assign(record, { updateTime: now(), ...to })
    return ok()
  }
  for (const [path, kind] of revocations)
    app.get(`/kq/api/${path}`, change(kind, { procStatus: 4, procStatusName: '已撤销' }))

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
      date: day(from + (userId % 5)),
      state: 0,
    }))
  app.get('/kq/api/onduty/getCurUserTimes', () =>
    ok([...duties(world.user.userId), { id: 1, date: day(1), state: 1 }]),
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
    file('onduty', { ...body, state: 3, params })
    return ok()
  })
  const decisions = [
    ['agree', 1, '已同意'],
    ['reject', 2, '已拒绝'],
    ['revoke', 4, '已撤销'],
  ] as const
  for (const [path, state, text] of decisions)
    app.post(`/kq/api/onduty/${path}`, c => {
      const record = filed('onduty').find(({ id }) => id === Number(c.req.query('id')))
      return change('onduty', { state, params: { ...record?.params, state: text } })(c)
    })

  file('leave', {
    typeName: '年假',
    day: 1,
    startDate: day(-2),
    endDate: day(-2),
    reason: '家中有事',
    createTime: now(),
  })
  file('overtime', {
    typeName: '加班',
    day: 1,
    dayTypeName: '值班加班',
    date: day(-1),
    reason: '汛期值班',
  })
}

/** The chains and the departments serve every back-end that lets the applicant choose his approvers. */
function approvers({ app, world }: Sandbox) {
  const usual = ['部门负责人', '部门分管领导', '集团总经理']
  Object.assign(world.chains, {
    colligate_accept: {
      集团流程: [...usual, '集团董事长'],
      子公司流程: ['部门负责人', '子公司总经理'],
    },
    colligate_seal_of_union: ['部门负责人', '工会主席'],
  })
  const chainOf = (c: Context) => {
    const { applyType = '', deptId } = c.req.query()
    const chain = world.chains[applyType] ?? usual
    const staff = staffOf(Number(deptId || world.user.deptId))
    return ok(
      Object.entries(Array.isArray(chain) ? { 集团流程: chain } : chain).map(
        ([workflowName, steps], variant) => ({
          workflowType: variant ? 'sub_company_process' : 'bloc_process',
          workflowName,
          nodeParam: steps.map((nodeName, i) => ({
            nodeName,
            orderNum: i + 1,
            required: String(i < 2),
            userOption: staff.slice(i, i + 3),
          })),
        }),
      ),
    )
  }
  app.get(
    '/dev-api/system/api/system/sysFormWorkflowDefine/getWorkflowDefineByApplyTypeAndDeptId',
    chainOf,
  )
  app.get('/dev-api/system/sysFormWorkflowDefine/getWorkflowDefine', chainOf)
  app.get('/dev-api/system/sysFormCommon/userDeptFn/getAuthDeptListByUserFnCode', () =>
    ok(departments),
  )
}

export default function collaboration(sandbox: Sandbox) {
  const { app, world } = sandbox
  addStandIns(sandbox)
  attendance(sandbox)
  approvers(sandbox)

  Object.assign(world.dictionaries, {
    seal_name: [
      '澜州岚栖集团公章',
      '澜州岚栖集团合同专用章',
      '澜州岚栖集团工会公章',
      '法定代表人名章',
    ],
  })
  for (const kind of [
    'accept',
    'receptioncar',
    'preapproval',
    'sealprimary',
    'subsealprimary',
    'equipmentrepair',
  ])
    app.post(`/dev-api/colligate/${kind}/app/add`, async c => {
      const filed = (world.filed[kind] ??= [])
      filed.unshift({ id: 5000 + filed.length, createTime: now(), ...(await c.req.json()) })
      return ok()
    })
  app.get('/dev-api/colligate/common/dept/userList/:deptId', c =>
    ok(undefined, { rows: staffOf(Number(c.req.param('deptId'))) }),
  )
}
