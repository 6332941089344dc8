import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const page = '/pages/modules/officeAuto/blocAssess/assessRank/table/meet/meet'

test('the meeting table shows the months that the back-end names', async () => {
  const screen = await openScreen(page, { date: '2024-02', name: '党政综合部' })
  await screen.see('2024-02')
  expect(screen.requests.map(({ path, query }) => [path, query])).toEqual([
    ['/dev-api/smart-office/statistic/meetMonth', { date: '202402' }],
  ])
})

test.each([
  [
    'rows without months',
    { code: 200, data: { col: [], data: [{ deptName: '法务部', totalNum: 3 }] } },
    '数据为空',
  ],
  ['a refusal', { code: 500, msg: '系统繁忙', data: null }, '重试'],
])('%s show no table', async (_name, answer, text) => {
  const screen = await openScreen(
    page,
    { date: '2024-02' },
    { answer: () => Response.json(answer) },
  )
  await screen.see(text)
  expect(screen.text()).not.toContain('主办部门')
})

test('without a date nothing is asked for', async () => {
  const screen = await openScreen(page)
  await screen.see('会议每日统计表')
  expect(screen.requests).toEqual([])
  expect(screen.text()).not.toContain('数据为空')
})
