import { expect, test, vi } from 'vitest'
import type { ApiResponse } from '@/backend/request'
import { registerPages } from '@/screens/pages'
import { openScreen, settle } from '@/test/kit'
import BoardPage from './BoardPage.vue'
import type { Board, Choice, Dated, Kind } from './board'

interface Row extends Dated {
  who: string
  now: number
  all?: number
}
type Asked = Choice & { kind: string; give: (answer: Partial<ApiResponse<Row[]>>) => Promise<unknown> }

/** A board whose answers come when the test says so. */
async function openBoard(more: Partial<Board<Row>> = {}, ...kinds: Partial<Kind<Row>>[]) {
  const asked: Asked[] = []
  const load = (kind: string) => (choice: Choice) =>
    new Promise<ApiResponse<Row[]>>(resolve =>
      asked.push({ ...choice, kind, give: async answer => (resolve({ code: 200, ...answer }), await settle()) }),
    )
  const kindOf = (kind: Partial<Kind<Row>>, name = kind.name ?? '收入'): Kind<Row> => ({
    name,
    tip: name,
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
    title: '公司',
    all: '全部',
    members: async () => ['甲', '乙', '丙'].map(name => ({ id: name, name: `${name}公司` })),
    ...more,
    kinds: [{}, ...kinds].map(kind => kindOf(kind)),
  }
  registerPages(
    [{ path: '/board', load: async () => ({ default: BoardPage, props: { board: () => board } }) }],
    async () => [],
  )
  const screen = await openScreen('/board')
  await vi.waitFor(() => expect(document.querySelector('.chart svg')).toBeTruthy())
  return { ...screen, asked, ranking: () => [...document.querySelectorAll('.cell')].map(cell => cell.textContent) }
}
const rows = (date: string, ...values: (number | undefined)[]): Row[] =>
  values.flatMap((now, i) => (now === undefined ? [] : [{ date, who: '甲乙丙'[i]!, now }]))

const labels = () => [...document.querySelectorAll('.chart svg text')]
const inChart = (...texts: string[]) =>
  vi.waitFor(() => expect(labels().map(label => label.textContent)).toEqual(expect.arrayContaining(texts)))
async function tapLabel(text: string) {
  await inChart(text)
  const label = labels().find(each => each.textContent === text)!
  const [, x, y] = /translate\(([\d.]+) ([\d.]+)/.exec(label.getAttribute('transform')!)!
  const at = { bubbles: true, offsetX: Number(x), offsetY: Number(y) + 6 }
  for (const type of ['mousedown', 'mouseup', 'click'])
    label.closest('svg')!.parentElement!.dispatchEvent(new MouseEvent(type, at))
  await settle()
}

test('a board opens with one load, and of several the newest choice is shown whatever answers last', async () => {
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

test('an empty page closes the way that led there, and a lost answer leaves the lines and can be asked for again', async () => {
  const board = await openBoard()
  const { asked, tap, see } = board
  const isClosed = (text: string) =>
    [...document.querySelectorAll('button')].find(button => button.textContent === text)!.disabled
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
  expect(asked.slice(2)).toMatchObject([{ pageNum: 1 }, { pageSize: 3 }, { pageSize: 3, pageNum: 1 }])
  await asked[4]!.give({ data: rows('2024', 5) })
  await see('2024年当期收入情况')
})

test('a tap on a period ranks it, and who has no figure in it is missing there without moving the others', async () => {
  const { asked, see, ranking } = await openBoard({}, {})
  await asked[0]!.give({ data: [...rows('2025', 3, undefined, 4), ...rows('2024', 1, 2, 1)] })
  await see('2025年')
  expect(ranking()).toEqual(['1', '2', '丙公司', '4', '甲公司', '3'])
  await tapLabel('2024')
  await see('2024年当期收入情况')
  expect(ranking()).toEqual(['1', '2', '3', '乙公司', '2', '甲公司', '1', '丙公司', '1'])
  expect(asked).toHaveLength(1)
})

test('a period without a ranking still draws its lines', async () => {
  const { asked, see, text, tap } = await openBoard(
    { waitsInChart: true, groupsOf: 2 },
    { name: '支出', keep: () => false },
  )
  await see('加载中...')
  await asked[0]!.give({ data: rows('2025', 3, 2, 1) })
  expect(text()).not.toContain('丙公司')
  await tap('后2名')
  expect(text()).toMatch(/乙公司[^]*丙公司/)
  await tap('支出')
  await asked[1]!.give({ data: rows('2023', 3, 2) })
  await inChart('2023')
  expect(text()).not.toMatch(/加载中|甲公司/)
})

test('a table may come with an answer of its own, which is asked for with each period', async () => {
  const periods: [string, (row: Row & { name: string }) => void][] = []
  const details = (_choice: Choice, period: string) =>
    new Promise<ApiResponse<Row[]>>(resolve => periods.push([period, row => resolve({ code: 200, data: [row] })]))
  const { asked, tap, see, text } = await openBoard({}, { name: '明细', details })
  await tap('明细')
  await asked.at(-1)!.give({ data: [...rows('2025', 1), ...rows('2024', 1)] })
  await tapLabel('2024')
  expect(periods.map(([period]) => period)).toEqual(['2025', '2024'])
  periods[1]![1]({ date: '2024', who: '甲', now: 7, name: '一号合同' })
  periods[0]![1]({ date: '2024', who: '甲', now: 7, name: '旧合同' })
  await see('一号合同')
  expect(text()).not.toContain('旧合同')
})

test('choosing nobody loads for nobody, or keeps what is shown', async () => {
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

test('a board starts where it is told to, and a kind with members of its own begins with all of them', async () => {
  const members = async () => [{ id: '乙', name: '乙店' }]
  const start = { kind: 1, time: 1, period: 2, member: '丙', place: 0 }
  const { asked, tap, see } = await openBoard(
    { start },
    { name: '支出', totalPeriods: ['year', 'month'] },
    { name: '门店', members },
  )
  expect(asked).toMatchObject([{ kind: '支出', time: 'total', type: 'year', members: [{ id: '丙' }] }])
  await asked[0]!.give({ data: [...rows('2025', 1, 1, 1), ...rows('2024', 1, 1, 1)] })
  await see('2024年累计')
  await tap('门店')
  await see('全部')
  expect(asked.slice(1)).toMatchObject([{ kind: '门店', members: [{ id: '乙' }] }])
})
