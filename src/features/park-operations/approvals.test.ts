/*
 * Exercises the approval pages from the outside: each test opens a page with canned responses
 * keyed by a part of the address, then checks the visible text. The first test walks the whole
 * path from list to decision for seven kinds of record and checks the requests as well. The others
 * look at labels, at names that are loaded separately and at when a decision is offered.
 */
import { beforeAll, expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'
import { pages } from './pages'

const home = '/pages/home/homeAgency/page/'
// Loads the pages up front, so that no test has to wait for an import. The promise is returned,
// which makes vitest wait for it.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

// Each row gives the page, its `businessType`, the address part of its form and a text that the
// opened form must show.
test.each([
  ['houseCheckoutConfirmApproval', 'houseconfirm', 'houseconfirm', '欠缴水费'],
  ['shopAcceptConfirmApproval', 'shopconfirm', 'shopconfirm', '履约保证金'],
  ['houseContractChange', 'publicHousing', 'pubhouse', '合同变更原因'],
  ['contractFeeChange', 'feeUpdate', 'system/FeeUpdate', '详细信息'],
  ['villageTransfer', 'villageTransfer', 'system/VillageTransfer', '详细信息'],
  ['zcbgdsp', 'roomUpdate', 'system/roomUpdate', '公司名称'],
  ['zcxzdsp', 'roomAdd', 'system/roomAdd', '公司名称'],
])('lists, opens and decides %s with its own type', async (page, businessType, form, shown) => {
  const screen = await openWithResponses(
    `${home}${page}/${page}`,
    {},
    {
      'todo/list': {
        code: 200,
        rows: [
          { id: 5, status: '0', userName: '林若溪', username: '林若溪' },
          { id: 6, status: 1, userName: '陈景行', username: '陈景行' },
        ],
      },
      'todo/approvalHis': {
        code: 200,
        data: [
          { taskName: '初审', approvalStatus: 2, approvalTime: '9:00' },
          { taskName: '复审', approvalStatus: 3, approvalTime: '9:10' },
        ],
      },
      'todo/approval': { code: 500, msg: '不行' },
    },
  )
  // Two rows come back but the count is 1: status '0' counts as pending even as text, and the row
  // with status 1 is left out.
  await screen.see('(1条)')
  expect(screen.text()).not.toContain('陈景行')
  expect(screen.sent('todo/list')[0]!.body).toEqual({
    pageNum: 1,
    pageSize: 100,
    companyId: null,
    userId: null,
    status: null,
    businessType,
  })
  document.querySelector<HTMLElement>('article [role=button]')!.click()
  await screen.see(shown)
  await screen.see('状态：已同意')
  await screen.see('状态：已拒绝')
  expect(screen.sent(`smart-park-api/${form}/5`)).toHaveLength(1)
  expect(screen.sent('approvalHis')[0]!.body).toEqual({ businessType, businessId: 5 })
  await screen.type(page.startsWith('zc') ? '请输入审批意见' : '请输入内容', '好')
  await screen.tap('拒绝')
  await screen.tap('确定')
  // The decision is answered with code 500, so its `msg` has to reach the screen.
  await screen.see('不行')
  expect(screen.sent('todo/approval')[0]!.body).toEqual({
    businessId: 5,
    businessType,
    id: 5,
    approvalStatus: 2,
    approvalDesc: '好',
  })
})

test('shows the labels of a contract change, and nothing for unknown codes', async () => {
  const record = { id: 5, status: 1 }
  // One code is text and the other a number, and both must find their labels. The null scope keeps
  // its row and reads 暂无.
  const data = {
    contract: { contractNum: 'HT5', bussinessScope: null },
    updateMonthType: '3',
    updateType: 2,
    roomList: [{ roomName: '501' }],
    attachedFileList: [{ url: '/a.pdf' }],
  }
  const screen = await openWithResponses(
    `${home}houseContractChange/dsp`,
    { record },
    { 'pubhouse/5': { code: 200, data } },
  )
  await screen.see('经营范围\n暂无\n')
  await screen.see('费用类型\n租金和物业\n变更类型\n租金金额')
  await screen.see('租赁房产信息')
  await screen.see('附件信息\n收起\n附件')
  expect(screen.text()).not.toMatch(/备注|领导批示/)
})

test('shows the names of fees and companies once they have loaded', async () => {
  // The bill's `type` is the number 2 and the dictionary's value the text '2', so the lookup must
  // match them. Type 9 has no entry.
  const fees = await openWithResponses(
    `${home}contractFeeChange/dsp`,
    { record: { id: 5 } },
    {
      'FeeUpdate/5': { code: 200, data: { billList: [{ billId: 1, type: 2 }, { type: 9 }] } },
      dicList: { code: 200, data: [{ dictValue: '2', dictLabel: '物业费' }] },
    },
  )
  await fees.see('物业费')
  const transfer = await openWithResponses(
    `${home}villageTransfer/dsp`,
    { record: { id: 5 } },
    {
      'VillageTransfer/5': { code: 200, data: { partyA: 7, transferTime: '2026-05-01' } },
      getCompanyList: { code: 200, data: { sysDeptList: [{ deptId: '7', deptName: '岚栖物业' }] } },
    },
  )
  await transfer.see('移交单位\n岚栖物业\n移交时间')
})

test('offers a decision about rooms only from the pending list', async () => {
  // The record opened below has status '0' but also `isView` 2, so the status alone must not bring
  // up the decision.
  const room = { name: '501', assetNum: 'FC5', isSaleName: '否' }
  const screen = await openWithResponses(
    `${home}zcxzdsp/zcxzdspDetail`,
    { record: { id: 5, status: '0', businessName: '资产新增' }, isView: 2 },
    { 'roomAdd/5': { code: 200, data: { remark: '二期', roomAddDetailList: [room] } } },
  )
  await screen.see('备注\n二期')
  await screen.see('FC5')
  expect(screen.text()).not.toMatch(/领导批示|附件信息/)
})
