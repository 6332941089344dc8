import { expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { figureOf, figuresOf } from './monthReport'

const rank = '/pages/modules/officeAuto/blocAssess/assessRank/'
const report = `${rank}month`

test.each([
  ['万元', 12.1, '13万元'],
  ['万元', '-1.5', '-1万元'],
  ['次', undefined, '0次'],
  ['份', null, '0份'],
  ['%', '6.85%', '6.85%'],
  ['%', undefined, '0%'],
])('formats a figure in %s that was sent as %s', (unit, sent, shown) => {
  expect(figureOf(['', unit, 'sent'], { sent })).toBe(shown)
})

test('opens the table of a theme, and offers a retry for figures that failed to load', async () => {
  const query = { name: '党政综合部', date: '2024-05', companyId: '115' }
  const answers: Record<string, unknown> = {
    'statistic/meet': { code: 200, data: { totalNum: 31, monthNum: 7 } },
    'statistic/seal': { code: 500, msg: '系统繁忙' },
  }
  const screen = await openWithResponses(report, query, answers)
  await screen.see('党政综合部2024-05月考核')
  await screen.see('31次')
  expect(screen.sent('').map(({ path, query: asked }) => [path.split('/').pop(), asked])).toEqual(
    ['meet', 'sfw', 'seal', 'hrInfo'].map(endpoint => [endpoint, { date: '202405' }]),
  )
  answers['statistic/seal'] = { code: 200, data: { total: 58 } }
  await screen.tap('有数据没有加载出来，点击重试')
  await screen.see('58次')
  expect(screen.sent('statistic/meet')).toHaveLength(1)
  expect(screen.text()).not.toContain('点击重试')
  await screen.tap('薪酬工作')
  expect(screen.stack.top.value!.path).toBe(report)
  await screen.tap('收发文')
  expect(screen.stack.top.value!.path).toBe(`${rank}table/sw/sw`)
  expect(screen.stack.top.value!.query).toEqual(query)
})

test('keeps the figures of contracts if the list of themes arrives after them', async () => {
  const items = [{ key: '已结案', val: '4件' }]
  let respond: (answer: Response) => void = () => {}
  const screen = await openScreen(
    report,
    { name: '法务部', date: '2024-05' },
    {
      answer({ url }) {
        if (url.includes('lawIndict')) return new Promise(resolve => (respond = resolve))
        return Response.json({ code: 200, data: { totalCheckNum: 9, totalMoneyNum: 12.1 } })
      },
    },
  )
  await vi.waitFor(() => expect(screen.text()).toContain('月考核'))
  const names = ['起诉', '应诉', '协助', '合同', '招标']
  respond(Response.json({ code: 200, data: names.map(name => ({ name, items })) }))
  await screen.see('协助')
  expect(screen.text().match(/4件|9件|13万元/g)).toEqual([
    ...['4件', '4件', '4件'],
    ...['9件', '13万元', '9件', '13万元'],
  ])
})

test('shows the figures sent with a theme until the requested ones have loaded', () => {
  const theme = { name: '合同管理', endpoint: 'law', figures: [['累计审核', '件', 'all']] as const }
  const items = [
    { key: '审核总数', val: '2件' },
    { key: '金额', val: '8万元' },
  ]
  const shown = (answer?: object) =>
    figuresOf({ ...theme, figures: [...theme.figures] }, answer as never, items)
  expect(shown()).toEqual([
    ['审核总数', '2件'],
    ['金额', '8万元'],
  ])
  expect(shown({ all: 9 })).toEqual([
    ['审核总数', '9件'],
    ['金额', '8万元'],
  ])
})

test('shows an empty report for a department without themes', async () => {
  const screen = await openScreen(report, { name: '督察部', date: '2024-05' })
  await screen.see('数据为空')
  expect(screen.requests).toEqual([])
})

test('opens the report of December from the ranking in January, and lists months of the previous year', async () => {
  vi.useFakeTimers({ now: new Date('2027-01-31T10:00:00+08:00'), toFake: ['Date'] })
  try {
    const screen = await openScreen(`${rank}leaderboard`)
    await screen.tap('党政综合部')
    expect(screen.stack.top.value!.query).toEqual({ name: '党政综合部', date: '2026-12' })
    const grid = await openScreen(`${rank}index`)
    await grid.see('2026-02')
    await grid.tap('13')
    expect(grid.stack.top.value!.query).toEqual({
      name: '战略架构部',
      date: '2026-01',
      companyId: '124',
    })
  } finally {
    vi.useRealTimers()
  }
})
