import { expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { openScreen, settle } from '@/test/kit'
import { onBackPress, onShow, useOverlay, useRecord, useScreen } from './hooks'
import { registerPages, type Page } from './pages'
import { back, open, openForResult, handleBackKey } from './stack'

const page = (path: `/${string}`, setup: () => () => unknown, more: Partial<Page> = {}): Page => ({
  path,
  load: async () => ({ default: defineComponent({ setup: () => setup() as never }) }),
  ...more,
})

test('a page that fails to load or render can be retried', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const faults = ['loading', 'building']
  const fails = (step: string) => {
    if (faults[0] === step) throw new Error(`broken while ${faults.shift()}`)
  }
  registerPages(
    [
      page('/late', () => () => h('p', '到了'), {
        load: async () => {
          fails('loading')
          return {
            default: defineComponent({ setup: () => (fails('building'), () => h('p', '到了')) }),
          }
        },
      }),
    ],
    async () => [],
  )
  const screen = await openScreen('/late')
  await screen.see('页面打不开')
  await screen.tap('重试')
  await screen.see('页面打不开')
  await screen.tap('重试')
  await screen.see('到了')
})

test('a page that fails to update shows an error instead of a blank screen', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const row = ref<{ name: string } | null>({ name: '到了' })
  registerPages([page('/broken', () => () => h('p', row.value!.name))], async () => [])
  const screen = await openScreen('/broken')
  await screen.see('到了')
  row.value = null
  await screen.see('页面打不开')
  row.value = { name: '又好了' }
  await screen.tap('重试')
  await screen.see('又好了')
})

test('a failed page loads again when the network returns or the user goes back to it', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  let isThere = false
  const late = (path: `/${string}`) =>
    page(path, () => () => h('p', `到了${path}`), {
      load: async () => {
        if (!isThere) throw new TypeError('Failed to fetch')
        return { default: { render: () => h('p', `到了${path}`) } }
      },
    })
  registerPages([late('/below'), late('/above')], async () => [])
  const screen = await openScreen('/below')
  open('/above')
  await vi.waitFor(() =>
    expect(screen.stack.top.value).toMatchObject({ path: '/above', state: 'failed' }),
  )
  dispatchEvent(new Event('offline'))
  await settle()
  isThere = true
  dispatchEvent(new Event('online'))
  await screen.see('到了/above')
  back()
  await screen.see('到了/below')
})

test('the app reloads if the code of a page is no longer on the server', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => {})
  registerPages(
    [page('/old', () => () => null, { load: () => Promise.reject(new TypeError('404')) })],
    async () => [],
  )
  let isReachable = false
  const answer = () =>
    isReachable ? new Response('<html>') : Promise.reject(new TypeError('no network'))
  const screen = await openScreen('/old', {}, { answer })
  await screen.tap('重试')
  await settle()
  expect(reload).not.toHaveBeenCalled()
  isReachable = true
  for (const event of ['offline', 'online']) {
    dispatchEvent(new Event(event))
    await settle()
  }
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce())
})

test('a picker returns its result, or undefined if the user goes back', async () => {
  const results: unknown[] = []
  const row = { name: '甲 & 乙 #1 100%?', id: 7 }
  registerPages(
    [
      page(
        '/form',
        () => () =>
          h(
            'button',
            { onClick: async () => results.push(await openForResult('/picker', { record: row })) },
            '选择',
          ),
      ),
      page('/picker', () => {
        const record = useRecord()
        const { returnResult } = useScreen()
        return () => h('button', { onClick: () => returnResult(record) }, '就是它')
      }),
    ],
    async () => [],
  )
  const screen = await openScreen('/form')
  await screen.tap('选择')
  await screen.tap('就是它')
  await screen.see('选择')
  expect(results).toEqual([row])
  await new Promise(resolve => setTimeout(resolve, 450))
  await screen.tap('选择')
  await screen.see('就是它')
  back()
  await vi.waitFor(() => expect(results).toEqual([row, undefined]))
})

test('two instances of a page keep their own state, and a page can prevent going back', async () => {
  let stays = true
  const refuses = vi.fn<() => boolean>(() => stays)
  const shows: string[] = []
  registerPages(
    [
      page('/note', () => {
        const { query } = useScreen()
        onShow(() => shows.push(query.id!))
        if (query.id === '2') onBackPress(refuses)
        return () => h('input', { placeholder: `便签 ${query.id}` })
      }),
    ],
    async () => [],
  )
  const screen = await openScreen('/note', { id: 1 })
  await screen.type('便签 1', '甲')
  open('/note', { id: 2 })
  await vi.waitFor(() => expect(shows).toEqual(['1', '2']))
  // A double tap must ask only once.
  await screen.tap('返回')
  await screen.tap('返回')
  expect(refuses).toHaveBeenCalledOnce()
  expect(screen.stack.ids.value).toHaveLength(2)
  stays = false
  await new Promise(resolve => setTimeout(resolve, 310))
  await screen.tap('返回')
  await vi.waitFor(() => expect(shows).toEqual(['1', '2', '1']))
  expect(document.querySelector('input')!.value).toBe('甲')
})

test('a page without a previous one leads to the home page when it is done', async () => {
  registerPages(
    [
      page('/alone', () => {
        const { leaveAfter } = useScreen()
        return () => h('button', { onClick: () => leaveAfter(0) }, '完成')
      }),
    ],
    async () => [],
  )
  const screen = await openScreen('/alone')
  await screen.tap('完成')
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe('/pages/home/homeIndex/home'))
})

test('going back closes the overlays of the visible screen, the latest first, then the screen', async () => {
  const sheets = { below: ref(true), first: ref(false), second: ref(true) }
  const lies = (name: keyof typeof sheets) =>
    useOverlay(sheets[name], () => (sheets[name].value = false))
  registerPages(
    [
      page('/below', () => (lies('below'), () => h('p', '下面'))),
      page('/above', () => (lies('first'), lies('second'), () => h('p', '上面'))),
    ],
    async () => [],
  )
  const screen = await openScreen('/below')
  open('/above')
  await screen.see('上面')
  sheets.first.value = true
  await settle()
  const left = () => Object.entries(sheets).filter(([, isOpen]) => isOpen.value)
  for (const names of [['below', 'second'], ['below']]) {
    expect(handleBackKey()).toBe(true)
    await settle()
    expect(left().map(([name]) => name)).toEqual(names)
    await new Promise(resolve => setTimeout(resolve, 310))
  }
  handleBackKey()
  await screen.see('下面')
  expect(sheets.below.value).toBe(true)
})

test('a double tap on a button of a picker does not reach the form below it', async () => {
  const sent = vi.fn()
  registerPages(
    [
      page('/form', () => () => h('button', { onClick: sent }, '提交')),
      page('/picker', () => () => h('button', { onClick: () => back() }, '选好了')),
    ],
    async () => [],
  )
  const screen = await openScreen('/form')
  await screen.see('提交')
  open('/picker')
  await screen.see('选好了')
  const press = (text: string, clientY: number) =>
    [...document.querySelectorAll('button')]
      .find(button => button.textContent === text)!
      .dispatchEvent(new MouseEvent('click', { bubbles: true, clientX: 180, clientY }))
  press('选好了', 670)
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe('/form'), { interval: 5 })
  press('提交', 672)
  expect(sent).not.toHaveBeenCalled()
  press('提交', 300)
  expect(sent).toHaveBeenCalledOnce()
})
