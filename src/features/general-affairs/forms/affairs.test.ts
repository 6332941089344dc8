import { beforeAll, expect, test, vi } from 'vitest'
import { open } from '@/screens/stack'
import { setTabs, tabIn } from '@/screens/tabs'
import { openScreen, settle } from '@/test/kit'
import { pages } from '../pages'
import { stepsFor } from './reception'

// The first form loads the form engine, which can take longer than a test waits.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

const at = '/pages/modules/officeAuto/homeCollaborate/page/colligate'
type Opened = Awaited<ReturnType<typeof openScreen>>
const filed = ({ requests }: Opened, kind: string) =>
  requests
    .filter(({ path }) => path === `/dev-api/colligate/${kind}/app/add`)
    .map(({ body }) => body)
const chainsAsked = ({ requests }: Opened) =>
  requests
    .filter(({ path }) => path.endsWith('getWorkflowDefineByApplyTypeAndDeptId'))
    .map(({ query }) => [query.applyType, query.deptId])
async function pick(screen: Opened, label: string, choice: string) {
  await screen.tap(label)
  await screen.tap(choice)
}

test('the approvers of a reception depend on its type and size', () => {
  const chain = ['部门负责人', '部门分管领导', '接待专员', '集团总经理', '集团董事长'].map(
    (nodeName, i) => ({
      nodeName,
      orderNum: i + 1,
    }),
  )
  const cases: [kind: string, guests: string, companions: string, orders: number[]][] = [
    ['商务接待', '3', '0', [1, 2]],
    ['商务接待', '5', '3', [1, 2, 4]],
    ['商务接待', '6', '3', [1, 2, 3, 4, 5]],
    ['公务接待', '8', '0.9', [1, 2]],
    ['公务接待', '29', '0', [1, 2, 4]],
    ['业务接待', '20', '10', [1, 2, 3, 4, 5]],
    ['其他', '1', '1', [1, 2, 3, 4, 5]],
    ['', '1', '1', [1, 2, 3, 4, 5]],
    ['公务接待', '', '1', [1, 2, 3, 4, 5]],
  ]
  for (const [kind, guests, companions, orders] of cases)
    expect(
      stepsFor(kind, guests, companions, chain).map(({ orderNum }) => orderNum),
      `${kind} ${guests}+${companions}`,
    ).toEqual(orders)
})

test('a reception with more guests than before requires the approvers that this adds', async () => {
  const screen = await openScreen('/pages/modules/officeAuto/homeCollaborate/index')
  open(`${at}/accept/accept`)
  await screen.see('4.集团董事长')
  await pick(screen, '接待类型:', '商务接待')
  await screen.type('请输入接待人数 (数字类型)', '2')
  await screen.type('请输入陪同人数 (数字类型)', '1')
  document.querySelector('input[placeholder^=请输入陪同人数]')!.dispatchEvent(new Event('blur'))
  await settle()
  expect(screen.text()).not.toContain('集团总经理')

  await pick(screen, '1.部门负责人', '黄景行')
  await pick(screen, '2.部门分管领导', '郑明澈')
  await pick(screen, '申请部门:', '综合管理部')
  await screen.see('4.集团董事长')
  await pick(screen, '1.部门负责人', '黄景行')
  await pick(screen, '2.部门分管领导', '郑明澈')
  for (const label of ['来宾', '企业', '事由']) await screen.type(`请输入接待${label}`, '澜州')
  await screen.type('请输入预算金额 (数字类型)', '900')
  document.querySelector('input[placeholder^=请输入陪同人数]')!.dispatchEvent(new Event('blur'))
  await settle()
  await screen.type('请输入接待人数 (数字类型)', '20')
  await screen.tap('确 定')
  await screen.see('第3个审批节点为必选!')
  await screen.see('4.集团董事长')
  await screen.tap('确 定')
  expect(filed(screen, 'accept')).toEqual([])
  await pick(screen, '3.集团总经理', '方怀瑾')
  await pick(screen, '4.集团董事长', '江思齐')
  await screen.tap('确 定')
  await vi.waitFor(() =>
    expect(screen.stack.top.value?.path).toBe('/pages/modules/officeAuto/control/index'),
  )
  expect(filed(screen, 'accept')).toMatchObject([
    {
      acceptDeptId: 131,
      acceptPeople: '20',
      dataList: [],
      fileUrl: [],
      approvalList: [
        { approveName: '部门负责人', approveOrder: 1, assignee: 3003, approveType: 'accept' },
        { approveOrder: 2 },
        { approveOrder: 3 },
        { approveOrder: 4 },
      ],
    },
  ])
  expect(filed(screen, 'accept')[0]).not.toHaveProperty('approvers')
})

test('a small reception is also sent to further approvers whom the applicant has picked, and they see what was entered', async () => {
  const screen = await openScreen(`${at}/accept/accept`)
  await screen.type('请输入接待人数 (数字类型)', '2')
  await screen.type('请输入陪同人数 (数字类型)', '1')
  for (const label of ['来宾', '企业', '事由']) await screen.type(`请输入接待${label}`, '澜州')
  await screen.type('请输入预算金额 (数字类型)', '900')
  await pick(screen, '接待类型:', '商务接待')
  await pick(screen, '申请部门:', '综合管理部')
  await pick(screen, '1.部门负责人', '黄景行')
  await pick(screen, '2.部门分管领导', '郑明澈')
  await pick(screen, '3.集团总经理', '方怀瑾')
  await screen.tap('确 定')
  await screen.see('新增成功')
  expect(filed(screen, 'accept')).toMatchObject([
    { approvalList: [{ approveOrder: 1 }, { approveOrder: 2 }, { approveOrder: 3 }] },
  ])
  const list = '/pages/home/homeAgency/page/reception/reception'
  const approvals = await openScreen(list, {}, { sandbox: screen.sandbox })
  await approvals.tap('综合管理部 周青的申请')
  await approvals.see('接待部门\n综合管理部\n接待类型\n商务接待\n接待客商\n澜州\n接待人数\n2\n')
})

test('selected approvers are kept for each process variant, and cleared when another chain loads', async () => {
  const screen = await openScreen(`${at}/accept/accept`)
  await pick(screen, '1.部门负责人', '黄景行')
  await screen.tap('子公司流程')
  await screen.see('2.子公司总经理')
  expect(screen.text()).not.toContain('黄景行')
  await screen.tap('集团流程')
  await screen.see('黄景行')
  await pick(screen, '申请部门:', '财务部')
  await vi.waitFor(() => expect(screen.text()).not.toContain('黄景行'))
})

test('a refused submission clears the approvers and keeps the other input', async () => {
  const screen = await openScreen(
    `${at}/accept/preapproval`,
    {},
    {
      answer: ({ url }) =>
        url.endsWith('/app/add') ? Response.json({ code: 500, msg: '流程已更新' }) : undefined,
    },
  )
  await pick(screen, '申请部门:', '综合管理部')
  await pick(screen, '1.部门负责人', '黄景行')
  await pick(screen, '2.部门分管领导', '郑明澈')
  await screen.type('请输入内容', '会议室改造')
  await screen.tap('确 定')
  await screen.see('意见不能为空')
  await screen.type('请输入经办人意见', '同意')
  await screen.tap('确 定')
  await screen.see('流程已更新')
  await vi.waitFor(() => expect(screen.text()).not.toContain('黄景行'))
  expect([...document.querySelectorAll('textarea')].map(({ value }) => value)).toEqual([
    '会议室改造',
    '同意',
  ])
  expect(chainsAsked(screen)).toEqual([
    ['colligate_preapproval', '131'],
    ['colligate_preapproval', '131'],
    ['colligate_preapproval', '131'],
  ])
})

test("a form can't be submitted before its approval chain has loaded, and a late response doesn't close another page", async () => {
  const waiting: (() => void)[] = []
  let given: Response | undefined = Response.json({ code: 500 })
  const later = () => new Promise<typeof given>(resolve => waiting.push(() => resolve(given)))
  const screen = await openScreen(
    `${at}/accept/preapproval`,
    {},
    { answer: ({ url }) => (/getWorkflowDefine|app\/add/.test(url) ? later() : undefined) },
  )
  await pick(screen, '申请部门:', '综合管理部')
  await screen.type('请输入内容', '会议室改造')
  await screen.type('请输入经办人意见', '同意')
  await screen.tap('确 定')
  await screen.see('审批流程正在加载')
  for (const answer of waiting.splice(0)) answer()
  await screen.see('没有加载出来')
  await screen.tap('确 定')
  await screen.see('审批流程没有加载出来')
  given = undefined
  await screen.tap('重试')
  for (const answer of waiting.splice(0)) answer()
  await pick(screen, '1.部门负责人', '黄景行')
  await pick(screen, '2.部门分管领导', '郑明澈')
  await screen.tap('确 定')
  await screen.stack.push('/pages/common/pages/webviewCommon/webviewCommon')
  waiting[0]!()
  await screen.see('新增成功')
  expect(screen.stack.top.value?.path).toBe('/pages/common/pages/webviewCommon/webviewCommon')
  expect(filed(screen, 'preapproval')).toHaveLength(1)
})

test('after an application from the tab of the console, the app returns to that tab', async () => {
  const console = '/pages/modules/officeAuto/control/index'
  const screen = await openScreen(console)
  setTabs([tabIn('')('操作台', console, 'control')])
  open(`${at}/accept/preapproval`)
  await pick(screen, '申请部门:', '综合管理部')
  await pick(screen, '1.部门负责人', '黄景行')
  await pick(screen, '2.部门分管领导', '郑明澈')
  await screen.type('请输入内容', '会议室改造')
  await screen.type('请输入经办人意见', '同意')
  await screen.tap('确 定')
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(console))
  expect(screen.stack.ids.value).toHaveLength(1)
})

test("the union's seal has its own approval chain while it is the last one selected", async () => {
  const screen = await openScreen(`${at}/seal/group`)
  await pick(screen, '印章名称:', '澜州岚栖集团工会公章')
  await screen.see('2.工会主席')
  await screen.tap('新增印章')
  await pick(screen, '印章名称:', '法定代表人名章')
  await screen.see('3.集团总经理')
  expect(chainsAsked(screen).map(([type]) => type)).toEqual([
    'colligate_sealprimary',
    'colligate_seal_of_union',
    'colligate_sealprimary',
  ])
  await screen.see('澜州岚栖集团工会公章')
})
