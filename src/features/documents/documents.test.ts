import { expect, test, vi } from 'vitest'
import { openScreen, settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const modules = '/pages/modules/officeAuto/homeCollaborate/page'
const steps = [
  {
    taskId: 't1',
    taskKey: 'k1',
    taskName: '经办',
    userName: '江书遥',
    time: '9:00',
    type: 'agree',
  },
  { taskName: '审核', time: '9:30', message: '不妥' },
  { taskName: '重报', userName: '江书遥' },
]
const bid = {
  id: 4,
  contractId: 8,
  procInstId: 'p4',
  taskName: '审核',
  deptName: '工程部',
  nickName: '林若溪',
  bidName: '桥梁检测',
  currentAssigneeIsApproval: 1,
  actTaskCommentDTOList: steps,
  controlPriceBasis: '2',
  marketInquiryFileList: [{ name: '询价', url: '/a.pdf' }],
  purchaseApplyFileList: [{ name: '图纸' }],
  purchaseApplyFileUpdateList: [],
  reason: '汛期将至',
}
const bidAnswers = {
  '/bidFileApproval/todoList': { code: 200, data: { rows: [bid], total: 9 } },
  '/bidFileApproval/doneList': { code: 200, data: { rows: [] } },
  '/bidFileApply/4': { code: 200, data: { wpsFileId: 'w1' } },
  '/bidFileApproval/deal': { code: 500, msg: '不行' },
}
test('lets a user who has already decided return a tender document to a step', async () => {
  const screen = await openWithResponses(`${modules}/recruit/bidDoc`, {}, bidAnswers)
  await screen.see('当前累计待审核招标文件(1条)')
  await screen.tap('已审核')
  await screen.see('最近7天的申请，更早的请选择时间')
  expect(screen.sent('/doneList')[0]!.query).toMatchObject({
    searchStartDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
    searchEndDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
  })
  await screen.tap('待审核')
  await screen.tap('工程部 林若溪的申请')
  await screen.see('招标文件\n查看文件\n文件参数\n文件差异\n所属项目')
  await screen.see('市场询价附件(询价)\n附件信息（修改后）')
  await screen.tap('附件(图纸)')
  await screen.see('未找到相关文件')
  expect(screen.text()).not.toMatch(/领导批示|同意\n拒绝/)
  expect(document.querySelector('[aria-current=step] h4')?.textContent).toBe('重报')
  await screen.tap('回退')
  await screen.see('流程回退:\n江书遥')
  await screen.tap('确定回退')
  await screen.see('请输入批示内容！')
  await screen.type('请输入批示内容', '重做')
  await screen.tap('确定回退')
  await screen.see('不行')
  expect(screen.sent('/deal')[0]!.body).toEqual({
    procInstId: 'p4',
    taskName: '审核',
    comment: '重做',
    isPass: true,
    approveType: 'rollback',
    targetNode: 'k1',
    rollBackTaskId: 't1',
  })
})
test("doesn't offer to return a tender document whose process is unknown, as on the dashboards", async () => {
  const record = { ...bid, procInstId: undefined }
  const screen = await openWithResponses(`${modules}/recruit/bidDocDsp`, { record }, bidAnswers)
  await screen.see('处理时间：9:00')
  expect(screen.text()).not.toContain('回退')
})

const task = {
  procInstName: '报销单',
  businessKey: 'b1',
  taskId: 't1',
  tblName: 'YC_BUSINESS_TRIP',
  applyEmpName: '林若溪',
}
const form = {
  tableName: '差旅费报销单',
  orderNo: 'BX1',
  amountNumThousandth: '1,200.00',
  amountStr: '壹仟贰佰元整',
  data: [{ feeAmountThousandth: '800.00' }, {}],
  fileList: [{ originalName: '车票', url: '/a.pdf' }],
}
const answers = (picture?: string) => ({
  '/myTodo/list': {
    code: 200,
    data: { rows: [task, { ...task, procInstName: '另一张', businessKey: 'b2' }], total: 12 },
  },
  '/businessTrip/b1': { code: 200, data: form },
  '/supplyChainPayment/b1': {
    code: 200,
    data: { companyAttr: 1, onDirectorate: '1', invoiceType: '1' },
  },
  '/amountDetail/list': {
    code: 200,
    rows: [{ varKey: 'bx_form_amount_detail_bm', varKeyName: '财务部', varKeyVal: 3 }],
  },
  '/ByBusinessKey/b1': {
    code: 200,
    data: [{ userId: 1, type: true, userName: '江书遥' }, { deleteReason: '撤' }],
  },
  '/getMySignatureInfo': { code: 200, data: { base64SignatureImg: picture } },
  '/handCompleteTask': { code: 200, msg: '好了' },
})
test('removes a reimbursement from the list after the decision', async () => {
  const screen = await openWithResponses(
    `${modules}/Reimbursement/check`,
    {},
    answers('data:image/png;base64,AA=='),
  )
  await screen.see('当前累计待审批财务报销单(12件)')
  await screen.tap('报销单')
  await screen.see('差旅费报销单\n收起\n编号\nBX1')
  await screen.see('金额合计\n1,200.00\n壹仟贰佰元整')
  await screen.see('行程1\n金额小计：800.00 元\n出差时间地点')
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('好了')
  await screen.see('当前累计待审批财务报销单(11件)')
  expect(screen.text()).not.toContain('报销单\n申请人')
  expect(screen.sent('/handCompleteTask')[0]!.body).toEqual([
    {
      isPass: true,
      comment: '好',
      businessKey: 'b1',
      taskId: 't1',
      tblName: 'YC_BUSINESS_TRIP',
      imgUrl: 'base64Img',
    },
  ])
})
test('reloads the list after a batch approval, even if a detail page is open by then', async () => {
  const screen = await openWithResponses(`${modules}/Reimbursement/check`, {}, answers('data:,'))
  await screen.tap('全选')
  await screen.tap('一键通过')
  await screen.tap('确定')
  await screen.see('操作成功')
  await screen.tap('另一张')
  await vi.waitFor(() => expect(screen.sent('/myTodo/list')).toHaveLength(2), 3000)
})
test('refuses to approve without a signature', async () => {
  const screen = await openWithResponses(`${modules}/Reimbursement/check`, {}, answers())
  await screen.see('(12件)')
  await screen.tap('一键通过')
  await screen.see('请在详情页审核完成您的图片签名后再执行批量审批操作！')
  const detail = await openWithResponses(
    `${modules}/Reimbursement/rmDsp`,
    { record: { ...task, tblName: 'YC_SUPPLY_CHAIN_PAYMENT' }, isView: 1 },
    answers(),
  )
  await detail.see('支出事项上董事会\n是')
  await detail.see('收款收据')
  await detail.type('请输入内容', '好')
  await detail.tap('同意')
  await detail.see('请完成你的签名！')
})
test.each(['<html>', { code: 500, msg: '系统繁忙' }])(
  'asks for no new signature if the stored one fails to load: %o',
  async reply => {
    const responses = { ...answers(), '/getMySignatureInfo': reply }
    const screen = await openWithResponses(`${modules}/Reimbursement/check`, {}, responses)
    await screen.see('(12件)')
    await screen.tap('一键通过')
    await screen.see('没有收到答复')
    await screen.tap('报销单')
    await screen.type('请输入内容', '好')
    await screen.tap('同意')
    await screen.see('签名没有加载成功，请稍后重试')
  },
)
test('loads a missing signature again before a rejection', async () => {
  const responses = answers()
  const query = { record: task, isView: 1 }
  const screen = await openWithResponses(`${modules}/Reimbursement/rmDsp`, query, responses)
  await screen.type('请输入内容', '不合规')
  Object.assign(responses, answers('data:,'))
  await screen.tap('拒绝')
  await screen.tap('确定')
  await screen.see('好了')
})

const contract = {
  id: 4,
  businessId: 9,
  procInstId: 'p4',
  taskId: 't4',
  taskName: '公司总经理',
  name: '采购合同',
  amount: 5,
  updateTempStatus: '1',
  currentAssigneeIsApproval: 0,
  createTime: '2026-12-01 09:00',
}
test.each([
  ['a changed template', {}, {}, true],
  ['an area company', {}, { isAreaCompany: true }, false],
  ['another step', { taskName: '总经理' }, {}, false],
  ['an unchanged template', { updateTempStatus: 0 }, {}, false],
])('warns about a changed template only where required: %s', async (_case, row, form, warns) => {
  const screen = await openWithResponses(
    `${modules}/legal/cappDsp`,
    { record: { ...contract, ...row } },
    {
      '/contract_new/9': { code: 200, data: { standardContract: 1, number: 'HT9', ...form } },
      '/deal': { code: 500, msg: '不行' },
    },
  )
  await screen.see('HT9')
  await screen.tap('同意')
  await screen.see(warns ? '检测到修改了合同模板' : '不行')
  expect(screen.sent('/deal').map(({ body }) => body)).toEqual(
    warns
      ? []
      : [
          {
            isPass: true,
            procInstId: 'p4',
            taskId: 't4',
            comment: '',
            taskName: { ...contract, ...row }.taskName,
            amount: 5,
          },
        ],
  )
})

test('shows the latest step of a contract first, and a rejected step as rejected', async () => {
  const history = [
    { taskName: '经办', userId: 1, time: '9:00', type: true },
    { taskName: '审核', userId: 2, time: '9:30', type: false, message: '不妥' },
    { taskName: '重报', userId: 1 },
    { taskName: '法务', userId: 3 },
    { taskName: '用印' },
  ]
  const screen = await openWithResponses(
    `${modules}/legal/cappDsp`,
    { record: contract },
    { '/getProcessHistoryAndNext/p4': { code: 200, data: history } },
  )
  await screen.see('审核意见(5)\n收起\n用印\n状态：待流转\n法务\n状态：待审批\n重报')
  await screen.see('审核\n处理时间：9:30\n状态：拒绝')
  expect(document.querySelector('[aria-current=step] h4')?.textContent).toBe('重报')
})

test('approves several contracts with one comment, but only those that match the filter', async () => {
  const rows = [contract, { ...contract, id: 5, name: '租赁合同', procInstId: 'p5' }]
  const screen = await openWithResponses(
    `${modules}/legal/contractApproval`,
    {},
    { List: { code: 200, data: { rows } }, '/batchDeal': { code: 200, msg: '好了' } },
  )
  await screen.tap('批量审')
  await screen.tap('条件搜索')
  await screen.type('请输入合同名称', '租赁')
  await screen.tap('全选')
  await screen.tap('批量审核')
  await screen.see('合同信息(1)：')
  await screen.tap('同意')
  await screen.see('请输入审批意见')
  await screen.type('请输入内容', '可')
  await screen.tap('取消')
  await screen.tap('待审核')
  await screen.tap('批量审')
  await vi.waitFor(() => expect(screen.sent('/todoList')).toHaveLength(4))
  await settle()
  await screen.tap('全选')
  await screen.tap('批量审核')
  await screen.tap('同意')
  await screen.see('你将批量同意这些合同申请，请确定？')
  await screen.tap('确定')
  await screen.see('好了')
  expect(screen.sent('/batchDeal')[0]!.body).toEqual([
    { isPass: true, comment: '可', remark: '可', taskId: 't4', contractId: 5, procInstId: 'p5' },
  ])
})

test('offers contracts approved in a batch on no tab, even if the user has changed it meanwhile', async () => {
  let respond = () => {}
  const screen = await openScreen(
    `${modules}/legal/contractApproval`,
    {},
    {
      async answer({ url }) {
        if (url.endsWith('/batchDeal')) await new Promise<void>(done => (respond = done))
        return undefined
      },
    },
  )
  await screen.see('鹭洲体育馆幕墙工程分包合同')
  for (const text of ['批量审', '全选', '批量审核(6)', '#同意', '同意', '确定'])
    await screen.tap(text)
  expect(document.querySelector('.batch textarea[inert]')).not.toBeNull()
  await screen.tap('待审核')
  await screen.see('鹭洲体育馆幕墙工程分包合同')
  await settle()
  respond()
  await vi.waitFor(() => expect(screen.text()).toContain('暂无数据'), 3000)
})

test.each([
  [0, true],
  ['0', true],
  [null, true],
  [1, false],
  [undefined, false],
])(
  'offers a decision only while the contract waits for the user: %s',
  async (currentAssigneeIsApproval, isMine) => {
    const screen = await openWithResponses(
      '/pages/modules/organization/power/cappDsp',
      { record: { id: 9, procInstId: 'p9', name: '采购合同', currentAssigneeIsApproval } },
      {
        '/deal': { code: 500, msg: '不行' },
        '/contract_new/9': { code: 200, data: { deptName: '工程部', userName: '江书遥' } },
      },
    )
    await screen.see('申请部门\n工程部\n申请人\n江书遥')
    expect(screen.text().includes('领导批示')).toBe(isMine)
    if (!isMine) return
    await screen.tap('确定')
    await screen.see('不行')
    expect(screen.sent('/deal')[0]!.body).toEqual({ isPass: true, procInstId: 'p9', comment: '' })
  },
)
