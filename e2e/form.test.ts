/*
 * Checks where parts of a form stand on a phone screen while its height or its data changes. Both
 * tests open a form as a signed-in user and compare bounding boxes, which count from the top of
 * the viewport. One shrinks the viewport in place of a keyboard, the other holds back a response
 * to measure before and after it arrives.
 */
import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { origin, signedIn } from './browser'

test('the focused field stays above the keyboard, and submitting scrolls to a missing one', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/modules/officeAuto/homeCollaborate/page/attendance/out`)
  async function isInSight(field: Locator) {
    const { y, height } = (await field.boundingBox())!
    return y > 0 && y + height < tab.viewportSize()!.height
  }
  const [first, last] = ['请输入出发地点', '请输入外出具体事由'].map(name =>
    tab.getByPlaceholder(name),
  )
  await last!.tap()
  await tab.setViewportSize({ width: 360, height: 380 })
  await expect.poll(() => isInSight(last!)).toBe(true)

  await tab.setViewportSize({ width: 320, height: 480 })
  // Proves that the field starts out of sight. Otherwise the last check would pass without
  // scrolling.
  expect(await isInSight(first!)).toBe(false)
  await tab.getByText('确认提交').tap()
  await expect.poll(() => isInSight(first!)).toBe(true)
  await context.close()
})

test('options that load again stay in their places, where the user may be about to tap one', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  let respond = () => {}
  const catalogue = '**/initProblemDesList*'
  const isLoaded = tab.waitForResponse(catalogue)
  await tab.goto(`${origin}/#/pages/modules/smartPark/operate/zcInspect/zcInspect`)
  await isLoaded
  // Added after the first load, so that only a repeated request is held until `respond` is called.
  await tab.route(catalogue, async route => {
    await new Promise<void>(resolve => (respond = resolve))
    await route.continue()
  })
  await tab.getByText('选择问题').tap()
  const option = tab.locator('.choice-sheet li').first()
  const spinner = tab.locator('.choice-sheet .spinner')
  await spinner.waitFor()
  await tab.waitForTimeout(500) // the sheet slides in
  const { y } = (await option.boundingBox())!
  respond()
  await spinner.waitFor({ state: 'detached' })
  // Precision -1 accepts a shift of less than 5 px.
  expect((await option.boundingBox())!.y).toBeCloseTo(y, -1)
  await context.close()
})
