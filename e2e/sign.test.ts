import { expect, test } from 'vitest'
import { origin, signedIn } from './browser'

test('a signature is preserved when the phone rotates', async () => {
  const context = await signedIn()
  const page = await context.newPage()
  await page.goto(`${origin}/#/pages/home/homeAgency/page/stampUse/stampUse`)
  await page.getByText('的申请').first().tap()
  // The decision bar is collapsed until the comment field is focused or the page is scrolled to its end.
  await page.getByPlaceholder('请输入内容').tap()
  await page.getByLabel('签名').tap()
  const pad = page.locator('#handWriting')
  const { x, y, width, height } = (await pad.boundingBox())!
  await page.mouse.move(x + width / 2, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + width / 2, y + height - 20, { steps: 20 })
  await page.mouse.up()
  /** Returns the position of the lowest ink on the pad, in px. */
  const end = () =>
    pad.evaluate((canvas: HTMLCanvasElement) => {
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height)
      const last = data.reduce((found, value, i) => (i % 4 === 0 && value < 128 ? i : found), -1)
      return (Math.floor(last / 4 / canvas.width) * canvas.clientHeight) / canvas.height
    })
  const drawn = await end()
  expect(drawn).toBeGreaterThan(height - 60)
  for (const [width, height] of [
    [700, 360],
    [360, 700],
  ] as const) {
    await page.setViewportSize({ width, height })
    await page.waitForTimeout(200)
    expect(await end()).toBeCloseTo(drawn, 0)
  }
  await context.close()
})
