/*
 * Runs the approval pages of the three form families against canned back-end answers, and checks
 * both the text on screen and the requests sent. Rows and answers are set up ahead of the tests
 * that use them, with answers keyed by a part of the request's path. A test opens a list or a
 * detail page, taps through it as a user would, and reads the requests back with `screen.sent`. A
 * detail page opened directly needs the `record` and `isView` that a list would otherwise hand
 * over.
 */
import { expect, test } from 'vitest'
import { cleanUp } from '@/test/cleanups'
import { openWithResponses } from '@/test/openWithResponses'

/**
 * The null in `url` checks that an unusable attachment entry doesn't break the page. There is no
 * `tableName`, so the heading on screen has to come from the kind of form.
 */
const three = {
  id: 9,
  procInstId: 'p9',
  tableType: 'gcjgysd',
  projectName: '人才公寓',
  deptName: '工程部',
  createBy: '林若溪',
  url: '[{"name":"图纸","url":"/a.pdf"},null]',
  remark: '尽快',
}
/**
 * Step 2 is the current one, as its status is 0, and it has its title and person in the fallback
 * fields. Step 3 has no status, so it appears on the read-only page but not for an approver.
 */
const steps = [
  { taskName: '一', seque: 1, procStatus: '1', time: '9:00' },
  { varKeyName: '二', varKeyValDesc: '方既明', seque: 2, procStatus: '0' },
  { taskName: '三', seque: 3 },
]
/**
 * The list mixes two kinds, so a count of 1 on a page for one kind proves that the other row was
 * left out.
 */
const threeAnswers = {
  '/weChatApprovalTodo/list': { code: 200, data: [three, { ...three, tableType: 'gcjxsqsyd' }] },
  '/progress': { code: 200, rows: steps },
  '/getDicDataByType': { code: 200, data: [{ dictLabel: '合格' }] },
  '/itemListGcjxsq': {
    code: 200,
    rows: [{ projectName: '一二三四五六七八九十一二三四', remark: '急' }],
  },
  '/weChatApproval': { code: 200, msg: '好了' },
}
const folder = '/pages/home/homeAgency/page/gcglFormThree'
test('sends the acceptance result and the current step with the decision', async () => {
  const screen = await openWithResponses(
    `${folder}/projectCompletionReceipt/projectCompletionReceipt`,
    {},
    threeAnswers,
  )
  await screen.see('申请(1条)')
  await screen.tap('工程部 林若溪的申请')
  await screen.see('工程竣工验收表单\n收起\n项目名称\n人才公寓')
  await screen.see('图纸')
  await screen.see('审核意见(2)\n收起\n二\n方\n既明\n状态：待审批\n一')
  await screen.tap('综合验收结果')
  await screen.tap('不合格')
  // The phrase 合格 arrives in the opinion as 合格。 and leaves the chosen result alone, which stays
  // 不合格, number 2.
  await screen.tap('#合格')
  await screen.tap('同意')
  await screen.see('好了')
  expect(screen.sent('/weChatApproval')[0]!.body).toEqual({
    status: 1,
    procInstId: 'p9',
    tableType: 'gcjgysd',
    opinion: '合格。',
    id: 9,
    seque: 2,
    acceptanceResultStatus: 2,
  })
})
test('wraps the texts of machines, and shows all steps on a read-only page', async () => {
  const record = { ...three, tableType: 'gcjxsqsyd', tableName: '工程机械申请使用表单' }
  const screen = await openWithResponses(
    `${folder}/gcglFormThreeDsp`,
    { record, isView: 2 },
    threeAnswers,
  )
  // The name has 14 characters, so it breaks after 12 and leaves two for the next line.
  await screen.see('明细项1\n项目名称\n一二三四五六七八九十一二\n三四')
  await screen.see('审核意见(3)\n收起\n三')
  expect(screen.text()).not.toMatch(/领导批示|综合验收结果/)
})
test('opens the signature pad once the current step has loaded', async () => {
  const screen = await openWithResponses(
    `${folder}/gcglFormThreeDsp`,
    { record: three, isView: 1 },
    threeAnswers,
  )
  await screen.tap('签名')
  await screen.see('手写板')
})

const one = {
  id: 4,
  businessId: 61,
  businessType: 'xqzjdwspb',
  businessName: '选取中介单位审批',
  approvalOrderNumber: 2,
  approvalStatus: '1',
  applyDeptName: '成本合约部',
  applyUserName: '苏以宁',
}
const key = { businessId: 61, businessType: 'xqzjdwspb', id: 4, approvalOrderNumber: 2 }
/**
 * The second history step has a `message` but no opinion. This kind shows opinions as remarks, so
 * the message must stay off the screen.
 */
const oneAnswers = {
  '/common/todo/list': { code: 200, data: { rows: [one], total: 1 } },
  '/tableApproval/getApprovalList': {
    code: 200,
    rows: [one, { ...one, applyUserName: '何嘉树', businessType: 'lwxqjhb' }],
  },
  '/common/detail': {
    code: 200,
    data: {
      buildUnit: '北渚建设',
      fenGuanObject: {
        unitName: '云栖街道',
        attachmentList: [{ url: '/a.png' }, { url: '/b.png' }],
      },
    },
  },
  '/xqzjdwspb/61': { code: 200, data: { buildUnit: '北渚建设' } },
  '/getApprovalHistory': {
    code: 200,
    data: [
      { name: '经办', approvalStatus: 2, approvalDate: '9:00', approvalOpinion: '属实' },
      { name: '分管', approvalStatus: 1, message: '不该出现' },
    ],
  },
}
const folderOne = '/pages/home/homeAgency/page/gcglFormOne'
test('shows the signatures on a form, and sends its kind with the decision', async () => {
  const list = `${folderOne}/approvalByIntermediaryUnit/approvalByIntermediaryUnit`
  const screen = await openWithResponses(list, {}, oneAnswers)
  await screen.see('待审核')
  expect(screen.sent('/todo/list')[0]!.body).toEqual({
    pageNum: 1,
    pageSize: 100,
    businessType: 'xqzjdwspb',
  })
  await screen.tap('成本合约部 苏以宁的申请')
  await screen.see('北渚建设')
  await screen.see('云栖街道')
  await screen.see('文件2')
  await screen.see('备注：属实')
  expect(screen.text()).not.toContain('不该出现')
  await screen.tap('同意')
  await expect
    .poll(() => screen.sent('/approval/agree')[0]?.body)
    .toEqual({ ...key, approvalOpinion: '' })
})
test('shows no answers of a site survey that could not be loaded', async () => {
  const record = { ...one, businessType: 'jsdwgcxmxctkjlb' }
  // Without answers the form stays empty, so each yes-or-no label must be followed directly by the
  // next label, not by 是.
  const screen = await openWithResponses(`${folderOne}/detail`, { record, isView: 1 }, {})
  await screen.see('变更前事项踏勘\n事后是否需计量踏勘\n实施后计量踏勘\n施工单位')
})
test('opens some kinds of forms on a web page of the back-end', async () => {
  const screen = await openWithResponses(`${folderOne}/list`, {}, oneAnswers)
  await screen.tap('成本合约部 何嘉树的申请')
  await expect
    .poll(() => document.querySelector('iframe')?.src)
    .toMatch(
      /WebviewApproval\?token=test-token&businessType=lwxqjhb&approvalOrderNumber=2&businessId=61&id=4$/,
    )
})

/**
 * `kept` is a field that the pages don't use. It must come back unchanged in the decision.
 */
const item = {
  id: 5,
  businessTable: 'pm_table_wzdbd',
  businessTableId: 77,
  tableName: '工程物资调拨单',
  applyUserName: '陈景行',
  kept: [1],
}
const folderTwo = '/pages/home/homeAgency/page/gcglFormTwo'
const transfers = `${folderTwo}/projectMaterialsTransferList/projectMaterialsTransferList`
const twoList = { code: 200, rows: [item, { ...item, businessTable: 'pm_table_gcwzcg' }] }
test('sends the complete table with the decision, and nothing before it has loaded', async () => {
  const answers = {
    '/pmTableTodoItem/list': twoList,
    '/pmTableTodoItem/5': { code: 200, data: item },
  }
  const screen = await openWithResponses(transfers, {}, answers)
  await screen.see('申请(1条)')
  expect(screen.sent('/list')[0]!.query).toEqual({
    startDate: '',
    endDate: '',
    nickName: '',
    module: '',
  })
  await screen.tap('陈景行的申请')
  await screen.see('查看详情')
  await screen.tap('同意')
  await expect
    .poll(() => screen.sent('/complete')[0]?.body)
    .toEqual({ ...item, approved: 1, comment: '' })

  cleanUp()
  // These answers lack the table itself, so the form stays empty and the check has to stop the
  // decision.
  const without = await openWithResponses(transfers, {}, { '/pmTableTodoItem/list': twoList })
  await without.tap('陈景行的申请')
  await without.tap('同意')
  await without.see('申请内容没有加载成功，请稍后重试')
  expect(without.sent('/complete')).toEqual([])
})
test('drops a decided table from the list of its kind, which opens the page of all kinds', async () => {
  // The wide type lets the test replace the list's answer later with one that has no rows.
  const answers: Record<string, object> = {
    '/pmTableTodoItem/list': twoList,
    '/pmTableTodoItem/5': { code: 200, data: item },
  }
  const screen = await openWithResponses(transfers, {}, answers)
  await screen.tap('陈景行的申请')
  await screen.see('查看详情')
  answers['/pmTableTodoItem/list'] = { code: 500 } // a failed reload would keep the row
  await screen.tap('同意')
  await screen.see('申请(0条)')
})
