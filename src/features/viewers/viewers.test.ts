import { expect, test, vi } from 'vitest'
import { addressOf } from '@/screens/stack'
import { cleanUp } from '@/test/cleanups'
import { openScreen, settle } from '@/test/kit'
import { openWithToken } from '@/widgets/preview'

const frame = () => document.querySelector('iframe')
const webPage = '/pages/common/pages/webviewCommon/webviewCommon'

test('a web page opens with its query, and script addresses are rejected', async () => {
  const cases: [url: string, src: string | undefined][] = [
    [
      'https://pages.test/form?id=1&Authorization=a%2Bb',
      'https://pages.test/form?id=1&Authorization=a%2Bb',
    ],
    ['https%3A%2F%2Fpages.test%2Fform%3Fid%3D1', 'https://pages.test/form?id=1'],
    ['/gcgl/view?id=2', 'http://localhost:4500/gcgl/view?id=2'],
    ['http://10.0.0.5:80a/report', undefined],
    ['javascript:alert(1)', undefined],
    ['data:text/html,<script>alert(1)</script>', undefined],
    ['https%3A%2F%2Fpages.test%2F%E8%B4', undefined],
    ['', undefined],
  ]
  for (const [url, src] of cases) {
    const screen = await openScreen(webPage, { url })
    if (src) await vi.waitFor(() => expect(frame()!.src).toBe(src))
    else await screen.see(/:/.test(url) ? '网址不正确' : '没有可以显示的页面')
    expect(screen.text().includes('重试')).toBe(false)
    expect(frame()?.src).toBe(src)
    // Pages outside the group must not get the user's location.
    expect(/geolocation/.test(frame()?.getAttribute('allow') ?? '')).toBe(
      /localhost/.test(src ?? ''),
    )
    cleanUp()
  }
})

test('neither another server nor the sign-in of a computer gets the token from a prepared address', async () => {
  const screen = await openScreen('/pages/nowhere')
  openWithToken('/hr/form', {})
  await vi.waitFor(() => expect(frame()?.src).toContain('test-token'))
  const shared = screen.stack.top.value!.query.url!
  for (const target of ['https://elsewhere.test/x', `${location.origin}/wx/api/wechat/qrLogin`]) {
    const url = shared.replace(/^.*\/hr\/form/, target)
    await screen.stack.replace(addressOf(webPage, { url }))
    await vi.waitFor(() => expect(frame()?.src).toContain(target))
    expect(frame()!.src).not.toContain('test-token')
  }
  openWithToken('/a.pdf?x=1,https://elsewhere.test/', {})
  await vi.waitFor(() => expect(document.querySelector('.pdf-page')).not.toBeNull())
  expect(screen.text()).not.toContain('文件2')
})

test('an unreachable page can be retried, and a lost connection is shown', async () => {
  let isThere = false
  const answer = () => {
    if (!isThere) throw new TypeError('Failed to fetch')
    return new Response()
  }
  const screen = await openScreen(webPage, { url: 'https://pages.test/' }, { answer })
  await vi.waitFor(() => expect(frame()).not.toBeNull())
  frame()!.dispatchEvent(new Event('load'))
  await screen.see('页面打不开，请检查网络后重试')
  isThere = true
  await screen.tap('重试')
  frame()!.dispatchEvent(new Event('load'))
  await settle()
  expect(screen.text()).not.toContain('页面打不开')
  dispatchEvent(new Event('offline'))
  await screen.see('网络状态不好，请检查网络')
  dispatchEvent(new Event('online'))
})

test('the editor page gets the document once, when both the response and the page have loaded', async () => {
  const inputParam = { fileId: 7, assertUrl: 'a&b.docx', permission: 'read' }
  for (const isPageFirst of [true, false]) {
    let answerNow = () => {}
    const held = new Promise<void>(resolve => (answerNow = resolve))
    const answer = async (request: Request) => {
      if (request.url.includes('weboffice')) await held
      return undefined
    }
    const screen = await openScreen(
      '/pages/home/wps/wpsWorkflowComponent/wpsView',
      { inputParam },
      { answer },
    )
    const receiveData = vi.fn<(record: object) => void>()
    await vi.waitFor(() => expect(frame()).not.toBeNull())
    Object.defineProperties(frame()!, {
      contentWindow: { value: { receiveData } },
      contentDocument: { value: {} },
    })
    const steps = [() => frame()!.dispatchEvent(new Event('load')), answerNow]
    for (const step of isPageFirst ? steps : steps.reverse()) {
      expect(receiveData).not.toHaveBeenCalled()
      step()
      await new Promise(resolve => setTimeout(resolve, 20))
    }
    expect(receiveData).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({
        ...inputParam,
        token: 'document-token',
        isTrackRevisions: true,
        timeout: 600_000,
      }),
    )
    expect(screen.requests.find(({ path }) => path.endsWith('weboffice/url'))!.query).toEqual({
      _w_fileid: '7',
      _w_assetUrl: 'a&b.docx',
      fileType: 'word',
      _w_permission: 'read',
    })
    cleanUp()
  }
  const empty = await openScreen('/pages/home/wps/wpsWorkflowComponent/wpsView', { inputParam: {} })
  await empty.see('assertUrl不能为空!！')
  expect(empty.requests).toEqual([])
})

test('an attachment is shown as pictures, or as the document itself if one of them is missing', async () => {
  const attachment = '/pages/common/pages/attachmentImgs/attachmentImgs'
  const query = {
    id: 3,
    title: '通知 & 附件',
    filePath: 'http://localhost:4500/files/documents/a.pdf',
  }
  const screen = await openScreen(attachment, query)
  await screen.see('通知 & 附件')
  await vi.waitFor(() => expect(document.querySelectorAll('.page-pictures img')).toHaveLength(3))
  document.querySelectorAll('.page-pictures img')[1]!.dispatchEvent(new Event('error'))
  await vi.waitFor(() => expect(document.querySelector('.pdf-page')).not.toBeNull())

  const broken: ((request: Request) => Response | undefined)[] = [
    () => Response.json({ code: 200, data: [] }),
    () => Response.json({ code: 500, msg: '转换失败' }),
    () => {
      throw new TypeError('Failed to fetch')
    },
  ]
  for (const answer of broken) {
    cleanUp()
    await openScreen(attachment, query, { answer })
    await vi.waitFor(() => expect(document.querySelector('.pdf-page')).not.toBeNull())
  }
})

test("the links of a scanned form open, and only the group's own pages get the token", async () => {
  const page = '/pages/common/pages/formAntiFake/formAntiFake'
  const field = (fieldName: string, link: string, linkType: number) => ({
    fieldName,
    fieldValue: '',
    link,
    linkType,
  })
  const cases: [object, string][] = [
    [field('单据', '/pages/common/index?id=1%262', 1), '1&2'],
    [
      field('表单', 'http://localhost:4500/form?id=1', 2),
      'http://localhost:4500/form?id=1&Authorization=test-token',
    ],
    [field('外部', 'https://elsewhere.test/form?id=1', 2), 'https://elsewhere.test/form?id=1'],
  ]
  for (const [extParam, opened] of cases) {
    const data = {
      tableName: '用印表',
      isApproval: false,
      approvalState: '通过',
      extParams: [extParam],
    }
    const screen = await openScreen(
      page,
      { uid: 'a/b' },
      { answer: () => Response.json({ code: 200, data }) },
    )
    await screen.see('用印表')
    expect(screen.text()).not.toContain('审批状态')
    await screen.tap('点击查看')
    const query = () => screen.stack.top.value!.query
    await vi.waitFor(() => expect(frame()?.src ?? query().id).toBe(opened))
    // Users share the address of a screen, and browsers remember it.
    expect(JSON.stringify(query())).not.toContain('test-token')
    cleanUp()
  }
  const screen = await openScreen(page, { uid: '../x' })
  await screen.see('没有查到这张表单的导出记录')
  expect(screen.requests[0]!.path).toBe('/wx/api/wechat/formAntiFakeParam/getInfo/..%2Fx')
})
