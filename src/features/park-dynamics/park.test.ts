/*
 * Both tests open a real screen against a scripted `answer` function that leaves one response
 * pending, then check what the user sees in the meantime. The first covers a notice that is being
 * sent while its page is closed and reopened; the second covers a camera whose address never
 * arrives.
 */
import { expect, test } from 'vitest'
import { back, open } from '@/screens/stack'
import { openScreen, settle } from '@/test/kit'
import { pagesPath } from './park'

test('sends a notice once, even if the page is reopened before the response', async () => {
  let arrive = () => {}
  let sent = 0
  const screen = await openScreen(
    '/pages/common/index',
    {},
    {
      async answer({ url }) {
        if (!url.includes('sent_collection')) return Response.json({ code: 200, data: {} })
        sent++
        // The response waits until the test calls `arrive`, so the page is closed and reopened
        // while the first request is still pending.
        await new Promise<void>(resolve => (arrive = resolve))
        return Response.json({ code: 200 })
      },
    },
  )
  const notice = `${pagesPath}zJManage/wyfsj/jftzd/jftzd`
  open(notice, { contractId: 3 })
  await screen.tap('发送通知')
  back()
  await new Promise(resolve => setTimeout(resolve, 400)) // a faster tap would count as a double tap
  open(notice, { contractId: 3 })
  await screen.see('欠缴通知单')
  document.querySelector<HTMLElement>('[data-visible=true] footer button')!.click()
  await settle()
  arrive()
  await screen.see('发送成功')
  expect(sent).toBe(1)
})

test("never shows one camera's picture under another one's name", async () => {
  const screen = await openScreen(
    `${pagesPath}parkDynamics`,
    { villageId: 3, name: '云栖里' },
    {
      async answer(request) {
        const names = ['东门', '西门']
        if (request.url.includes('device-list'))
          return Response.json({ code: 200, data: names.map((name, id) => ({ id, name })) })
        if (!request.url.endsWith('monitor/url')) return Response.json({ code: 200, data: {} })
        const { id } = (await request.json()) as { id: number }
        // Only 东门, with id 0, gets a picture. The request for 西门 never ends, so a picture left
        // over from 东门 would stay on the screen and fail the test.
        return id ? new Promise(() => {}) : Response.json({ code: 200, data: '/east.mp4' })
      },
    },
  )
  await screen.tap('园区监控')
  await screen.tap('西门')
  await screen.see('暂时没有画面')
})
