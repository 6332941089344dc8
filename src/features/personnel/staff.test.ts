/*
 * Opens two personnel approvals with canned answers and checks both the text on screen and the
 * request bodies that go out. The shared row holds the fields common to both cases, and each case
 * adds its own. The first case takes one points record through a batch approval in the list and
 * then through a single approval on its detail page; the second rejects a job application.
 */
import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

const home = '/pages/home/homeAgency/page/'
const row = {
  id: 3,
  uuid: 'u-3',
  procInstId: 'p-3',
  deptName: '工程部',
  outCompanyName: '工程部',
  companyName: '工程部',
  nickName: '林若溪',
  applyUserName: '林若溪',
  title: '工程部 林若溪的申请',
  currentAssigneeIsApproval: 0,
  module: 'wage',
}

test('points are decided with data from their form, and a batch contains the whole rows', async () => {
  const points = { ...row, applyUid: 'a-3', approvalStatus: '0' }
  // The id 3 of the row leads to its form, while its applyUid a-3 leads to its history.
  const answers = {
    'scoreRank/todoList': { code: 200, data: [points] },
    'getInfo/3': {
      code: 200,
      data: {
        createBy: 'user7',
        optionType: '技能',
        prizeTypeStatusName: '二等奖',
        attachFileInfo: '坏了',
        personList: [{ nickName: '叶知远', score: 2 }],
      },
    },
    'getProcessHistory/a-3': {
      code: 200,
      data: [
        { name: '初审', approveStatus: 1, approveTime: '9:00' },
        { name: '终审', approveStatus: 0 },
      ],
    },
  }
  const screen = await openWithResponses(`${home}hr/scoreRank/scoreRank`, {}, answers)
  await screen.see('工程部 林若溪的申请')
  expect(screen.sent('todoList')[0]!.body).toEqual({
    businessDate: null,
    approveType: 'hr_score_rank',
  })
  await screen.tap('全选')
  await screen.tap('一键通过')
  await screen.tap('确定')
  // The batch body is the complete row plus the checked mark and a businessId taken from applyUid.
  // Polling retries until the request has gone out.
  await expect
    .poll(() => screen.sent('approvalBatch')[0]?.body)
    .toEqual([{ ...points, checked: true, businessId: 'a-3' }])

  const detail = await openWithResponses(
    `${home}hr/scoreRank/scoreRankDsp`,
    { record: points },
    answers,
  )
  await detail.see('叶知远')
  // The answer lists 初审 first, but the page puts the latest step on top.
  await detail.see('终审\n状态：待审批\n初审')
  expect(detail.text()).not.toContain('二等奖')
  await detail.type('请输入内容', '好')
  await detail.tap('同意')
  await detail.see('操作成功')
  // The record has no createBy or optionType, so both must come from the getInfo answer.
  expect(detail.sent('scoreRank/approval')[0]!.body).toEqual({
    approveDesc: '好',
    approveType: 'hr_score_rank',
    businessId: 'a-3',
    createBy: 'user7',
    approveStatus: 1,
    optionType: '技能',
  })
})

test('an application for a post can be rejected without a comment, and its resume opens', async () => {
  const answers = { dealDelivery: { code: 200, msg: '办好了' } }
  const record = { ...row, workExperience: '九年工地' }
  const screen = await openWithResponses(`${home}hr/insideRecruit/dsp`, { record }, answers)
  await screen.tap('查看')
  await screen.see('九年工地')
  // Leaves the resume, so that the decision buttons of the application can be tapped again.
  screen.stack.back()
  await screen.tap('拒绝')
  await screen.tap('确定')
  await screen.see('操作成功')
  expect(screen.sent('dealDelivery')[0]!.body).toEqual({
    isPass: false,
    procInstId: 'p-3',
    comment: '',
  })
})
