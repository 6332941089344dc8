import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'
import { psiStep } from './goodsDocument'

const home = '/pages/home/homeAgency/page/supplyChain/purchase/'

test('purchases can be filtered by material and approved in a batch', async () => {
  const screen = await openScreen(`${home}purchase`)
  const last = (path: string) =>
    screen.requests.filter(each => each.path.endsWith(path)).at(-1)!.body
  const nothing = {
    businessType: 'purchase',
    pageNum: 1,
    pageSize: 10,
    purchaseSn: '',
    type: '',
    tradeTime: '',
  }
  await screen.see('(23条)')
  expect(last('/todo/list')).toEqual(nothing)
  await screen.tap('条件搜索')
  await screen.tap('所有物资类型')
  await screen.tap('砂石')
  await screen.tap('确定')
  expect(last('/todo/list')).toEqual({ ...nothing, type: '3' })
  await screen.tap('全选')
  await screen.tap('一键通过')
  await screen.tap('确定')
  const items = last('/batchApproval') as object[]
  expect(items.length).toBeGreaterThan(1)
  expect(items[0]).toEqual({
    businessType: 'purchase',
    businessId: expect.any(Number),
    createBy: expect.any(String),
    approvalStatus: '1',
    approvalDesc: '同意',
  })
})

test('codes are shown as labels, and a purchase opened for reading offers no decision', async () => {
  const record = { id: 6301 }
  const screen = await openScreen(
    `${home}dsp`,
    { record, isView: 2 },
    {
      answer: ({ url }) =>
        url.includes('/psi/purchase/')
          ? Response.json({
              data: { materialType: 1, paymentState: '2', saleClientId: '7', purchaseDetails: [] },
            })
          : undefined,
    },
  )
  await screen.see('审核意见(')
  expect(screen.text()).toContain(
    '销售客户\n鹿鸣智造科技有限公司\n物料类型\n钢材\n支付状态\n已支付\n',
  )
  expect(screen.text()).not.toMatch(/商品类型|附件信息|领导批示/)
})

test.each([
  ['has not loaded yet', () => new Promise<never>(() => {})],
  ['has no author', () => Response.json({ code: 200, data: { id: 6301, createBy: null } })],
])('a purchase whose form %s is decided with the data of its row', async (_what, form) => {
  const answer = ({ url }: Request) => (url.includes('/psi/purchase/') ? form() : undefined)
  const screen = await openScreen(
    `${home}dsp`,
    { record: { id: 6301, createBy: 'u7' }, isView: 1 },
    { answer },
  )
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  const decision = screen.requests.find(({ path }) => path.endsWith('/todo/approval'))
  expect(decision?.body).toMatchObject({ businessId: 6301, createBy: 'u7', approvalStatus: 1 })
})

test('a submitted document appears among the approvals with its own goods', async () => {
  const form = await openScreen('/pages/modules/psi/control/outbound/outbound')
  await form.tap('新增')
  await form.tap('31-螺纹钢')
  await form.type('数量', '3')
  await form.type('单价', '5')
  await form.tap('提交')
  await form.see('提交成功')
  const approvals = '/pages/home/homeAgency/page/supplyChain/outbound/outbound'
  const list = await openScreen(approvals, {}, { sandbox: form.sandbox })
  await list.tap('综合管理部 周青的申请')
  await list.see('城北原料仓\n螺纹钢\n钢材\nφ20\n吨\n40\n60\n3\n5\n15')
})

test('the result of a step comes from its code or from a boolean', () => {
  const cases: [object, string][] = [
    [{}, '待审批'],
    [{ approvalTime: '9:00', approvalStatus: 1 }, '同意'],
    [{ approvalTime: '9:00', approvalStatus: '2' }, '拒绝'],
    [{ approveTime: '9:00', approveStatus: true }, '同意'],
    [{ approveTime: '9:00', approveStatus: false }, '拒绝'],
  ]
  for (const [step, state] of cases) expect(psiStep(step as never).state).toBe(state)
})
