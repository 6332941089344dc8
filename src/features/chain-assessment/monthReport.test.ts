/*
 * Checks the month report from its parts to the whole screen: how figures are shortened, how many
 * series a chart takes, and how the opened page loads, shows and links its areas. The screen test
 * answers requests itself, so no service is needed.
 */
import { expect, test } from 'vitest'
import { barChart } from '@/engines/chart/barChart'
import { openScreen } from '@/test/kit'
import { shortFigure } from './monthReport'

test('formats figures with one decimal and their unit, and leaves other texts unchanged', () => {
  // Figures without a unit, whether text or number, count as MW. Text that holds no number stays
  // as it is, and null becomes empty.
  const sent = ['56.78万', '1.24MW', '15', 1.05, '-3.25万', '暂无', '', null]
  expect(sent.map(shortFigure)).toEqual([
    '56.8万',
    '1.2MW',
    '15.0MW',
    '1.1MW',
    '-3.3万',
    '暂无',
    '',
    '',
  ])
})

test('shows at most three series in a chart', () => {
  const data = ['甲', '乙', '丙', '丁'].map(name => ({ name, data: [1, '2'] }))
  const names = (count: number) =>
    [barChart({ data: data.slice(0, count) } as never).series].flat().map(series => series?.name)
  expect([names(2), names(4)]).toEqual([
    ['甲', '乙'],
    ['甲', '乙', '丙'],
  ])
})

test('shows the areas and opens their tables even if the charts fail to load', async () => {
  const query = { mp: '1', companyId: '3', name: '云栖&建材', date: '2024-05' }
  const areas = [
    { id: 7, name: '其他', items: [] },
    { id: 8, name: '发电', items: [{ key: '本月', val: '1.24MW' }] },
  ]
  const asked: string[] = []
  const screen = await openScreen('/pages/chainAssess/assessRank/month', query, {
    answer({ url }) {
      const { pathname, searchParams } = new URL(url)
      // Records the endpoint and month of each request. They are sorted before the comparison, so
      // the order of the requests does not matter.
      asked.push(`${pathname.split('/').pop()} ${searchParams.get('month')}`)
      return Response.json(
        pathname.endsWith('getMainShow') ? { code: 200, data: areas } : { code: 500 },
      )
    },
  })
  await screen.see('云栖&建材2024-05月考核')
  await screen.see('1.2MW')
  expect(asked.sort()).toEqual(
    ['BarGraphShow', 'BarGraphShow2', 'MainShow'].map(name => `get${name} 2024-05`),
  )
  // Area 7 has no entry in `areaTables`, so the tap must leave the screen where it is.
  await screen.tap('其他')
  expect(screen.stack.top.value!.path).toBe('/pages/chainAssess/assessRank/month')
  await screen.tap('发电')
  expect([screen.stack.top.value!.path, screen.stack.top.value!.query]).toEqual([
    '/pages/chainAssess/assessRank/table/power/power',
    query,
  ])
})
