import { beforeAll, expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'
import { pages } from './pages'

const home = '/pages/home/homeAgency/page/'
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

test('a law case labels its files by type, and stays open after a refused decision', async () => {
  const screen = await openWithResponses(
    `${home}respondingCasesApproval/rcaDsp`,
    { record: { id: 5, uuid: 'a/b', status: '0' } },
    {
      'getDetail/5': {
        code: 200,
        data: {
          type: 2,
          fileList: [
            { type: 100, filename: '一.pdf', fileUrl: '/1.pdf' },
            { type: '104', fileUrl: '/2.pdf' },
            { type: 105, fileUrl: '/3.pdf' },
          ],
        },
      },
      law_propose_respond: { code: 200, data: [{ dictValue: '2', dictLabel: '应诉' }] },
      'getProcessHistory/a%2Fb': {
        code: 200,
        data: [
          { approveName: '部门', approveStatus: 2, approveTime: '9:00' },
          { approveName: '集团', approveStatus: 0 },
        ],
      },
      'approval/agree': { code: 500, msg: '不行' },
    },
  )
  await screen.see('类型\n应诉')
  await screen.see('起诉状-一.pdf\n其他附件-\n附件')
  await screen.see('状态：已审批-拒绝')
  expect(document.querySelector('[aria-current=step]')?.textContent).toContain('集团')
  await screen.type('请输入内容', ' 好')
  await screen.tap('同意')
  await screen.see('不行')
  expect(screen.sent('/agree')[0]!.body).toEqual({ id: 5, approveDesc: ' 好' })
  await screen.see('领导批示')
})

test('a duty adjustment is decided with the ids from its form', async () => {
  const answers = {
    'permissionAdjust/5': {
      code: 200,
      data: { id: 5, createBy: 'u7', deleteItemList: [{ userName: '叶知远', dutyName: '初审' }] },
    },
  }
  const page = `${home}oaSysAdjust/dsp`
  const screen = await openWithResponses(page, { record: { id: '5', status: 1 } }, answers)
  await screen.see('删除职责')
  expect(screen.text()).not.toMatch(/新增职责|附件信息|调整原因|备注/)
  await screen.type('请输入内容', '好')
  await screen.tap('拒绝')
  await screen.tap('确定')
  await screen.see('操作成功')
  expect(screen.sent('/approvalHis')[0]!.body).toEqual({
    businessId: 5,
    businessType: 'permissionAdjust',
  })
  expect(screen.sent('permissionAdjust/approval').map(({ body }) => body)).toEqual([
    {
      approveDesc: '好',
      businessType: 'permissionAdjust',
      businessId: 5,
      createBy: 'u7',
      ApprovalStatus: 2,
    },
  ])
})
test("a duty adjustment can't be decided without its form", async () => {
  const screen = await openWithResponses(
    `${home}oaSysAdjust/dsp`,
    { record: { id: 5, status: 1 } },
    {},
  )
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('申请内容没有加载成功')
  expect(screen.sent('permissionAdjust/approval')).toEqual([])
})

test('archives are approved one by one, and the approved ones leave the list after a failure', async () => {
  const rows = [1, 2, 3].map(id => ({
    id,
    procBusinessId: `p${id}`,
    projectName: `项目${id}`,
    submitStage: id,
  }))
  const list = { code: 200, rows }
  const answers: Record<string, unknown> = {
    todoList: list,
    dicList: { code: 200, data: [{ dictValue: '1', dictLabel: '竣工' }] },
  }
  const screen = await openWithResponses(`${home}smartoffice/archive/archiveKeji`, {}, answers)
  await screen.see('项目1 [竣工]')
  expect(screen.sent('todoList')[0]!.query).toEqual({})
  Object.defineProperty(answers, 'agreeApproval', {
    enumerable: true,
    get: () => ({ code: screen.sent('agreeApproval').length > 1 ? 500 : 200 }),
  })
  await screen.tap('全选')
  await screen.tap('一键通过')
  list.rows = rows.slice(1)
  await screen.tap('确定')
  await screen.see('操作失败')
  expect(screen.sent('agreeApproval').map(({ body }) => body)).toEqual([
    { businessId: 'p1', approvalOpinion: '同意。' },
    { businessId: 'p2', approvalOpinion: '同意。' },
  ])
  await expect.poll(() => screen.text()).not.toContain('项目1')
})

const archive = { procBusinessId: 'p1', recordStatus: 0, submitStage: 9 }
const handedOver = { 'getArchiveOptionList/': { code: 200, data: [{ optionName: '竣工图' }] } }
test('an archive is decided by its process id', async () => {
  const query = { record: archive, cmenu: 1 }
  const screen = await openWithResponses(
    `${home}smartoffice/archive/archiveKejiDsp`,
    query,
    handedOver,
  )
  await screen.see('移交阶段\n9')
  await screen.type('请输入内容', '好')
  await screen.tap('拒绝')
  await screen.tap('确定')
  await expect
    .poll(() => screen.sent('disagreeApproval').map(({ body }) => body))
    .toEqual([{ businessId: 'p1', approvalOpinion: '好' }])
})

test.each([
  ['oaSysAdjust/dsp', { record: { id: 5, status: 0 } }],
  ['respondingCasesApproval/rcaDsp', { record: { id: 5, status: 3 } }],
  ['smartoffice/archive/archiveKejiDsp', { record: archive, cmenu: 2 }],
  ['smartoffice/archive/archiveKejiDsp', { record: { ...archive, recordStatus: 1 }, cmenu: 1 }],
])("%s is read-only when it isn't the user's turn: %j", async (page, query) => {
  const screen = await openWithResponses(home + page, query, handedOver)
  await screen.see('审核意见(0)')
  expect(screen.text()).not.toContain('领导批示')
})
