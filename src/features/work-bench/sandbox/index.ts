/*
 * Answers the work bench's requests from memory. One call creates sample tasks and registers
 * routes that close over the same `tasks` array. Read routes pair each task with its shares,
 * filter the pairs and reshape them for the response. Write routes look up a task or share by id
 * and change the stored object in place, so the next read shows the change. Tools are handled
 * apart from tasks, with a set of added ids as their only changing state. Nothing is written to
 * storage, so another call starts from the samples again.
 */
import { formatDate, addDays, now, today } from '@/platform/dates'
import type { Sandbox } from '~/sandbox/app'
import { ok, refuse } from '~/sandbox/responses'
import { createStaff } from '~/sandbox/staff'
import {
  stateNames,
  type LogEntry,
  type Share,
  type ShareBody,
  type TaskBody,
  type TaskField,
  type ToolEntry,
} from '../api'

/**
 * One person's part in a task. Its `id` differs from both the task's id and the user's id, and the
 * routes ending in `_user/:id` expect this one. `answers` stays undefined until the custom form is
 * sent.
 */
interface StoredShare extends ShareBody {
  id: number
  user: { userId: number; nickName: string }
  follow: LogEntry[]
  answers?: Record<string, unknown>
}
/**
 * `status` 0 means that nobody has closed the task, and `statusOf` then works out the status from
 * the shares. A task with `json` has a custom form, which its shares link to.
 */
interface StoredTask extends TaskBody {
  id: number
  creator: string
  status: number
  shares: StoredShare[]
  json?: TaskField[]
}
const workTypes = ['日常工作', '现场检查', '资料整理', '会议筹备'].map((name, i) => ({
  id: i + 1,
  name,
}))
/**
 * The options come in two shapes, `label` with `value` for the radio field and only `name` for the
 * checkbox. The custom form's `optionsOf` accepts both, falling back to the shown text as the
 * value.
 */
const inspection: TaskField[] = [
  { type: 'text', label: '检查部位', rules: { name: 'place', value: '', verify: true } },
  {
    type: 'radio',
    label: '检查结果',
    list: ['合格', '需整改'].map(label => ({ label, value: label })),
    rules: { name: 'result', value: '', verify: true },
  },
  {
    type: 'checkbox',
    label: '涉及专业',
    list: ['土建', '安装', '消防'].map(name => ({ name })),
    rules: { name: 'trades', value: [] },
  },
  { type: 'textarea', label: '情况说明', rules: { name: 'remark', value: '' } },
]

export default function workBench({ app, world }: Sandbox) {
  const me = () => ({ userId: world.user.userId, nickName: world.user.nickName })
  const departments = createStaff(world.user)
  const everybody = departments.flatMap(({ users }) => users)
  // Leaves out the current user, so the samples can add that person's share separately through
  // `me()`. `sharesFor` searches `everybody` instead, which lets users assign a task to
  // themselves.
  const staff = everybody.filter(({ userId }) => userId !== world.user.userId)
  const tasks: StoredTask[] = []
  // Shared by all tasks, because `findShare` looks for a share by its id alone. The first share
  // gets 7001.
  let lastShareId = 7000
  // `overrides` is spread last and wins over the defaults. Each call makes a new `follow` array,
  // so shares don't collect each other's log entries.
  const createShare = (
    user: StoredShare['user'],
    overrides: Partial<StoredShare> = {},
  ): StoredShare => ({
    ...{ id: ++lastShareId, user, status: 0, completionRate: 0, follow: [] },
    ...overrides,
  })
  // Fills in defaults, then lets `body` override them. The id comes from the array's length, which
  // gives unique ids only because tasks are never removed: the eight samples get 600 to 607, and
  // the next task gets 608.
  function addTask(body: Partial<StoredTask>) {
    const task: StoredTask = {
      ...{ id: 600 + tasks.length, creator: world.user.nickName, status: 0, shares: [] },
      ...{ workTypeId: 1, handleUserIds: [], startTaskTime: today(), title: '', des: '' },
      ...{ voiceUrls: [], imageUrls: [] },
      ...body,
    }
    tasks.push(task)
    return task
  }
  // The only sample with a custom form. The user's own share is untouched, while a colleague's is
  // in progress at 40 percent, so both states can be seen in one task. It needs at least one
  // colleague in `staff`.
  addTask({
    creator: '叶知远',
    workTypeId: 2,
    title: '检查鹭洲体育馆临边防护',
    des: '重点看三层东侧洞口，发现问题当场拍照并通知整改。',
    voiceUrls: ['/files/suggestions/语音.mp3'],
    imageUrls: ['/files/photos/临边防护.jpg'],
    json: inspection,
    shares: [
      createShare(me()),
      createShare(staff[0]!, {
        ...{ status: 4, completionRate: 40, taskEndTime: addDays(2), dutyId: 3 },
        follow: [
          { id: 2, content: '一、二层已查完。', createBy: staff[0]!.nickName, createTime: now() },
        ],
      }),
    ],
  })
  const entry = {
    ...{ id: 1, content: '已收齐六个部门的材料。' },
    ...{ createBy: world.user.nickName, createTime: now() },
  }
  addTask({
    creator: '叶知远',
    workTypeId: 3,
    title: '整理年度档案移交清单',
    des: '按部门汇总，缺项单列。',
    startTaskTime: addDays(-1),
    shares: [
      createShare(me(), {
        ...{ status: 4, completionRate: 60, taskEndTime: addDays(3), dutyId: 4 },
        follow: [entry],
      }),
    ],
  })
  // Without a `creator`, these tasks belong to the current user and appear in the sent list. Their
  // dates are tomorrow, today, then 6, 9, 12 and 15 days ago. Up to `i` = 3 the first share has
  // status 0 and the second 4; for the last two tasks every share is done, so `statusOf` gives 1.
  for (let i = 0; i < 6; i++)
    addTask({
      title: ['核对园区水电抄表', '更新供应商名录', '准备周例会材料'][i % 3],
      des: '完成后在这里说明结果。',
      startTaskTime: addDays(i < 2 ? 1 - i : -3 * i),
      shares: staff
        .slice(i, i + 2)
        .map((user, at) =>
          createShare(user, { status: i > 3 ? 1 : at * 4, completionRate: at * 30 }),
        ),
    })

  /** A task is done when all its shares are. */
  const statusOf = ({ status, shares }: StoredTask) =>
    status || (shares.length && shares.every(share => share.status === 1) ? 1 : 4)
  // Pairs are rebuilt on each call but hold the stored objects themselves, so a route that changes
  // `found.share` changes the task's data.
  const allShares = () => tasks.flatMap(task => task.shares.map(share => ({ task, share })))
  const ownShares = () => allShares().filter(({ share }) => share.user.userId === me().userId)
  /** Responds with two days at a time, the latest first. */
  function respondByDay(
    rows: { day: string; row: object; status: number }[],
    query: URLSearchParams,
  ) {
    // The parameter is a comma-separated list: `0,4` selects both statuses. If it is absent, the
    // list holds one empty text, which matches no status, and the response has no rows.
    const states = (query.get('params[status]') ?? '').split(',')
    const cursor = query.get('params[cursor_date]')
    const matchingRows = rows.filter(({ status }) => states.includes(String(status)))
    // Days are sorted as text, which is date order only while the format puts the year first and
    // pads months and days.
    const days = [...new Set(matchingRows.map(each => each.day))].sort().reverse()
    // Without a cursor, `9999` sorts after the dates in use, so the first page begins at the
    // latest day.
    const last = cursor ? formatDate(cursor) : '9999'
    // The cursor day itself is included. With rows on the 10th, 9th and 7th, a cursor at the 9th
    // selects the 9th and the 7th, and `cursor_date` becomes the 7th.
    const selectedDays = days.filter(each => each <= last).slice(0, 2)
    return ok({
      latest_date: days[0] ?? '',
      last_date: days.at(-1) ?? '',
      cursor_date: selectedDays.at(-1) ?? '',
      data: Object.fromEntries(
        selectedDays.map(each => [
          each,
          matchingRows.filter(row => row.day === each).map(({ row }) => row),
        ]),
      ),
    })
  }
  const row = (id: number, { title }: StoredTask, status: number) => ({
    ...{ id, title, status_str: stateNames[status] },
  })
  const base = '/wx/api/pending'
  app.get(`${base}/get_today_pending_user`, () =>
    ok(
      ownShares()
        .filter(({ share }) => [0, 4].includes(share.status))
        .map(({ task, share }) => row(share.id, task, share.status)),
    ),
  )
  // Rows here carry the share's id, because the user opens their own part of the task. The sent
  // list carries the task's id instead.
  app.get(`${base}/list`, c =>
    respondByDay(
      ownShares().map(({ task, share }) => ({
        ...{
          day: task.startTaskTime,
          status: share.status,
          row: row(share.id, task, share.status),
        },
      })),
      new URL(c.req.url).searchParams,
    ),
  )
  app.get(`${base}/sent_list`, c =>
    respondByDay(
      tasks
        .filter(({ creator }) => creator === me().nickName)
        .map(task => {
          // Worked out once, as the filter in `respondByDay` and the row's text must agree.
          const status = statusOf(task)
          return { day: task.startTaskTime, status, row: row(task.id, task, status) }
        }),
      new URL(c.req.url).searchParams,
    ),
  )

  // Maps stored names to those of the response. The caller passes the status, since a handler sees
  // that of their share and the creator that of the whole task.
  const taskFields = (task: StoredTask, status: number) => ({
    work_type: task.workTypeId ?? 1,
    work_type_name: workTypes.find(({ id }) => id === task.workTypeId)?.name ?? '',
    task_time: task.startTaskTime,
    title: task.title,
    des: task.des,
    voice_urls: task.voiceUrls,
    image_urls: task.imageUrls,
    status_str: stateNames[status] ?? '',
  })
  // Ids are compared as text because route parameters are strings while stored ids are numbers.
  const findTask = (id: unknown) => tasks.find(task => String(task.id) === String(id))
  const findShare = (id: unknown) =>
    allShares().find(({ share }) => String(share.id) === String(id))
  app.get(`${base}/get_pending/:id`, c => {
    const task = findTask(c.req.param('id'))
    if (!task) return refuse('没有找到这项任务')
    // `value` is the user's id and `appPendingUserId` the share's. The editor drops handlers
    // without the latter.
    const user_list = task.shares.map(({ id, user, status, completionRate }) => ({
      ...{ value: user.userId, label: user.nickName, status, status_str: stateNames[status] },
      ...{ completion_rate: completionRate, appPendingUserId: id },
    }))
    return ok({ ...taskFields(task, statusOf(task)), user_list })
  })
  // Keeps the share of anyone who is still assigned, with its progress and log, and creates one
  // for each newcomer. Going through `everybody` means that unknown ids are dropped and a repeated
  // id yields one share. People missing from `ids` lose their share.
  const sharesFor = (ids: unknown[], existingShares: StoredShare[] = []) =>
    everybody
      .filter(({ userId }) => ids.map(String).includes(String(userId)))
      .map(
        user =>
          existingShares.find(share => share.user.userId === user.userId) ?? createShare(user),
      )
  app.post(`${base}/creat_pending`, async c => {
    const body: TaskBody = await c.req.json()
    const { id } = addTask({
      ...body,
      id: 600 + tasks.length,
      shares: sharesFor(body.handleUserIds),
    })
    return ok({ id })
  })
  app.post(`${base}/update_pending`, async c => {
    const body: TaskBody = await c.req.json()
    const task = findTask(body.id)
    if (!task) return refuse('没有找到这项任务')
    const { id } = task
    // `id` and `shares` come after `body`, so the stored numeric id survives even if the request
    // sent it as text.
    Object.assign(task, body, { id, shares: sharesFor(body.handleUserIds, task.shares) })
    return ok()
  })
  app.post(`${base}/update_pending_status/:id`, async c => {
    const task = findTask(c.req.param('id'))
    const { status }: { status: number } = await c.req.json()
    if (!task) return refuse('没有找到这项任务')
    task.status = status
    // Finished shares keep their status, while open ones become 2, even when the task itself is
    // closed with 1. As the task's own status is then set, `statusOf` no longer looks at the
    // shares.
    for (const share of task.shares) if (share.status !== 1) share.status = 2
    return ok()
  })
  app.get(`${base}/get_work_type_list`, () => ok(workTypes))
  app.get(`${base}/get_pending_user/:id`, c => {
    const found = findShare(c.req.param('id'))
    if (!found) return refuse('没有找到这项任务')
    const { task, share } = found
    // Combines the task's description with the state of this one share. `{id}` in the address is
    // literal text in the response, not filled in here.
    const details: Share = {
      ...taskFields(task, share.status),
      ...{ user_id: share.user.userId, assign_user: task.creator, status: share.status },
      ...{
        taskEndTime: share.taskEndTime,
        dutyId: share.dutyId,
        completionRate: share.completionRate,
      },
      ...{ follow: share.follow, json: task.json, app_peding_reply: share.answers },
      work_detail_land_address: task.json
        ? '/pages/home/workBench/pending/page/diyForm/diyForm?id={id}'
        : '',
    }
    return ok(details)
  })
  app.post(`${base}/update_pending_user/:id`, async c => {
    const found = findShare(c.req.param('id'))
    // Takes `id` out of the body so that the update can't replace the share's own id.
    const { id: _, ...body }: ShareBody = await c.req.json()
    if (!found) return refuse('没有找到这项任务')
    // Later sources win: a share sent with status 1 and a rate of 40 is stored with 100. For other
    // statuses the last source is `false`, which `Object.assign` ignores.
    Object.assign(found.share, body, body.status === 1 && { completionRate: 100 })
    return ok()
  })
  app.post(`${base}/store_app_pending_user_follow/`, async c => {
    const { appPendingUserId, content } = await c.req.json()
    const follow = findShare(appPendingUserId)?.share.follow
    // Adds to the stored array itself, so no write back is needed. For an unknown share nothing is
    // added and the request is refused below.
    follow?.push({ id: Date.now(), content, createBy: me().nickName, createTime: now() })
    return follow ? ok() : refuse('没有找到这项任务')
  })
  app.post(`${base}/del_follow/:id`, c => {
    // The request names only the log entry, not its share, so all shares are searched. An unknown
    // id changes nothing and still gets a success response.
    for (const { share } of allShares())
      share.follow = share.follow.filter(({ id }) => String(id) !== c.req.param('id'))
    return ok()
  })
  app.post(`${base}/store_form_detail/:id`, async c => {
    const found = findShare(c.req.param('id'))
    if (!found) return refuse('没有找到这项任务')
    // Replaces the earlier answers as a whole, so a field left out of the request loses its
    // answer.
    found.share.answers = await c.req.json()
    return ok()
  })

  app.get('/wx/api/wechat/common/getManageDeptList', () =>
    ok(departments.slice(1).map(({ deptId, deptName }) => ({ deptId, name: deptName }))),
  )
  app.get('/dev-api/system/api/user/selectUserByParentDeptDown/:deptId', c => {
    const department = departments.find(({ deptId }) => String(deptId) === c.req.param('deptId'))
    return ok(department?.users ?? [])
  })
  // A missing name becomes an empty text, which every nickname includes, so everybody is returned.
  app.get('/wx/api/wechat/common/getUserInfoByNicknameNoLeader', c =>
    ok(everybody.filter(({ nickName }) => nickName.includes(c.req.query('nickname') ?? ''))),
  )

  addTools(app)
}

/**
 * Loads the icons' source text up front. The keys are paths relative to this module, and `picture`
 * has to build exactly the same ones.
 */
const drawings = import.meta.glob<string>('../../../icons/*.svg', {
  eager: true,
  query: '?raw',
  import: 'default',
})
/** Returns one of the app's icons as an SVG file, with a margin. */
const picture = (name: string, colour: string) =>
  (drawings[`../../../icons/${name}.svg`] ?? '').replace(
    'viewBox="0 0 24 24"',
    `viewBox="-9 -9 42 42" fill="none" stroke="${colour}" stroke-width="1.7" stroke-linecap="round" stroke-linejoin="round"`,
  )
const colours: Record<string, string> = {
  ...{ calendar: '#22a884', clock: '#22a884', building: '#22a884', park: '#22a884' },
  ...{ organization: '#8a63e8', form: '#5b7cf5', car: '#3d8ef0', seal: '#e9574f' },
  ...{ engineering: '#f0932b', contract: '#6a6cf0', tools: '#17a2b8' },
}

/** All tools, and those that the user has added. */
function addTools(app: Sandbox['app']) {
  const office = '/pages/modules/officeAuto/homeCollaborate/page'
  const works = '/pages/modules/engManage'
  const parks = '/pages/modules/smartPark'
  // Group id, then heading, then the tools as name, icon and page. The icon has to match a file
  // name, and should be in `colours` unless the default blue will do.
  const groups: Record<string, Record<string, [name: string, icon: string, page: string][]>> = {
    1: {
      考勤: [
        ['请假申请', 'calendar', `${office}/attendance/leave`],
        ['加班申请', 'clock', `${office}/attendance/overtime`],
      ],
      会议: [
        ['会议安排', 'organization', '/pages/home/workBench/meeting/meeting'],
        ['会议室申请', 'building', `${office}/meet/meetingroom/meetingroom`],
        ['议题申请', 'form', `${office}/meet/apply/apply`],
      ],
      综合业务: [
        ['商务用车', 'car', `${office}/colligate/accept/receptioncar`],
        ['集团印章', 'seal', `${office}/colligate/seal/group`],
      ],
    },
    2: {
      工程: [
        ['安全检查', 'engineering', `${works}/control/fill-safety-check/fill-safety-check`],
        ['签证审批', 'contract', `${works}/control/visa-approve/visa-approve-list`],
        ['机械维修', 'tools', `${office}/colligate/table/equipmentrepair`],
      ],
    },
    3: {
      园区: [
        [
          '园区动态',
          'park',
          `${parks}/index/parkDynamics/parkDynamics?villageId=1&name=云栖科创园`,
        ],
        ['园区巡查', 'building', `${parks}/operate/zcInspect/zcInspect`],
      ],
    },
  }
  // Flattens the groups into one list. The index restarts under each heading, so the id includes
  // group and heading too, as in `2-工程-0`.
  const tools = Object.entries(groups).flatMap(([groupId, headings]) =>
    Object.entries(headings).flatMap(([heading, entries]) =>
      entries.map(([name, icon, localAddress], i) => ({
        heading,
        id: `${groupId}-${heading}-${i}`,
        name,
        url: `/files/tools/${icon}.svg`,
        localAddress,
        groupId: Number(groupId),
      })),
    ),
  )
  // Starts with both 考勤 tools and the first 会议 tool. The set holds ids only, and an id that
  // matches no tool has no effect on the lists.
  const ownTools = new Set(tools.slice(0, 3).map(({ id }) => id))
  // Without an id nothing matches, so the list is empty.
  const inGroup = (id?: string) => tools.filter(({ groupId }) => String(groupId) === id)

  app.get('/dev-api/system/api/dict/data/selectDictLabelByType', () =>
    ok({ 1: '智慧办公', 2: '工程管理', 3: '园区运营' }),
  )
  // The margin comes from the widened view box: 9 units on each side of 24 make 42. An unknown
  // icon yields an empty picture, not an error.
  app.get('/files/tools/:icon', c => {
    const name = c.req.param('icon').replace('.svg', '')
    return c.body(picture(name, colours[name] ?? '#5b7cf5'), 200, {
      'Content-Type': 'image/svg+xml',
    })
  })
  const base = '/wx/api/wechat/app_entry'
  app.get(`${base}/person_list`, c =>
    ok(inGroup(c.req.query('groupId')).filter(({ id }) => ownTools.has(id))),
  )
  app.get(`${base}/all_list`, c => {
    const all: Record<string, ToolEntry[]> = {}
    // The heading becomes the key of the response and is removed from the tool itself.
    for (const { heading, ...tool } of inGroup(c.req.query('groupId')))
      (all[heading] ??= []).push(tool)
    return ok(all)
  })
  app.get(`${base}/find_entry`, c =>
    ok(tools.filter(({ name }) => name.includes(c.req.query('name') ?? ''))),
  )
  app.get(`${base}/add_entry`, c => {
    ownTools.add(c.req.query('app_id') ?? '')
    return ok()
  })
  app.get(`${base}/sub_entry`, c => {
    ownTools.delete(c.req.query('app_id') ?? '')
    return ok()
  })
}
