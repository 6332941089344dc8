import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

const detail = '/pages/home/homeAgency/page/hr/dimission/dimissionDsp'
const row = {
  uuid: 'u1',
  procInstId: 'p1',
  deptName: '工程部',
  nickName: '林若溪',
  createTime: '2026-03-01',
  currentAssigneeIsApproval: 0,
  taskName: '财务部负责人',
  workTableAttachment: '/a.docx',
  actTaskCommentDTOList: [
    { taskName: '部门', userName: '江书遥', time: '9:00', type: '1', message: '好' },
    null,
  ],
}
const answers = { '/deal': { code: 500, msg: '不行' } }

test('the finance step requires the debts', async () => {
  const screen = await openWithResponses(detail, { record: row }, answers)
  await screen.see('审核意见(1)')
  await screen.see('工作交接表\n查看详情\n查看表单')
  await screen.tap('同意')
  await screen.see('请填写批示！')
  await screen.type('请输入内容', ' ')
  await screen.tap('同意')
  await screen.see('请选择是否财务欠款！')
  await screen.tap('是否财务借款')
  await screen.tap('已归还')
  await screen.type('请输入', '')
  await screen.tap('同意')
  await screen.see('请选择是否有财务欠款！')
  await screen.type('请输入', '12.5')
  await screen.tap('同意')
  await screen.see('不行')
  await screen.tap('拒绝')
  expect(screen.sent('/deal').map(({ body }) => body)).toEqual([
    {
      isPass: true,
      procInstId: 'p1',
      comment: ' ',
      deptConfirmDimissionDate: null,
      financialDeptConfirm: 2,
      financialDeptConfirmDeduct: '12.5',
    },
    { isPass: false, procInstId: 'p1', approvalOpinion: ' ', businessId: 'u1' },
  ])
})
test.each(['部门负责人', '教务处审批'])('the step %s requires the leaving date', async taskName => {
  const screen = await openWithResponses(detail, { record: { ...row, taskName } }, answers)
  await screen.type('请输入内容', '同意')
  await screen.tap('同意')
  await screen.see('请填写离职日期！')
  expect(screen.sent('/deal')).toEqual([])
  await screen.tap('同意正式离职日期')
  await screen.tap('确认')
  await screen.tap('同意')
  expect(screen.sent('/deal')[0]!.body).toMatchObject({
    deptConfirmDimissionDate: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
  })
})

test('the comment box and the inputs are disabled when there is nothing to decide', async () => {
  const screen = await openWithResponses(
    detail,
    { record: { ...row, currentAssigneeIsApproval: 1, taskName: '部门负责人' } },
    answers,
  )
  await screen.see('同意正式离职日期')
  await screen.see('领导批示')
  expect(document.querySelector<HTMLTextAreaElement>('.decision textarea')!.disabled).toBe(true)
  expect(screen.text()).not.toContain('拒绝')
})
