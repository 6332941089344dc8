import { expect, test } from 'vitest'
import { defineComponent, h } from 'vue'
import { get } from '@/backend/request'
import { textOf } from '@/backend/response'
import { defineForm } from '@/engines/form/form'
import { registerPages } from '@/screens/pages'
import { openScreen } from '@/test/kit'
import { startRequest, markPending, markOnRead } from './pendingMark'
import { defineRecord, type RecordDefinition } from './record'
import RecordPage from './RecordPage.vue'
import { custom, textSection, rows } from './sections'

interface Place {
  place: string
  owner: string
  late: string
}

function openOwn(
  options: Partial<RecordDefinition<Place>>,
  answer: (path: string) => Promise<object>,
) {
  const props = { definition: defineRecord<Place>({ detail: () => [], ...options }) }
  registerPages(
    [{ path: '/own', load: async () => ({ default: RecordPage, props }) }],
    async () => [],
  )
  return openScreen(
    '/own',
    { record: { id: 1, place: '三号楼' } },
    { answer: async request => Response.json(await answer(new URL(request.url).pathname)) },
  )
}

const getHistory = (owner: unknown) => get(`/history/${textOf(owner)}`)
const never = () => new Promise<object>(() => {})
const Card = defineComponent({ render: () => h('p', '自己的卡片') })

test.each<[string, Partial<RecordDefinition<Place>>]>([
  [
    'a component that shows the history',
    {
      history: ({ load }) => load(get, '/history')?.data,
      detail: ({ row, history }) => [rows(['地点', row.place]), custom(Card, history)],
    },
  ],
  [
    'a component that shows the form',
    {
      form: ({ load }) => load(get, '/form')?.data,
      detail: ({ row, form }) => [rows(['地点', row.place]), custom(Card, form)],
    },
  ],
  [
    'a form that combines the row with a response',
    {
      form: ({ row, load }) => ({ ...row, ...(load(get, '/form')?.data as object) }),
      detail: ({ form }) => [
        rows(['地点', form.place]),
        rows(['负责人', form.owner]),
        textSection('说明', 'x'),
      ],
    },
  ],
])('%s waits for its data', async (_, kind) => {
  const screen = await openOwn(kind, never)
  await screen.see('三号楼')
  expect(screen.text()).not.toMatch(/自己的卡片|负责人|说明/)
})

test('a request that depends on a response is sent after it arrives', async () => {
  let arrive = (_form: object) => {}
  const asked: string[] = []
  const screen = await openOwn(
    {
      form: ({ load }) => load(get, '/form')?.data,
      history: ({ form, load }) => load(getHistory, form.owner)?.data,
    },
    path => {
      asked.push(path)
      return path === '/form'
        ? new Promise(resolve => (arrive = resolve))
        : Promise.resolve({ data: [{}] })
    },
  )
  await expect.poll(() => asked).toContain('/form')
  arrive({ data: { owner: '7' } })
  await screen.see('审核意见(1)')
  expect(asked.filter(path => path.startsWith('/history'))).toEqual(['/history/7'])
})

test('a request that reads missing data throws', () => {
  const form = markOnRead(() => {
    markPending()
    return {} as { owner?: string }
  })
  expect(() => startRequest(() => get(`/history/${form.owner}`))).toThrow('has not loaded yet')
})

test('the history is requested in parallel with the form', async () => {
  const asked: string[] = []
  await openOwn(
    {
      form: ({ load }) => load(get, '/form')?.data,
      history: ({ load }) => load(get, '/history')?.data,
      detail: ({ form }) => [rows(['负责人', form.owner])],
    },
    path => {
      asked.push(path)
      return never()
    },
  )
  await expect.poll(() => asked).toContain('/history')
})

test("a record that failed to load can't be answered", async () => {
  let isBusy = true
  const screen = await openOwn(
    {
      form: ({ load }) => load(get, '/form')?.data,
      replyForm: ({ form }) =>
        defineForm({
          initialValues: () => ({}),
          setup: () => ({
            fields: () => [],
            submitText: `答复${textOf(form.owner)}`,
            send: async () => {},
          }),
        }),
    },
    async () => (isBusy ? { code: 500 } : { data: { owner: '顾宁' } }),
  )
  await screen.see('没有加载出来')
  expect(screen.text()).not.toContain('答复')
  isBusy = false
  await screen.tap('重试')
  await screen.see('答复顾宁')
})
