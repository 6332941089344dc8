import { expect, test, vi } from 'vitest'
import { openWidget } from './testing'
import TreeColumns from './TreeColumns.vue'

const people = Array.from({ length: 2000 }, (_, i) => ({ name: `第${i}人` }))
const root = {
  name: '集团',
  children: [
    { name: '工程部', children: people },
    { name: '财务部', children: [{ name: '出纳' }] },
  ],
}

test('one branch is open at a time, a second tap closes it, and a long one is rendered while scrolling', async () => {
  const choose = vi.fn()
  const screen = await openWidget(TreeColumns, () => ({ root, onChoose: choose }))
  const drawn = () => document.querySelectorAll('.tree-column button').length
  expect(drawn()).toBe(3)
  await screen.tap('工程部')
  expect(drawn()).toBe(63)
  document.querySelector('.tree-column:last-child')!.dispatchEvent(new Event('scroll'))
  await vi.waitFor(() => expect(drawn()).toBe(123))
  await screen.tap('财务部')
  await screen.see('出纳')
  expect(drawn()).toBe(4)
  await screen.tap('财务部')
  expect(drawn()).toBe(3)
  expect(choose.mock.calls.map(([node]) => node.name)).toEqual(['工程部', '财务部', '财务部'])
})
