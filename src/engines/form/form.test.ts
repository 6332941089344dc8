import { expect, onTestFinished, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { RequestFailure, type ApiResponse } from '@/backend/request'
import { useUser } from '@/backend/user'
import { recordPage, defineRecord } from '@/engines/record/record'
import { nativeCamera } from '@/platform/camera'
import { online } from '@/platform/network'
import { setToken, storage } from '@/platform/storage'
import { useScreen } from '@/screens/hooks'
import { registerPages } from '@/screens/pages'
import { cleanUp } from '@/test/cleanups'
import { countStoredFiles, storedDrafts, storedEntries } from '@/test/deviceStore'
import { openScreen, settle } from '@/test/kit'
import { choicesFrom, toChoiceTree, textChoices } from '@/widgets/choices'
import { createSandbox } from '~/sandbox/app'
import { approverChain, noApprovers } from './approverChain'
import {
  asStoredFiles,
  fromChoices,
  textArea,
  attachment,
  custom,
  date,
  dateTime,
  fromPage,
  locked,
  month,
  number,
  people,
  photos,
  select,
  rows,
  multiSelect,
  readOnly,
  table,
  text,
  toggle,
  type StoredFile,
} from './fields'
import { defineForm, formPage, checkRows, type FormDefinition } from './form'
import FormSheet from './FormSheet.vue'
import { fileStore } from './uploads'

type Responder = (request: Request) => Promise<Response | undefined>
let count = 0
const opened = async (definition: FormDefinition) => {
  const path = `/form-${++count}` as const
  registerPages([{ path, load: formPage(async () => ({ default: definition })) }], async () => [])
  const open = (query = {}, answer?: Responder, sandbox = createSandbox()) =>
    openScreen(path, query, { answer, sandbox })
  return { screen: await open(), open }
}
const inputs = () => [...document.querySelectorAll('textarea')].map(({ value }) => value)

test("server values fill a form, but don't overwrite what the user has typed", async () => {
  const project = { name: '科创园', place: '青梓' }
  let arrive = () => {}
  const definition = defineForm({
    initialValues: () => ({ name: '', place: '' }),
    setup: (_, { fill }) => {
      arrive = () => fill(project)
      return { fields: () => [text('name', '名称'), text('place', '位置')], send: async () => {} }
    },
  })
  const { screen, open } = await opened(definition)
  await screen.type('请输入位置', '澜州')
  arrive()
  await settle()
  expect(inputs()).toEqual(['科创园', '澜州'])

  // The draft contains only what the user has typed: the rest may have changed on the server.
  // It is found again although a bookmarked address contains an old session token.
  await open({ token: 'secret' })
  expect(inputs().slice(2)).toEqual(['', '澜州'])
  Object.assign(project, { name: '科创园三期' })
  arrive()
  await settle()
  expect(inputs().slice(2)).toEqual(['科创园三期', '澜州'])
  expect([...storedEntries.keys()].join()).not.toContain('secret')
})

test("a draft is restored with today's defaults, and updated from other tabs", async () => {
  let today = '五日'
  const begun: object[] = []
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ day: today, name: '', place: '青梓' }),
      setup(record) {
        begun.push({ ...record })
        return {
          fields: () => [text('day', '日期'), text('name', '名称'), text('place', '位置')],
          send: async () => {},
        }
      },
    }),
  )
  await screen.type('请输入名称', '科创园')
  await screen.type('请输入位置', '')
  today = '六日'
  await open()
  expect(begun.at(-1)).toEqual({ day: '六日', name: '科创园', place: '' })
  expect(JSON.stringify(localStorage)).not.toContain('科创园')

  // Another tab of the browser saves a newer draft.
  await (await open()).type('请输入名称', '科创园三期')
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => inputs().filter(text => text === '科创园三期')).toHaveLength(3)

  // The user signs out there.
  localStorage.removeItem('userId')
  document.dispatchEvent(new Event('visibilitychange'))
  await settle()
  expect(inputs().filter(text => text === '科创园三期')).toHaveLength(3)
  localStorage.setItem('userId', '1024')

  // It is sent there: here it would go out once more.
  await screen.tap('提交')
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => inputs().filter(text => text === '科创园三期')).toHaveLength(1)

  // Another user signs in there.
  localStorage.setItem('userId', '7')
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.poll(() => inputs().filter(text => text === '科创园三期')).toEqual([])
})

test.each([
  ['stay while it is unchanged', [5, '青梓'], ['', '乙方', '急'], '已恢复上次未提交的内容'],
  ['expire the next day if so defined', [6, '青梓'], ['', '青梓', '急'], '只在当天有效'],
  ['are replaced by newer values of the server', [5, '澜州'], ['甲', '澜州', '急'], '已有更新'],
])('edits of a stored record %s', async (_, later, shown, says) => {
  const today = (date: number) =>
    vi.useFakeTimers({ now: new Date(2024, 2, date, 17), toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  let [day, place] = [5, '青梓']
  today(day)
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ name: '', place: '', words: '' }),
      expires: ['place'],
      setup(_record, { fillStored }) {
        void Promise.resolve().then(() => fillStored({ name: '甲', place }))
        return {
          fields: () => [text('name', '名称'), text('place', '位置'), text('words', '说明')],
          send: async () => {},
        }
      },
    }),
  )
  await screen.type('请输入名称', '')
  await screen.type('请输入位置', '乙方')
  await screen.type('请输入说明', '急')
  ;[day, place] = later as [number, string]
  today(day)
  const again = await open()
  await again.see(says)
  expect(inputs().slice(3)).toEqual(shown)
})

test('stored values that the fields would not accept are sent back unchanged', async () => {
  const stored = { share: '50-60', note: '三'.repeat(9), kind: 7, places: [8, 1] }
  const sent: unknown[] = []
  const offered = [1, 2].map(value => ({ value, text: `${value}号` }))
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ name: '', share: '', note: '', kind: 0, places: [] as number[] }),
      setup(record, { fill }) {
        fill(stored)
        return {
          fields: () => [
            text('name', '名称'),
            number('share', '占比'),
            textArea('note', '说明', { max: 5 }),
            select('kind', '类型', offered, { keepsUnlisted: '旧类型' }),
            multiSelect('places', '地点', offered, { keepsUnlisted: true }),
          ],
          send: async () => void sent.push({ ...record }),
        }
      },
    }),
  )
  await screen.see('旧类型')
  await screen.see('1号,另1项')
  for (const input of document.querySelectorAll<HTMLElement>('input, textarea')) {
    input.focus()
    input.blur()
  }
  await screen.type('请输入名称', '科创园')
  await screen.tap('地点')
  await screen.tap('2号')
  await screen.tap('确定')
  await screen.tap('提交')
  expect(sent).toEqual([{ ...stored, name: '科创园', places: [8, 1, 2] }])
})

test('a form that stays open is read-only while it is being sent', async () => {
  let answer: (answer: ApiResponse) => void = () => {}
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: () => ({
        staysOpen: true,
        fields: () => [text('name', '名称')],
        send: () => new Promise<ApiResponse>(resolve => (answer = resolve)),
      }),
    }),
  )
  await screen.type('请输入名称', '科创园')
  await screen.tap('提交')
  expect(document.querySelectorAll('.form > [inert]')).toHaveLength(1)
  answer({ code: 200 })
  await screen.see('已提交')
  expect(document.querySelectorAll('.form > [inert]')).toHaveLength(0)
})

test('input typed during a submission is kept when the stored record loads', async () => {
  let answer: (answer: ApiResponse) => void = () => {}
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ name: '', place: '' }),
      setup: (record, { fillStored }) => ({
        staysOpen: true,
        fields: () => [text('name', '名称'), text('place', '位置')],
        send: () => new Promise<ApiResponse>(resolve => (answer = resolve)),
        onSuccess: () => fillStored({ name: `${record.name}（已审）`, place: '' }),
      }),
    }),
  )
  await screen.type('请输入名称', '科创园')
  await screen.tap('提交')
  await screen.type('请输入位置', '澜州')
  answer({ code: 200 })
  await expect.poll(inputs).toEqual(['科创园（已审）', '澜州'])
})

test('edits after a save are kept as a draft, values that the server has are not', async () => {
  const server = { name: '甲', place: '青梓' }
  let isAnswered = true
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ name: '', place: '' }),
      setup(record, { fillStored }) {
        fillStored({ ...server })
        return {
          staysOpen: true,
          fields: () => [text('name', '名称'), text('place', '位置')],
          async send() {
            Object.assign(server, record)
            if (!isAnswered) throw new RequestFailure('timeout')
          },
        }
      },
    }),
  )
  await screen.type('请输入名称', '乙')
  await screen.tap('提交')
  await screen.see('已提交')
  await screen.type('请输入位置', '澜州')
  const second = await open()
  await second.see('已恢复上次未提交的内容')
  expect(inputs().slice(-2)).toEqual(['乙', '澜州'])

  isAnswered = false
  await second.tap('提交')
  await second.see('没有收到答复')
  const third = await open()
  expect(inputs().slice(-2)).toEqual(['乙', '澜州'])
  expect(third.text()).not.toContain('已有更新')
  expect(storedDrafts()).toEqual([])
})

test('a form can ask for confirmation before it is sent, and be reset for the next entry', async () => {
  const sent: string[] = []
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: (record, { reset }) => ({
        fields: () => [text('name', '名称')],
        question: '是否提交？',
        send: async () => (sent.push(record.name), { code: 200 }),
        onSuccess: reset,
      }),
    }),
  )
  await screen.type('请输入名称', '一')
  await screen.tap('提交')
  await screen.tap('取消')
  expect(sent).toEqual([])
  await screen.tap('提交')
  await screen.tap('确定')
  await vi.waitFor(() => expect(inputs()).toEqual(['']))
  await screen.type('请输入名称', '二')
  await screen.tap('提交')
  await screen.tap('确定')
  await vi.waitFor(() => expect(sent).toEqual(['一', '二']))
})

test('a form that is emptied after a submission no longer says that a draft was restored', async () => {
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: (_record, { fill }) => ({
        staysOpen: true,
        fields: () => [text('name', '名称')],
        send: async () => ({ code: 200 }),
        onSuccess: () => fill({ name: '' }),
      }),
    }),
  )
  await screen.type('请输入名称', '一')
  const again = await open()
  await again.see('已恢复上次未提交的内容')
  await again.tap('提交')
  await vi.waitFor(() => expect(inputs().at(-1)).toBe(''))
  expect(again.text()).not.toContain('已恢复')
})

test('a form can be cleared on a page, in a sheet and below a record', async () => {
  const definition = defineForm({
    initialValues: () => ({ name: '' }),
    setup: () => ({ fields: () => [text('name', '名称')], send: async () => {} }),
  })
  const sheet = () => h(FormSheet, { open: true, title: '回复', definition })
  const record = defineRecord({
    needsNoRecord: true,
    detail: () => [],
    replyForm: () => definition,
  })
  for (const load of [
    formPage(async () => ({ default: definition })),
    async () => ({ default: { render: sheet } }),
    recordPage(async () => ({ default: record })),
  ]) {
    const path = `/form-${++count}` as const
    registerPages([{ path, load }], async () => [])
    const screen = await openScreen(path)
    await screen.type('请输入名称', '一')
    expect(inputs().at(-1)).toBe('一')
    await screen.tap('清空')
    await screen.tap('确定')
    await vi.waitFor(() => expect(inputs().at(-1)).toBe(''))
    cleanUp() // otherwise the next text might be typed into this field
  }
})

test('required fields are marked, and a submission marks all errors and scrolls to the reported one', async () => {
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ kind: '', name: '', size: '3', note: '' }),
      setup: record => ({
        fields: () => [
          select('kind', '类型', textChoices('甲', '乙')),
          text('name', '名称'),
          text('size', '数量'),
          text('note', '备注'),
        ],
        checks: () => [
          ['name', '名称不能为空'],
          [record.size !== '' && 'kind', '请选择类型'],
          [Number(record.size) > 2, '最多两个', 'size'],
        ],
        send: async () => {},
      }),
    }),
  )
  const fields = (mark: string) =>
    [...document.querySelectorAll(mark)].map(label => label.textContent)
  const needed = () => fields('.van-field__label--required')
  const faulty = () => fields('.faulty .van-field__label')
  const scrolledTo: unknown[] = []
  Element.prototype.scrollIntoView = function () {
    scrolledTo.push(this.querySelector('label')?.textContent)
  }
  expect([needed(), faulty()]).toEqual([['类型', '名称'], []])
  await screen.tap('提交')
  await screen.see('名称不能为空')
  expect([faulty(), scrolledTo]).toEqual([['类型', '名称', '数量'], ['名称']])
  await screen.type('请输入名称', '会议室')
  // A sheet that was opened remains in the DOM, below its field.
  await screen.tap('类型')
  await screen.tap('取消')
  await screen.tap('提交')
  await vi.waitFor(() => expect(scrolledTo.at(-1)).toBe('类型'))
  await screen.tap('类型')
  await screen.tap('乙')
  expect([needed(), faulty()]).toEqual([['类型', '名称'], ['数量']])
  await screen.tap('提交')
  await screen.see('最多两个')
  await screen.type('请输入数量', '2')
  expect(faulty()).toEqual([])
  await screen.tap('提交')
  await screen.see('已提交')
})

test('rows are validated like a form, and the page scrolls to the first error', async () => {
  const sent: object[] = []
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ guests: [{ name: '沈知秋' }, { name: '' }, { name: '' }] }),
      setup: record => ({
        fields: () => [
          rows('guests', '客人', { addButtons: {}, fields: () => [text('name', '姓名')] }),
        ],
        checks: () => checkRows(record.guests, (_, i) => [['name', `第${i + 1}位没有姓名`]]),
        send: async () => void sent.push(...record.guests),
      }),
    }),
  )
  const guests = () =>
    [...document.querySelectorAll('.row')].map(row =>
      ['.van-field__label--required', '.faulty'].map(mark => row.querySelectorAll(mark).length),
    )
  const scrolledTo: unknown[] = []
  Element.prototype.scrollIntoView = function () {
    scrolledTo.push(this.closest('.row')?.querySelector('header')?.textContent.trim())
  }
  const name = async (row: number, value: string) => {
    const input = document.querySelectorAll<HTMLInputElement>('.van-field__control')[row]!
    input.value = value
    input.dispatchEvent(new Event('input'))
    await screen.tap('提交')
  }
  await screen.tap('提交')
  await screen.see('第2位没有姓名')
  await vi.waitFor(() => expect(scrolledTo).toEqual(['客人 2']))
  expect(guests()).toEqual([
    [1, 0],
    [1, 1],
    [1, 1],
  ])
  await name(1, '陈景行')
  await vi.waitFor(() => expect(scrolledTo).toEqual(['客人 2', '客人 3']))
  expect(sent).toEqual([])
  await name(2, '周予安')
  expect(sent).toHaveLength(3)
})

test('rows are added from options, from another page or blank, and removed after a confirmation', async () => {
  const sent: string[] = []
  const given = [undefined, { name: '水泥' }]
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ rows: [] as { name: string }[], count: 0 }),
      setup: record => ({
        fields: () => [
          rows('rows', '物资', {
            addButtons: {
              从清单选择: fromChoices(
                [{ value: 7, text: '钢筋', row: { title: '钢筋' } }],
                ({ title }) => ({ name: title }),
              ),
              从页面选择: async () => given.shift(),
              新增: () => ({ name: '' }),
            },
            removable: true,
            question: '确定删除？',
            onChange: ({ length }) => (record.count = length),
            fields: () => [text('name', '名称')],
          }),
          readOnly('合计', record.count),
        ],
        send: async () => void sent.push(...record.rows.map(({ name }) => name)),
      }),
    }),
  )
  await screen.tap('从清单选择')
  await screen.tap('钢筋')
  for (const button of ['从页面选择', '从页面选择', '新增']) await screen.tap(button)
  await screen.see('合计\n3')
  await screen.tap('删除')
  await screen.tap('取消')
  await screen.tap('删除')
  await screen.tap('确定')
  await screen.tap('提交')
  expect(sent).toEqual(['钢筋', '水泥'])
})

test('a value selected on another page reaches its field even if the system killed the app meanwhile', async () => {
  interface Project {
    name: string
    id: number
  }
  const toText = ({ name }: Project) => name
  const sent: unknown[] = []
  const { open } = await opened(
    defineForm({
      noDraft: true,
      initialValues: () => ({ contract: '', project: '', id: 0 }),
      setup: record => ({
        fields: () => [
          fromPage('contract', '合同', { page: '/contracts', toText }),
          fromPage('project', '项目', {
            page: '/projects',
            toText,
            onChange: (_, { id }: Project) => (record.id = id),
          }),
        ],
        send: async () => void sent.push({ ...record }),
      }),
    }),
  )
  const picker = defineComponent(() => {
    const { returnResult } = useScreen()
    return () => h('button', { onClick: () => returnResult({ name: '科创园', id: 7 }) }, '选它')
  })
  registerPages([{ path: '/projects', load: async () => ({ default: picker }) }], async () => [])
  async function choose() {
    // After a restart only the top page exists, so that its result has no receiver yet.
    const screen = await openScreen('/projects')
    await screen.tap('选它')
    return screen
  }
  await choose()
  await (await open()).tap('提交')
  expect(sent).toEqual([{ contract: '', project: '科创园', id: 7 }])
  cleanUp()
  await (await open()).see('项目\n请选择')

  vi.useFakeTimers({ toFake: ['setTimeout'], shouldAdvanceTime: true })
  const left = await choose()
  vi.advanceTimersByTime(3000)
  await left.see('请再选择一次')
})

test('a form that can be rotated takes table rows from another page, and one file', async () => {
  interface Line {
    name: string
    sum: number
  }
  const sent: object[] = []
  const given: (Line | Line[] | undefined)[] = [
    [
      { name: '水泥', sum: 7 },
      { name: '水泥', sum: 7 },
    ],
    undefined,
    { name: '钢筋', sum: 9 },
  ]
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ lines: [] as Line[], voucher: [] as StoredFile[] }),
      setup: record => ({
        rotation: 'portrait',
        maySubmit: () => record.lines.length > 0,
        fields: () => [
          table('lines', '商品列表', {
            columns: [
              ['name', '商品名称'],
              ['sum', '金额'],
            ],
            addButtons: { 选择出库单: async () => given.shift() },
            removable: true,
            question: '您确定要删除么?',
          }),
          attachment('voucher', '凭证'),
        ],
        send: async () => void sent.push({ ...record }),
      }),
    }),
  )
  const isAcross = () => document.documentElement.classList.contains('across')
  await screen.tap('旋转')
  expect(isAcross()).toBe(true)
  await screen.tap('旋转')
  expect([isAcross(), screen.text()]).toEqual([false, expect.not.stringContaining('提交')])
  for (let i = 0; i < 3; i++) await screen.tap('选择出库单')
  await screen.tap('删除')
  await screen.tap('确定')
  await screen.tap('选择文件')
  await screen.choose(new File(['x'], '发票.ofd'))
  await screen.see('凭证 1/1')
  await screen.tap('提交')
  expect(sent).toEqual([
    {
      lines: [
        { name: '水泥', sum: 7 },
        { name: '水泥', sum: 7 },
      ],
      voucher: [{ name: expect.stringContaining('发票'), url: expect.any(String) }],
    },
  ])
})

test('locked fields are read-only', async () => {
  const isLocked = ref(true)
  await opened(
    defineForm({
      initialValues: () => ({ name: '科创园', day: '', kind: '', isUrgent: false }),
      setup: () => ({
        fields: () =>
          locked(isLocked.value, [
            text('name', '名称'),
            [date('day', '日期'), select('kind', '类型', textChoices('甲'))],
            toggle('isUrgent', '加急'),
          ]),
        send: async () => {},
      }),
    }),
  )
  expect(document.querySelectorAll('.van-field[inert]')).toHaveLength(4)
  isLocked.value = false
  await settle()
  expect(document.querySelectorAll('.van-field[inert]')).toHaveLength(0)
})

test('only a successful response closes the form and deletes its draft', async () => {
  const answers: [answer: () => unknown, says: string][] = [
    [() => '', '没有收到答复'],
    [() => '<h1>502 Bad Gateway</h1>', '没有收到答复'],
    [() => Promise.reject(new RequestFailure('timeout')), '没有收到答复'],
    [() => ({ code: 500 }), '提交失败，请重试'],
    [() => ({ code: 500, msg: '流程未配置' }), '流程未配置'],
    [() => ({ code: 200 }), '已提交'],
  ]
  let answer: () => unknown
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: () => ({
        fields: () => [text('name', '名称')],
        send: async () => (await answer()) as ApiResponse,
      }),
    }),
  )
  await screen.type('请输入名称', '会议室改造')
  for (const [gives, says] of answers) {
    expect(storedDrafts(), says).toEqual([{ name: '会议室改造' }])
    answer = gives
    await screen.tap('提交')
    await screen.see(says)
  }
  expect(storedDrafts()).toEqual([])
  expect(document.querySelectorAll('.form > [inert]')).toHaveLength(1)
})

test('a reopened form takes over the submission in flight instead of sending it again', async () => {
  let answer = (_given: ApiResponse | Promise<never>) => {}
  const sent: string[] = []
  const ended: unknown[] = []
  let min = '2024-03-05 09:00:00'
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ name: '', time: '2024-03-05 10:00:00' }),
      setup: record => {
        const { isVisible } = useScreen()
        return {
          staysOpen: true,
          fields: () => [text('name', '名称'), dateTime('time', '时间', { min })],
          send() {
            sent.push(record.name)
            return new Promise<ApiResponse>(resolve => (answer = resolve as typeof answer))
          },
          onSuccess: () => ended.push(isVisible.value),
        }
      },
    }),
  )
  await screen.type('请输入名称', '会议室')
  await screen.tap('提交')
  const again = await open()
  await again.tap('提交')
  answer(Promise.reject(new RequestFailure('timeout')))
  await again.see('没有收到答复')
  await again.tap('提交')
  min = '2024-03-05 11:00:00'
  const third = await open()
  await third.see('2024-03-05 10:00 已过，请重新选择')
  answer({ code: 200 })
  await third.see('已提交')
  expect([sent, ended]).toEqual([['会议室', '会议室'], [true]])
  await open()
  expect(inputs().at(-1)).toBe('')
})

test('a reopened form says that its last submission got no response, also after a new sign-in', async () => {
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: () => ({
        fields: () => [text('name', '名称')],
        send: () => Promise.reject(new RequestFailure('timeout')),
      }),
    }),
  )
  await screen.type('请输入名称', '会议室')
  await screen.tap('提交')
  await screen.see('没有收到答复')
  useUser().forget()
  const again = await open()
  await again.see('上次提交没有收到答复')
  expect(inputs().at(-1)).toBe('会议室')
})

test('a submission that found the session expired was not accepted, also if its form was reopened', async () => {
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: () => ({
        fields: () => [text('name', '名称')],
        send: () => new Promise<ApiResponse>(() => {}),
      }),
    }),
  )
  await screen.type('请输入名称', '会议室')
  await screen.tap('提交')
  const again = await open()
  useUser().forget()
  await settle()
  expect(again.text()).not.toContain('没有收到答复')
})

test('a selected option is cleared if it is no longer offered, but kept while the options are missing', async () => {
  let answer: ApiResponse = { code: 200, data: ['甲', '乙'] }
  const changes: unknown[] = []
  const sent: unknown[] = []
  let load: () => unknown = () => {}
  let size = 2
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({
        kind: undefined as string | undefined,
        size: undefined as number | undefined,
      }),
      setup(record) {
        const choices = choicesFrom(
          async () => answer,
          (list: string[]) => textChoices(...list),
        )
        load = choices.load
        void load()
        return {
          fields: () => [
            select('kind', '类型', choices, { onChange: kind => changes.push(kind) }),
            select('size', '规格', [{ value: size, text: `${size}号` }]),
          ],
          send: async () => void sent.push([record.kind, record.size]),
        }
      },
    }),
  )
  await screen.tap('类型')
  await screen.tap('乙')
  await screen.tap('规格')
  await screen.tap('2号')

  answer = { code: 500, msg: '服务繁忙' }
  size = 3
  const again = await open()
  await again.see('没有加载出来')
  answer = { code: 200, data: ['甲', '乙'] }
  await again.tap('没有加载出来')
  await again.see('乙')
  answer = { code: 200, data: ['甲'] }
  await load()
  await settle()
  expect(changes).toEqual(['乙', undefined])
  await again.tap('取消')
  await again.tap('提交')
  expect(sent).toEqual([[undefined, undefined]])
})

test('a long list of options opens at the selected one', async () => {
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ floor: '88层' }),
      setup: () => ({
        fields: () => [
          select(
            'floor',
            '楼层',
            textChoices(...Array.from({ length: 99 }, (_, i) => `${i + 1}层`)),
          ),
        ],
        send: async () => {},
      }),
    }),
  )
  await screen.tap('楼层')
  await expect
    .poll(() => document.querySelector('.choice-sheet [aria-pressed=true]')?.textContent)
    .toBe('88层')
})

test('a multiple selection is kept if its options load late or not at all', async () => {
  const answers: ((answer: ApiResponse) => void)[] = []
  const sent: unknown[] = []
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ kinds: [] as string[] }),
      setup(record) {
        const choices = choicesFrom(
          () => new Promise<ApiResponse>(resolve => answers.push(resolve)),
          (list: string[]) => textChoices(...list),
        )
        void choices.load()
        return {
          fields: () => [multiSelect('kinds', '类型', choices)],
          send: async () => void sent.push([...record.kinds]),
        }
      },
    }),
  )
  const arrive = () => answers.shift()!({ code: 200, data: ['甲', '乙', '丙'] })
  arrive()
  await screen.tap('类型')
  await screen.tap('甲')
  await screen.tap('乙')
  await screen.tap('确定')

  const again = await open()
  await again.tap('类型')
  answers.shift()!({ code: 500 })
  await again.see('没有加载出来')
  await again.tap('确定')
  await again.tap('类型')
  arrive()
  await again.tap('丙')
  await again.tap('确定')
  await again.see('甲,乙,丙')
  await again.tap('提交')
  expect(sent).toEqual([['甲', '乙', '丙']])
})

test('a tree allows a single or multiple selection, on all levels or only of leaves', async () => {
  interface Department {
    id: number
    name: string
    children?: Department[]
  }
  const tree: Department[] = [
    { id: 1, name: '工程公司', children: [{ id: 2, name: '工程部', children: [] }] },
    { id: 3, name: '园区公司', children: [{ id: 4, name: '运营部' }] },
  ]
  const choices = toChoiceTree('id', 'name')(tree)
  const sent: object[] = []
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({
        owner: undefined as number | undefined,
        others: [] as { deptId: unknown }[],
      }),
      setup: record => ({
        fields: () => [
          select('owner', '主办', choices, { leavesOnly: true }),
          multiSelect('others', '会签', choices, { toEntry: ({ value }) => ({ deptId: value }) }),
        ],
        send: async () => void sent.push({ ...record }),
      }),
    }),
  )
  await screen.tap('主办')
  await screen.tap('工程公司')
  await screen.tap('工程部')
  await screen.tap('会签')
  await screen.tap('园区公司')
  await screen.tap('工程公司的下级')
  await screen.tap('工程部')
  await screen.tap('确定')
  await screen.see('会签\n工程部,园区公司')
  const again = await open()
  await again.see('主办\n工程部\n会签\n工程部,园区公司')
  await again.tap('提交')
  expect(sent).toEqual([{ owner: 2, others: [{ deptId: 2 }, { deptId: 3 }] }])
})

test('a custom field keeps its state when a field appears above it', async () => {
  const Counter = defineComponent(() => {
    const taps = ref(0)
    return () => h('button', { type: 'button', onClick: () => taps.value++ }, `点了${taps.value}次`)
  })
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ name: '' }),
      setup: record => ({
        fields: () => [
          text('name', '名称'),
          Boolean(record.name) && custom(Counter),
          custom(Counter),
        ],
        send: async () => {},
      }),
    }),
  )
  await screen.tap('点了0次')
  await screen.type('请输入名称', '一')
  await screen.see('点了1次')
})

test('a long list of people is rendered while scrolling, and all of them can be selected', async () => {
  const staff = Array.from({ length: 2000 }, (_, userId) => ({ userId, nickName: `员工${userId}` }))
  const sent: number[] = []
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ people: [] as { userId: number | string; nickName: string }[] }),
      setup(record) {
        const choices = choicesFrom(
          async () => ({ code: 200, data: staff }),
          (rows: typeof staff) => rows.map(row => ({ value: row.userId, text: row.nickName, row })),
        )
        return {
          fields: () => [people('people', '人员', choices)],
          send: async () => void sent.push(record.people.length),
        }
      },
    }),
  )
  await screen.tap('添加人员')
  await screen.see('员工59')
  expect(screen.text()).not.toContain('员工60')
  document.querySelector('.people-drawer ul')!.dispatchEvent(new Event('scroll'))
  await screen.see('员工119')
  await screen.tap('全选')
  await screen.tap('确定')
  await screen.tap('提交')
  expect(sent).toEqual([2000])
})

interface Problem {
  note: string
  photos: { url: string }[]
}
/** A form with rows of photos. Each upload contains the place that was entered when the photo was taken. */
const inspection = (sent: Problem[][] = []) =>
  defineForm({
    initialValues: () => ({ place: '', problems: [{ note: '', photos: [] }] as Problem[] }),
    expires: ['place', 'problems.photos'],
    setup: record => ({
      fields: () => [
        text('place', '位置'),
        rows('problems', '问题', {
          addButtons: { 新增: (): Problem => ({ note: '', photos: [] }) },
          fields: row => [
            text('note', '说明'),
            row.note !== '无' &&
              photos('photos', '照片', {
                to: '/up',
                max: 9,
                formData: { mark: record.place },
                toEntry: ({ url }) => ({ url }),
                urlOf: ({ url }) => url,
              }),
          ],
        }),
      ],
      send: async () => void sent.push(JSON.parse(JSON.stringify(record.problems))),
    }),
  })
const take = async (screen: Awaited<ReturnType<typeof openScreen>>, ...names: string[]) => {
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(...names.map(name => new File(['x'], name)))
}
const arrives: Responder = async request => {
  if (!request.url.endsWith('/up')) return undefined
  const body = await request.formData()
  return Response.json({ data: { url: `${body.get('mark')}/${(body.get('file') as File).name}` } })
}
const noNetwork: Responder = () => Promise.reject(new TypeError('Failed to fetch'))
const waits = () =>
  [...document.querySelectorAll('.form')].at(-1)!.querySelectorAll('.photos .again')

test('messages about selected photos name the right one, and are not replaced by the next photo', async () => {
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ photos: [] as StoredFile[] }),
      setup: () => ({
        fields: () => [photos('photos', '照片', { ...asStoredFiles, max: 9, maxBytes: 2 ** 20 })],
        send: async () => {},
      }),
    }),
  )
  vi.stubGlobal('createImageBitmap', async (file: File) => {
    if (file.name === 'broken.jpg') throw new Error('cannot decode')
    return { width: 1, height: 1, close() {} }
  })
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({
    fillRect() {},
    drawImage() {},
  } as never)
  vi.spyOn(HTMLCanvasElement.prototype, 'toBlob').mockImplementation(done => done(new Blob(['x'])))
  const large = (name: string) =>
    new File([new Uint8Array(2 ** 21)], name, { type: name.replace(/.*\./, 'image/') })
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(large('a.gif'), large('broken.jpg'), large('c.jpg'))
  await screen.see('第2张图片压缩失败')
  await settle()
  expect(screen.text()).toContain('第2张图片压缩失败')
  await vi.waitFor(() => expect(screen.text()).toContain('文件大小不能超过1MB'))
})

test('a stuck photo blocks no other, and is uploaded when the form is reopened', async () => {
  const sent: Problem[][] = []
  const { open } = await opened(inspection(sent))
  let lose = () => {}
  const screen = await open({}, async request => {
    const answer = await arrives(request.clone())
    const isStuck = (await answer?.text())?.includes('1.jpg')
    return isStuck
      ? new Promise((_, fail) => (lose = () => fail(new TypeError())))
      : arrives(request)
  })
  await screen.type('请输入位置', '东门')
  await take(screen, '1.jpg', '2.jpg', '3.jpg', '4.jpg')
  await vi.waitFor(() => expect(waits()).toHaveLength(1))
  await screen.tap('提交')
  await screen.see('附件正在上传')
  document.querySelectorAll<HTMLElement>('[aria-label=删除图片]')[2]!.click()
  lose()
  await screen.see('重试')
  await screen.type('请输入位置', '西门')
  expect(countStoredFiles()).toBe(1)

  const { sandbox } = screen
  sandbox.world.user.userId = 77
  await open({}, arrives, sandbox)
  expect(waits()).toHaveLength(0)

  const again = await open({}, arrives)
  await vi.waitFor(() => expect(countStoredFiles()).toBe(0))
  await again.tap('提交')
  const urls = ['东门/1.jpg', '东门/2.jpg', '东门/4.jpg'].map(url => ({ url }))
  expect(sent).toEqual([[{ note: '', photos: urls }]])
})

test.each([
  ['are not uploaded in the name of the next user', 7, []],
  ['are uploaded in the new session of the same user', 1024, ['Bearer next']],
])('photos that wait for others %s', async (_, nextUser, tokens) => {
  const { open } = await opened(
    defineForm({
      initialValues: () => ({ photos: [] as StoredFile[] }),
      setup: () => ({
        fields: () => [photos('photos', '照片', { ...asStoredFiles, ...fileStore, max: 9 })],
        send: async () => {},
      }),
    }),
  )
  const uploads: { token: string | null; fail: () => void }[] = []
  const screen = await open({}, async ({ url, headers }) =>
    url.endsWith(fileStore.to)
      ? new Promise((_, fail) =>
          uploads.push({ token: headers.get('Authorization'), fail: () => fail(new TypeError()) }),
        )
      : undefined,
  )
  await take(screen, '1.jpg', '2.jpg', '3.jpg', '4.jpg', '5.jpg')
  await vi.waitFor(() => expect(uploads).toHaveLength(4))
  await useUser().signOut()
  setToken('next')
  storage.set('userId', nextUser)
  for (const { fail } of [...uploads]) fail()
  await settle()
  expect(uploads.slice(4).map(({ token }) => token)).toEqual(tokens)
})

test('a photo is added to its field once, even if the system killed the app meanwhile', async () => {
  const found: ((photo?: File) => void)[] = []
  nativeCamera.photoSince = () => new Promise(resolve => found.push(resolve))
  onTestFinished(() => void delete nativeCamera.photoSince)
  const sent: Problem[][] = []
  const { open } = await opened(inspection(sent))
  const shoot = async (screen: Awaited<ReturnType<typeof open>>) => {
    await screen.tap('添加图片')
    await screen.tap('拍摄')
  }
  const endApp = () => document.querySelector('body > input')!.remove()

  const screen = await open()
  await screen.type('请输入位置', '东门')
  await shoot(screen)
  endApp()
  const second = await open({}, arrives)
  await second.type('请输入位置', '西门')
  found.pop()!(new File(['x'], '1.jpg'))
  await vi.waitFor(() =>
    expect(storedDrafts()).toMatchObject([{ problems: [{ photos: [{ url: '东门/1.jpg' }] }] }]),
  )

  // This time the user takes no photo.
  await shoot(second)
  endApp()
  const third = await open({}, arrives)
  found.pop()!()
  await vi.waitFor(() => expect(waits()).toHaveLength(0))
  await shoot(third)
  await third.choose(new File(['x'], '2.jpg'))
  await vi.waitFor(() => expect(waits()).toHaveLength(0))
  await third.tap('提交')
  expect(sent).toEqual([[{ note: '', photos: [{ url: '东门/1.jpg' }, { url: '西门/2.jpg' }] }]])
  expect(found).toEqual([])
})

test("a pending photo in a hidden field is not sent, and doesn't block the submission", async () => {
  const sent: Problem[][] = []
  const { open } = await opened(inspection(sent))
  const screen = await open({}, noNetwork)
  await take(screen, '1.jpg')
  await screen.see('重试')
  await screen.tap('提交')
  await screen.see('有附件没有传上去')
  online.value = false
  onTestFinished(() => {
    online.value = true
  })
  await screen.tap('提交')
  await screen.see('联网后会自动上传')
  await screen.type('请输入说明', '无')
  await screen.tap('提交')
  expect(sent).toEqual([[{ note: '无', photos: [] }]])
  expect(countStoredFiles()).toBe(0)
})

test('fields that expire are cleared the next day, even in a form that stays open', async () => {
  const today = (day: number) =>
    vi.useFakeTimers({ now: new Date(2024, 2, day, 17), toFake: ['Date'] })
  onTestFinished(() => void vi.useRealTimers())
  today(5)
  const { open } = await opened(inspection())
  const screen = await open({}, noNetwork)
  await screen.type('请输入位置', '东门')
  await screen.type('请输入说明', '栏杆松动')
  await take(screen, '1.jpg')
  await screen.see('重试')
  const shown = () => [inputs().slice(-2), waits().length, countStoredFiles()]
  expect(shown()).toEqual([['东门', '栏杆松动'], 1, 1])
  today(6)
  await screen.type('请输入说明', '栏杆松动了')
  await screen.see('只在当天有效')
  expect(shown()).toEqual([['', '栏杆松动了'], 0, 0])

  await screen.type('请输入位置', '东门')
  await take(screen, '2.jpg')
  today(7)
  await open({}, arrives)
  expect(shown()).toEqual([['', '栏杆松动了'], 0, 0])
})

test('a month field submits a month, and a time field respects its minimum', async () => {
  const sent: object[] = []
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ month: '', start: '2024-03-05 10:00:00' }),
      setup: record => ({
        fields: () => [
          month('month', '月份'),
          dateTime('start', '开始', { min: '2024-03-05 09:30:12' }),
        ],
        send: async () => void sent.push({ ...record }),
      }),
    }),
  )
  await screen.tap('月份')
  await screen.pick('2024', '02')
  await screen.tap('开始')
  await screen.tap('下一步')
  const hours = [...document.querySelectorAll('.van-picker')].at(-1)!.querySelector('li')
  expect(hours!.textContent).toBe('09')
  await screen.pick('09')
  await screen.tap('提交')
  expect(sent).toEqual([{ month: '2024-02', start: '2024-03-05 09:30:00' }])
})

test('a date that can only be moved earlier has no limit in a reopened form', async () => {
  const { screen, open } = await opened(
    defineForm({
      initialValues: () => ({ day: '2024-03-15' }),
      setup: () => ({
        fields: () => [date('day', '日期', { onlyEarlier: true })],
        send: async () => {},
      }),
    }),
  )
  const latest = () =>
    [...document.querySelectorAll('.van-picker-column')].at(-1)!.textContent!.slice(-2)
  await screen.tap('日期')
  expect(latest()).toBe('31')
  await screen.pick('2024', '03', '10')
  await screen.tap('日期')
  expect(latest()).toBe('10')
  await screen.tap('取消')
  await (await open()).tap('日期')
  expect(latest()).toBe('31')
})

test('removes a date, without opening its picker', async () => {
  const { screen } = await opened(
    defineForm({
      initialValues: () => ({ day: '2024-03-15' }),
      setup: () => ({
        fields: () => [date('day', '日期：', { clearable: true })],
        checks: () => [['day', '请选择日期']],
        send: async () => {},
      }),
    }),
  )
  await screen.tap('清除日期')
  expect(document.querySelector('.van-picker')).toBeNull()
  await screen.tap('提交')
  await screen.see('请选择日期')
})

test('an approver chain keeps only the approvers that its steps still offer', async () => {
  const person = (userId: number) => ({ userId, nickName: `某${userId}` })
  const node = (orderNum: number, ...ids: number[]) => ({
    nodeName: '审批',
    orderNum,
    userOption: ids.map(person),
  })
  const selected = noApprovers()
  let nodeParam = [node(1, 1, 2), node(2, 3)]
  const ask = async () => ({ code: 200, data: [{ workflowType: 'group', nodeParam }] })
  const chain = approverChain(selected, ask, { autoSelect: true })
  const people = () => chain.steps.value.map(({ userId }) => userId)
  await chain.open()
  // The only candidate is selected automatically, but isn't stored as the user's choice.
  expect([people(), selected.people]).toEqual([[undefined, 3], {}])
  chain.assign(0, person(2))
  await chain.open()
  expect(people()).toEqual([2, 3])
  nodeParam = [node(1, 1, 4), node(2, 3, 5)]
  await chain.open()
  expect(people()).toEqual([undefined, undefined])
  chain.assign(0, person(1))
  await chain.load()
  expect(people()).toEqual([undefined, undefined])
})
