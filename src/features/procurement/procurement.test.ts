/*
 * Runs the procurement pages from list to detail with canned answers. One case is repeated for
 * each approval kind and checks the list query and the body of a rejection. The other follows an
 * enquiry in the read-only view, where comments must appear but no decision.
 */
import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

const home = '/pages/home/homeAgency/page/purchase'
const row = {
  id: 57,
  procInstId: 'p-57',
  taskName: '部门负责人',
  procStatus: 1,
  nickName: '林若溪',
  companyName: '青麓建材',
}

// The kinds differ in the names of their dates and in whether they send companyName or name.
test.each([
  ['company', { startDate: '请选择开始时间', endDate: '请选择结束时间', companyName: '' }],
  ['enquiry', { startDate: '请选择开始时间', endDate: '请选择结束时间', name: '' }],
  ['postscript', { searchStartDate: '请选择开始时间', searchEndDate: '请选择结束时间', name: '' }],
])('%s sends its own parameters, and its step when rejected', async (kind, query) => {
  const answers = {
    [`${kind}Approval/todoList`]: { code: 200, data: { rows: [row], total: 1 } },
    [`${kind}Approval/deal`]: { code: 200, msg: '办好了' },
  }
  const screen = await openWithResponses(`${home}/${kind}/list`, {}, answers)
  await screen.tap('林若溪的申请')
  // Untouched date filters are sent with their placeholder texts as values.
  expect(screen.sent('todoList')[0]!.query).toEqual({ ...query, module: '' })
  // The row has no comment list, which counts as zero comments.
  await screen.see('审核意见(0)')
  await screen.tap('拒绝')
  await screen.tap('确定')
  await screen.see('办好了')
  expect(screen.sent('/deal')[0]!.body).toEqual({
    procInstId: 'p-57',
    isPass: false,
    comment: '',
    taskName: '部门负责人',
  })
})

test('the progress of an enquiry shows the comments and offers no decision', async () => {
  // Covers a finished step with a comment, a pending step without one, and a step without a user
  // name, whose message must not appear.
  const steps = [
    { taskName: '总监', userName: '叶知远', message: '太贵', time: '9:00', type: 0 },
    { taskName: '经理', userName: '周青' },
    { taskName: '备案', message: '无名' },
  ]
  // The status is a string here, and must find its label just as a number does.
  const one = { ...row, procStatus: '4', name: '投影设备', actTaskCommentDTOList: steps }
  const list = { code: 200, rows: [one] }
  const screen = await openWithResponses(
    `${home}/enquiryApply/list`,
    {},
    { 'enquiryApply/list': list },
  )
  await screen.see('已撤销')
  expect(screen.text()).not.toContain('待审核')
  await screen.tap('投影设备')
  await screen.see('点击查看')
  expect(screen.text()).toContain(
    '总监\n叶\n知远：太贵\n处理时间：9:00\n状态：拒绝\n经理\n周\n青：\n状态：待审批\n备案\n状态：待审批',
  )
  expect(screen.text()).not.toMatch(/领导批示|同意/)
})
