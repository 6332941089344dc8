import { expect, test, vi } from 'vitest'
import { registerPages } from '@/screens/pages'
import { openScreen, settle } from '@/test/kit'
import { approverChain, noApprovers } from './approvers'
import { choicesFrom, texts } from './choices'
import { pick, text } from './fields'
import { defineForm, formPage, type FormDefinition } from './form'

let count = 0
const opened = async (definition: FormDefinition) => {
  const path = `/form-${++count}` as const
  registerPages([{ path, load: formPage(async () => definition) }], async () => [])
  const open = () => openScreen(path)
  return { screen: await open(), open }
}
const inputs = () => [...document.querySelectorAll('input')].map(({ value }) => value)

test('what the server has fills a form, except where the user was faster', async () => {
  const project = { name: '科创园', place: '青梓' }
  let arrive = () => {}
  const definition = defineForm({
    blank: () => ({ name: '', place: '' }),
    form: (_record, { fill }) => {
      arrive = () => fill(project)
      return { fields: () => [text('name', '名称'), text('place', '位置')], send: async () => {} }
    },
  })
  const { screen, open } = await opened(definition)
  await screen.type('请输入位置', '澜州')
  arrive()
  await settle()
  expect(inputs()).toEqual(['科创园', '澜州'])

  // Only the user's own words are kept: the rest may have changed on the server by then.
  await open()
  expect(inputs().slice(2)).toEqual(['', '澜州'])
  Object.assign(project, { name: '科创园三期' })
  arrive()
  await settle()
  expect(inputs().slice(2)).toEqual(['科创园三期', '澜州'])
})

test('a form with a question sends after a yes, and can start anew for the next entry', async () => {
  const sent: string[] = []
  const { screen } = await opened(
    defineForm({
      blank: () => ({ name: '' }),
      form: (record, { reset }) => ({
        fields: () => [text('name', '名称')],
        question: '是否提交？',
        send: async () => (sent.push(record.name), { code: 200 }),
        done: reset,
      }),
    }),
  )
  await screen.type('请输入名称', '一')
  await screen.tap('提交')
  await screen.tap('取消')
  expect(sent).toEqual([])
  await screen.tap('提交')
  await screen.tap('确定')
  await vi.waitFor(() => expect(inputs()).toEqual(['']))
  await screen.type('请输入名称', '二')
  await screen.tap('提交')
  await screen.tap('确定')
  await vi.waitFor(() => expect(sent).toEqual(['一', '二']))
})

test('a choice that is no longer offered is not sent', async () => {
  let offered = ['甲', '乙']
  const choices = choicesFrom(
    async () => ({ code: 200, data: offered }),
    (list: string[]) => texts(...list),
  )
  const sent: unknown[] = []
  const { screen } = await opened(
    defineForm({
      blank: () => ({ kind: undefined as string | undefined }),
      form(record) {
        void choices.load()
        return { fields: () => [pick('kind', '类型', choices)], send: async () => void sent.push(record.kind) }
      },
    }),
  )
  await screen.tap('类型')
  await screen.tap('乙')
  offered = ['甲']
  await choices.load()
  await settle()
  await screen.see('请选择')
  await screen.tap('提交')
  expect(sent).toEqual([undefined])
})

test('a chain keeps only choices that its steps still offer', async () => {
  const person = (userId: number) => ({ userId, nickName: `某${userId}` })
  const node = (orderNum: number, ...ids: number[]) => ({ nodeName: '审批', orderNum, userOption: ids.map(person) })
  const chosen = noApprovers()
  let nodeParam = [node(1, 1, 2), node(2, 3)]
  const ask = async () => ({ code: 200, data: [{ workflowType: 'group', nodeParam }] })
  const chain = approverChain(chosen, ask, { choosesOnly: true })
  const people = () => chain.steps.value.map(({ userId }) => userId)
  await chain.open()
  // The only candidate needs no touch, and is no input of the user's either.
  expect([people(), chosen.people]).toEqual([[undefined, 3], {}])
  chain.assign(0, person(2))
  await chain.open()
  expect(people()).toEqual([2, 3])
  nodeParam = [node(1, 1, 4), node(2, 3, 5)]
  await chain.open()
  expect(people()).toEqual([undefined, undefined])
  chain.assign(0, person(1))
  await chain.load()
  expect(people()).toEqual([undefined, undefined])
})
