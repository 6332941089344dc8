/*
 * Drives the stock forms as a user would, by tapping visible texts and typing into fields found by
 * their placeholder, and then compares the requests that were sent. Canned answers are keyed by a
 * part of the request URL, and a code of 500 makes the back-end refuse a document so that its
 * message can be checked on the screen. Two tests of the product form supply their own answer
 * function instead, because they need control over the moment or the failure of a response.
 */
import { expect, test } from 'vitest'
import { openScreen, settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const control = '/pages/modules/psi/control/'
const steel = { id: 3, name: '螺纹钢', specType: 'φ20', measureUnit: '吨' }
/**
 * Ids differ from positions and from each other on purpose of the assertions: 青麓 has index 1 but
 * id 2, and the stored steel has id 31 but commodityId 3, so a mix-up would show in the body.
 */
const answers = {
  'supplier/allList': {
    code: 200,
    rows: [
      { id: 1, name: '甲' },
      { id: 2, name: '青麓' },
    ],
  },
  'commodity/list': { code: 200, rows: [steel] },
  'storager/list': { code: 200, rows: [{ id: 31, commodityId: 3, commodityName: '螺纹钢' }] },
}

test('submits only the lines of the selected type, and calculates their amounts', async () => {
  const screen = await openWithResponses(`${control}purchase/purchase`, {}, answers)
  await screen.tap('新增原料')
  await screen.tap('3-螺纹钢')
  await screen.tap('请选择供应商')
  await screen.tap('青麓')
  await screen.type('请输入采购数量', '12')
  // With a quantity of 12 and no price the total stays 0. The price of 2.25 then makes it 12 ×
  // 2.25 = 27, and clearing the quantity has to bring it back to 0 instead of leaving the old
  // amount.
  expect(screen.text()).toContain('总金额\n0')
  await screen.type('请输入单价', '2.25')
  expect(screen.text()).toContain('总金额\n27')
  await screen.type('请输入采购数量', '')
  expect(screen.text()).toContain('总金额\n0')
  await screen.type('请输入采购数量', '12')
  await screen.tap('提交')
  // Typed figures are sent as texts, while the calculated amount is a number. The line also
  // carries the fields of the chosen commodity, with its id repeated as number and commodityId.
  expect(screen.sent('/psi/purchase')[0]!.body).toEqual({
    type: '1',
    contractUrlList: [],
    companyId: 127,
    purchaseDetails: [
      {
        ...steel,
        inspectContent: '螺纹钢',
        number: 3,
        commodityName: '螺纹钢',
        commodityId: 3,
        supplierIndex: 1,
        supplierId: 2,
        supplierName: '青麓',
        purchaseNum: '12',
        price: '2.25',
        amount: 27,
      },
    ],
  })
})

test('sends finished products instead of materials, with an amount once both figures are known', async () => {
  const slab = { id: 7, finiProdSn: 'CP7', name: '叠合板' }
  const screen = await openWithResponses(
    `${control}purchase/purchase`,
    {},
    { ...answers, 'finishedProduct/list': { code: 200, total: 1, rows: [slab] } },
  )
  // A material line is added before the type is switched, so the body would contain steel if lines
  // of the other type were sent along.
  for (const each of ['新增原料', '3-螺纹钢', '采购类型：', '成品新增']) await screen.tap(each)
  // The same product is added twice; the figures typed below end up in the second line, and the
  // first must stay without purchaseNum, price and amount.
  for (const _ of [1, 2]) for (const each of ['新增成品', '叠合板']) await screen.tap(each)
  await screen.type('请输入采购数量', '2.5')
  // Unlike the material line in the test above, a finished product shows no total of 0 while its
  // price is unknown. Once both figures are there, 2.5 × 4 gives 10.
  expect(screen.text()).not.toContain('总金额\n0')
  await screen.type('请输入单价', '4')
  await screen.tap('提交')
  const line = { ...slab, commodityName: '叠合板', commodityId: 7 }
  expect(screen.sent('/psi/purchase')[0]!.body).toMatchObject({ type: '2' })
  expect(screen.sent('/psi/purchase')[0]!.body).toHaveProperty('purchaseDetails', [
    line,
    { ...line, purchaseNum: '2.5', price: '4', amount: 10 },
  ])
})

test('keeps two lines of the same goods separate', async () => {
  const screen = await openWithResponses(`${control}outbound/outbound`, {}, answers)
  // Both lines come from the same stock row. If they shared one object, the quantity typed for the
  // second would appear in the first as well.
  for (const _ of [1, 2]) {
    await screen.tap('新增')
    await screen.tap('31-螺纹钢')
  }
  await screen.type('请输入数量', '5')
  await screen.tap('提交')
  const { outboundDetais } = screen.sent('/psi/outbound')[0]!.body as {
    outboundDetais: object[]
  }
  expect(outboundDetais).toMatchObject([{ id: 31 }, { id: 31, outboundNum: '5' }])
  // toMatchObject ignores extra properties, so the absence of a quantity in the first line needs
  // its own assertion.
  expect(outboundDetais[0]).not.toHaveProperty('outboundNum')
})

test('selects lines of other documents, and sends them unchanged', async () => {
  const line = { id: 8, commodityName: '机制砂', outboundNum: 4, price: 96 }
  // The null row checks that the list copes with gaps in the response. The second line, with id 9,
  // is never ticked and must not reach the sales order.
  const orders = {
    code: 200,
    total: 1,
    rows: [{ outboundSn: 'CK1', userName: '何嘉树', outboundDetais: [line, { id: 9 }] }, null],
  }
  const screen = await openWithResponses(
    `${control}salesOrder/salesOrder`,
    {},
    { 'outbound/list': orders, 'psi/salesOrder': { code: 500, msg: '请选择客户' } },
  )
  await screen.tap('选择出库单')
  await screen.see('CK1 - 何嘉树')
  expect(screen.sent('outbound/list')[0]!.query).toEqual({
    pageNum: '1',
    pageSize: '25',
    status: '4',
  })
  await screen.tap('CK1 - 何嘉树')
  await screen.tap('机制砂')
  // After a reload the line is still ticked.
  await screen.tap('条件搜索')
  await screen.tap('搜索')
  // Wait for the second request before tapping, as the tap is meant for the reloaded list.
  await expect.poll(() => screen.sent('outbound/list')).toHaveLength(2)
  // This tap removes the tick that survived the reload, and the next one sets it again. Had the
  // reload lost the tick, the two taps would leave the line unticked and 保存(1) would not appear.
  await screen.tap('机制砂')
  await screen.see('保存')
  await screen.tap('机制砂')
  await screen.tap('保存(1)')
  await screen.see('机制砂')
  await screen.tap('提交')
  await screen.see('请选择客户')
  expect(screen.sent('psi/salesOrder')[0]!.body).toEqual({
    deptId: null,
    status: '0',
    purchaseDetails: [line],
  })
})

test('resets the salesperson when the department changes', async () => {
  // One department has null among its children and the other has no children at all; both must
  // still become choices.
  const tree = [
    { deptId: 1, deptName: '销售部', children: [null] },
    { deptId: 2, deptName: '采购部' },
  ]
  // Kept in a variable because the test replaces an answer while the page is open, which relies on
  // answers being looked up at the time of each request.
  const made: Record<string, unknown> = {
    getDeptWithChildrenDept: { code: 200, rows: tree },
    getUserList: { code: 200, rows: [{ userId: 71, nickName: '何嘉树' }] },
    'client/allList': { code: 200, rows: [{ id: 4, name: '青麓' }] },
    'project/allList': { code: 200, data: [{ id: null, name: '没有编号' }] },
    'psi/settlement': { code: 500, msg: '请选择项目' },
  }
  const screen = await openWithResponses(`${control}settlement/settlement`, {}, made)
  for (const each of ['客户名称：', '青麓', '业务部门：', '销售部', '业务人员：', '何嘉树'])
    await screen.tap(each)
  // From here on the users can't be loaded. The salesperson of the first department must disappear
  // even though no new list replaces the old one.
  made.getUserList = { code: 500 }
  for (const each of ['业务部门：', '采购部', '业务人员：']) await screen.tap(each)
  await screen.see('没有加载出来')
  expect(screen.text()).not.toContain('何嘉树')
  await screen.tap('提交')
  await screen.see('请选择项目')
  // The body has no trace of 何嘉树, and the department is the second one. The project is null
  // because none was chosen.
  expect(screen.sent('psi/settlement')[0]!.body).toEqual({
    clientId: 4,
    clientName: '青麓',
    deptId: 2,
    projectId: null,
    settlementDetails: [],
  })
})

/**
 * Nothing is filled in before submitting, so these bodies are the initial values of the forms. The
 * nulls must be present as keys, since toEqual tells null apart from a missing key.
 */
const about = { deptId: null, projectId: null }
test.each([
  ['purchaseStatement', { ...about, receiveDeptId: null, purchaseStatementDetailsList: [] }],
  ['applyProducePlan', { ...about, contractNo: null, belongTime: null }],
  ['productRequire', { ...about, contractNo: null, belongTime: null }],
  ['productionSchedule', { ...about, contractNo: null, planProduceTime: null }],
  ['benefitAssessment', { ...about, deptNo: null, belongTime: null, companyId: null }],
])('sends %s with all fields, and shows a validation error', async (kind, body) => {
  const refusal = { [`psi/${kind}`]: { code: 500, msg: '请填写完整' } }
  const screen = await openWithResponses(`${control}${kind}/${kind}`, {}, refusal)
  await screen.tap('提交')
  await screen.see('请填写完整')
  expect(screen.sent(`psi/${kind}`)[0]!.body).toEqual(body)
})

test('submits a transfer with the approvers of its department, which are optional', async () => {
  // Both steps are marked as required by the workflow, yet the transfer form treats approvers as
  // optional. The test checks this by the missing mark on the label and by a submission with one
  // step left open.
  const head = { nodeName: '部门负责人', orderNum: 1, functionCode: 'head', required: 'true' }
  const store = { nodeName: '仓库', orderNum: 2, functionCode: 'store', required: 'true' }
  const userOption = [{ userId: 7, nickName: '叶知远' }]
  // The first step offers a single user, who is selected automatically and becomes assignee 7. The
  // second offers two users, so nothing is selected and its entry in approvalList has no assignee.
  // The null entry has to be skipped.
  const nodeParam = [
    null,
    { ...head, userOption },
    { ...store, userOption: [...userOption, { userId: 8, nickName: '江书遥' }] },
  ]
  const chain = { code: 200, data: [{ nodeParam }] }
  const screen = await openWithResponses(
    `${control}transfer/transfer`,
    {},
    {
      getAuthDeptTreeByUserFnCode: { code: 200, data: [{ id: 11, label: '采购部', children: [] }] },
      getWorkflowDefine: chain,
    },
  )
  await screen.tap('提交')
  await screen.see('请选择业务部门')
  // The missing department is caught in the form, before any request is made.
  expect(screen.sent('psi/transfer')).toHaveLength(0)
  await screen.tap('业务部门：')
  await screen.tap('采购部')
  await screen.see('叶知远')
  await screen.see('选择审批人')
  expect(document.querySelector('.approvers .van-field__label--required')).toBeNull()
  await screen.tap('提交')
  expect(screen.sent('psi/transfer')[0]!.body).toEqual({
    id: null,
    transferSn: null,
    state: null,
    status: null,
    outboundSync: '0',
    applyFileList: [],
    deptId: 11,
    transferDetails: [],
    approvalList: [
      {
        taskKey: 'head',
        taskName: '部门负责人',
        approvalOrder: 1,
        assignee: 7,
        businessType: 'transfer',
      },
      {
        taskKey: 'store',
        taskName: '仓库',
        approvalOrder: 2,
        businessType: 'transfer',
      },
    ],
  })
})

test('finds a product by its number, and updates it', async () => {
  const product = {
    id: 5,
    finiProdSn: 'CP1',
    name: '叠合板',
    typeId: 1,
    specType: '3m',
    unitPrice: 8,
  }
  const screen = await openWithResponses(
    `${control}finishedProduct/finishedProduct`,
    {},
    {
      'commodity_type/list': { code: 200, rows: [{ id: 1, name: '预制构件' }] },
      'selectBySn/CP1': { code: 200, data: product },
    },
  )
  // Typing a name first gives the user something to lose. In an otherwise blank form the product
  // would be loaded without asking.
  await screen.type('请输入成品名称', '楼梯')
  await screen.type('请输入成品编号', 'CP1')
  await screen.see('CP1 叠合板已经存在')
  await screen.tap('取消')
  await screen.tap('成品类型:')
  await screen.tap('预制构件')
  await screen.type('请输入规格型号', '4m')
  await screen.type('请输入单价', '7')
  // Submitting looks the declined number up again and repeats the question. Declining once more
  // returns a refusal from the form itself, so no request follows.
  await screen.tap('确 定')
  await screen.tap('取消')
  await screen.see('这个编号属于另一个成品')
  expect(screen.sent('psi/finishedProduct')).toHaveLength(0)
  await screen.type('请输入成品编号', 'CP1')
  await screen.tap('确定')
  await screen.see('正在修改\nCP1 叠合板')
  // Changing the number away and back finds the product that is already being edited, recognised
  // by its id. This must neither ask again nor replace the typed price, which is why the body
  // below has unitPrice '9' and not 8.
  await screen.type('请输入单价', '9')
  // Its number may be changed, and changed back.
  await screen.type('请输入成品编号', 'CP2')
  await screen.type('请输入成品编号', 'CP1')
  await screen.tap('确 定')
  await screen.see('修改成功')
  expect(screen.sent('psi/finishedProduct')[0]).toMatchObject({
    method: 'PUT',
    body: { ...product, unitPrice: '9' },
  })
})

test('a product that was stored without a response is not added again', async () => {
  // Plays the part of the server's storage. While it is undefined, the JSON of the lookup has no
  // data, which means that the number is free.
  let stored: object | undefined
  let count = 0
  const screen = await openScreen(
    `${control}finishedProduct/finishedProduct`,
    {},
    {
      async answer(request) {
        if (request.url.includes('commodity_type/list'))
          return Response.json({ code: 200, rows: [{ id: 1, name: '预制构件' }] })
        if (request.url.includes('selectBySn')) return Response.json({ code: 200, data: stored })
        if (!request.url.endsWith('/finishedProduct')) return undefined
        count++
        stored = { id: 5, ...((await request.json()) as object) }
        // The product is stored before the connection fails, so the form can't know whether the
        // addition succeeded.
        throw new TypeError('Failed to fetch')
      },
    },
  )
  await screen.type('请输入成品编号', 'CP1')
  await screen.type('请输入成品名称', '楼梯')
  await screen.tap('成品类型:')
  await screen.tap('预制构件')
  await screen.type('请输入规格型号', '4m')
  await screen.type('请输入单价', '7')
  await screen.tap('确 定')
  await screen.see('没有收到答复')
  // The second submission looks the number up again, finds the stored product and asks about it.
  // Loading it gives the record an id it didn't have, so sending stops there and count stays 1.
  await screen.tap('确 定')
  await screen.see('CP1 楼梯已经存在')
  await screen.tap('确定')
  await screen.see('正在修改\nCP1 楼梯')
  expect(count).toBe(1)
})

test('a product that is found late does not replace the number that the user is typing', async () => {
  // Replaced by the resolver of the lookup once that request starts, which lets the test decide
  // when the response arrives.
  let answer = (_response: Response) => {}
  const screen = await openScreen(
    `${control}finishedProduct/finishedProduct`,
    {},
    {
      answer: ({ url }) =>
        url.includes('selectBySn') ? new Promise(resolve => (answer = resolve)) : undefined,
    },
  )
  await screen.type('请输入成品编号', 'CP1')
  const number = document.querySelector<HTMLInputElement>('[placeholder=请输入成品编号]')!
  // Setting the value with just an input event leaves the field without a blur, so no lookup for
  // CP2 starts and the late answer for CP1 meets a number that is still being typed.
  number.value = 'CP2'
  number.dispatchEvent(new Event('input'))
  answer(Response.json({ code: 200, data: { id: 5, finiProdSn: 'CP1', name: '叠合板' } }))
  // Give the late response time to be processed; otherwise the assertions below would pass before
  // it could do harm.
  await settle()
  expect(number.value).toBe('CP2')
  expect(screen.text()).not.toContain('正在修改')
})

test("replaces all fields when a product is found, and doesn't store it as a draft", async () => {
  const first = { id: 5, finiProdSn: 'CP1', name: '叠合板', typeId: 1, unitPrice: 8, remark: '旧' }
  // Differs from the first product in ways that matter: it has no remark, so 旧 must vanish, and
  // its typeId 9 and type '7' are not among the loaded choices but must survive. Its number also
  // starts with that of the first.
  const second = {
    id: 6,
    finiProdSn: 'CP12',
    name: '楼梯',
    typeId: 9,
    type: '7',
    specType: '4m',
    unitPrice: 10,
  }
  const answers = {
    'commodity_type/list': { code: 200, rows: [{ id: 1, name: '预制构件' }] },
    'common/dicList': { code: 200 },
    'selectBySn/CP1': { code: 200, data: first },
    'selectBySn/CP12': { code: 200, data: second },
  }
  const page = `${control}finishedProduct/finishedProduct`
  const looked = await openWithResponses(page, {}, answers)
  await looked.type('请输入成品编号', 'CP1')
  await looked.see('CP1 叠合板')
  const screen = await openWithResponses(page, {}, answers)
  await screen.see('清空')
  // The first visit looked a product up without changing it, which leaves nothing worth restoring
  // in the second visit.
  expect(screen.text()).not.toContain('已恢复')
  await screen.type('请输入成品编号', 'CP1')
  // Three parts after splitting mean that the name occurs twice in the text.
  await expect.poll(() => screen.text().split('CP1 叠合板')).toHaveLength(3)
  await screen.type('请输入成品编号', 'CP12')
  await screen.see('CP12 楼梯')
  await screen.tap('确 定')
  await screen.see('修改成功')
  expect(screen.sent('psi/finishedProduct')[0]!.body).toEqual(second)
})

test('fills in the name and unit of the product, and keeps the input after a refusal', async () => {
  const screen = await openWithResponses(
    `${control}produce/produce`,
    {},
    {
      'finishedProduct/list': {
        code: 200,
        rows: [
          { id: 1, name: '叠合板', measureUnit: '块' },
          { id: 2, name: '楼梯', measureUnit: '级' },
          { name: '没有编号' },
        ],
      },
      'psi/produce': { code: 500, msg: '请选择合同' },
    },
  )
  await screen.see('请选择产品名称')
  for (const name of ['叠合板', '楼梯']) {
    await screen.tap('产品名称：')
    await screen.tap(name)
  }
  // The unit follows the last choice, so 级 of 楼梯 has replaced 块 of 叠合板.
  await screen.see('单位：\n级')
  await screen.tap('提交')
  await screen.see('请选择合同')
  expect(screen.sent('psi/produce')[0]!.body).toEqual({
    deptId: null,
    projectId: null,
    contractNo: null,
    belongTime: null,
    productionId: 2,
    productionName: '楼梯',
    productionUnit: '级',
  })
})
