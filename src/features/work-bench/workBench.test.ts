/*
 * Runs the work bench and its task pages as a user would: opens a screen, taps and types by
 * visible text, then checks what is shown and which requests were sent. `openScreen` uses the test
 * kit's own backend data, whereas `openWithResponses` takes the answers for certain paths.
 * `writeLog` and `slowLog` serve the tests of a task share, which depend on the order in which the
 * log entry, the update and the reload happen.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { storage } from '@/platform/storage'
import { open, handleBackKey } from '@/screens/stack'
import { cleanUp } from '@/test/cleanups'
import { openScreen, settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { pages } from './pages'

// Loads the code of the pages first, so that no test spends its waiting time on imports.
beforeAll(() => Promise.all(pages.map(({ load }) => load())))
const tasks = '/pages/home/workBench/pending/page'
const share = `${tasks}/pendingUserDetail/pendingUserDetail`

test('keeps the order of the sections that the user has saved', async () => {
  const screen = await openScreen('/pages/home/workBench/index')
  await screen.see('检查鹭洲体育馆临边防护')
  await screen.tap('管理')
  await screen.tap('确定')
  const grips = () => [...document.querySelectorAll<HTMLElement>('.grip')]
  await vi.waitFor(() => expect(grips()).toHaveLength(4))
  // Moves the fourth section up by one, so the tools come before the messages.
  grips()[3]!.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowUp' }))
  await settle()
  // The move alone must not be stored: that takes the save button and its confirmation.
  expect(storage.get('workbench_list')).toBeUndefined()
  await screen.tap('保存')
  await screen.tap('确定')
  await vi.waitFor(() =>
    expect(storage.get('workbench_list')).toEqual([
      'ToDoList',
      'ToDoApproval',
      'Tools',
      'ToDoMessage',
    ]),
  )
  const text = screen.text()
  expect(text.indexOf('工具')).toBeLessThan(text.indexOf('消息'))
})

test('shows an added tool on the work bench', async () => {
  const screen = await openScreen('/pages/home/workBench/index')
  // Finds a button on the visible screen, as other screens of the stack can be in the document
  // too. It retries until the button is there, and fails if it never appears.
  const button = (text: string) =>
    vi.waitFor(() => {
      const all = [
        ...document.querySelectorAll<HTMLElement>('[data-visible=true] .tool-grid button'),
      ]
      const found = all.find(({ textContent }) => textContent.includes(text))
      expect(found).toBeDefined()
      return found!
    })
  ;(await button('添加')).click()
  ;(await button('集团印章')).click()
  // The second occurrence of the name shows that the tool was added. Going back earlier could
  // outrun the change.
  await vi.waitFor(() => expect(screen.text().match(/集团印章/g)).toHaveLength(2))
  screen.stack.back()
  await button('添加')
  // Finding the button is the check here, as `button` fails without it.
  await button('集团印章')
})

test('adds all tools that are tapped in quick succession', async () => {
  const screen = await openScreen('/pages/home/workBench/allTools', { edit: true })
  await screen.see('集团印章')
  // The buttons are collected first and then clicked in one synchronous loop, so no response can
  // arrive between two clicks.
  const tools = [...document.querySelectorAll<HTMLElement>('.tool-grid button')]
  for (const tool of tools.filter(each => /商务用车|集团印章/.test(each.textContent))) tool.click()
  // Two names, each shown twice, make 4. If one addition overwrote the other, there would be 3.
  await vi.waitFor(() => expect(screen.text().match(/商务用车|集团印章/g)).toHaveLength(4))
})

test('assigns a task to the selected people, and then shows their progress', async () => {
  const screen = await openScreen(`${tasks}/pendingDetail/pendingDetail`)
  // Submitting the empty form must stop at the missing title.
  await screen.tap('提交')
  await screen.see('请输入工作标题!')
  await screen.type('请输入工作标题', '清点仓库')
  await screen.type('请具体描述您描述工作内容', '月底前完成')
  await screen.tap('请选择指派人员')
  // The second tap on 周青 takes the selection back, which leaves two people.
  for (const name of ['陈若溪', '周青', '周青', '林知远']) await screen.tap(name)
  await screen.tap('提交（2人）')
  await screen.see('陈若溪 林知远')
  await screen.tap('提交')
  await screen.see('完成度')
  const sent = screen.requests.filter(({ path }) => path.endsWith('creat_pending'))
  // The list has one element, so the first, incomplete submission sent nothing.
  expect(sent.map(({ body }) => body)).toMatchObject([
    { workTypeId: 1, title: '清点仓库', des: '月底前完成', handleUserIds: [3001, 3002] },
  ])
})

test('requires a date and a duty to accept a task', async () => {
  const screen = await openScreen(share, { id: 7001 })
  await screen.tap('接受')
  await screen.see('校验失败')
  await screen.see('请填写工作分类')
  // The failed checks must keep the update from being sent.
  expect(screen.requests.filter(({ method }) => method === 'POST')).toEqual([])
})

test('can reject and reopen a task repeatedly', async () => {
  const screen = await openScreen(share, { id: 7001 })
  // Reopening goes through the submit button although no field was edited. It works repeatedly
  // because each load increments `round`.
  for (const step of ['拒绝', '转待办', '拒绝', '转待办']) await screen.tap(step)
  await screen.see('接受')
  const states = screen.requests.flatMap(({ method, body }) => (method === 'POST' ? [body] : []))
  // Refusing sends 3 and reopening sends 0, with no extra requests in between.
  expect(states).toMatchObject([{ status: 3 }, { status: 0 }, { status: 3 }, { status: 0 }])
})

/**
 * Writes a log entry and submits it as a progress update. The share must be running and belong to
 * the user, as the input and the question don't appear otherwise.
 */
async function writeLog(
  screen: Pick<Awaited<ReturnType<typeof openScreen>>, 'type' | 'tap'>,
  words: string,
) {
  await screen.type('写工作日志', words)
  await screen.tap('跟新进度')
  await screen.tap('确定')
}
/** Delays the response to a new log entry until `arrive` is called. */
function slowLog() {
  let arrive = () => {}
  // The promise runs its callback at once, so `arrive` is already the resolving function when it
  // is returned below.
  const stored = new Promise<undefined>(resolve => (arrive = () => resolve(undefined)))
  // Holds back just the request that stores a log entry. Undefined leaves the answer to the test
  // kit, also for the held request once it is released.
  const answer = ({ url }: Request) =>
    url.includes('store_app_pending_user_follow') ? stored : undefined
  return { arrive, answer }
}

test('keeps a refused log entry, and sends no progress without it', async () => {
  // The log can only be written if the share is the user's own and running, hence this user id and
  // status 4.
  const data = { user_id: 1024, status: 4, title: '清点仓库', completionRate: 20 }
  const screen = await openWithResponses(
    share,
    { id: 5 },
    {
      'get_pending_user/5': { code: 200, data },
      'store_app_pending_user_follow/': { code: 500, msg: '日志已锁定' },
    },
  )
  await writeLog(screen, '已清点一半')
  await screen.see('日志已锁定')
  // The text must survive the reload that follows the refusal, or the user would have to write it
  // again.
  expect(document.querySelector<HTMLTextAreaElement>('.log textarea')!.value).toBe('已清点一半')
  // The log entry goes first, so its refusal ends the sequence before the update.
  expect(screen.sent('update_pending_user/5')).toEqual([])
})

// Covers both ways to send an entry, by the submit button and by an extra button, and two kinds of
// failure: an answer that isn't JSON and a request without any answer.
test.each([
  ['跟新进度', () => new Response('<html>502 Bad Gateway</html>')],
  ['完成', () => Promise.reject(new TypeError('Failed to fetch'))],
])('shows the log entry that is stored if %s gets no response after it', async (step, fail) => {
  let isDown = true
  const screen = await openScreen(
    share,
    { id: 7003 },
    { answer: ({ url }) => (isDown && url.includes('update_pending_user') ? fail() : undefined) },
  )
  await screen.type('写工作日志', '清单已移交')
  const submit = async () => {
    await screen.tap(step)
    // Only the progress update asks for confirmation; finishing starts at once.
    if (step === '跟新进度') await screen.tap('确定')
  }
  await submit()
  await screen.see('没有收到答复')
  // The entry appears in the log because a failed change reloads the share.
  await screen.see('清单已移交')
  isDown = false
  await submit()
  await vi.waitFor(() => {
    const sent = screen.requests.flatMap(({ method, body }) => (method === 'POST' ? [body] : []))
    // The content is sent once: the second try finds an empty draft and goes straight to the
    // update.
    expect(sent).toMatchObject([{ content: '清单已移交' }, { id: '7003' }])
  })
})

test('sends the new log entry when a task is finished', async () => {
  const screen = await openScreen(share, { id: 7003 })
  await screen.type('写工作日志', '清单已移交')
  await screen.tap('完成')
  await screen.see('清单已移交')
  // A finished share shows its rate as text, so this also proves that the new state was loaded.
  await screen.see('100%')
  const sent = screen.requests.flatMap(({ method, body }) => (method === 'POST' ? [body] : []))
  // The entry has to come first, since it is only sent while the share is running. The update also
  // carries the duty that was loaded with the share.
  expect(sent).toMatchObject([
    { appPendingUserId: '7003', content: '清单已移交' },
    { id: '7003', status: 1, dutyId: 4 },
  ])
})

test('adds a log entry once if two buttons are tapped quickly', async () => {
  const { arrive, answer } = slowLog()
  const screen = await openScreen(share, { id: 7003 }, { answer })
  await writeLog(screen, '清单已移交')
  await settle()
  // The progress update is still waiting for its log request, so this tap is turned away with a
  // message.
  await screen.tap('完成')
  await screen.see('正在提交，请稍候')
  arrive()
  // Waits for the reload at the end of the first change. Checking earlier could miss a second
  // entry that is sent late.
  await vi.waitFor(() => expect(screen.requests.at(-1)?.path).toContain('get_pending_user'))
  await settle()
  const sent = screen.requests.flatMap(({ method, body }) => (method === 'POST' ? [body] : []))
  // Status 4 belongs to the progress update. A status 1 would mean that the second tap got
  // through.
  expect(sent).toMatchObject([{ content: '清单已移交' }, { status: 4 }])
})

test('locks the inputs while a task is being finished, and empties the log even if the task does not reload', async () => {
  const { arrive, answer } = slowLog()
  let isOffline = false
  const screen = await openScreen(
    share,
    { id: 7003 },
    {
      answer(request) {
        // Fails the loading requests but not the sending ones, so the change succeeds and just the
        // reload after it is lost.
        if (isOffline && request.method === 'GET') throw new TypeError('Failed to fetch')
        return answer(request)
      },
    },
  )
  await screen.type('写工作日志', '清单已移交')
  await screen.tap('完成')
  expect(document.querySelector('.log[inert]')).not.toBeNull()
  // Set before the entry arrives, as the reload follows soon after.
  isOffline = true
  arrive()
  await screen.see('没有更新成功')
  await vi.waitFor(() => expect(document.querySelector('.log[inert]')).toBeNull())
  // Since nothing was loaded, the input can only have been emptied by the sending itself.
  expect(document.querySelector<HTMLTextAreaElement>('.log textarea')!.value).toBe('')
})

test('clears the draft of a log entry that is stored after the user has left the page', async () => {
  const { arrive, answer } = slowLog()
  const screen = await openScreen('/pages/home/workBench/index', {}, { answer })
  // Opened on top of the work bench, so that the back key has a page to return to.
  open(share, { id: 7003 })
  await writeLog(screen, '清单已移交')
  handleBackKey()
  await screen.see('工具')
  arrive()
  // The reload runs although the page has been left; the page is opened again only after it.
  await vi.waitFor(() => expect(screen.requests.at(-1)?.path).toContain('get_pending_user'))
  await settle()
  open(share, { id: 7003 })
  await screen.see('清单已移交')
  // The stored entry is in the log now. A draft that came back would invite the user to send it
  // twice.
  expect(document.querySelector<HTMLTextAreaElement>('.log textarea')!.value).toBe('')
})

test('shows a past task read-only, and reloads the list when it is ended', async () => {
  const screen = await openWithResponses(
    `${tasks}/pendingList/pendingList`,
    {},
    {
      'pending/sent_list': {
        code: 200,
        data: {
          ...{ last_date: '2020-01-05', cursor_date: '2020-01-05' },
          data: { '2020-01-05': [{ id: 5, title: '清点仓库', status_str: '进行中' }] },
        },
      },
      'get_pending/5': {
        code: 200,
        data: { title: '清点仓库', task_time: '2020-01-05', user_list: [] },
      },
      'update_pending_status/5': { code: 200 },
    },
  )
  await screen.tap('指派未办')
  await screen.tap('清点仓库')
  await screen.see('2020-01-05')
  // The list may have been requested more than once by now, so the test counts from here.
  const before = screen.sent('pending/sent_list').length
  await screen.tap('结束')
  await screen.tap('确定')
  await vi.waitFor(() => expect(screen.sent('pending/sent_list')).toHaveLength(before + 1))
  expect(screen.sent('update_pending_status/5')).toMatchObject([{ body: { status: 1 } }])
})

// In both cases the next page ends on the day before 2026-03-05: once with tasks on that day, once
// with an empty list that offers no date, which leaves `cursor_date`.
test.each([
  ['the oldest one shown', { '2026-03-05': [{ id: 1, title: '清点仓库' }] }],
  ['a page without tasks', []],
])('loads older tasks from the day before %s', async (_, tasksByDay) => {
  const data = { last_date: '2026-01-02', cursor_date: '2026-03-05', data: tasksByDay }
  const screen = await openWithResponses(
    `${tasks}/pendingList/pendingList`,
    {},
    {
      'pending/list': { code: 200, data },
    },
  )
  await screen.tap('查看更多')
  // The first request has no cursor. The second asks for times up to the last second of 4 March,
  // written without leading zeros; `last_date` plays no part in it.
  expect(screen.sent('pending/list').map(({ query }) => query)).toEqual([
    { 'params[status]': '0,4' },
    { 'params[status]': '0,4', 'params[cursor_date]': '2026-3-4 23:59:59' },
  ])
})

test("sends the answers to a task's form by field name, once the required ones are filled in", async () => {
  // The select has a value that its list lacks, and a number as its name. Both must be kept.
  const json = [
    { type: 'text', label: '部位', rules: { name: 'place', value: '一层', verify: true } },
    { type: 'checkbox', label: '专业', list: [{ name: '土建' }], rules: { name: 'trades' } },
    {
      type: 'select',
      label: '等级',
      list: [{ name: '一级' }],
      rules: { name: 8, value: 3, label: '三级', verify: true },
    },
  ]
  const screen = await openWithResponses(
    `${tasks}/diyForm/diyForm`,
    { id: 5 },
    {
      'get_pending_user/5': { code: 200, data: { json, app_peding_reply: { place: '' } } },
      'store_form_detail/5': { code: 200 },
    },
  )
  await screen.see('三级')
  await screen.tap('提交')
  // The stored empty answer takes precedence over the default 一层, so the required field counts as
  // empty.
  await screen.see('请填写部位')
  await screen.type('请输入部位', '三层')
  await screen.tap('土建')
  await screen.tap('提交')
  await screen.see('提交成功')
  // Several choices are sent as a list, and the untouched select with its preset value 3 under the
  // key 8.
  expect(screen.sent('store_form_detail/5').map(({ body }) => body)).toEqual([
    { place: '三层', trades: ['土建'], 8: 3 },
  ])

  // Removes the first screen before the same page is opened with other data.
  cleanUp()
  // This share belongs to another user and has an answer, so the form is shown without a submit
  // button.
  const data = { json, user_id: 7, app_peding_reply: { place: '二层' } }
  const another = { 'get_pending_user/6': { code: 200, data } }
  const read = await openWithResponses(`${tasks}/diyForm/diyForm`, { id: 6 }, another)
  await read.see('部位')
  expect(read.text()).not.toContain('提交')
})

test("accepts files in a task's form, and requires no answer that the user can't give", async () => {
  // The last two fields are required, but one is disabled and the other has an unknown type.
  // Neither may block the submission.
  const json = [
    { type: 'file', label: '照片', rules: { name: 'files', value: '' } },
    {
      type: 'file',
      label: '图纸',
      disabled: true,
      rules: { name: 'plans', value: '', fileList: [{ name: '总图.pdf', url: '/plan.pdf' }] },
    },
    { type: 'text', label: '工号', disabled: true, rules: { name: 'id', value: '', verify: true } },
    { type: 'unknown', label: '其他', rules: { name: 'other', value: '', verify: true } },
  ]
  const screen = await openWithResponses(
    `${tasks}/diyForm/diyForm`,
    { id: 5 },
    { 'get_pending_user/5': { code: 200, data: { json } } },
  )
  await screen.see('选择文件')
  expect(document.querySelector('.van-field[inert]')?.textContent).toBe('3.工号')
  // The open file field offers a button to choose files; the disabled one has just a button for
  // its existing file.
  expect(
    [...document.querySelectorAll('.files button')].map(({ textContent }) => textContent),
  ).toEqual(['选择文件', '总图.pdf'])
  // Nothing has been filled in, so success shows that neither required field was enforced.
  await screen.tap('提交')
  await screen.see('提交成功')
})
