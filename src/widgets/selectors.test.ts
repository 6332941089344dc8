import { expect, test } from 'vitest'
import { ref, shallowRef } from 'vue'
import { textChoices } from './choices'
import ChoiceSheet from './ChoiceSheet.vue'
import PoupSelect from './PoupSelect.vue'
import PoupSelectIndex from './PoupSelectIndex.vue'
import { recordEvents, openWidget } from './testing'

const departments = () =>
  ['财务一部', '财务二部', '工程部', '法务部'].map((label, i) => ({
    label,
    checked: i === 2 || i === 0,
  }))
const ticked = (rows: { label: string; checked: boolean }[]) =>
  rows.filter(row => row.checked).map(row => row.label)

test('entries hidden by a search stay selected, and are counted and submitted', async () => {
  // A list that isn't reactive, like those of paged lists.
  const list = shallowRef(departments())
  const { heard, on } = recordEvents()
  const screen = await openWidget(PoupSelect, () => ({
    list: list.value,
    show: true,
    name: 'label',
    submitHandle: on('submit'),
  }))
  await screen.see('合计：\n2')
  await screen.type('请输入项目名称', ' 财务 ')
  expect(screen.text()).not.toContain('工程部')
  await screen.tap('全选')
  await screen.see('合计：\n3')
  await screen.tap('全选')
  await screen.see('合计：\n1')
  await screen.tap('财务二部')
  await screen.tap('确定')
  expect(heard).toEqual([['submit', list.value]])
  expect(ticked(list.value)).toEqual(['财务二部', '工程部'])
  list.value = departments().slice(2)
  await screen.see('法务部')
})

test('one record can be selected at a time, and nothing is submitted without a selection', async () => {
  const list = ref(departments().map(row => ({ ...row, checked: false })))
  const { heard, on } = recordEvents()
  const screen = await openWidget(PoupSelectIndex, () => ({
    list: list.value,
    show: true,
    name: 'label',
    submitHandle: on('submit'),
    closeHandle: on('close'),
  }))
  await screen.tap('确定')
  await screen.tap('工程部')
  await screen.type('请输入', '财务')
  await screen.tap('财务二部')
  await screen.tap('确定')
  expect(heard).toEqual([['close'], ['submit', list.value[1]]])
  expect(ticked(list.value)).toEqual(['财务二部'])
})

test('the search ignores case', async () => {
  const choices = textChoices(...Array.from({ length: 13 }, (_, i) => `WY-${i + 10} 照明`))
  const screen = await openWidget(ChoiceSheet, () => ({ open: true, title: '问题', choices }))
  await screen.type('搜索', 'wy-22')
  expect(screen.text()).toContain('WY-22')
  expect(screen.text()).not.toContain('WY-21')
})
