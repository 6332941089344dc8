/*
 * Browser tests for what the app displays or reads: PDFs, web pages, HTML from a server, pictures,
 * QR codes and charts. Each test opens its own signed-in context, replaces server responses or the
 * camera where it needs known input, then taps like a user and waits for text or elements to
 * appear. Routes, listeners and injected functions are set up before the page that needs them is
 * opened, because they don't affect what has already loaded.
 */
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Page as Tab } from 'playwright-core'
import { expect, test } from 'vitest'
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer'
import { origin, signedIn } from './browser'

/**
 * Limits a selector to what is inside an element marked as visible, so that matches elsewhere in
 * the document don't count.
 */
const visible = (tab: Tab, selector: string) => tab.locator(`[data-visible=true] ${selector}`)

test('a PDF without embedded fonts is rendered, and more sharply when zoomed', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  // Collects the character maps that the PDF renderer fetches for text whose font isn't in the
  // file. The listener precedes `goto`, or early responses would be missed.
  const maps: string[] = []
  tab.on(
    'response',
    response => response.url().endsWith('.bcmap') && response.ok() && maps.push(response.url()),
  )
  await tab.goto(
    `${origin}/#/pages/webview/index?pdfUrl=${encodeURIComponent('/files/documents/合同.pdf')}`,
  )
  const canvas = visible(tab, 'canvas').first()
  await canvas.waitFor()
  expect(maps.length).toBeGreaterThan(0)
  /** Returns the share of dark pixels in the area of the heading. */
  const ink = () =>
    canvas.evaluate((element: HTMLCanvasElement) => {
      const { width, height } = element
      // The box is given in fractions of the canvas, so it covers the same part of the page at any
      // resolution.
      const box = element
        .getContext('2d')!
        .getImageData(width * 0.08, height * 0.03, width * 0.3, height * 0.05)
      // The data has four bytes per pixel, and `i % 4 === 0` picks the red one. On a canvas of
      // 1000 by 1400 the box has 300 × 70 = 21,000 pixels, so a share of 0.02 means 420 dark ones.
      return (
        box.data.filter((value, i) => i % 4 === 0 && value < 128).length / (box.width * box.height)
      )
    })
  expect(await ink()).toBeGreaterThan(0.02)
  // This is the number of pixels the canvas really has, not its size on the screen. Merely
  // stretching the picture would leave it unchanged, so growth proves a new rendering.
  const width = () => canvas.evaluate((element: HTMLCanvasElement) => element.width)
  const before = await width()
  await tab.getByLabel('放大').tap()
  await expect.poll(width).toBeGreaterThan(before * 1.4)
  await context.close()
})

test('going back closes a web page at once, however many links the user has followed in it', async () => {
  const context = await signedIn()
  // Each page links to the next number. For `ys.html`, `parseInt` gives NaN, so `|| 1` makes the
  // first link 1; `1.html` then links to 2, and `3.html` to 4.
  const page = (next: number) => `<a href="${next}.html">${next}</a>`
  await context.route(/\/assets\/(ys|\d)\.html/, (route, request) =>
    route.fulfill({
      contentType: 'text/html',
      body: page(parseInt(request.url().split('/').pop()!) + 1 || 1),
    }),
  )
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeMine/index`)
  await tab.getByText('隐私协议').tap()
  const inside = tab.frameLocator('[data-visible=true] iframe')
  // Each click adds a step to the browser's history. Link 4 shows that the third page is open, and
  // then a single tap on the back button has to leave them all.
  for (const link of ['1', '2', '3']) await inside.getByText(link).click()
  await inside.getByText('4').waitFor()
  await visible(tab, '[aria-label=返回]').tap()
  await tab.getByText('退出登录').waitFor()
  await context.close()
})

test('HTML from a server runs no scripts, and cannot cover or replace the app', async () => {
  const context = await signedIn()
  // Each element tries another way to run code, leave the app or cover it. The handlers all call
  // `run`, so that one counter reveals any of them.
  const content = `<p onclick="run()">正文<script>run()</script></p><style>* { display: none !important }</style>
    <img src="x" onerror="run()"><a href="javascript:run()">脚本</a><a href="/assets/ys.html" target="_top">协议</a>
    <img src="/files/documents/a.png" usemap="#m" width="60" height="60" alt="地图">
    <map name="m"><area shape="default" href="/assets/qx.html"></map><svg><a xlink:href="/"><text y="20">图</text></a></svg>
    <div style="position:fixed;top:-200px;width:100%;height:200px;z-index:9999">盖住</div><form action="/pay"><input></form>`
  const data = [{ uuid: '1', title: '简报', content }]
  // The same content goes out through two endpoints, because the two pages in the loop below get
  // it in different shapes: one as a single record, the other as a list.
  await context.route('**/getNewsDetail/**', route =>
    route.fulfill({ json: { code: 200, title: '公告', content } }),
  )
  await context.route('**/getUnreadNotifyList*', route =>
    route.fulfill({ json: { code: 200, total: 1, data } }),
  )
  const tab = await context.newPage()
  const ran: string[] = []
  // `run` must exist before the pages load. Otherwise a script that did run would only fail with
  // an unknown name, and `ran` would stay empty.
  await tab.exposeFunction('run', () => ran.push('ran'))
  for (const page of ['homeIndex/page/nesDsp?id=1', 'homeAgency/msgPage/msgReport/msgReport']) {
    await tab.goto(`${origin}/#/pages/home/${page}`)
    await visible(tab, '.rich-text p').tap()
    await visible(tab, '.rich-text').getByText('脚本').tap()
    for (const link of [
      visible(tab, '.rich-text').getByText('协议'),
      visible(tab, '.rich-text [alt=地图]'),
    ]) {
      // The link has `_top` as its target and the picture is an image map, so both could replace
      // the whole app. They have to open in an iframe inside it instead.
      await link.tap()
      await visible(tab, 'iframe').waitFor()
      // Playwright taps an element only if it would receive the touch, so this also fails when the
      // content covers the button.
      await visible(tab, '[aria-label=返回]').tap()
      await visible(tab, '.rich-text').waitFor()
      await tab.waitForTimeout(400) // a second back tap right after the first would be ignored
    }
    expect(await visible(tab, '.rich-text :is(script, style, form, input, svg)').count()).toBe(0)
  }
  expect(ran).toEqual([])
  await context.close()
})

test('text formatted for paper fits the width of a phone', async () => {
  const context = await signedIn()
  // The fixed widths, the negative margin and the long line without wrapping would each disturb
  // the layout of a narrow screen.
  const content = `<div style="width:794px;padding:96px 120px"><p style="margin-left:-40pt;white-space:nowrap">
    <span style="font-size:16pt;color:red">${'请于周四前报送安全检查情况。'.repeat(4)}</span></p>
    <table width="640"><tr><td width="320">科创园三期</td><td style="width:320px">临边防护</td></tr></table></div>`
  await context.route('**/getNewsDetail/**', route =>
    route.fulfill({ json: { code: 200, title: '公告', content } }),
  )
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeIndex/page/nesDsp?id=1`)
  const text = visible(tab, '.rich-text')
  const words = text.locator('span')
  await words.waitFor()
  // Content that sticks out makes `scrollWidth` larger than `clientWidth`, so 0 means that nothing
  // has to be scrolled sideways. The red colour checked next shows that harmless formatting
  // survives.
  expect(await text.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)
  expect(await words.evaluate(element => getComputedStyle(element).color)).toBe('rgb(255, 0, 0)')
  await context.close()
})

test('going back closes a picture before it closes the page', async () => {
  const context = await signedIn()
  const content = '<a href="/files/documents/a.png">看图</a>'
  await context.route('**/getNewsDetail/**', route =>
    route.fulfill({ json: { code: 200, title: '公告', content } }),
  )
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeIndex/home`)
  await visible(tab, '.news button').first().tap()
  await tab.getByText('看图').tap()
  const picture = tab.locator('.van-image-preview')
  await picture.waitFor()
  // This is the browser's own back step, not a button of the app. The link must still be there
  // afterwards, or the step has closed the page as well.
  await tab.goBack()
  await picture.waitFor({ state: 'hidden' })
  await tab.getByText('看图').waitFor()
  await context.close()
})

test('the camera scans a QR code', async () => {
  const program = createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm')
  // Gives the writer its WebAssembly program from the installed package, so that it needn't load
  // it itself. This has to precede `writeBarcode`.
  prepareZXingModule({ overrides: { wasmBinary: readFileSync(program).buffer as ArrayBuffer } })
  const { svg } = await writeBarcode('anti:FORM-2026-7:x', { format: 'QRCode', scale: 8 })
  const context = await signedIn()
  await context.addInitScript(drawing => {
    // Init scripts also run in iframes, but only the main page needs the camera.
    if (self !== top) return
    const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 640 })
    const picture = Object.assign(new Image(), {
      src: `data:image/svg+xml,${encodeURIComponent(drawing)}`,
    })
    // Draws again for each frame, because a canvas stream delivers new frames only when the canvas
    // is painted, and the picture may not have loaded at the first call. The code takes 320 of 640
    // pixels, which leaves a white margin of 160 on each side for the scanner.
    const draw = () => {
      const pen = canvas.getContext('2d')!
      pen.fillStyle = '#fff'
      pen.fillRect(0, 0, 640, 640)
      pen.drawImage(picture, 160, 160, 320, 320)
      requestAnimationFrame(draw)
    }
    draw()
    navigator.mediaDevices.getUserMedia = async () => canvas.captureStream()
  }, svg)
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/home/homeMine/index`)
  await tab.getByText('退出登录').waitFor()
  await tab.getByLabel('扫一扫').tap()
  // Only the middle part of the scanned `anti:FORM-2026-7:x` is expected on the screen.
  await tab.getByText('FORM-2026-7').waitFor()
  await context.close()
})

test('a slow tap on a label of a chart opens its period, not the point above it', async () => {
  const context = await signedIn()
  const tab = await context.newPage()
  await tab.goto(`${origin}/#/pages/modules/officeAuto/business/yearReport/yearReport`)
  await tab.getByText('2022年', { exact: true }).waitFor()
  const { x, y, height } = (await visible(tab, '.drawing').boundingBox())!
  // ECharts itself ignores taps of more than 300 ms.
  const finger = await context.newCDPSession(tab)
  // The point is near the lower left corner of the drawing, on the label rather than in the plot.
  // Raw touch events are needed because `tap()` can't hold the finger down for 350 ms.
  const touchPoints = [{ x: x + 36, y: y + height - 18 }]
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  await tab.waitForTimeout(350)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await tab.getByText('2022年度排名情况统计表').waitFor()
  await context.close()
})
