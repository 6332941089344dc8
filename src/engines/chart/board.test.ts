import { afterEach, expect, test, vi } from 'vitest'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { registerPages } from '@/screens/pages'
import { openScreen, settle } from '@/test/kit'
import type { Board, Selection, Dated, Metric } from './board'
import BoardPage from './BoardPage.vue'
import { checkWindowLock } from './periods'

interface Row extends Dated {
  who: string
  now: number
  all?: number
  sum?: number
  title?: string
}
type Asked = Selection & {
  kind: string
  give: (answer: Partial<ApiResponse<Row[]>>) => Promise<unknown>
}

/** Opens a board whose responses are sent by the test. */
async function openBoard(more: Partial<Board<Row>> = {}, ...kinds: Partial<Metric<Row>>[]) {
  const asked: Asked[] = []
  const load = (kind: string) => (choice: Selection) =>
    new Promise<ApiResponse<Row[]>>(resolve =>
      asked.push({
        ...choice,
        kind,
        give: async answer => (resolve({ code: 200, ...answer }), await settle()),
      }),
    )
  const kindOf = (kind: Partial<Metric<Row>>, name = kind.name ?? '收入'): Metric<Row> => ({
    name,
    heading: name,
    member: 'who',
    value: ['now', 'all'],
    unit: '万元',
    columns: [
      ['排名', 'ranking', 50],
      ['名称', 'name', 100],
      ['数值', 'score', 100],
    ],
    load: load(name),
    ...kind,
  })
  const board: Board<Row> = {
    label: '公司',
    all: '全部',
    members: async () => ['甲', '乙', '丙'].map(name => ({ id: name, name: `${name}公司` })),
    ...more,
    metrics: [{}, ...kinds].map(kind => kindOf(kind)),
  }
  const page = { default: BoardPage, props: { board: () => board } }
  registerPages([{ path: '/board', load: async () => page }], async () => [])
  const screen = await openScreen('/board')
  await vi.waitFor(() => expect(document.querySelector('.chart svg')).toBeTruthy())
  return {
    ...screen,
    asked,
    ranking: () => [...document.querySelectorAll('.cell')].map(cell => cell.textContent),
  }
}
afterEach(() => void vi.useRealTimers())

const rows = (date: string, ...values: (number | undefined)[]): Row[] =>
  values.flatMap((now, i) => (now === undefined ? [] : [{ date, who: '甲乙丙'[i]!, now }]))

const isClosed = (text: string) =>
  [...document.querySelectorAll('button')].find(button => button.textContent === text)!.disabled

const labels = () => [...document.querySelectorAll('.chart svg text')]
const inChart = (...texts: string[]) =>
  vi.waitFor(() =>
    expect(labels().map(label => label.textContent)).toEqual(expect.arrayContaining(texts)),
  )
async function tapLabel(text: string) {
  await inChart(text)
  const label = labels().find(each => each.textContent === text)!
  const [, x, y] = /translate\(([\d.]+) ([\d.]+)/.exec(label.getAttribute('transform')!)!
  const at = { bubbles: true, offsetX: Number(x), offsetY: Number(y) + 6 }
  for (const type of ['mousedown', 'mouseup', 'click'])
    label.closest('svg')!.parentElement!.dispatchEvent(new MouseEvent(type, at))
  await settle()
}

test('a board opens with one request, and always shows the response to the latest selection', async () => {
  const { asked, tap, see, text } = await openBoard()
  expect(asked).toMatchObject([{ type: 'year', time: 'current', pageNum: 1, pageSize: 4 }])
  expect(asked[0]!.members.map(({ id }) => id)).toEqual(['甲', '乙', '丙'])
  await tap('累计')
  await tap('月')
  expect(asked.slice(1)).toMatchObject([
    { type: 'year', time: 'total' },
    { type: 'month', time: 'total', pageSize: 12 },
  ])
  await asked[2]!.give({ data: rows('2025-3', 1) })
  await asked[0]!.give({ data: rows('2025', 2) })
  await asked[1]!.give({ data: [] })
  await see('2025年3月累计收入情况')
  expect(text()).toContain('甲公司')
})

test('the chart resizes when the screen rotates', async () => {
  const observed = new Map<Element, (entries: object[]) => void>()
  class Observer {
    constructor(readonly changed: (entries: object[]) => void) {}
    observe(element: Element) {
      observed.set(element, this.changed)
    }
    disconnect() {}
  }
  vi.stubGlobal('ResizeObserver', Observer)
  await openBoard()
  const svg = () => document.querySelector('.chart svg')!
  for (const [element, changed] of observed)
    if (element.contains(svg())) changed([{ contentRect: { width: 700, height: 300 } }])
  expect(svg().getAttribute('width')).toBe('700')
})

test('an empty page disables paging further, and a failed request keeps the chart and can be retried', async () => {
  const board = await openBoard()
  const { asked, tap, see } = board
  await asked[0]!.give({ data: rows('2024', 5) })
  await inChart('2024', '万元')
  await tap('上一页')
  await asked[1]!.give({ data: [] })
  expect([asked[1]!.pageNum, isClosed('上一页'), isClosed('下一页')]).toEqual([2, true, false])
  await vi.waitFor(() => expect(labels()).toEqual([]))
  await tap('下一页')
  await asked[2]!.give({ data: rows('2024', 5) })
  await tap('查询：4年')
  await board.pick('3年')
  await asked[3]!.give({ code: 500 })
  await see('没有加载出来')
  await inChart('2024')
  await tap('重试')
  expect(asked.slice(2)).toMatchObject([
    { pageNum: 1 },
    { pageSize: 3 },
    { pageSize: 3, pageNum: 1 },
  ])
  await asked[4]!.give({ data: rows('2024', 5) })
  await see('2024年当期收入情况')
})

test('tapping a period shows its ranking, without the members that have no value', async () => {
  const { asked, see, ranking } = await openBoard({}, {})
  await asked[0]!.give({ data: [...rows('2025', 3, undefined, 4), ...rows('2024', 1, 2, 1)] })
  await see('2025年')
  expect(ranking()).toEqual(['1', '2', '丙公司', '4', '甲公司', '3'])
  await tapLabel('2024')
  await see('2024年当期收入情况')
  expect(ranking()).toEqual(['1', '2', '3', '乙公司', '2', '甲公司', '1', '丙公司', '1'])
  expect(asked).toHaveLength(1)
})

test('the chart is drawn even if a period has no ranking', async () => {
  const { asked, see, text, tap, ranking } = await openBoard(
    { groupSize: 2 },
    { name: '支出', includeRow: () => false, summary: () => '合计0' },
  )
  await see('加载中...')
  await asked[0]!.give({ data: rows('2025', 3, 2, 1) })
  expect(text()).not.toContain('丙公司')
  await tap('后2名')
  expect(text()).toMatch(/乙公司[^]*丙公司/)
  await tap('支出')
  await asked[1]!.give({ data: rows('2023', 3, 2) })
  await inChart('2023')
  expect(ranking()).toEqual([])
  expect(text()).toContain('暂无数据')
  expect(text()).not.toMatch(/加载中|合计/)
})

test('a table can have its own request, which is sent for each selected period', async () => {
  const periods: [string, (row: Row) => void][] = []
  const load = (_choice: Selection, period: string) =>
    new Promise<Row[]>(resolve => periods.push([period, row => resolve([row])]))
  const cells = ({ title }: Row) => ({ name: title })
  const { asked, tap, see, text } = await openBoard({}, { name: '明细', loadRows: load, cells })
  await tap('明细')
  await asked.at(-1)!.give({ data: [...rows('2025', 1), ...rows('2024', 1)] })
  await tapLabel('2024')
  expect(periods.map(([period]) => period)).toEqual(['2025', '2024'])
  periods[1]![1]({ date: '2024', who: '甲', now: 7, title: '一号合同' })
  periods[0]![1]({ date: '2024', who: '甲', now: 7, title: '旧合同' })
  await see('一号合同')
  expect(text()).not.toContain('旧合同')
})

test('a chart with many lines names some of them, even if no table row belongs to one', async () => {
  const names = [...'甲乙丙丁戊己庚辛壬癸子']
  const { asked } = await openBoard(
    { start: { metric: 1 }, members: async () => names.map(name => ({ id: name, name })) },
    { name: '项目', loadRows: async () => [{ date: '2025', who: '一期', now: 1 }] },
  )
  await asked[0]!.give({ data: names.map(who => ({ date: '2025', who, now: 1 })) })
  const named = () => [...document.querySelectorAll('.chart li')].map(each => each.textContent)
  await vi.waitFor(() => expect(named()).toEqual(names.slice(0, 5)))
})

test('a failed table request can be retried for the same period', async () => {
  const periods: string[] = []
  const load = async (_choice: Selection, period: string) => {
    periods.push(period)
    if (periods.length === 2) throw new RequestFailure('no network')
    return rows(period, 7)
  }
  const { asked, tap, see, text } = await openBoard(
    { start: { metric: 1 } },
    { name: '明细', loadRows: load },
  )
  await asked[0]!.give({ data: [...rows('2025', 1), ...rows('2024', 1)] })
  await tapLabel('2024')
  await tap('重试')
  await see('甲公司')
  expect([periods, asked.length]).toEqual([['2025', '2024', '2024'], 1])

  periods.length = 1
  await tapLabel('2025')
  await see('没有加载出来')
  await tap('收入')
  await asked[1]!.give({ data: rows('2025', 1) })
  await see('2025年当期收入')
  expect(text()).not.toContain('没有加载出来')
})

test('clearing the selection requests no members, or keeps the shown data', async () => {
  for (const keepsWhenEmpty of [false, true]) {
    const { asked, tap } = await openBoard({ keepsWhenEmpty })
    await tap('全部')
    await tap('累计')
    expect(asked.slice(1).map(({ members }) => members)).toEqual(keepsWhenEmpty ? [] : [[]])
    await tap('选择公司')
    await tap('丙公司')
    await tap('乙公司')
    expect(asked.at(-1)!.members.map(({ id }) => id)).toEqual(['乙', '丙'])
  }
})

test('a board opens with its initial selection, and a kind with its own members selects all of them', async () => {
  const members = async () => [{ id: '乙', name: '乙店' }]
  const start = { metric: 1, time: 1, period: 2, member: '丙', shownPeriod: 0 }
  const { asked, tap, see } = await openBoard(
    { start },
    { name: '支出', totalPeriods: ['year', 'month'] },
    { name: '门店', members },
  )
  expect(asked).toMatchObject([
    { kind: '支出', time: 'total', type: 'year', members: [{ id: '丙' }] },
  ])
  await asked[0]!.give({ data: [...rows('2025', 1, 1, 1), ...rows('2024', 1, 1, 1)] })
  await see('2024年累计')
  await tap('门店')
  await see('全部')
  expect(asked.slice(1)).toMatchObject([{ kind: '门店', members: [{ id: '乙' }] }])
})

test('a board can page by date range, and rank the records behind its lines', async () => {
  vi.useFakeTimers({ now: new Date(2025, 5, 15), toFake: ['Date'] })
  const contracts = [
    { who: '乙', sum: 100, title: '维修合同' },
    { who: '乙', sum: 200, title: '供货合同' },
    { who: '丙', sum: 300, title: '租赁合同' },
  ].map(row => ({ ...row, date: '2025', now: 1 }))
  const tapped: object[] = []
  const { asked, tap, see, ranking } = await openBoard(
    { start: { metric: 1 }, lock: checkWindowLock, note: '(不含税)' },
    {
      name: '合同',
      loadRows: async () => contracts,
      rankedBy: ['sum'],
      cells: ({ title }) => ({ name: title }),
      open: ({ row }) => tapped.push(row.record),
    },
  )
  expect(asked).toMatchObject([{ startDate: '2021-01-01', endDate: '2025-06-15' }])
  await asked[0]!.give({ data: rows('2025', 1, 2, 1) })
  await see('合同情况\n(不含税)')
  expect(ranking().filter(text => text!.endsWith('合同'))).toEqual([
    '租赁合同',
    '供货合同',
    '维修合同',
  ])
  const [first, ...others] = [...document.querySelectorAll<HTMLElement>('.square')].map(
    ({ style }) => style.background,
  )
  expect(others).toEqual([others[0], others[0]])
  expect(first).not.toBe(others[0])
  await tap('供货合同')
  expect(tapped).toEqual([contracts[1]])

  await tap('下一页')
  await asked[1]!.give({ data: rows('2028', 1) })
  expect(isClosed('下一页')).toBe(false)
  await tap('下一页')
  await asked[2]!.give({ data: rows('2032', 1) })
  expect(asked[2]).toMatchObject({ startDate: '2029-01-01', endDate: '2033-12-31' })
  expect([isClosed('上一页'), isClosed('下一页')]).toEqual([false, true])
})

test.each([false, true])(
  'paging keeps the position of the tapped period, or the initial one if it is fixed: %s',
  async staysAtPlace => {
    const { asked, tap, see, text } = await openBoard({
      start: { shownPeriod: 1 },
      resetsPeriod: staysAtPlace,
    })
    const years = (...all: number[]) => all.flatMap(year => rows(String(year), 1))
    await asked[0]!.give({ data: years(2021, 2022, 2023) })
    await see('2022年当期')
    await tapLabel('2023')
    await see('2023年当期')
    await tap('上一页')
    await asked[1]!.give({ data: years(2017, 2018, 2019) })
    await see(staysAtPlace ? '2018年当期' : '2019年当期')
    await tap('上一页')
    await asked[2]!.give({ data: years(2016) })
    await inChart('2016')
    expect(text()).toContain('\n排名情况\n')
  },
)

test('a board can keep its page when the period type changes, and have its own ranking title', async () => {
  const { asked, tap, see } = await openBoard(
    { keepsPage: true, start: { metric: 1 } },
    {
      name: '考核',
      heading: period => `${period}年度考核`,
      periods: ['year', 'month'],
      value: ['now'],
    },
  )
  await asked[0]!.give({ data: rows('2024', 1) })
  await see('2024年度考核')
  await tap('上一页')
  await tap('月')
  expect(asked.at(-1)).toMatchObject({ type: 'month', pageNum: 2, pageSize: 12 })
})

test('a board can be filtered by date range, and chart another column of its table', async () => {
  vi.useFakeTimers({ now: new Date(2025, 5, 15), toFake: ['Date'] })
  const ranges: string[] = []
  const answer = [
    { date: '2024', who: '甲', now: 60, sum: 5 },
    { date: '2025', who: '甲', now: 80, sum: 5 },
    { date: '2025', who: '乙', now: 70, sum: 9 },
  ]
  const screen = await openBoard(
    { start: { metric: 1 }, range: {}, restarts: 'times' },
    {
      name: '收取率',
      unit: '收取率(%)',
      columns: [
        ['单位', 'name', 100],
        ['收取率', 'now', 100],
        ['应收', 'sum', 100],
      ],
      summary: () => '整体收缴率75%',
      charts: { 收取率: {}, 应收: { value: ['sum'], unit: '应收(元)', summary: undefined } },
      load: async ({ startDate, endDate }) => (ranges.push(`${startDate} ${endDate}`), answer),
    },
  )
  const { tap, see, ranking, text } = screen
  await see('整体收缴率75%')
  await inChart('收取率(%)')
  expect(ranking()).toEqual(['甲公司', '乙公司', '80', '5', '70', '9'])
  await tapLabel('2024')
  await tap('应收')
  await inChart('应收(元)')
  expect(ranking()).toEqual(['乙公司', '甲公司', '70', '9', '80', '5'])
  expect(text()).not.toMatch(/查询|整体/)
  await tap('月')
  await tap('开始时间 2022-06')
  await screen.pick('2024', '02')
  await tap('月')
  await tap('月') // already reset: no request
  expect(ranges).toEqual(['2022 2025', '202206 202506', '202402 202506', '202206 202506'])
  await inChart('收取率(%)')
  await tap('累计')
  await tap('收入')
  expect(screen.asked).toMatchObject([{ kind: '收入', type: 'month', time: 'current' }])
})
