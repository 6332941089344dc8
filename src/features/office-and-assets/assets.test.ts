import { expect, test } from 'vitest'
import { openScreen } from '@/test/kit'

const home = '/pages/home/homeAgency/page/assetUse/'

test('an asset is asked for and decided by its own keys', async () => {
  const list = await openScreen(`${home}assetUse`)
  await list.see('当前累计待审核固定资产领用申请(4条)')
  expect(list.requests.at(-1)!.query).toEqual({ applyDate: '请选择领用日期' })
})

test.each([
  ['同意', 2],
  ['拒绝', 3],
])('%s sends its code', async (button, approvalStatus) => {
  const screen = await openScreen(`${home}assetUseDsp`, { record: { id: 7, aStatus: '1' } })
  await screen.type('请输入内容', '好')
  await screen.tap(button)
  if (button === '拒绝') await screen.tap('确定')
  expect(screen.requests.at(-1)).toMatchObject({
    path: '/gdzc/api/use/approval',
    body: { ids: [7], approvalDes: '好', approvalStatus },
  })
  expect(screen.requests.find(({ path }) => path.endsWith('approvalList'))!.query).toEqual({
    bzId: '7',
    type: 'use',
  })
})
