import { expect, test, vi } from 'vitest'
import { cleanUp } from '@/test/cleanups'
import { openScreen } from '@/test/kit'

const folder = '/pages/chainAssess/assessRank/'
const company = { mp: '1', companyId: '3', name: '云栖&建材' }

test('opens the details of a figure, and nothing from other cells', async () => {
  const document = (pdfUrl: string) => ['/pages/webview/index', { pdfUrl }] as const
  const total = { index: '合计', contract_sn: '/', file_url: '/x.pdf' }
  const contract = { index: 1, contractId: 8, contract_sn: 'HT-8', file_url: '/8.pdf', amount: 950 }
  /** The inert texts are tapped first, then the one that opens the target. */
  const cases: [
    page: string,
    query: Record<string, unknown>,
    data: unknown,
    inert: string[],
    tapped: string,
    target: readonly [string, object],
  ][] = [
    [
      'table/sale/sale',
      company,
      {
        col: [2024],
        data: [
          { ...total, amount1: 71 },
          { ...contract, amount1: 70 },
        ],
      },
      ['71', '/', '950'],
      '70',
      [`${folder}table/sale/year`, { ...company, year: '2024', contractId: '8' }],
    ],
    ['table/sale/sale', company, { col: [], data: [contract] }, [], 'HT-8', document('/8.pdf')],
    [
      'table/stock/year',
      { ...company, year: 2024 },
      { col: ['2024-05'], data: [{ ...contract, conformityNumber1: 40, unConformityNumber1: 6 }] },
      ['6', '950'],
      '40',
      [`${folder}table/stock/month`, { ...company, yearMonth: '2024-05', contractId: '8' }],
    ],
    [
      'table/purchase/month',
      { ...company, yearMonth: '2024-05' },
      {
        col: ['01'],
        data: [
          {
            index: 1,
            shouldAmount1: 31,
            shouldAmountFile1: ['/a.pdf', '/b.pdf'],
            unAmount1: 32,
            unAmountFile1: [],
            realityAmount1: 33,
          },
        ],
      },
      ['32', '33'],
      '31',
      document('/a.pdf,/b.pdf'),
    ],
    [
      'table/produce/year',
      { ...company, year: 2024 },
      {
        col: [3],
        data: [{ index: '合计', productionId: 5, contractNo: 'N', batch: 'B', quantity1: 9 }],
      },
      ['N'],
      '9',
      [
        `${folder}table/produce/month`,
        { ...company, yearMonth: '2024-03', productionId: '5', contractNo: 'N', batch: 'B' },
      ],
    ],
    [
      'table/produce/todo',
      { ...company, year: 2024 },
      [{ index: 1, contractNo: 'N', quantity: 0, planDay: 4 }],
      ['1'],
      '0',
      [`${folder}table/produce/plan`, { ...company, contractNo: 'N' }],
    ],
    [
      'table/check/check',
      { ...company, date: '2024-05' },
      { url: '/kpi.pdf', performanceList: [{ name: '回款率', targetValue: 90 }] },
      ['90'],
      '回款率',
      document('/kpi.pdf'),
    ],
    [
      'index',
      {},
      { col: ['2024年5月'], data: [{ companyId: 3, name: '云栖&建材', data: [0] }] },
      ['云栖&建材'],
      '0',
      [`${folder}month`, { ...company, date: '2024年5月' }],
    ],
  ]
  for (const [page, query, data, inert, tapped, [path, target]] of cases) {
    const { stack, tap } = await openScreen(folder + page, query, {
      answer: () => Response.json({ code: 200, data }),
    })
    for (const text of inert) await tap(text)
    expect(stack.top.value!.path).toBe(folder + page)
    await tap(tapped)
    expect([stack.top.value!.path, stack.top.value!.query]).toEqual([path, target])
    cleanUp()
  }
})

test('opens the previous month from the ranking, also in January', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2025-01-31T12:00:00') })
  const { stack, tap } = await openScreen(
    `${folder}leaderboard`,
    {},
    {
      answer: () =>
        Response.json({ data: [{ name: '/' }, { companyId: 3, name: '云栖&建材', sale1: 5 }] }),
    },
  )
  for (const text of ['/', '5', '云栖&建材']) await tap(text)
  vi.useRealTimers()
  expect(stack.top.value!.query).toEqual({ ...company, date: '2024-12' })
})

test('drills down from the sales of a year to the days of a month, with matching totals', async () => {
  const screen = await openScreen(`${folder}table/sale/sale`, company)
  const top = () => screen.stack.top.value!
  const answer = async (endpoint: string, query: Record<string, string>) => {
    const url = `/dev-api/psi/api/psi/${endpoint}?${new URLSearchParams(query)}`
    const response = await screen.sandbox.app.request(url, { headers: { authorization: 'test' } })
    return (await response.json()).data as { col: string[]; data: Record<string, number>[] }
  }
  const sold = (row: Record<string, number>, labels: string[], field: string) =>
    labels.reduce((total, _, i) => total + row[`${field}${i + 1}`]!, 0)

  const { data: byYear } = await answer('getSaleByYear', top().query)
  await screen.tap(String(byYear[0]!.amount1))
  await expect.poll(() => top().path).toBe(`${folder}table/sale/year`)
  const { col: months, data: byMonth } = await answer('getSaleByMonth', top().query)
  expect(sold(byMonth[0]!, months, 'amount')).toBe(byYear[0]!.amount1)

  const n = months.findIndex((_, i) => byMonth[0]![`amount${i + 1}`]) + 1
  await screen.tap(String(byMonth[0]![`amount${n}`]))
  await expect.poll(() => top().path).toBe(`${folder}table/sale/month`)
  const { col: days, data: byDay } = await answer('getSaleByDay', top().query)
  expect(sold(byDay.at(-1)!, days, 'shouldAmount')).toBe(byMonth[0]![`amount${n}`])
  await screen.see(String(byMonth[0]![`amount${n}`]))
})
