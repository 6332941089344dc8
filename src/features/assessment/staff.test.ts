import { expect, test, vi } from 'vitest'
import { today } from '@/platform/dates'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import type { WorkRecord } from './api'
import { scoreWithPrize } from './bonus'

const office = '/pages/modules/officeAuto/'

test.each([
  [10, 0, '10'],
  [10, 1, '16分 (基础分：10分，附加分：6分)'],
  [5, 4, '5.5分 (基础分：5分，附加分：0.5分)'],
])('adds the bonus for a prize: %i points with prize %i', (base, prize, text) => {
  expect(scoreWithPrize(base, prize).text).toBe(text)
})

test('sends the points of the selected rule, and lists the application in the history', async () => {
  const screen = await openScreen(`${office}scoreRank/index`)
  await screen.tap('加分申请')
  await screen.tap('积分大类')
  await screen.tap('活动类')
  await screen.tap('积分子类')
  await screen.tap('技能竞赛')
  await screen.tap('获奖情况')
  await screen.tap('二等奖')
  await screen.see('7分 (基础分：5分，附加分：2分)')
  await screen.type('请输入备注', '市级测量竞赛')
  await screen.tap('提交')
  await screen.see('请上传附件')
  await screen.tap('选择文件')
  await screen.choose(new File(['x'], 'prize.pdf'))
  await screen.see('prize.pdf')
  // Fields that another category hides are ignored.
  await screen.tap('积分大类')
  await screen.tap('学习类')
  await screen.tap('积分子类')
  await screen.tap('取得证书')
  await screen.tap('提交')
  await screen.see('当月累计积分')
  await screen.see('待审批')
  const { body } = screen.requests.find(({ path }) => path.endsWith('addScoreDetailPersonal'))!
  expect(body).toMatchObject({ optionCode: 'C201', prizeType: 0, score: 5, userId: 1024 })
  expect(body).toMatchObject({ upload: [{ name: 'prize.pdf', isShow: false }] })
})

test.each([
  [[1, 5, 1, 3, 0, 10], '8分'],
  [[0, 10, 2, 4], '0分'],
  [[], '待核算'],
])('sums up only approved applications: %j gives %s', async (given, shown) => {
  const data = given.flatMap((approvalStatus, i) =>
    i % 2 ? [] : { id: i, approvalStatus, score: given[i + 1], businessDate: '2026-12-01' },
  )
  const page = `${office}scoreRank/scoreRankPersonalHistory`
  const screen = await openWithResponses(page, { userId: 7 }, { DetailList: { code: 200, data } })
  await screen.see(shown)
})

test('adds the log of a day once and updates it afterwards, keeping its other entries', async () => {
  const entry = { content: '旧职责', filesList: [] }
  const answers: Record<string, unknown> = {
    getWorkRecordByDateAndUserId: {
      code: 200,
      data: { id: 5, morningDone: '晨会', recordJson: JSON.stringify({ 9: [entry] }) },
    },
    'getDutyMapByUser/1024': {
      code: 200,
      data: {
        postDuty: [{ id: 3, dutyName: '起草文稿' }],
        deptDuty: [{ id: 3, dutyName: '督办' }],
      },
    },
    dicList: { code: 200, data: [{ dictValue: '1' }] },
    checkSubmittedToday: { code: 500, msg: '系统繁忙' },
  }
  const screen = await openWithResponses(`${office}workRecord/index`, {}, answers)
  await screen.tap('起草文稿、督办')
  await screen.type('同一职责的多项工作可拆分填写...', '季度简报')
  await screen.tap('提交')
  await screen.see('系统繁忙')
  await screen.tap('看日志')
  await screen.tap('写日志')
  await screen.see('已恢复上次未提交的内容')
  answers.checkSubmittedToday = { code: 200, data: false }
  await screen.tap('提交')
  await screen.see('提交成功')
  expect(screen.sent('workRecord/add')).toHaveLength(1)
  answers.checkSubmittedToday = { code: 200, data: true }
  await screen.type('同一职责的多项工作可拆分填写...', '季度简报二稿')
  await screen.tap('提交')
  await screen.see('修改成功')
  expect(screen.sent('workRecord/update')[0]!.body).toMatchObject({
    id: 5,
    userId: 1024,
    recordDate: today(),
    morningDone: '晨会',
    params: { dutyRecordMap: { 3: [{ content: '季度简报二稿', filesList: [] }], 9: [entry] } },
  })
})

test('keeps entries that were added elsewhere after the draft was written', async () => {
  const log = (...contents: string[]) => ({
    code: 200,
    data: {
      recordJson: JSON.stringify({ 3: contents.map(content => ({ content, filesList: [] })) }),
    },
  })
  const answers: Record<string, unknown> = {
    getWorkRecordByDateAndUserId: log('晨会'),
    'getDutyMapByUser/1024': { code: 200, data: { postDuty: [{ id: 3, dutyName: '督办' }] } },
    checkSubmittedToday: { code: 200, data: true },
  }
  const open = () => openWithResponses(`${office}workRecord/index`, {}, answers)
  const screen = await open()
  await screen.type('同一职责的多项工作可拆分填写...', '晨会纪要')
  answers.getWorkRecordByDateAndUserId = log('晨会', '走访')
  const again = await open()
  await again.see('这条记录已有更新')
  await again.tap('提交')
  await again.see('修改成功')
  const { body } = again.sent('workRecord/update')[0]! as { body: WorkRecord }
  const entries = body.params!.dutyRecordMap[3]!
  expect(entries.map(({ content }) => content)).toEqual(['晨会', '走访'])
})

test('keeps the form of the previous day if the log of another day fails to load', async () => {
  vi.useFakeTimers({ now: new Date('2026-12-23T10:00:00+08:00'), toFake: ['Date'] })
  try {
    let isOffline = false
    const screen = await openScreen(
      `${office}workRecord/index`,
      {},
      { answer: () => (isOffline ? new Response('<h1>502</h1>') : undefined) },
    )
    await screen.tap('2026-12-23')
    isOffline = true
    await screen.pick('2026', '12', '07')
    await screen.see('2026-12-07 没有加载出来，点击重试')
    expect(document.querySelector('.van-cell__value')?.textContent).toBe('2026-12-23')
    isOffline = false
    await screen.tap('2026-12-07 没有加载出来，点击重试')
    await vi.waitFor(() =>
      expect(document.querySelector('.van-cell__value')?.textContent).toBe('2026-12-07'),
    )
  } finally {
    vi.useRealTimers()
  }
})

test('goes on with the log of the new day after a night, unless there are unsent entries', async () => {
  const wakeOn = (day: number) => {
    vi.setSystemTime(new Date(2026, 11, day, 17))
    document.dispatchEvent(new Event('visibilitychange'))
  }
  vi.useFakeTimers({ now: new Date(2026, 11, 29, 17), toFake: ['Date'] })
  const screen = await openScreen(`${office}workRecord/index`)
  await screen.see('2026-12-29')
  wakeOn(30)
  await screen.see('2026-12-30')
  await screen.tap('外部单位对接')
  await screen.type('同一职责的多项工作可拆分填写...', '走访')
  wakeOn(31)
  await screen.tap('提交')
  await screen.see('修改成功')
  const { body } = screen.requests.find(({ path }) => path.endsWith('workRecord/update'))!
  expect(body).toMatchObject({ recordDate: '2026-12-30' })
})
