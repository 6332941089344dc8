import type { ImagePreviewOptions } from 'vant'
import { beforeEach, expect, test, vi, type MockInstance } from 'vitest'
import * as opener from '@/platform/opener'
import { dismissOverlay } from '@/platform/overlays'
import { back } from '@/screens/stack'
import { openScreen, settle } from '@/test/kit'
import * as pictures from './imagePreview'
import {
  previewFile,
  previewForm,
  previewImg,
  previewOffice,
  previewPdf,
  serverPageUrl,
} from './preview'

let openWithDevice: MockInstance<typeof opener.openWithDevice>
beforeEach(() => {
  openWithDevice = vi.spyOn(opener, 'openWithDevice').mockResolvedValue()
})

const origin = 'http://localhost:4500'
/** A page that sends no requests. */
const anywhere = '/pages/common/index'

test('each type of file opens in its viewer', async () => {
  const requested: [address: string, token: string | null][] = []
  const answer = (request: Request) => {
    if (!/\.xlsx?$/.test(request.url)) return undefined
    requested.push([request.url, request.headers.get('authorization')])
    return new Response('…')
  }
  const screen = await openScreen(anywhere, {}, { answer })
  const close = vi.fn<() => void>()
  const showImagePreview = vi.spyOn(pictures, 'showImagePreview').mockImplementation(options => ({
    close() {
      close()
      void (options as ImagePreviewOptions).onClose?.()
    },
  }))

  const cases: [string | string[], number, string[], number][] = [
    ['/files/a.JPG', 0, [`${origin}/files/a.JPG`], 0],
    ['files/3#楼 100%.png', 0, [`${origin}/files/3%23楼 100%25.png`], 0],
    [
      ['/http-guide.png', '', 'https://elsewhere.test/b.png'],
      2,
      [`${origin}/http-guide.png`, 'https://elsewhere.test/b.png'],
      1,
    ],
  ]
  for (const [given, index, images, startPosition] of cases) {
    if (typeof given === 'string') previewFile(given)
    else previewImg(given, index)
    await vi.waitFor(() =>
      expect(showImagePreview).toHaveBeenLastCalledWith(
        expect.objectContaining({ images, startPosition }),
      ),
    )
  }

  for (const address of [
    '/files/%E8%A1%A8.xlsx',
    `${origin}/b.xls`,
    'https://elsewhere.test/c.xlsx',
  ]) {
    previewFile(address)
    await vi.waitFor(() => expect(requested.at(-1)![0]).toContain(address))
    await vi.waitFor(() => expect(openWithDevice).toHaveBeenCalledTimes(requested.length))
  }
  expect(requested.map(([, token]) => token)).toEqual([
    'Bearer test-token',
    'Bearer test-token',
    null,
  ])
  expect(openWithDevice.mock.calls.map(([, name]) => name)).toEqual(['表.xlsx', 'b.xls', 'c.xlsx'])

  expect(close).not.toHaveBeenCalled()
  for (const address of ['/files/a.pdf?x=1&y=2', '/files/plain']) {
    previewFile(address)
    await vi.waitFor(() => expect(screen.stack.top.value!.query.pdfUrl).toBe(address))
  }
  // The viewer closes with the screen below it.
  expect(close).toHaveBeenCalled()
  expect(dismissOverlay()).toBe(false)

  showImagePreview.mockClear()
  previewImg('/files/late.jpg')
  screen.stack.ids.value = screen.stack.ids.value.slice(0, -1) // before the viewer has loaded
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(showImagePreview).not.toHaveBeenCalled()
})

test('going back once closes the pictures opened by a double tap', async () => {
  await openScreen(anywhere)
  for (const photo of ['/files/a.jpg', '/files/a.jpg']) previewImg(photo)
  await vi.waitFor(() => expect(dismissOverlay()).toBe(true))
  await settle()
  expect(dismissOverlay()).toBe(false)
})

test('the address of a file can neither sign in the computer of another user nor change data', async () => {
  const screen = await openScreen(anywhere)
  for (const path of [
    ...['qrLogin', 'qr%4cogin', 'qr\tLogin', 'app_entry/sub_entry'].map(
      name => `/wx/api/wechat/${name}`,
    ),
    ...['leave/revertLeave', 'personalBusiness/overtime/cancelOvertime/1'].map(
      name => `/kq/api/${name}`,
    ),
  ]) {
    previewFile(`${path}?loginType=web_login_user:&key=1&id=1&a=/a.docx`)
    await screen.see('下载失败')
    await settle() // a second download doesn't start before the first has ended
  }
  expect(screen.requests).toEqual([])
})

test('a failed download shows a message and hides the loading indicator', async () => {
  const answers: Record<string, () => Response> = {
    gone: () => new Response('', { status: 404 }),
    refused: () => Response.json({ code: 500, msg: '没有下载权限' }),
    lost: () => Response.error(),
    fine: () => new Response('…'),
  }
  const answer = (request: Request) => answers[new URL(request.url).pathname.slice(1, -5)]?.()
  const screen = await openScreen(anywhere, {}, { answer })
  openWithDevice.mockRejectedValue(new Error('no app'))
  const cases: [() => unknown, string][] = [
    [() => previewOffice('/gone.docx'), '下载失败'],
    [() => previewOffice('/refused.docx'), '没有下载权限'],
    [() => previewOffice('/lost.docx'), '下载失败'],
    [() => previewOffice('/fine.docx'), '读取文件失败需下载第三方office工具（如wps）'],
    [() => previewOffice(''), '缺少请求链接'],
    [() => previewForm(), '缺少请求链接'],
    [() => previewPdf(), '缺少请求链接'],
    [() => previewImg(['']), '缺少请求链接'],
  ]
  for (const [run, text] of cases) {
    await run()
    await screen.see(text)
    expect(screen.text()).not.toContain('加载中')
  }
  expect(openWithDevice).toHaveBeenCalledOnce()
  expect(screen.stack.ids.value).toHaveLength(1)
})

test("leaving the screen cancels its download, and doesn't block the next one", async () => {
  const screen = await openScreen(anywhere)
  void screen.stack.push('/pages/common/pages/404/404')
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(2))
  vi.stubGlobal('fetch', (url: string, { signal }: { signal: AbortSignal }) =>
    url.includes('/slow')
      ? new Promise((_, reject) =>
          signal.addEventListener('abort', () => reject(new Error('aborted'))),
        )
      : Promise.resolve(new Response('…')),
  )
  void previewOffice('/slow.docx')
  await screen.see('加载中')
  back()
  await vi.waitFor(() => expect(screen.text()).not.toContain('加载中'))
  expect(screen.text()).not.toContain('下载失败')
  await previewOffice('/other.docx')
  expect(openWithDevice.mock.calls.map(([, name]) => name)).toEqual(['other.docx'])
})

test('a PDF generated by a back-end is requested with its parameters and shown', async () => {
  const requested: string[] = []
  const answer = (request: Request) => {
    requested.push(
      `${request.method} ${request.url.slice(origin.length)} ${request.headers.get('authorization')}`,
    )
    return new Response('%PDF', { headers: { 'Content-Type': 'application/pdf' } })
  }
  const screen = await openScreen(anywhere, {}, { answer })
  await previewForm('/hr/api/downloadPDF/7', { type: '离职 & 交接' })
  expect(requested[0]).toBe(
    'GET /hr/api/downloadPDF/7?type=%E7%A6%BB%E8%81%8C%20%26%20%E4%BA%A4%E6%8E%A5 Bearer test-token',
  )
  await vi.waitFor(() => expect(screen.stack.top.value!.query).toMatchObject({ kind: 'local' }))
  expect(screen.stack.top.value!.query.pdfUrl).toMatch(/^blob:/)
  await previewForm('/files/3#楼 100%.pdf')
  expect(requested[1]).toContain('/files/3%23%E6%A5%BC%20100%25.pdf')
})

test('the address of a server page stays on the gateway, and its parameters are encoded', () => {
  const cases: [string, object | undefined, string][] = [
    ['/law/View?id=1', { Authorization: 'a+b/c=' }, '/law/View?id=1&Authorization=a%2Bb%2Fc%3D'],
    ['//elsewhere.test/x', undefined, '/elsewhere.test/x'],
    ['.elsewhere.test', undefined, '/.elsewhere.test'],
    ['@elsewhere.test/x', { a: 1 }, '/@elsewhere.test/x?a=1'],
  ]
  for (const [path, params, expected] of cases)
    expect(serverPageUrl(path, params)).toBe(origin + expected)
})
