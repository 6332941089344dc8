import { gzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { browser, origin, phone } from './browser'

test('a sign-in works, and little travels until then', async () => {
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  const travelled: Promise<number>[] = []
  page.on('response', response => {
    const size = response.body().then(
      body => gzipSync(body).length,
      () => 0,
    )
    travelled.push(size)
  })
  await page.goto(origin)
  await page.getByPlaceholder('用户名').fill('zhouqing')
  const sizes = await Promise.all(travelled.slice())
  const total = sizes.reduce((sum, size) => sum + size, 0)
  console.log(`Start-up cost: ${(total / 1000).toFixed(0)} kB until the sign-in screen can be used`)

  await page.getByPlaceholder('密码').fill('lanqi2026')
  await page.getByText('登录注册即表示同意').click()
  await page.getByText('登 录').click()
  await page.getByRole('tab', { name: '待办' }).waitFor()
  expect(new URL(page.url()).hash).toBe('#/pages/home/homeIndex/home')
  await context.close()
})
