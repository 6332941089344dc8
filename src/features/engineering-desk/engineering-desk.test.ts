/*
 * Drives the screens of the desk as a user would: a test opens a path, taps and types by visible
 * text, waits for the result, and often compares the request bodies. `openWithResponses` takes
 * answers keyed by a part of the URL, and some tests replace an entry between two steps to change
 * how the server behaves. `openScreen` works with a sandbox, in which an `answer` function can
 * step in. Tests wait for some text before they check that something is absent, because a page
 * that is still loading would pass too.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { useTabs } from '@/screens/tabs'
import { cleanUp } from '@/test/cleanups'
import { openScreen, settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { createSandbox } from '~/sandbox/app'
import { decimalFormatter } from './duration/decimal'

const control = '/pages/modules/engManage/control'
const information = `${control}/fill-project-information`

test('shows the tiles from the server, and keeps the tabs if the user has no role in the inspections', async () => {
  // `pid` is the id of the parent tile, and arrives as a number or a string: '1' and 1 both put a
  // tile under 填报. Without a path in `funcTag`, a tap shows the tag as a message.
  const tile = (id: number, pid: number | string, funcName: string, funcTag = '暂未开通') => ({
    id,
    pid,
    funcName,
    funcTag,
  })
  const screen = await openWithResponses(
    `${control}/control`,
    {},
    {
      getUserOwerButtons: {
        code: 200,
        data: [
          tile(11, '1', '材料检测'),
          tile(1, '0', '填报'),
          tile(12, 1, '进度审核', `${control}/process-approval/processApproval`),
          tile(13, 7, '无处可放'),
        ],
      },
      verifyUserType: { code: 200, data: { type: 4 } },
    },
  )
  // The parent comes first although the server lists one of its children before it. The tile with
  // parent 7 has no place, because no tile has that id.
  await screen.see('填报\n材料检测\n进度审核')
  expect(screen.text()).not.toContain('无处可放')
  await screen.tap('材料检测')
  await screen.see('暂未开通')
  // Stored as text, because the slots may be changed in place, and an object would then be
  // compared with itself.
  const before = JSON.stringify(useTabs().slots)
  await screen.tap('青隼系统')
  await screen.see('非业主或巡查人员')
  expect(JSON.stringify(useTabs().slots)).toBe(before)
  await screen.tap('进度审核')
  await screen.see('请移步PC端审核')
})

test('closes the desk too when the user signs out', async () => {
  const screen = await openScreen(`${control}/control`)
  await screen.tap('我的')
  await screen.tap('退出登录')
  await screen.tap('确定')
  await screen.see('账号登录')
  // Just the login page may remain alive; a desk left beneath it would show up as a second path.
  expect(screen.stack.alive.map(({ path }) => path)).toEqual(['/pages/login/login'])
})

/**
 * Rejects with a `TypeError`, as `fetch` does when there is no connection.
 */
const noNetwork = { answer: () => Promise.reject(new TypeError()) }

test('shows the cached desk offline, with a note', async () => {
  const desk = await openScreen(`${control}/control`)
  await desk.see('工作日志')
  await desk.tap('青隼系统')
  // The page must be open before the clean-up, so that the user's role is known and can be reused
  // offline at the end of the test.
  await vi.waitFor(() => expect(desk.stack.top.value?.path).toContain('kestrel'))
  cleanUp()
  // A new session without a network: what it shows can only come from what the first one has kept.
  const offline = await openScreen(`${control}/control`, {}, noNetwork)
  await offline.see('没有更新成功')
  await offline.tap('工作日志')
  await offline.see('点击获取定位')
  offline.stack.back()
  await offline.tap('青隼系统')
  await offline.see('按上次的身份进入')
})

test('offers cached projects to forms, but not to pages that depend on the review status', async () => {
  const project = '望潮湾人才公寓一期工程'
  // Opens a page and its project picker, with a network unless `noNetwork` is passed.
  const choose = async (page: string, options?: typeof noNetwork) => {
    const screen = await openScreen(`${control}/${page}`, {}, options)
    await screen.tap('项目：')
    return screen
  }
  const form = 'fill-quality-check/fill-quality-check'
  await (await choose(form)).see(project)
  cleanUp()
  // The same form now finds the project in the cache that the first visit has filled.
  await (await choose(form, noNetwork)).see(project)
  cleanUp()
  // This page must report the failure instead of offering the cached projects, whose review status
  // may be outdated.
  const hub = await choose('fill-project-information/project-info/project-info', noNetwork)
  await hub.see('没有加载出来')
})

test('sets a changed project to under review, and keeps the input after a refusal', async () => {
  // Kept in a variable so that the refusal can be replaced by a success between the two attempts
  // to save.
  const answers: Record<string, unknown> = {
    'projectCostsAttr/list': {
      code: 200,
      rows: [{ id: 7, prjCostsName: '设备费', prjCostsAtrrVal: 100 }],
    },
    'pmPrjFunds/list': {
      code: 200,
      rows: [{ lastYearSocialFunds: '100', lastYearFinancialFunds: 50.5 }],
    },
    updateAppPjyBaseInfo: { code: 500, msg: '系统繁忙' },
  }
  const screen = await openWithResponses(
    `${information}/project-info/capital-info/capital-info`,
    { projectNumber: 'XM-1', chiefOfficeStatus: 2, projectId: 9 },
    answers,
  )
  // The funds are added as numbers although one is a string: '100' and 50.5 give 150.5, where
  // joining them would give 10050.5.
  await screen.see('本年投资(万元)：\n150.5')
  await screen.tap('修改')
  await screen.type('请输入设备费(万元)', '120')
  await screen.tap('保存')
  await screen.see('保存失败')
  answers.updateAppPjyBaseInfo = { code: 200 }
  await screen.tap('保存')
  await screen.see('保存成功')
  // Index 1 is the second attempt. It still has the typed '120', which shows that the refusal kept
  // the input. The status changes from 2 to '0', and the id is a string because it comes from the
  // query.
  expect(screen.sent('updateAppPjyBaseInfo').map(({ body }) => body)[1]).toEqual({
    pmProject: { chiefOfficeStatus: '0', projectId: '9' },
    projectCostsAttrList: [{ id: 7, prjCostsName: '设备费', prjCostsAtrrVal: '120' }],
  })
  await screen.tap('修改')
  await screen.see('保存')
})

test('shows labels for codes, and sends unchanged fields back as received', async () => {
  // Mixes codes with a plain text, a null and a decimal, to show that fields without an edit keep
  // both their value and their type.
  const project = {
    projectId: 9,
    coverArea: 12.5,
    leaderName: null,
    buildType: 2,
    isDispatch: 1,
    biddingType: 2,
    isExpropriation: '部分完成',
    chiefOfficeStatus: 1,
  }
  const screen = await openWithResponses(
    `${information}/project-info/basic-info/basic-info`,
    { projectNumber: 'XM-1', chiefOfficeStatus: 1 },
    {
      getOneRowPjyInfo: { code: 200, data: { project } },
      'pmProjectTypeAtrr/list': { code: 200, rows: [] },
      updateAppPjyBaseInfo: { code: 200 },
    },
  )
  await screen.see('直接委托')
  // Codes become labels, such as 2 for 新建 and 1 for 是, while a value that is already a text, 部分完成,
  // is shown as it is.
  expect(screen.text()).toMatch(
    /新建续建：\n新建\n是否完成征地拆迁：\n部分完成\n是否列入市级调度：\n是/,
  )
  await screen.tap('修改')
  await screen.type('请输入建设地点', '江边')
  await screen.tap('招标方式：')
  await screen.tap('邀请招标')
  await screen.tap('保存')
  await screen.see('保存成功')
  // Only three fields differ from the received project: the typed place, the chosen bidding type,
  // which is now the string '4', and the status, which goes from 1 to 3.
  expect(screen.sent('updateAppPjyBaseInfo')[0]!.body).toEqual({
    pmProject: { ...project, buildSite: '江边', biddingType: '4', chiefOfficeStatus: 3 },
    pmProjectTypeAtrrList: [],
  })
})

test("reloads missing data before saving, and doesn't overwrite it with blanks", async () => {
  const refusal = { code: 500, msg: '系统繁忙' }
  // Both requests are refused at first, so the page opens without any data of the project.
  const answers: Record<string, unknown> = {
    getOneRowPjyInfo: refusal,
    'pmProjectTypeAtrr/list': refusal,
    updateAppPjyBaseInfo: { code: 200 },
  }
  const screen = await openWithResponses(
    `${information}/project-info/basic-info/basic-info`,
    { projectNumber: 'XM-1', chiefOfficeStatus: 2 },
    answers,
  )
  // Edits the place, saves, and returns the body of the latest update. Seeing 修改 again means that
  // the page has left its editing mode.
  const save = async (place: string) => {
    await screen.tap('修改')
    await screen.type('请输入建设地点', place)
    await screen.tap('保存')
    await screen.see('修改')
    return screen.sent('updateAppPjyBaseInfo').at(-1)!.body
  }
  await screen.see('获取项目')
  // Nothing has been loaded, so the body has just the typed place. Blank fields or an empty list
  // of types would erase what the server holds.
  expect(await save('江边')).toEqual({ pmProject: { buildSite: '江边' } })

  const project = { projectId: 9, leaderName: '沈砚秋', buildSite: '江边' }
  answers.getOneRowPjyInfo = { code: 200, data: { project } }
  // The project can be loaded by now, so the save fetches it first and merges the new place into
  // it. The other fields, which the user has never seen filled, are sent with their stored values.
  expect(await save('湖边')).toEqual({ pmProject: { ...project, buildSite: '湖边' } })
})

test('saves the costs of a project even if its funds have failed to load', async () => {
  const screen = await openWithResponses(
    `${information}/project-info/capital-info/capital-info`,
    { projectNumber: 'XM-1' },
    {
      'pmPrjFunds/list': { code: 500, msg: '系统繁忙' },
      'projectCostsAttr/list': { code: 200, rows: [{ prjCostsName: '设备费' }] },
      updateAppPjyBaseInfo: { code: 200 },
    },
  )
  // The two requests fail independently: the message concerns the funds, while the costs are there
  // and can be edited.
  await screen.see('获取项目资金信息失败')
  await screen.tap('修改')
  await screen.type('请输入设备费(万元)', '120')
  await screen.tap('保存')
  await screen.see('保存成功')
})

test('sends the figures of a plan within the complete tree', async () => {
  // Three levels deep, with figures on the middle node 一层 and none on its child 柱, so that the
  // page has to find the node that takes input and keep the rest.
  const plan = {
    id: 3,
    params: { a: 1 },
    childNodes: [
      {
        name: '主体',
        childNodes: [
          { name: '一层', childNodes: [{ name: '柱' }], nodePercent: { planPercent: 10, id: 5 } },
        ],
      },
    ],
  }
  const screen = await openWithResponses(
    `${information}/plan/fill-plan-info/fill-plan-info`,
    { projectNumber: 'XM-1', type: 'act' },
    {
      getPlanPercent: { code: 200, data: plan },
      'pmProcessNodePercent/uniApp': { code: 200 },
    },
  )
  await screen.type('请输入百分比(%)', '35')
  await screen.tap('保存')
  await screen.see('操作成功!')
  const [node] = plan.childNodes[0]!.childNodes
  // The type `act` writes the input to `actualPercent` and leaves the planned 10 alone.
  // `percentType` joins the existing `params`, and the nodes around the changed one go back
  // complete.
  expect(screen.sent('pmProcessNodePercent/uniApp')[0]!.body).toEqual({
    ...plan,
    params: { a: 1, percentType: 'act' },
    childNodes: [
      {
        name: '主体',
        childNodes: [{ ...node, nodePercent: { ...node!.nodePercent, actualPercent: '35' } }],
      },
    ],
  })
})

test("keeps the server's figure for nodes that were completed since the draft", async () => {
  // `completedPct` decides whether a figure can still be edited: 'Y' locks the node, 'N' leaves it
  // open.
  const node = (name: string, completedPct: string) => ({
    name,
    nodePercent: { planPercent: 10, params: { completedPct } },
  })
  const planWith = (...childNodes: object[]) => ({
    code: 200,
    data: { childNodes: [{ name: '主体', childNodes }], approvalStatus: { status: 2 } },
  })
  const answers: Record<string, unknown> = { getPlanPercent: planWith(node('柱', 'N')) }
  const open = () =>
    openWithResponses(
      `${information}/plan/fill-plan-info/fill-plan-info`,
      { type: 'plan' },
      answers,
    )
  // Reads the inputs from the document, since their values aren't part of the visible text.
  const figures = () =>
    [...document.querySelectorAll('input')].map(({ value, disabled }) => [value, disabled])
  const screen = await open()
  await screen.type('请输入百分比(%)', '35')
  // Leaves the page without saving, so the 35 exists only in the draft.
  await screen.stack.relaunch('/pages/common/index')

  // Meanwhile the server has completed 柱 and added 梁, which the draft doesn't know.
  answers.getPlanPercent = planWith(node('柱', 'Y'), node('梁', 'N'))
  const later = await open()
  await later.see('梁')
  // The locked node shows the server's 10 instead of the draft's 35, and the new node starts with
  // its own 10.
  expect(figures()).toEqual([
    ['10', true],
    ['10', false],
  ])
  await later.type('请输入百分比(%)', '20')
  await later.tap('保存')
  await later.see('操作成功!')
  const [sent] = later.sent('pmProcessNodePercent/uniApp')
  // The number 10 is the server's untouched figure, and the string '20' is the input for the open
  // node.
  expect(sent!.body).toMatchObject({
    childNodes: [
      {
        childNodes: [{ nodePercent: { planPercent: 10 } }, { nodePercent: { planPercent: '20' } }],
      },
    ],
  })
})

test('disables all figures while a plan is under review', async () => {
  const screen = await openScreen(`${information}/plan/fill-plan-info/fill-plan-info`, {
    projectNumber: 'XM-2026-101',
    type: 'act',
    beginDate: dayjs().subtract(1, 'month').format('YYYY-MM-01'),
  })
  // Without this wait, the next check would pass on a page that has no inputs yet.
  await screen.see('承台及地梁')
  expect(document.querySelectorAll('input:not(:disabled)')).toHaveLength(0)
  // The button still reacts, but explains why nothing can be saved.
  await screen.tap('保存')
  await screen.see('数据审核中，不可修改！')
})

test("doesn't add a contract period twice when its reload fails", async () => {
  const answers: Record<string, unknown> = {
    'XM-1': { code: 200, data: null },
    PmScheduleManage: { code: 200 },
  }
  const screen = await openWithResponses(
    `${information}/duration-info/duration-manage/duration-manage`,
    { projectNumber: 'XM-1' },
    answers,
  )
  await screen.type('请填写合同工期天数', '365')
  await screen.type('请输入合同造价', '80')
  // Set after the first load and before saving, so that it is the reload after the success that
  // fails.
  answers['XM-1'] = { code: 500, msg: '系统繁忙' }
  expect(screen.stack.top.value!.buttons.map(({ text }) => text)).toEqual(['保存'])
  await screen.tap('保存')
  await screen.see('工期信息新增成功')
  await screen.type('请输入合同造价', '90')
  await screen.tap('保存')
  await screen.see('工期信息还没有加载出来，请稍候')
  // The form doesn't know the new id, so a second POST would add the period again. The second save
  // has to stop at the check instead of sending anything.
  expect(screen.sent('/PmScheduleManage').map(({ method }) => method)).toEqual(['POST'])
})

test('formats decimals while typing, and limits their digits', () => {
  // '.5' loses its leading dot and becomes '5', while '0.5' keeps its zero because no digit
  // follows it directly. In '1.2.3' the parts after the first dot are joined, which gives '1.23'.
  const typed = { '0.5': '0.5', '007': '7', '.5': '5', '1.2.3': '1.23', '12a': '12' }
  for (const [text, left] of Object.entries(typed)) expect(decimalFormatter(6, 12)(text)).toBe(left)
  // Digits beyond the limit are cut off, not rounded: rounding would give 3.141593.
  expect(decimalFormatter(6, 12)('3.14159265')).toBe('3.141592')
  expect(decimalFormatter(2, 3)('1000')).toBe('100')
})

test('adds, reviews and deletes a batch of work', async () => {
  let refusesList = false
  // Steps in for the list alone, and only while the flag is set; undefined leaves a request to the
  // sandbox.
  const answer = ({ url }: Request) =>
    refusesList && url.includes('/list') ? Response.json({ code: 500 }) : undefined
  const screen = await openScreen(
    `${information}/duration-info/start-operation-info/start-operation-info`,
    { projectNumber: 'XM-2026-101' },
    { answer },
  )
  await screen.tap('待初核')
  await screen.tap('不通过')
  await screen.see('请输入审批回复')
  // The approval itself succeeds, and only the reload of the list after it is refused.
  refusesList = true
  await screen.tap('通过')
  await screen.see('审批成功')
  await screen.see('没有更新成功，点击重试')
  // The rows loaded before stay visible beneath the note, so the user doesn't lose the list.
  await screen.see('开工批次 3')
  refusesList = false
  await screen.tap('没有更新成功，点击重试')
  await screen.see('待复核')
  await screen.tap('新增')
  await screen.type('请填写开工内容', '幕墙')
  await screen.type('请输入造价占比，单位(%)', '150')
  await screen.see('只能输入[0,100]区间的数')
  // The formatter lets the trailing dot stand, as a decimal may follow. After the field has lost
  // focus, the request has to contain '5'.
  await screen.type('请输入造价占比，单位(%)', '5.')
  document.querySelector('input[placeholder^=请输入造价占比]')!.dispatchEvent(new Event('blur'))
  await screen.tap('请选择')
  await screen.tap('确认')
  await screen.tap('确定')
  await screen.see('开工批次 4')
  await screen.see('幕墙')
  const added = screen.requests.find(({ method }) => method === 'POST')
  expect(added?.body).toMatchObject({ startProjectPriceRatio: '5' })
  await screen.tap('删除')
  await screen.see('删除成功')
  // The message can appear before the list has been reloaded, so the check is repeated until the
  // row is gone.
  await vi.waitFor(() => expect(screen.text()).not.toContain('幕墙'))
})

test('keeps the review of a batch open when the response for another one arrives', async () => {
  // Replaced inside the promise below, so that the test can decide when the held response arrives.
  let arrive = () => {}
  const arrived = new Promise<Response>(resolve => {
    arrive = () => resolve(Response.json({ code: 200 }))
  })
  const rows = [1, 2].map(id => ({ startProjectManageId: id, approvalState: id }))
  const sandbox = createSandbox()
  sandbox.world.roles.push('gcglProjectApprovalChecked')
  const screen = await openScreen(
    `${information}/duration-info/start-operation-info/start-operation-info`,
    { projectNumber: 'XM-1' },
    {
      sandbox,
      answer({ method, url }) {
        // Holds back the approval, while the list is answered at once.
        if (method === 'PUT') return arrived
        return url.includes('/list') ? Response.json({ code: 200, rows }) : undefined
      },
    },
  )
  // Approves the first batch, closes its form while the request is under way, and opens the form
  // of the second.
  for (const button of ['待初核', '通过', '取消', '待复核']) await screen.tap(button)
  arrive()
  await screen.see('审批成功')
  // Gives a late reaction to the response time to happen; otherwise the form could still be closed
  // after the check has passed.
  await settle()
  expect(screen.text()).toContain('请审核开工信息')
})

test('submits a delay with its days and reason', async () => {
  const screen = await openScreen(
    `${information}/duration-info/time-project-affect/time-project-affect`,
    { projectNumber: 'XM-2026-101' },
  )
  await screen.tap('新增')
  await screen.tap('影响时间范围:')
  await screen.tap('下一步')
  await screen.tap('确认')
  await screen.tap('影响原因:')
  await screen.tap('停水停电')
  await screen.tap('确定')
  await screen.see('工期影响新增成功')
  // Checks only the format, because the picker's preselected days depend on the date of the run.
  const day = expect.stringMatching(/^\d{4}-\d\d-\d\d$/)
  // The chosen reason is sent as the code 1, and the description is empty because none was typed.
  expect(screen.requests.find(({ path }) => path.endsWith('/Add'))?.body).toEqual({
    projectNumber: 'XM-2026-101',
    projectEffecTimeStrs: [day, day],
    projectEffecType: 1,
    projectEffecTypeDescription: '',
  })
})

test('fills in the contract of a visa, and calculates the share of its changes', async () => {
  const screen = await openScreen(
    `${control}/fill-project-department/submit-visa-approve/submit-visa-approve`,
  )
  await screen.tap('请选择合同')
  await screen.tap('云栖科创园A区厂房施工总承包合同')
  await screen.type('请填写累计变更金额', '30')
  // The sum 1234.57 comes from the chosen contract: 30 / 1234.57 is about 0.0243, shown as a
  // percentage with four decimals.
  await screen.see('2.4300%')
  const rest = {
    请输入工程变更编号: 'BG-1',
    请填写签证编号: 'QZ-1',
    请填写变更部位: '东侧',
    请填写变更原因: '道路拓宽',
    请填写变更内容: '围挡外移',
    请填写变更性质: '一般',
    请填写变更金额: '12',
    业主代表: '温怀瑾',
    业主代表电话: '13800001187',
  }
  for (const [label, value] of Object.entries(rest)) await screen.type(label, value)
  await screen.tap('确认提交')
  // All texts are filled in by now, so the form is held back by the missing choice alone.
  await screen.see('请选择实施情况')
  await screen.tap('实施情况：')
  await screen.tap('未实施')
  await screen.tap('确认提交')
  await screen.see('提交成功!')
  // 未实施 is sent as 0. A check that treats 0 as missing would keep refusing this form.
  expect(screen.requests.at(-1)!.body).toMatchObject({
    contractId: 601,
    contractMoney: '1234.57',
    moneyPercent: '2.4300',
    actualizeSituation: 0,
    isSubmitFlow: 'true',
  })
})

test('leaves the sum of a contract without a price empty, so that the user has to enter it', async () => {
  const screen = await openWithResponses(
    `${control}/fill-project-department/submit-visa-approve/submit-visa-approve`,
    {},
    { initContractList: { code: 200, rows: [{ id: 1, contractName: '零星工程' }], total: 1 } },
  )
  await screen.tap('请选择合同')
  await screen.tap('零星工程')
  await screen.see('选择合同：\n零星工程')
  // A missing price must not turn into a text such as "undefined" or a 0, which could be submitted
  // unnoticed.
  expect(document.querySelector('[placeholder=请填写合同金额]')).toHaveProperty('value', '')
})

test('requires the permission of the current step to decide about a visa, and an opinion to approve it', async () => {
  // Describes the current step: its permission decides who sees the buttons, whose labels are the
  // last two texts.
  const node = {
    nodeName: '总工办审核',
    nodeCode: '2',
    permission: 'gcgl:pmVisaApprove:audit',
    canInputAuditOpinion: true,
    operationSuccess: '审核通过',
    operationFail: '终止流程',
  }
  const answers: Record<string, unknown> = {
    getAuditDetail: { code: 200, data: { flowableList: [], currentNode: node, nextNode: null } },
    'pmVisaApprove/41': { code: 200, data: { id: 41, actualizeSituation: 0 } },
    'pmVisaApprove/audit': { code: 500, msg: '签证已锁定' },
    'pmVisaApprove/endAudit': { code: 200 },
  }
  const page = `${control}/visa-approve/audit-visa-approve`
  const screen = await openWithResponses(page, { visaId: 41 }, answers)
  await screen.see('未实施')
  await screen.tap('审核通过')
  // The step takes an opinion, so approving without one is stopped before a request is sent.
  await screen.see('请填写审核意见')
  await screen.type('审核意见：', '属实')
  await screen.tap('审核通过')
  await screen.see('签证已锁定')
  // `status` is the code of the current step, and the id is a string because it comes from the
  // query.
  expect(screen.sent('pmVisaApprove/audit')[0]!.body).toEqual({
    pmVisaApproveId: '41',
    status: '2',
    auditOpinion: '属实',
    uploadFileResult: [],
  })
  await screen.tap('终止流程')
  await vi.waitFor(() => expect(screen.sent('endAudit')).toHaveLength(1))
  // Ending the process sends neither the opinion nor the files, although an opinion is still in
  // the field.
  expect(screen.sent('endAudit')[0]!.body).toEqual({ pmVisaApproveId: '41', status: '2' })
  await screen.stack.relaunch('/pages/common/index')

  // The same step with a permission that the user lacks: the details appear, but the buttons must
  // not.
  const data = { flowableList: [], currentNode: { ...node, permission: 'another' } }
  answers.getAuditDetail = { code: 200, data }
  const other = await openWithResponses(page, { visaId: 41 }, answers)
  await other.see('当前环节')
  expect(other.text()).not.toContain('终止流程')
})

test('submits a reply to a safety check with a photo for each problem', async () => {
  const screen = await openScreen(`${control}/reply-safety-check/list-safety-check`)
  await screen.tap('回复')
  await screen.tap('提交')
  await screen.see('请输入问题回复')
  await screen.type('请输入问题回复，然后拍照', '已锁')
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(new File(['x'], 'b.jpg'))
  // The marker disappears once the photo has been uploaded; submitting earlier would leave it out
  // or be refused.
  await vi.waitFor(() => expect(document.querySelector('.on-its-way')).toBeNull())
  await screen.tap('提交')
  await screen.see('提交成功！')
  const { body } = screen.requests.find(({ path }) => path.endsWith('/safeCheckAnswerInfo'))!
  const { id, safeCheckId, reply, safeCheckedProblemOnSites } = body as Record<string, unknown>
  // The id of the check is sent under two names, and the reply to its problem is also the reply as
  // a whole.
  expect([safeCheckId, reply]).toEqual([id, '已锁'])
  const [problem] = safeCheckedProblemOnSites as Record<string, string>[]
  // The photos of a problem travel as a JSON string within the body, so they have to be parsed
  // before comparing.
  expect(JSON.parse(problem!.problemImgReply!)).toMatchObject([{ reply: '已锁' }])
})

test('submits a safety check with its plan, and a photo for each problem', async () => {
  const screen = await openScreen(`${control}/fill-safety-check/fill-safety-check`)
  await screen.tap('月度安全检查计划：')
  await screen.tap('请选择月份')
  await screen.tap('确认')
  // The picker writes the month without a leading zero, the form with one, as in 2026-3 and
  // 2026-03.
  const month = dayjs().format('YYYY-M')
  await screen.tap(`云栖科创园A区厂房(XM-2026-101,${month})`)
  await screen.see(`云栖科创园A区厂房(XM-2026-101,${dayjs().format('YYYY-MM')})`)
  await screen.tap('提交')
  await screen.see('请选择巡查问题后提交')
  await screen.tap('选择问题')
  await screen.tap('AQ-01 临边洞口防护缺失')
  await screen.tap('提交')
  // A problem without a photo is refused with this message even if no upload has started.
  await screen.see('请等待图片上传完成后再提交')
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(new File(['x'], 'a.jpg'))
  await vi.waitFor(() => expect(document.querySelector('.on-its-way')).toBeNull())
  await screen.type('请输入扣分数', '2')
  await screen.tap('整改期限：')
  await screen.tap('下一步')
  await screen.tap('确认')
  await screen.tap('提交')
  await screen.see('保存成功!')
  const { body } = screen.requests.find(
    ({ method, path }) => method === 'POST' && path.endsWith('/safeCheck'),
  )!
  // The test never chooses a project: its id, number and company come with the chosen plan.
  expect(body).toMatchObject({
    safeMonthCheckPlanId: 701,
    projectId: 101,
    projectNumber: 'XM-2026-101',
    companyId: 131,
    score: '2',
    status: 1,
    description: '临边洞口防护缺失',
    safeCheckedProblemOnSites: [{ problem: '临边洞口防护缺失' }],
  })
  expect((body as { finalTime: unknown }).finalTime).toEqual(expect.any(Number))
})

test('adds output to a log later, unless the log itself was submitted late', async () => {
  // A null list must be accepted, and is sent back as the text '[]'.
  const log = { id: 7, projectName: '人才公寓', workType: '班', history: 1, gctpList: null }
  const aqjcList = [{ uploadImage: ['/files/a.jpg'], desc: '东侧' }]
  const answers: Record<string, unknown> = {
    'PmInfoArch/7': { code: 200, data: { ...log, aqjcList } },
    PmInfoArch: { code: 200 },
  }
  const page = `${control}/fill-info-archive/archive-detail/archive-detail`
  const screen = await openWithResponses(page, { id: 7 }, answers)
  await screen.type('产值可之后补充', '5200')
  await screen.tap('确认修改')
  await screen.see('操作成功!')
  const [sent] = screen.sent('/PmInfoArch')
  expect(sent!.body).toMatchObject({ id: 7, workType: '班', outputValue: '5200', gctp: '[]' })
  // The server sends `aqjcList` as an array but receives `aqjc` as JSON, and the existing photos
  // must survive the change.
  expect(JSON.parse((sent!.body as { aqjc: string }).aqjc)).toMatchObject(aqjcList)

  await screen.stack.relaunch('/pages/common/index')
  answers['PmInfoArch/7'] = { code: 200, data: { ...log, history: 2 } }
  const other = await openWithResponses(page, { id: 7 }, answers)
  await other.tap('确认修改')
  await other.see('历史补录日志不可修改!')
  // With `history` 2 the log is locked, and the message must come without any request.
  expect(other.sent('/PmInfoArch')).toEqual([])
})

test('sends the photos of a daily log as JSON, removes remarks with their photos, and resets the form', async () => {
  // Reports a fixed position at once, so the test needs no real location or permission.
  const getCurrentPosition = (give: (position: object) => void) =>
    give({ coords: { latitude: 30.25, longitude: 120.16 } })
  // Spreading copies only own properties. `userAgent` is inherited, so it has to be copied by
  // name.
  vi.stubGlobal('navigator', {
    ...navigator,
    userAgent: navigator.userAgent,
    geolocation: { getCurrentPosition },
  })
  const screen = await openScreen(`${control}/fill-info-archive/fill-info-archive`)
  await screen.tap('项目名称')
  await screen.tap('望潮湾人才公寓一期工程')
  await screen.tap('点击获取定位')
  await screen.tap('东澜省澜州市青梓区科创园A区工地(北渚大道18号)')
  for (const remark of ['东侧', '西侧']) {
    await screen.tap('工程图片')
    await screen.type('请输入图片备注', remark)
    await screen.tap('添加图片')
    await screen.tap('从手机相册选择')
    await screen.choose(new File(['x'], 'a.jpg'))
    await vi.waitFor(() => expect(document.querySelector('.on-its-way')).toBeNull())
  }
  // Removes 西侧 together with its photo; the request at the end may contain 东侧 only.
  await screen.tap('删除图片')
  await screen.tap('确定')
  await screen.tap('确认提交')
  await screen.see('操作成功!')
  // The location request of the previous log is reused.
  await screen.tap('点击获取定位')
  await screen.see('重新获取')
  expect(screen.requests.filter(({ path }) => path.endsWith('/getLocation'))).toHaveLength(1)
  const { body } = screen.requests.find(({ path }) => path.endsWith('/PmInfoArch'))!
  const log = body as Record<string, string>
  expect(log).toMatchObject({
    projectNumber: 'XM-2026-102',
    companyId: 132,
    workType: '班',
    history: 1,
    aqjc: '[]',
  })
  // A single entry is left, with its remark and its one photo. The category without photos was
  // sent as '[]' above.
  expect(JSON.parse(log.gctp!)).toEqual([
    { uploadImage: [expect.any(String)], desc: '东侧', uploadPreView: [expect.any(Object)] },
  ])
})
