import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

const folder = '/pages/home/homeAgency/page/supplyChain'
const answers = {
  '/finiProdInbound/5': {
    code: 200,
    data: {
      id: 5,
      createBy: 'user7',
      inboundTime: '2026-03-01',
      status: 2,
      applyFileList: [{ url: '/a.png' }],
      finiProdInboundDetailsList: [
        { inboundSn: 'CP1', inboundNum: 3, price: 12.5 },
        null,
        { inboundNum: '2', price: 10 },
      ],
    },
  },
  '/finiProdOutbound/5': {
    code: 200,
    data: {
      id: 5,
      createBy: 'user7',
      finiProdOutboundDetailsList: [
        { outboundSn: 'CP1', outboundNum: 3, amount: 37.5, price: 1 },
        { outboundNum: 2, amount: 20 },
      ],
    },
  },
  '/contract/list': {
    code: 200,
    rows: [null, { id: 8, contractSn: 'HT8', context: '管件', supplierName: '青麓' }],
  },
  '/psi_inbound_type': { code: 200, data: [{ dictValue: '2', dictLabel: '生产入库' }] },
  '/todo/list': { code: 200, rows: [{ id: 5, contractId: '8', inboundSn: 'RK5' }], total: 3 },
  '/todo/approval': { code: 500, msg: '不行' },
}
test('finished products received show their totals, contract and type', async () => {
  const screen = await openWithResponses(`${folder}/finishedProducts/finishedProducts`, {}, answers)
  await screen.see('当前累计待审核成品入库单(3条)')
  expect(screen.sent('/todo/list')[0]!.body).toMatchObject({ inboundSn: null, inboundTime: null })
  await screen.tap('RK5')
  await screen.see(
    '汇总\n金额：57.5\t数量：5\n入库时间\n2026-03-01\n合同\nHT8 管件 青麓\n入库类型\n生产入库',
  )
  await screen.see('37.5\n')
  await screen.tap('CP1')
  await screen.see('内容\nCP1\n关闭')
  await screen.tap('关闭')
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('不行')
  expect(screen.sent('/todo/approval')[0]!.body).toEqual({
    approvalStatus: 1,
    businessId: 5,
    businessType: 'finiProdInbound',
    approvalDesc: '好',
    createBy: 'user7',
  })
})
test('finished products issued show the total of the amounts from the back-end', async () => {
  const screen = await openWithResponses(
    `${folder}/finiProdOutbound/dsp`,
    { record: { id: 5 }, isView: 2 },
    answers,
  )
  await screen.see('汇总\n金额：57.5\t数量：5\n出库时间\n合同\n')
  expect(screen.text()).not.toContain('领导批示')
})
test.each([
  ['finishedProducts/dsp', '/finiProdInbound/5'],
  ['finiProdOutbound/dsp', '/finiProdOutbound/5'],
])('%s: a document without goods comes to nothing', async (page, document) => {
  const screen = await openWithResponses(
    `${folder}/${page}`,
    { record: { id: 5 } },
    { ...answers, [document]: { code: 200, data: { id: 5 } } },
  )
  await screen.see('汇总\n金额：0\t数量：0')
})
