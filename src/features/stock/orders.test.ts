/*
 * Tests the lists that load page by page, and the steps that advance a contract order. Responses
 * are faked for each request, and the tests change them between taps to imitate failures and
 * changes by others.
 */
import { expect, test } from 'vitest'
import { openScreen, settle } from '@/test/kit'
import { openWithResponses } from '@/test/openWithResponses'

const parkOrders =
  '/pages/modules/officeAuto/homeCollaborate/page/smpart-park/order-contract/order-list/order-list'
/**
 * `page` gets the index of the first row: 0 gives 25 rows, and 25 gives the single row 25. Only
 * the first list reports a total, so the second must find its end without one.
 */
const pages: [name: string, path: string, end: string, page: (from: number) => object][] = [
  [
    'the lines of orders',
    '/pages/modules/psi/control/common/outbound/outbound',
    'outbound/list',
    from => ({
      total: 26,
      rows: Array.from({ length: from ? 1 : 25 }, (_, i) => ({
        outboundSn: `第${from + i}号甲`,
        outboundDetais: [
          { commodityName: `第${from + i}号甲` },
          { commodityName: `第${from + i}号乙` },
        ],
      })),
    }),
  ],
  [
    'contract orders',
    parkOrders,
    'get_order_list',
    from => ({
      data: Array.from({ length: from ? 1 : 25 }, (_, i) => ({
        params: { contract_name: `第${from + i}号甲` },
      })),
    }),
  ],
]
test.each(pages)('loads all pages of %s, also after a failure', async (_, path, end, page) => {
  let refuses = false
  const screen = await openScreen(
    path,
    {},
    {
      answer({ url }) {
        const { pathname, searchParams } = new URL(url)
        if (!pathname.endsWith(end)) return undefined
        if (refuses) return Response.json({ code: 500 })
        return Response.json({ code: 200, ...page(25 * (Number(searchParams.get('pageNum')) - 1)) })
      },
    },
  )
  await screen.see('第0号甲')
  async function reachBottom() {
    // Runs the handlers of the top page directly, as there is no real scrolling here.
    for (const run of screen.stack.top.value!.hooks.reachBottom) run()
    await settle()
  }
  refuses = true
  await reachBottom()
  await screen.see('没有加载出来')
  refuses = false
  await reachBottom()
  // After the retry, further calls must not lose the last row, which is on page 2.
  for (let i = 0; i < 5; i++) await reachBottom()
  await screen.see('第25号甲')
})

test('advances an order only if its status is still the confirmed one', async () => {
  const order = (status: number) => ({
    code: 200,
    data: { params: { order: { status }, list: [null] } },
  })
  const answers: Record<string, unknown> = {
    'get_order_detail/3': order(0),
    'update_order/3': { code: 500, msg: '库存不足' },
  }
  // Replaces both the folder and the file name, which gives `order-detail/order-detail`.
  const page = parkOrders.replaceAll('order-list', 'order-detail')
  const screen = await openWithResponses(page, { order_id: 3 }, answers)
  await screen.tap('审核通过')
  answers['get_order_detail/3'] = order(1) // changed by a colleague
  await screen.tap('确定')
  await screen.see('订单状态已更新')
  // The user confirmed a step from status 0, but the order now has status 1, so no update may be
  // sent.
  expect(screen.sent('update_order/3')).toHaveLength(0)
  await screen.tap('已发货')
  await screen.tap('确定')
  await screen.see('库存不足')
  // The refused update was still sent, once, with the next status after 1.
  expect(screen.sent('update_order/3').map(({ body }) => body)).toEqual([{ status: 2 }])
  answers['get_order_detail/3'] = '<h1>502</h1>'
  await screen.tap('已发货')
  await screen.tap('确定')
  await screen.see('没有收到答复')
  // The count stays at 1: without a readable status, no second update follows.
  expect(screen.sent('update_order/3')).toHaveLength(1)
})
