import { afterEach, expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { uploadFile } from './upload'

afterEach(() => void vi.useRealTimers())

test('a refused upload returns the response, and one without a response times out', async () => {
  const sent: { name: string; give: (reply: object) => void }[] = []
  vi.stubGlobal(
    'fetch',
    (_url: string, { body, signal }: { body: FormData; signal: AbortSignal }) =>
      new Promise((resolve, fail) => {
        signal.addEventListener('abort', () => fail(new Error('aborted')))
        sent.push({
          name: (body.get('photo') as File).name,
          give: reply => resolve(Response.json(reply)),
        })
      }),
  )
  const upload = (name: string) => uploadFile(new File(['x'], name), '/upload', { name: 'photo' })
  const refused = upload('a.jpg')
  sent[0]!.give({ code: 500, msg: '图片格式不支持' })
  expect([sent[0]!.name, await refused]).toEqual(['a.jpg', { code: 500, msg: '图片格式不支持' }])

  vi.useFakeTimers()
  const lost = expect(upload('b.jpg')).rejects.toMatchObject({ errMsg: 'uploadFile:fail aborted' })
  await vi.advanceTimersByTimeAsync(300_000)
  await lost
})

test('an upload in an expired session tells the user', async () => {
  const screen = await openScreen(
    '/pages/nowhere',
    {},
    { answer: () => Response.json({ code: 1002 }) },
  )
  await uploadFile(new File(['x'], 'a.jpg'), '/upload')
  await screen.see('登录状态已失效')
})
