import { beforeEach, expect, test, vi } from 'vitest'
import { get, post, type ApiResponse } from '@/backend/request'
import { rowsIn } from '@/backend/response'
import { useUser } from '@/backend/user'
import { inputs } from '@/engines/approval/inputs'
import { number } from '@/engines/form/fields'
import {
  approvalStep,
  stepFrom,
  taskComment,
  currentStepIn,
  type Step,
} from '@/engines/record/history'
import {
  collapsedSection,
  itemList,
  textSection,
  rows,
  section,
  table,
} from '@/engines/record/sections'
import { setToken, storage } from '@/platform/storage'
import { registerPages } from '@/screens/pages'
import { back, open } from '@/screens/stack'
import { openScreen, settle } from '@/test/kit'
import { drawSignature } from '@/widgets/testing'
import type { DecisionForm } from './application'
import ApprovalDetail from './ApprovalDetail.vue'
import { defineApproval, requireComment, type ApprovalKind } from './kind'

const home = '/pages/home/homeAgency/page/'
const [seals, purchases] = [`${home}stampUse/stampUse`, `${home}supplyChain/purchase/purchase`]
type Screen = Awaited<ReturnType<typeof openScreen>>

/** Runs timers 50 times as fast. */
beforeEach(() => {
  const real = setTimeout
  vi.stubGlobal('setTimeout', (run: () => void, ms = 0) => real(run, ms / 50))
})
const firstTitle = () => document.querySelector('.growing-list article h3')!.textContent!
const countTicked = () => document.querySelectorAll('article [aria-checked=true]').length
const sent = ({ requests }: Screen, path: string) =>
  requests.filter(each => each.path.endsWith(path))
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms * 50))
const openFirst = async (screen: Screen) => {
  await vi.waitFor(() => firstTitle())
  const title = firstTitle()
  await screen.tap(title)
  await screen.see('审核意见(')
  return title
}

test('approving an application moves it to the decided ones and updates the counts', async () => {
  const screen = await openScreen(seals)
  const waiting = screen.sandbox.world.waiting.find(({ id }) => id === 'seal')!
  await screen.see('当前累计待审核印章使用申请(12条)')
  const title = await openFirst(screen)
  await screen.see('审核意见(2)')
  await screen.tap('#同意')
  await screen.tap('同意')
  await screen.see('操作成功')
  await screen.see('当前累计待审核印章使用申请(11条)')
  expect(waiting.count()).toBe(11)
  await screen.tap('已审核')
  await screen.see('当前累计已审核印章使用申请(3条)')
  expect(await openFirst(screen)).toBe(title)
  await screen.see('备注：同意。')
  expect(screen.text()).not.toContain('领导批示')
})

test('the decision bar expands at the end of the page, also if the observer reports two changes at once', async () => {
  let notify = (_entries: object[]) => {}
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(run: typeof notify) {
        notify = run
      }
      observe() {}
      disconnect() {}
    },
  )
  await openFirst(await openScreen(seals))
  const isLow = () => document.querySelector('.decision')!.classList.contains('low')
  expect(isLow()).toBe(true)
  notify([{ isIntersecting: false }, { isIntersecting: true }])
  await settle()
  expect(isLow()).toBe(false)
})

test('only the latest response is shown, and a failed request keeps the rows', async () => {
  const waiting: ((response: Response | Promise<never>) => void)[] = []
  const screen = await openScreen(
    seals,
    {},
    {
      answer: ({ url }) =>
        url.includes('getSealPrimary')
          ? new Promise<Response>(resolve => waiting.push(resolve as never))
          : undefined,
    },
  )
  const answer = (i: number, ...names: string[]) => {
    waiting[i]!(
      Response.json({
        code: 500,
        data: names.map((username, id) => ({ id, username, deptName: '甲' })),
      }),
    )
    return settle()
  }
  await screen.tap('待审核')
  await answer(1, '新', '新二')
  await answer(0, '旧')
  await screen.see('申请(2条)')
  expect(screen.text()).toContain('甲 新的申请')
  await screen.tap('待审核')
  waiting[2]!(Promise.reject(new Error('no network')))
  await settle()
  expect(screen.text()).toContain('甲 新的申请')
  await screen.tap('待审核')
  waiting[3]!(new Response('<html>502</html>'))
  await screen.see('没有更新成功')
  expect(screen.text()).toContain('甲 新的申请')
  await screen.tap('待审核')
  waiting[4]!(Response.json({ code: 200, data: null }))
  await screen.see('申请(0条)')
  await screen.see('暂无数据')
})

test('requests contain the confirmed filter, with the placeholders of empty dates', async () => {
  const screen = await openScreen(seals)
  const query = () => sent(screen, 'getSealPrimaryAllApprovalList').at(-1)!.query
  const nothing = { startDate: '请选择开始时间', endDate: '请选择结束时间', type: '' }
  expect(query()).toEqual(nothing)
  await screen.tap('条件搜索')
  await screen.tap('请选择审批类型')
  await screen.tap('印章审批')
  await screen.tap('请选择结束时间')
  await screen.pick('2025', '06', '05')
  expect(query()).toEqual(nothing)
  await screen.tap('确定')
  expect(query()).toEqual({ ...nothing, endDate: '2025-06-05', type: 'seal' })
  await screen.see('申请(0条)')
  await screen.tap('条件搜索')
  await screen.tap('重置')
  expect(screen.text()).toContain('申请(0条)')
  await screen.tap('待审核')
  expect(query()).toEqual(nothing)
})

test('a paged list loads its next page at the end', async () => {
  const screen = await openScreen(purchases)
  await screen.see('当前累计待审核采购单(23条)')
  const reachEnd = async () => {
    for (const run of screen.stack.top.value!.hooks.reachBottom) run()
    await settle()
  }
  await reachEnd()
  await reachEnd()
  await screen.see('没有更多了')
  await reachEnd()
  const pages = sent(screen, '/todo/list').map(({ body }) => (body as { pageNum: number }).pageNum)
  expect([pages, document.querySelectorAll('article').length]).toEqual([[1, 2, 3], 23])
})

test('a long list renders more rows while scrolling, and duplicate ids leave no old rows behind', async () => {
  let ids = Array.from({ length: 5000 }, (_, id) => id)
  const answer = ({ url }: Request) =>
    url.includes('getSealPrimary')
      ? Response.json({
          code: 200,
          data: ids.map(id => ({ id, username: `${id}号`, deptName: '甲' })),
        })
      : undefined
  const screen = await openScreen(seals, {}, { answer })
  await screen.see('申请(5000条)')
  const titles = () =>
    [...document.querySelectorAll('article h3')].map(title => title.textContent!.match(/\d+/)![0])
  expect(titles()).toHaveLength(60)
  for (const run of screen.stack.top.value!.hooks.reachBottom) run()
  await settle()
  expect(titles()).toHaveLength(120)
  for (ids of [
    [1, 1],
    [2, 1, 3],
  ]) {
    await screen.tap('待审核')
    await screen.see(`申请(${ids.length}条)`)
    expect(titles()).toEqual(ids.map(String))
  }
})

test('selected rows are approved together after a confirmation, and stay selected if that fails', async () => {
  let code: number | undefined
  const screen = await openScreen(
    seals,
    {},
    {
      answer: ({ url }) => {
        if (!url.endsWith('batchPass') || code === 200) return undefined
        if (!code) throw new Error('no network')
        return Response.json({ code })
      },
    },
  )
  await screen.see('(12条)')
  const pass = async (answer: string) => {
    await screen.tap('一键通过')
    await screen.see('您将一键通过当前页面的所有申请，您确定要这样操作吗？')
    await screen.tap(answer)
    await pause(10)
  }
  await screen.tap('一键通过')
  await screen.see('请勾选需要审批的申请')
  await screen.tap(`勾选${firstTitle()}`)
  await screen.tap('全选')
  expect(countTicked()).toBe(12)
  await screen.see('一键通过(12)')
  await screen.tap('全选')
  expect(countTicked()).toBe(0)
  await screen.tap(`勾选${firstTitle()}`)
  await pass('取消')
  expect(sent(screen, 'batchPass')).toEqual([])
  await pass('确定')
  code = 500
  await pass('确定')
  await screen.see('操作失败')
  expect(countTicked()).toBe(1)
  code = 200
  await pass('确定')
  await screen.see('(11条)')
  expect(sent(screen, 'batchPass').at(-1)!.body).toEqual([
    {
      isPass: true,
      procInstId: expect.stringMatching(/^proc-/),
      applyType: 'seal',
      id: expect.any(Number),
      approveDesc: '同意。',
      imageurl: '',
      type: 'seal',
    },
  ])
})

test('a selection is only approved from a loaded list, and stays the same if that reloads behind the dialog', async () => {
  let arrive = () => {}
  const screen = await openScreen(
    seals,
    {},
    {
      answer: ({ url }) =>
        url.includes('getSealPrimary') && countTicked()
          ? new Promise(resolve => (arrive = () => resolve(undefined)))
          : undefined,
    },
  )
  const question = '您将一键通过当前页面的所有申请，您确定要这样操作吗？'
  const arriveUnselected = async () => {
    arrive()
    await vi.waitFor(() => expect(countTicked()).toBe(0))
  }
  await screen.see('(12条)')
  await screen.tap(`勾选${firstTitle()}`)
  await screen.tap('待审核')
  await screen.tap('一键通过')
  expect(screen.text()).not.toContain(question)
  await arriveUnselected()

  await screen.tap(`勾选${firstTitle()}`)
  await screen.tap('一键通过')
  await screen.see(question)
  for (const run of screen.stack.top.value!.hooks.pullDown) void run()
  await arriveUnselected()
  await screen.tap('确定')
  await vi.waitFor(() => expect(sent(screen, 'batchPass')[0]!.body).toHaveLength(1))
})

/** Approves an application and goes back before the response arrives. */
async function leaveBeforeResponse(isSlow = () => false) {
  let arrive = () => {}
  const screen = await openScreen(
    '/pages/common/index',
    {},
    {
      answer({ url }) {
        if (url.endsWith('/agree'))
          return new Promise(resolve => (arrive = () => resolve(undefined)))
        return isSlow() ? new Promise(() => {}) : undefined
      },
    },
  )
  open(seals)
  await openFirst(screen)
  await screen.tap('#同意')
  await screen.tap('同意')
  back()
  await screen.see('(12条)')
  return { screen, arrive: () => arrive() }
}

test('the list drops a decided application, even if the user went back early and the reload is slow', async () => {
  let isSlow = false
  const { screen, arrive } = await leaveBeforeResponse(() => isSlow)
  isSlow = true
  arrive()
  await screen.see('(11条)')
  await pause(1000 / 50 + 20)
  await screen.see('印章使用申请(11条)')
  expect(screen.stack.top.value?.path).toBe(seals)
})

test('one decision runs at a time, and the comment is kept after a refusal or a network error', async () => {
  let answers: (() => Response | undefined)[] = []
  const screen = await openScreen(
    purchases,
    {},
    { answer: ({ url }) => (url.endsWith('/todo/approval') ? answers.shift()?.() : undefined) },
  )
  await openFirst(screen)
  const words = () => document.querySelector<HTMLTextAreaElement>('.decision textarea')!.value
  await screen.tap('同意')
  await screen.see('请输入批示内容！')
  await screen.type('请输入内容', ' 单价偏高 ')
  await screen.tap('拒绝')
  await screen.tap('取消')
  expect(answers).toEqual([])
  answers = [
    () => {
      throw new Error('no network')
    },
    () => new Response('<html>502</html>'),
    () => Response.json({ code: 500, msg: '单据已锁定' }),
  ]
  await screen.tap('同意')
  await screen.see('没有收到答复')
  await screen.tap('同意')
  await screen.see('没有收到答复')
  await screen.tap('同意')
  await screen.see('单据已锁定')
  expect(screen.text()).not.toContain('没有收到答复')
  expect(words()).toBe(' 单价偏高 ')
  back()
  await screen.see('采购单(23条)')
  await pause(400) // opening the same page again within 400 ms is ignored as a double tap
  await openFirst(screen)
  expect(words()).toBe(' 单价偏高 ')
  await Promise.all([screen.tap('同意'), screen.tap('同意')])
  await screen.see('采购单(22条)')
  await openFirst(screen)
  expect(words()).toBe('')
  expect(sent(screen, '/todo/approval').map(({ body }) => body)).toEqual([
    expect.objectContaining({
      approvalStatus: 1,
      approvalDesc: ' 单价偏高 ',
      createBy: expect.stringMatching(/^user/),
    }),
  ])
})

test("a detail without an application sends no requests and can't be decided", async () => {
  const screen = await openScreen(`${seals}Dsp`)
  await screen.see('审核意见(0)')
  expect(screen.requests).toEqual([])
  expect(screen.text()).not.toMatch(/附件信息|查看/)
  const toDecide = await openScreen(`${home}supplyChain/purchase/dsp`, { isView: 1 })
  await toDecide.see('采购单编号')
  expect(document.querySelector('.decision')).toBeNull()
})

test('a preset phrase is appended to the comment, which is limited to 180 characters', async () => {
  const screen = await openScreen(seals)
  await openFirst(screen)
  const words = () => document.querySelector<HTMLTextAreaElement>('.decision textarea')!.value
  await screen.type('请输入内容', '字'.repeat(179))
  await screen.tap('#同意')
  expect(words()).toBe(`${'字'.repeat(179)}同`)
  await screen.tap('#同意')
  expect(words()).toHaveLength(180)
})

interface Place {
  place: string
  owner: string
}
/** Opens the detail of a made-up kind at /own. `answer` is its back-end. */
function openDetailOf(
  own: Partial<ApprovalKind<Place>>,
  answer: (path: string, request: Request) => Promise<object>,
  record: object = { id: 1, place: '三号楼' },
) {
  const kind = defineApproval<Place>({
    tabs: [],
    title: () => '',
    card: () => [],
    canDecide: () => true,
    checks: decision => [requireComment(decision)],
    form: ({ load }) => load(get, '/form')?.data,
    detail: () => [],
    history: () => undefined,
    toStep: taskComment,
    decide: async () => undefined,
    closeDelay: () => undefined,
    ...own,
  })
  const props = { kind }
  registerPages(
    [{ path: '/own', load: async () => ({ default: ApprovalDetail, props }) }],
    async () => [],
  )
  return openScreen(
    '/own',
    { record },
    {
      answer: async request => Response.json(await answer(new URL(request.url).pathname, request)),
    },
  )
}

test('a decision requires the loaded form, and retries loading it', async () => {
  const decisions: unknown[] = []
  let form: object | undefined = { code: 500, msg: '系统繁忙' }
  const screen = await openDetailOf(
    {
      checks: () => [],
      requiredData: ({ form }) => form,
      decide: ({ agree }, { form }) => post('/decide', { agree, owner: form.owner }),
    },
    async (path, request) => {
      if (path === '/decide') decisions.push(await request.json())
      if (path !== '/form') return { code: 200, msg: '好了' }
      if (!form) throw new Error('no network')
      return form
    },
  )
  await screen.see('没有加载出来')
  for (let i = 0; i < 2; i++) {
    await screen.tap('同意')
    await screen.see('申请内容没有加载成功')
    form = undefined
  }
  expect(decisions).toEqual([])
  form = { code: 200, data: { owner: '江书遥' } }
  await screen.tap('同意')
  await screen.see('好了')
  expect(decisions).toEqual([{ agree: true, owner: '江书遥' }])
})

test.each([200, 500])(
  'after a response with code %i nothing more is sent until the screen closes',
  async code => {
    let decisions = 0
    const screen = await openDetailOf(
      {
        checks: () => [],
        skipConfirmation: true,
        closeDelay: () => 10_000,
        decide: () => post('/decide'),
      },
      async path => {
        if (path === '/decide') decisions++
        return { code, msg: '答复' }
      },
    )
    await screen.tap('同意')
    await screen.see('答复')
    for (const button of ['同意', '拒绝']) await screen.tap(button)
    expect(decisions).toBe(1)
  },
)

test("the approver's input is read-only while the decision is being sent", async () => {
  let answer: (response: ApiResponse) => void = () => {}
  const screen = await openDetailOf(
    {
      detail: () => [inputs<{ amount: string }>([number('amount', '审核款')])],
      checks: () => [],
      decide: () => new Promise(resolve => (answer = resolve)),
    },
    async () => ({}),
  )
  const locked = () =>
    [...document.querySelectorAll('[inert]')].map(({ className }) => className.split(' ')[0])
  await screen.tap('同意')
  expect(locked()).toEqual(['inputs', 'phrases', 'words'])
  answer({ code: 500, msg: '单据已锁定' })
  await screen.see('单据已锁定')
  expect(locked()).toEqual([])
})

test('a decision is not sent while attachments are uploading', async () => {
  const decide = vi.fn<ApprovalKind<Place>['decide']>(async () => undefined)
  const blank = () => ({ photos: [{ kept: 'on its way' }] })
  const screen = await openDetailOf(
    { checks: () => [], initialValues: blank, decide },
    async () => ({}),
  )
  await screen.tap('同意')
  await screen.see('有附件没有传完')
  expect(decide).not.toHaveBeenCalled()
})

test('a reopened application blocks a second decision, and closes after success even below another page', async () => {
  const { screen, arrive } = await leaveBeforeResponse()
  await pause(400)
  await openFirst(screen)
  await screen.tap('同意')
  await screen.tap('拒绝')
  open('/pages/common/index')
  await settle()
  arrive()
  await screen.see('操作成功')
  expect(sent(screen, '/agree')).toHaveLength(1)
  expect(sent(screen, '/disAgree')).toHaveLength(0)
  await pause(1000 / 50 + 20)
  back()
  await screen.see('印章使用申请(11条)')
  expect(screen.stack.top.value?.path).toBe(seals)
})

test('a kind can define its own checks and decisions, and use the stored signature', async () => {
  const decisions: unknown[] = []
  let picture = ''
  const kind: Partial<ApprovalKind<Place>> = {
    skipConfirmation: true,
    initialValues: () => ({ level: null }),
    sign: { uploadUrl: '/sign', loadStored: async () => picture },
    checks: ({ agree, comment, signature }) =>
      agree
        ? [
            [!comment, '请填写批示！', 'comment'],
            [!signature, '请完成你的签名！', 'signature'],
          ]
        : [],
    decide: async ({ agree, entered }) => void decisions.push({ agree, ...entered }),
    buttons: ({ decisionForm }) => [
      { text: '跳过', open: () => decisionForm.decide(true, { skips: true }) },
    ],
  }
  const open = () => openDetailOf(kind, async () => ({}))
  const screen = await open()
  await screen.tap('同意')
  await screen.see('请填写批示！')
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('请完成你的签名！')
  await screen.tap('拒绝')
  picture = 'data:image/png;base64,AA=='
  const { tap } = await open()
  await tap('同意')
  await tap('跳过')
  expect(decisions).toEqual([
    { agree: false, level: null },
    { agree: true, level: null },
    { agree: true, level: null, skips: true },
  ])
})

test('the field of a failed check is marked until the user changes something', async () => {
  const screen = await openDetailOf(
    {
      detail: () => [inputs<{ amount: string }>([number('amount', '审核款')])],
      sign: { uploadUrl: '/sign' },
      checks: ({ comment, signature, entered }) => [
        [!entered.amount, '请填写审核款', 'amount'],
        [!comment, '请填写批示', 'comment'],
        [!signature, '请完成签名', 'signature'],
      ],
    },
    async () => ({}),
  )
  const marked = () => document.querySelector('.faulty, .missing')
  await screen.tap('同意')
  await screen.see('请填写审核款')
  expect(marked()?.textContent).toBe('审核款')
  await screen.type('审核款', '80')
  expect(marked()).toBeNull()
  await screen.tap('同意')
  await screen.see('请填写批示')
  expect(marked()?.contains(document.activeElement)).toBe(true)
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('请完成签名')
  expect(marked()?.textContent).toBe('签名区')
})

test('a decision that waits for the signature is not sent in the name of the next user', async () => {
  const sent: string[] = []
  const answers: ((response: object) => void)[] = []
  const screen = await openDetailOf(
    {
      checks: () => [],
      sign: { uploadUrl: '/sign', loadStored: async () => (await get('/stored')).data },
      decide: () => post('/decide'),
    },
    async path => {
      sent.push(path)
      return path === '/stored' ? new Promise(resolve => answers.push(resolve)) : { code: 200 }
    },
  )
  await screen.tap('同意')
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  await useUser().signOut()
  setToken('next')
  storage.remove('userId')
  for (const answer of answers) answer({ code: 200, data: '/mine.png' })
  await pause(50)
  expect(sent).not.toContain('/decide')
})

test('a new signature is used at once, even if storing it for the user fails', async () => {
  vi.spyOn(HTMLCanvasElement.prototype, 'toBlob').mockImplementation(done => done(new Blob(['x'])))
  const sent: unknown[] = []
  const screen = await openDetailOf(
    {
      checks: () => [],
      sign: {
        uploadUrl: '/upload',
        loadStored: async () => '/old.png',
        save: path => post('/keep', { path }),
      },
      decide: ({ signature }) => post('/decide', { signature }),
    },
    async (path, request) => {
      if (path === '/upload') return { code: 200, data: { url: '/new.png' } }
      if (path === '/keep') sent.push(await request.json())
      if (path === '/keep') throw new Error('no network')
      if (path === '/decide') sent.push(await request.json())
      return { code: 200 }
    },
  )
  const picture = () => document.querySelector<HTMLImageElement>('.signature img')?.src
  await vi.waitFor(() => expect(picture()).toMatch(/old\.png$/))
  await screen.tap('签名')
  await vi.waitFor(drawSignature)
  await screen.tap('完成')
  await vi.waitFor(() => expect(picture()).toMatch(/new\.png$/))
  await screen.tap('同意')
  await vi.waitFor(() => expect(sent).toEqual([{ path: '/new.png' }, { signature: '/new.png' }]))
})

test('a comment draft belongs to its application, even if that has no id', async () => {
  const words = () =>
    [...document.querySelectorAll<HTMLTextAreaElement>('.decision textarea')].at(-1)!.value
  const open = (procInstId: string) => openDetailOf({}, async () => ({}), { procInstId })
  const screen = await open('a')
  await screen.type('请输入内容', '单价偏高')
  await open('b')
  expect(words()).toBe('')
  await open('a')
  expect(words()).toBe('单价偏高')
})

test("the approver's input is kept as a draft until it is no longer their turn", async () => {
  let isHis = true
  let sign: DecisionForm['sign'] = () => {}
  const open = () =>
    openDetailOf(
      {
        // Both load late, and the presets must not overwrite what was entered.
        canDecide: ({ form }) => isHis && Boolean(form.owner),
        sign: { uploadUrl: '/up' },
        detail({ form, decisionForm }) {
          sign = decisionForm.sign
          return [inputs([number('amount', '审核款')], { amount: form.place })]
        },
      },
      async () => ({ data: { place: 80, owner: '江书遥' } }),
    )
  const amount = () => [...document.querySelectorAll('input')].at(-1)!
  await open()
  await vi.waitFor(() => expect(amount().value).toBe('80'))
  amount().value = '75.5'
  amount().dispatchEvent(new Event('input'))
  sign({ url: '/files/sign.png' })
  await settle()
  await open()
  await vi.waitFor(() => expect(amount().value).toBe('75.5'))
  expect(document.querySelectorAll('img[alt=签名]')).toHaveLength(2)
  isHis = false
  await open()
  await vi.waitFor(() => expect(amount().value).toBe('80'))
})

test('a detail can contain links and collapsed sections, and have no history', async () => {
  const opened: string[] = []
  const link = (text: string) => [{ text, open: () => opened.push(text) }]
  const screen = await openDetailOf(
    {
      history: undefined,
      detail: () => [
        rows(['合同', link('查看合同')]),
        itemList(
          '清单',
          [{ name: '' }, { name: '总图' }],
          ({ name }) => [['图纸', name || link('查看图纸')]],
          {
            heading: '明细项',
          },
        ),
        section(
          '新增职责',
          table([{ duty: '用印审核' }], ({ duty }) => [['职责', duty]]),
        ),
        section(
          '删除职责',
          table<{ duty: string }>([], ({ duty }) => [['职责', duty]]),
        ),
        collapsedSection('更多详情', rows(['开户银行', '城南支行'])),
      ],
    },
    async () => ({}),
  )
  await screen.tap('查看合同')
  await screen.tap('查看图纸')
  expect(opened).toEqual(['查看合同', '查看图纸'])
  expect(screen.text()).toContain('明细项2\n图纸\n总图')
  expect(screen.text()).toContain('新增职责\n收起\n职责\n用印审核')
  expect(screen.text()).not.toMatch(/删除职责|城南支行|审核意见/)
  await screen.tap('展开')
  await screen.see('城南支行')
})

test('sections below one that is still loading appear after it, or after a timeout', async () => {
  let arrive = (_form: object) => {}
  const detail: ApprovalKind<Place>['detail'] = ({ row, form }) => [
    rows(['地点', row.place]),
    rows(['负责人', form.owner]),
    textSection('说明', row.place),
  ]
  const open = () =>
    openDetailOf({ detail }, path =>
      path === '/form' ? new Promise(resolve => (arrive = resolve)) : Promise.resolve({}),
    )
  const screen = await open()
  await screen.see('地点\n三号楼')
  expect(screen.text()).not.toMatch(/负责人|说明|审核意见/)
  arrive({ data: { owner: '江书遥' } })
  await screen.see('负责人\n江书遥\n说明')
  await open()
  await pause(3000 / 50 + 20)
  await screen.see('负责人\n说明\n')
})

test('a failed request shows an error, and is retried on tap or when the network returns', async () => {
  let fails = true
  const forms = ['江书遥', '方既明']
  const open = () =>
    openDetailOf({ detail: ({ form }) => [rows(['负责人', form.owner])] }, async path => {
      if (path !== '/form') return {}
      if (fails) throw new Error('no network')
      return { data: { owner: forms.shift() } }
    })
  const screen = await open()
  await screen.see('没有加载出来')
  fails = false
  await screen.tap('重试')
  await screen.see('负责人\n江书遥')
  expect(screen.text()).not.toContain('没有加载出来')
  fails = true
  await open()
  await screen.see('没有加载出来')
  fails = false
  for (const event of ['offline', 'online']) {
    dispatchEvent(new Event(event))
    await settle()
  }
  await screen.see('负责人\n方既明')
})

test('history steps are read from the formats of all back-ends', () => {
  const assets = stepFrom({ title: 'deptName', time: 'time', outcome: 'type', remark: 'des' })
  const cases: [object, object][] = [
    [
      approvalStep('approveName')({
        approveName: '总经理',
        userName: '方既明',
        approveTime: '9:00',
        approveStatus: 1,
      }),
      { title: '总经理', person: '方既明', time: '9:00', state: '同意', agreed: true },
    ],
    [
      approvalStep('taskName')({ approveTime: '9:00', approveStatus: 0, approveDesc: '不妥' }),
      { state: '拒绝', remark: '不妥' },
    ],
    [approvalStep('taskName')({ approveStatus: '0' }), { state: '待审批', agreed: false }],
    [
      approvalStep('taskName')({ approveTime: null, approveStatus: 1 }),
      { title: '', time: '', state: '待审批' },
    ],
    [
      taskComment({ taskName: '审核', time: '9:00', type: 'agree', message: '好' }),
      { state: '同意', remark: '好' },
    ],
    [
      assets({ deptName: '仓库', time: '9:00', des: '缺货' }),
      { title: '仓库', state: '拒绝', remark: '缺货' },
    ],
  ]
  for (const [step, expected] of cases) expect(step).toMatchObject(expected)
})

test('the current step is the pending one, in ascending and descending histories', () => {
  const first = taskComment({ taskName: '部门负责人', time: '9:00', type: 'agree' })
  const own = taskComment({ taskName: '分管领导' })
  const refused = taskComment({ taskName: '分管领导', time: '9:30' })
  const cases: [Step[], number, number][] = [
    [[own, first], 0, 0],
    [[own, first], 2, 0],
    [[first, own], 0, 1],
    [[refused, first], 0, 0],
    [[first, first], 2, 2],
  ]
  for (const [steps, proposed, expected] of cases)
    expect(currentStepIn(steps, proposed)).toBe(expected)
})

test('the rows of a list are found in the response formats of all back-ends', () => {
  const [row] = [{ id: 1 }]
  const cases: [unknown, object][] = [
    [{ data: [row, null] }, { rows: [row], total: 1, isList: true }],
    [
      { rows: [row], total: '12' },
      { rows: [row], total: 12 },
    ],
    [{ data: { rows: [row], total: 3 } }, { rows: [row], total: 3 }],
    [
      { code: 500, data: null },
      { rows: [], total: 0, isList: false },
    ],
    ['<html>', { rows: [], total: 0 }],
  ]
  for (const [answer, expected] of cases) expect(rowsIn(answer as never)).toMatchObject(expected)
})
