import { expect, test } from 'vitest'
import { registerPages } from '@/screens/pages'
import { openScreen as openApp } from '@/test/kit'
import { createSandbox } from '~/sandbox/app'
import { pages } from './pages'
import addTools from './sandbox'

// The example has no folder in `src/features/`, so its pages and its sandbox are registered here.
async function openScreen(path: string) {
  const sandbox = createSandbox()
  addTools(sandbox)
  registerPages(pages, async () => [])
  return openApp(path, {}, { sandbox })
}

test('a loan needs a store and its approvers', async () => {
  const screen = await openScreen('/pages/tools/borrow')
  await screen.type('名称', '电锤')
  await screen.tap('提交')
  await screen.see('请选择仓库')
  const choices = ['仓库', '一号仓库', '1.部门负责人', '黄景行', '2.部门分管领导', '郑明澈']
  for (const text of choices) await screen.tap(text)
  await screen.tap('提交')
  await screen.see('提交成功')
  const sent = screen.requests.find(({ method }) => method === 'POST')
  expect(sent?.body).toMatchObject({ storeId: 1, tools: [{ name: '电锤', count: '1' }] })
})

test('loans are listed by tab and open', async () => {
  const screen = await openScreen('/pages/tools/loans')
  await screen.see('安装支架')
  await screen.tap('已归还')
  await screen.tap('场地放线')
  await screen.see('二号仓库')
})
