import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const folder = '/pages/modules/officeAuto/blocAssess/assessRank/table/'
const query = { date: '2024-05', name: '总工办&招商部' }
const period = (col: string[], ...data: object[]) => ({ code: 200, data: { col, data } })

test('shows the months of the response in the meeting table', async () => {
  const screen = await openScreen(`${folder}meet/meet`, { date: '2024-02', name: '党政综合部' })
  await screen.see('2024-02')
  expect(screen.requests.map(({ path, query }) => [path, query])).toEqual([
    ['/dev-api/smart-office/statistic/meetMonth', { date: '202402' }],
  ])
})

test.each([
  ['rows without months', 'meet/meet', period([], { deptName: '法务部', totalNum: 3 }), '数据为空'],
  ['a refusal', 'meet/meet', { code: 500, msg: '系统繁忙', data: null }, '重试'],
  ['no months in a table that is always shown', 'hr/hr', period([]), '调岗总数'],
])('shows the right state for %s', async (_name, page, answer, text) => {
  const screen = await openScreen(folder + page, query, { answer: () => Response.json(answer) })
  await screen.see(text)
  expect(screen.text()).not.toContain('法务部')
})

test('sends no request without a date, and tells the user', async () => {
  const screen = await openScreen(`${folder}meet/meet`)
  await screen.see('缺少查询条件')
  expect(screen.requests).toEqual([])
})

const months = ['2024-04', '2024-05']
const safety = { deptName: '工程部', totalNum: 9, safeNum1: 7, safeNum2: 0, trzNum1: 0, trzNum2: 3 }
const loans = { deptName: '投资部', totalNum: 60, checkCount1: 4, trzNum1: 0, yzNum1: 88 }
const lawsuits = { deptName: '筑营公司', no: 1, deptId: 201, totalNum: 8, jaNum0: 5, qsNum1: 0 }
const lawCase = { causeOfAction: '合同纠纷', createTime: '2024-03-08 09:30:00' }
const passedQuery = { date: '2024', name: query.name }

interface Tap {
  page: string
  /** The response, if the table sends a request. */
  answer?: object
  /** Texts that open nothing. */
  inert: string[]
  opens?: [text: string, page: string, query?: object]
}
test.each<Tap>([
  {
    page: 'income/income',
    inert: ['合计', '400'],
    opens: ['东岭公司', 'income/month'],
  },
  { page: 'income/day', inert: ['东岭公司', '15'] },
  { page: 'assets/assets', inert: ['筑营公司', '333', '5'], opens: ['1', 'assets/month'] },
  {
    page: 'promotion/month',
    inert: ['筑营公司', '333'],
    opens: ['1', 'promotion/day', { ...passedQuery, year: '2' }],
  },
  {
    page: 'safe/safe',
    answer: period(months, safety),
    inert: ['工程部', '9', '0'],
    opens: ['3', 'safe/month', { ...passedQuery, year: '2024-05' }],
  },
  {
    page: 'finance/finance',
    answer: period(['2024-05'], loans),
    inert: ['4', '60'],
    opens: ['0', 'finance/month'],
  },
  {
    page: 'sue/sue',
    answer: period(months, lawsuits),
    inert: ['8', '0'],
    opens: ['5', 'sue/month', { ...passedQuery, year: '2024-04', deptId: '201' }],
  },
  {
    page: 'sue/month',
    answer: { code: 200, data: [{ ...lawCase, fileList: [{ fileUrl: '/a%b.pdf' }, {}] }] },
    inert: ['合同纠纷'],
    opens: ['2024-03-08', '/pages/webview/index', { pdfUrl: '/a%b.pdf' }],
  },
  { page: 'sue/month', answer: { code: 200, data: [lawCase] }, inert: ['2024-03-08'] },
])('opens the right page from $page: $opens', async ({ page, answer, inert, opens }) => {
  const screen = await openScreen(folder + page, query, {
    answer: () => answer && Response.json(answer),
  })
  const top = () => screen.stack.top.value!
  for (const text of inert) await screen.tap(text)
  expect(top().path).toBe(folder + page)
  if (!opens) return
  const [text, next, expectedQuery = {}] = opens
  await screen.tap(text)
  expect(top().path).toBe(next.startsWith('/') ? next : folder + next)
  expect(top().query).toEqual(expectedQuery)
})

test.each([
  ['party/party', 5 * 4 * 2],
  ['party/day', 0],
  ['promotion/day', 2 * 3 * 2],
  ['publicity/publicity', 0],
])('the companies of %s have %i green figures', async (page, count) => {
  const screen = await openScreen(folder + page)
  await screen.see('合计')
  const colored = [...document.querySelectorAll<HTMLElement>('.cell')].filter(
    cell => cell.style.color,
  )
  expect(colored).toHaveLength(count)
  expect(screen.requests).toEqual([])
})
