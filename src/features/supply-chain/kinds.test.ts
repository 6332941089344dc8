import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

const folder = '/pages/home/homeAgency/page/supplyChain'
const nothing = { code: 200, rows: [], total: 0 }

test.each([
  [
    'purchaseStatement',
    'purchaseStatement/purchaseStatement',
    { purchaseStatementSn: '', materialType: '', closingDate: '' },
  ],
  ['salesOrder', 'salesOrder/salesOrder', { salesOrderSn: '' }],
  ['settlement', 'settlement/settlement', { salesSettlementSn: '' }],
  ['inbound', 'inbound/inbound', { inboundSn: '', tradeTime: null }],
  ['outbound', 'outbound/outbound', { outboundSn: '', tradeTime: null }],
  ['transfer', 'materialTransfer/materialTransfer', { transferSn: '', tradeTime: null }],
  ['produce', 'production/production', { productionName: '', planDay: null, actualDay: null }],
  [
    'applyProducePlan',
    'productionPlan/productionPlan',
    { contractNo: '', productionType: '', structureType: '' },
  ],
  [
    'productionSchedule',
    'planningScheduling/planningScheduling',
    { contractNo: null, moldNumber: null, number: null, floor: null, planProduceTime: null },
  ],
  ['productRequire', 'productRequire/productRequire', { contractNo: null, batch: null }],
  ['benefitAssessment', 'benefitAssessment/benefitAssessment', { belongTime: '' }],
])('%s is requested with its own parameters', async (businessType, list, keys) => {
  const screen = await openWithResponses(`${folder}/${list}`, {}, { '/todo/list': nothing })
  await expect
    .poll(() => screen.sent('/todo/list')[0]?.body)
    .toEqual({ businessType, pageNum: 1, pageSize: 10, ...keys })
})

test('warehouse documents show type and specification from the list of goods, if it contains them', async () => {
  const data = {
    id: 5,
    outboundDetais: [
      { commodityId: 3, commodityName: '机制砂', smName: '城北仓', validQty: 40, amount: 96 },
      { commodityId: 9, commodityName: '旧料', depotQty: 0 },
    ],
  }
  const commodity = { id: '3', typeName: '砂石', specType: '中砂', measureUnit: '立方米' }
  const screen = await openWithResponses(
    `${folder}/outbound/dsp`,
    { record: { id: 5 }, isView: 1 },
    {
      '/psi/outbound/5': { code: 200, data },
      '/commodity/list': { code: 200, rows: [null, commodity] },
    },
  )
  await screen.see('城北仓\n机制砂\n砂石\n中砂\n立方米\n40')
  expect(screen.text()).toContain('旧料')
})

test('a collapsed plan still shows its goods, and its pictures open at the first one', async () => {
  const data = {
    id: 5,
    contractNo: 'HT5',
    applyFileList: [{ url: '/a.png' }, { url: '/b.png' }],
    finiProdInboundDetailsList: [{ finiProdName: '叠合板', inboundNum: 12 }],
  }
  const screen = await openWithResponses(
    `${folder}/productionPlan/dsp`,
    { record: { id: 5 }, isView: 2 },
    { '/psi/applyProducePlan/5': { code: 200, data } },
  )
  await screen.see('HT5')
  document.querySelector<HTMLElement>('.fold button')!.click()
  await expect.poll(screen.text).not.toContain('HT5')
  await screen.tap('12')
  await screen.see('内容\n12\n关闭')
  await screen.tap('关闭')
  await screen.tap('文件2')
  await screen.see('1 / 2')
})
