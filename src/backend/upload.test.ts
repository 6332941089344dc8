import { afterEach, expect, test, vi } from 'vitest'
import { imgUpload } from './upload'

afterEach(() => void vi.useRealTimers())

test('each picture keeps the reply to it, also a refusal, and a lost one fails them all in the end', async () => {
  const sent: { name: string; give: (reply: object) => void }[] = []
  vi.stubGlobal(
    'fetch',
    (_url: string, { body, signal }: { body: FormData; signal: AbortSignal }) => {
      return new Promise((resolve, fail) => {
        signal.addEventListener('abort', () => fail(new Error('aborted')))
        sent.push({
          name: (body.get('photo') as File).name,
          give: reply => resolve(Response.json(reply)),
        })
      })
    },
  )
  const upload = (...names: string[]) =>
    imgUpload(
      names.map(name => new File(['x'], name)),
      '/upload',
      { name: 'photo' },
    )
  const all = upload('a.jpg', 'b.jpg', 'c.jpg')
  for (const i of [2, 0, 1]) sent[i]!.give({ code: i === 1 ? 500 : 200, msg: sent[i]!.name })
  expect((await all).map(({ uploadFileRes }) => uploadFileRes)).toEqual([
    { code: 200, msg: 'a.jpg' },
    { code: 500, msg: 'b.jpg' },
    { code: 200, msg: 'c.jpg' },
  ])

  vi.useFakeTimers()
  const lost = expect(upload('d.jpg')).rejects.toMatchObject({ errMsg: 'uploadFile:fail aborted' })
  await vi.advanceTimersByTimeAsync(300_000)
  await lost
})
