import { expect, test, vi } from 'vitest'
import { registerPages } from '@/screens/pages'
import { back, open } from '@/screens/stack'
import { openScreen } from '@/test/kit'
import { defineTable, type TabbedTables, type Table } from './table'

interface Row {
  room: string
  index: number | string
  total: number
  [due: `due${number}`]: number | string
}
const rooms: Table<Row> = {
  heading: ({ name }) => `${name}收缴统计`,
  request: ({ buildId }) => ['/rooms', { buildId, type: 2 }],
  isTotal: row => row.index === '合计',
  columns: [
    ['房号', 'room', { green: 'always' }],
    ['累计', 'total'],
  ],
  periods: [
    [
      '应收',
      'due',
      {
        green: 'above 0',
        open: ({ row, value, query, label, n }) =>
          value > 0 && open('/next', { room: row.room, label, n, buildId: query.buildId }),
      },
    ],
  ],
  periodTitle: year => `${year}年`,
}
const answers: unknown[] = []
/** Opens a table page whose requests get these responses in turn. */
async function openTable(table: Table<Row> | TabbedTables, ...given: unknown[]) {
  answers.splice(0, Infinity, ...given)
  const load = async () => ({
    default: (await import('./TablePage.vue')).default,
    props: { table },
  })
  registerPages([{ path: '/rooms-page', load }], async () => [])
  const asked: string[] = []
  const screen = await openScreen(
    '/rooms-page',
    { name: 'A&B栋', buildId: 7 },
    {
      async answer(request) {
        asked.push(request.url.replace(/^.*?\/rooms/, ''))
        const next = await answers.shift()
        if (!next) throw new TypeError('no network')
        return typeof next === 'string' ? new Response(next) : Response.json(next)
      },
    },
  )
  const green = () =>
    [...document.querySelectorAll<HTMLElement>('.cell')]
      .filter(cell => cell.style.color)
      .map(cell => cell.textContent)
  return { screen, asked, green, top: () => screen.stack.top.value! }
}
const period = (col: unknown[], ...data: Row[]) => ({ code: 200, data: { col, data } })

test('green cells open the next page, and going back reloads the periods', async () => {
  const { screen, asked, green, top } = await openTable(
    rooms,
    period(
      [2023, 2024],
      { room: '/', index: '合计', total: 91, due1: 61, due2: 62 },
      { room: '301', index: 1, total: 30, due1: 0, due2: '30' },
    ),
    period(['2025'], { room: '302', index: 1, total: 5, due1: 5 }),
  )
  await screen.see('2024年')
  await screen.see('A&B栋收缴统计')
  expect(asked).toEqual(['?buildId=7&type=2'])
  expect(green()).toEqual(['301', '30'])
  for (const nothing of ['62', '0', '301']) await screen.tap(nothing)
  expect(top().path).toBe('/rooms-page')
  await screen.tap('30')
  expect([top().path, top().query]).toEqual([
    '/next',
    { room: '301', label: '2024', n: '2', buildId: '7' },
  ])
  back()
  await screen.see('302')
  expect(document.body.textContent).toMatch(/累计2025年应收/)
})

test('a failed request can be retried, and keeps the loaded rows', async () => {
  const { screen } = await openTable(
    rooms,
    undefined,
    '<h1>502</h1>',
    { code: 500, msg: '系统繁忙' },
    period([], { room: '301', index: 1, total: 3 }),
    { code: 500 },
  )
  for (let i = 0; i < 3; i++) await screen.tap('重试')
  await screen.see('301')
  await screen.tap('旋转')
  expect(document.documentElement.className).toBe('across')
  void screen.stack.push('/next')
  await screen.see('页面不存在')
  back()
  await screen.see('没有更新成功')
  await screen.see('301')
  expect(answers).toEqual([])
})

test('a late response does not replace a newer one', async () => {
  const give: ((answer: unknown) => void)[] = []
  const late = () => new Promise(resolve => give.push(resolve))
  const { screen } = await openTable(rooms, late(), late())
  void screen.stack.push('/next')
  await screen.see('页面不存在')
  back()
  await vi.waitFor(() => expect(answers).toEqual([]))
  for (const [i, room] of [
    [1, '新'],
    [0, '旧'],
  ] as const) {
    give[i]!(period([], { room, index: 1, total: 3 }))
    await screen.see('新')
    await new Promise(resolve => setTimeout(resolve, 20))
  }
  expect(screen.text()).not.toContain('旧')
})

test('a definition can contain the rows, one column per period and one tap handler for all cells', async () => {
  const row = { id: 9, room: '301', index: 1, total: 3, due1: 1, due2: 2 }
  const { screen, asked, green, top } = await openTable({
    sampleData: { col: [2023, 2024], data: [{ ...row, room: '/', index: '合计', total: 4 }, row] },
    isTotal: ({ index }) => index === '合计',
    columns: [
      ['房号', 'room'],
      ['累计', 'total', { template: ({ total }) => `${total}万` }],
    ],
    periods: ['due', { green: ({ due2 }) => due2 === 2 }],
    open: ({ row: record, title }) => open('/next', { record, title }),
  })
  await screen.see('2024')
  expect(green()).toEqual(['1', '2'])
  await screen.tap('4万')
  expect(top().path).toBe('/rooms-page')
  await screen.tap('3万')
  expect(top().query).toEqual({ record: JSON.stringify(row), title: '累计' })
  expect(asked).toEqual([])
})

test('tables in tabs load in parallel, and are sorted independently', async () => {
  const sorted = (url: string): Table<Row> => ({
    loadOnce: true,
    request: () => [url],
    columns: [
      ['房号', 'room'],
      ['累计', 'total', { sort: true }],
    ],
  })
  const { screen, asked } = await openTable(
    {
      reloadButton: true,
      tabs: {
        公司排名: defineTable(sorted('/rooms')),
        小区排名: defineTable(sorted('/rooms/own')),
      },
    },
    { data: [9, 10].map(total => ({ room: `甲${total}`, total })) },
    { data: [9, 10].map(total => ({ room: `乙${total}`, total })) },
  )
  await screen.see('甲9')
  await screen.tap('小区排名')
  await screen.tap('累计')
  await vi.waitFor(() => expect(document.body.textContent).toMatch(/甲9甲10.*乙10乙9/))
  answers.push({ data: [{ room: '丙', total: 1 }] }, { data: [] })
  await screen.tap('刷新')
  await vi.waitFor(() => expect(document.body.textContent).toMatch(/累计丙1.*累计.*暂无数据/))
  expect(asked).toEqual(['', '/own', '', '/own'])
})
