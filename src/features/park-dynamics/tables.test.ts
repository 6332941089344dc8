import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const folder = '/pages/modules/smartPark/index/parkDynamics/'

test('the rent table leads to the rent or the deposit of a building, also from a 0', async () => {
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
