import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { useUser } from '@/backend/user'
import { now, today } from '@/platform/dates'
import { isLandscape } from '@/platform/orientation'
import { storage } from '@/platform/storage'
import { back } from '@/screens/stack'
import { openScreen, settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const project = '/pages/modules/engManage/project'
const detail = `${project}/data-table/project-detail`
const ok = (data: unknown) => ({ code: 200, data })

test('shows the area of the ranking first, and opens further pages with the real project id', async () => {
  const before = dayjs().subtract(1, 'month').format('YYYY-MM-DD HH:mm:ss')
  const screen = await openWithResponses(
    `${project}/projectDetail/projectDetail`,
    { projectNumber: 'LQ-7', projectName: '松隐大桥', projectId: '1111', sortType: 'safe' },
    {
      getOneRowPjyInfo: ok({ project: { projectId: 7, projectNumber: 'LQ-7' } }),
      getnum: ok({
        dblist: {
          code: 200,
          data: {
            total: 9,
            rows: [1, 6, 8, 3, 6].map(dbStatus => ({ dbStatus, dbTitle: '整改' })),
          },
        },
        safeCheckList: [
          { createTime: now(), score: 90, debit: 200 },
          { createTime: before, score: 80, debit: 100 },
          { createTime: before, score: 70, debit: 0 },
        ],
      }),
      getInvestmentManage: ok({ planProduction: 4, realProduction: 1 }),
      getFourScheduleInfo: ok({ minDate: '2026-03-05T00:00:00' }),
      getFourQualityStatistic: { code: 500, msg: '' },
      getGcPic: { code: 500, msg: '' },
    },
  )
  await screen.see('网络请求失败')
  await vi.waitFor(() => expect(screen.text()).toContain('督办事项\n9\n个\n未处理数\n2\n个'))
  const text = screen.text()
  expect(text.indexOf('安全管理')).toBeLessThan(text.indexOf('协调管理'))
  expect(text.match(/安全管理/g)).toHaveLength(1)
  expect(text).toContain(
    '本月得分\n90\n分\n本月罚款\n200\n元\n平均得分\n80.00\n分\n累计罚款\n300\n元',
  )
  expect(text).toContain('进度绩效\n0.25')
  expect(text).toContain('开工时间\n2026-03-05')
  expect(text).toContain('合同金额\n0\n万')
  expect(text).toContain('本月扣分\n-') // the request was refused, so it isn't 0

  await screen.tap('问题建议')
  await vi.waitFor(() =>
    expect(screen.sent('/pmProblemPlan/list')[0]?.query).toEqual({ projectId: '7', status: '0' }),
  )
  expect(storage.get('selectProject')).toMatchObject({ projectId: 7, projectName: '松隐大桥' })
  expect(storage.get('dbList')).toHaveLength(5)

  useUser().forget()
  // The next user may not be allowed to see them.
  expect(['selectProject', 'dbList'].map(key => storage.get(key))).toEqual([undefined, undefined])
})

test('opens no further page until the project id has loaded', async () => {
  const screen = await openWithResponses(
    `${project}/projectDetail/projectDetail`,
    { projectNumber: 'LQ-7', projectName: '松隐大桥', projectId: '1111', sortType: '' },
    { getOneRowPjyInfo: { code: 500, msg: '' }, getnum: { code: 500, msg: '' } },
  )
  for (const lead of ['松隐大桥', '问题建议', '督办事项']) {
    await screen.tap(lead)
    await screen.see('还没有加载出来，请稍后再试')
  }
  expect(screen.stack.ids.value).toHaveLength(1)
})

test("shows a task under its list's project, even if another was opened last", async () => {
  storage.set('dbList', [{ dbTitle: '桥墩返工' }])
  storage.set('selectProject', { projectName: '人才公寓', projectNumber: 'LQ-8' })
  const screen = await openWithResponses(
    `${project}/projectDetail/db-list/db-list`,
    { projectName: '松隐大桥' },
    {},
  )
  await screen.tap('桥墩返工')
  await screen.see('督办来源')
  expect(screen.text()).toContain('督办(松隐大桥)')
})

test('adds up the rounded output, and opens the months of a year', async () => {
  const work = (name: string, fbOrder: number, ...yuan: number[]) => ({
    name,
    fbOrder,
    outputList: yuan.map((planOutput, i) => ({ year: 2025 + i, planOutput, actualOutput: 0 })),
  })
  const screen = await openWithResponses(
    `${detail}/investment/investment`,
    { projectNumber: 'LQ-7' },
    { getItemOutputValue: ok([work('桥墩', 4, 12_345, 12_345), work('桥面', 5, 0, 33_000)]) },
  )
  await screen.see('2.46')
  expect(screen.text()).toContain('5.76')
  await screen.tap('2.46')
  expect(screen.sent('getItemOutputValue')).toHaveLength(1) // a row's total has no period to open
  await screen.tap('4.53')
  expect(screen.sent('getItemOutputValue')).toHaveLength(1)
  await screen.tap('旋转')
  await screen.tap('1.23')
  await vi.waitFor(() => expect(screen.sent('getItemOutputValue')).toHaveLength(2))
  expect(screen.sent('getItemOutputValue')[1]!.query).toMatchObject({
    gcglProjectCode: 'LQ-7',
    type: '分项',
    fbOrder: '4',
  })

  // The next level opens in portrait, and so does this one after going back. A tap rotates it again.
  expect(isLandscape()).toBe(false)
  screen.stack.back()
  await vi.waitFor(() => expect(screen.stack.ids.value).toHaveLength(1))
  await screen.tap('旋转')
  expect(isLandscape()).toBe(true)
})

test('requests the monthly amounts by contract number, without contracts that have none', async () => {
  const screen = await openWithResponses(
    `${detail}/contractControl/contractControl`,
    { projectNumber: 'LQ-7', contractType: '114' },
    {
      listContractControl: ok([
        { index: '总计', amount: 30, detailTable: [{}, {}] },
        { index: 1, name: '钢材', number: '001', amount: 10, detailTable: [{ index: '合计' }] },
        {
          index: 2,
          name: '水泥',
          number: '002',
          amount: 20,
          detailTable: [{ index: '合计' }, { index: 1, name: '硅酸盐' }],
        },
      ]),
      initContractAmountTable: ok({
        monthList: ['2026-01', '2026-02'],
        headList: ['审核', '支付', '审核', '已付'],
        contractDetailTable: [['材料', 1, 2, 3, 4.5]],
      }),
    },
  )
  await screen.see('水泥')
  expect(screen.sent('listContractControl')).toHaveLength(1)
  expect(screen.sent('initContractAmountTable')[0]!.query).toEqual({ contractNoStr: '001,002' })
  await screen.tap('按月')
  await screen.see('4.5')
  expect(screen.text()).toContain('已付')
  await screen.tap('合同')
  await screen.tap('20')
  await screen.see('硅酸盐')
})

test('shows the works level by level, and stays on a level if there is no further one', async () => {
  const screen = await openScreen(`${project}/projectDetail/workProgress/workProgress`, {
    projectNumber: 'XM-2026-101',
  })
  await screen.tap('上一级')
  await screen.see('没有上一级了!')
  await screen.tap('下一级')
  await screen.see('桩基')
  expect(screen.text()).not.toContain('地基与基础')
  await screen.tap('桩基')
  await screen.see('按计划实际应结束时间')
})

test('opens the log of a day in the previous month', async () => {
  const screen = await openScreen(
    `${project}/projectDetail/construction-manage/construction-manage`,
    { projectNumber: 'XM-2026-101', projectName: '厂房' },
  )
  const last = dayjs().subtract(1, 'month').startOf('month').add(3, 'day').format('YYYY-MM-DD')
  await screen.tap('上个月')
  await screen.tap(last)
  await screen.tap('施工日志')
  await screen.see('施工日志(厂房)')
  await screen.see(last)
  await screen.see('发电机继续浇筑')
  const months = screen.requests.filter(({ path }) => path.endsWith('selectByMouthAndProjectNum'))
  expect(months).toHaveLength(2)

  screen.stack.back()
  await screen.tap(last.replace(/04$/, '03'))
  await screen.tap('施工日志')
  await screen.see('这一天没有施工日志')
})

test('opens the log with a double tap on a day, and shows images in the current and the old format', async () => {
  const stored = [
    { response: { data: { url: '/files/1.jpg' } } },
    { uploadImage: ['/files/2.jpg'], desc: '例会' },
  ]
  const screen = await openWithResponses(
    `${project}/projectDetail/construction-manage/construction-manage`,
    { projectNumber: 'LQ-7' },
    { appList: { code: 200, rows: [{ hyjy: JSON.stringify(stored) }] } },
  )
  await screen.tap(today())
  await screen.tap(today())
  await vi.waitFor(() => expect(document.querySelectorAll('img[src*="/files/"]')).toHaveLength(2))
  expect(screen.sent('appList')[0]!.query).toMatchObject({ fillTime: today(), pageSize: '20' })
})

test('keeps the project and its links when a swipe fails to load the next one', async () => {
  const answers: Record<string, unknown> = {
    'getPmProjectDetailInformations/A': ok({ pmProject: { projectName: '松隐大桥' } }),
    'getPmProjectDetailInformations/B': { code: 500, msg: '系统繁忙' },
  }
  const screen = await openWithResponses(
    `${detail}/project-detail`,
    { projectNumber: 'A', projectNumbers: ['A', 'B'] },
    answers,
  )
  await screen.see('松隐大桥')
  const swipe = (from: number, to: number) => {
    const card = document.querySelector('.project')!
    const touch = (type: string, clientX: number) =>
      card.dispatchEvent(
        Object.assign(new Event(type), {
          touches: [{ clientX, clientY: 0 }],
          changedTouches: [{ clientX, clientY: 0 }],
        }),
      )
    touch('touchstart', from)
    touch('touchend', to)
  }
  swipe(300, 100)
  await screen.see('没有更新成功')
  await screen.tap('项目照片')
  await vi.waitFor(() =>
    expect(screen.sent('getNbtFstForApp')[0]?.query).toMatchObject({ projectNumber: 'A' }),
  )
  back()
  await vi.waitFor(() => expect(screen.sent('getPmProjectDetailInformations/A')).toHaveLength(2))
})

test('saves a change made from the project card with the id and the new review status', async () => {
  const screen = await openWithResponses(
    `${detail}/project-detail`,
    { projectNumber: 'A' },
    {
      'getPmProjectDetailInformations/A': ok({ pmProject: { projectId: 9, chiefOfficeStatus: 1 } }),
      'pmFivePartyResponsible/list': { code: 200, rows: [{ id: 3 }] },
    },
  )
  await screen.tap('五方信息')
  await screen.tap('修改')
  await screen.type('请输入项目业主', '岚栖置业')
  await screen.tap('保存')
  await screen.see('保存成功')
  expect(screen.sent('updateAppPjyBaseInfo')[0]!.body).toEqual({
    pmProject: { projectId: '9', chiefOfficeStatus: 3 },
    pmFivePartyResponsible: { id: 3, ownerCompanyName: '岚栖置业' },
  })
  // The card shows the change when the user returns.
  while (!screen.stack.top.value?.path.endsWith('/project-detail')) {
    back()
    await settle()
  }
  await vi.waitFor(() => expect(screen.sent('getPmProjectDetailInformations/A')).toHaveLength(2))
})
