import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const report = '/dev-api/trzzw/api/v2/report/'
const reportRequests = ({ requests }: Awaited<ReturnType<typeof openScreen>>) =>
  requests
    .filter(({ path }) => path.startsWith(report) && !path.endsWith('debtorList'))
    .map(({ path, body }) => [path.slice(report.length), body])

test('opens the financing projects of a company with the same selection', async () => {
  const screen = await openScreen('/pages/home/statisticalReport/index')
  await screen.tap('债务')
  await screen.see('当期融资余额情况')
  const all = { range: 'current', pageNum: 1, companyId: [11, 12, 13, 14, 15] }
  expect(reportRequests(screen)).toEqual([['debtorRepay', { ...all, type: 'year', pageSize: 4 }]])
  await screen.tap('还本付息')
  await screen.tap('累计')
  await screen.tap('月')
  await screen.see('月累计还本付息情况')
  expect(reportRequests(screen).at(-1)).toEqual([
    'debtorPay',
    { ...all, range: 'all', type: 'month', pageSize: 12 },
  ])

  await screen.see('(万元)\n1')
  await screen.tap('北渚新城')
  await screen.see('棚改专项借款')
  const one = { type: 'month', range: 'all', pageNum: 1, pageSize: 12, companyId: [13] }
  expect(reportRequests(screen).slice(-2)).toEqual([
    ['debtorPay', one],
    ['debtorProject', { ...one, dataType: 'debtorPay' }],
  ])
  expect(screen.text()).toMatch(/RZ20-006[^]*总还款.*亿元，总本金.*亿元，总利息.*万元/)
  await screen.tap('棚改专项借款')
  expect(screen.stack.ids.value).toHaveLength(2)
})

test('shows amounts in 亿元 without trailing zeros, and sums also where there are no rows', async () => {
  const rows = [
    { id: 12, date: 2024, amount: 200_000, balance: 123_456 },
    { id: 11, date: 2024, amount: 800_000, balance: 654_321 },
  ]
  const answer = ({ url }: Request) =>
    /debtorRepay|debtorProject/.test(url)
      ? Response.json({ code: 200, data: rows.map(row => ({ ...row, name: `项目${row.id}` })) })
      : undefined
  const dashboard = await openScreen('/pages/home/statisticalReport/index', {}, { answer })
  await dashboard.tap('债务')
  await dashboard.see(
    '岚栖控股\n80\n65.4321\n云麓园区\n20\n12.3456\n总债务金额100.00亿元，总债务余额77.78亿元',
  )
  const detail = '/pages/home/statisticalReport/compts/deptDetail'
  const projects = await openScreen(detail, { companyId: 12 }, { answer })
  await projects.see('项目12\n20\n12.35')

  const earlier = rows.map(row => ({ ...row, date: 2023 }))
  const none = await openScreen(
    detail,
    { companyId: 12 },
    {
      answer: request =>
        request.url.endsWith('debtorProject')
          ? Response.json({ code: 200, data: earlier })
          : answer(request),
    },
  )
  await none.see('总债务金额0.00亿元，总债务余额0.00亿元')
})
