import { expect, test, vi } from 'vitest'
import { openScreen } from '@/test/kit'

const home = '/pages/home/homeAgency/page/'
const dates = { startDate: '请选择开始时间', endDate: '请选择结束时间' }
const named = { ...dates, nickName: '' }
const attendance = (module: string) => ({ module, ...named, pageNum: '1', pageSize: '30' })
const opinion = (_: string, formId: number) => ({
  businessId: String(formId),
  isPass: true,
  approvalOpinion: ' 好',
})
const comment = (procInstId: string) => ({ procInstId, isPass: true, comment: ' 好' })
const kq = (applyType: string) => (id: string) => ({ ...comment(id), applyType })

test.each([
  ['overtime/overtime', attendance('overtime'), '/kqApproval/deal', kq('overtime')],
  ['bTrip/bTrip', attendance('onBusiness'), '/kqApproval/deal', kq('onBusiness')],
  ['covid/covid', attendance('epidemicReporting'), '/kqApproval/deal', kq('epidemicReporting')],
  ['out/out', attendance('out'), '/kqApproval/deal', kq('out'), '通过'],
  ['onduty/onduty', attendance('writeoff'), '/kqApproval/deal', kq('writeoff')],
  ['recruit/recruit', dates, '/hrFormRecruitApply/agreeApproval', opinion],
  [
    'postPublish/postPublish',
    { ...named, module: 'insidePostPublish' },
    '/insideRecruit/dealPostPublish',
    comment,
  ],
  [
    'hr/insideRecruit/insideRecruit',
    { ...named, module: 'insideDelivery' },
    '/insideRecruit/dealDelivery',
    comment,
    '确定',
  ],
  [
    'mobilize/mobilize',
    named,
    '/postTransfer/deal',
    (id: string) => ({ ...comment(id), applyType: 'postTransfer', level: null }),
  ],
  ['salary/salary', { ...named, module: 'writeoff' }, '/wage/deal', opinion],
  [
    'issue/issue',
    { module: '', startDate: '请选择申请时间', pageNum: '1', pageSize: '10' },
    '/meetApproval/deal',
    (id: string) => ({ ...comment(id), applyType: 'partyMeet' }),
  ],
])('%s opens and sends its decision', async (...[list, query, path, body, agree = '同意']) => {
  const screen = await openScreen(home + list)
  const card = () => document.querySelector<HTMLElement>('article h3')
  await vi.waitFor(() => expect(card()).toBeTruthy())
  expect(screen.requests.filter(({ path: asked }) => /todo/i.test(asked)).at(-1)!.query).toEqual(
    query,
  )
  const { world } = screen.sandbox
  const kind = world.waiting.find(({ appUrl }) => appUrl === home + list)!
  const before = kind.count()
  card()!.click()
  await screen.type('请输入内容', ' 好')
  await screen.tap(agree)
  await vi.waitFor(() => expect(kind.count()).toBe(before - 1))
  const sent = screen.requests.find(each => each.path.endsWith(path))!.body
  const decided = world.applications.find(({ steps }) => steps.at(-1)!.remark === ' 好')!
  expect(sent).toEqual(body(decided.uuid, decided.formId))
  expect(screen.sandbox.unknown).toEqual([])
})

test('the photos of a missed punch open in the image viewer', async () => {
  const screen = await openScreen(`${home}onduty/odDsp`, { record: { imgs: ['/x/c.webp'] } })
  await screen.tap('c.webp')
  await vi.waitFor(() => expect(document.querySelector('.van-image-preview')).toBeTruthy())
})
