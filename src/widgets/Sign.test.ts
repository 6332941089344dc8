import { expect, test, vi } from 'vitest'
import Sign from './Sign.vue'
import { drawSignature, recordEvents, openWidget } from './testing'

test('an empty pad is not uploaded, a refused signature stays on it, and a stored one is emitted', async () => {
  const drawing = new Blob(['a signature'], { type: 'image/png' })
  vi.spyOn(HTMLCanvasElement.prototype, 'toBlob').mockImplementation(done => done(drawing))
  const { heard, on } = recordEvents()
  const sent: Request[] = []
  let refuse = () => {}
  const replies = [
    () =>
      new Promise<Response>(resolve => {
        refuse = () => resolve(Response.json({ code: 500, msg: '签名图片过大' }))
      }),
    () => new Response('<html>502</html>'),
    () => Response.json({ code: 200, data: { url: '/files/1.png' } }),
  ]
  const screen = await openWidget(
    Sign,
    () => ({
      uploadUrl: '/gcgl/api/signUpload',
      fromData: { seque: 3, signImgDesc: undefined },
      signSubmit: on('stored'),
      close: on('closed'),
    }),
    { answer: request => (sent.push(request), replies.shift()!()) },
  )
  await screen.tap('完成')
  await screen.see('请先完成签名')
  drawSignature()
  await screen.tap('完成')
  await screen.see('上传中...')
  await screen.tap('重写') // only possible after the upload
  refuse()
  await screen.see('签名图片过大')
  await screen.tap('完成')
  await screen.see('没有收到答复')
  expect(heard).toEqual([])
  await screen.tap('完成')
  await expect.poll(() => heard).toEqual([['stored', { url: '/files/1.png' }], ['closed']])

  const { url, headers } = sent[2]!
  expect([new URL(url).pathname, headers.get('authorization')]).toEqual([
    '/gcgl/api/signUpload',
    'Bearer test-token',
  ])
  expect(headers.get('content-type')).toMatch(/^multipart\/form-data; boundary=/)
  const fields = [...(await sent[2]!.formData())].map(([name, value]) => [
    name,
    value instanceof File || value,
  ])
  expect(fields).toEqual([
    ['seque', '3'],
    ['file', true],
  ])
})
