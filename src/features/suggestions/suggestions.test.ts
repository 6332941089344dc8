import { beforeAll, expect, test, vi } from 'vitest'
import { useUser } from '@/backend/user'
import { setToken, storage } from '@/platform/storage'
import { handleBackKey } from '@/screens/stack'
import { openScreen, settle } from '@/test/kit'
import { messagesOf } from './messages'
import { pages } from './pages'

beforeAll(() => Promise.all(pages.map(({ load }) => load())))
const at = '/pages/modules/officeAuto/homeCollaborate/page/suggestManage'
type Opened = Awaited<ReturnType<typeof openScreen>>
const sent = ({ requests }: Opened, path: string) =>
  requests.filter(request => request.path === `/suggestion/api/${path}`).map(({ body }) => body)

// The encoding itself is tested in the browser, by e2e/voice.test.ts.
vi.mock('wasm-media-encoders', () => {
  const bytes = () => new Uint8Array(8)
  return { createMp3Encoder: async () => ({ configure() {}, encode: bytes, finalize: bytes }) }
})
/** Mocks a microphone that records silence. */
function microphone(getUserMedia = vi.fn(async () => ({ getTracks: () => [] }))) {
  class Recorder extends EventTarget {
    state = 'recording'
    start() {}
    stop() {
      this.state = 'inactive'
      this.dispatchEvent(new Event('stop'))
    }
  }
  class Sound {
    decodeAudioData = async () => ({ getChannelData: () => new Float32Array(16_000) })
  }
  vi.stubGlobal('MediaRecorder', Recorder)
  vi.stubGlobal('OfflineAudioContext', Sound)
  vi.stubGlobal('navigator', { userAgent: navigator.userAgent, mediaDevices: { getUserMedia } })
}

/** Holds the button for `ms`, while the finger moves to the given heights. */
async function hold(ms = 0, ...moves: number[]) {
  const button = [...document.querySelectorAll('.hold-to-talk')].at(-1)!
  const touch = (type: string, clientY: number) =>
    button.dispatchEvent(new PointerEvent(type, { clientY }))
  const clock = vi.spyOn(performance, 'now').mockReturnValue(0)
  touch('pointerdown', 500)
  await settle()
  for (const y of moves) touch('pointermove', y)
  clock.mockReturnValue(ms)
  touch('pointerup', 500)
  await settle()
  clock.mockRestore()
}

test('a voice note is kept if it is long enough and not cancelled by sliding up', async () => {
  microphone()
  const screen = await openScreen(`${at}/suggestionSubmit`)
  await screen.see('按住说话')
  await hold()
  await screen.see('麦克风已开启，请按住说话')
  await hold(999)
  await screen.see('说话时间太短，请长按录音！')
  await hold(1000, 450, 419)
  await screen.see('已取消')
  expect(sent(screen, 'file/upload')).toEqual([])
  await screen.tap('确认提交')
  await screen.see('请填写问题描述或上传图片或语音')
  const notes = () => document.querySelectorAll<HTMLElement>('.voice-notes [aria-label=删除语音]')
  for (const count of [1, 2]) {
    await hold(1000, 450, 420)
    await vi.waitFor(() => expect(notes()).toHaveLength(count))
    await vi.waitFor(() => expect(document.querySelector('.voice-notes .spinner')).toBeNull())
  }
  notes()[0]!.click()
  await screen.tap('确定')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  expect(sent(screen, 'box')).toMatchObject([
    {
      type: 2,
      appId: 31,
      phone: null,
      content: '',
      imageUrl: [expect.stringMatching(/^\/files\/2\/\d+\.mp3$/)],
    },
  ])
  const upload = screen.requests.find(({ path }) => path.endsWith('/file/upload'))
  expect(upload?.headers.Authorization).toBe('Bearer test-token')
})

test('without access to the microphone the user is told what to do', async () => {
  const refused = Object.assign(new Error('no'), { name: 'NotAllowedError' })
  microphone(vi.fn().mockRejectedValue(refused))
  const screen = await openScreen(`${at}/suggestionSubmit`)
  await screen.see('按住说话')
  await hold()
  await screen.see('或改用文字说明')
  expect(storage.get('record')).toBe(false)
})

test('pictures keep their order and addresses, whichever upload finishes first', async () => {
  const replies = [
    { code: 500 },
    { code: 200, data: { url: '/b.jpg' } },
    { code: 200, data: { url: '/a.jpg' } },
  ]
  const answer = ({ url }: Request) =>
    url.endsWith('/file/upload') ? Response.json(replies.shift()) : undefined
  const screen = await openScreen(`${at}/suggestionSubmit`, {}, { answer })
  await screen.tap('添加图片')
  await screen.choose(new File(['a'], 'a.jpg'), new File(['b'], 'b.jpg'))
  await screen.see('上传图片失败！')
  await screen.tap('重试')
  await vi.waitFor(() => expect(screen.text()).not.toContain('重试'))
  document.querySelector<HTMLElement>('[aria-label=删除图片]')!.click()
  await screen.see('确认要删除该图片?')
  await screen.tap('确定')
  await screen.type('请具体描述您使用应用的时候遇到了哪些问题', '见图')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  expect(sent(screen, 'box')).toMatchObject([{ imageUrl: ['/b.jpg'] }])
})

test('a conversation shows files by their extension', () => {
  const writer = { userId: 1, userName: '陈若溪' }
  const suggestionRecord = {
    ...writer,
    content: '见附件',
    imageUrl: ['/a.JPG', '/b.mp3', '/c.wav'],
  } as never
  const suggestionReplies = [
    null as never,
    { userId: 2, username: '周青', content: '' },
    { userId: 2, username: '周青', content: '收到' },
  ]
  const kinds = messagesOf({ code: 200, suggestionRecord, suggestionReplies }).map(
    ({ username, content, msgType }) => `${username} ${content ?? msgType}`,
  )
  expect(kinds).toEqual([
    '陈若溪 见附件',
    '陈若溪 image',
    '陈若溪 voice',
    '陈若溪 undefined',
    '周青 收到',
  ])
  expect(messagesOf({ code: 500 })).toEqual([])
})

const question = '车辆申请提交后能不能看到司机的联系方式？'
test('a refused reply stays in its field, and a closed suggestion moves to the other tab', async () => {
  let refusal: object | undefined = { code: 500, msg: '内容含敏感词' }
  const answer = ({ url }: Request) =>
    refusal && url.endsWith('/reply') ? Response.json(refusal) : undefined
  const screen = await openScreen(`${at}/suggestBox`, {}, { answer })
  await screen.see('当前累计待回复意见反馈(8条)')
  await screen.tap(question)
  await screen.type('请输入内容', '已转车队')
  await screen.tap('发送')
  await screen.see('内容含敏感词')
  const field = () => document.querySelector<HTMLInputElement>('[data-visible=true] input')!
  expect(field().value).toBe('已转车队')
  refusal = undefined
  await screen.tap('发送')
  await screen.see('已转车队')
  expect(field().value).toBe('')

  await screen.tap('关闭会话')
  await screen.tap('确定')
  await screen.see('会话已结束')
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(1))
  await screen.see('当前累计待回复意见反馈(7条)')
  await screen.tap('已结单')
  await screen.see('当前累计已结单意见反馈(5条)')
})

test('a reply that succeeds after the user has left the page is no longer in the field', async () => {
  let arrive = () => {}
  const slow = new Promise<Response>(resolve => {
    arrive = () => resolve(Response.json({ code: 200 }))
  })
  const answer = ({ url }: Request) => (url.endsWith('/reply') ? slow : undefined)
  const screen = await openScreen(`${at}/suggestBox`, {}, { answer })
  await screen.tap(question)
  await screen.type('请输入内容', '已转车队')
  await screen.tap('发送')
  handleBackKey()
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(1))
  arrive()
  await settle()
  await screen.tap(question)
  const field = () => document.querySelector<HTMLInputElement>('[data-visible=true] input')
  await vi.waitFor(() => expect(field()?.value).toBe(''))
})

test('a picture that failed to send can be retried', async () => {
  let fault = '/file/upload'
  const answer = ({ url }: Request) => {
    if (!fault || !url.endsWith(fault)) return undefined
    if (fault === '/file/upload') return Response.json({ code: 500, msg: '文件服务繁忙', data: {} })
    throw new TypeError('Failed to fetch')
  }
  const screen = await openScreen(`${at}/suggestBox`, {}, { answer })
  await screen.tap(question)
  await screen.tap('发送图片')
  await screen.choose(new File(['x'], 'site.jpg'))
  await screen.see('上传图片失败！')
  fault = '/replyAttachment'
  await screen.tap('未发送，重试')
  await screen.see('上传图片失败！')
  handleBackKey()
  await screen.see('离开后不再保留')
  await screen.tap('取消')
  fault = ''
  await screen.tap('未发送，重试')
  await vi.waitFor(() => expect(screen.text()).not.toContain('未发送'))
  expect(document.querySelectorAll('.own .picture')).toHaveLength(1)
  // It is uploaded already: only the reply is sent again.
  expect(sent(screen, 'file/upload')).toHaveLength(1)
  expect(sent(screen, 'replyAttachment')).toMatchObject([{ userType: 2, originalName: 'site.jpg' }])
})

test('a picture that is still uploading is not sent in the name of the next user', async () => {
  let finish = (_reply: Response) => {}
  const answer = ({ url }: Request) =>
    url.endsWith('/file/upload') ? new Promise<Response>(resolve => (finish = resolve)) : undefined
  const screen = await openScreen(`${at}/suggestBox`, {}, { answer })
  await screen.tap(question)
  await screen.tap('发送图片')
  await screen.choose(new File(['x'], 'site.jpg'))
  await useUser().signOut()
  setToken('next')
  storage.remove('userId')
  finish(Response.json({ code: 200, data: { url: '/site.jpg' } }))
  await screen.see('上传图片失败！')
  expect(sent(screen, 'replyAttachment')).toEqual([])
})

test('the actions of a conversation depend on the list that has opened it', async () => {
  const record = {
    suggestionId: 5800,
    phone: null,
    complete: 0,
    status: 0,
    userName: '陈若溪',
    createTime: '',
  }
  const received = await openScreen(`${at}/suggestDsp`, { record, isView: 1, type: 1 })
  await received.see('暂无')
  expect(received.text()).not.toContain('关闭会话')
  expect(document.querySelector('[placeholder=请输入内容]')).not.toBeNull()
  const over = await openScreen(`${at}/suggestDsp`, {
    record: { ...record, complete: 1 },
    isView: 2,
    type: 0,
  })
  await over.see('会话已结束')
})
