/*
 * Runs the app's lists, icons and decision bar in a phone-like browser and checks what is loaded,
 * drawn and scrolled. Each test has its own signed-in context, so routes, storage and the offline
 * state do not leak into the next one. Where the number of rows matters, routes answer with
 * made-up records, and the viewport height decides how many pages the list asks for. Routes and
 * listeners are set up before the page opens, as its first requests would otherwise escape them.
 */
import { expect, test } from 'vitest'
import { origin, signedIn } from './browser'

test('icons stay visible when the network is lost', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeIndex/home`)
  await tab.getByText('热点新闻').waitFor()
  /** Returns the icons that take up space but draw nothing. */
  const empty = () =>
    tab
      .locator('svg.icon:visible use')
      .evaluateAll(icons =>
        icons.filter(icon => !(icon as SVGUseElement).getBBox().width).map(icon => icon.outerHTML),
      )
  // A `use` element whose symbol is not there has a box of width 0. Polling gives the icons time
  // to arrive before the network is cut.
  await expect.poll(empty).toEqual([])
  await context.setOffline(true)
  await tab.getByRole('tab', { name: '我的' }).tap()
  await tab.getByRole('tab', { name: '我的', selected: true }).waitFor()
  // Read once, without polling: the icons of the newly selected tab must be there already, since
  // nothing can be fetched now.
  expect(await empty()).toEqual([])
  await context.close()
})

test('a list loads pages until the screen is full, and then when the user scrolls', async () => {
  const context = await signedIn()
  const messages = Array.from({ length: 45 }, (_, i) => ({
    uuid: `${i}`,
    title: `通知${i}`,
    content: '正文',
  }))
  // Keeps the page numbers in the order of the requests, so a page that is asked for twice or too
  // early fails the comparison.
  const asked: number[] = []
  // Page 4 gets slice(30, 40), so 通知39 is its last message. Five more remain for page 5, which
  // must not be asked for yet.
  await context.route('**/getUnreadNotifyListByCategory**', (route, request) => {
    const page = Number(new URL(request.url()).searchParams.get('pageNum'))
    asked.push(page)
    return route.fulfill({
      json: { code: 200, data: messages.slice(page * 10 - 10, page * 10), total: 45 },
    })
  })
  const tab = await context.newPage()
  // At this height two pages of ten leave room on the screen and three fill it, so the list must
  // stop at 通知29 until it is scrolled.
  await tab.setViewportSize({ width: 800, height: 2400 })
  await tab.goto(`${origin}/#/pages/home/homeAgency/msgPage/msgPark/msgPark`)
  await tab.getByText('通知29').waitFor()
  expect(asked).toEqual([1, 2, 3])
  await tab
    .locator('[data-visible=true] .content')
    .evaluate(content => content.scrollTo(0, content.scrollHeight))
  await tab.getByText('通知39').waitFor()
  expect(asked).toEqual([1, 2, 3, 4])
  await context.close()
})

test('a list loads more when its filter collapses and leaves nothing to scroll', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.setViewportSize({ width: 360, height: 700 })
  // The listener only watches. The rows come from the sandbox, so the height of 700 has to suit
  // its records.
  const asked: string[] = []
  tab.on('request', request => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname === '/db/api/dbRecord/list') asked.push(searchParams.get('pageNum')!)
  })
  const at = '/pages/modules/officeAuto/homeCollaborate/page/supervise/mySupervisor'
  await tab.goto(`${origin}/#${at}`)
  await expect.poll(() => asked).toEqual(['1', '2'])
  await tab.getByText('条件搜索').tap()
  await tab.getByText('确定').tap()
  // The confirmed search starts again at page 1. If the second '2' were missing, the list would be
  // stuck: too short to scroll, and so without a scroll event that could ask for more.
  await expect.poll(() => asked).toEqual(['1', '2', '1', '2'])
  await context.close()
})

test('when a decided item leaves its list, the next page loads', async () => {
  const context = await signedIn()
  // Shared by both routes: the action removes an item, and later list requests see the shorter
  // list and its lower total.
  let waiting = Array.from({ length: 12 }, (_, i) => ({
    manageId: `${i}`,
    title: `公文${i}`,
    status: 0,
  }))
  await context.route('**/selectSwManageListByCondition**', (route, request) => {
    const page = Number(new URL(request.url()).searchParams.get('pageNum'))
    const rows = waiting.slice(page * 10 - 10, page * 10)
    return route.fulfill({ json: { code: 200, rows, total: waiting.length } })
  })
  await context.route('**/swManage/action', (route, request) => {
    const { manageId } = request.postDataJSON() as { manageId: string }
    waiting = waiting.filter(each => each.manageId !== manageId)
    return route.fulfill({ json: { code: 200 } })
  })
  const tab = await context.newPage()
  // Ten items fill this height, nine do not.
  await tab.setViewportSize({ width: 360, height: 1600 })
  await tab.goto(`${origin}/#/pages/modules/officeAuto/homeCollaborate/page/rvFiles/rvHandle`)
  await tab.getByText('公文0', { exact: true }).tap()
  await tab.getByPlaceholder('请输入内容').fill('已办')
  await tab.getByText('办理', { exact: true }).tap()
  // The decision moves 公文10 from index 10 to 9, and so from page 2 to page 1. Asking only for page
  // 2 would now return slice(10, 20) of 11 items, which is just 公文11, and this wait would time
  // out.
  await tab.getByText('公文10', { exact: true }).waitFor()
  await context.close()
})

test('a search scrolls its list to the top, and the search key closes the keyboard', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeAgency/index?type=2`)
  const content = tab.locator('[data-visible=true] .content')
  const scrolled = () => content.evaluate(({ scrollTop }) => scrollTop)
  await tab.getByText('印章使用审批', { exact: true }).waitFor()
  await content.evaluate(element => element.scrollTo(0, 300))
  // Makes sure that the list could scroll at all, as the check for 0 below would otherwise prove
  // nothing.
  expect(await scrolled()).toBeGreaterThan(0)
  const search = tab.getByPlaceholder('搜索关键字')
  await search.fill('审批')
  await expect.poll(scrolled).toBe(0)
  await search.press('Enter')
  // A phone shows its keyboard for the focused field, so the loss of focus stands for closing it.
  expect(await search.evaluate(field => field === document.activeElement)).toBe(false)
  await context.close()
})

test('a short application opens at its top, and the decision bar expands at its end', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeAgency/page/changeprogram/changeprogram`)
  await tab.getByRole('article').getByRole('button').tap()
  await tab.getByText('审核意见(2)').waitFor()
  const content = tab.locator('[data-visible=true] .content')
  // A scroll that starts late would be missed if the position were read at once.
  await tab.waitForTimeout(300)
  expect(await content.evaluate(({ scrollTop }) => scrollTop)).toBe(0)
  const title = tab.getByRole('heading', { name: '领导批示' })
  expect(await title.isVisible()).toBe(false)
  // The title must appear through scrolling alone: the comment field is not tapped here, which
  // would expand the bar too.
  await tab.setViewportSize({ width: 360, height: 1680 })
  await content.evaluate(element => element.scrollTo(0, element.scrollHeight))
  await title.waitFor()
  await context.close()
})

test('the approve button is the widest, also when a component renders it', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/modules/officeAuto/homeCollaborate/page/legal/contractApproval`)
  await tab.getByRole('article').first().getByRole('button').tap()
  // Focusing the comment field expands the decision bar, which brings out the buttons measured
  // below.
  await tab.getByPlaceholder('请输入内容').tap()
  const [refuse, agree] = await Promise.all(
    ['拒绝', '同意'].map(name => tab.getByRole('button', { name, exact: true }).boundingBox()),
  )
  expect(agree!.width).toBeGreaterThan(refuse!.width * 1.5)
  await context.close()
})

test('long text without spaces fits a small screen', async () => {
  const context = await signedIn()
  // The repeated part gives 60 characters in a row without a place to break the line.
  const long = `关于冬季施工安全的通知${'ANQUAN2026'.repeat(6)}`
  const cases: [endpoint: string, data: unknown, address: string][] = [
    [
      'getUnreadNotifyListByCategory',
      [{ uuid: '1', title: long, content: long, bizTypeName: long, sendTime: '2026-12-22 09:30' }],
      '/pages/home/homeAgency/msgPage/msgPark/msgPark',
    ],
    [
      'formAntiFakeParam',
      { tableName: long, extParams: [{ fieldName: long, fieldValue: long }] },
      '/pages/common/pages/formAntiFake/formAntiFake?uid=1',
    ],
    [
      'getOvertimeDeptRank',
      [{ deptId: 1, deptName: long, params: { count: 1, userCount: 2, pct: 50 } }],
      '/pages/home/homeIndex/home',
    ],
  ]
  const tab = await context.newPage()
  await tab.setViewportSize({ width: 320, height: 568 })
  for (const [endpoint, data, address] of cases) {
    // Set before the navigation, so that the page's first request gets the long text. Earlier
    // routes stay active, but each case has its own endpoint.
    await context.route(`**/${endpoint}**`, route =>
      route.fulfill({ json: { code: 200, data, total: 1 } }),
    )
    await tab.goto(`${origin}/#${address}`)
    await tab.getByText(long).first().waitFor()
    // Allows 1 px for rounding: at a width of 320, a right edge at 321 passes and one at 322
    // fails. The markup of the offenders appears in the failure message.
    const sticksOut = await tab
      .locator('[data-visible=true] .content *')
      .evaluateAll(all =>
        all
          .filter(each => each.getBoundingClientRect().right > innerWidth + 1)
          .map(each => each.outerHTML),
      )
    expect(sticksOut).toEqual([])
  }
  await context.close()
})
