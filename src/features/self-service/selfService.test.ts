/*
 * Drives the self-service pages as a user would, against the sandbox, and checks what they show,
 * which requests they send and when the payment sheet opens. Each test starts with a configured
 * back-end and a payment sheet that succeeds. Tests that need a refusal or a delay supply their
 * own `answer`, which returns undefined to leave a request to the sandbox. Ids and prices in the
 * expectations mostly come from the sandbox's data.
 */
import { afterEach, beforeEach, expect, test, vi, type MockInstance } from 'vitest'
import * as payment from '@/platform/payment'
import { storage } from '@/platform/storage'
import settings from '@/settings'
import { openScreen, settle } from '@/test/kit'
import { totalOf } from './amounts'

const at = '/pages/modules/smartPark'
let sheet: MockInstance<typeof payment.pay>
beforeEach(() => {
  // The prefix under which the sandbox serves these endpoints. Setting it makes
  // `isServiceConfigured` return true.
  settings.selfService.origin = '/self-service'
  sheet = vi.spyOn(payment, 'pay').mockResolvedValue(true)
})
afterEach(() => {
  // The settings object is shared, so the change must not reach other tests.
  settings.selfService.origin = ''
})

test('totals have no floating-point errors', () => {
  expect(
    totalOf([
      { price: 19.9, buyCount: 3 },
      { price: 0.1, buyCount: 1 },
    ]),
  ).toBe(59.8)
  expect(totalOf([{ price: 12.5, buyCount: 2 }])).toBe(25)
})

test('a meal is only paid for when its order was accepted', async () => {
  // Read on each answer, so changing it later turns the refusal into a success.
  let code = 500
  const sent: unknown[] = []
  const screen = await openScreen(
    `${at}/meal/meal-shop/meal-shop`,
    {},
    {
      async answer(request) {
        if (!request.url.endsWith('/mealPay')) return undefined
        sent.push(await request.json())
        // `prepay` is there even with code 500, so nothing but the code keeps the sheet closed.
        return Response.json({ code, msg: '今日已售完', data: { orderId: 1, prepay: {} } })
      },
    },
  )
  await screen.see('牛肉面')
  // Positions count from 0 across categories: one 牛肉面 at 16 and three dishes at 19.9 make 75.7.
  for (const dish of [2, 1, 1, 1]) {
    document.querySelectorAll<HTMLElement>('.van-stepper__plus')[dish]!.click()
    await settle()
  }
  await screen.see('￥75.7')
  await screen.tap('去结算')
  await screen.tap('立即支付')
  await screen.see('请输入联系电话')
  const call = (phone: string) => {
    const input = document.querySelector<HTMLInputElement>('.van-field input[type=tel]')!
    input.value = phone
    input.dispatchEvent(new Event('input'))
  }
  call('12800001024')
  await screen.tap('立即支付')
  await screen.see('联系电话格式错误')
  call('13800001025')
  await screen.tap('立即支付')
  await screen.see('今日已售完')
  expect(sheet).not.toHaveBeenCalled()
  code = 200
  // Fails once; the next payment gets the default success.
  sheet.mockResolvedValueOnce(false)
  await screen.tap('立即支付')
  await screen.see('支付失败')
  await screen.tap('立即支付')
  await screen.see('支付成功')
  // Ids and counts pair up by position: one of dish 3, three of dish 2.
  expect(sent.at(-1)).toMatchObject({ ids: '3,2', buyCounts: '1,3', totalPrice: 75.7, park: '' })
  expect(JSON.stringify(localStorage)).not.toContain('13800001025')
  await screen.tap('返回')
  // The paid order has emptied the cart.
  await screen.see('￥0')
})

test('a parking fee is queried and paid by licence plate', async () => {
  const screen = await openScreen(`${at}/hardware/parking/index`)
  await screen.tap('查询缴费')
  await screen.see('请选择园区')
  await screen.tap('请选择临停园区')
  await screen.tap('青梓科创园')
  await screen.tap('输入车牌号')
  // Nine keys for a plate of at most eight characters: the last Q is dropped.
  for (const key of '闽D5K308QQ') await screen.tap(key)
  await screen.tap('确认')
  await screen.tap('查询缴费')
  await screen.tap('立即支付(12.5元)')
  await screen.see('支付中...')
  const [asked, ordered] = screen.requests.slice(-2)
  expect(asked!.body).toEqual({ parkId: 2, plate: '闽D5K308Q' })
  expect(ordered!.body).toMatchObject({ parkId: 2, plate: '闽D5K308Q', parkingfee: 12.5 })
  expect(sheet.mock.lastCall![0]).toHaveProperty('package', 'prepay_id=sandbox')
})

test('park and plate are read-only while the fee is being queried, and the choices of an order while it is placed', async () => {
  let answer = () => {}
  // Holds a request back until the test calls `answer()`; the sandbox then replies.
  const later = () => new Promise<undefined>(resolve => (answer = () => resolve(undefined)))
  const isPaidFor = ({ url }: Request) => (/parkingFee|rechargePay/.test(url) ? later() : undefined)
  const parking = await openScreen(`${at}/hardware/parking/index`, {}, { answer: isPaidFor })
  await parking.tap('请选择临停园区')
  await parking.tap('青梓科创园')
  await parking.tap('输入车牌号')
  await parking.tap('闽')
  await parking.tap('确认')
  await parking.tap('查询缴费')
  expect(document.querySelectorAll('.choice[inert], .plate[inert]')).toHaveLength(2)
  answer()
  await parking.see('立即支付(12.5元)')
  expect(document.querySelector('[inert]')).toBeNull()

  const charging = await openScreen(
    `${at}/hardware/charge/port-info/port-info`,
    {},
    { answer: isPaidFor },
  )
  await charging.see('240分钟')
  await charging.tap('确认支付')
  expect(document.querySelector('.prices[inert]')).not.toBeNull()
})

test('deletes the car whose button was tapped', async () => {
  const screen = await openScreen(`${at}/hardware/car-list/car-list`)
  await screen.tap('删除闽D5K308')
  expect(screen.text()).not.toContain('闽D5K308')
  expect(screen.text()).toContain('粤B7Q216')
})

test('only the charging stations of the preselected park are listed', async () => {
  // Park 2 is 青梓科创园 in the sandbox.
  storage.set('park', { id: 2 })
  const screen = await openScreen(`${at}/hardware/charge/index`)
  await screen.see('青梓科创园\n在线状态')
  expect(screen.text()).not.toContain('岚栖科技园')
})

test('reopening a page does not send its order twice, and the payment sheet opens on no other page', async () => {
  // Holds one function for each charging order that arrived; calling it lets that order through.
  const waiting: (() => void)[] = []
  const screen = await openScreen(
    `${at}/hardware/charge/ports/ports`,
    { parkId: 1, deviceId: '898600000000000010' },
    {
      async answer({ url }) {
        if (url.endsWith('/rechargePay')) await new Promise<void>(done => waiting.push(done))
        return undefined
      },
    },
  )
  await screen.tap('1号机')
  await screen.tap('确认支付')
  await screen.tap('返回')
  await screen.tap('1号机')
  await screen.tap('确认支付')
  // The second tap joined the order still on its way, because `usePayment` files an order under
  // what it is about.
  expect(waiting).toHaveLength(1)
  waiting[0]!()
  await screen.see('开电中...')
  expect(sheet).toHaveBeenCalledOnce()

  // Two quick back navigations count as one.
  await new Promise(resolve => setTimeout(resolve, 300))
  await screen.tap('返回')
  await screen.tap('4号机')
  await screen.tap('确认支付')
  await new Promise(resolve => setTimeout(resolve, 300))
  await screen.tap('返回')
  // The page has been left when this order is answered, so `shown` is false in `usePayment` and
  // the sheet stays closed.
  waiting[1]!()
  await settle()
  expect(sheet).toHaveBeenCalledOnce()
})

test('a repair request is sent with a picture, and leaves no data on the phone', async () => {
  const screen = await openScreen(`${at}/repair/index`)
  await screen.tap('提交')
  await screen.see('请填写预约时间')
  await screen.tap('所在园区')
  await screen.tap('青梓科创园')
  await screen.type('请输入报修位置', '3 号楼 2 层东侧')
  await screen.tap('预约时间')
  await screen.tap('下一步')
  await screen.tap('确认')
  await screen.type(
    '描述位置-物品-状况等，如：一楼洗手间水龙头漏水、一栋一楼楼梯灯光不亮等...',
    '楼梯灯不亮',
  )
  await screen.tap('添加图片')
  await screen.tap('从手机相册选择')
  await screen.choose(new File(['x'], '灯.jpg', { type: 'image/jpeg' }))
  await settle()
  await screen.tap('提交')
  await screen.see('报修成功')
  // The mobile number was not typed: the form takes it from the user.
  expect(screen.requests.at(-1)!.body).toMatchObject({
    park: '青梓科创园',
    parkId: 2,
    mobile: '13800001024',
    scheduledDate: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/),
    picUrl: '/files/documents/报修照片.jpg',
  })
  expect(JSON.stringify(localStorage)).not.toContain('楼梯灯不亮')
})

test('without a configured back-end the pages show sample data and send no requests', async () => {
  // Undoes what `beforeEach` set, before the page opens and reads it.
  settings.selfService.origin = ''
  const screen = await openScreen(`${at}/hardware/charge/index`)
  await screen.tap('科技园 1 号与 2 号宿舍楼之间')
  // The last entry of the sample `ports` is 1, so socket 10 can't be chosen.
  await screen.tap('10号机')
  await screen.see('该插座已被使用')
  await screen.tap('3号机')
  await screen.tap('确认支付')
  await screen.see('自助服务暂未开通')
  // `call` returns its 503 before it reaches `post`, so even the attempted order sends nothing.
  expect(screen.requests.filter(({ method }) => method === 'POST')).toEqual([])
  expect(sheet).not.toHaveBeenCalled()
})
