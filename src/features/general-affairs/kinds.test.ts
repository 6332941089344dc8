/*
 * Opens the list and detail pages of the approval kinds against a sandbox back-end and checks what
 * they send and show. The tables run one scenario for many kinds, so a row holds just what
 * differs: the pages, the type, the label of the button and the additional keys. Single tests
 * cover the switch on seal applications, the adjusted authority and the daily purchase.
 */
import { expect, test, vi } from 'vitest'
import { openScreen, settle } from '@/test/kit'
import { createSandbox } from '~/sandbox/app'

const home = '/pages/home/homeAgency/page/'
/**
 * The filter's placeholders, which the lists send as the dates until the user picks some.
 */
const dates = { startDate: '请选择开始时间', endDate: '请选择结束时间' }
/**
 * Expected in a decision when nobody has signed: the key is sent with an empty value.
 */
const signed = { imageurl: '' }
const record = {
  id: 4200,
  uuid: 'proc-4200',
  status: 0,
  username: '苏以宁',
  deptName: '成本合约部',
}

// Columns: list page, detail page, type sent to the back-end, the list's query besides the dates,
// label of the agree button, and the keys of the decision besides id, opinion and type.
test.each([
  [
    'stampUse/stampUse',
    'stampUse/stampUseDsp',
    'seal',
    { type: '' },
    '同意',
    { ...signed, radio: '' },
  ],
  ['subSeal/subSeal', 'subSeal/subSealDsp', 'sub-seal', { type: '' }, '同意', signed],
  [
    'accountbank/accountbank',
    'accountbank/accountBankDsp',
    'account-bank',
    { type: '' },
    '确定',
    signed,
  ],
  ['emailSend/emailSend', 'emailSend/emailSendDsp', 'email_send', { type: '' }, '确定', {}],
  ['cardpring/cardpring', 'cardpring/cardPringDsp', 'card-printing', {}, '确定', signed],
  [
    'suggestion/suggestion',
    'suggestion/suggestionDsp',
    'work-suggestion',
    { type: '' },
    '同意',
    signed,
  ],
  [
    'preapproval/preapproval',
    'preapproval/preapprovalDsp',
    'pre-approval',
    { type: '' },
    '同意',
    {},
  ],
  ['reception/reception', 'reception/rcpDsp', 'accept', { type: 'accept' }, '同意', signed],
  [
    'receptionCar/receptionCar',
    'receptionCar/receptionCarDsp',
    'reception-car',
    {},
    '同意',
    signed,
  ],
  ['receptionWine/receptionWine', 'receptionWine/wineDsp', 'reception-wine', {}, '同意', signed],
  [
    'notification/notification',
    'notification/notificationDsp',
    'notification-and-signature',
    { type: '' },
    '同意',
    signed,
  ],
  [
    'submission/submission',
    'submission/submissionDsp',
    'submission-and-signing',
    {},
    '同意',
    signed,
  ],
  ['signing/signing', 'signing/signingDsp', 'system-signing', {}, '同意', signed],
  [
    'nonstandard/nonstandard',
    'nonstandard/nonstandardDsp',
    'non-standard',
    { type: '' },
    '同意',
    signed,
  ],
  ['itemprogram/itemprogram', 'itemprogram/itemprogramDsp', 'item-program', {}, '同意', {}],
  [
    'startprogram/startprogram',
    'startprogram/startprogramDsp',
    'start-program',
    {},
    '同意',
    signed,
  ],
  [
    'changeprogram/changeprogram',
    'changeprogram/changeprogramDsp',
    'change-program',
    { type: '' },
    '确定',
    {},
  ],
  [
    'membervisit/membervisit',
    'membervisit/membervisitDsp',
    'member-visit',
    { type: '' },
    '同意',
    signed,
  ],
  [
    'equipmentRepair/equipmentRepair',
    'equipmentRepair/equipmentRepairDsp',
    'equipment-repair',
    { type: '' },
    '确定',
    signed,
  ],
])('%s sends its own query and decision', async (...[list, detail, type, query, agree, more]) => {
  const lists = await openScreen(home + list)
  await lists.see('条)') // the first page of a run loads slowly
  // Looks at the latest request, and retries because the list may still be sending it.
  await vi.waitFor(() => expect(lists.requests.at(-1)?.query).toEqual({ ...dates, ...query }))

  const { tap, type: write, requests, sandbox } = await openScreen(home + detail, { record })
  await write('请输入内容', '好')
  await tap(agree)
  const body = { id: 4200, approveDesc: '好', type, ...more }
  // Throws while no decision has been sent yet; waitFor catches that and tries again.
  const decision = () => requests.find(({ path }) => path.endsWith('/agree'))!.body as object
  await vi.waitFor(() => expect(decision()).toEqual(body))
  // toEqual treats a key that holds undefined like a missing one, so the key names are compared as
  // well.
  expect(Object.keys(decision()).sort()).toEqual(Object.keys(body).sort())
  // Comparing the whole list also proves that the details are requested exactly once.
  expect(
    requests.filter(({ path }) => path.endsWith('getDetailById')).map(each => each.body),
  ).toEqual([{ id: 4200, type }])
  expect(sandbox.unknown).toEqual([])
})

test('a seal application goes on to the chairman only while the switch is on', async () => {
  const bodies: unknown[] = []
  const sandbox = createSandbox()
  // The screen needs the uuid of a seal application that exists in the sandbox.
  const { uuid } = sandbox.world.applications.find(({ kind }) => kind === 'seal')!
  const screen = await openScreen(
    `${home}stampUse/stampUseDsp`,
    { record: { ...record, uuid } },
    {
      sandbox,
      // Records the choice and then fails every decision, so that the same screen can send several
      // in a row. Returning undefined leaves other requests to the sandbox.
      answer: async request => {
        if (!request.url.endsWith('/agree')) return undefined
        bodies.push(((await request.json()) as { radio: string }).radio)
        throw new Error('no network')
      },
    },
  )
  const agree = async () => {
    await screen.tap('同意')
    await settle()
  }
  const turn = () => screen.tap('是否呈总经理/董事长审批')
  await screen.type('请输入内容', '请审批')
  await turn()
  await agree()
  await screen.tap('集团董事长')
  await agree()
  await turn()
  await agree()
  // First the switch is on but nobody is selected, then the chairman is selected, and finally
  // turning the switch off empties the choice again.
  expect(bodies).toEqual(['', '集团董事长', ''])
})

// Each row gives a detail page, the data in the response, a text that must appear and a pattern
// that must not. For the bank account, 账号 has a value and stays, whereas the missing 开户公司 and the
// empty 经办人意见 vanish with their labels. For the car, a missing end date leaves nothing after 至,
// but a day count of 0 is still printed.
test.each([
  [
    'accountbank/accountBankDsp',
    { account: '6210', applysuggestion: '' },
    '账号\n6210\n',
    /开户公司|经办人意见|领导批示/,
  ],
  ['preapproval/preapprovalDsp', null, '经办人意见', /参展/],
  ['itemprogram/itemprogramDsp', { filename: '' }, '需求简介', /附件信息/],
  ['stampUse/stampUseDsp', {}, '印章申请表', /印章名称/],
  ['subSeal/subSealDsp', {}, '经办人', /印章申请表/],
  [
    'receptionCar/receptionCarDsp',
    { date: '2024-03-01', day: 0 },
    '2024-03-01至，共计0天',
    /undefined|null/,
  ],
])('missing values are left out or stay empty: %s', async (detail, data, shown, missing) => {
  const screen = await openScreen(
    home + detail,
    { record: { ...record, status: 1 } },
    {
      answer: ({ url }) =>
        url.endsWith('getDetailById') ? Response.json({ code: 200, data }) : undefined,
    },
  )
  // Waits for the opinions first; otherwise the check for absent text could pass on a page that
  // hasn't loaded.
  await screen.see('审核意见(2)')
  expect(screen.text()).toContain(shown)
  expect(screen.text()).not.toMatch(missing)
})

// The fourth column is the path segment of the endpoints, which can differ from the list's type:
// authAdj uses adjAuth, and dailyPurchase uses purchase.
test.each([
  ['borrow/borrow', 'borrow/borrowDsp', 'borrow', 'borrow', '同意', {}],
  ['change/change', 'change/changeDsp', 'change', 'change', '确定', dates],
  ['insurance/insurance', 'insurance/insuranceDsp', 'insurance', 'insurance', '同意', dates],
  ['authAdj/authAdj', 'authAdj/authAdjDsp', 'authAdj', 'adjAuth', '确定', dates],
  ['dailyPurchase/dailyPurchase', 'dailyPurchase/dPurDsp', 'dailyPurchase', 'purchase', '确定', {}],
])('%s uses its own endpoints', async (...[list, detail, type, place, agree, query]) => {
  const lists = await openScreen(home + list)
  await lists.see('(3条)')
  expect(lists.requests.at(-1)!.query).toEqual({ type, ...query })

  const waits = { record: { ...record, status: null }, isView: 1 }
  const screen = await openScreen(home + detail, waits)
  // The leading space is deliberate input: the body below must contain the opinion untrimmed.
  await screen.type('请输入内容', ' 好')
  await screen.tap(agree)
  const paths = () => screen.requests.map(({ path }) => path)
  await vi.waitFor(() => expect(paths()).toContain(`/colligate/api/${place}/agree`))
  expect(paths()).toContain(`/colligate/api/${place}/4200`)
  // Unlike the kinds in the first table, these send no type, since the path already tells them
  // apart.
  expect(screen.requests.find(({ path }) => path.endsWith('/agree'))!.body).toEqual({
    id: 4200,
    approveDesc: ' 好',
  })
})

test('the adjusted authority and the reason appear under their own headings', async () => {
  const form = { applyType: '1', afApprovalAuth: '十万元以内', locus: '分工调整' }
  const screen = await openScreen(
    `${home}authAdj/authAdjDsp`,
    { record: { ...record, status: 2 } },
    {
      // Replaces only the details of this record; the sandbox answers the rest.
      answer: ({ url }) =>
        url.endsWith('/adjAuth/4200') ? Response.json({ code: 200, data: form }) : undefined,
    },
  )
  await screen.see('申请类型\n新增')
  // 收起 is the toggle between each heading and its text. The reason comes from the key locus.
  await screen.see('调整后审批权限\n收起\n十万元以内\n调整原因\n收起\n分工调整')
})

test('a daily purchase can only be decided when opened from the pending tab', async () => {
  const screen = await openScreen(`${home}dailyPurchase/dPurDsp`, { record, isView: 2 })
  await screen.see('采购列表')
  // The absence checks below mean something only after the page has loaded this far.
  await screen.see('审核意见(2)')
  expect(screen.text()).not.toMatch(/领导批示|附件信息/)
})
