/*
 * Checks the table at two levels. `layout`, `sortList` and `numTransform` are called directly with
 * small inputs, while sorting, nesting, paging and sizing are checked on a mounted table through
 * `show`. Its `rows` joins the two sides of the table again, so that tests can compare whole rows.
 * Events are read from `emitted`, which accumulates over a test, so counts and positions include
 * earlier taps.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { layout } from './columns'
import NTable from './NTable.vue'
import { numTransform, sortList } from './rows'

const columns = [
  { title: '项目', dataIndex: 'name' },
  { title: '金额', dataIndex: 'money', sort: true },
]
async function show(props: object) {
  const table = mount(NTable as never, {
    props: { columns, colKey: 'dataIndex', ...props } as never,
  })
  await nextTick()
  // Takes the first title or cell whose whole text matches, so a text that occurs twice reaches
  // only the first one. Await the result, because the table renders again after the click.
  const tapText = (text: string) =>
    table
      .findAll('.cell, .title')
      .find(element => element.text() === text)!
      .trigger('click')
  return {
    table,
    tapText,
    /** The texts of each row, from left to right. */
    rows: () => {
      const sides = table
        .findAll('.table-body')
        .map(side => side.findAll('.row').map(row => row.findAll('.cell')))
      // The columns that stay in place and those that scroll are separate bodies with the same
      // rows, so row i of one continues in row i of the other.
      return sides[0]!.map((cells, i) => [...cells, ...sides[1]![i]!].map(cell => cell.text()))
    },
  }
}

test('a column tree is laid out as spanning headers and leaf columns', () => {
  const tree = [
    { title: 'A', width: 56 },
    { title: 'G', width: 150, children: [{ title: 'B', width: 80 }, { title: 'C' }] },
    { title: 'D', Hidden: true, children: [{ title: 'E' }] },
  ]
  // C has no width and takes the 150 of its group, not a share of it. A spans two header rows,
  // because the tree is two levels deep and A has no children. G covers leaves 1 up to, but not
  // including, 3. D is hidden, and E goes with it.
  const { cells, leaves } = layout(tree, 'dataIndex', true)
  expect(leaves.map(({ column, width, fixed }) => [column.title, width, fixed])).toEqual([
    ['A', 56, true],
    ['B', 80, false],
    ['C', 150, false],
  ])
  expect(
    cells.map(({ column, level, rows, from, to }) => [column.title, level, rows, from, to]),
  ).toEqual([
    ['A', 0, 2, 0, 1],
    ['G', 0, 1, 1, 3],
    ['B', 1, 1, 1, 2],
    ['C', 1, 1, 2, 3],
  ])
})

test('after a column with row numbers, the name column is fixed too', () => {
  // Only 组 gets a child, which makes it a group. No widths are given, so 序号 falls back to 44 and
  // the others to 100.
  const still = (...titles: string[]) =>
    layout(
      titles.map(title => ({ title, children: title === '组' ? [{ title }] : undefined })),
      'dataIndex',
      true,
    )
      .leaves.filter(({ fixed }) => fixed)
      .map(({ column, width }) => [column.title, width])
  expect(still('序号', '房号', '应收')).toEqual([
    ['序号', 44],
    ['房号', 100],
  ])
  // A group after 序号 can't serve as the name column, so it scrolls.
  expect(still('序号', '组')).toEqual([['序号', 44]])
  // 序号 has its effect only as the first column.
  expect(still('房号', '序号')).toEqual([['房号', 100]])
})

test('tapping a header sorts a copy of the rows, descending first', async () => {
  // The amounts mix numbers, texts with separators, a placeholder and null, which have to sort by
  // value.
  const tableData = [
    { name: '甲', money: '1,200' },
    { name: '乙', money: null },
    { name: '丙', money: 900 },
    { name: '丁', money: '/' },
    { name: '戊', money: '10000.5' },
  ]
  const before = JSON.stringify(tableData)
  const { table, tapText, rows } = await show({ tableData })
  const names = () => rows().map(([name]) => name).join('') // prettier-ignore
  const orders: string[] = []
  for (let i = 0; i < 3; i++) {
    await tapText('金额')
    orders.push(names())
  }
  // Only the numbers change places: 10000.5, 1200, 900 and back. "/" and null stay at the end in
  // both directions, and the third tap is descending again.
  expect(orders).toEqual(['戊甲丙丁乙', '丙甲戊丁乙', '戊甲丙丁乙'])
  expect(table.emitted('onSort')!.map(([sort]) => (sort as { sortType: string }).sortType)).toEqual(
    ['desc', 'asc', 'desc'],
  )
  expect(JSON.stringify(tableData)).toBe(before)
  // New data drops the sorting, so the rows appear in the order given.
  await table.setProps({ tableData: tableData.slice(0, 3) } as never)
  expect(names()).toBe('甲乙丙')
  // Numbers within a text count by value. Compared letter by letter, 第10栋 would come before 第9栋.
  expect(
    sortList({ list: [{ a: '第10栋' }, { a: '第9栋' }], sortBy: 'a', sortOrder: 'asc' })[0],
  ).toEqual({
    a: '第9栋',
  })
})

test('only group headers and headers with `ableSort: false` emit taps', async () => {
  const { table, tapText } = await show({
    columns: [
      { title: '普通', dataIndex: 'a' },
      { title: '可点', dataIndex: 'b', ableSort: false, sort: true },
      { title: '组', children: [{ title: '内', dataIndex: 'c' }] },
    ],
    tableData: [],
  })
  // 可点 has `sort: true` too, but `ableSort: false` outweighs it. 普通 and 内 are plain leaf columns,
  // whose titles do nothing.
  for (const title of ['普通', '可点', '组', '内']) await tapText(title)
  expect(
    table.emitted('onHeaderClick')!.map(([column]) => (column as { title: string }).title),
  ).toEqual(['可点', '组'])
  expect(table.emitted('onSort')).toBeUndefined()
})

test('nested rows expand one by one or all at once, and a tap reports the position of the row', async () => {
  const tableData = [
    {
      id: 1,
      name: '集团',
      money: 6,
      children: [{ id: 2, name: '公司', money: 2, children: [{ id: 3, name: '项目部' }] }],
    },
    { id: 4, name: '园区', money: 1 },
  ]
  const { table, tapText, rows } = await show({ tableData })
  const names = () => rows().map(([name]) => name)
  expect(names()).toEqual(['集团', '园区'])
  await table.find('.cell .toggle').trigger('click')
  expect(names()).toEqual(['集团', '公司', '园区'])
  await tapText('公司')
  expect(names()).toEqual(['集团', '公司', '项目部', '园区'])
  // Both parents are open by now, and the first tap on the button for all rows leaves them open.
  await table.find('button.toggle').trigger('click')
  expect(names()).toEqual(['集团', '公司', '项目部', '园区'])
  await tapText('项目部')
  // Four taps so far, but only two of them count as taps on a row.
  expect(table.emitted('onClick')).toHaveLength(2)
  const [row, column] = table.emitted('onClick')![1] as [object, object]
  // Ids arrive as texts although the data has numbers. `parentIds` runs from the outermost parent
  // inwards, and `level` starts at 0.
  expect(row).toEqual({ id: '3', name: '项目部', level: 2, parentIds: ['1', '2'], hasChildren: 0 })
  expect(column).toMatchObject({ dataIndex: 'name' })

  await table.setProps({
    isGroup: true,
    tableData: [{ ...tableData[0], open: true }, tableData[1]],
  } as never)
  // `open` in the data opens 集团 without a tap. 公司 was open before, but the new data doesn't say
  // so, and 项目部 is hidden again.
  expect(names()).toEqual(['集团', '公司'])
})

test('each page has its own totals, except in columns with other values than numbers', async () => {
  const tableData = [1, '2', null, ' 3 ', 0.1, 0.2, 3e8, '无'].map((money, i) => ({
    name: `${i}`,
    money,
  }))
  const { rows, tapText, table } = await show({
    tableData,
    columns: [columns[0], { ...columns[1], formatNum: true }],
    tableOpt: { isShowSum: true },
    pagerOpt: { show: true, pageSize: 5 },
  })
  const turn = (text: string) => table.findAll('button').find(button => button.text() === text)!.trigger('click') // prettier-ignore
  expect(rows()).toHaveLength(5)
  // The total takes one of the five places, so the page has four records: 1 + 2 + nothing + 3 = 6.
  // Texts that hold a number count, even with spaces around it.
  expect(rows().at(-1)).toEqual(['总计', '6'])
  expect(table.text()).toContain('1/2')
  // On the first page, going back changes nothing.
  await turn('上一页')
  expect(table.text()).toContain('1/2')
  await turn('下一页')
  // The second page holds 0.1, 0.2, 3e8 and 无. That one word replaces the total with "-".
  expect(rows().at(-1)).toEqual(['总计', '-'])
  await tapText('金额')
  // Sorted over all records, the first page would total 300000006. The "-" shows that the page in
  // view still contains 无.
  expect(rows().at(-1)).toEqual(['总计', '-'])
  await table.setProps({ tableData: tableData.slice(4, 7) } as never)
  // 0.1 + 0.2 + 3e8 is shortened because of `formatNum`, and the small fraction disappears.
  expect(rows().at(-1)).toEqual(['总计', '3亿'])
})

// Below 10000 a value stays as it is, decimals included. Above, one decimal remains: 1.25 becomes
// 1.3. The unit is chosen before rounding, so 99999999 gives 10000万 and not 1亿. Negative numbers
// go by their size, and texts pass unchanged.
test.each([
  [9999, '9999'],
  [1234.5678, '1234.5678'],
  [10_000, '1万'],
  [12_500, '1.3万'],
  [99_999_999, '10000万'],
  [123_456_789, '1.2亿'],
  [-25_000, '-2.5万'],
  ['-', '-'],
])('%s is shortened to %s', (value, short) => expect(numTransform(value)).toBe(short))

test('a table shows that it is loading or empty, and renders only the visible part of thousands of rows', async () => {
  // The height of a table that scrolls with the page.
  const tall = vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(250_000)
  // `false` means that the data is still to come, whereas an empty array is a finished answer
  // without records.
  const { table, rows } = await show({ tableData: false })
  expect(table.text()).toContain('加载中')
  await table.setProps({ tableData: [] } as never)
  expect(table.text()).toContain('暂无数据')
  await table.setProps({
    tableData: Array.from({ length: 5000 }, (_, i) => ({ name: `<b>${i}</b>`, money: i })),
  } as never)
  // Markup in the data must appear as text, not as elements.
  expect(rows()[0]).toEqual(['<b>0</b>', '0'])
  expect(table.text()).not.toContain('暂无数据')
  // At 14 px, a row of two lines is 2 * 20 + 8 = 48 px high, so the height set above would have
  // room for all 5000 rows.
  expect(rows().length).toBeLessThan(200)
  // The spy sits on the prototype that all elements share, so it would reach later tests.
  tall.mockRestore()
})

test('rows fit their longest text, and columns their longest number', async () => {
  const { table } = await show({
    columns: [...columns, { title: '备注', dataIndex: 'note' }],
    tableData: [
      { name: '/', money: '合计', note: '' },
      { name: '甲', money: 1234567890.25, note: '按合同约定分期支付，'.repeat(8) },
    ],
    isTotal: ({ name }: { name: string }) => name === '/',
  })
  // The name column stays in place on the other side, so the cells here begin with the amount.
  const [total, row] = table.findAll('.table-body.moving .row')
  const [money, note] = row!.findAll<HTMLElement>('.cell')
  // The amount has 13 characters, and 13 * 8 = 104 is more than the default width of 100, so the
  // column must have grown.
  expect(parseInt(money!.element.style.width)).toBeGreaterThan(13 * 8)
  // 合计 in the other row doesn't stop the column from counting as figures.
  expect(money!.classes()).toContain('figure')
  expect(note!.classes()).not.toContain('figure')
  // 80 characters, 6 of them on a line of 18 px
  expect(parseInt(row!.attributes('style')!.split('height:')[1]!)).toBeGreaterThan(14 * 18)
  expect([total!.classes(), row!.classes()]).toEqual([['row', 'sum'], ['row']])
})
