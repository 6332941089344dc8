/*
 * Drives the screens as a user would: each test opens one by its path, taps and types by the
 * visible text, and checks what is shown or sent. Tests that use openWithResponses bring their own
 * answers, keyed by a part of the request's path. Those that use openScreen work on sample data
 * whose state changes with the actions, so their steps build on each other. A selected project
 * must be in the storage before the screen opens.
 */
import { expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { open } from '@/screens/stack'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const detail = '/pages/modules/engManage/project/data-table/project-detail'

test('updates the tab counts as a safety check is replied to, rejected and accepted', async () => {
  storage.set('selectProject', { projectName: '人才公寓', projectNumber: 'XM-2026-102' })
  // Refuses just the first POST: answer hands this out once and then clears it, so a second try
  // gets through.
  let refusal: object | undefined = { code: 500, msg: '系统繁忙' }
  const screen = await openScreen(
    `${detail}/security-check/security-check`,
    {},
    {
      answer({ method }) {
        const answer = method === 'POST' && refusal && Response.json(refusal)
        refusal = method === 'POST' ? undefined : refusal
        // A GET gives false here and a later POST undefined. Both become undefined, which leaves
        // the request to the usual answers.
        return answer || undefined
      },
    },
  )
  await screen.see('安全检查(人才公寓)')
  // The starting point for the counts below. The reply moves one check from 已提交 (3 to 2) to 整改回复
  // (2 to 3).
  await screen.see('已提交(3)\n整改回复(2)\n同意(2)\n不同意(1)')
  await screen.tap('脚手架连墙件间距过大')
  // The form must stop an empty reply before it is sent, or this tap would use up the refusal.
  await screen.tap('提交整改回复')
  await screen.see('请填写整改回复!')
  await screen.type('请填写相关内容', '已补足连墙件')
  await screen.tap('提交整改回复')
  await screen.see('系统繁忙')
  // Nothing is typed again, so this also shows that the reply has survived the failure.
  await screen.tap('提交整改回复')
  await screen.see('操作成功!')
  await screen.see('已提交(2)\n整改回复(3)')

  // Leads from the tab 已提交 to 整改回复, which now has the check that was replied to.
  await screen.swipe('高处作业人员未系安全带', -90)
  await screen.see('塔吊限位器未按期检测') // the rows of this tab have replaced the others
  await screen.tap('脚手架连墙件间距过大')
  await screen.see('已补足连墙件')
  await screen.type('请填写相关内容', '照片不清楚')
  await screen.tap('审核失败')
  await screen.see('整改回复(2)\n同意(2)\n不同意(2)')
  // The reply was also a POST, so take the last request that isn't a GET: the rejection.
  expect(screen.requests.filter(({ method }) => method !== 'GET').at(-1)!.body).toMatchObject({
    status: 4,
    content: '照片不清楚',
  })
  await screen.tap('塔吊限位器未按期检测')
  await screen.type('请填写相关内容', '合格')
  await screen.tap('审核通过')
  // The rejection took 整改回复 from 3 to 2 and 不同意 from 1 to 2. This approval takes 整改回复 to 1 and 同意
  // from 2 to 3.
  await screen.see('整改回复(1)\n同意(3)\n不同意(2)')

  await screen.tap('不同意(2)')
  await screen.tap('施工电梯门联锁失灵')
  await screen.see('审核结果\n不通过')
  await screen.tap('重新填写整改回复')
  await screen.see('提交整改回复')
  // The form for a new reply must replace the result of the audit, not appear below it.
  expect(screen.text()).not.toContain('审核结果')
})

test("doesn't use the draft of a reply for its audit, and offers no audit without a reply", async () => {
  // The answers refer to this object and to replies, so changing them later changes what the next
  // screen loads.
  const check = { id: 3, status: 1 }
  const replies = [{ id: 9, reply: '已由他人回复' }]
  const path = `${detail}/security-check/security-check-detail/security-check-detail`
  const screen = await openWithResponses(
    path,
    { id: 3 },
    {
      'safeCheck/3': { code: 200, data: check },
      'safeCheck/4': { code: 200, data: { id: 4, status: 2 } },
      'safeCheckAnswerInfo/list': { code: 200, rows: replies },
    },
  )
  // Leaves an unsent draft for check 3 before its status changes to 2, which calls for an audit
  // instead of a reply.
  await screen.type('请填写相关内容', '已上锁')
  check.status = 2
  open(path, { id: 3 })
  await screen.see('已由他人回复')
  await screen.see('审核通过')
  // This text would mean that the draft of the reply had been restored into the audit form of the
  // same check.
  expect(screen.text()).not.toContain('已恢复')
  replies.pop()
  // Check 4 has status 2 as well, but the list of replies is empty by now, so there is nothing to
  // audit.
  open(path, { id: 4 })
  await screen.see('没有查到整改回复')
  expect(screen.text()).not.toContain('审核通过')
})

test("sends the auditor's edits with the decision, and keeps the buttons after a refusal", async () => {
  // The status is a string here and must still count as code 0, or the form would have no buttons.
  // No field shows createBy, yet it must be sent back.
  const problem = { id: 7, status: '0', department: '工程部', listPhoto: [], createBy: 'lin' }
  const answers: Record<string, unknown> = {
    'pmProblemPlan/7': { code: 200, data: problem },
    pmProblemPlan: { code: 500, msg: '已被他人审核' },
  }
  const screen = await openWithResponses(`${detail}/problem-suggest-info/info`, { id: 7 }, answers)
  await screen.see('未上传照片')
  await screen.type('请输入涉及部门', '设计部')
  await screen.tap('审核不通过')
  await screen.see('已被他人审核')
  // Replacing the entry changes the answer to the next request, so the second decision succeeds.
  answers.pmProblemPlan = { code: 200 }
  await screen.tap('审核通过')
  await screen.see('保存成功!')
  // The refused decision has status 2 and the approval 1. Both contain the edited department,
  // although it was typed only once.
  expect(screen.sent('/pmProblemPlan').map(({ body }) => body)).toMatchObject([
    { ...problem, department: '设计部', status: 2 },
    { ...problem, department: '设计部', status: 1 },
  ])
})

test('removes a problem from the list after its approval', async () => {
  // Status 0 limits the list to undecided problems, so an approved one must drop out when the list
  // loads again.
  const screen = await openScreen(`${detail}/problem-suggest-info/project-detail-list`, {
    projectId: 101,
    status: 0,
  })
  await screen.tap('雨季基坑积水，土方外运受阻')
  await screen.tap('审核通过')
  await screen.see('保存成功!')
  // Seeing another problem first proves that the list is back; the absence of the approved one
  // alone would not.
  await screen.see('地下管线与设计图不符，桩位无法施工')
  await vi.waitFor(() => expect(screen.text()).not.toContain('雨季基坑积水'))
})

test('submits the decision about a visa with the amount from the query', async () => {
  const visa = { id: 41, visaCode: 'QZ-7', contractId: 3 }
  const screen = await openWithResponses(
    `${detail}/visa/visaDetail`,
    { id: 41, taskKey: 'chief', approveType: 'pmVisaApproveChiefService', changeMoney: 12.5 },
    {
      getVisa: { code: 200, data: { pmVisaApprove: visa, pmVisaApproveFileInfos: null } },
      listProcOwnerHistory: { code: 200, data: [{ name: '总工审批', approveStatus: null }] },
    },
  )
  await screen.see('待审批')
  // [^]* also matches line breaks, so this checks the order: the reply form stands above the
  // history.
  expect(screen.text()).toMatch(/审批回复[^]*申请审批记录/)
  await screen.tap('请选择')
  await screen.tap('审批拒绝')
  await screen.type('请填写相关内容', '超出概算')
  await screen.tap('提交')
  await screen.see('提交成功!')
  // toEqual allows no extra fields. The amount 12.5 and the id 41 from the query become strings in
  // formFlow, while the visa keeps its numeric id. Without photos, approveImg is an empty string.
  expect(screen.sent('/pmVisaApprove')[0]!.body).toEqual({
    ...visa,
    formFlow: {
      approveStatus: 2,
      approveDesc: '超出概算',
      approveAmount: '12.5',
      approveImg: '',
      taskKey: 'chief',
      approveType: 'pmVisaApproveChiefService',
      businessId: '41',
    },
  })
})

test("shows the next approver of a visa the first one's comment and photos", async () => {
  const control = '/pages/modules/engManage/control/visa-approve'
  const contract = '云栖科创园A区厂房施工总承包合同'
  const screen = await openScreen(`${control}/visa-approve-list`)
  await screen.tap(contract)
  await screen.tap('请选择')
  await screen.tap('审批通过')
  await screen.type('请填写相关内容', '现场量过')
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(...['a.jpg', 'b.jpg'].map(name => new File(['x'], name)))
  // Submitting has to wait for the photos, because approveImg needs the url of each.
  await vi.waitFor(() => expect(document.querySelector('.on-its-way')).toBeNull())
  await screen.tap('提交')
  await screen.see('提交成功!')
  await screen.see('签证审批列表')
  const { body } = screen.requests.find(({ method }) => method === 'PUT')!
  const { approveImg } = (body as { formFlow: { approveImg: string } }).formFlow
  // approveImg is JSON text inside the body, so it is parsed separately. Its entries keep the
  // order in which the files were chosen.
  expect(JSON.parse(approveImg)).toMatchObject([
    { url: expect.any(String), originalName: 'a.jpg' },
    { url: expect.any(String), originalName: 'b.jpg' },
  ])

  // Continues in the same session, since the next approver's screen depends on the approval just
  // sent.
  open(`${control}/visa-approve-chief-list`)
  await screen.see('总工办签证审批')
  await screen.tap(contract)
  await screen.see('总工审批\n审批人\n周青\n审批状态\n待审批')
  await screen.see('现场量过\n审批图片')
})

test('loads the details of a project when their section is expanded', async () => {
  // Has the same number as the query, so the stored project can be used without a request.
  storage.set('selectProject', { projectNumber: 'XM-1', companyName: '岚栖置业', buildType: 1 })
  const screen = await openWithResponses(
    '/pages/modules/engManage/project/info-manger/info-manger',
    { projectNumber: 'XM-1' },
    { getProjectCosts: { code: 200, data: { costsList: [{ prjCostsName: '土建' }] } } },
  )
  await screen.see('造价信息')
  // An empty string is part of any path, so this covers all requests: none may be sent before a
  // section is expanded.
  expect(screen.sent('')).toEqual([])
  await screen.tap('造价信息')
  await screen.tap('土建')
  await screen.see('未上传文件')
  expect(screen.sent('')).toMatchObject([{ query: { projectNumber: 'XM-1' } }])
  // Only one section is open at a time.
  const expanded = () =>
    [...document.querySelectorAll('.fold:has([aria-expanded="true"]) h2')].map(
      ({ textContent }) => textContent,
    )
  expect(expanded()).toEqual(['造价信息'])
  // 造价信息 is open at first. Opening 五方信息 must close it, and opening it again must close 五方信息.
  for (const title of ['五方信息', '造价信息']) {
    await screen.tap(title)
    await vi.waitFor(() => expect(expanded()).toEqual([title]))
  }
})

test('loads the project when another one is stored, and shows free text where a code is expected', async () => {
  // The number differs from XM-2 in the query, so this company must not appear on the screen.
  storage.set('selectProject', { projectNumber: 'XM-1', companyName: '岚栖置业' })
  const screen = await openWithResponses(
    '/pages/modules/engManage/project/info-manger/info-manger',
    { projectNumber: 'XM-2' },
    {
      getOneRowPjyInfo: {
        code: 200,
        data: { project: { buildSite: '望潮路', buildType: 1, biddingType: '竞争性谈判' } },
      },
    },
  )
  await screen.tap('基本信息')
  await screen.see('望潮路')
  // buildType 1 is a known code and becomes a label, while the biddingType below is free text and
  // stays as it is.
  await screen.see('续建')
  await screen.see('竞争性谈判')
  expect(screen.text()).not.toContain('岚栖置业')
})

test('fills the three quality tables with one request', async () => {
  const data = {
    tenInspection: [{ applyTime: '2023-03-05 09:07:45', examinerName: '', status: 5 }],
    tenCheck: [{ comment: '屋面', status: 7 }],
    commonProblem: null,
  }
  const screen = await openWithResponses(
    '/pages/modules/engManage/project/quality-issues/quality-issues',
    { projectNumber: 'XM-1' },
    { getProjectQualityDetailInfo: { code: 200, data }, getSpotPic: [] },
  )
  await screen.see('2023-03-05 09:07')
  // Status 5 gives 等待复查, the empty examinerName gives 否, and the null list gives the text for an
  // empty table.
  for (const text of ['等待复查', '否', '屋面', '暂无更多数据'])
    expect(screen.text()).toContain(text)
  expect(screen.sent('getProjectQualityDetailInfo')).toHaveLength(1)
  expect(document.querySelector('.strip')).toBeNull()
})

test('reviews only the selected delays, and sends nothing when cancelled', async () => {
  const screen = await openScreen(
    '/pages/modules/engManage/project/data-table/duration-info/duration-examine-detail/duration-examine-detail',
    { pmStartProjectInformation: { projectNumber: 'XM-2026-101' } },
  )
  // Keeps what follows pmProjectEffect/ in the path: the action, the ids and, for a refusal, the
  // reply.
  const decisions = () =>
    screen.requests
      .filter(({ method }) => method === 'PUT')
      .map(({ path }) => path.split('pmProjectEffect/')[1])
  await screen.tap('全选')
  // The second tap clears the selection again, so the review below must ask for one.
  await screen.tap('全选')
  await screen.tap('审核')
  await screen.tap('通过')
  await screen.see('请先选择要审核的内容')
  await screen.tap('停电检修')
  await screen.tap('台风')
  await screen.tap('审核')
  await screen.tap('不通过')
  await screen.see('请输入审批回复')
  // The slash has to arrive as %2F, or it would split the reply into two path segments.
  await screen.type('若不通过,请填写回复内容', '不属实/重报')
  await screen.tap('取消')
  expect(decisions()).toEqual([])
  // Cancelling keeps the selection: both delays are approved without being tapped again.
  await screen.tap('审核')
  await screen.tap('通过')
  await screen.see('审批成功')
  // The approved rows must be gone before everything is selected, or the refusal would include 62
  // and 65 too.
  await vi.waitFor(() => expect(screen.text()).not.toContain('台风'))
  await screen.tap('全选')
  await screen.tap('审核')
  await screen.tap('不通过')
  await vi.waitFor(() => expect(decisions()).toHaveLength(2))
  expect(decisions()).toEqual([
    'aggrePmProjectEffect/62,65',
    'refusePmProjectEffects/61,63,64/不属实%2F重报',
  ])
})
