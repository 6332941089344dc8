/*
 * Exercises the attendance forms as a user would, tapping and typing by visible text and then
 * comparing the bodies of the POST requests. A responder can hold, refuse or break a chosen
 * request, and one for which it returns undefined gets the kit's own answer. Drafts stay on the
 * simulated device between openings, so opening a form twice within a test stands for a reload.
 * Tests that depend on the calendar freeze the date first, and the real clock returns after each
 * test.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { storedDrafts } from '@/test/deviceStore'
import { openScreen, settle } from '@/test/kit'
import { pages } from './pages'

// The first form loads the form engine, which can take longer than a test waits.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

const at = '/pages/modules/officeAuto/homeCollaborate/page/attendance'
type Opened = Awaited<ReturnType<typeof openScreen>>
type Responder = (request: Request) => Response | undefined | Promise<Response | undefined>
const form = (name: string, answer?: Responder) => openScreen(`${at}/${name}`, {}, { answer })
/**
 * Gives the bodies in request order, or an empty list if nothing was sent, so a comparison with
 * `[]` proves that a check stopped the submission.
 */
const sent = ({ requests }: Opened, path: string) =>
  requests
    .filter(request => request.path === `/kq/api/${path}` && request.method === 'POST')
    .map(({ body }) => body)
/**
 * Matches any URL that contains the fragment. `give` runs only on a match, so a counter inside it
 * counts just the matching requests.
 */
const on =
  (path: string, give: () => Response | undefined | Promise<Response>) => (request: Request) =>
    request.url.includes(path) ? give() : undefined
/** A response that the test resolves itself. */
function deferred() {
  // The `!` holds because a Promise runs its callback at once, so `resolve` is set before the
  // function returns.
  let resolve!: (response: Response) => void
  const promise = new Promise<Response>(take => (resolve = take))
  return { promise, resolve }
}
const reply = (body: object) => Response.json(body)

/**
 * Pass an empty `source` for a form that opens the file picker without first asking where the
 * picture comes from.
 */
async function choose(screen: Opened, source: string, file: File) {
  await screen.tap('添加图片')
  if (source) await screen.tap(source)
  await screen.choose(file)
}
async function fillOvertime(screen: Opened, reason: string) {
  await screen.tap('加班类型')
  await screen.tap('值班加班')
  await screen.type('请输入加班事由', reason)
}
/**
 * Takes the last text area of the document, because a test may have opened the form several times
 * and the newest one is meant.
 */
const reasonShown = () => [...document.querySelectorAll('textarea')].at(-1)!.value

/**
 * Only `Date` is faked, so the timers behind waits and toasts keep running. 09:00 at +08:00 is
 * 01:00 UTC, which is the same calendar day in both zones.
 */
const today = (text: string) =>
  vi.useFakeTimers({ now: new Date(`${text}T09:00:00+08:00`), toFake: ['Date'] })
afterEach(() => void vi.useRealTimers())

test('a form reports missing fields, and can only be sent again after a change', async () => {
  today('2024-03-05')
  const { promise: held, resolve: answer } = deferred()
  // The first submission gets the held response. Later ones get undefined and so succeed through
  // the kit.
  let asked = 0
  const screen = await form(
    'overtime',
    on('/overtime', () => (asked++ ? undefined : held)),
  )
  await screen.tap('确认提交')
  await screen.see('请选择加班类型')
  // Three spaces are typed text, but nothing remains after trimming, so the form must still report
  // the reason as missing.
  await fillOvertime(screen, '   ')
  await screen.tap('确认提交')
  await screen.see('请输入加班事由')
  await screen.type('请输入加班事由', ' 月底盘点 ')
  await screen.tap('确认提交')
  // The second tap comes while the first request is still waiting for its answer. The counter must
  // stay at 1.
  await screen.tap('确认提交')
  expect(asked).toBe(1)
  answer(reply({ code: 500, msg: '当天已有加班申请' }))
  await screen.see('当天已有加班申请')
  // A refusal must leave the text as typed, outer spaces included. They are only removed from the
  // body that is sent.
  expect(reasonShown()).toBe(' 月底盘点 ')

  await screen.tap('确认提交')
  await screen.see('提交成功')
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(`${at}/record`))
  expect(screen.stack.top.value?.query).toEqual({ type: 'overtime' })
  // The form is still open below the records. Its button now reads 已提交, and tapping it must not
  // send the same application twice.
  screen.stack.back()
  await screen.tap('已提交')
  // Two submissions were made but one body is listed, because the refused one was answered by the
  // responder and not by the kit.
  expect(sent(screen, 'personalBusiness/overtime')).toEqual([
    { dayType: 2, date: '2024-3-5', reason: '月底盘点' },
  ])
  // A change makes the form sendable again, which adds the second body to the list.
  await screen.type('请输入加班事由', '下一次盘点')
  await screen.tap('确认提交')
  expect(sent(screen, 'personalBusiness/overtime')).toHaveLength(2)
})

test('a draft survives a lost connection and a reload, until it is sent or cleared', async () => {
  today('2024-03-05')
  // `fetch` rejects with a TypeError if the connection fails. The form can't know whether the
  // server stored the application, so it keeps the draft.
  const lost = await form(
    'overtime',
    on('/overtime', () => Promise.reject(new TypeError('Failed to fetch'))),
  )
  await fillOvertime(lost, '月底盘点')
  await lost.tap('确认提交')
  await lost.see('没有收到答复，内容已保留')

  today('2024-03-06')
  const again = await form('overtime')
  await again.see('上次提交没有收到答复')
  await again.see('值班加班')
  // The user hasn't selected a date, so it follows the current day.
  await again.see('2024-3-6')
  expect(reasonShown()).toBe('月底盘点')
  await again.tap('确认提交')
  await again.see('提交成功')
  // Only a successful submission removes the draft from the device.
  expect(storedDrafts()).toEqual([])

  await vi.waitFor(() => expect(again.stack.top.value?.path).toBe(`${at}/record`))
  again.stack.back()
  await again.see('已提交')
  await again.type('请输入加班事由', '写错了')
  await again.tap('清空')
  await again.tap('确定')
  await vi.waitFor(() => expect(reasonShown()).toBe(''))
  // Opening the form once more proves that clearing also removed the stored draft, not just the
  // visible text.
  expect((await form('overtime')).text()).not.toContain('已恢复')
})

test('another user of the phone does not see the draft', async () => {
  await fillOvertime(await form('overtime'), '月底盘点')
  const { sandbox } = await form('overtime')
  // Changes the user inside the sandbox and opens the form in that same sandbox, so the device is
  // unchanged and only the user differs.
  sandbox.world.user.userId = 77
  await openScreen(`${at}/overtime`, {}, { sandbox })
  expect(reasonShown()).toBe('')
})

test('a picture only counts once the server has stored it, and the form waits for that', async () => {
  // One answer for each attempt to upload the same photo: a refusal, a success without data, and a
  // complete success. The file that is too large never reaches the server, so it uses none of
  // them.
  const uploads = [deferred(), deferred(), deferred()]
  let asked = 0
  const screen = await form(
    'covid',
    on('/epidemic/upload', () => uploads[asked++]!.promise),
  )
  // These two sizes pin the limit to the byte: 4194302 is refused and 4194301 accepted, both
  // slightly below 4 MiB (4194304).
  await choose(screen, '从手机相册选择', new File([new Uint8Array(4194302)], 'large.bin'))
  await screen.see('文件大小不能超过4MB！')
  await choose(screen, '拍摄', new File([new Uint8Array(4194301)], 'fits.jpg'))
  await screen.tap('确认提交')
  await screen.see('附件正在上传')
  await screen.type('请输入活动轨迹', '家-地铁-公司')
  await screen.type('请输入外出事由', '办事')
  uploads[0]!.resolve(reply({ code: 500, msg: '文件服务繁忙' }))
  await screen.see('文件服务繁忙')
  // Submitting with a failed attachment starts its upload again, which takes the second answer.
  await screen.tap('确认提交')
  await screen.see('有附件没有传上去，正在重新上传')

  // Code 200 without a `url` leaves nothing to attach, so it must count as a failure, and the
  // server's 操作成功 must not be shown as the reason.
  uploads[1]!.resolve(reply({ code: 200, msg: '操作成功' }))
  await screen.see('重试')
  expect(screen.text()).not.toContain('操作成功')
  await screen.tap('重试')
  uploads[2]!.resolve(reply({ code: 200, data: { url: '/files/a.jpg', originalName: 'fits.jpg' } }))
  await vi.waitFor(() => expect(document.querySelector('.photos .again')).toBeNull())
  await screen.tap('确认提交')
  await screen.see('提交成功')
  // The dates are left out of the comparison because this test runs on the real day.
  expect(sent(screen, 'epidemic/addEpidemic')).toMatchObject([
    {
      locus: '家-地铁-公司',
      upload: [{ img: '/files/a.jpg', fileName: 'fits.jpg', isShow: false }],
    },
  ])
})

test('the length of a leave follows from its dates, and annual leave shows the days taken', async () => {
  today('2024-03-05')
  const screen = await form('leave')
  await screen.tap('结束日期')
  // Both end days count: 5 to 7 March is 3 days.
  await screen.pick('2024', '03', '07')
  await screen.see('请假天数\n3')
  await screen.tap('结束日期')
  // Back to a single day, the length is no longer determined, so the form asks for 0.5 or 1 and,
  // for 0.5, which half.
  await screen.pick('2024', '03', '05')
  await screen.tap('请假类型')
  await screen.tap('年假')
  await screen.see('本年度已请年假次数\n2')
  await screen.tap('确认提交')
  await screen.see('请选择请假天数')
  await screen.tap('请假天数')
  await screen.tap('0.5')
  await screen.tap('确认提交')
  await screen.see('请选择请假时间')
  await screen.tap('请假时间')
  await screen.tap('下午')
  await screen.type('请输入请假原因', ' ')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  // `childBirthday` is part of the body for every type of leave because the whole record is sent.
  // `halfDay: 2` is 下午, the second choice.
  expect(sent(screen, 'leave/addLeave')).toEqual([
    {
      type: 2,
      startDate: '2024-03-05',
      endDate: '2024-03-05',
      day: 0.5,
      halfDay: 2,
      childBirthday: '2024-03-05',
      reason: ' ',
      upload: [],
    },
  ])
})

test('a leave draft restored on a later day recalculates its length', async () => {
  today('2024-03-05')
  const screen = await form('leave')
  await screen.tap('结束日期')
  await screen.pick('2024', '03', '07')
  await screen.see('请假天数\n3')
  // The start moves along with the current day while the end stays on 7 March: 2 days remain on
  // the 6th. On the 7th it is a single day, whose length the user must choose.
  today('2024-03-06')
  await (await form('leave')).see('请假天数\n2')
  today('2024-03-07')
  await (await form('leave')).see('请假天数\n请选择')
})

test("annual leave can't be requested more often than allowed", async () => {
  // The limit is reached at equality: 3 of 3 requests are used, so a fourth must be refused.
  const used = { annualTimes: 3, totalAnnualTimes: 3 }
  let asked = 0
  const screen = await form(
    'leave',
    on('/countYear', () =>
      asked++ ? reply({ code: 200, data: used }) : Promise.reject(new TypeError('Failed to fetch')),
    ),
  )
  await screen.tap('请假类型')
  await screen.tap('年假')
  await screen.tap('请假天数')
  await screen.tap('1')
  await screen.type('请输入请假原因', '探亲')
  // A failed count doesn't mean that no leave remains. It is requested again.
  await screen.tap('确认提交')
  await screen.see('正在查询年假次数，请稍候')
  await screen.see('本年度已请年假次数\n3')
  await screen.tap('确认提交')
  await screen.see('请年假次数超过3次~')
  expect(sent(screen, 'leave/addLeave')).toEqual([])
})

test('a write-off requires a photo and an address if the rules say so', async () => {
  const place = { coords: { latitude: 30.25, longitude: 120.16 } }
  let isAllowed = false
  // Code 1 is PERMISSION_DENIED in the Geolocation standard. Changing `isAllowed` later simulates
  // the user granting access.
  const getCurrentPosition = (give: (position: object) => void, refuse: (why: object) => void) =>
    isAllowed ? give(place) : refuse({ code: 1 })
  // `userAgent` is a getter on the prototype of `navigator`. Spreading copies own properties only,
  // so it has to be set explicitly.
  vi.stubGlobal('navigator', {
    ...navigator,
    userAgent: navigator.userAgent,
    geolocation: { getCurrentPosition },
  })
  let lookUps = 0
  const screen = await form(
    'writeoff',
    on('/getLocation', () =>
      lookUps++ ? undefined : Promise.reject(new TypeError('Failed to fetch')),
    ),
  )
  await screen.see('定位地址')
  await screen.tap('核销类型')
  await screen.tap('下午上班卡')
  await screen.type('请输入核销原因', '忘记打卡')
  await screen.tap('确认提交')
  await screen.see('核销需上传附件')
  await choose(screen, '', new File(['x'], 'me.jpg'))
  await screen.see('上传成功')
  await screen.tap('确认提交')
  await screen.see('请获取定位地址')
  // Three attempts follow: the position is refused, then the position is known but the address
  // request fails, then both succeed.
  await screen.tap('点击获取定位')
  await screen.see('允许岚栖云（或所用浏览器）使用位置信息')
  await screen.see('定位获取失败')
  isAllowed = true
  await screen.tap('点击获取定位')
  await screen.see('地址没有查到')
  await screen.tap('点击获取定位')
  await screen.see('重新获取')
  await screen.tap('东澜省澜州市青梓区岚栖科创园东门(岚栖大道86号)')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  expect(sent(screen, 'personalBusiness/writeoff/addWriteoff')).toMatchObject([
    {
      type: 5,
      address: '东澜省澜州市青梓区岚栖科创园东门(岚栖大道86号)',
      upload: [{ fileName: 'me.jpg' }],
    },
  ])
  // Three digits allow a deviation below 0.0005 degrees, about 55 m of latitude. Sending the GPS
  // latitude 30.25 unconverted would miss 30.2476 by 0.0024 and fail.
  const asked = screen.requests
    .find(({ path }) => path.endsWith('getLocation'))!
    .query.location!.split(',')
    .map(Number)
  // The map's coordinates (GCJ-02) differ from GPS by some hundred metres.
  expect(asked[0]).toBeCloseTo(30.2476, 3)
  expect(asked[1]).toBeCloseTo(120.1647, 3)
})

test("a restored write-off can't be sent before its rules have loaded", async () => {
  // This first form only leaves a complete draft, so that the second one could be sent at once if
  // it didn't wait for the rules.
  const screen = await form('writeoff')
  await screen.tap('核销类型')
  await screen.tap('下午上班卡')
  await screen.type('请输入核销原因', '忘记打卡')
  const { promise, resolve } = deferred()
  const again = await form(
    'writeoff',
    on('/ruleConfig', () => promise),
  )
  await again.tap('确认提交')
  await again.see('核销要求正在加载')
  resolve(reply({ code: 200, data: { clockFrequency: 4, enableWriteoffUploadFile: true } }))
  // Lets the form process the rules before the next tap, which must now fail for the missing photo
  // instead.
  await settle()
  await again.tap('确认提交')
  await again.see('核销需上传附件')
})

test('the duty dates are those of the selected colleague', async () => {
  // Collects one resolver for each request for a colleague's dates, in the order of selection, so
  // the test decides when and in which order they are answered.
  const answers: ((response: Response) => void)[] = []
  const dates = (date: string) => reply({ code: 200, data: [{ id: 1, date, state: 0 }] })
  const own = on('/getCurUserTimes', () => dates('2024-04-30'))
  const theirs = on('/ondutyTimes', () => new Promise(resolve => answers.push(resolve)))
  const screen = await form('onduty', request => own(request) ?? theirs(request))
  const pick = async (label: string, choice: string) => {
    await screen.tap(label)
    await screen.tap(choice)
  }
  await pick('值班日期', '2024-04-30')
  await pick('值班类型', '换班')
  await pick('换班人员', '陈若溪')
  answers[0]!(dates('2024-05-01'))
  await settle()
  await pick('换班日期', '2024-05-01')
  await pick('换班人员', '林知远')
  // The second colleague's dates haven't arrived yet. Neither the selected date nor the list may
  // still show those of the first.
  expect(screen.text()).not.toContain('2024-05-01')
  await screen.tap('确认提交')
  await screen.see('请选择换班日期')
  await screen.tap('换班日期')
  expect(screen.text()).not.toContain('2024-05-01')
  await screen.tap('取消')
  await pick('换班人员', '黄景行')
  // The answers arrive in reverse order. The late one for the previous colleague must not replace
  // the dates of the current one.
  answers[2]!(dates('2024-05-03'))
  answers[1]!(dates('2024-05-02'))
  await settle()
  await screen.tap('换班日期')
  await screen.see('2024-05-03')
  expect(screen.text()).not.toContain('2024-05-02')
})

test('selected companions stay selected when a search hides them', async () => {
  const screen = await form('bTrip')
  await screen.tap('添加人员')
  await screen.tap('林知远')
  await screen.tap('苏子衿')
  await screen.type('搜索关键字', '查无此人')
  // The search matches nobody, yet both selected companions still count.
  await screen.see('合计：2')
  await screen.tap('确定')
  // Tapping a companion on the form removes that person, so only the id 3002 is sent.
  await screen.tap('苏子衿')
  await screen.tap('交通工具')
  await screen.tap('火车')
  await screen.type('请输入出差行程', '澜州-青梓')
  await screen.tap('+附件上传')
  await screen.choose(new File(['x'], '方案.docx'))
  await screen.see('只能选择.png、.jpg、.jpeg、.pdf文件')
  await screen.type('请输入出差事由', '验收')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  // `upload` is empty because the .docx file was refused, and `day` is 1 because start and end are
  // both the current day.
  expect(sent(screen, 'travel/addTravel')).toMatchObject([
    { userIds: [3002], transport: 1, day: 1, upload: [] },
  ])
})
