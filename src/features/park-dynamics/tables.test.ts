import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const folder = '/pages/modules/smartPark/index/parkDynamics/'

test('opens the details of a building from the rent table, also from a 0', async () => {
  const row = {
    index: 1,
    buildId: 31,
    buildName: 'A1栋',
    rentalShouldAmount: 0,
    depositShouldAmount: 500,
    depositunAmount: 77,
  }
  const total = { ...row, index: '合计', buildName: '/', depositShouldAmount: 501 }
  const screen = await openScreen(
    `${folder}zjManage`,
    { mp: 1, villageId: 3, name: '云栖&科创园' },
    { answer: () => Response.json({ code: 200, data: { data: [total, row] } }) },
  )
  const top = () => screen.stack.top.value!
  await screen.see('云栖&科创园租金管理统计')
  await screen.see('77')
  expect(top().title).toBe('租金管理')
  await screen.tap('501')
  await screen.tap('77')
  expect(top().path).toBe(`${folder}zjManage`)
  await screen.tap('0')
  expect([top().path, top().query]).toEqual([
    `${folder}zjManageDetail`,
    { buildId: '31', type: '1', villageName: '云栖&科创园' },
  ])
})

test('shows the same totals in a cell and on the page that it opens', async () => {
  const screen = await openScreen(`${folder}zjManage`, { mp: 1, villageId: 3, name: '云栖' })
  const top = () => screen.stack.top.value!
  const answer = async (endpoint: string, query: Record<string, string>) => {
    const url = `/dev-api/smart-park-api/api/gardenn/${endpoint}?${new URLSearchParams(query)}`
    const response = await screen.sandbox.app.request(url, { headers: { authorization: 'test' } })
    return (await response.json()) as { data: { col: string[]; data: Record<string, never>[] } }
  }
  const { data: village } = await answer('getRentalFree', { villageId: '3' })
  // A building whose figure is unique on the page.
  const building = village.data.find(
    row => row.buildId && row.rentalShouldAmount !== row.rentalRealityAmount,
  )!
  await screen.tap(String(building.rentalShouldAmount))
  await expect.poll(() => top().path).toBe(`${folder}zjManageDetail`)

  const { data: byYear } = await answer('getYearFreeByBuild', top().query)
  const [, sums] = byYear.data
  expect(sums!.shouldAmount).toBe(building.rentalShouldAmount)
  const year = byYear.col.length
  const tenant = byYear.data.find(
    row => row.roomId && row[`shouldAmount${year}`] !== row[`realityAmount${year}`],
  )!
  await screen.tap(String(tenant[`shouldAmount${year}`]))
  await expect.poll(() => top().path).toBe(`${folder}zjManageMonthDetail`)

  const { data: byMonth } = await answer('getFreeByBuild', { ...top().query, type: '1' })
  const room = byMonth.data.find(({ roomId }) => roomId === tenant.roomId)!
  expect(room.shouldAmount).toBe(tenant[`shouldAmount${year}`])
  // The last unpaid amount opens the notice of arrears.
  const open = String(room[`unAmount${byMonth.col.length}`])
  await screen.tap(open)
  await expect.poll(() => top().path).toBe(`${folder}zJManage/wyfsj/jftzd/jftzd`)
  await screen.see('欠缴通知单')
  await screen.see(open)
})

test('shows the totals that the response has outside of its rows in the older tables', async () => {
  const total = { shouldAmountSum: 901, unAmountSum: 902, rentalUnAmountSum: 903 }
  const screen = await openScreen(
    `${folder}zJManage/zJManage`,
    { villageId: 3 },
    { answer: () => Response.json({ code: 200, data: { total, data: [] } }) },
  )
  for (const sum of Object.values(total)) await screen.see(String(sum))
})
