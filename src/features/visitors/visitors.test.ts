import { expect, onTestFinished, test, vi } from 'vitest'
import * as share from '@/platform/share'
import { openScreen } from '@/test/kit'

const page = (name: string) => `/pages/home/homeAgency/page/${name}/${name}`

test('a decided visit leaves the list of pending ones', async () => {
  const screen = await openScreen(page('visitor_history'))
  await screen.tap('陈默')
  await screen.see('澜石建材')
  expect(screen.text()).not.toContain('门禁有效时间')
  await screen.tap('同意')
  await screen.see('更改成功')
  const answered = screen.requests
    .filter(({ method }) => method === 'POST')
    .map(({ path, body }) => [path, body])
  expect(answered).toEqual([
    ['/dev-api/lq-smart-park/api/oa/todo_message/update/900', { id: '900', status: 1 }],
  ])
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(1))
  await vi.waitFor(() => expect(screen.text()).not.toContain('陈默'))

  await screen.tap('同意')
  await screen.tap('陈默')
  await screen.see('门禁有效时间')
  expect(document.querySelector('[data-visible=true] footer')).toBeNull()
  const asked = screen.requests
    .filter(({ path }) => path.endsWith('/list'))
    .map(({ query }) => query)
  expect([asked[0], asked.at(-1)]).toEqual([
    { messageType: '1', status: '0' },
    { messageType: '1', status: '1' },
  ])
})

test('a refused decision shows the reason and can be repeated', async () => {
  const posted: number[] = []
  const answer = async (request: Request) => {
    if (request.method !== 'POST') return undefined
    posted.push((await request.json()).status)
    return Response.json({ code: 500, msg: '该预约已处理' })
  }
  const screen = await openScreen(
    page('visitor_order'),
    { type: 2, id: 500, todo_id: 900 },
    { answer },
  )
  await screen.tap('拒绝')
  await screen.see('该预约已处理')
  await screen.tap('同意')
  await vi.waitFor(() => expect(posted).toEqual([2, 1]))
})

test('an invitation contains its host and its expiry date', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 5) })
  onTestFinished(() => void vi.useRealTimers())
  const shareMiniProgram = vi.spyOn(share, 'shareMiniProgram').mockResolvedValue()
  const screen = await openScreen(page('visitor_setting'))
  await screen.see('周青邀请设置')
  await screen.tap('发出邀请')
  await screen.tap('有效时间')
  await screen.pick()
  await screen.tap('发出邀请')
  const path = 'pages/smart-park-sub1/share_order/share_order?user_id=1024&valid_date='
  expect(shareMiniProgram.mock.calls).toEqual([
    ['访客邀请', `${path}2027-1-5`],
    ['访客邀请', `${path}2027-01-05`],
  ])
})
