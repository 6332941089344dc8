/*
 * Two browser tests that measure where headers and cells stand on the screen before and after
 * scrolling, and compare the numbers. Each test opens a signed-in context of its own and closes it
 * at the end. Both wait for loaded data before they measure, as its arrival changes the layout.
 */
import { expect, test } from 'vitest'
import { origin, signedIn } from './browser'

test('the headers and first column of a table stay fixed, in portrait and landscape', async () => {
  const context = await signedIn()
  const page = await context.newPage()
  await page.goto(`${origin}/#/pages/modules/smartPark/index/parkDynamics/zjManage?villageId=3`)
  const area = page.locator('.n-table .area')
  const texts = ['类别', '应收', 'A2栋'].map(text => area.getByText(text, { exact: true }).first())
  // The order of the results matters, because the tests below pick them by position: corner,
  // column header, first column, moving cell. Rounding keeps fractions of a pixel from failing the
  // comparison.
  const places = () =>
    Promise.all(
      [...texts, area.locator('.table-body.moving .cell').first()].map(async place => {
        const { x, y } = (await place.boundingBox())!
        return [Math.round(x), Math.round(y)]
      }),
    )
  const scroll = async (left: number, top: number) => {
    await area.evaluate((element, to) => element.scrollTo(...to), [left, top] as [number, number])
    await page.waitForTimeout(100)
  }
  await page.setViewportSize({ width: 360, height: 400 })
  await texts[2]!.waitFor() // the header of a column with numbers moves right when they have loaded
  // The table ends with the screen, so that its last row can be scrolled into view.
  const { y, height } = (await area.boundingBox())!
  expect(y + height).toBe(400)
  const [corner, head, first, cell] = await places()
  await scroll(130, 50)
  // After scrolling by 130 and 50, the corner stays, the header moves only sideways, the first
  // column only upwards, and an ordinary cell both ways.
  expect(await places()).toEqual([
    corner,
    [head![0]! - 130, head![1]],
    [first![0], first![1]! - 50],
    [cell![0]! - 130, cell![1]! - 50],
  ])
  // The first group still shows its name when only its last column is visible.
  await scroll(190, 0)
  const group = (await area.getByText('合计(元)', { exact: true }).boundingBox())!
  expect(group.x).toBeGreaterThan(56)

  await scroll(0, 0)
  await page.getByLabel('旋转').click()
  const turned = await places()
  expect(turned[0]![0]).toBeGreaterThan(turned[2]![0]!) // downwards is now to the left
  await scroll(130, 50)
  expect((await places())[0]).toEqual(turned[0])
  await context.close()
})

test('the headers of a long purchase stay above their columns', async () => {
  const context = await signedIn()
  const page = await context.newPage()
  await page.goto(`${origin}/#/pages/home/homeAgency/page/supplyChain/purchase/purchase`)
  await page.locator('article.card [role=button]').first().click()
  const rows = page.locator('tbody tr')
  // The row at index 29, used below, exists only when the list has loaded.
  await expect.poll(() => rows.count()).toBe(40)
  await rows.nth(29).evaluate(row => row.scrollIntoView({ block: 'center' }))
  await page.locator('.sideways').evaluate(element => element.scrollTo(170, 0))
  const place = async (text: string, column: number) => {
    const head = (await page.locator(`.heads [data-text=${text}]`).boundingBox())!
    const cell = (await rows.nth(29).locator('td').nth(column).boundingBox())!
    // `aside` is how far a header is from its column: with the header at 182 and the cell at 170
    // it would be 12, and 0 means aligned.
    return { y: head.y, aside: Math.round(head.x - cell.x), x: cell.x }
  }
  await expect.poll(async () => (await place('原料数量', 5)).aside).toBe(0)
  const name = await place('原料名称', 1)
  expect(name).toMatchObject({ aside: 0, x: 12 })
  // The header's top equals that of the scrolled content, so it is still in view although row 30
  // is in the middle of the screen.
  expect(name.y).toBe((await page.locator('[data-visible=true] .content').boundingBox())!.y)
  await context.close()
})
