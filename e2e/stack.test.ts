import type { Page as Tab } from 'playwright-core'
import { expect, test } from 'vitest'
import { origin, signedIn } from './browser'

const list = '/pages/home/homeAgency/page/stampUse/stampUse'
const visibleScreen = (tab: Tab) => tab.locator('section[data-visible=true]')
const at = (tab: Tab) => new URL(tab.url()).hash.slice(1).split('?')[0]
/** Waits until this page is on top. */
const on = (tab: Tab, path: string) =>
  tab.locator(`section[data-visible=true][data-path="${path}"] .page`).waitFor()
const scrollTop = (tab: Tab) =>
  visibleScreen(tab)
    .locator('.content')
    .evaluate(element => element.scrollTop)

test('pages work with back, forward, reload and typed addresses', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.setViewportSize({ width: 360, height: 480 })
  const faults: string[] = []
  tab.on('pageerror', error => faults.push(error.message))
  await tab.goto(`${origin}/#/pages/home/homeAgency/index`)
  await tab.getByText('印章使用审批', { exact: true }).click()
  await on(tab, list)
  await visibleScreen(tab).getByText('的申请').nth(5).scrollIntoViewIfNeeded()
  const scrolled = await scrollTop(tab)
  expect(scrolled).toBeGreaterThan(0)
  const row = visibleScreen(tab).getByText('的申请').nth(5)
  const title = await row.innerText()
  await row.click()
  await on(tab, `${list}Dsp`)
  const comment = visibleScreen(tab).locator('textarea')
  await comment.fill('先看看')

  // The list has kept its scroll position, and the browser's forward button opens the details again.
  await tab.goBack()
  await on(tab, list)
  expect(await scrollTop(tab)).toBe(scrolled)
  await tab.goForward()
  await on(tab, `${list}Dsp`)

  // After a reload the top page is restored, and those below it when the user goes back to them.
  await tab.reload()
  await on(tab, `${list}Dsp`)
  await visibleScreen(tab).getByLabel('返回').click()
  await on(tab, list)
  await visibleScreen(tab).getByText(title, { exact: true }).waitFor()

  // The back key closes an overlay first.
  await visibleScreen(tab).getByText('条件搜索').click()
  await visibleScreen(tab).getByText('请选择审批类型').click()
  await visibleScreen(tab).locator('.van-popup').waitFor()
  await tab.goBack().catch(() => {})
  await visibleScreen(tab).locator('.van-popup').waitFor({ state: 'hidden' })
  expect(at(tab)).toBe(list)

  // It also cancels a dialog.
  await visibleScreen(tab).getByText('的申请').first().click()
  await on(tab, `${list}Dsp`)
  await visibleScreen(tab).getByText('拒绝', { exact: true }).click()
  await tab.getByRole('dialog').waitFor()
  await tab.goBack().catch(() => {})
  await tab.getByRole('dialog').waitFor({ state: 'hidden' })
  expect(at(tab)).toBe(`${list}Dsp`)

  // A typed address opens without other pages below it, but with a home button.
  await tab.evaluate(path => (location.hash = `#${path}`), list)
  await on(tab, list)
  await visibleScreen(tab).getByLabel('回到首页').click()
  await on(tab, '/pages/home/homeIndex/home')
  expect(faults).toEqual([])
  await context.close()
})

test('the first page can be reached even when the browser history was too short for all pages', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  const form = '/pages/common/pages/formAntiFake/formAntiFake'
  await tab.route('**/formAntiFakeParam/getInfo/*', route => {
    const uid = Number(new URL(route.request().url()).pathname.split('/').pop())
    const next = { fieldName: '下一张', linkType: 1, link: `${form}?name=3#楼&uid=${uid + 1}` }
    return route.fulfill({ json: { code: 200, data: { uid, extParams: [next] } } })
  })
  const isAt = (uid: number) => visibleScreen(tab).getByText(String(uid), { exact: true }).waitFor()
  await tab.goto(`${origin}/#${form}?uid=100`)
  for (let uid = 101; uid <= 155; uid++) {
    // Alternate the position: a second tap in the same place would be ignored as a double tap.
    await visibleScreen(tab)
      .getByText('点击查看')
      .click({ position: { x: uid % 2 ? 5 : 45, y: 5 } })
    await isAt(uid)
  }
  await tab.evaluate(() => history.go(1 - history.length))
  await isAt(106)
  for (let uid = 105; uid >= 100; uid--) {
    await tab.waitForTimeout(310) // a double tap only closes one page
    await visibleScreen(tab).getByLabel('返回').click()
    await isAt(uid)
  }
  await tab.waitForTimeout(310) // nor does it tap the button that has replaced this one
  await visibleScreen(tab).getByLabel('回到首页').click()
  await on(tab, '/pages/home/homeIndex/home')
  await context.close()
})
