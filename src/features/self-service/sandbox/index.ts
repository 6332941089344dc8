/*
 * Serves the endpoints of `../api` under one prefix, with data made up when the module loads:
 * fifteen charging stations in three parks, a menu, prices and a prepared payment. It keeps no
 * state, so an order or a repair request is accepted and changes nothing for later requests. The
 * park filter, the paging and the station lookup are the parts that depend on the request.
 */
import dayjs from 'dayjs'
import type { Sandbox } from '~/sandbox/app'
import { ok, refuse } from '~/sandbox/responses'
import type { ChargePrice, MealCategory, ChargingStation } from '../api'

const parks = ['岚栖科技园', '青梓科创园', '澜州湾物流园'].map((name, i) => ({ id: i + 1, name }))
const places = ['1 号宿舍楼东侧', '地下车库 B 区', '食堂北门', '3 号厂房旁', '会展中心停车场']
/**
 * `(id + i) % 5` is 0 for one place per park, such as the fifth in park 1, so each park has one
 * station offline. The `simId` ends in both numbers and is unique: park 1 and place 0 give
 * 898600000000000010.
 */
const stations = parks.flatMap(({ id, name }) =>
  places.map((place, i): ChargingStation & { parkId: number } => ({
    parkId: id,
    name: place,
    estateName: name,
    online: (id + i) % 5 ? 1 : 0,
    portNumber: 10,
    simId: `8986000000000000${id}${i}`,
  })),
)
const prices: ChargePrice[] = [4, 8, 12].map((hours, i) => ({
  id: i + 1,
  time: hours * 60,
  money: hours / 2,
}))
const menu: MealCategory[] = [
  {
    name: '工作套餐',
    foods: [
      { id: 1, name: '一荤两素套餐', detail: '每日更换', price: 12.5, oldPrice: 15, buyCount: 0 },
      { id: 2, name: '两荤两素套餐', detail: '含例汤', price: 19.9, oldPrice: 22, buyCount: 0 },
    ],
  },
  {
    name: '面点',
    foods: [{ id: 3, name: '牛肉面', detail: '大碗', price: 16, buyCount: 0 }],
  },
]
const prepay = {
  timeStamp: '1767225600',
  nonceStr: 'sandbox',
  packageValue: 'prepay_id=sandbox',
  signType: 'MD5',
  paySign: 'sandbox',
}

/** The self-service back-end isn't one of the group's own. The sandbox serves it under a separate path. */
export default function selfService({ app }: Sandbox) {
  const at = '/self-service'
  app.post(`${at}/parkList`, () => ok(parks))
  app.post(`${at}/rechargeDeviceList`, async c => {
    const { page, parkId } = await c.req.json()
    const found = stations.filter(station => !parkId || station.parkId === Number(parkId))
    // Pages hold ten stations: without a park, page 1 has ten and page 2 the other five.
    return ok(found.slice((page - 1) * 10, page * 10), { curPage: page })
  })
  app.post(`${at}/rechargeDeviceInfo`, async c => {
    const { deviceId } = await c.req.json()
    const device = stations.find(({ simId }) => simId === deviceId)
    return device
      ? ok({ device, ports: [0, 0, 1, 0, 0, -1, 0, 1, 0, 0, 0] })
      : refuse('充电桩不存在')
  })
  app.post(`${at}/rechargePrice`, () => ok(prices))
  app.post(`${at}/rechargePay`, () => ok(prepay))
  app.post(`${at}/parkingFee`, () =>
    ok({
      parkingtime: 95,
      intime: dayjs().subtract(95, 'minute').format('YYYY-MM-DD HH:mm'),
      parkingfee: 12.5,
    }),
  )
  app.post(`${at}/payParkingFee`, () => ok(prepay))
  app.post(`${at}/mealFood`, () =>
    ok({ shop: { name: '禾风美食', notice: '每日 10:30 前下单，11:40 起取餐' }, goods: menu }),
  )
  // Unlike the other two payments, this one nests the parameters beside an order id.
  app.post(`${at}/mealPay`, () => ok({ orderId: 1, prepay }))
  app.post(`${at}/addRepair`, () => ok())
  // `fileName` stands beside `data`, where the upload's `urlIn` reads it.
  app.post(`${at}/uploadUrl`, () => ok(undefined, { fileName: '/files/documents/报修照片.jpg' }))
}
