import { beforeAll, expect, test } from 'vitest'
import { openScreen } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'
import { pages } from './pages'

const home = '/pages/home/homeAgency/page/'
beforeAll(() => Promise.all(pages.map(({ load }) => load())))

test.each([
  ['use', 'assetUse/assetUse', '同意', { applyDate: '请选择领用日期' }],
  ['check', 'assetCheck/assetCheck', '确定', { billDate: '请选择领用日期' }],
  ['buy', 'assetBuy/assetBuy', '确定', { applyPeople: '' }],
  ['scrap', 'scrap/scrap', '同意', { applyDate: '请选择申请日期' }],
  ['record', 'archives/archives', '确定', { name: '' }],
])('%s is listed and decided with its own parameters', async (kind, list, agree, query) => {
  const lists = await openScreen(home + list)
  await lists.see('条)')
  await expect
    .poll(() => lists.requests.at(-1))
    .toMatchObject({
      path: `/gdzc/api/${kind}/todoList`,
      query,
    })

  const screen = await openScreen(`${home}${list}Dsp`, { record: { id: 7, aStatus: '1' } })
  await screen.type('请输入内容', '好')
  await screen.tap(agree)
  const sent = (end: string) => screen.requests.find(({ path }) => path.endsWith(end))
  const body = { ids: [7], approvalDes: '好', approvalStatus: 2 }
  await expect.poll(() => sent(`${kind}/approval`)?.body).toEqual(body)
  expect(sent('approvalList')!.query).toEqual({ bzId: '7', type: kind })
})

test('a rejection is sent as status 3', async () => {
  const screen = await openScreen(`${home}scrap/scrapDsp`, { record: { id: 7, aStatus: 1 } })
  await screen.type('请输入内容', '好')
  await screen.tap('拒绝')
  await screen.tap('确定')
  expect(screen.requests.at(-1)).toMatchObject({
    path: '/gdzc/api/scrap/approval',
    body: { ids: [7], approvalDes: '好', approvalStatus: 3 },
  })
})

test('an archive shows the first file of each attachment', async () => {
  const record = {
    id: 7,
    aStatus: '3',
    image: [[{ url: '/a.pdf' }, { url: '/b.pdf' }], [], [{ url: '/c.pdf' }]],
  }
  const steps = [{ deptName: '档案室', userName: '韦静姝', time: '9:00', des: '甲', message: '乙' }]
  const screen = await openWithResponses(
    `${home}archives/archivesDsp`,
    { record },
    { approvalList: { code: 200, rows: steps } },
  )
  await screen.see('资料列表')
  await screen.see('查看审批单\n附件1\n附件2\n附件3')
  await screen.see('状态：拒绝\n备注：乙')
  expect(screen.text()).not.toMatch(/领导批示|甲/)
})
