import { expect, test, vi } from 'vitest'
import { ref } from 'vue'
import Avatar from './Avatar.vue'
import CountDownDialog from './CountDownDialog.vue'
import DeptUserList from './DeptUserList.vue'
import FloatButton from './FloatButton.vue'
import { periodOf } from './periods'
import { recordEvents, openWidget } from './testing'

test('periods end on their last day', () => {
  const cases = {
    '2026-08-15': [
      ['2026-07-01', '2026-09-30'],
      ['2026-08-01', '2026-08-31'],
      ['2026-08-14', '2026-08-14'],
    ],
    '2026-03-31': [
      ['2026-01-01', '2026-03-31'],
      ['2026-03-01', '2026-03-31'],
      ['2026-03-30', '2026-03-30'],
    ],
    '2028-02-01': [
      ['2028-01-01', '2028-03-31'],
      ['2028-02-01', '2028-02-29'],
      ['2028-01-31', '2028-01-31'],
    ],
  }
  for (const [day, periods] of Object.entries(cases))
    expect([periodOf('季度', day), periodOf('当月', day), periodOf('昨日', day)]).toEqual(periods)
  expect([periodOf('当年', '2026-10-02'), periodOf('今日', '2026-10-02')]).toEqual([
    ['2026-01-01', '2026-12-31'],
    ['2026-10-02', '2026-10-02'],
  ])
})

test('people keep their order, and new data resets the search', async () => {
  const { heard, on } = recordEvents()
  const people = (...names: string[]) =>
    names.map((nickName, i) => ({ userId: i + 1, nickName, count: i }))
  const data = ref(people('周青', '陈一鸣', '周晓'))
  const screen = await openWidget(DeptUserList, () => ({
    data: data.value,
    option: { value: 'count' },
    onClickUser: on('user'),
  }))
  expect(screen.text()).toMatch(/周青\s+未提交[^]*陈一鸣\s+1[^]*周晓\s+2/)
  const field = document.querySelector('input')!
  field.dispatchEvent(new Event('compositionstart')) // the keyboard is still composing a word
  await screen.type('搜索职员', '周')
  expect(screen.text()).toContain('陈一鸣')
  field.dispatchEvent(Object.assign(new Event('keypress'), { key: 'Enter' }))
  await expect.poll(screen.text).not.toContain('陈一鸣')
  await screen.tap('周晓')
  expect(heard).toEqual([['user', 3]])
  data.value = people('林晓')
  await screen.see('林晓')
  await screen.type('搜索职员', '陈')
  await screen.tap('搜索')
  await screen.see('没有找到')
  await screen.type('搜索职员', '林')
  document.querySelector('.search-box .icon')!.dispatchEvent(new Event('click'))
  await screen.see('林晓')
})

test('a long list is rendered while scrolling', async () => {
  const data = Array.from({ length: 61 }, (_, i) => ({ userId: i, nickName: `职员${i}` }))
  const screen = await openWidget(DeptUserList, () => ({ data }))
  expect(screen.text()).not.toContain('职员60')
  document.querySelector('.content')!.dispatchEvent(new Event('scroll'))
  await screen.see('职员60')
})

test('an avatar with a broken picture still shows that of the next person', async () => {
  const person = ref({ name: '周青', picture: '/gone.jpg' })
  const screen = await openWidget(Avatar, () => person.value)
  document.querySelector('img.avatar')!.dispatchEvent(new Event('error'))
  await screen.see('周')
  person.value = { name: '林晓', picture: '/lin.jpg' }
  await expect.poll(() => document.querySelector('img.avatar')?.getAttribute('src')).toMatch(/lin/)
})

test('a countdown dialog can be confirmed after its countdown, which restarts each time', async () => {
  const { heard, on } = recordEvents()
  const dialog = ref<{ showDialog: () => void }>()
  const screen = await openWidget(CountDownDialog, () => ({
    ref: dialog,
    duration: 0.4,
    content: '<b>请看完</b>',
    onSure: on('sure'),
    onCancle: on('cancle'),
  }))
  for (const answer of ['取消', '确定']) {
    dialog.value!.showDialog()
    await screen.see('1秒')
    expect(screen.text()).toContain('<b>请看完</b>')
    await screen.tap('1秒')
    await screen.tap(answer)
    await vi.waitFor(() => expect(screen.text()).not.toContain('取消'))
  }
  expect(heard).toEqual([['cancle'], ['sure']])
})

test('the suggestions button hides while scrolling down, and returns when scrolling up or at the end', async () => {
  await openWidget(FloatButton, () => ({}))
  const screen = document.querySelector('.screen')!
  const scrollTo = (scrollTop: number) => {
    for (const [name, value] of Object.entries({
      scrollTop,
      scrollHeight: 1000,
      clientHeight: 600,
    }))
      Object.defineProperty(screen, name, { value, configurable: true })
    screen.dispatchEvent(new Event('scroll'))
  }
  const isAway = () => document.querySelector('.fab')!.classList.contains('away')
  vi.useFakeTimers()
  const seen = []
  for (const top of [100, 200, 150, 400]) {
    scrollTo(top)
    await vi.advanceTimersByTimeAsync(600)
    seen.push(isAway())
  }
  vi.useRealTimers()
  expect(seen).toEqual([true, true, false, false])
})
