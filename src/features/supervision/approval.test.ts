import { expect, test } from 'vitest'
import { openWithResponses } from '@/test/openWithResponses'

const list = '/pages/home/homeAgency/page/supervise/supervise'
const row = {
  id: 1,
  procInstId: 'p&1',
  procStatus: '3',
  deptName: '工程部',
  nickName: '林若溪',
  module: 2,
}
const form = {
  dbTitle: '消防整改',
  procType: 2,
  reason: 'a&b',
  adjustTime: '2026-05-01',
  generalManagement: 1,
  dbSwRecord: [{ attachment: '/1.pdf' }, { attachment: '/2.pdf' }],
  file: [],
  attachment: '/3.pdf',
}
const answers = {
  '/todoItem/list': { code: 200, data: { rows: [row], total: 12 } },
  '/todoItem/detail': { code: 200, data: form },
  '/getProcessHistory': {
    code: 200,
    data: [{ taskName: '立项', userName: '江书遥', time: '9:00', type: 0 }],
  },
  '/deptTree': {
    code: 200,
    data: [
      { id: 12, label: '财务部' },
      { id: 20, label: '法务部' },
      { id: 30, label: '工程部' },
    ],
  },
  '/deal': { code: 500, msg: '不行' },
  '/approvalSelect': { code: 500 },
}
test('an approval can request the countersignature of other departments', async () => {
  const screen = await openWithResponses(list, {}, answers)
  await screen.see('当前累计待审核督办申请(12条)')
  await screen.see('流程类型\n延期')
  await screen.tap('勾选工程部 林若溪的申请')
  await screen.tap('一键通过')
  await screen.tap('确定')
  await screen.see('操作失败')
  await screen.tap('工程部 林若溪的申请')
  await screen.see('延期时间\n2026-05-01\n理由\na&b\n是否会签\n审批部门\n请选择审批部门')
  await screen.see('收文文件1\n收文文件2\n查看附件\n查看表单记录')
  await screen.see('状态：拒绝')
  await screen.tap('是否会签')
  await screen.tap('请选择审批部门')
  await screen.tap('工程部')
  await screen.tap('财务部')
  await screen.tap('确定')
  await screen.see('财务部,工程部')
  await screen.type('请输入内容', '好')
  await screen.tap('同意')
  await screen.see('不行')
  await screen.tap('拒绝')
  await screen.tap('确定')
  expect(screen.sent('/todoItem/list')[0]!.query).toMatchObject({ type: 'null' })
  expect(screen.sent('/todoItem/detail')[0]!.body).toMatchObject({ params: row })
  expect(screen.sent('/approvalSelect')[0]!.body).toEqual({
    procInstId: ['p&1'],
    isPass: true,
    comment: '同意。',
    needDept: false,
  })
  await expect
    .poll(() => screen.sent('/deal').map(({ body }) => body))
    .toEqual([
      {
        procInstId: 'p&1',
        isPass: true,
        comment: '好',
        needDept: true,
        bussinessDept: ['12', '30'],
      },
      { procInstId: 'p&1', isPass: false, comment: '好' },
    ])
})
test.each([
  ['a new task', row, { ...form, procType: 1 }, /理由|会签|查看附件|表单记录/],
  ['a decided application', { ...row, procStatus: 1 }, form, /会签|审批部门/],
])('%s does not offer countersigning', async (_what, record, data, missing) => {
  const screen = await openWithResponses(
    list.replace('supervise/supervise', 'supervise/spvDsp'),
    { record },
    { ...answers, '/todoItem/detail': { code: 200, data } },
  )
  await screen.see('消防整改')
  await screen.see('附件信息')
  expect(screen.text()).not.toMatch(missing)
  expect(screen.sent('/deptTree')).toEqual([])
})
