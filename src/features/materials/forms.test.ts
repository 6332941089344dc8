import { beforeAll, expect, test, vi } from 'vitest'
import { back, openForResult } from '@/screens/stack'
import { openScreen, settle } from '@/test/kit'
import { pages } from './pages'

// Load the form engine beforehand, as that takes longer than the tests wait.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

const control = '/pages/modules/engManage/control'
const moment = expect.stringMatching(/^\d{4}-\d\d?-\d\d? \d\d?:\d\d?:\d\d?$/)
const filed = { procStatus: '0', filesObj: '[]' }
const cases: [folder: string, path: string, rowField: string, body: object][] = [
  [
    'pmTableGcwzsyjhb',
    '/dev-api/gcgl/pmTableGcwzsyjhb/addAttach',
    '请输入物资名称',
    {
      ...filed,
      projectName: '科创园三期',
      applyDate: moment,
      businessList1: [{}, {}, {}, {}, {}],
      pmTableGcwzsyjhbAttachList: [{ materialName: '水泥', entryTime: moment }],
    },
  ],
  [
    'pmTableGcwzthd',
    '/dev-api/gcgl/pmTableGcwzthd/addAttach',
    '请输入物资名称',
    {
      ...filed,
      docDate: moment,
      pmTableGcwzthdAttachList: [{ materialName: '水泥', entryTime: moment }],
    },
  ],
  [
    'pmTableGcwzysb',
    '/dev-api/gcgl/pmTableGcwzysb/addAttach',
    '请输入物资名称',
    {
      ...filed,
      entryTime: moment,
      pmTableGcwzysbAttachList: [{ materialName: '水泥', entryTime: moment }],
    },
  ],
  [
    'machineReturnCreate',
    '/gcgl/machineReturn',
    '请输入工程机械名称',
    {
      procStatus: '0',
      filesObj: [],
      applyDeptId: null,
      machineReturnDetailList: [{ machineName: '水泥' }],
    },
  ],
]
const names = () =>
  [...document.querySelectorAll('.row-table tbody td:first-child')].map(cell => cell.textContent)

test.each(cases)('%s submits rows in its own fields', async (folder, path, rowField, body) => {
  const screen = await openScreen(`${control}/${folder}/${folder}`)
  if (folder !== 'machineReturnCreate') await screen.type('请输入工程(项目)名称', '科创园三期')
  await screen.tap('新增')
  await screen.type(rowField, '水泥')
  await screen.tap('新增')
  await screen.see('水泥')
  await screen.tap('提交')
  await screen.see('提交成功！')
  const sent = screen.requests.filter(request => request.path === path)
  expect(sent.map(request => request.body)).toMatchObject([body])
})

test('adds several rows one after another', async () => {
  const screen = await openScreen(`${control}/pmTableGcwzrkd/pmTableGcwzrkd`)
  await screen.tap('新增')
  await screen.tap('再加一条')
  await screen.see('请先填写内容')
  for (const name of ['水泥', '钢筋']) {
    await screen.type('请输入物资名称', name)
    await screen.tap('再加一条')
  }
  await screen.see('已添加2条')
  await screen.tap('新增')
  await screen.see('钢筋')
  expect(names()).toEqual(['水泥', '钢筋'])
})

test('adds the rows to the form when their page is closed, and keeps an unfinished row as a draft', async () => {
  const screen = await openScreen(`${control}/pmTableGcwzrkd/pmTableGcwzrkd`)
  await screen.tap('新增')
  await screen.tap('新增')
  await screen.see('请先填写内容')
  await screen.type('请输入物资名称', '水泥')
  await screen.tap('再加一条')
  await screen.type('请输入物资名称', '钢')
  back()
  await screen.see('水泥')
  await new Promise(resolve => setTimeout(resolve, 400)) // otherwise it would count as a double tap
  await screen.tap('新增')
  await screen.type('请输入规格型号', '32.5')
  await screen.tap('新增')
  await screen.see('32.5')
  expect(names()).toEqual(['水泥', '钢'])
})

test("clears all fields for the next row, and doesn't count a preset time as a row", async () => {
  const screen = await openScreen(`${control}/pmTableGcwzthd/pmTableGcwzthd`)
  await screen.type('请输入工程(项目)名称', '科创园三期')
  await screen.tap('新增')
  await screen.type('请输入物资名称', '水泥')
  await screen.tap('是否已付款：')
  await screen.tap('未付款')
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 })
  await screen.tap('再加一条')
  await screen.type('请输入物资名称', '钢筋')
  await screen.tap('再加一条')
  await screen.see('已添加2条')
  await screen.tap('新增')
  vi.useRealTimers()
  await screen.tap('提交')
  await screen.see('提交成功！')
  const { pmTableGcwzthdAttachList: rows } = screen.requests.at(-1)!.body as Record<
    string,
    object[]
  >
  expect(rows).toMatchObject([{ materialName: '水泥', isPay: 2 }, { materialName: '钢筋' }])
  expect(Object.keys(rows![1]!).sort()).toEqual(['entryTime', 'materialName'])
})

test('sends a choice as code and as label', async () => {
  const screen = await openScreen(`${control}/pmTableGcwzthd/pmTableGcwzthd`)
  await screen.type('请输入工程(项目)名称', '科创园三期')
  await screen.tap('新增')
  await screen.tap('是否已付款：')
  await screen.tap('未付款')
  await screen.tap('新增')
  await screen.see('未付款')
  await screen.tap('提交')
  await screen.see('提交成功！')
  const { body } = screen.requests.at(-1)!
  expect(body).toMatchObject({ pmTableGcwzthdAttachList: [{ isPay: 2, isPayString: '未付款' }] })
})

test('selects materials of a contract, and resets the contract when the project changes', async () => {
  const screen = await openScreen(`${control}/pmTableWzdbd/pmTableWzdbd`)
  await screen.tap('新增')
  await screen.see('请先选择项目和合同')
  await screen.tap('调出方项目名称：')
  await screen.tap('北渚大道改造工程')
  await screen.tap('合同名称：')
  await screen.tap('主体工程施工合同')
  await screen.tap('新增')
  // Entering a quantity ticks the material.
  await screen.type('螺纹钢选择数量', '1,200..5吨')
  await screen.see('合计:1')
  await screen.tap('确定')
  await screen.see('螺纹钢')
  await screen.tap('调入方项目名称：')
  await screen.tap('云栖科创园A区厂房')
  await screen.tap('提交')
  await screen.see('提交成功！')
  const { path, body } = screen.requests.at(-1)!
  expect([path, body]).toMatchObject([
    '/gcgl/pmTableWzdbd',
    {
      callOutProjectName: '北渚大道改造工程',
      callInProjectName: '云栖科创园A区厂房',
      pmTableListingList: [{ libraryId: 100, actualNum: 1200.5, checked: true }],
      approveList: [{}, {}, {}],
    },
  ])
  expect(Object.keys(body as object)).not.toContain('contractId')

  // Another project has other contracts.
  const again = await openScreen(`${control}/constructionOut/constructionOut`)
  await again.tap('工程名称：')
  await again.tap('北渚大道改造工程')
  await again.tap('合同名称：')
  await again.tap('主体工程施工合同')
  await again.tap('工程名称：')
  await again.tap('云栖科创园A区厂房')
  await again.tap('新增')
  await again.see('请先选择项目和合同')
})

test('keeps a selection of materials when the app is closed, but not for the next form', async () => {
  const openBill = async (form: string, project: string) => {
    const screen = await openScreen(`${control}/${form}/${form}`)
    for (const text of [project, '北渚大道改造工程', '合同名称：', '主体工程施工合同', '新增'])
      await screen.tap(text)
    return screen
  }
  const closed = await openBill('pmTableWzdbd', '调出方项目名称：')
  await closed.type('螺纹钢选择数量', '3')
  await closed.see('合计:1')
  const again = await openBill('pmTableWzdbd', '调出方项目名称：')
  await again.see('合计:1')
  back()
  await vi.waitFor(() => expect(again.stack.ids.value).toHaveLength(1))
  const next = await openBill('constructionOut', '工程名称：')
  await next.see('合计:0')
})

test('shows the name of a contract without materials, and sends a cleared quantity as an empty text', async () => {
  const bill = async (lawContractLists: object[]) => {
    const screen = await openScreen(
      `${control}/listing-check/listing-check`,
      { contractId: '1' },
      {
        answer: ({ url }) =>
          url.includes('contract_new/1')
            ? Response.json({ code: 200, data: { id: 1, name: '围挡合同', lawContractLists } })
            : undefined,
      },
    )
    const selected = openForResult<object[]>(screen.stack.top.value!.path, { contractId: '1' })
    await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(2))
    await screen.see('围挡合同')
    return { ...screen, selected }
  }
  const empty = await bill([])
  await empty.see('合计:0')
  await empty.tap('确定')
  expect(await empty.selected).toEqual([])

  const screen = await bill([
    { id: 7, name: '彩钢板' },
    { id: 8, name: '立柱' },
  ])
  await screen.type('彩钢板选择数量', '5')
  await screen.type('彩钢板选择数量', '')
  await screen.tap('立柱')
  await screen.tap('确定')
  const [emptied, untouched] = (await screen.selected)!
  expect(emptied).toMatchObject({ libraryId: 7, actualNum: '' })
  expect(untouched).not.toHaveProperty('actualNum')
})

test('lists a submitted plan among the approvals', async () => {
  const screen = await openScreen(`${control}/pmTableGcwzsyjhb/pmTableGcwzsyjhb`)
  await screen.type('请输入工程(项目)名称', '科创园三期')
  await screen.tap('提交')
  await screen.see('提交成功！')
  const list =
    '/pages/home/homeAgency/page/gcglFormTwo/projectMaterialsUsePlan/projectMaterialsUsePlan'
  await screen.stack.push(list)
  await settle()
  await screen.tap(`${screen.sandbox.world.user.nickName}的申请`)
  await screen.see('科创园三期')
})

test("tells the user that goods can't be submitted yet, and keeps the draft", async () => {
  const pipes = { name: '镀锌钢管', specs: 'DN50', unit: '米', num: 100, partybName: '青麓建材' }
  const screen = await openScreen(
    `${control}/goodsCheck/goodsCheck`,
    {},
    {
      answer: ({ url }) =>
        url.includes('initGoodsList')
          ? Response.json({ code: 200, data: [pipes, pipes] })
          : undefined,
    },
  )
  await screen.type('请输入单位', '吨')
  await screen.tap('选择物资')
  await screen.see('请先选择项目')
  await screen.tap('项目：')
  await screen.tap('北渚大道改造工程')
  await screen.tap('选择物资')
  await screen.tap('全选')
  await screen.tap('确定(2)')
  await screen.see('物资 3')
  await screen.tap('提交')
  await screen.see('暂未开通')
  const again = await openScreen(`${control}/goodsCheck/goodsCheck`)
  await again.see('北渚大道改造工程')
  await again.tap('清空')
  await again.tap('确定')
  const unit = () =>
    [...document.querySelectorAll<HTMLInputElement>('[placeholder=请输入单位]')].at(-1)
  await expect.poll(() => unit()?.value).toBe('袋')
})
