import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import { openForResult } from '@/screens/stack'
import { numberedFrom1 } from '@/widgets/choices'
import { openWidget } from '@/widgets/testing'
import { chips, multiSelect, timestampRange } from './fields'
import { text } from './filter'
import { defineList, type ListDefinition } from './list'
import ListPage from './ListPage.vue'

interface Row {
  id: number
  name: string
  done: number
}
const all = Array.from({ length: 25 }, (_, i): Row => ({
  id: i + 1,
  name: `第${i + 1}条`,
  done: i % 2,
}))
const ok = (from: number) => ({ code: 200, rows: all.slice(from, from + 10), total: all.length })

/** Opens a list and records its queries. `answer` can replace the response to a request, by its number. */
async function openList(
  more: Partial<ListDefinition<Row>> = {},
  answer: (asked: number) => object | undefined = () => undefined,
) {
  const queries: Record<string, unknown>[] = []
  const list = defineList<Row>({
    loadOnce: true,
    filter: [text('name', '请输入名称')],
    heading: (count, tab) => `${tab}共${count}条`,
    card: ({ name }) => ({ title: name }),
    async load(query) {
      queries.push(query)
      return (answer(queries.length) ?? ok(10 * (Number(query.pageNum ?? 1) - 1))) as {
        code: number
      }
    },
    ...more,
  })
  const screen = await openWidget(ListPage, () => ({ list }))
  return { ...screen, queries }
}
const reachBottom = async (screen: Awaited<ReturnType<typeof openList>>) => {
  for (const run of screen.stack.top.value!.hooks.reachBottom) run()
  await new Promise(resolve => setTimeout(resolve))
}
const cards = () => document.querySelectorAll('.record-card').length

test('loading a page or changing a row re-renders no other rows', async () => {
  const marked = ref(0)
  const drawn: unknown[] = []
  const screen = await openList({
    card({ id, name }) {
      drawn.push(id)
      return { title: name, aside: id === 3 && marked.value ? '已读' : '' }
    },
  })
  await screen.see('第10条')
  await reachBottom(screen)
  await screen.see('第20条')
  expect(drawn).toEqual(all.slice(0, 20).map(({ id }) => id))
  marked.value++
  await screen.see('已读')
  expect(drawn.slice(20)).toEqual([3])
})

test('the list loads page by page until it is complete', async () => {
  const screen = await openList()
  await screen.see('共25条')
  for (let i = 0; i < 4; i++) await reachBottom(screen)
  await screen.see('没有更多了')
  expect(cards()).toBe(25)
  expect(screen.queries.map(({ pageNum, pageSize }) => [pageNum, pageSize])).toEqual([
    [1, 10],
    [2, 10],
    [3, 10],
  ])
})

test('all pages use the filter of the first, and a reset alone sends no request', async () => {
  const screen = await openList()
  await screen.tap('条件搜索')
  await screen.type('请输入名称', '第')
  await reachBottom(screen)
  await screen.tap('确定')
  await vi.waitFor(() => expect(screen.text()).not.toContain('重置'))
  await screen.tap('条件搜索')
  await screen.tap('重置')
  await reachBottom(screen)
  await screen.tap('确定')
  expect(screen.queries.map(({ name, pageNum }) => [name, pageNum])).toEqual([
    ['', 1],
    ['', 2],
    ['第', 1],
    ['第', 2],
    ['', 1],
  ])
})

test('scrolling after a failed search repeats it instead of loading more old rows', async () => {
  let fails = false
  const screen = await openList({}, () => (fails ? { code: 500, msg: '系统繁忙' } : undefined))
  await screen.see('第10条')
  await screen.tap('条件搜索')
  await screen.type('请输入名称', '别的')
  fails = true
  await screen.tap('确定')
  await screen.see('没有更新成功')
  fails = false
  await reachBottom(screen)
  expect(screen.queries.at(-1)).toMatchObject({ name: '别的', pageNum: 1 })
})

test('a refusal shows an error instead of an empty list', async () => {
  const screen = await openList({}, asked =>
    asked === 1 ? { code: 500, msg: '系统繁忙' } : undefined,
  )
  await screen.see('没有加载出来')
  await screen.tap('重试')
  await screen.see('第1条')
})

test('tabs filter a list that is loaded at once, and a tapped row reports its tab', async () => {
  const open = vi.fn()
  const tabs = ['未办', '已办'].map((text, i) => ({ text, has: ({ done }: Row) => done === i }))
  const screen = await openList({ pageSize: 0, tabs, open }, () => ({ code: 200, rows: all }))
  await screen.see('未办共13条')
  await screen.tap('已办')
  await screen.see('已办共12条')
  await screen.tap('第2条')
  expect(open).toHaveBeenCalledWith(all[1], 2)
  expect(screen.queries).toEqual([{ name: '' }])
})

test('a search while typing sends one request per change', async () => {
  const screen = await openList({ search: text('name', '关键字'), searchAsYouType: true }, () => ({
    code: 200,
    rows: all,
    total: 25,
  }))
  await screen.type('关键字', '第2')
  await screen.type('关键字', '')
  expect(screen.queries.map(({ name }) => name)).toEqual(['', '第2', ''])
  expect(document.querySelector('.search-box button')).toBeNull()
})

test('a local search sends no request, and ends when the list reloads', async () => {
  const screen = await openList(
    {
      pageSize: 0,
      search: text('name', '搜索'),
      matchesSearch: ({ name }, wanted) => String(name).includes(wanted),
    },
    () => ({ code: 200, rows: all, total: 99 }),
  )
  await screen.type('搜索', '第2')
  await screen.see('共7条')
  expect(screen.queries).toHaveLength(1)
  for (const run of screen.stack.top.value!.hooks.pullDown) run()
  await screen.see('共25条')
  await screen.tap('搜索')
  await screen.see('共7条')
})

test('a heading expands its group and collapses the previous one, and a row can have no card', async () => {
  const screen = await openList(
    {
      pageSize: 0,
      group: ({ done }) => (done ? '已办' : '未办'),
      collapsible: 'one',
      card: ({ id, name }) => (id === 2 ? undefined : { title: name }),
    },
    () => ({ code: 200, rows: all.slice(0, 3) }),
  )
  await screen.see('未办')
  expect(cards()).toBe(0)
  await screen.tap('未办')
  expect(cards()).toBe(2)
  await screen.tap('已办')
  expect(cards()).toBe(0)
})

test.each([
  ['open', ['甲', '乙', '乙', '甲'], [1, 2, 1]],
  ['loaded', ['乙', '甲', '乙'], [1, 2]],
  ['filled', ['乙', '甲', '乙'], [1, 2, 2]],
] as const)('tapping a tab sends no request if it is %s', async (tabsRest, taps, asked) => {
  const tabs: number[] = []
  const screen = await openList({
    filter: [],
    pageSize: 0,
    tabs: [{ text: '甲' }, { text: '乙' }],
    skipTabReload: tabsRest,
    async load(_query, tab) {
      tabs.push(tab)
      return { code: 200, rows: tab === 1 ? all : [] }
    },
  })
  for (const tab of taps) await screen.tap(tab)
  expect(tabs).toEqual(asked)
})

test('a filter sends the last second of an end date, joined options, and a chip until it is reset', async () => {
  const departments = {
    list: numberedFrom1('工程部', '财务部', '法务部'),
    loading: false,
    failed: false,
    retry() {},
  }
  const screen = await openList({
    search: text('number', '请输入编号', { emptyValue: undefined }),
    filter: [
      ...timestampRange('from', 'to'),
      multiSelect('deptId', '请选择部门', () => departments),
      chips('kind', '类型', numberedFrom1('正常', '补报')),
    ],
  })
  await screen.type('请输入编号', '7')
  await screen.tap('条件搜索')
  await screen.tap('请选择结束时间')
  await screen.tap('确认')
  await screen.tap('请选择部门')
  await screen.tap('财务部')
  await screen.tap('法务部')
  await screen.tap('取消')
  await screen.tap('补报')
  await screen.tap('补报')
  await screen.tap('确定')
  const to = dayjs().endOf('day').startOf('second').valueOf()
  expect(screen.queries.at(-1)).toMatchObject({ from: '', to, deptId: '2,3', kind: 2, number: '7' })
  await screen.tap('条件搜索')
  await screen.tap('重置')
  await screen.tap('搜索')
  expect(screen.queries.at(-1)).toMatchObject({
    from: '',
    to: '',
    deptId: '',
    kind: '',
    number: undefined,
  })
})

test('a long press does not open the record', async () => {
  const [open, hold] = [vi.fn(), vi.fn()]
  const screen = await openList({ open, onLongPress: hold })
  await screen.see('第1条')
  const card = document.querySelector('.record')!
  card.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  await vi.waitFor(() => expect(hold).toHaveBeenCalledWith(all[0], expect.any(Function)))
  card.dispatchEvent(new PointerEvent('pointerup'))
  await screen.tap('第1条')
  expect(open).not.toHaveBeenCalled()
})

test('a long press is for the row on which it began, even if the list reloads meanwhile', async () => {
  const hold = vi.fn()
  const screen = await openList({ onLongPress: hold }, asked => (asked > 1 ? ok(10) : undefined))
  await screen.see('第1条')
  const card = document.querySelector('.record')!
  card.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
  screen.stack.top.value!.hooks.pullDown.forEach(run => void run())
  await screen.see('第11条')
  await vi.waitFor(() => expect(hold).toHaveBeenCalledWith(all[0], expect.any(Function)))
})

test('a button on a card does not open the record, and can reload the list', async () => {
  const open = vi.fn()
  const card = ({ name }: Row, reload: () => unknown) => ({
    title: name,
    buttons: [{ text: `删除${name}`, tap: reload }],
  })
  const screen = await openList({ open, card })
  await screen.tap('删除第2条')
  expect(screen.queries).toHaveLength(2)
  expect(open).not.toHaveBeenCalled()
})

test('a picker returns the tapped row to the screen that opened it', async () => {
  const screen = await openList({ picker: true })
  const answer = openForResult(screen.stack.top.value!.path)
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(2))
  await screen.see('第3条')
  await screen.tap('第3条')
  expect(await answer).toEqual(all[2])
})

test('全选 selects only the rows of expanded groups', async () => {
  const screen = await openList({
    picker: 'several',
    group: ({ done }) => (done ? '已办' : '未办'),
    collapsible: 'each',
  })
  const answer = openForResult(screen.stack.top.value!.path)
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(2))
  for (const each of ['未办', '全选', '未办', '已办', '全选']) await screen.tap(each)
  await screen.see('确定(10)')
  await screen.tap('全选')
  await screen.tap('确定(5)')
  expect(await answer).toEqual(all.slice(0, 10).filter(({ done }) => !done))
})

test('全选 is disabled while another search loads, but not a further page', async () => {
  const screen = await openList({ picker: 'several', applyText: '搜索' }, asked =>
    asked > 1 ? new Promise(() => {}) : undefined,
  )
  await screen.see('第1条')
  const selectAll = document.querySelector<HTMLButtonElement>('[role=checkbox]')!
  screen.stack.top.value!.hooks.reachBottom.forEach(run => void run())
  await vi.waitFor(() => expect(document.querySelector('.loading-line')).not.toBeNull())
  expect(selectAll.disabled).toBe(false)
  await screen.tap('条件搜索')
  await screen.tap('搜索')
  expect(selectAll.disabled).toBe(true)
})
