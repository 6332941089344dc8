import { expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'

const tab = '/pages/home/statisticalReport/index'
const compts = '/pages/home/statisticalReport/compts'
type Screen = Awaited<ReturnType<typeof openScreen>>
/** Returns the parameters of the latest request, and as `of` the last segment of its path. */
const lastRequest = ({ requests }: Screen) => {
  const { path, method, body, query } = requests.at(-1)!
  return { of: path.split('/').at(-1), ...(method === 'GET' ? query : (body as object)) }
}
const answering =
  (endpoint: string, data: object[], more = {}) =>
  ({ url }: Request) =>
    url.split('?')[0]!.endsWith(endpoint) ? Response.json({ code: 200, data, ...more }) : undefined

const all = [131, 132, 137, 138, 141, 142, 201]
const year = new Date().getFullYear()
test.each<[board: string, taps: string, request: object]>([
  [
    '产业',
    '',
    { of: 'getPurchaseReportByCompany', type: 'year', companyId: all, pageNum: 1, pageSize: 4 },
  ],
  ['产业', '日 营业收入', { of: 'maoliYingyeInput', type: 'year', pageSize: 4 }],
  ['产业', '月 下一页', { of: 'getPurchaseReportByCompany', type: 'month', pageNum: 0 }],
  ['资产', '', { of: 'companyRentalRate', startDate: String(year - 3), dataTypes: null }],
  ['资产', '水费收取率 商铺', { of: 'companyWaterCollectionRate', dataTypes: ['3'] }],
  [
    '合同',
    '已审批',
    {
      of: 'findAddUpList',
      startDate: `${year}-01-01`,
      endDate: `${year}-12-31`,
      contractStatus: 2,
    },
  ],
  [
    '招标',
    '已审批 日',
    { of: 'getBidFileMoneyAndCount', type: 'day', pageSize: 30, procStatus: 2 },
  ],
  [
    '综合',
    '上一页 月',
    {
      of: 'company-comprehensive-info',
      companyId: all.join(','),
      type: 'month',
      pageNum: '2',
    },
  ],
])('%s requests what is selected: %s', async (board, taps, request) => {
  const screen = await openScreen(tab)
  await screen.tap(board)
  for (const tap of taps.split(' ').filter(Boolean)) {
    await vi.waitFor(() => expect(screen.text()).toMatch(/\d{4}年.*情况/))
    await screen.tap(tap)
  }
  await vi.waitFor(() => expect(lastRequest(screen)).toMatchObject(request))
})

test('requests the sums of contracts without a start date under 累计', async () => {
  const screen = await openScreen(tab)
  await screen.tap('合同')
  await screen.tap('累计')
  await screen.see('年累计在途合同情况')
  await vi.waitFor(() => expect(lastRequest(screen)).toMatchObject({ indicatorType: 2 }))
  expect(lastRequest(screen)).not.toHaveProperty('startDate')
})

const company = { companyId: 131, dateStr: '2024' }
test.each<[taps: string, word: string, rows: object[], shown: string[]]>([
  [
    '产业',
    'getPurchaseReportByCompany',
    [{ ...company, shouldAmount: 15_049, realityAmount: 10_051 }],
    ['2024年当期采购排名情况', '岚栖建工\n1.50\n1.01\n0.49'],
  ],
  [
    '合同',
    'findAddUpList',
    [
      { companyId: 131, totalAmount: 1_500_000, totalNum: 3 },
      { companyId: 132, totalAmount: 1_234_567, totalNum: 4 },
    ],
    ['云麓市政\n123.46\n4', '岚栖建工\n150\n3', '累计合同金额273.46万元，累计合同份数7'],
  ],
  [
    '招标',
    'getBidFileMoneyAndCount',
    [
      { ...company, currentNum: 2, currentAmount: 123_456 },
      { ...company, companyId: 132, currentNum: 3, currentAmount: 0 },
      { ...company, companyId: 137, currentNum: 1, currentAmount: 150_000 },
    ],
    [
      '2024年当期在途招标文件情况',
      '岚栖建工\n12.35\n2\n澄川园林\n15\n1\n总金额27.35万元，总招标文件份数3',
    ],
  ],
  [
    '综合',
    'company-comprehensive-info',
    [2.5, 0, 1.8, 3].map((currentAverageScore, i) => ({
      companyId: all[i],
      date: '2024',
      currentAverageScore,
    })),
    ['2024年度综合人员排名情况', '澄川园林\n1.8\n岚栖建工\n2.5\n青屿建筑\n3'],
  ],
  [
    '资产 租金收取率',
    'companyRentCollectionRate',
    [
      { companyId: 501, yearMonths: '2024', shouldFee: 0, realityFee: 0, rate: 0 },
      { companyId: 502, yearMonths: '2024', shouldFee: 0, realityFee: 0, rate: 0 },
    ],
    ['2024年当期租金收取率排名情况', '合计应收0.00万元，实收0.00万元，整体收缴率0%'],
  ],
])('%s shows the values of the response', async (taps, endpoint, rows, shown) => {
  const screen = await openScreen(tab, {}, { answer: answering(endpoint, rows) })
  for (const tap of taps.split(' ')) await screen.tap(tap)
  for (const text of shown) await screen.see(text)
})

test('keeps the ranking of parks when another column is charted, and opens the rooms of a park', async () => {
  const rows = [
    { villageId: 700, yearMonths: '202405', area: 90, unRent: 81, rate: 90 },
    { villageId: 701, yearMonths: '202405', area: 900, unRent: 90, rate: 10 },
  ]
  const screen = await openScreen(
    `${compts}/smart-park/smartParkDetail`,
    { companyName: '岚栖园区', companyId: 501, dataIndex: 0, timeIndex: 0, yearMothDayIndex: 1 },
    { answer: answering('villageRentalRate', rows) },
  )
  const ranking = '青梓科创园\n云栖科创园\n900\n90\n10%\n90\n81\n90%'
  await screen.see(ranking)
  await screen.see('合计资产面积0.10万平米，未出租0.02万平米，整体空置率17.27%')
  await screen.tap('建筑面积')
  await screen.see(ranking)
  await screen.tap('云栖科创园')
  await screen.see('房间号')
  expect(screen.stack.top.value!.query).toEqual({ villageId: '700', current: '0' })
})

test('the partners of a company open with the shown year, even if fewer years were shown', async () => {
  const screen = await openScreen(tab)
  await screen.tap('产业')
  await screen.see('剩余付款额\n1')
  await screen.tap('查询：4年')
  await screen.pick('2年')
  await screen.see('剩余付款额\n1')
  const [heading] = /\d+年当期采购排名情况/.exec(screen.text())!
  await screen.tap('岚栖建工')
  await screen.see('供应商名称')
  await screen.see(heading)
})

const law = '/pages/modules/organization/power/cappDsp'
const sheet = `${compts}/industry/contractDetail`
test.each([
  ['that the legal department has', [{ id: 9, name: '钢筋采购合同' }], law, { id: 9 }],
  ['that the legal department lacks', [], sheet, { contractSn: expect.any(String) }],
])('opens a contract %s from the purchases of a company', async (_, rows, path, record) => {
  // In January the sandbox has no purchases yet.
  vi.useFakeTimers({ now: new Date(new Date().getFullYear(), 5, 15), toFake: ['Date'] })
  const screen = await openScreen(
    tab,
    {},
    { answer: answering('law/statis/contractList', [], { rows }) },
  )
  await screen.tap('产业')
  await screen.see('剩余付款额\n1')
  await screen.tap('岚栖建工')
  await screen.see('供应商名称')
  const { query } = screen.stack.top.value!
  expect(query).toMatchObject({ companyId: '131', dataIndex: '0', currentTimeIndex: '3' })
  const [partner] = /\S+有限公司/.exec(screen.text())!
  await screen.tap(partner)
  await screen.see('合同时间')
  const [name] = /\S+\(\d+\)/.exec(screen.text())!
  const [date] = /\d{4}-\d\d-\d\d/.exec(screen.text())!
  await screen.tap(date)
  expect(screen.stack.top.value!.path).toBe(`${compts}/industry/purchaseContract`)
  await screen.tap(name)
  await vi.waitFor(() => expect(screen.stack.top.value!.path).toBe(path))
  expect(JSON.parse(screen.stack.top.value!.query.record!)).toMatchObject(record)
})

test("a contract that was decided from the board doesn't offer the decision again", async () => {
  let isDecided = 0
  const answer = ({ url }: Request) => {
    if (url.endsWith('/deal')) isDecided = 1
    else if (url.endsWith('/contractList')) {
      const contract = { id: 9, name: '顶管合同', currentAssigneeIsApproval: isDecided }
      return Response.json({ code: 200, rows: [contract] })
    } else if (!url.endsWith('/contract_new/9')) return
    return Response.json({ code: 200, data: { id: 9 } })
  }
  const screen = await openScreen(`${compts}/contractDetail`, { companyId: 131 }, { answer })
  await screen.tap('顶管合同')
  await screen.see('领导批示')
  await screen.tap('确定')
  await screen.see('操作成功')
  await screen.see('所有类型')
  await screen.tap('顶管合同')
  await screen.see('审核意见')
  expect(screen.text()).not.toContain('领导批示')
})

test('shows the tender documents of a company, their bid openings and the scores', async () => {
  const opening = {
    openBid: '2024-06-01',
    status: 2,
    purchaseBidResultDetailList: [{ unit: '鹿鸣建设', priceWithTax: 1234.5, scoreOrder: 1 }],
  }
  const file = {
    id: 6200,
    bidContentId: 1,
    dateStr: '20240512',
    bidName: '路灯采购',
    bidControlPrice: 125_000,
    bidResultCount: 7,
    purchaseBidResultList: [opening],
  }
  const counts = answering('GroupByType', [{ bidContentId: 1, dateStr: '202405', currentNum: 1 }])
  const files = answering('getBidFileDetail', [file, { ...file, id: 1, dateStr: '20240612' }])
  const screen = await openScreen(
    `${compts}/recruitmentDetail`,
    { companyName: '岚栖建工', companyId: 131, dataIndex: 1, timeIndex: 0, yearMothDayIndex: 1 },
    { answer: request => counts(request) ?? files(request) },
  )
  await screen.see('2024年05月当期已审批招标文件情况')
  await screen.see('岚栖建工\n路灯采购\n工程施工\n12.50\n7')
  await screen.tap('7')
  await screen.see('2024年05月开标情况')
  await screen.see('路灯采购\n2024-06-01\n流标\n暂无附件')
  await screen.tap('暂无附件')
  await screen.tap('流标')
  await screen.see('2024年05月开标综合得分汇总')
  await screen.see('鹿鸣建设\n1234.50')
})
