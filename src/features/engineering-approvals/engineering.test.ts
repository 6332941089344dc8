import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'
import { toFinancialNumerals } from './amounts'
import {
  applicationSteps,
  constructionSteps,
  firstStepsOf142,
  laterStepsOf142,
  paymentSteps,
  signedFields,
} from './signatureSteps'

const gcgl = '/pages/home/homeAgency/page/gcgl'
const history = {
  1: { taskName: '造价', userName: '方既明' },
  0: { taskName: '监理', userName: '江书遥', time: '9:00', type: 'agree' },
}
const row = {
  constructionId: 3,
  procInstanceId: 'p3',
  taskKey: 'asdAgent',
  constructionName: '北渚桥',
  applyType: 2,
}
const form = {
  id: 15,
  other: 'kept',
  constructionName: '北渚桥',
  applyAmount: 1050.2,
  shouldAmount: 100,
  asdSubAmount: 7,
}
const answers = {
  '/construction/todoList': {
    code: 200,
    rows: [row, { constructionName: '南桥', taskKey: 'fieldEngineerSubmit' }],
  },
  '/getConstructionConfirmByConstructionId/3': { code: 200, data: form },
  '/getConstructionInfo/3': {
    code: 200,
    data: { ...form, supervisorAmount: 40, costMonitorAmount: null },
  },
  '/historyList': { code: 200, data: history },
  '/constructionConfirmApproval': { code: 200, msg: '好了' },
  '/constructionApproval': { code: 200, msg: '好了' },
}
test('writes amounts in financial numerals', () => {
  const cases: [unknown, string][] = [
    [0, '零元整'],
    [1050.2, '壹仟零伍拾元贰角'],
    ['100000000', '壹亿元整'],
    [100010, '壹拾万零壹拾元整'],
    [0.05, '伍分'],
    [12.05, '壹拾贰元零伍分'],
    [null, ''],
    ['abc', ''],
  ]
  for (const [amount, words] of cases)
    expect([amount, toFinancialNumerals(amount).replace('角整', '角')]).toEqual([amount, words])
})
test("fills the signature fields of the first entry that matches the step's key", () => {
  const by = { sign: '/s.png', id: 7, name: '江书遥', opinion: '好' }
  expect(signedFields([constructionSteps], 'x-generalManager-2', by)).toEqual({
    generalManagerSign: '/s.png',
    generalManagerId: 7,
    generalManagerOpinion: '好',
  })
  expect(signedFields([constructionSteps], 'other', by)).toEqual({})
})
test('requires a signature for the sample audit, unless it is skipped', async () => {
  const screen = await openWithResponses(`${gcgl}/construction/list`, {}, answers)
  await screen.tap('南桥')
  await screen.see('请用电脑审批此节点')
  await screen.tap('勾选北渚桥')
  expect(document.querySelectorAll('[aria-checked=true]')).toHaveLength(1)
  await screen.tap('北渚桥')
  await screen.see('类别\n中介费\n工程合同编号')
  await screen.see('审核历史(2)')
  await screen.see('监理\n江\n书遥\n处理时间：9:00\n状态：同意')
  await screen.see('审减金额')
  await screen.tap('同意')
  await screen.see('请先完成签名')
  await screen.tap('跳过')
  await screen.see('你将跳过此次申请，您确定要这样操作吗？')
  await screen.tap('确定')
  await screen.see('好了')
  expect(screen.sent('/constructionConfirmApproval')[0]!.body).toEqual({
    ...form,
    applyAmountCN: toFinancialNumerals(1050.2),
    procInstanceId: 'p3',
    approvalFlag: 1,
    approvalOpinions: '未抽审',
    asdAgent: screen.sandbox.world.user.nickName,
    asdAgentId: screen.sandbox.world.user.userId,
    asdOpinion: '未抽审',
  })
})
test('requires the amount of the supervising company', async () => {
  const record = { ...row, taskKey: 'supervisorApproved', taskId: 't', taskName: '监理' }
  const screen = await openWithResponses(
    `${gcgl}/construction/detail`,
    { record, isView: 1 },
    answers,
  )
  await screen.see('监理部门审核款')
  await screen.type('请输入金额', '')
  await screen.tap('同意')
  await screen.see('请填写审核金额')
  await screen.type('请输入金额', '39')
  await screen.tap('同意')
  await screen.see('好了')
  expect(screen.sent('/constructionApproval')[0]!.body).toMatchObject({
    other: 'kept',
    supervisorAmount: '39',
    costMonitorAmount: null,
    taskId: 't',
    approvalFlag: 1,
    approvalOpinions: '',
  })
})

test('shows no audit amount and no skip button for a payment without audit', async () => {
  const record = { taskKey: 'asdAgent', constructionPayConfirmId: 3 }
  const screen = await openWithResponses(
    `${gcgl}/constructionPayConfirm/detail`,
    { record, isView: 1 },
    { '/constructionPayConfirm/3': { code: 200, data: form } },
  )
  await screen.see('签名区')
  expect(screen.text()).not.toMatch(/跳过|审减金额/)
})

test('fills the signature fields from all tables that have an entry for the step', () => {
  const by = { sign: '/s.png', id: 7, name: '江书遥', opinion: '好' }
  const tables = [paymentSteps, firstStepsOf142, laterStepsOf142]
  expect(signedFields(tables, 'groupChargeLeader', by)).toEqual({
    generalManagerSign: '/s.png',
    generalManagerId: 7,
    generalManagerOpinion: '好',
    groupChargeLeaderSign: '/s.png',
    groupChargeLeaderId: 7,
    groupChargeLeader: '江书遥',
    groupChargeLeaderOpinion: '好',
  })
  expect(signedFields([applicationSteps], 'constructionChargeLeader', by)).toEqual({
    constructionPresidentSign: '/s.png',
    constructionPresidentId: 7,
    constructionPresidentOpinion: '江书遥',
  })
})

const site = { id: 8, taskId: 't8', taskName: '分管领导' }
const siteDecision = { formId: 8, taskId: 't8', taskName: '分管领导', approvalFlag: 2 }
const flowForm = { id: 8, createBy: 'lin', kept: 1 }
const flowDecision = { approveStatus: 2, approveDesc: '不妥', businessId: 8, createBy: 'lin' }
const refusals: [page: string, path: string, body: object][] = [
  ['constructionOut/detail', 'approveConstructionOut', siteDecision],
  ['machineReturn/detail', 'approveMachineReturn', siteDecision],
  ['constructionSettlement/detail', 'approveConstructionSettlement', siteDecision],
  ['constructionDeposit/detail', 'approveDeposit', siteDecision],
  [
    'constructionPayConfirm/detail',
    'constructionPayConfirm/approval',
    { ...flowForm, procInstanceId: 'p8', approvalFlag: 2 },
  ],
  [
    'gcConstruction/gcConstructionConfirmDsp',
    'gcProjectFunds/approval',
    { ...flowDecision, approveType: 'gc_project_funds', approveImg: null },
  ],
  [
    'gcProjectFundsPay/gcProjectFundsPayDsp',
    'gcProjectFundsPay/approval',
    { ...flowDecision, approveType: 'gc_project_funds_pay', approveImg: null },
  ],
  [
    'gcProjectFundsSummary/gcProjectFundsSummaryDsp',
    'gcProjectFundsSummary/approval',
    { ...flowDecision, approveType: 'gc_projectFunds_summary', approveImg: null },
  ],
  [
    'pmVisaApprove/pmVisaApproveDsp',
    'pmVisaApprove/approval',
    { ...flowDecision, approveType: 'pmVisaApprove' },
  ],
]
test.each(refusals)('%s sends a rejection in its own format', async (page, path, body) => {
  const record = { ...site, procInstanceId: 'p8', constructionPayConfirmId: 8 }
  const screen = await openWithResponses(
    `${gcgl}/${page}`,
    { record, isView: 1 },
    { '/8': { code: 200, data: flowForm }, '/gcProjectFunds': { code: 200 } },
  )
  await screen.type(page.startsWith('pmVisa') ? '请输入内容' : '请输入审批意见', '不妥')
  await screen.tap('拒绝')
  await screen.tap('确定')
  await expect.poll(() => screen.sent(path)[0]?.body).toMatchObject(body)
  // Only an approval needs a signature, and waits for it.
  expect(screen.sent('/gcSignature/1024').length).toBeLessThan(2)
})

const funds = {
  id: 8,
  createBy: 'lin',
  currentApprovalNote: '计划统计部经办人',
  contractName: '南桥',
  psdSubAmount: 0,
}
test('requires a reduction, and sends no decision if saving it has failed', async () => {
  const answers = {
    '/gcProjectFunds/8': { code: 200, data: funds },
    '/gcSignature/1024': { code: 200, data: { imageUrlCode: '/sign.png' } },
    '/gcProjectFunds': { code: 500, msg: '金额超出合同' },
  }
  const screen = await openWithResponses(
    `${gcgl}/gcConstruction/gcConstructionConfirmDsp`,
    { record: { id: 8 }, isView: 1 },
    answers,
  )
  await screen.see('南桥')
  await screen.type('请输入审批意见', '同意')
  await screen.tap('同意')
  await screen.see('请填写审减金额')
  await screen.type('请输入审减金额', '12.5')
  await screen.tap('同意')
  await screen.see('金额超出合同')
  expect(screen.sent('/gcProjectFunds')[0]!.body).toEqual({ ...funds, psdSubAmount: '12.5' })
  expect(screen.sent('/approval')).toEqual([])
})

test('rejects a processed application later, with the previous opinion', async () => {
  const record = { taskKey: 'subCompanyAccounting', constructionApplyConfirmId: 8 }
  const data = { id: 8, instanceId: 'p8', type: 2, financeOpinion: '已核' }
  const works = [{ amountType: 1 }, { amountType: '2', builderName: '沈知行' }]
  const screen = await openWithResponses(
    `${gcgl}/constructionApplyConfirm/detail`,
    { record, isView: 2 },
    {
      '/constructionApply/8': {
        code: 200,
        data: { ...data, constructionApplyConfirmDetailList: works },
      },
      '/amount_type': {
        code: 200,
        data: [
          { dictValue: '1', dictLabel: '进度款' },
          { dictValue: '2', dictLabel: '结算款' },
        ],
      },
      '/historyList': { code: 200, data: history },
    },
  )
  await screen.see('款项类别\n进度款')
  await screen.see('款项类别\n结算款')
  await screen.see('中介单位项目负责人\n沈知行')
  expect(screen.text()).not.toContain('签名区')
  await screen.tap('拒绝')
  await screen.tap('确定')
  await expect
    .poll(() => screen.sent('/constructionApply/approval')[0]?.body)
    .toMatchObject({ ...data, approvalFlag: 2, approvalOpinions: '已核' })
})

test.each([
  ['gcConstruction/gcConstructionConfirmDsp', { code: 500, msg: '系统繁忙' }],
  ['construction/detail', { code: 200, msg: '没有数据' }],
])('sends no decision before the application has loaded: %s', async (page, answer) => {
  const record = { id: 8, constructionId: 8, taskKey: 'supervisorApproved' }
  const screen = await openWithResponses(`${gcgl}/${page}`, { record, isView: 1 }, { '/8': answer })
  await screen.type('请输入审批意见', '不妥')
  await screen.tap('拒绝')
  await screen.tap('确定')
  await screen.see('申请内容没有加载成功，请稍后重试')
  for (const path of ['/gcProjectFunds', '/approval', '/constructionConfirmApproval'])
    expect(screen.sent(path)).toEqual([])
})
