import { expect, test, vi } from 'vitest'
import BoardPage from '@/engines/chart/BoardPage.vue'
import { storage } from '@/platform/storage'
import { registerPages, withProps } from '@/screens/pages'
import { openScreen } from '@/test/kit'
import { createSandbox } from '~/sandbox/app'
import { riskControl } from './engineering'

const tab = '/pages/home/statisticalReport/index'
const compts = '/pages/home/statisticalReport/compts'
const offered = [131, 132, 137, 138, 139, 141, 142, 256, 368]
type Screen = Awaited<ReturnType<typeof openScreen>>
const boardRequests = ({ requests }: Screen) =>
  requests
    .filter(({ path }) => path.startsWith('/gcgl/api/data-common/') && !path.endsWith('-list'))
    .filter(({ method }) => method === 'POST')
    .map(({ path, body }) => ({
      of: path.split('/').at(-1),
      ...(body as { type: string; projectNumber?: string[] }),
    }))
test('sends one request per selection on the engineering board, for the right companies and projects', async () => {
  const screen = await openScreen(tab)
  await screen.see('公司质量排名情况')
  expect(boardRequests(screen)).toEqual([
    { of: 'company-quality-info', type: 'year', companyId: offered, pageNum: 1, pageSize: 4 },
  ])
  const cases: [tap: string, request: object, periods: string][] = [
    ['项目', { of: 'project-quality-info', type: 'year', joinLeadboardRank: 1 }, '年月日'],
    ['月', { of: 'project-quality-info', type: 'month', pageSize: 12 }, '年月日'],
    [
      '产值',
      { of: 'company-outputValue', type: 'year', companyId: offered, pageSize: 4 },
      '年月日',
    ],
    ['日', { of: 'company-outputValue', type: 'day', pageSize: 30 }, '年月日'],
    ['累计', { of: 'company-outputValue', type: 'year' }, '年月'],
    ['人均产值', { of: 'company-outputValue', average: 1 }, '年月'],
    ['公司排名', { of: 'company-leadboard-info', type: 'month', pageSize: 12 }, '月'],
    ['项目排名', { of: 'project-leadboard-info', companyId: offered }, '月'],
    [
      '业主代表排名',
      { of: 'owner-leadboard-info', ownerIds: expect.arrayContaining([900, 901]) },
      '月',
    ],
    ['质量', { of: 'company-quality-info', type: 'year', pageSize: 4 }, '年月日'],
  ]
  for (const [i, [tap, request, periods]] of cases.entries()) {
    await screen.tap(tap)
    await vi.waitFor(() => expect(boardRequests(screen)).toHaveLength(i + 2))
    expect(boardRequests(screen).at(-1)).toMatchObject(request)
    expect(
      [...document.querySelectorAll('.types button')].map(button => button.textContent).join(''),
    ).toBe(periods)
  }
  // A project of a company that isn't in construction.
  expect(boardRequests(screen)[1]!.projectNumber).not.toContain('LQ2021-015')
})

const year = new Date().getFullYear()
const output = { companyId: 131, currentOutputValue: 123_456_789 }
const quality = (companyId: number, currentAverageScore: number, currentCheckNum: number) => ({
  companyId,
  date: year,
  currentAverageScore,
  currentCheckNum,
})
test.each<[taps: string, word: string, rows: object[], shown: string[]]>([
  [
    '产值',
    'company-outputValue',
    [{ ...output, date: year }],
    ['产值(亿)', '1.2346', '合计产值1.2346亿元'],
  ],
  [
    '产值 日',
    'company-outputValue',
    [{ ...output, date: `${year}-02-01` }],
    [`${year}年02月01日当期`, '产值(万)', '合计产值12345.6800万元'],
  ],
  [
    '人均产值',
    'company-outputValue',
    [
      { companyId: 131, currentAverageOutputValue: 350_000, peopleNum: 10.1, date: year },
      { companyId: 132, currentAverageOutputValue: 250_000, peopleNum: 20.2, date: year },
    ],
    ['35.00\n353.50\n10.1', '合计产值858.5000万元，总平均人数30.3，总体人均产值28.33万元'],
  ],
  [
    '质量',
    'company-quality-info',
    [quality(131, 5, 30), quality(132, 1, 10), quality(137, 0, 0)],
    ['云麓市政\n1\n10\n岚栖建工\n5\n30\n总计督察40批次，总体平均扣分4.00'],
  ],
])('shows %s in its unit, with a summary', async (taps, endpoint, rows, shown) => {
  const screen = await openScreen(
    tab,
    {},
    {
      answer: ({ url }) =>
        url.endsWith(endpoint) ? Response.json({ code: 200, data: rows }) : undefined,
    },
  )
  for (const tap of taps.split(' ')) await screen.tap(tap)
  for (const text of shown) await screen.see(text)
})

test("ranks an owner's representative at two companies once, for the first one", async () => {
  const owner = (ownerId: number, ownerName: string) => ({ ownerId, ownerName })
  const owners: Record<string, object[]> = {
    131: [owner(900, '顾念安'), owner(901, '沈书禾')],
    137: [owner(900, '顾念安'), owner(902, '陆景澄')],
  }
  const answer = ({ url }: Request) => {
    const company = /owner-list.*companyId=(\d+)/.exec(url)?.[1]
    return company ? Response.json({ code: 200, data: owners[company] ?? null }) : undefined
  }
  const screen = await openScreen(tab, {}, { answer })
  await screen.tap('业主代表排名')
  await screen.see('岚栖建工\n顾念安')
  expect(screen.text()).toMatch(/澄川园林\n陆景澄/)
  expect(boardRequests(screen).at(-1)).toMatchObject({ ownerIds: [900, 901, 902] })
})

test('compares companies without the list of projects, and with ids and figures sent as texts', async () => {
  const answer = ({ url }: Request) => {
    if (url.includes('project-list')) return Response.json({ code: 500 })
    if (url.endsWith('construction-company'))
      return Response.json({ code: 200, data: [{ deptId: '131', deptName: '岚栖建工' }] })
    return url.endsWith('company-quality-info')
      ? Response.json({
          code: 200,
          data: [{ ...quality(131, 5, 30), currentAverageScore: '5.00', currentCheckNum: '30' }],
        })
      : undefined
  }
  const screen = await openScreen(`${compts}/companyRankingDetail`, {}, { answer })
  await screen.see('岚栖建工\n5.00\n30\n总计督察30批次，总体平均扣分5.00')
  await screen.tap('项目排名')
  await screen.see('没有加载出来')
})

const company = { companyName: '岚栖建工', companyId: '131', timeIndex: '0', yearMothDayIndex: '0' }
const project = { projectId: '1111', projectName: '松隐大桥', projectNumber: 'LQ2021-019' }
test.each<[kind: string, cell: string, query: object | undefined]>([
  ['产值', '岚栖建工', { ...company, dataIndex: '1' }],
  ['公司排名', '岚栖建工', { ...company, dataIndex: '2' }],
  ['项目排名', '松隐大桥', { ...project, sortType: '', dateString: '' }],
  ['项目', '松隐大桥', { ...project, sortType: 'quality', dateString: String(year) }],
  ['业主代表排名', '顾念安', { ...company, dataIndex: '4', ownerId: '900', ownerName: '顾念安' }],
  ['人均产值', '岚栖建工', undefined],
])('under %s a tap on %s opens its details', async (kind, cell, query) => {
  const screen = await openScreen(tab)
  await screen.see('公司质量排名情况')
  await screen.tap(kind)
  await vi.waitFor(async () => {
    if (!screen.text().includes(`\n${cell}\n`)) await screen.tap('下一页')
    expect(screen.text()).toContain(`\n${cell}\n`)
  })
  await screen.tap(cell)
  if (query) await vi.waitFor(() => expect(screen.stack.top.value!.query).toMatchObject(query))
  else expect(screen.stack.ids.value).toHaveLength(1)
})

test('opens the projects of a company with the same selection', async () => {
  const from = {
    companyName: '岚栖建工',
    companyId: 131,
    dataIndex: 0,
    timeIndex: 1,
    yearMothDayIndex: 1,
  }
  const screen = await openScreen(`${compts}/project/projectDetail`, {
    ...from,
    ownerId: 'undefined',
    ownerName: 'undefined',
  })
  await screen.see('月累计质量排名情况')
  expect(document.querySelector('h1')!.textContent).toBe('岚栖建工')
  expect(boardRequests(screen)).toMatchObject([
    { of: 'project-quality-info', type: 'month', joinLeadboardRank: 1 },
  ])
  await screen.tap('望潮湾公寓')
  await vi.waitFor(() =>
    expect(screen.stack.top.value!.query).toMatchObject({
      projectName: '望潮湾公寓',
      sortType: 'quality',
      dateString: expect.stringMatching(/^\d{4}年\d+月$/),
    }),
  )
})

test("opens the projects of an owner's representative with the person's name as title", async () => {
  const owner = { ownerId: 901, ownerName: '沈书禾', companyName: '云麓市政', companyId: 132 }
  const query = { ...owner, dataIndex: 4, timeIndex: 0, yearMothDayIndex: 0 }
  const screen = await openScreen(`${compts}/project/projectDetail`, query)
  await screen.see('当期业主代表排名情况')
  await screen.see('沈书禾')
  const list = screen.requests.find(({ path }) => path.endsWith('project-list'))!
  expect(list.query).toEqual({ joinLeadboardRank: '1', ownerUserId: '901' })
})

test('averages companies on the risk board regardless of their number of inspections', async () => {
  const props = async () => ({ board: riskControl })
  registerPages(
    [{ path: '/risk', load: withProps(async () => ({ default: BoardPage }), props) }],
    async () => [],
  )
  const rows = [quality(131, 5, 30), quality(132, 1, 10)]
  const answer = ({ url }: Request) =>
    url.endsWith('company-quality-info') ? Response.json({ code: 200, data: rows }) : undefined
  const screen = await openScreen('/risk', {}, { answer })
  await screen.see('总计督察40批次，总体平均扣分3.00')
  await screen.tap('岚栖建工')
  await vi.waitFor(() =>
    expect(screen.stack.top.value!.query).toMatchObject({ ...company, dataIndex: '0' }),
  )
})

test('shows the boards that the user has permissions for, each with its defaults', async () => {
  const sandbox = createSandbox()
  const screen = await openScreen(tab, {}, { sandbox })
  await screen.see('公司质量排名情况')
  await screen.tap('产值')
  await screen.tap('债务')
  await screen.see('融资余额情况')
  sandbox.world.permissions.length = 0
  await screen.stack.top.value!.hooks.pullDown[0]!()
  await screen.see('公司质量排名情况')
  expect(screen.text()).not.toContain('债务')
})

test('shows the boards of a user who loads only after the page', async () => {
  storage.set('token', 'test-token')
  const screen = await openScreen(tab, {}, { signedIn: false })
  await screen.see('债务')
})

test('shows only web pages on a large screen', async () => {
  const open = (webViewUrl: string) =>
    openScreen('/pages/home/statisticalReport/dataEaseWebView', { param: { webViewUrl } })
  await open('https://reports.example/screen?a=1')
  await vi.waitFor(() =>
    expect(document.querySelector('iframe')!.getAttribute('src')).toBe(
      'https://reports.example/screen?a=1',
    ),
  )
  await open('javascript:alert(1)')
  expect([...document.querySelectorAll('iframe')].at(-1)!.getAttribute('src') ?? '').not.toContain(
    'alert',
  )
})
