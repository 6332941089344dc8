import { expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'
import { sortByRank } from './openings'
import { parkingTime } from './parkedCars'

const compts = '/pages/home/statisticalReport/compts'

test.each([
  ['00:00:59', '59秒'],
  ['00:01:00', '60秒'],
  ['00:01:01', '1分1秒'],
  ['01:00:00', '60分0秒'],
  ['01:01:01', '1小时1分1秒'],
  ['02:00:00', '2小时0秒'],
  ['待定', ''],
])('formats the parking time from 00:00:00 to %s as %s', (end, text) =>
  expect(parkingTime('2024-05-12 00:00:00', `2024-05-12 ${end}`)).toBe(text),
)

test('sorts bidders by rank, those without one first', () => {
  const bidders = [
    { unit: '甲', scoreOrder: '2', priceWithTax: 1234.5, remark: '迟到' },
    { unit: '乙', scoreOrder: '10', priceWithTax: '/' },
    { unit: '丙', scoreOrder: '/', priceWithTax: '99' },
  ]
  expect(
    sortByRank(bidders).map(({ index, unit, priceWithTax, remark }) => [
      index,
      unit,
      priceWithTax,
      remark,
    ]),
  ).toEqual([
    [1, '丙', '99.00', '/'],
    [2, '甲', '1234.50', '迟到'],
    [3, '乙', '/', '/'],
  ])
})

test('loads the rooms of a park page by page, and starts each tab with its first page', async () => {
  const screen = await openScreen(`${compts}/smart-park/smartParkTableInfo`, {
    villageId: 700,
    current: 1,
  })
  const lastRequest = () => {
    const { path, query } = screen.requests.at(-1)!
    return [path.split('/').at(-1), query.pageNum, query.pageSize]
  }
  await screen.see('未收租金')
  await screen.tap('后一页')
  await screen.see('2/')
  expect(lastRequest()).toEqual(['getContractAssetReceipt', '2', '10'])
  await screen.tap('水电费')
  await screen.see('未缴水费')
  expect(lastRequest()).toEqual(['getWaterPowerFee', '1', '20'])
})

test('plays live video, or a recording of less than three days', async () => {
  vi.useFakeTimers({ now: new Date(2025, 5, 15, 10), toFake: ['Date'] })
  const screen = await openScreen('/pages/home/statisticalReport/index')
  const streams = () =>
    screen.requests
      .filter(({ path }) => path.includes('/monitor/') && path.endsWith('url'))
      .map(({ body }) => body as { id: number; beginTime?: string; endTime?: string })
  await screen.tap('监控')
  await vi.waitFor(() => expect(streams()).toEqual([{ villageId: 700, id: 1, deviceNo: 'D0' }]))
  await screen.tap('历史')
  const stretch = (from: number, to: number) => ({
    beginTime: new Date(2025, 5, from).toISOString(),
    endTime: new Date(2025, 5, to).toISOString(),
  })
  await vi.waitFor(() => expect(streams().at(-1)).toMatchObject(stretch(13, 15)))

  const shown = '2025-06-13 00:00 - 2025-06-15 00:00'
  await screen.tap(shown)
  expect(document.querySelector('video')).toBeNull()
  const firstDay = [...document.querySelectorAll('.van-picker-column')][2]!
  const day = [...firstDay.querySelectorAll('li')].find(li => li.textContent === '12')!
  day.click()
  await screen.tap('确认')
  await screen.see('查询时间不得超过3天')
  await screen.see(shown)
  expect(streams()).toHaveLength(2)
  expect(document.querySelector('video')).not.toBeNull()
})
