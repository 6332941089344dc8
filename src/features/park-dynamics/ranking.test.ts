/*
 * Checks the ranking page and the leaderboard behind it with scripted responses. The first test
 * goes through three answers in order and expects older data to survive where a newer answer lacks
 * it. The second taps several cells and follows the one that leads to a village.
 */
import { expect, test } from 'vitest'
import { back } from '@/screens/stack'
import { openScreen } from '@/test/kit'

const folder = '/pages/modules/smartPark/'

test("keeps the user's rank and the rows if a response has none", async () => {
  const arr = ['甲', '乙', '丙', '丁'].map((name, i) => ({ name: `${name}公司`, score: 99 - i }))
  // Each request to `/rank` takes the next answer, so the order here must match the visits below:
  // first opening, return from the leaderboard, return from the missing page.
  const answers = [
    {
      code: 200,
      data: { startDay: '03月01日', endDay: '03月31日', self: { no: 7, score: 81 }, arr },
    },
    { code: 200, data: { startDay: '04月01日', endDay: '04月30日', self: null, arr } },
    { code: 500, msg: '系统繁忙' },
  ]
  const screen = await openScreen(
    `${folder}ranking/ranking`,
    {},
    { answer: ({ url }) => (url.endsWith('/rank') ? Response.json(answers.shift()) : undefined) },
  )
  await screen.see('03月01日 - 03月31日')
  await screen.see('丁公司')
  await screen.tap('详情')
  expect(screen.stack.top.value!.path).toBe(`${folder}ranking/leaderboard/leaderboard`)
  back()
  await screen.see('04月01日 - 04月30日')
  // The second answer has new dates but no `self`, so rank 7 and score 81 must come from the first
  // one.
  expect(document.querySelector('.own')!.textContent).toBe('我的排名第7名81分')
  void screen.stack.push('/elsewhere')
  await screen.see('页面不存在')
  back()
  await screen.see('没有更新成功，点击重试')
  await screen.see('丁公司')
})

test('opens the overview of a village only from its name', async () => {
  const rows = [
    { name: '/', villageId: 0, orderNum: '合计', area: 5 },
    { name: '云栖&里', villageId: 3, orderNum: 1, area: 4 },
  ]
  const screen = await openScreen(
    `${folder}ranking/leaderboard/leaderboard`,
    {},
    {
      answer: ({ url }) => Response.json({ data: url.endsWith('getRankByVillageId') ? rows : [] }),
    },
  )
  const { top } = screen.stack
  await screen.tap('小区排名')
  // "/" is the name in the total row and "4" is an area in the village's row. Neither may open a
  // page.
  for (const text of ['/', '4']) await screen.tap(text)
  expect(top.value!.path).toBe(`${folder}ranking/leaderboard/leaderboard`)
  await screen.tap('云栖&里')
  // The id was the number 3 and arrives as the text "3". The "&" in the name must not split the
  // query.
  expect([top.value!.path, top.value!.query]).toEqual([
    `${folder}index/parkDynamics/parkDynamics`,
    { name: '云栖&里', villageId: '3' },
  ])
})
