import { beforeAll, expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { pages } from './pages'

beforeAll(() => Promise.all(pages.map(({ load }) => load())))
const at = '/pages/modules/officeAuto/homeCollaborate/page/mailboxManage'

test('a mail is sent once and appears in the records', async () => {
  const screen = await openScreen(`${at}/mailbox`)
  await screen.tap('确认提交')
  await screen.see('请输入标题')
  await screen.type('标题,例如:关于某某事项的问题或建议', '班车时间')
  await screen.see('4/30')
  await screen.tap('确认提交')
  await screen.see('请输入简述')
  await screen.type('请简要描述你在工作过程中的遇到问题或建议', '能否提前十分钟')
  await screen.tap('+附件上传')
  await screen.choose(new File(['x'], '时刻表.pdf'))
  await screen.see('时刻表.pdf')
  await vi.waitFor(() => expect(document.querySelector('.files .spinner')).toBeNull())
  await screen.tap('确认提交')
  await screen.see('提交成功')
  await screen.tap('已提交')
  const sent = screen.requests
    .filter(({ path }) => path.endsWith('/addMail'))
    .map(({ body }) => body)
  expect(sent).toMatchObject([
    {
      title: '班车时间',
      deptId: 131,
      deptName: '综合管理部',
      files: [{ name: '时刻表.pdf', fileName: '时刻表.pdf' }],
    },
  ])
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(`${at}/mailRecord`))
  await screen.tap('班车时间')
  await screen.see('能否提前十分钟')
  expect(screen.text()).not.toContain('会面时间')
})

test('the secretary is redirected to the received mails', async () => {
  const answer = ({ url }: Request) =>
    url.includes('ruleConfig')
      ? Response.json({ code: 200, data: { secretary: '1024' } })
      : undefined
  const { stack } = await openScreen(`${at}/mailbox`, {}, { answer })
  await vi.waitFor(() =>
    expect(stack.top.value?.path).toBe('/pages/home/homeAgency/page/mailbox/mailbox'),
  )
  expect(stack.ids.value).toHaveLength(1)
})

const own = '/pages/home/homeAgency/page/mailbox'
test('after a full page the next one loads, and the heading counts the loaded mails', async () => {
  const screen = await openScreen(`${own}/mailbox`)
  await screen.see('当前累计待回复申请(10条)')
  for (const reachBottom of screen.stack.top.value!.hooks.reachBottom) reachBottom()
  await screen.see('当前累计待回复申请(15条)')
  const asked = screen.requests.filter(({ path }) => path.endsWith('/todoList'))
  expect(asked.map(({ body }) => body)).toMatchObject([
    {
      startDate: '请选择开始时间',
      endDate: '请选择结束时间',
      nickName: '',
      pageSize: 10,
      pageNum: 1,
    },
    { pageNum: 2 },
  ])
})

test('a mail is answered with a time and a text', async () => {
  const record = { uuid: 'SJ&1', title: '班车', replyList: [] }
  const screen = await openWithResponses(`${own}/reply`, { record }, {})
  await screen.tap('确认提交')
  await screen.see('请选择会面时间')
  await screen.tap('请选择')
  await screen.tap('下一步')
  await screen.tap('确认')
  await screen.tap('确认提交')
  await screen.see('提交成功')
  expect(screen.sent('/addReply').map(({ body }) => body)).toEqual([
    {
      mailUuid: 'SJ&1',
      ack: '请于上述时间到我办公室面谈。',
      time: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/),
    },
  ])
  await vi.waitFor(() => expect(screen.stack.top.value?.path).toBe(`${own}/mailbox`))
})

test.each([`${at}/mailDsp`, `${own}/reply`])(
  '%s shows the first reply to a mail, and accepts no other',
  async page => {
    const replyList = [{ time: '2024-05-06 15:30', ack: '面谈' }, { ack: '补充' }]
    const screen = await openWithResponses(
      page,
      { record: { uuid: 'SJ1', title: '班车', replyList } },
      {},
    )
    await screen.see('2024-05-06 15:30')
    const words = document.querySelector('textarea')?.value ?? screen.text()
    expect(words).toContain('面谈')
    expect(words).not.toContain('补充')
    expect(screen.text()).not.toContain('确认提交')
  },
)
