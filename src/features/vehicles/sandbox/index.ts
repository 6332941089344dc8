import type { Sandbox } from '~/sandbox/app'
import { inbox, isBetween, newestFirst, phrases } from '~/sandbox/inbox'
import { ok } from '~/sandbox/responses'
import type { Filed } from '~/sandbox/world'
import type { VehicleDecision } from '../api'

const plates = ['浙A·L2306', '浙A·Q8817', '浙A·F5520']
const plateOf = ({ n }: Filed, i = 0) => plates[(n + i) % plates.length]!
const day = ({ filed }: Filed) => filed.slice(0, 10)
const cardsOf = ({ id, n }: Filed) =>
  ['加油卡', '通行卡'].slice(0, 1 + (n % 2)).map((cardName, i) => ({
    cardName,
    cardNumber: `KP${id}${i}`,
    money: 120.5 + i * 40,
    rechargeMoney: 1000,
  }))

interface Form {
  folder: string
  name: string
  form: (one: Filed) => object
}
/** The application types, by their name in the request paths. */
const forms: Record<string, Form> = {
  carRentIn: {
    folder: 'carRentIn',
    name: '车辆租入',
    form: one => ({
      customerName: '鹿鸣智造科技有限公司',
      carNumber: plateOf(one),
      startDate: '2026-12-28',
      endDate: '2027-06-27',
      price: '4600元/月',
      budgetAmount: 27600,
    }),
  },
  CarRentInSwap: {
    folder: 'carRentInSwap',
    name: '出租车辆更换',
    form: one => ({
      contractNum: `CZ2026${one.id}`,
      oldCarNumber: plateOf(one),
      newCarNumber: plateOf(one, 1),
      startDate: '2026-12-28',
      endDate: '2027-03-27',
      reason: '原车送修，客户需要连续用车。',
    }),
  },
  carRentFeeRegistrationMain: {
    folder: 'carRentFeeRegistrationMain',
    name: '车辆充值',
    form: one => ({
      applyDeptName: one.department,
      rechargeMoney: cardsOf(one).length * 1000,
      rechargeDate: day(one),
      remark: '本月加油与通行。',
      cardDetais: cardsOf(one),
    }),
  },
  carRinse: {
    folder: 'carRinse',
    name: '车辆清洗',
    form: one => ({
      carNumber: plateOf(one),
      typeName: one.n % 2 ? '内外清洗' : '外部清洗',
      lastDate: '2026-11-30',
      applyDate: day(one),
      budgetAmount: 60,
      realityAmount: 45,
      address: '云栖路18号洗车点',
    }),
  },
  deposit: {
    folder: 'deposit',
    name: '车辆押金退还',
    form: one => ({
      applyDate: day(one),
      amount: 3000,
      reason: '租期结束，车辆已验收。',
      cardDetais: cardsOf(one),
    }),
  },
  carMaintain: {
    folder: 'carMaintain',
    name: '车辆维修保养',
    form: one => ({
      carNumber: plateOf(one),
      repairTypeName: one.n % 2 ? '保养' : '维修',
      lastRepairDate: '2026-06-18',
      applyDate: day(one),
      preRepairAddress: '北渚汽修中心',
      repairList: [
        { repairItem: '更换机油机滤', cost: 480 },
        { repairItem: '四轮定位', cost: 160 },
      ],
    }),
  },
}

export default function vehicles({ app, world }: Sandbox) {
  world.dictionaries.purchase_approval_shortcut = phrases
  for (const [fleet, set] of [
    ['carrent', 'car'],
    ['carrentTZ', 'car_tz'],
  ]) {
    const boxes = Object.entries(forms).map(([segment, { folder, name, form }]) => {
      const appUrl = `/pages/home/homeAgency/page/${set}/${folder}/list`
      const typeName = `${name}审批${set === 'car' ? '' : '（二车队）'}`
      const box = inbox(world, { id: `${set}-${folder}`, typeName, appUrl }, 2, 1)
      const path = `/${fleet}/api/car/${segment}`
      box.answerLists(app, [`${path}/todoList`, `${path}/doneList`], (those, c) =>
        ok(undefined, {
          rows: those
            .filter(one => isBetween(one, c.req.query('startDate'), c.req.query('endDate')))
            .map(one => ({
              id: one.id,
              aStatus: one.status + 1,
              deptName: one.department,
              applyUserName: one.person,
              createTime: one.filed,
              ...form(one),
            })),
        }),
      )
      app.post(`${path}/approval`, async c => {
        const { ids, approvalDes, approvalStatus }: VehicleDecision = await c.req.json()
        return box.decide(ids[0], approvalStatus === 2, approvalDes)
      })
      return box
    })
    app.get(`/${fleet}/api/car/approvalList`, c => {
      const one = boxes.flatMap(box => box.find(c.req.query('bzId')) ?? [])[0]
      return ok(undefined, {
        rows:
          one &&
          newestFirst(one).map(({ person, remark, task, time }) => ({
            des: `${person}（${task}）${remark ? `：${remark}` : ''}`,
            time,
          })),
      })
    })
  }
}
