/*
 * Runs whole screens for received and issued documents against simulated answers, and checks both
 * what the user sees and what is sent. `openScreen` works on the kit's own data, where `answer`
 * can replace single responses; `openWithResponses` takes fixed responses, each under a part of
 * its URL. Most steps depend on the one before, as each tap needs what the previous one has
 * brought up.
 */
import { expect, test, vi } from 'vitest'
import { back } from '@/screens/stack'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const here = '/pages/modules/officeAuto/homeCollaborate/page/rvFiles'
const ok = (data: unknown) => ({ code: 200, data })

test('keeps the comment after a refusal, and removes the document from the list after success', async () => {
  // Turned off halfway, so that the same screen first meets a refusal and then a success.
  let refuses = true
  const screen = await openScreen(
    `${here}/rvCheck`,
    {},
    {
      // `undefined` leaves a request to the kit's own data; only the decision is refused.
      answer: ({ url }) =>
        refuses && url.endsWith('/instruction/action')
          ? Response.json({ code: 500, msg: '流程已变更' })
          : undefined,
    },
  )
  const title = '关于报送2027年重点项目投资计划的通知'
  await screen.see('当前累计待审批文件(条):3')
  await screen.tap(title)
  await screen.tap('#已阅')
  await screen.tap('提交')
  await screen.see('流程已变更')
  refuses = false
  await screen.tap('提交')
  await screen.see('当前累计待审批文件(条):2')
  expect(screen.text()).not.toContain(title)
  // The phrase was tapped once, before the refusal. That the last request still has `已阅。` proves
  // that the comment survived.
  expect(screen.requests.at(-1)!.body).toMatchObject({ content: '已阅。', status: 2 })
  await screen.tap('已审批')
  await screen.see(title)
})

test("never shows one company's documents under another company", async () => {
  let isOffline = false
  const screen = await openScreen(
    `${here}/rvCheck`,
    {},
    {
      answer({ url }) {
        // The error that `fetch` throws without a connection. Only the list fails, and only after
        // the first company's rows are on the screen.
        if (isOffline && url.includes('instructList')) throw new TypeError('Failed to fetch')
        return undefined
      },
    },
  )
  await screen.see('关于报送2027年重点项目投资计划的通知')
  isOffline = true
  await screen.tap('岚栖建工')
  await screen.see('没有加载出来')
  // The count must go as well as the rows: `…` stands in place of the first company's number.
  await screen.see('当前累计待审批文件(条):…')
  expect(screen.text()).not.toContain('投资计划')
})

test('keeps the sort order when a change of tab resets the filter', async () => {
  const row = { id: 1, manageId: 7, swId: 5, deptId: 3, status: 0, title: '通知' }
  const lists = { code: 200, rows: [row], total: 1 }
  const screen = await openWithResponses(`${here}/rvHandle`, {}, { ListByCondition: lists })
  await screen.see('当前累计待办理文件(条):1')
  // The first tap selects this column, the second reverses its direction, hence `asc` below.
  await screen.tap('来文日期')
  await screen.tap('来文日期')
  await screen.tap('条件搜索')
  await screen.type('请输入文章标题', '安全')
  await screen.tap('未归档')
  await screen.tap('确定')
  await screen.tap('已办理')
  const order = { orderName: 'm.create_time', orderType: 'asc' }
  expect(screen.sent('/selectSwManageListByCondition').at(-1)!.query).toMatchObject({
    ...order,
    title: '安全',
    complete: '2',
    startDate: '',
  })
  // The first request of the new tab must already have the order, while title and archive state
  // are empty again. `complete` was '2' before because 未归档 is the second choice, counted from 1.
  expect(screen.sent('/selectSwManagedListByCondition')[0]!.query).toMatchObject({
    ...order,
    title: '',
    complete: '',
  })
})

const phrases = [
  { dictLabel: '同意', dictValue: 'a' },
  { dictLabel: '速办', dictValue: 'b' },
]
// Each selected phrase adds its label and a `。` to the content, and its value to the ids. In the
// second case 同意 is tapped twice and drops out, which leaves `速办。` and `b`.
test.each([
  [['#同意', '#速办'], '同意。速办。', 'a,b'],
  [['#同意', '#速办', '#同意'], '速办。', 'b'],
])(
  'selects and deselects phrases, and keeps them after a refusal: %s',
  async (taps, content, contentIds) => {
    const open = () =>
      openWithResponses(
        `${here}/rvHandleDetail`,
        { manageId: 7, swid: 5, deptId: 3, createDeptId: 3, status: 0 },
        {
          '/manageInfo/7': ok({ shortcuts: phrases }),
          '/swManage/action': { code: 500, msg: '不行' },
        },
      )
    // The second round opens the page anew and taps no phrase. It can send the same content only
    // if the refused one was kept.
    for (const currentTaps of [taps, []]) {
      const screen = await open()
      for (const tap of currentTaps) await screen.tap(tap)
      await screen.tap('办理')
      await screen.see('不行')
      expect(screen.sent('/swManage/action')[0]!.body).toMatchObject({
        content,
        contentIds,
        manageId: '7',
      })
    }
  },
)

/**
 * Person 1 already has the document, according to `/allotInfo`. The id is a text there and a
 * number here, so the comparison has to bridge the two types.
 */
const people = [1, 2, 3].map(userId => ({ userId, nickName: `某${userId}`, deptId: userId * 10 }))
const item = (userId: number) => ({ swid: '5', createDept: '3', userId, deptId: userId * 10 })
// Without a selection, `rvDetails` refuses to send, whereas `rvHandleDetail` sends to everybody
// left, here 2 and 3. Their `deptId` is ten times the user id, so a mixed-up pair would show.
test.each([
  ['rvDetails', [], '请至少勾选一个未分发的人', undefined],
  ['rvDetails', ['某2'], '分发成功', item(2)],
  ['rvHandleDetail', [], '分发成功', { arr: [item(2), item(3)] }],
])('%s forwards a document only to people who lack it: %s', async (page, taps, said, body) => {
  const screen = await openWithResponses(
    `${here}/${page}`,
    { swid: 5, deptId: 3, createDeptId: 3, manageId: 7, status: 0 },
    { '/getAllUsersForAllot': ok(people), '/allotInfo': ok([{ userId: '1' }]) },
  )
  await screen.tap('分发')
  for (const tap of taps) await screen.tap(tap)
  await screen.tap('确定')
  if (body) {
    await screen.see('将进行分发，您确定要这样操作吗？')
    await screen.tap('确定')
  }
  await screen.see(said)
  // The pages use different addresses. Looking at both proves that one request went out in total,
  // or none after the warning.
  const sent = [...screen.sent('/allotSingle'), ...screen.sent('/allotV1')]
  expect(sent.map(each => each.body)).toEqual(body ? [body] : [])
})

/**
 * The versions differ on purpose: the history must be requested with the row's 2, the decision
 * sent with the draft's 3.
 */
const selectRow = { uuid: 'u1', draftDeptId: 4, fwOpinionCollectionId: 6, version: 2 }
const draft = { title: '通知', version: 3, state: 7, mainDelivery: '[3,1]', carbonCopy: '[]' }
/**
 * `greeApproval` lacks its beginning so that one entry answers the requests of both buttons.
 */
const issued = (code: number) => ({
  '/getOfficialDocumentIssuanceByBusinessId/u1': ok({
    officialDocumentIssuanceList: [{ ...draft, extraInfo: '没有' }],
  }),
  '/swOrgan/list': {
    code: 200,
    rows: [1, 2, 3].map(each => ({ code: each, name: `单位${each}` })),
  },
  greeApproval: { code, msg: 'server' },
})
// Code 999 gets a message of the app's own, which depends on the button; with 500 the text of the
// back-end is shown.
test.each([
  ['审批通过', 200, '操作成功'],
  ['审批通过', 999, '该文件您已审批，请返回上一级页面！'],
  ['审批拒绝', 999, '操作结束'],
  ['审批拒绝', 500, 'server'],
])('%s with the code %i shows the message %s', async (button, code, said) => {
  const screen = await openWithResponses(
    `${here}/fwItemDetail`,
    { selectRow, isView: 0 },
    issued(code),
  )
  // The ids `[3,1]` come out in the order of the organisation list, and an empty list reads 未知部门.
  await screen.see('主送\n单位1,单位3\n抄送\n未知部门')
  expect(screen.sent('/getProcessHistory')[0]!.query).toMatchObject({ version: '2' })
  await screen.type('请输入内容', ' 好')
  await screen.tap(button)
  await screen.see(said)
  // The opinion keeps its leading space, and there is exactly one request.
  expect(screen.sent('greeApproval').map(({ body }) => body)).toEqual([
    { businessId: 'u1', approvalOpinion: ' 好', version: 3 },
  ])
})

test('opens the list of remaining documents after an opinion, without the answered one', async () => {
  // The list's answer never changes: both rows and a total of 12, even after the opinion. So 11
  // and the missing 征询1 can only come from the app.
  const rows = [selectRow, { uuid: 'u2' }].map((row, i) => ({ ...row, title: `征询${i + 1}` }))
  const screen = await openWithResponses(
    `${here}/fwOpinionCollectionUnapproved`,
    {},
    {
      '/listTodo': { code: 200, rows, total: 12 },
      '/fwOpinionCollection/6': ok({ title: '征询1', version: 4 }),
    },
  )
  await screen.see('文件(条)：12')
  await screen.tap('征询1')
  await screen.type('请输入内容', '无意见')
  await screen.tap('点击进入下一节点')
  await screen.see('操作成功')
  expect(screen.sent('/agreeApproval')[0]!.body).toMatchObject({ businessId: 'u1', version: 4 })
  // The list is requested again only some time after the success message, hence the longer limit.
  await vi.waitFor(() => expect(screen.sent('/listTodo')).toHaveLength(2), 3000)
  back(2)
  await screen.see('文件(条)：11')
  expect(screen.text()).not.toContain('征询1')
})

test('distributes one selection at a time, and then updates the number of readers in the list', async () => {
  // The promise calls its function at once, so `arrive` is the real one before anything uses it.
  // Until it is called, the request stays open.
  let arrive = () => {}
  const arrived = new Promise<undefined>(resolve => (arrive = () => resolve(undefined)))
  const answer = ({ url }: Request) => (url.endsWith('/allotSingle') ? arrived : undefined)
  const screen = await openScreen(`${here}/receive`, {}, { answer })
  await screen.tap('关于报送年度统计报表的函')
  await screen.tap('分发')
  await screen.tap('苏以宁')
  await screen.tap('确定')
  await screen.tap('确定')
  // While the request is under way the button must be disabled, or a second tap would distribute
  // twice.
  expect(document.querySelector('.action:disabled')?.textContent).toContain('分发')
  arrive()
  await screen.see('分发成功')
  await screen.see('当前累计可查看文件(条):11')
  // The list lies beneath the detail page and must have taken up the new number by itself.
  await screen.see('已分发数\n2')
})
