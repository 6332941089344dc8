/*
 * Checks the app's first moments: what a start transfers, whether signing in leads to the home
 * page, and what appears when storage is blocked. The transfer is measured by a listener that must
 * be attached before the first navigation. The measuring tests read its sum as soon as the awaited
 * content is usable.
 */
import { gzipSync } from 'node:zlib'
import type { Page as Tab } from 'playwright-core'
import { expect, test } from 'vitest'
import { browser, origin, phone, signedIn } from './browser'

/** Measures the responses that a tab receives, compressed as by a server. */
function measureTransfer(tab: Tab) {
  const sizes: Promise<number>[] = []
  tab.on('response', response => {
    // A body that cannot be read, such as that of a redirect, adds 0 bytes but still counts as a
    // request.
    const size = response.body().then(
      body => gzipSync(body).length,
      () => 0,
    )
    sizes.push(size)
  })
  return async () => {
    // Covers the responses received up to this call; those that arrive during the wait are left
    // out.
    const all = await Promise.all(sizes.slice())
    return { requests: all.length, kB: Math.round(all.reduce((sum, size) => sum + size, 0) / 1000) }
  }
}

// Retry, as a slow machine may need a second to fill in the name. The app then preloads the next page.
test('a sign-in works, and little data is transferred before it', { retry: 2 }, async () => {
  // A plain context instead of `signedIn`, whose stored token would count as a signed-in user.
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  const transferred = measureTransfer(page)
  await page.goto(origin)
  await page.getByPlaceholder('用户名').fill('zhouqing')
  const { kB } = await transferred()
  console.log(`Start-up cost: ${kB} kB until the sign-in screen can be used`)
  expect(kB).toBeLessThan(78)

  await page.getByPlaceholder('密码').fill('lanqi2026')
  await page.getByText('登录注册即表示同意').click()
  await page.getByText('登 录').click()
  await page.getByRole('tab', { name: '待办' }).waitFor()
  expect(new URL(page.url()).hash).toBe('#/pages/home/homeIndex/home')
  await context.close()
})

test('home loads with few requests, and requests its news once', { retry: 2 }, async () => {
  const context = await signedIn()
  await context.addInitScript(() => localStorage.setItem('userId', '1024'))
  const page = await context.newPage()
  const transferred = measureTransfer(page)
  let asked = 0
  // Adds 1 for a matching address and 0 for others.
  page.on('request', request => void (asked += Number(request.url().endsWith('/listHotNews'))))
  await page.goto(`${origin}/#/pages/home/homeIndex/home`)
  await page.locator('.news img').first().waitFor()
  const { requests, kB } = await transferred()
  console.log(`Home: ${kB} kB in ${requests} requests until the news stand there`)
  expect(requests).toBeLessThan(26)
  expect(kB).toBeLessThan(110)
  expect(asked).toBe(1)
  await context.close()
})

test('a browser without storage shows why the app does not open', async () => {
  // This page gets a context of its own, which closes with it. The script of `signedIn` would
  // itself need the storage.
  const page = await browser.newPage()
  await page.addInitScript(() => {
    for (const name of ['localStorage', 'sessionStorage'])
      Object.defineProperty(window, name, {
        // The getter throws on mere access, before a method such as `getItem` can be called, as
        // browsers do when storage is denied.
        get() {
          throw new DOMException('Access is denied', 'SecurityError')
        },
      })
  })
  await page.goto(origin)
  await page.getByText('允许 Cookie').waitFor()
  await page.close()
})
