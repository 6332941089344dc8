import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

test('an unknown address says so and leads back', async () => {
  const screen = await openScreen('/pages/login/login', {}, { signedIn: false })
  void screen.stack.push('/pages/nowhere')
  await screen.see('页面不存在')
  await screen.tap('返回')
  expect(screen.stack.ids.value).toHaveLength(1)
})
