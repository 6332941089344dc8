/*
 * Follows one topic from the pending list through its detail to an approval, with fixed responses.
 */
import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

test('removes a topic from the list after the decision, without another request', async () => {
  // The rows leave out isGmom, and the detail is expected to show 是 for it.
  const rows = ['partyMeet', 'meetApply'].map((module, i) => ({
    id: i,
    procInstId: `p-${i}`,
    module,
    procStatus: '0',
    applyDeptName: '工程部',
    applyNickName: ['林若溪', '何嘉树'][i],
    isBoard: '0',
  }))
  const screen = await openWithResponses(
    '/pages/home/homeAgency/page/issue/issue',
    {},
    { todoList: { code: 200, rows, total: 2 }, 'meetApproval/deal': { code: 200, msg: '办好了' } },
  )
  await screen.see('当前累计待审核议题申请(2条)')
  // Filters that nobody touched are sent as well: the module is empty and the date carries its
  // placeholder.
  expect(screen.sent('todoList')[0]!.query).toEqual({
    module: '',
    startDate: '请选择申请时间',
    pageNum: '1',
    pageSize: '10',
  })
  await screen.tap('工程部 林若溪的申请')
  await screen.see('是否经过总经理办公会\n是\n是否经过董事会\n否')
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('办好了')
  expect(screen.sent('/deal')[0]!.body).toEqual({
    procInstId: 'p-0',
    isPass: true,
    comment: '好',
    applyType: 'partyMeet',
  })
  await screen.see('当前累计待审核议题申请(1条)')
  // The count fell from 2 to 1 although the fixed answer still holds two rows, so the row was
  // removed on the client.
  expect(screen.sent('todoList')).toHaveLength(1)
})
