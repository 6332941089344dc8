import { expect, onTestFinished, test, vi } from 'vitest'
import { get } from '@/backend/request'
import type { ApiRecord } from '@/backend/response'
import { choicesByTab, select, text } from '@/engines/list/filter'
import { openScreen, settle } from '@/test/kit'
import { toChoices } from '@/widgets/choices'
import { openWidget } from '@/widgets/testing'
import { toneOf } from '@/widgets/tone'
import ApprovalList from './ApprovalList.vue'
import { cardParts, shortTime } from './card'
import { defineApproval, pendingAndDone, type ApprovalKind } from './kind'
import { decided } from './useDecision'

/** Opens the list of a made-up kind, and records its requests in `asked`. */
async function openListOf(
  own: Partial<ApprovalKind>,
  answer: (path: string, query: Record<string, string>) => object | Promise<object>,
) {
  const asked: string[] = []
  const load = (path: string) => (query: ApiRecord) => get(path, query)
  const kind = defineApproval({
    tabs: pendingAndDone(load('/todo'), load('/done')),
    noun: '申请',
    title: row => String(row.name),
    card: () => [],
    detail: () => [],
    canDecide: () => false,
    checks: () => [],
    decide: async () => undefined,
    ...own,
  })
  const screen = await openWidget(ApprovalList, () => ({ kind, detail: '/detail' }), {
    async answer({ url }) {
      const { pathname, search, searchParams } = new URL(url)
      asked.push(pathname + search)
      return Response.json(await answer(pathname, Object.fromEntries(searchParams)))
    },
  })
  return { ...screen, asked }
}

test('filter options can depend on the tab, and the selection applies to all tabs', async () => {
  const screen = await openListOf(
    {
      skipTabReload: 'open',
      filter: [
        select(
          'companyId',
          '选择公司',
          choicesByTab(
            (tab: number) => get<{ id: number; name: string }[]>('/companies', { tab }),
            toChoices('id', 'name'),
          ),
        ),
      ],
    },
    (path, { tab }) => ({
      code: 200,
      data: path === '/companies' ? [{ id: Number(tab), name: `公司${tab}` }] : [],
    }),
  )
  await screen.tap('条件搜索')
  await screen.tap('选择公司')
  await screen.tap('公司1')
  await screen.tap('待审核')
  await screen.tap('已审核')
  await screen.see('公司1')
  await screen.tap('公司1')
  await screen.see('公司2')
  expect(screen.asked).toEqual([
    '/todo?companyId=',
    '/companies?tab=1',
    '/done?companyId=1',
    '/companies?tab=2',
  ])
})

test('a failed search loads no more of the old results, and is repeated when the network returns', async () => {
  let fails = false
  const screen = await openListOf(
    { pageSize: 10, filter: [text('name', '请输入姓名')] },
    (_path, { name, pageNum }) => {
      if (fails) throw new Error('no network')
      const from = 10 * (Number(pageNum) - 1)
      const rows = Array.from({ length: 10 }, (_, i) => ({ name: `${name || '无名'}${from + i}` }))
      return { code: 200, rows, total: 30 }
    },
  )
  const reachEnd = async () => {
    for (const run of screen.stack.top.value!.hooks.reachBottom) run()
    await settle()
  }
  await screen.see('无名9')
  await screen.tap('条件搜索')
  await screen.type('请输入姓名', '苏')
  fails = true
  await screen.tap('确定')
  await screen.see('没有更新成功')
  await reachEnd()
  expect(screen.text()).toContain('没有更新成功')
  expect(screen.text()).not.toContain('无名10')
  dispatchEvent(new Event('offline'))
  await settle()
  fails = false
  dispatchEvent(new Event('online'))
  await screen.see('苏9')
  await reachEnd()
  await screen.see('苏19')
  expect(screen.text()).not.toMatch(/无名|没有更新成功/)
  expect(screen.asked.slice(1).every(path => path.includes(encodeURIComponent('苏')))).toBe(true)
})

test('each tab shows its own rows, and keeps them after a refusal', async () => {
  const answers: Record<string, object> = {
    '/todo': { code: 200, data: [{ name: '等待的' }] },
    '/done': { code: 500, msg: '系统繁忙' },
  }
  const screen = await openListOf({}, path => answers[path]!)
  await screen.see('待审核申请(1条)')
  await screen.tap('已审核')
  await screen.see('没有加载出来')
  await screen.see('已审核申请(…条)')
  expect(screen.text()).not.toContain('等待的')
  answers['/todo'] = answers['/done']!
  await screen.tap('待审核')
  await screen.see('没有更新成功')
  expect(screen.text()).toContain('等待的')
})

test('a decided application leaves its list, but not that of another kind with the same id', async () => {
  let answer: object = { code: 200, rows: [{ id: 7 }], total: 1 }
  const screen = await openListOf({}, () => answer)
  await screen.see('(1条)')
  answer = { code: 500 } // the reload fails
  decided.emit('/elsewhere#7')
  await settle()
  expect(screen.text()).toContain('(1条)')
  decided.emit('/detail#7')
  await screen.see('(0条)')
})

test("an application in a pending bulk approval can't be decided in its detail", async () => {
  let arrive = () => {}
  const screen = await openScreen(
    '/pages/home/homeAgency/page/stampUse/stampUse',
    {},
    {
      answer: ({ url }) =>
        url.endsWith('batchPass')
          ? new Promise(resolve => (arrive = () => resolve(undefined)))
          : undefined,
    },
  )
  await screen.see('(12条)')
  const title = document.querySelector('.growing-list h3')!.textContent!
  await screen.tap(`勾选${title}`)
  await screen.tap('一键通过')
  await screen.tap('确定')
  await screen.tap(title)
  await screen.tap('#同意')
  await screen.tap('同意')
  arrive()
  await screen.see('印章使用申请(11条)')
  expect(screen.requests.filter(({ path }) => path.endsWith('/agree'))).toEqual([])
})

test('a card mutes the fields that its title or the page title already shows', () => {
  const labels = (fields: { label: string }[]) => fields.map(({ label }) => label)
  const { time, state, groups, quiet } = cardParts(
    [
      ['申请类型', '离职申请'],
      ['申请人', '苏以宁'],
      ['单据编号', '12'],
      ['金额', 5, 'beside'],
      false,
      ['创建时间', '2026-12-23'],
      ['审批状态', '已审批'],
    ],
    '12号院 苏以宁的申请',
    '员工离职审批',
  )
  expect([time?.label, state?.value, labels(quiet)]).toEqual([
    '创建时间',
    '已审批',
    ['申请类型', '申请人'],
  ])
  expect(groups.map(labels)).toEqual([
    ['单据编号', '金额'],
    ['申请类型', '申请人'],
  ])
})

test('times are shortened, and the colour of a state follows from its text', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 11, 23, 12) })
  onTestFinished(() => void vi.useRealTimers())
  const times = [
    '2026-12-23 03:45:31',
    '2026-12-23',
    '2026-02-01 10:00',
    '2025-12-23 03:45',
    '昨天',
    '',
  ]
  expect(times.map(shortTime)).toEqual(['03:45', '12-23', '02-01 10:00', '2025-12-23', '昨天', ''])
  const words = [
    '待审批',
    '审批中',
    '未审批',
    '已审批-通过',
    '已审批',
    '同意',
    '已审批-拒绝',
    '已审批 未通过',
    '撤销',
  ]
  expect(words.map(toneOf)).toEqual([
    ...Array(3).fill('waits'),
    ...Array(3).fill('agreed'),
    ...Array(2).fill('refused'),
    '',
  ])
})
