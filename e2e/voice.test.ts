/*
 * Records a voice note in a real browser with a simulated microphone, and checks the file that the
 * app has uploaded. The test launches its own browser, because the microphone has to be set up
 * with launch arguments. It holds the mouse button down while recording, reads the address from
 * the upload's response and decodes the sound in the page.
 */
import { chromium } from 'playwright-core'
import { expect, test } from 'vitest'
// @ts-expect-error plain JavaScript, as it must run before packages are installed
import { findBrowser } from '../scripts/browser.mjs'
import { origin, phone } from './browser'

test('a voice note is recorded as a playable MP3', async () => {
  const args = [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    '--disable-quic',
  ]
  const browser = await chromium.launch({ executablePath: findBrowser(), args })
  const context = await browser.newContext(phone)
  await context.addInitScript(() => {
    localStorage.setItem('token', '"sandbox"')
    localStorage.setItem('record', 'true')
  })
  const tab = await context.newPage()
  // Starts waiting before the recording, so that a quick upload isn't missed.
  const upload = tab.waitForResponse(response =>
    response.url().endsWith('/suggestion/api/file/upload'),
  )
  await tab.goto(
    `${origin}/#/pages/modules/officeAuto/homeCollaborate/page/suggestManage/suggestionSubmit`,
  )
  await tab.getByText('按住说话').hover()
  await tab.mouse.down()
  await tab.getByText('正在录音...').waitFor()
  await tab.waitForTimeout(1300)
  await tab.mouse.up()
  const { data } = await (await upload).json()
  expect(data.url).toMatch(/\.mp3$/)
  const heard = await tab.evaluate(async url => {
    const bytes = await (await fetch(url)).arrayBuffer()
    const start = new Uint8Array(bytes.slice(0, 2))
    const sound = await new OfflineAudioContext(1, 1, 16_000).decodeAudioData(bytes)
    // An MP3 frame starts with eleven set bits: 0xFF, then a byte of at least 0xE0, such as 0xFB.
    return { isMp3: start[0] === 0xff && start[1]! >= 0xe0, length: sound.duration }
  }, data.url)
  expect(heard.isMp3).toBe(true)
  expect(heard.length).toBeGreaterThan(1)
  await browser.close()
})
